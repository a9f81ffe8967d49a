/*
 * Moves the hands back and forth along Z in two timed phases after ShootShake. OnFrame advances
 * the running phase; when the way out is done it sets up the way home, and after that it stops.
 * Disabling the component takes the offset away at once.
 */
namespace CharacterPrefabSystem;

/// <summary>Kicks the first-person hands back on each shot.</summary>
public sealed class HandsPointShaker : Component
{
    private const float FORWARD_SPEED = 14;
    private const float BACKWARD_SPEED = 10;
    private const float SCOPE_OFFSET = -0.01f;
    private const float NORMAL_OFFSET = -0.025f;

    [FromTemplate]
    private Node _handsPoint;

    [FromTemplate]
    private WeaponController _controller;
    private bool _inProgress;
    private bool _returns;

    /// <summary>The offset applied to the hands, and the start, end and time of the kick's current phase.</summary>
    private float _cachedPosZ;
    private float _from;
    private float _to;
    private float _elapsed;

    public void ShootShake()
    {
        if (!IsRunning || _controller.Hands.IsLocked)
            return;
        // A shot during a kick first takes back the old offset, so the new kick starts from rest.
        Move(0);
        _inProgress = true;
        _returns = false;
        _elapsed = 0;
        _from = 0;
        _to = CameraController.IsScopeEnabled ? SCOPE_OFFSET : NORMAL_OFFSET;
    }

    protected override void OnFrame()
    {
        if (!_inProgress)
            return;
        // Speeds are phases per second: the way out lasts 1/14 of a second, the way home 1/10.
        float duration = 1 / (_returns ? BACKWARD_SPEED : FORWARD_SPEED);
        _elapsed = Math.Min(_elapsed + Clock.Delta, duration);
        Move(_from + (_to - _from) * _elapsed / duration);
        if (_elapsed < duration)
            return;
        if (_returns)
            _inProgress = false;
        else
        {
            _returns = true;
            _elapsed = 0;
            _from = _to;
            _to = 0;
        }
    }

    protected override void OnDisable()
    {
        Move(0);
        _inProgress = false;
    }

    private void Move(float to)
    {
        // Adds only the difference, so movement that other code gives the hands is kept: going
        // from -0.01 to -0.025 adds -0.015.
        _handsPoint.LocalPosition += new Vector3(0, 0, to - _cachedPosZ);
        _cachedPosZ = to;
    }
}
