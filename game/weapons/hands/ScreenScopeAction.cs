/*
 * Runs a scope change in three phases held in _update: BlinkIn darkens the screen, Switch swaps
 * the overlay in a single frame, BlinkOut clears the screen. Start begins with the first, and
 * UpdateValues runs the current phase and moves on when its time is over. On the way in, the
 * simple action is updated only during BlinkIn and the arms are then hidden; on the way out it is
 * updated in all three.
 */
namespace Hands;

/// <summary>Scopes through a telescopic sight: a short blackout, then the full-screen overlay.</summary>
public sealed class ScreenScopeAction(SimpleScopeAction scopeHandsSimple, ScopeFov scopeFov) : IHandsAction
{
    /// <summary>Behind the eye.</summary>
    private static readonly Vector3 _hiddenPosition = new(-0.1f, -0.25f, -0.5f);

    private Node _transformToMoving;
    private bool _toEnable;
    private bool _isBlinkIn;
    private float _aimTime;
    private float _elapsedTime;
    private short _id;
    private Action? _update;
    public bool IsActive { get; private set; }

    public void Init(Node armsParent) => _transformToMoving = armsParent;

    public void Start(bool state, short id, float time)
    {
        _toEnable = state;
        _id = id;
        IsActive = true;
        _isBlinkIn = true;
        // Each blink gets half the time: 0.4 seconds give 0.2 to darken and 0.2 to clear.
        _aimTime = time * 0.5f;
        _elapsedTime = 0;
        _update = BlinkIn;
        scopeHandsSimple.Start(state, time);
    }

    public void UpdateValues()
    {
        _elapsedTime += Clock.Delta;
        _update?.Invoke();
        if (_elapsedTime <= _aimTime)
            return;
        if (_isBlinkIn)
        {
            // Switch waits for the next frame. BlinkIn has just run with Progress at 1, so the
            // swap happens behind full black.
            _update = Switch;
            _isBlinkIn = false;
        }
        else if (_update == BlinkOut)
        {
            IsActive = false;
            // HandsController may go on calling during a recoil; with no phase set, those calls
            // show nothing.
            _update = null;
        }
    }

    private float Progress => _aimTime > 0 ? Math.Min(_elapsedTime / _aimTime, 1) : 1;

    private void BlinkIn()
    {
        SightContainer.SetAlpha(Progress);
        scopeHandsSimple.UpdateValues();
    }

    private void Switch()
    {
        (_elapsedTime, _update) = (0, BlinkOut);
        SightContainer.SetSightActive(_id, _toEnable);
        if (!_toEnable)
        {
            scopeHandsSimple.UpdateValues();
            return;
        }
        // The simple action gets no more updates on the way in, so the zoom is completed here.
        scopeFov.UpdateFov(1);
        _transformToMoving.LocalPosition = _hiddenPosition;
    }

    private void BlinkOut()
    {
        SightContainer.SetAlpha(1 - Progress);
        if (_toEnable)
            _transformToMoving.LocalPosition = _hiddenPosition;
        else
            scopeHandsSimple.UpdateValues();
    }
}
