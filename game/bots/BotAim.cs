/*
 * Steers a bot's body and camera toward an enemy, frame by frame. Init must come first; Setup then
 * chooses the target or switches aiming off, and OnFrame either calls UpdateAim or levels the
 * camera. A shared timer decides whether GetLookDirection leads the target: it falls while the bot
 * aims and rises while it doesn't, and leading starts at zero. A target that dies switches aiming
 * off.
 */
namespace Grimwall;

/// <summary>
/// Turns a bot toward its target, slower as the aim gets closer. It takes a while to lead a new target.
/// </summary>
public sealed class BotAim : Component
{
    private const float FAKE_TARGET_OFFSET = 0;

    /// <summary>Above the target's feet.</summary>
    private const float AIM_HEIGHT = 1.4f;

    /// <summary>Rotation speeds are given in degrees a frame, at this frame rate.</summary>
    private const float FRAMES_A_SECOND = 60;

    /// <summary>Degrees a second: the turn limit, and the speed at which the view levels out.</summary>
    private const float FASTEST_TURN = 450;
    private const float LEVEL_SPEED = 90;

    /// <summary>Seconds that its aim lags behind.</summary>
    private const float LEAD = 0.3f;

    private BotController _controller;
    private NavAgent _navMeshAgent;
    private Node _cameraParent;
    private Node? _targetEnemy;
    /// <summary>
    /// Outlives Setup(false, null), so that coming back to the same enemy doesn't count as a new
    /// target.
    /// </summary>
    private Node? _lastEnemy;
    private Vector3 _fakeAimOffset;
    private Vector3 _enemyWas;
    private Vector3 _enemyVelocity;
    private float _rotationSpeed;
    private float _botTimeToMiss;
    private float _timer;
    private bool _isEnabled;

    /// <summary>Degrees between where it looks and where it wants to hit.</summary>
    public float AngleOff =>
        _isEnabled && _targetEnemy.IsAlive() ? Space.Angle(_cameraParent.Forward, GetLookDirection(_targetEnemy)) : 180;

    public void Init(BotController bot, NavAgent agent)
    {
        _controller = bot;
        _navMeshAgent = agent;
        _cameraParent = bot.photonSync.CameraParent;
        _rotationSpeed = bot.Data!.Rule.RotationSpeed;
        _botTimeToMiss = DB.ProgressLevels.GetCurrentLevelModel().BotTimeToMiss;
    }

    /// <summary>Turns aiming on or off; may also be called to switch targets.</summary>
    public void Setup(bool state, Node? target)
    {
        if (state && (!_isEnabled || target != _targetEnemy))
        {
            bool isNew = target != _lastEnemy;
            // The clamp limits what a pause can cost or save. With a miss time of 2, a timer at -9
            // becomes -2 and the bot leads at once, while one at 5 becomes 2 and it waits two
            // seconds.
            _timer = isNew ? _botTimeToMiss : Math.Clamp(_timer, -_botTimeToMiss, _botTimeToMiss);
            if (isNew)
                _enemyVelocity = Vector3.Zero;
            // Without this the first velocity sample would measure the jump from the previous
            // enemy's position.
            if (target.IsAlive())
                _enemyWas = target.Position;
            _lastEnemy = target;
            SetFakeAimOffset();
        }
        _isEnabled = state;
        // While aiming, the agent must not turn the body along its path, because TurnBody sets the
        // same rotation.
        _navMeshAgent.TurnsAlongPath = !state;
        _targetEnemy = target;
    }

    public void SetFakeAimOffset() =>
        _fakeAimOffset = _timer <= 0 ? Vector3.Zero : Space.RandomInBall() * FAKE_TARGET_OFFSET;

    protected override void OnFrame()
    {
        // A zero frame time would be a divisor in UpdateAim.
        if (_controller is null || Clock.Delta <= 0)
            return;
        if (!_isEnabled)
        {
            _timer += Clock.Delta;
            if (_cameraParent.LocalRotation != Quaternion.Identity)
                _cameraParent.LocalRotation = Space.Towards(
                    _cameraParent.LocalRotation,
                    Quaternion.Identity,
                    LEVEL_SPEED * Clock.Delta
                );
            return;
        }
        _timer -= Clock.Delta;
        if (!_targetEnemy.IsAlive())
            Setup(false, null);
        else
            UpdateAim(_targetEnemy);
    }

    private void UpdateAim(Node enemy)
    {
        // Moves the estimate part of the way to the newest speed, a tenth at 60 frames a second:
        // for an enemy at a steady 5 it goes 0, 0.5, 0.95. The clamp keeps a long frame from
        // overshooting.
        _enemyVelocity +=
            ((enemy.Position - _enemyWas) / Clock.Delta - _enemyVelocity) * Math.Clamp(Clock.Delta * 6, 0, 1);
        _enemyWas = enemy.Position;
        Vector3 look = GetLookDirection(enemy);
        float near = Vector3.Dot(look, _cameraParent.Forward);
        // With a rotation speed of 5, a dot product of 0.9 gives 5 * 60 * 0.1 = 30 degrees a
        // second; at 0 or below it gives 300.
        float step =
            Math.Min(_rotationSpeed * FRAMES_A_SECOND * (1 - Math.Clamp(near, 0, 1)), FASTEST_TURN) * Clock.Delta;
        TurnBody(look, step);
        TurnCameraParent(look, step);
        if (near > TestRangeBotSettings.DOT_ROTATION_FOR_NEXT_TARGET)
            SetFakeAimOffset();
    }

    private Vector3 GetLookDirection(Node enemy)
    {
        Vector3 look = enemy.Position + new Vector3(0, AIM_HEIGHT, 0) - _cameraParent.Position;
        if (_timer <= 0)
            look += _enemyVelocity * LEAD;
        float length = look.LengthSquared();
        // Takes away the part of the offset that lies along the line of sight, leaving only the
        // sideways part. The length test avoids dividing by zero.
        return Space.Normal(
            look
                + _fakeAimOffset
                - (length < float.Epsilon ? Vector3.Zero : look * (Vector3.Dot(_fakeAimOffset, look) / length))
        );
    }

    private void TurnBody(Vector3 look, float step)
    {
        // Flattened so that the body only turns about the vertical; a target straight above or
        // below leaves no heading, and the body stays.
        look.Y = 0;
        if (look != Vector3.Zero)
            _controller.Node.Rotation = Space.Towards(_controller.Node.Rotation, Space.LookRotation(look), step);
    }

    private void TurnCameraParent(Vector3 look, float step)
    {
        Vector3 now = _cameraParent.Euler;
        // Only the pitch comes from the look direction; the other two angles stay as they are.
        _cameraParent.Rotation = Space.Towards(
            _cameraParent.Rotation,
            Space.Rotation(now with { X = Space.Euler(Space.LookRotation(look)).X }),
            step
        );
    }
}
