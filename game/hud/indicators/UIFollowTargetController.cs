/*
 * Keeps a list of indicators taken from the object pool and has each one place itself anew in
 * every late frame. Callers use static methods that reach the one shared controller through
 * _instance: GetUIFollowObject picks a template and a scale, GetFollowTarget takes the object from
 * the pool and lists it, and RemoveCreatedUIFollowObject takes it off the list and gives it back.
 * The canvas goes off when the local player dies and on when he respawns, and the end of a match
 * removes all listed indicators.
 */
namespace Grimwall;

/// <summary>Creates, updates and removes the on-screen indicators that follow objects in the world.</summary>
public sealed class UIFollowTargetController : Component
{
    private const string PATH_NICKNAME_TEAMMATE = "UI/Indicators/NicknameTeammate";
    private const string PATH_NICKNAME_ENEMY = "UI/Indicators/NicknameEnemy";
    private const string PATH_TRAP_ICON = "UI/Indicators/TrapIcon";
    private const string PATH_CAPTURE_POINT_ICON = "UI/Indicators/CapturePointIcon";
    private const string HEAD_HUNT_TOKEN_PATH = "UI/Indicators/HeadHuntTokenIndicator";
    private const string BOT_LOGIC_PATH = "UI/Indicators/BotLogic";
    private const string PATH_NICKNAME_INSANITY_BOT = "UI/Indicators/NicknameInsanityBot";
    private const float NAME_SCALE = 1.2f;
    private const float TRAP_SCALE = 0.75f;
    private const float CAPTURE_POINT_SCALE = 1.75f;

    private static UIFollowTargetController? _instance;

    [FromTemplate]
    private Canvas _canvas;
    private readonly List<UIFollowTarget> _createdFollowTarget = [];
    private PlayerController? _myPlayer;

    public static bool Exists => _instance.IsAlive();

    protected override void OnWake()
    {
        // A controller that is still alive stays the shared one; a later one takes its place only
        // if the earlier is gone by the time it wakes.
        _instance = _instance.Alive() ?? this;
        Events.OnMatchCompleted += DisableAll;
    }

    protected override void OnStart() => StartRoutine(FollowPlayer());

    private IEnumerator FollowPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        _myPlayer.CharacterEvents.onRespawn += EnableCanvas;
        _myPlayer.CharacterEvents.onDeath += DisableCanvas;
    }

    protected override void OnDestroy()
    {
        Events.OnMatchCompleted -= DisableAll;
        // _myPlayer is null while FollowPlayer still waits for the main player, and then there are
        // no character events to leave.
        if (_myPlayer is null)
            return;
        _myPlayer.CharacterEvents.onRespawn -= EnableCanvas;
        _myPlayer.CharacterEvents.onDeath -= DisableCanvas;
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; i < _createdFollowTarget.Count; i++)
            _createdFollowTarget[i].UpdateVisible();
    }

    public void EnableCanvas() => _canvas.Enabled = true;

    public void DisableCanvas() => _canvas.Enabled = false;

    public static UIFollowTarget? GetUIFollowObject(FollowType type) =>
        type switch
        {
            FollowType.AllyNickname => GetFollowTarget(PATH_NICKNAME_TEAMMATE, NAME_SCALE),
            FollowType.EnemyNickname => GetFollowTarget(PATH_NICKNAME_ENEMY, NAME_SCALE),
            FollowType.Trap => GetFollowTarget(PATH_TRAP_ICON, TRAP_SCALE),
            FollowType.CapturePoint => GetFollowTarget(PATH_CAPTURE_POINT_ICON, CAPTURE_POINT_SCALE),
            FollowType.Token => GetFollowTarget(HEAD_HUNT_TOKEN_PATH, 1),
            FollowType.BotLogic => GetFollowTarget(BOT_LOGIC_PATH, 1),
            FollowType.InsanityBot => GetFollowTarget(PATH_NICKNAME_INSANITY_BOT, 1),
            _ => null,
        };

    /// <summary>
    /// Gives null when no controller is alive, when the pool yields no object, or when the object
    /// has no UIFollowTarget; callers must check for it.
    /// </summary>
    public static UIFollowTarget? GetFollowTarget(string path, float scale)
    {
        if (_instance.Alive() is not { } registry || GameObjectPool.GetObjectFromPool(path) is not { } sign)
            return null;
        sign.SetParentAndResetCoords(registry.Node);
        sign.LocalScale = new(scale);
        if (sign.Get<UIFollowTarget>() is not { } indicator)
            return null;
        registry._createdFollowTarget.Add(indicator);
        return indicator;
    }

    public static void RemoveCreatedUIFollowObject(UIFollowTarget? indicator)
    {
        if (_instance.Alive() is not { } registry || !indicator.IsAlive())
            return;
        // Off the list first, so that OnLateFrame doesn't go on moving an indicator that lies in
        // the pool.
        registry._createdFollowTarget.Remove(indicator);
        indicator.OnPushBackPool();
        GameObjectPool.PushBackGameObject(indicator.Node);
    }

    public void DisableAll()
    {
        // Each removal shortens _createdFollowTarget, and a list that changes during foreach
        // throws, so the loop runs over a copy.
        foreach (UIFollowTarget indicator in _createdFollowTarget.ToArray())
            RemoveCreatedUIFollowObject(indicator);
    }
}
