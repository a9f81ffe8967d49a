namespace CharacterPrefabSystem;

/// <summary>The on-screen fire button; the weapon fires while it is held.</summary>
public sealed class FireButton : Component, IButtonClick, IPointerDown, IPointerUp
{
    private bool _available = true;

    public event Action Clicked = delegate { };

    public void Click() { }

    public void Click(bool pressed) => OnPress(pressed);

    // it listens while it is hidden too: the mouse fires through it, and the options may hide it under their window
    protected override void OnWake() => Events.OnPlayerControlsChanged += SetActive;

    protected override void OnDestroy() => Events.OnPlayerControlsChanged -= SetActive;

    public void OnPress(bool pressed)
    {
        if (!_available || !GlobalVariables.myPlayerExists)
            return;
        if (GlobalVariables.MyWeaponController is not { Ready: true } weapons)
            return;
        if (pressed)
            weapons.StartShooting();
        else
            weapons.StopShooting();
    }

    public void SetActive(bool active)
    {
        GlobalVariables.MyWeaponController?.StopShooting();
        _available = active;
    }

    void IPointerDown.OnPointerDown(Pointer pointer) => OnPress(true);

    void IPointerUp.OnPointerUp(Pointer pointer) => OnPress(false);
}
