namespace Grimwall;

/// Knows where a combatant of a team appears. One for each map; the points stand at the root, without turned or scaled parents.
public sealed class RespawnFacade : Component
{
    private static RespawnFacade? _instance;
    private static Action? _onExist;

    private List<Node> _firstTeamRespawn = [], _secondTeamRespawn = [], _sharedRespawns = [];
    private RespawnPointFinderBase? _respawnFinder;

    public static bool IsExist { get; private set; }
    /// At once, or as soon as there is one.
    public static void OnExist(Action callback)
    {
        if (IsExist) callback();
        else _onExist += callback;
    }

    /// Whoever waited for the map of a battle that has been left.
    internal static void ForgetCallers() => _onExist = null;

    public static Node GetRespawn(int team) => (_instance!._respawnFinder ??= _instance.ChooseFinder()).FindRespawn(team).Transform;

    protected override void OnStart()
    {
        _instance = this;
        IsExist = true;
        Action? waiting = _onExist;
        _onExist = null;
        waiting?.Invoke();
    }
    protected override void OnDestroy() { if (_instance == this) IsExist = false; }

    private RespawnPointFinderBase ChooseFinder()
    {
        if (BattleController.CurrentMode == BattleModeType.Test && TestRangeObjects.PlayerSpawn.IsAlive()) return new RespawnPointFinderTestRange();
        if (BattleController.IsInsanity) return new RespawnPointFinderInsanity([.. _firstTeamRespawn, .. _secondTeamRespawn, .. _sharedRespawns]);
        if (BattleController.TeamMode) return new RespawnPointFinderStatic(_firstTeamRespawn, _secondTeamRespawn);
        return new RespawnPointFinderDynamic(_sharedRespawns);
    }
}
