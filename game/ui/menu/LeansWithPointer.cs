namespace Grimwall;

/// <summary>Shifts the camera slightly with the pointer, for a parallax effect.</summary>
public sealed class LeansWithPointer : Component
{
    /// <summary>The camera's shift in metres when the pointer is at the edge of the screen.</summary>
    private Vector2 _reach = new(0.22f, 0.06f);
    private float _distance = 6.6f;
    private Vector2 _lean;

    protected override void OnDisable()
    {
        _lean = default;
        Node.LocalPosition = default;
        Node.LocalEuler = default;
    }

    protected override void OnFrame()
    {
        Vector2 wanted = Vector2.Clamp(
            Keys.Pointer / new Vector2(Screen.Width, Screen.Height) * 2 - Vector2.One,
            -Vector2.One,
            Vector2.One
        );
        _lean += (wanted - _lean) * (1 - MathF.Exp(-Clock.RealDelta * 2.5f));
        Vector2 at = _lean * _reach;
        Node.LocalPosition = new(at, 0);
        Node.LocalEuler = new Vector3(MathF.Atan(at.Y / _distance), -MathF.Atan(at.X / _distance), 0) / Space.Radians;
    }
}
