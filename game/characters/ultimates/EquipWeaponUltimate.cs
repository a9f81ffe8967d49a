namespace Logic.Ulta;

/// <summary>Takes the ultimate's item in the hands, and at its end what was held before.</summary>
public sealed class EquipWeaponUltimate(WeaponController weaponController) : UltimateBase
{
    private readonly WeaponController _weaponController = weaponController;
    private Slot _lastSlot;

    public override void Start()
    {
        _lastSlot = _weaponController.ActiveSlot;
        _weaponController.Equip(Slot.Ulta);
    }

    public override void Disable() => _weaponController.Equip(_lastSlot);
}
