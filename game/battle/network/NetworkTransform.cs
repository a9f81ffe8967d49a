namespace Grimwall;

/// <summary>
/// Replicates a node's transform to the other clients. While disabled it neither sends nor applies it.
/// </summary>
public sealed class NetworkTransform : NetworkComponent, INetworkState
{
    private const float JUMP = 4; // metres: further than anybody runs between two messages
    private const float LONGEST_STEP = 0.25f;

    private Vector3 _fromPosition;
    private Vector3 _toPosition;
    private Vector3 _placed;
    private Quaternion _fromRotation;
    private Quaternion _toRotation;
    private double _received;
    private float _way = 1;
    private float _duration = LONGEST_STEP;

    public void WriteState(MessageWriter state)
    {
        state.Write(Node.Position);
        state.Write(Node.Rotation);
    }

    public void ReadState(MessageReader state, double time)
    {
        _toPosition = state.ReadVector3();
        _toRotation = state.ReadQuaternion();
        if (!IsRunning)
            return;
        _fromPosition = Node.Position;
        _fromRotation = Node.Rotation;
        // the way there takes as long as the last message took, so that steps join without a stop
        _duration = Math.Clamp((float)(Clock.Time - _received), Clock.FixedStep, LONGEST_STEP);
        _received = Clock.Time;
        _placed = _fromPosition;
        _way = 0;
        if (Vector3.Distance(_fromPosition, _toPosition) > JUMP)
            Place(1);
    }

    protected override void OnEnable() => _way = 1;

    protected override void OnFrame()
    {
        if (_way >= 1 || NetworkView.IsMine)
            return;
        // somebody has put it elsewhere: what came before no longer counts
        if (Vector3.Distance(Node.Position, _placed) > JUMP)
            _way = 1;
        else
            Place(Math.Min(_way + Clock.Delta / _duration, 1));
    }

    private void Place(float way)
    {
        _way = way;
        Node.Position = _placed = Vector3.Lerp(_fromPosition, _toPosition, way);
        Node.Rotation = Quaternion.Slerp(_fromRotation, _toRotation, way);
    }
}
