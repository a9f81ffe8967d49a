namespace Grimwall;

/// <summary>An on-screen indicator that follows an object in the world.</summary>
public class UIFollowTarget : Component
{
    [FromTemplate]
    protected Node _uiContainer;
    public Node? Target;

    /// <summary>The indicator's height above its target, in metres.</summary>
    [FromTemplate]
    protected float offsetY;
    protected bool isActive;
    private Camera? _gameCamera;
    private Rect _rectTransform;
    private bool _isVisible = true;

    /// <summary>The camera in whose picture the indicator lies; the player's unless another is set.</summary>
    public Camera? GameCamera
    {
        get => _gameCamera.Alive() ?? (CameraController.TryGetCamera(out _gameCamera) ? _gameCamera : null);
        set => _gameCamera = value;
    }

    protected override void OnWake() => _rectTransform = Get<Rect>()!;

    public virtual void OnPushBackPool() { }

    public virtual void UpdateVisible() => SetVisible(isActive && Place());

    /// <summary>Moves the indicator over its target; false when the target is gone or behind the camera.</summary>
    protected bool Place()
    {
        if (GameCamera is not { } camera || !Target.IsAlive())
            return false;
        Vector3 point = camera.WorldToScreen(Target.Position + new Vector3(0, offsetY, 0));
        if (point.Z <= 0)
            return false;
        _rectTransform.ScreenPosition = new(MathF.Round(point.X), MathF.Round(point.Y));
        return true;
    }

    private void SetVisible(bool visible)
    {
        if (_isVisible == visible)
            return;
        _isVisible = visible;
        _uiContainer.Active = visible;
    }
}

/// <summary>The indicator over a friendly trap.</summary>
public sealed class UIFollowTrap : UIFollowTarget
{
    protected override void OnStart() => isActive = true;
}
