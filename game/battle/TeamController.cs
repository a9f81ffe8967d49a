namespace Grimwall;

/// <summary>The registry of all targetable objects in this battle, with lookups for a team's enemies.</summary>
public sealed class TeamController : Component
{
    private const float TIME_TO_ENEMY_UPDATE = 2;

    private static readonly List<TargetableObject> _targets = [];
    private static readonly List<TargetableObject> _cacheTargets = [];
    private static List<TargetableObject> _enemies = [];
    private static List<TargetableObject> _nextEnemies = [];
    private float _timeScinceLastEnemyUpdate = TIME_TO_ENEMY_UPDATE;

    /// <summary>The local player's enemies, as of the last refresh.</summary>
    public static IReadOnlyList<TargetableObject> EnemyTargets => _enemies;
    public static IReadOnlyList<TargetableObject> AllTargets => _targets;

    public static void AddTarget(TargetableObject target)
    {
        _targets.Add(target);
        RefreshEnemies();
    }

    public static void RemoveTarget(TargetableObject target)
    {
        _targets.Remove(target);
        RefreshEnemies();
    }

    /// <summary>Rebuilds the enemy list. A caller that is iterating the old list is not disturbed.</summary>
    public static void RefreshEnemies()
    {
        _nextEnemies.Clear();
        foreach (TargetableObject target in _targets)
            if (target.IsEnemy() && target.IsValid())
                _nextEnemies.Add(target);
        (_enemies, _nextEnemies) = (_nextEnemies, _enemies);
    }

    /// <summary>Returns a shared list, which the next call overwrites.</summary>
    public static List<TargetableObject> GetEnemiesForTeam(int team)
    {
        _cacheTargets.Clear();
        foreach (TargetableObject target in _targets)
            if (target.VirtualPlayer is { } player && player.team != team)
                _cacheTargets.Add(target);
        return _cacheTargets;
    }

    protected override void OnWake() => Scenes.ActiveChanged += OnSceneChanged;

    protected override void OnDestroy() => Scenes.ActiveChanged -= OnSceneChanged;

    private static void OnSceneChanged(string scene)
    {
        if (scene != "MainMenu")
            return;
        _targets.Clear();
        _enemies = [];
    }

    protected override void OnFrame()
    {
        _timeScinceLastEnemyUpdate += Clock.Delta;
        if (_timeScinceLastEnemyUpdate <= TIME_TO_ENEMY_UPDATE)
            return;
        _timeScinceLastEnemyUpdate = 0;
        RefreshEnemies();
    }
}
