namespace BotLogic;

/// <summary>
/// A bot's sight: targets the visible enemy closest to its aim, with a bias toward the current target.
/// </summary>
public sealed class VisibleTargets : Calculation
{
    [FromTemplate]
    private float _maxDistance = 60;

    /// <summary>Within this distance an enemy is noticed even behind the bot.</summary>
    [FromTemplate]
    private float _hearingDistance;

    /// <summary>Degrees by which another enemy must be closer to the aim before the bot switches to him.</summary>
    private const float FAITH = 35;

    /// <summary>Seconds for turning to somebody who has hurt it unseen.</summary>
    private const float TURNING = 0.7f;
    private readonly List<RectPriority> _targets = [];
    private Camera _camera;
    private TargetableObject? _knows;
    private double _turnsUntil;

    public override void Init(BotController controller, BotLogicController logicController)
    {
        base.Init(controller, logicController);
        _maxDistance = Math.Min(_maxDistance, controller.Data!.Rule.RangeMod);
        controller.PlayerCamera.FieldOfView = controller.Data.Rule.FovMod;
    }

    public override void UpdateCalculation()
    {
        _camera = controller.PlayerCamera;
        _targets.Clear();
        List<TargetableObject> enemies = TeamController.GetEnemiesForTeam(controller.VirtualPlayer.team);
        for (int i = 0; i < enemies.Count; i++)
        {
            TargetableObject enemy = enemies[i];
            if (!enemy.IsAlive() || enemy.VirtualPlayer is not { IsDead: false })
                continue;
            float distance = Vector3.DistanceSquared(enemy.Node.Position, _camera.Node.Position);
            if (!AutoaimTools.TargetIsClose(distance, _maxDistance))
                continue;
            bool isInView = AutoaimTools.InAngleProjected(enemy, _camera.Node, _camera.FieldOfView);
            if (!isInView && !AutoaimTools.TargetIsClose(distance, _hearingDistance))
                continue;
            if (
                AutoaimTools.PlayerIsVisibleForRay(
                    controller.Node,
                    enemy.Node,
                    _maxDistance,
                    AutoaimTools.LayerMaskType.ForBots
                )
            )
                _targets.Add(new(enemy, 0, 0));
        }
        TargetableObject? now = Variables.Target.Entity;
        if (now is not null && now != _knows)
            _turnsUntil = Clock.Time + TURNING;
        bool turns = Clock.Time < _turnsUntil && !Sees(now);
        if (_targets.Count > 0 && !turns)
            Variables.Target.Set(GetBestTarget());
        Variables.TargetIsVisible = _targets.Count > 0 && !turns;
        _knows = Variables.Target.Entity;
    }

    private bool Sees(TargetableObject? enemy)
    {
        foreach (RectPriority target in _targets)
            if (target.TargetObject == enemy)
                return true;
        return false;
    }

    /// <summary>The nearest to the middle of its own view.</summary>
    public TargetableObject? GetBestTarget()
    {
        TargetableObject? best = null;
        float least = float.MaxValue;
        foreach (RectPriority target in _targets)
        {
            float off = Space.Angle(
                _camera.Node.Forward,
                target.TargetObject.Node.Position + Vector3.UnitY - _camera.Node.Position
            );
            if (target.TargetObject == Variables.Target.Entity)
                off -= FAITH;
            if (off < least)
            {
                least = off;
                best = target.TargetObject;
            }
        }
        return best;
    }
}
