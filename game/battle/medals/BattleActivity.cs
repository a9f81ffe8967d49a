using Medals;

namespace Grimwall;

/// <summary>Decides which medals a kill earns.</summary>
public static class BattleActivity
{
    /// <summary>Seconds between two kills of a spree.</summary>
    public const double TIME_INTERVAL = 2;

    private static readonly IMedal[] _medals =
    [
        new KillingSpree(),
        new FirstBlood(),
        new BadKarma(),
        new Subversion(),
        new KillingStreak(),
        new EagleEye(),
        new Melee(),
        new Retribution(),
        new HandSleight(),
        new Saboteur(),
        new Headshot(),
        new Revenge(),
        new Savior(),
        new Survivor(),
        new KingSlayer(),
    ];

    public static Medal? KillMedal { get; } = Find(MedalType.KillPoint);
    public static Medal? AssistMedal { get; } = Find(MedalType.AssistPoint);
    public static Medal? DontLeaveMedal { get; } = Find(MedalType.DontLeavePoint);
    public static Medal? KillConfirm { get; } = Find(MedalType.KillConfirmPoint);

    /// <summary>Null when the catalog has no such medal.</summary>
    public static Medal? Find(MedalType type) => DB.Medals.AllItems.Find(medal => medal.Type == type);

    /// <summary>The kill's medals in the order of the rules; each rule gives at most one.</summary>
    public static List<Medal> GetMedalsForKill(DamageInfo info, ActivityStat stats)
    {
        var given = new List<Medal>();
        foreach (IMedal rule in _medals)
            if (rule.GetMedal(stats, info) is { Type: not MedalType.None } medal)
                given.Add(medal);
        return given;
    }
}
