namespace Grimwall;

/// <summary>Tells a material how its node turns, so that the material can wobble.</summary>
[Dormant("For scenes that try out effects.")]
public sealed class WobbleTest : Component
{
    [FromTemplate]
    private Material _mat;

    /// <summary>How fast the wobble follows the turning.</summary>
    [FromTemplate]
    private float _Power;
    private Quaternion _previousRotation;
    private Vector3 _previousChange;

    protected override void OnWake() => _previousRotation = Node.LocalRotation;

    protected override void OnFrame()
    {
        Quaternion turn = Quaternion.Inverse(Node.LocalRotation) * _previousRotation;
        var change = new Vector3(turn.X, turn.Y, turn.Z);
        Vector3 wobble = Space.Slerp(_previousChange, change, _Power * Clock.Delta);
        _mat.SetVector("_Vector", new(2 * wobble.Y, -2 * wobble.X, 0, 2));
        _previousRotation = Node.LocalRotation;
        _previousChange = change;
    }
}
