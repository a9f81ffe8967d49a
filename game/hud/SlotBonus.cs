/*
 * Shows one dropped weapon with its icon and a mark for how it rates, taken from the colour
 * WeaponDPS gives it, and picks it up on a click. SceneBonusUI calls Init before it shows the
 * slot, uses Equals to match a pickup by id, and calls Reset when it hides the slot.
 */
namespace Grimwall;

public sealed class SlotBonus : Component
{
    public enum State
    {
        Lower = 0,
        Higher = 1,
        Same = 2,
    }

    /// <summary>One indicator node for each <see cref="State"/>.</summary>
    [FromTemplate]
    private List<Node> _diffStates = [];

    [FromTemplate]
    private Image _image;
    private SceneBonus? _bonus;
    private Weapon? _weapon;

    public void Init(SceneBonus bonus)
    {
        _bonus = bonus;
        _weapon = bonus.BonusInfo.WeaponData is { } data ? DB.Weapons.GetItem(data.Id) : null;
        if (_weapon is null)
            return;
        _image.Sprite = PrefabLoader.GetUserWeaponIcon(_weapon);
        Color comparison = WeaponDPS.GetColor(bonus.BonusInfo.WeaponData!);
        ActivateState(
            comparison == WeaponDPS.BetterColor ? State.Higher
            : comparison == WeaponDPS.WorseColor ? State.Lower
            : State.Same
        );
    }

    public bool Equals(int id) => _bonus.IsAlive() && _bonus.BonusInfo.Id == id;

    public void Reset() => _bonus = null;

    public void ActivateState(State state)
    {
        // The list index is the enum's value, so the nodes must be in the order Lower, Higher,
        // Same.
        for (int i = 0; i < _diffStates.Count; i++)
            _diffStates[i].Active = i == (int)state;
    }

    public void OnClick()
    {
        if (UltaView.UltaPressed)
            return;
        if (_bonus.IsAlive())
            SceneBonusController.PickUpBonus(_bonus);
        // Comes after the pickup, because DestroySlot calls Reset, which drops _bonus.
        SceneBonusUI.DestroySlot();
    }
}
