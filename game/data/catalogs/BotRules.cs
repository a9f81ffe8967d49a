namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

/// How strong the bots are for this player.
public sealed class BotRules : BaseCatalog<BotRule>
{
    public const int DECREASE_LEVEL = 4;
    private static BotRule? _allyDefault, _enemyDefault;

    public BotRule GetRuleByBattles(int team)
    {
        bool isAlly = team == GlobalVariables.myTeam;
        return Items.FirstOrDefault(rule => rule.PlayerBattleCount == Statistics.TotalBattlesPlayed && rule.IsFriendly == isAlly) ?? GetDefaultRule(isAlly);
    }

    /// Chosen once; its weapon levels follow the player's.
    public BotRule GetDefaultRule(bool isAlly)
    {
        BotRule rule = isAlly ? _allyDefault ??= GetDefault(true) : _enemyDefault ??= GetDefault(false);
        return rule.SetRangedWeaponLevel(GameParams.Level.Value);
    }

    /// The highest of those made for players up to this one's level; the last among equals.
    public BotRule GetDefault(bool isAlly) =>
        Items.Where(rule => rule.IsFriendly == isAlly && rule.PlayerLevel <= GameParams.Level.Value)
            .Aggregate((best, rule) => rule.PlayerLevel >= best.PlayerLevel ? rule : best);
}

/// They change the rule itself.
public static class BotRulesExtensions
{
    public static BotRule SetRangedWeaponLevel(this BotRule rule, int level)
    {
        rule.MaxWeaponLevel = (byte)level;
        rule.MinWeaponLevel = (byte)Math.Max(level - BotRules.DECREASE_LEVEL, 0);
        return rule;
    }
    public static BotRule SetRangedWeaponLevel(this BotRule rule) => rule.SetRangedWeaponLevel(rule.PlayerLevel);

    public static BotRule SetMaxWeaponLevel(this BotRule rule)
    {
        rule.MinWeaponLevel = rule.MaxWeaponLevel = rule.PlayerLevel;
        return rule;
    }

    public static BotRule ChangePlayerLevel(this BotRule rule, int level)
    {
        rule.PlayerLevel = (byte)level;
        rule.HealthMod = 1;
        return rule;
    }
}
