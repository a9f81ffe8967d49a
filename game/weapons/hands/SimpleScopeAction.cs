/*
 * Runs the move into or out of an open sight over a given time. Start resets the clock and passes
 * the direction to the field of view, the weapon's position and the dot. Each UpdateValues then
 * gives all three the same progress, and IsActive turns false once the time is up.
 */
namespace Hands;

/// <summary>Scopes through an open sight: narrows the field of view and brings the weapon to the eye.</summary>
public sealed class SimpleScopeAction(ScopeFov scopeFov, MoveAimPointToCamera moveAimPointToCamera) : IHandsAction
{
    private readonly SightPoint _point = new();
    private float _aimTime;
    private float _elapsedTime;
    public bool IsActive { get; private set; }

    public void Start(bool state, float time)
    {
        IsActive = true;
        _elapsedTime = 0;
        _aimTime = time;
        scopeFov.Start(state);
        moveAimPointToCamera.Start(state);
        _point.Start(state);
    }

    public void UpdateValues()
    {
        _elapsedTime += Clock.Delta;
        if (_elapsedTime >= _aimTime)
        {
            // Held at the full time, so the last update passes a progress of exactly 1.
            _elapsedTime = _aimTime;
            IsActive = false;
        }
        // A zero time counts as finished, which also avoids dividing by zero.
        float progress = _aimTime > 0 ? _elapsedTime / _aimTime : 1;
        scopeFov.UpdateFov(progress);
        moveAimPointToCamera.UpdateTransformValues(progress);
        _point.Enable(progress);
    }
}

/// <summary>Times when a collimator's dot appears and disappears during scoping.</summary>
public sealed class SightPoint
{
    /// <summary>Parts of the way.</summary>
    private const float ENABLE_DELAY = 0.8f;
    private const float DISABLE_DELAY = 0.1f;
    private float _currentDelay;
    private bool _stateChanged;
    private bool _toEnable;

    public void Start(bool state)
    {
        _toEnable = state;
        _stateChanged = false;
        // In a 0.5 s move the dot switches on at 0.4 s, or off at 0.05 s.
        _currentDelay = state ? ENABLE_DELAY : DISABLE_DELAY;
    }

    public void Enable(float progress)
    {
        if (_stateChanged || progress < _currentDelay)
            return;
        _stateChanged = true;
        SightPointController.Instance?.SetScopeMode(_toEnable);
    }
}
