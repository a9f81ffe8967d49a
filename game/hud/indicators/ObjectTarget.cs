/*
 * Links a character or trap to an indicator from UIFollowTargetController. Init stores the player
 * and health, then starts ChooseIndicator, which waits, picks the kind by type and side, and binds
 * what it gets. Nameplates read Player and Health back from here, so both must be set before the
 * coroutine runs.
 */
namespace Grimwall;

public enum TargetType
{
    HUMAN = 0,
    TRAP = 1,
    INSANITY = 2,
}

/// <summary>Gives the character or trap that carries it an on-screen indicator.</summary>
public sealed class ObjectTarget : Component
{
    [FromTemplate]
    private Node _namePoint;

    [FromTemplate]
    private TargetType _type;
    /// <summary>
    /// Stays null until ChooseIndicator succeeds.
    /// </summary>
    private UIFollowTarget? uIFollowTarget;

    /// <summary>The source of the health and armour that the indicator shows.</summary>
    public IHealthKeeper? Health { get; private set; }
    public VirtualPlayer? Player { get; private set; }

    public void Init(VirtualPlayer player, IHealthKeeper? health)
    {
        Player = player;
        Health = health;
        CoroutineContainer.Start(ChooseIndicator());
    }

    private IEnumerator ChooseIndicator()
    {
        yield return Yielders.WaitMainPlayer;
        yield return Yielders.EndOfFrame;
        // The object may have been destroyed during the waits.
        if (!this.IsAlive())
            yield break;
        if (Player is null)
        {
            Log.Error("ObjectTarget Error: Player is null");
            yield break;
        }
        // A trap gets an indicator only if its owner is an ally; null means none, which isn't an
        // error.
        FollowType? kind = _type switch
        {
            TargetType.HUMAN => Player.IsAlly ? FollowType.AllyNickname : FollowType.EnemyNickname,
            TargetType.INSANITY => FollowType.InsanityBot,
            _ => Player.IsAlly ? FollowType.Trap : null,
        };
        if (kind is null || !UIFollowTargetController.Exists)
            yield break;
        uIFollowTarget = UIFollowTargetController.GetUIFollowObject(kind.Value);
        if (uIFollowTarget is null)
        {
            Log.Error(
                "ObjectTarget Error: uIFollowTarget is null! "
                    + (_type == TargetType.HUMAN ? $"TargetType is HUMAN type:{kind}" : $"_type:{_type}")
            );
            yield break;
        }
        (uIFollowTarget as UIFollowNickNamePlayer)?.Init(this);
        // Other indicators skip the Init above and only get the point to follow.
        uIFollowTarget.Target = _namePoint;
    }

    protected override void OnDestroy()
    {
        // Only a trap removes its indicator here; a nameplate is left alone.
        if (_type == TargetType.TRAP)
            UIFollowTargetController.RemoveCreatedUIFollowObject(uIFollowTarget);
    }
}
