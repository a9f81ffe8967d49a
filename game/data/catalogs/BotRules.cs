namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog;

/// <summary>The catalog of bot difficulty rules, chosen by the player's battle count and level.</summary>
public sealed class BotRules : BaseCatalog<BotRule>
{
    public const int DECREASE_LEVEL = 4;

    /// <summary>The battle count of the rules that are chosen by level.</summary>
    private const byte ANY_COUNT = byte.MaxValue;
    private static BotRule? _allyDefault;
    private static BotRule? _enemyDefault;

    public BotRule GetRuleByBattles(int team)
    {
        bool isAlly = team == GlobalVariables.myTeam;
        int battles = Statistics.TotalBattlesPlayed;
        bool Fits(BotRule rule) => rule.PlayerBattleCount == battles && rule.IsFriendly == isAlly;
        return (battles == ANY_COUNT ? null : Items.FirstOrDefault(Fits)) ?? GetDefaultRule(isAlly);
    }

    /// <summary>The fallback rule, chosen once per side; its weapon levels follow the player's level.</summary>
    public BotRule GetDefaultRule(bool isAlly)
    {
        BotRule rule = isAlly ? _allyDefault ??= GetDefault(true) : _enemyDefault ??= GetDefault(false);
        return rule.SetRangedWeaponLevel(GameParams.Level.Value);
    }

    /// <summary>The rule with the highest player level not above this player's; the last among equals.</summary>
    public BotRule GetDefault(bool isAlly) =>
        Items
            .Where(rule => rule.IsFriendly == isAlly && rule.PlayerLevel <= GameParams.Level.Value)
            .Aggregate((best, rule) => rule.PlayerLevel >= best.PlayerLevel ? rule : best);
}

/// <summary>Helpers that modify a bot rule in place and return it.</summary>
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
