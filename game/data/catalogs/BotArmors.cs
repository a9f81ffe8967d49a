/*
 * Gives a bot's armour values for a player level: the row for exactly that level names an armour
 * and level number, which DB.Armors resolves. A miss at either step gives a blank level.
 */
namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

public sealed class BotArmors : BaseCatalog<BotArmor>
{
    public ArmorLevel GetArmorLevelByPlayerLevel(int playerLevel)
    {
        BotArmor? row = Items.FirstOrDefault(armor => armor.PlayerLevel == playerLevel);
        if (row is null)
            return new();
        return DB.Armors.TryGetItemLevel(row.ArmorId, row.LevelNumber, out ArmorLevel? level) ? level : new();
    }
}
