/*
 * Puts an extra node between the held item and its parent, and turns and shifts that node so that
 * the item trails the view. OnFrame compares the item's rotation and the player's height with
 * those of the last frame, limits the differences and follows them gradually. While the hands are
 * locked the extra node goes to its rest pose. OnStart stores that pose and the player; without a
 * player nothing moves.
 */
namespace CharacterPrefabSystem;

/// <summary>Weapon sway: makes the held item lag behind the local player's turns.</summary>
public sealed class LateFollowWeaponCamera : Component
{
    private const float MIN_ROT_SPEED = 0.1f;
    private const float MAX_ROT_SPEED = 0.4f;

    /// <summary>Seconds in which it follows up and down.</summary>
    public float SpeedPos = 0.2f;
    public float SpeedRot = 5;

    /// <summary>Metres a frame that it follows up and down.</summary>
    public float ClampPos;

    /// <summary>Degrees that it stays behind at most; fewer through a sight.</summary>
    public float ClampRot = 0.9f;
    public float ScopeCoef = 0.1f;

    private Node _parentPoint;
    private Node? _player;
    private WeaponController? _weapons;
    private Vector3 _startPos;
    private Vector3 _lastPos;
    private Quaternion _lastRot;
    private float _velocity = 0.5f;
    private float _startClampRot;

    protected override void OnStart()
    {
        _startClampRot = ClampRot;
        _parentPoint = new("_parentPoint", Node.Parent) { LocalPosition = new(0, 0, 0.7f) };
        Node.SetParent(_parentPoint);
        PlayerController? player = Node.GetAbove<PlayerController>();
        _player = player?.Node;
        _weapons = player?.WeaponController;
        _lastPos = _player?.Position ?? default;
        _lastRot = Node.Rotation;
        _startPos = _parentPoint.LocalPosition;
        Events.OnScopeChanged += OnScopeChanged;
    }

    protected override void OnDestroy() => Events.OnScopeChanged -= OnScopeChanged;

    public void SetClampRotation(float value) => ClampRot = _startClampRot = value;

    /// <summary>
    /// Reckoned from the stored limit, so repeated events do not shrink it further: 0.9 becomes
    /// 0.09 through a sight.
    /// </summary>
    public void OnScopeChanged(bool scoped) => ClampRot = scoped ? _startClampRot * ScopeCoef : _startClampRot;

    protected override void OnFrame()
    {
        if (!_player.IsAlive())
            return;
        Quaternion now = Node.Rotation;
        float turned = Space.Angle(now, _lastRot);
        Quaternion lag = ClampRotation(Quaternion.Inverse(now) * _lastRot);
        // Faster turns are followed more quickly, within limits: with SpeedRot 5 and 0.02 seconds
        // a frame, 3 degrees give 0.3, and 10 degrees give 0.4 instead of 1.
        float share = Math.Clamp(SpeedRot * Clock.Delta * (turned > 0 ? turned : 1), MIN_ROT_SPEED, MAX_ROT_SPEED);
        float risen = CustomExtensions.ClampAbs(_player.Position.Y - _lastPos.Y, ClampPos);
        float offset = Follow(_parentPoint.LocalPosition.Y - _startPos.Y, risen);
        (_parentPoint.LocalPosition, _parentPoint.LocalRotation) =
            _weapons.Alive()?.Hands.IsLocked == true
                ? (_startPos, Quaternion.Identity)
                : (_startPos + new Vector3(0, offset, 0), Quaternion.Slerp(_parentPoint.LocalRotation, lag, share));
        _lastPos = _player.Position;
        _lastRot = now;
    }

    private Quaternion ClampRotation(Quaternion q)
    {
        // Dividing by W makes X and Y tangents of half angles, which Limit can cap one by one: 4
        // degrees of pitch with a limit of 0.9 come back as 0.9.
        return Quaternion.Normalize(new(Limit(q.X / q.W), Limit(q.Y / q.W), q.Z / q.W, 1));
        float Limit(float tangent) =>
            MathF.Tan(CustomExtensions.ClampAbs(2 * MathF.Atan(tangent) * Space.Degrees, ClampRot) / 2 * Space.Radians);
    }

    /// <summary>Towards the goal without swinging past it.</summary>
    private float Follow(float from, float to)
    {
        if (Clock.Delta <= 0)
            return from;
        // A damped spring: fade approximates the exponential decay over the frame, which keeps
        // long frames steady, and the lower bound on SpeedPos prevents a division by zero.
        float pace = 2 / Math.Max(SpeedPos, 0.0001f),
            x = pace * Clock.Delta,
            fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float way = from - to,
            push = (_velocity + pace * way) * Clock.Delta;
        _velocity = (_velocity - pace * push) * fade;
        float next = to + (way + push) * fade;
        // True while the step stays on the near side of the goal. Otherwise it lands on the goal
        // and loses its speed: on the way from 0 to 0.1, a next of 0.12 becomes 0.1.
        if (to - from > 0 != next > to)
            return next;
        _velocity = 0;
        return to;
    }
}
