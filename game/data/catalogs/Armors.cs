/*
 * Finds armour levels by level id, by the player's ownership or by what is equipped, and works out
 * the best value of each parameter. The level lookups search the levels of all armours together
 * through Levels.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

/// <summary>The armour catalog. A level lookup that finds nothing returns a level whose values are all 0.</summary>
public sealed class Armors : UpgradableCatalog<Armor, UserArmor, ArmorLevel>
{
    /// <summary>
    /// Newly owned armour starts at level 1.
    /// </summary>
    public override UserArmor GetNewRelation(Armor item) => new() { ArmorId = item.Id, Level = 1 };

    public ArmorLevel GetItemLevel(short levelID) => Levels.FirstOrDefault(level => level.Id == levelID) ?? new();

    /// <summary>
    /// Null and 0 both mean that no armour is chosen.
    /// </summary>
    public ArmorLevel GetUserItemLevelOrDefault(short? itemID) =>
        itemID is { } id and not 0 && TryGetUserItemLevel(id, out ArmorLevel? level) ? level : new();

    public ArmorLevel GetCurrentArmorLevel() => GetUserItemLevelOrDefault(Equipments.Armor.ID);

    /// <summary>
    /// Each maximum is taken on its own, so the result may match no real level. It is kept after
    /// the first call, so the catalog must be filled before.
    /// </summary>
    public override ArmorLevel GetHighestParameters() =>
        HighestParameters ??= new()
        {
            ArmorCapacity = Levels.Max(level => level.ArmorCapacity),
            Speed = Levels.Max(level => level.Speed),
            ExtraGrenade = Levels.Max(level => level.ExtraGrenade),
            ExtraMedKit = Levels.Max(level => level.ExtraMedKit),
            ReductionExplosive = Levels.Max(level => level.ReductionExplosive),
            ReductionHeadshot = Levels.Max(level => level.ReductionHeadshot),
            ImproveExplosive = Levels.Max(level => level.ImproveExplosive),
            ReplenishSpeed = Levels.Max(level => level.ReplenishSpeed),
            ImproveHp = Levels.Max(level => level.ImproveHp),
        };

    private IEnumerable<ArmorLevel> Levels => Items.SelectMany(armor => armor.Levels);
}
