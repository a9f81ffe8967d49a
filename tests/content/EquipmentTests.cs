/*
 * Walks the catalogs of weapons, devices, grenades, medkits, purchases, rewards, quests and armors
 * and asks PrefabLoader and Content for the model, picture, animation or material that belongs to
 * each entry. The constructor fills the game data, which must happen before a test reads DB. A
 * miss is noted in _wrong and the walk goes on, so a test fails once, at its end, with the whole
 * list. xUnit makes a new instance for each test, so the lists don't mix.
 */
using Tests.Data;
using VisualExtensions;
using Xunit;
using Device = Halcyon.Ammo.Weapons.Device;

/// <summary>Checks that the content has everything that the catalogs name for each piece of equipment.</summary>
public class EquipmentTests
{
    private readonly List<string> _wrong = [];

    public EquipmentTests() => GameData.Fill(new() { Level = 3 });

    /// <summary>
    /// Notes a miss instead of throwing, so that one bad entry doesn't hide the next. The text is
    /// built even when the check holds, so it must not read through anything that may be null.
    /// </summary>
    private void Expect(bool holds, string what)
    {
        if (!holds)
            _wrong.Add(what);
    }

    [Fact]
    public void EveryFirearmMovesSoundsAndCarriesWhatFitsIt()
    {
        foreach (Weapon weapon in DB.Weapons.AllItems)
        {
            string name = weapon.Prefab;
            // The checks below read the model, its visuals and its clips without asking again, so
            // a weapon that lacks one of them is noted and skipped.
            if (
                PrefabLoader.GetFirearm(weapon, null) is not { } model
                || model.Get<VisualData>() is not { } visual
                || model.Get<ClipPlayer>() is not { } moves
            )
            {
                _wrong.Add($"{name} has no model");
                continue;
            }
            Expect(moves["shoot"] is not null && moves["idle"] is not null, $"{name} can't move");
            // A missing reload clip counts as 0 s, so it is reported as a wrong length instead of
            // ending the test with an exception.
            float reload = moves["reload"]?.Length ?? 0;
            Expect(
                Math.Abs(reload - weapon.Levels[0].ReloadEmpty) < 0.01f,
                $"{name} is reloaded in {reload} s, its owner reads {weapon.Levels[0].ReloadEmpty}"
            );
            // The hands have their own animator. One of its clips must be as long as the weapon's
            // reload, within 0.01 s, or hands and weapon would drift apart.
            Expect(
                PrefabLoader
                    .GetWarriorAnimatorController("", weapon, arms: true)!
                    .Clips.Any(clip => Math.Abs(clip.Length - reload) < 0.01f),
                $"the hands that reload {name} aren't in step with it"
            );
            // The sound may outlast the movement by less than 0.1 s: a reload of 2 s allows one
            // just under 2.1 s. A missing shot or reload sound fails here too.
            Expect(
                visual is { SoundShoot: not null, SoundReload: { } sound } && sound.Length < reload + 0.1f,
                $"{name} sounds longer than it moves"
            );
            Expect(
                PrefabLoader.GetWeaponIcon(name) is not null && PrefabLoader.GetWeaponIconSimple(name) is not null,
                $"{name} has no picture"
            );
            Expect(
                Content.Exists<WeaponAnimationData>(PrefabLoader.WEAPON_ANIMATION_DATA + name),
                $"nobody knows how {name} is held"
            );

            // Devices are mounted at points on the model, matched by slot, so each device offered
            // for this weapon needs a point with its own slot.
            List<WeaponVisualExtensionBase> points = model.GetAllBelow<WeaponVisualExtensionBase>();
            foreach (Device device in DB.Devices.GetWeaponDevices(weapon.Id))
                Expect(points.Exists(point => point.Slot == device.Slot), $"{name} has no place for {device.Name}");
        }
        // Comparing the joined text instead of a count makes the failure print the complaints
        // themselves.
        Assert.Equal("", string.Join('\n', _wrong));
    }

    [Fact]
    public void EverythingElseThatIsSoldCanBeSeenAndUsed()
    {
        foreach (Device device in DB.Devices.AllItems)
        {
            Expect(PrefabLoader.GetDeviceIcon(device) is not null, $"{device.Name} has no picture");
            // A skin is a material, while a device for any other slot is a template of its own, so
            // the two are looked up under different paths.
            Expect(
                device.Slot == WeaponDeviceSlot.Skin
                    ? Content.Exists<Material>(PrefabLoader.WEAPON_SKIN + device.Prefab)
                    : Content.Exists<Template>(PrefabLoader.DEVICE_PREFAB + device.Prefab),
                $"{device.Name} can't be mounted"
            );
        }
        Expect(PrefabLoader.GetEmptyIconSimple() is not null, "a slot without a device has no picture");
        foreach (Grenade grenade in DB.Grenades.AllItems)
            Expect(
                PrefabLoader.GetGrenadeIcon(grenade.Icon) is not null
                    && PrefabLoader.GetGrenadeIconSimple(grenade.Icon) is not null
                    && PrefabLoader.CreateExplosivePrefabInHands(grenade.Icon, null) is not null,
                $"{grenade.Name} is incomplete"
            );
        // The picture is found by Icon but the shop model by Name, so both have to match the
        // content.
        foreach (MedKit medkit in DB.MedKits.AllItems)
            Expect(
                PrefabLoader.GetMedkitIcon(medkit.Icon) is not null
                    && PrefabLoader.CreateMedkitForShop(medkit.Name, null) is not null,
                $"{medkit.Name} is incomplete"
            );
        // Purchases of the Offer type need no market icon and pass without a lookup.
        foreach (Purchase purchase in DB.Purchases.AllItems)
            Expect(
                purchase.Shop == ShopType.Offer || PrefabLoader.GetMarketIcon(purchase.Name) is not null,
                $"{purchase.Name} has no picture"
            );
        // Only rewards with a loot type are shown as a box, so the others pass without a texture.
        foreach (Reward reward in DB.RewardInfo.AllItems)
            Expect(
                reward.LootType is null || new GameItems.LootBox(reward, 1).GetTexture() is not null,
                $"{reward.Name} has no picture"
            );
        // A quest needs two pictures, the second under the same name with "_unavailable" added.
        foreach (Quest quest in DB.Quests.AllItems)
            Expect(
                PrefabLoader.GetQuestIcon(quest.Icon) is not null
                    && PrefabLoader.GetQuestIcon(quest.Icon + "_unavailable") is not null,
                $"{quest.Name} has no picture"
            );
        foreach (Armor armor in DB.Armors.AllItems)
            Expect(
                PrefabLoader.GetArmorIcon(armor.Prefab) is not null
                    && PrefabLoader.GetArmorIconSimple(armor.Prefab) is not null,
                $"{armor.Name} has no picture"
            );
        Assert.Equal("", string.Join('\n', _wrong));
    }
}
