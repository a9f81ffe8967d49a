/*
 * Turns a set of nodes by how far the pointer moves while it is held down. Pressing records the
 * pointer's position and starts the drag. Each frame then turns the active nodes by a step made
 * from the latest movement, until a release or disabling ends it.
 */
namespace Grimwall;

/// <summary>
/// The values serve as indices into a Vector3, so they must stay 0 to 2.
/// </summary>
public enum AxisRotate
{
    X = 0,
    Y = 1,
    Z = 2,
}

/// <summary>Rotates its objects while the player drags on it.</summary>
public class Rotator : Component, IPointerDown, IPointerUp
{
    [FromTemplate]
    private List<Node> _objects = [];

    [FromTemplate]
    private AxisRotate axisRotateMouse = AxisRotate.X;

    [FromTemplate]
    private AxisRotate axisRotateObject = AxisRotate.Y;

    /// <summary>Degrees a pixel.</summary>
    [FromTemplate]
    private float _sensitivity = 0.2f;

    [FromTemplate]
    private Vector3 _defaultRotation;

    private Vector2 _mouseReference;
    private Vector3 _rotation;
    private bool _isRotating;

    protected override void OnEnable()
    {
        if (_objects.Count == 0)
            return;
        _rotation = _defaultRotation;
        foreach (Node turned in _objects)
            if (turned.ActiveInScene)
                turned.LocalEuler = _defaultRotation;
    }

    /// <summary>
    /// Ends the drag here too, or the turning would resume on enabling without a new press.
    /// </summary>
    protected override void OnDisable() => _isRotating = false;

    public void SetObject(Node turned)
    {
        // A node listed twice would be turned twice a frame.
        if (_objects.Contains(turned))
            return;
        _objects.Add(turned);
        turned.LocalEuler = _rotation = _defaultRotation;
    }

    public void ResetToDefault()
    {
        foreach (Node turned in _objects)
            turned.LocalEuler = _defaultRotation;
    }

    public virtual void OnPointerDown(Pointer pointer)
    {
        if (_objects.Count == 0)
            return;
        _isRotating = true;
        _mouseReference = Keys.Pointer;
    }

    public virtual void OnPointerUp(Pointer pointer)
    {
        if (_objects.Count > 0)
            _isRotating = false;
    }

    protected override void OnFrame()
    {
        if (!_isRotating)
            return;
        Vector2 moved = Keys.Pointer - _mouseReference;
        // Moving the reference along makes the next difference count from this frame, not from the
        // press.
        _mouseReference = Keys.Pointer;
        // With the default axes and sensitivity, 10 pixels to the right give -10 * 0.2 = -2
        // degrees about Y.
        _rotation[(int)axisRotateObject] =
            -(
                axisRotateMouse switch
                {
                    AxisRotate.X => moved.X,
                    AxisRotate.Y => moved.Y,
                    _ => 0,
                }
            ) * _sensitivity;
        foreach (Node turned in _objects)
            if (turned.ActiveInScene)
                turned.Turn(_rotation);
    }
}
