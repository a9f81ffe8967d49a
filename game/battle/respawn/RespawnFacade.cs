namespace Grimwall;

/// <summary>Chooses spawn points. One for each map; its points must have no rotated or scaled parents.</summary>
public sealed class RespawnFacade : Component
{
    private static RespawnFacade? _instance;
    private static Action? _onExist;

    [FromTemplate]
    private List<Node> _firstTeamRespawn = [];

    [FromTemplate]
    private List<Node> _secondTeamRespawn = [];

    [FromTemplate]
    private List<Node> _sharedRespawns = [];
    private RespawnPointFinderBase? _respawnFinder;

    public static bool IsExist { get; private set; }

    /// <summary>Runs the callback now if the facade exists, else as soon as it does.</summary>
    public static void OnExist(Action callback)
    {
        if (IsExist)
            callback();
        else
            _onExist += callback;
    }

    /// <summary>Drops the callbacks still waiting for the map of a battle that has been left.</summary>
    internal static void ForgetCallers() => _onExist = null;

    public static Node GetRespawn(int team) =>
        (_instance!._respawnFinder ??= _instance.ChooseFinder()).FindRespawn(team).Transform;

    protected override void OnStart()
    {
        _instance = this;
        IsExist = true;
        Action? waiting = _onExist;
        _onExist = null;
        waiting?.Invoke();
    }

    protected override void OnDestroy()
    {
        if (_instance == this)
            IsExist = false;
    }

    private RespawnPointFinderBase ChooseFinder()
    {
        if (BattleController.CurrentMode == BattleModeType.Test && TestRangeObjects.PlayerSpawn.IsAlive())
            return new RespawnPointFinderTestRange();
        if (BattleController.IsInsanity)
            return new RespawnPointFinderInsanity([.. _firstTeamRespawn, .. _secondTeamRespawn, .. _sharedRespawns]);
        if (BattleController.TeamMode)
            return new RespawnPointFinderStatic(_firstTeamRespawn, _secondTeamRespawn);
        return new RespawnPointFinderDynamic(_sharedRespawns);
    }
}
