/*
 * Builds rows for the held weapon's level, its item and its movement speeds, once for a weapon
 * already in hand and again on a change of weapon. Level numbers are written to two objects, the
 * weapon's own level and the catalog's row of the same number, while the shake and kick numbers
 * are written to the item alone.
 */
namespace Grimwall;

/// <summary>Tunes the held weapon's fire, recoil and weight.</summary>
public sealed class TestRangeWeaponSettings : TestRangeSettings
{
    public override string GetName => "Настройки оружия";

    protected override void FillTable()
    {
        if (HeldWeapon is { } weapon)
            OnWeaponChange(weapon);
    }

    protected override void OnWeaponChange(WeaponLogic weapon)
    {
        // Without a current reticle no row is built, not even the weapon's name.
        if (ReticleController.Instance?.Current is null)
            return;
        Weapon item = weapon.ItemData;
        // the weapon fires by a copy of its level: the copy makes an edit felt, the catalog's row makes it last
        WeaponLevel held = weapon.LevelData;
        WeaponLevel listed = DB.Weapons.GetItemLevel(item, held.Number);
        ShowLabel("Название: ", weapon.Node.Name);
        ShowValue("FireRate", held.FireRate, value => held.FireRate = listed.FireRate = value);
        // The cast drops the fraction, so 30.9 is stored as 30. The chain assigns from the right,
        // so both levels get the same whole number.
        ShowValue("AmmoInClip", held.AmmoInClip, value => held.AmmoInClip = listed.AmmoInClip = (int)value);
        ShowValue("AmmoMax", held.AmmoMax, value => held.AmmoMax = listed.AmmoMax = (int)value);
        // The blank titles differ in their number of spaces because the window keeps one row for a
        // title: an equal title would reuse the earlier row instead of adding a heading here.
        ShowLabel(" ", "Эффект вращения");
        ShowValue("CameraShakeAmplitude", item.CameraShakeAmplitude, value => item.CameraShakeAmplitude = value);
        ShowValue("CameraShakeSpeed", item.CameraShakeSpeed, value => item.CameraShakeSpeed = value);
        ShowLabel("  ", "Эффект отдачи");
        ShowValue("ViewKickTime", item.ViewKickTime, value => item.ViewKickTime = value);
        ShowValue("CenterSpeed", item.CenterSpeed, value => item.CenterSpeed = (int)value);
        ShowValue("CenterSpeedViewKick", item.CenterSpeedViewKick, value => item.CenterSpeedViewKick = (int)value);
        ShowValue("ViewKickMax", item.ViewKickMax, value => item.ViewKickMax = (int)value);
        ShowValue("ViewKickScope", item.ViewKickScope, value => item.ViewKickScope = (int)value);
        ShowLabel("    ", "Скорость передвижения");
        ShowValue(
            "Sprint (изменения примутся при реэкипировке оружия)",
            held.Sprint,
            value => held.Sprint = listed.Sprint = value
        );
        ShowValue("SideRun", held.SideRun, value => held.SideRun = listed.SideRun = value);
        ShowValue("BackRun", held.BackRun, value => held.BackRun = listed.BackRun = value);
        ShowValue("Run", held.Run, value => held.Run = listed.Run = value);
    }
}
