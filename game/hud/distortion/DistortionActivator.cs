namespace Grimwall;

/// <summary>Runs the distortion camera while its object is seen. Of several activators the last change wins.</summary>
[Dormant("A second drawing of the scene is too dear for a battle's effects.")]
public sealed class DistortionActivator : Component
{
    private Renderer? _renderer;
    private bool _wasVisible;

    protected override void OnWake() => _renderer = Get<Renderer>();

    protected override void OnEnable() => DistortionCameraEffect.Activate(true);

    protected override void OnDisable() => DistortionCameraEffect.Activate(false);

    protected override void OnLateFrame()
    {
        if (_renderer is null || _renderer.IsVisible == _wasVisible)
            return;
        _wasVisible = _renderer.IsVisible;
        DistortionCameraEffect.Activate(_wasVisible);
    }
}
