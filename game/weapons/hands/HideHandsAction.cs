namespace Hands;

/// <summary>The settings for lowering the first-person hands out of view.</summary>
public sealed class HandsConfiguration : ConfigBase
{
    /// <summary>The lowered pose, relative to the usual one.</summary>
    public Vector3 hidePosition = new(0, -0.35f, -0.08f);
    public Vector3 hideRotation = new(28, 0, 0);
    public Curve curvePosition = new((0, 0), (1, 1));
    public Curve curveRotation = new((0, 0), (1, 1));
}

/// <summary>Lowers and raises the hands. Only adds to where they are, so that other movements go on.</summary>
public sealed class HideHandsAction
{
    public bool IsInProgress { get; private set; }
    private Node _transformToMoving;
    private HandsConfiguration _hideConfig;
    private readonly TransformValues _normal = new(Vector3.Zero, Quaternion.Identity);
    private TransformValues _hide;
    private TransformValues _from;
    private TransformValues _to;

    /// <summary>What has been added so far.</summary>
    private TransformValues _cached = new(Vector3.Zero, Quaternion.Identity);
    private float _elapsedTime;
    private float _duration;

    public void Init(Node hands)
    {
        _transformToMoving = hands;
        _hideConfig = Configuration.Get<HandsConfiguration>();
        _hide = new(_hideConfig.hidePosition, Space.Rotation(_hideConfig.hideRotation));
        _cached = _normal;
    }

    /// <summary>Takes twice the time; at least a frame.</summary>
    public void Start(bool hide, float duration)
    {
        IsInProgress = true;
        _elapsedTime = 0;
        _duration = duration > 0 ? duration * 2 : Math.Max(Clock.Delta, 0.0001f);
        (_from, _to) = hide ? (_normal, _hide) : (_hide, _normal);
    }

    public void Stop() => IsInProgress = false;

    public void UpdateValues()
    {
        _elapsedTime += Clock.Delta;
        if (_elapsedTime >= _duration)
        {
            _elapsedTime = _duration;
            IsInProgress = false;
        }
        float progress = _elapsedTime / _duration;
        Vector3 position = _from.position + (_to.position - _from.position) * _hideConfig.curvePosition.At(progress);
        Quaternion rotation = Quaternion.Lerp(_from.rotation, _to.rotation, _hideConfig.curveRotation.At(progress));
        _transformToMoving.LocalPosition += position - _cached.position;
        _transformToMoving.LocalRotation = Quaternion.Normalize(
            _transformToMoving.LocalRotation * (rotation * Quaternion.Inverse(_cached.rotation))
        );
        _cached = new(position, rotation);
    }
}
