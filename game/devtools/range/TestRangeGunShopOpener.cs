/*
 * Embeds the weapon customisation window in the panel and opens it on the primary slot. While the
 * component lives, each shop slot update makes OnEquip compare the equipped weapons with those of
 * the player's WeaponController, and SelectWeapon swaps the ones that differ.
 */
namespace Grimwall;

/// <summary>The weapon shop inside the panel. What is equipped there comes into the player's hands at once.</summary>
public sealed class TestRangeGunShopOpener : TestRangeWindow
{
    [FromTemplate]
    private WindowCustomizeWeapon _windowCustomizeWeapon;

    protected override void OnWake() => Events.OnShopSlotUpdated += OnEquip;

    protected override void OnDestroy() => Events.OnShopSlotUpdated -= OnEquip;

    public override void Init()
    {
        base.Init();
        var windows = Content.Load<AllWindowsSettings>(AllWindowsSettings.SETTINGS_PATH)!;
        _windowCustomizeWeapon.Init(windows.GetWindowSettings(WindowType.CustomizeWeapon)!);
        _windowCustomizeWeapon.ShowWithParameters(new(SlotType.WeaponPrimary, WeaponType.Undefined, 0));
    }

    private static void OnEquip(short itemId)
    {
        // An update that comes while the weapons are not ready is dropped, not queued.
        if (GlobalVariables.MyWeaponController.Alive() is not { Ready: true } weapons)
            return;
        PlayerWeaponData equipped = PlayerWeaponData.GetDataOfEquippedWeapon();
        // Both slots are compared by id, so the slot that did not change keeps its weapon.
        if (equipped.Primary.Id != weapons.CurrentWeaponData.Primary.Id)
            SelectWeapon(weapons, equipped.Primary);
        if (equipped.Secondary.Id != weapons.CurrentWeaponData.Secondary.Id)
            SelectWeapon(weapons, equipped.Secondary);
    }

    private static void SelectWeapon(WeaponController weapons, MainWeaponData weapon)
    {
        var slot = (Slot)DB.Weapons.GetItem(weapon.Id)!.Slot;
        // The callback may receive null, in which case no ammunition is set.
        weapons.ChangeWeapon(slot, weapon, pickedUp: true, held => held?.Ammo.SetAmmoInPocketToOneClip());
    }
}
