/*
 * Builds a list of loading jobs when the menu starts and works through it on a background thread.
 * Jobs fixes the order, from the windows through owned weapons and icons to the large models.
 * Leaving the menu sets a flag that the worker reads before each job, so the remaining ones are
 * dropped.
 */
namespace Grimwall;

/// <summary>
/// Makes the arsenal's models and pictures in the background while the player is in the menu, so that no window has to
/// wait for them. What a window asks for earlier, it makes itself.
/// </summary>
public sealed class ShopPreloader : Component
{
    private static readonly WindowType[] _windows =
    [
        WindowType.Customize,
        WindowType.CharacterShop,
        WindowType.CustomizeWeapon,
        WindowType.CustomizeArmor,
        WindowType.CustomizeGrenade,
        WindowType.CustomizeMedkit,
        WindowType.UpgradeEquipment,
        WindowType.ChestOpened,
    ];

    /// <summary>
    /// Written on destruction and read by the worker thread; volatile makes the worker see the
    /// change.
    /// </summary>
    private volatile bool _hasLeftMenu;

    protected override void OnStart()
    {
        // Without a display there is nothing to prepare pictures for.
        if (App.IsHeadless)
            return;
        // The spread runs the whole iterator here, so the database and the settings are read on
        // the calling thread and the worker gets finished jobs. Passing the iterator itself would
        // move those reads to the worker.
        List<Action> jobs = [.. Jobs()];
        Task.Run(() =>
            {
                // The flag is checked between jobs; one that has begun runs to its end.
                foreach (Action job in jobs.TakeWhile(_ => !_hasLeftMenu))
                    job();
            })
            .Forget();
    }

    protected override void OnDestroy() => _hasLeftMenu = true;

    /// <summary>What the windows show first comes first.</summary>
    private static IEnumerable<Action> Jobs()
    {
        AllWindowsSettings windows = Content.Load<AllWindowsSettings>(AllWindowsSettings.SETTINGS_PATH)!;
        // Filtered once, since portraits and models are separate passes over the same characters.
        List<Character> characters = DB.Characters.AllItems.FindAll(character => character.Playable);
        foreach (WindowType type in _windows)
            yield return () => windows.GetWindowSettings(type)!.Prefab.Preload();
        // The player's own weapons and what is mounted on them go ahead of the full catalog, which
        // follows further down.
        foreach (Weapon owned in DB.Weapons.AllItems.Where(DB.Weapons.IsUserHaveItem))
        {
            yield return () => PrefabLoader.GetWeaponIconSimple(owned.Prefab);
            foreach (Device mounted in DB.Devices.GetEquippedDevices(owned.Id))
                yield return () => PrefabLoader.GetDeviceIcon(mounted);
        }
        foreach (Armor armor in DB.Armors.AllItems)
            yield return () => PrefabLoader.GetArmorIcon(armor.Prefab);
        foreach (Character character in characters)
        {
            yield return () => PrefabLoader.GetCharacterPortrait(character.Prefab);
            yield return () => PrefabLoader.GetCharacterIcon(character.Prefab);
        }
        foreach (Weapon weapon in DB.Weapons.AllItems)
        {
            yield return () => PrefabLoader.GetWeaponIcon(weapon.Prefab);
            yield return () => Preload(PrefabLoader.WEAPON_PREFAB, weapon.Prefab);
        }
        foreach (Grenade grenade in DB.Grenades.AllItems)
            yield return () => PrefabLoader.GetGrenadeIcon(grenade.Icon);
        foreach (MedKit medkit in DB.MedKits.AllItems)
            yield return () => PrefabLoader.GetMedkitIcon(medkit.Icon);
        // Character models wait until after the icons, so that a slow model doesn't hold those up.
        foreach (Character character in characters)
            yield return () => Preload(PrefabLoader.CHARACTER_ROOT, character.Prefab);
        // Devices of the skin slot are left out; those mounted on owned weapons were already asked
        // for above.
        foreach (Device device in DB.Devices.AllItems.Where(device => device.Slot != WeaponDeviceSlot.Skin))
            yield return () => PrefabLoader.GetDeviceIcon(device);
    }

    /// <summary>
    /// A template that isn't found is passed over, and the job ends without effect.
    /// </summary>
    private static void Preload(string folder, string name) =>
        PrefabLoader.LoadObject<Template>(folder, name)?.Preload();
}
