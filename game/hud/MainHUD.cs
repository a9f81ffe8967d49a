/*
 * Turns the HUD's button clicks into calls on the local player's weapon controller and inventory,
 * and shows short notices for picked-up ammo and the secondary weapon's passive reload. The canvas
 * stays off until WaitForPlayer has seen the player arrive, waited half a second and stored his
 * weapon controller. Until then _weaponControllerNull stops the weapon and slot clicks; the pause
 * click doesn't depend on it. A delayed action closes the ammo notice, and OnFrame closes the
 * reload notice when its bar is full.
 */
namespace Grimwall;

/// <summary>Handles the HUD's action buttons and shows its ammo and reload notices.</summary>
public sealed class MainHUD : Component
{
    private const float READY_DELAY = 0.5f;
    private const float PAUSE_DELAY = 0.1f;
    private const float NOTICE_TIME = 3;

    [FromTemplate]
    private Node _meleeButton;

    [FromTemplate]
    private Node _ammoPickedUp;

    [FromTemplate]
    private Node _passiveReloadGO;

    [FromTemplate]
    private SimpleProgressBar _passiveReloadStatus;

    [FromTemplate]
    private Canvas _mainCanvas;
    private WeaponController _weaponController;
    /// <summary>
    /// Guards _weaponController, which is unset until WaitForPlayer ends; it turns false only after
    /// the field is assigned.
    /// </summary>
    private bool _weaponControllerNull = true;

    public bool IsPaused => WindowsController.IsWindowOpened(WindowType.Pause);

    protected override void OnWake()
    {
        _mainCanvas.Enabled = false;
        Events.OnAmmoPickedUp += OnAmmoPickedUp;
    }

    protected override void OnDestroy() => Events.OnAmmoPickedUp -= OnAmmoPickedUp;

    protected override void OnEnable()
    {
        Events.OnSecondaryStartPassiveReload += StartSecondaryPassiveReload;
        _passiveReloadGO.Active = false;
    }

    protected override void OnDisable() => Events.OnSecondaryStartPassiveReload -= StartSecondaryPassiveReload;

    protected override void OnStart() => StartRoutine(WaitForPlayer());

    private IEnumerator WaitForPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        yield return Yielders.WaitForSeconds(READY_DELAY);
        _weaponController = GlobalVariables.MyWeaponController!;
        _weaponControllerNull = false;
        // Last, so that the buttons appear when their clicks already work.
        _mainCanvas.Enabled = true;
    }

    // ---- buttons and keys. Before the player stands they do nothing.

    public void OnScopeClick()
    {
        if (!_weaponControllerNull)
            _weaponController.ToggleScope();
    }

    public void OnReloadClick()
    {
        if (!_weaponControllerNull)
            _weaponController.Reload(false);
    }

    public void OnMeleeClick()
    {
        if (!_weaponControllerNull)
            _weaponController.AttackMelee();
    }

    public void OnMedkitClick() => Equip(Slot.Medkit);

    public void OnGrenadeClick() => Equip(Slot.Grenade);

    public void OnPrimaryClick()
    {
        // A held ability button blocks the change of weapon, here as in OnSecondaryClick and
        // OnSwitchClick.
        if (!UltaView.UltaPressed)
            Equip(Slot.Primary);
    }

    public void OnSecondaryClick()
    {
        if (!UltaView.UltaPressed)
            Equip(Slot.Secondary);
    }

    public void OnSwitchClick()
    {
        if (!_weaponControllerNull && !UltaView.UltaPressed)
            _weaponController.SwitchSlot();
    }

    private void Equip(Slot slot)
    {
        if (!_weaponControllerNull)
            GlobalVariables.MyPlayerController?.Inventory?.Equip(slot, false, null);
    }

    public void OnPauseClick()
    {
        // Does nothing while the pause window is open. The controller is read only when the delay
        // ends, and may be gone by then.
        if (!IsPaused)
            CoroutineContainer.DelayRealtimeAction(
                PAUSE_DELAY,
                () => BattleController.Controller?.OpenPauseMenu(),
                this
            );
    }

    // ---- notices

    private void OnAmmoPickedUp()
    {
        _ammoPickedUp.Active = true;
        CoroutineContainer.DelayAction(
            NOTICE_TIME,
            () =>
            {
                // The node may be destroyed during the delay, so it is checked before use.
                if (_ammoPickedUp.IsAlive())
                    _ammoPickedUp.Active = false;
            }
        );
    }

    private void StartSecondaryPassiveReload(float reloadTime)
    {
        _passiveReloadGO.Active = true;
        // The range runs from 0 to reloadTime, so the bar's value is the time elapsed: after 1 of
        // 2 seconds it stands half full.
        _passiveReloadStatus.SetValues(0, 0, reloadTime);
    }

    protected override void OnFrame()
    {
        if (!_passiveReloadGO.ActiveInScene)
            return;
        _passiveReloadStatus.Value += Clock.Delta;
        if (MathF.Abs(_passiveReloadStatus.Value - _passiveReloadStatus.MaxValue) < 0.0001f)
            _passiveReloadGO.Active = false;
    }
}
