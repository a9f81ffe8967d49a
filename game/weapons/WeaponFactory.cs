/*
 * Builds the nodes for a character's firearms, melee weapons, explosives, medkits and ultimates
 * under one weapon container. The node's name serves as the key for reuse: except for ultimates, a
 * method first looks for a child with the expected name, and only then loads a prefab, sets its
 * layer, initializes its logic and names it. A changed name would therefore lead to duplicates. A
 * missing prefab is logged and gives null, save for melee.
 */
using Logic.Medkits;

namespace Grimwall;

public interface IWeaponFactory
{
    WeaponLogic? SpawnWeapon(MainWeaponData data);
    MeleeLogic SpawnMeleeWeapon(MeleeData data);
    BaseProjectileWeaponLogic? SpawnExplosive(PlayerController player, Grenade data);
}

/// <summary>
/// Creates the models of a character's items. Existing ones are reused, with their rounds and devices.
/// </summary>
public class WeaponFactory(PlayerController player) : IWeaponFactory
{
    private const int _playerLayer = GameLayers.CharactersAndWeapons;
    private const int _armsLayer = GameLayers.Arms;

    public readonly Node WeaponContainer = player.weaponContainer;
    public readonly PlayerController PlayerController = player;
    /// <summary>
    /// Read once at construction, so a factory keeps its layer even if the player's body mode
    /// changes later.
    /// </summary>
    public readonly BodyModeType BodyMode = player.BodyMode;

    private int Layer => BodyMode == BodyModeType.Arms ? _armsLayer : _playerLayer;

    /// <summary>
    /// Gives null when the catalog has no item with this id.
    /// </summary>
    public virtual WeaponLogic? SpawnWeapon(MainWeaponData data)
    {
        ParkBonus(data);
        return DB.Weapons.TryGetItem(data.Id, out Weapon? model) ? SpawnWeapon(model, data) : null;
    }

    /// <summary>Creates the weapon's pickup in advance and pools it, so that a death needn't load it.</summary>
    private static void ParkBonus(MainWeaponData data)
    {
        // The pickup is loaded only if the pool has none under this name, so repeated spawns don't
        // pile up copies.
        if (
            ObjectPooler.GetPoolTransformOrNull(data.GetNameForDropBonus()) is null
            && PrefabLoader.GetBonusFirearm(data, null) is { } bonus
        )
            ObjectPooler.ReturnToPool(bonus.Node);
    }

    public WeaponLogic? SpawnWeapon(Weapon model, MainWeaponData data)
    {
        // A known weapon is returned without another Init, which is what preserves its state.
        if (FindWeaponLogic(model, data) is { } known)
            return known;
        if (PrefabLoader.GetFirearm(model, null) is not { } weapon)
        {
            LogMissing(model.Prefab);
            return null;
        }
        PropManager.SetLayerRecursively(weapon, Layer);
        weapon.SetParent(WeaponContainer);
        WeaponLogic? logic = weapon.Get<WeaponLogic>();
        // A logic that the prefab brings along is kept. Otherwise the sniper type is tested first,
        // so a sniper rifle with a burst mode still gets SniperRifleLogic.
        if (logic is null)
            weapon.Add(
                logic =
                    model.Type == WeaponType.SniperRifle ? new SniperRifleLogic()
                    : model.HasBurstMode ? new BurstModeLogic()
                    : new WeaponLogic()
            );
        logic.Init(PlayerController, model, data);
        // FindWeaponLogic compares this name with model.Prefab to find the weapon again.
        weapon.Name = model.Prefab;
        return logic;
    }

    /// <summary>
    /// The message says that the item is not in the assets, most likely because it is in the second
    /// set of bundles while this is the first battle.
    /// </summary>
    private static void LogMissing(string name) =>
        Log.Error(name + " не найдено в ассетах. Скорее всего оно во втором наборе бандлов, а сейчас первый бой!");

    /// <summary>
    /// The name alone is not enough, since the same prefab may be present with other mods.
    /// SetEquals ignores order: mods {1, 2} match {2, 1}, but {1} does not, and the search goes on
    /// to the next child.
    /// </summary>
    public WeaponLogic? FindWeaponLogic(Weapon model, MainWeaponData data)
    {
        foreach (Node child in WeaponContainer.Children)
        {
            if (child.Name != model.Prefab)
                continue;
            if (child.Get<WeaponLogic>() is not { } logic)
                return null;
            if (logic.ItemData.Id == model.Id && logic.Mods.SetEquals(data.Mods))
                return logic;
        }
        return null;
    }

    /// <summary>
    /// Never gives up on a missing prefab: an empty node takes its place, so the character still
    /// has a working MeleeLogic, only without a model.
    /// </summary>
    public virtual MeleeLogic SpawnMeleeWeapon(MeleeData data)
    {
        string name = PrefabLoader.MELEE_TEMPLATE + data.ID;
        if (WeaponContainer.Child(name) is { } known)
            return known.Get<MeleeLogic>()!;
        Node knife = PrefabLoader.GetMelee(data.ID, WeaponContainer) ?? new(name, WeaponContainer);
        PropManager.SetLayerRecursively(knife, Layer);
        var logic = knife.Add<MeleeLogic>();
        logic.Init(PlayerController, data);
        knife.Name = name;
        // Left inactive; whoever equips it has to activate it.
        knife.Active = false;
        return logic;
    }

    public virtual BaseProjectileWeaponLogic? SpawnExplosive(PlayerController player, Grenade grenade)
    {
        // The node is kept under the grenade's Name, though its prefab is loaded by Icon. Both
        // must be right for creation and reuse to work.
        if (WeaponContainer.Child(grenade.Name) is { } known)
            return known.Get<BaseProjectileWeaponLogic>();
        if (PrefabLoader.CreateExplosivePrefabInHands(grenade.Icon, WeaponContainer) is not { } explosive)
        {
            LogMissing(grenade.Icon);
            return null;
        }
        PropManager.SetLayerRecursively(explosive, Layer);
        var logic = explosive.Get<BaseProjectileWeaponLogic>();
        // The logic comes from the prefab and is not added here, so the result is null if the
        // prefab has none.
        logic?.Init(player, grenade);
        explosive.Name = grenade.Name;
        explosive.Active = false;
        return logic;
    }

    public BaseMedkitLogic? SpawnMedkit(MedKit? medkit)
    {
        // An empty medkit slot is a normal case and is not logged.
        if (medkit is null)
            return null;
        if (WeaponContainer.Child(medkit.Name) is { } known)
        {
            ZQDebug.Log($"{GetType().Name} :: medkit transform already exist", LogContext.Battle);
            return known.Get<BaseMedkitLogic>();
        }
        if (PrefabLoader.CreateMedkitBattle(medkit.Name) is not { } model)
        {
            LogMissing(medkit.Name);
            return null;
        }
        ZQDebug.Log($"{GetType().Name} :: create new medkit {model}", LogContext.Battle);
        // Only the arms view changes the layer; in other body modes the model keeps the layers of
        // its prefab.
        if (BodyMode == BodyModeType.Arms)
            PropManager.SetLayerRecursively(model, _armsLayer);
        model.Name = medkit.Name;
        model.Active = false;
        model.SetParent(WeaponContainer); // so that it goes with the container when the inventory is made anew
        var logic = model.Get<BaseMedkitLogic>();
        logic?.Init(PlayerController, medkit);
        return logic;
    }

    /// <summary>Creates the ultimate's model and leaves it active.</summary>
    public Node? SpawnUltaWeapon(string weaponName)
    {
        // No existing child is looked up here, and the caller gets the bare node, with no logic
        // initialized by this method.
        if (PrefabLoader.GetUltaFirearm(weaponName, WeaponContainer) is not { } weapon)
        {
            LogMissing(weaponName);
            return null;
        }
        PropManager.SetLayerRecursively(weapon, Layer);
        weapon.Name = weaponName;
        return weapon;
    }
}
