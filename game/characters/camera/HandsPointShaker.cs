using System.Numerics;

namespace CharacterPrefabSystem;

/// Kicks the first-person hands back on each shot.
public sealed class HandsPointShaker : Component
{
    private const float FORWARD_SPEED = 14, BACKWARD_SPEED = 10, SCOPE_OFFSET = -0.01f, NORMAL_OFFSET = -0.025f;

    private Node _handsPoint;
    private WeaponController _controller;
    private bool _inProgress, _returns;
    /// The offset applied to the hands, and the start, end and time of the kick's current phase.
    private float _cachedPosZ, _from, _to, _elapsed;

    public void ShootShake()
    {
        if (!IsRunning || _controller.Hands.IsLocked) return;
        Move(0);
        (_inProgress, _returns, _elapsed, _from, _to) = (true, false, 0, 0, CameraController.IsScopeEnabled ? SCOPE_OFFSET : NORMAL_OFFSET);
    }

    protected override void OnFrame()
    {
        if (!_inProgress) return;
        float duration = 1 / (_returns ? BACKWARD_SPEED : FORWARD_SPEED);
        _elapsed = Math.Min(_elapsed + Clock.Delta, duration);
        Move(_from + (_to - _from) * _elapsed / duration);
        if (_elapsed < duration) return;
        if (_returns) _inProgress = false; else (_returns, _elapsed, _from, _to) = (true, 0, _to, 0);
    }
    protected override void OnDisable()
    {
        Move(0);
        _inProgress = false;
    }

    private void Move(float to)
    {
        _handsPoint.LocalPosition += new Vector3(0, 0, to - _cachedPosZ);
        _cachedPosZ = to;
    }
}

/// Keeps the second weapon of a pair at the left hand.
[Dormant("No figure carries a second weapon in its left hand.")]
public sealed class LeftHandWeapon : Component
{
    private Node? _leftWeaponPoint;
    public Node? LeftWeaponPoint { set => _leftWeaponPoint = value; }

    protected override void OnStart() => _leftWeaponPoint ??= PropManager.FindTransform(Node.Root, "WeaponPointLeft");
    protected override void OnLateFrame()
    {
        if (_leftWeaponPoint.Alive() is { ActiveInScene: true } point) (Node.Position, Node.Rotation) = (point.Position, point.Rotation);
    }
}

/// Marks an animator as shooting while its state lasts.
public sealed class SetupShooting : StateBehaviour
{
    public string _shottingVariable = "shooting";

    protected override void OnEnter(Animator animator, int layer) => animator.SetBool(_shottingVariable, true);
    protected override void OnExit(Animator animator, int layer) => animator.SetBool(_shottingVariable, false);
    protected override void OnMachineExit(Animator animator, int layer) => animator.SetBool(_shottingVariable, false);
}
