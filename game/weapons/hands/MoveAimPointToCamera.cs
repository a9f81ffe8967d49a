namespace Hands;

/// <summary>Moves all that is held so that the weapon's aim point comes to the eye.</summary>
public sealed class MoveAimPointToCamera
{
    private readonly TransformValues _normalAppearance = new(Vector3.Zero, Quaternion.Identity);
    private Node _aimPoint;
    private Node _transformToMoving;
    private TransformValues _from;
    private TransformValues _to;
    private bool _toEnable;

    public void Init(Node armsParent) => _transformToMoving = armsParent;

    public void SetAimPoint(Node aimPoint) => _aimPoint = aimPoint;

    public void ToDefault()
    {
        _transformToMoving.LocalPosition = _normalAppearance.position;
        _transformToMoving.LocalRotation = _normalAppearance.rotation;
    }

    public void Start(bool toEnable)
    {
        _toEnable = toEnable;
        if (!toEnable)
            _to = _normalAppearance;
        StartHere();
    }

    public void StartHere() => _from = new(_transformToMoving.LocalPosition, _transformToMoving.LocalRotation);

    /// <summary>The turn is done after a quarter of the way.</summary>
    public void UpdateTransformValues(float progress)
    {
        if (_toEnable && _aimPoint.IsAlive())
        {
            // the rotation alone, because a sight's size must not count
            Quaternion back = Quaternion.Inverse(_aimPoint.Rotation);
            _to = new(
                Vector3.Transform(_transformToMoving.Position - _aimPoint.Position, back),
                back * _transformToMoving.Rotation
            );
        }
        _transformToMoving.LocalRotation = Quaternion.Lerp(
            _from.rotation,
            _to.rotation,
            Math.Clamp(progress * 4, 0, 1)
        );
        _transformToMoving.LocalPosition = Vector3.Lerp(_from.position, _to.position, Math.Clamp(progress, 0, 1));
    }
}
