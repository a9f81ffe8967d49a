/*
 * Looks through the enemies of the bot's team at each check and writes its choice to values shared
 * with other tasks. Holds clears three candidates: the nearest player, the nearest bot and the
 * enemy already in ShareEnemy. Consider fills them from the enemies in sight, and Choose takes the
 * first that exists in the order of _priorityList.
 */
namespace BotTrees;

/// <summary>Holds when an enemy is in sight, and chooses among several by the order of its priorities.</summary>
public sealed class EnemyIsVisible : ConditionalTask
{
    public enum Priority
    {
        Player = 0,
        Bot = 1,
        AlreadySaved = 2,
    }

    /// <summary>The best candidate of one kind.</summary>
    public struct DistancedTarget
    {
        public bool IsExist;
        public TargetableObject Target;
        public float SqrDistance;

        /// <summary>
        /// Keeps the nearer of two, and on a tie the one that came first: after a square of 9,
        /// another 9 is refused and 4 is taken.
        /// </summary>
        public bool TrySetTarget(TargetableObject target, float sqrDistance)
        {
            if (IsExist && sqrDistance >= SqrDistance)
                return false;
            SetTarget(target, sqrDistance);
            return true;
        }

        /// <summary>
        /// Replaces the candidate without comparing distances.
        /// </summary>
        public void SetTarget(TargetableObject target, float sqrDistance)
        {
            IsExist = true;
            Target = target;
            SqrDistance = sqrDistance;
        }
    }

    public Shared<Node> SourceTransformView = new();
    public Shared<float> AttackDistance = new();
    public Shared<bool> ShareIsVisible = new();
    public Shared<bool> ShareIsCanAttackByDistance = new();
    public Shared<Node> ShareEnemy = new();
    /// <summary>
    /// The first kind that has a candidate wins, whatever the distances: a bot 20 metres away goes
    /// before a player at 5. With the saved enemy first, the choice doesn't jump between targets
    /// while that one stays in sight.
    /// </summary>
    public Priority[] _priorityList = [Priority.AlreadySaved, Priority.Bot, Priority.Player];
    private VirtualPlayer _virtualPlayer;
    private BotData _data;
    private DistancedTarget _botClosestTarget;
    private DistancedTarget _playerClosestTarget;
    private DistancedTarget _alreadySavedTarget;

    private Node Eye => SourceTransformView.Value!;

    /// <summary>
    /// A condition never answers Running, so this runs before each check. The bot's data must be
    /// set by then.
    /// </summary>
    protected override void OnStart()
    {
        BotController bot = Owner.Get<BotController>()!;
        _virtualPlayer = bot.VirtualPlayer;
        _data = bot.Data!;
    }

    protected override bool Holds()
    {
        // Without this, an enemy who has left the bot's sight would stay a candidate.
        _botClosestTarget = default;
        _playerClosestTarget = default;
        _alreadySavedTarget = default;
        foreach (TargetableObject enemy in TeamController.GetEnemiesForTeam(_virtualPlayer.team))
            Consider(enemy);

        DistancedTarget chosen = Choose();
        ShareIsVisible.Value = chosen.IsExist;
        // Both sides are squares: an AttackDistance of 10 admits squares below 100.
        ShareIsCanAttackByDistance.Value =
            chosen.IsExist && chosen.SqrDistance < AttackDistance.Value * AttackDistance.Value;
        // With nobody in sight ShareEnemy keeps the last enemy, who is then preferred if he comes
        // back into view. Whether he is visible now is told by ShareIsVisible alone.
        if (chosen.IsExist)
            ShareEnemy.Value = chosen.Target.Node;
        return chosen.IsExist;
    }

    private void Consider(TargetableObject enemy)
    {
        float sqrDistance = Vector3.DistanceSquared(enemy.Node.Position, Eye.Position);
        if (!IsInSight(enemy, sqrDistance))
            return;
        switch (enemy.type)
        {
            // Leaves before the test for the saved enemy below, so a player who turns his back is
            // dropped even if he was the target.
            case TargetableObject.Type.MAN when TurnsHisBack(enemy):
                return;
            case TargetableObject.Type.MAN:
                _playerClosestTarget.TrySetTarget(enemy, sqrDistance);
                break;
            case TargetableObject.Type.BOT_MAN:
                _botClosestTarget.TrySetTarget(enemy, sqrDistance);
                break;
            default:
                // Other kinds have no candidate of their own and can be chosen only as the saved
                // enemy. At distance 0 they are within any AttackDistance but 0.
                sqrDistance = 0;
                break;
        }
        if (enemy.Node == ShareEnemy.Value)
            _alreadySavedTarget.SetTarget(enemy, sqrDistance);
    }

    /// <summary>
    /// The ray is tested last, only for enemies who have passed the angle and the range.
    /// </summary>
    private bool IsInSight(TargetableObject enemy, float sqrDistance) =>
        AutoaimTools.InAngleProjected(enemy, Eye, _data.Rule.FovMod)
        && AutoaimTools.TargetIsClose(sqrDistance, _data.Rule.RangeMod)
        && AutoaimTools.PlayerIsVisibleForRay(enemy, Eye.Position, AutoaimTools.LayerMaskType.ForBots);

    /// <summary>
    /// Compares the two facings: near 1 the player looks the same way as the bot, so the bot sees
    /// his back; near -1 they face each other.
    /// </summary>
    private bool TurnsHisBack(TargetableObject player) =>
        Vector3.Dot(player.Node.Forward, Eye.Forward) > TestRangeBotSettings.BOT_IGNORE_PLAYER_ANGLE;

    private DistancedTarget Choose()
    {
        foreach (Priority priority in _priorityList)
        {
            DistancedTarget candidate = priority switch
            {
                Priority.Player => _playerClosestTarget,
                Priority.Bot => _botClosestTarget,
                _ => _alreadySavedTarget,
            };
            if (candidate.IsExist)
                return candidate;
        }
        return default;
    }
}
