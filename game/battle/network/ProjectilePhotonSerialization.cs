/*
 * Sends the node's position and rotation through WriteState and keeps what ReadState receives as a
 * target. On clients that don't own the object, OnFrame moves the node a part of the way there
 * each frame.
 */
namespace Grimwall;

/// <summary>Replicates a thrown object: copies ease toward the owner's last reported position.</summary>
public class ProjectilePhotonSerialization : NetworkComponent, INetworkState
{
    [FromTemplate]
    private float _speedInterpolation = 11;
    private Vector3 _realPosition;
    private Quaternion _realRotation = Quaternion.Identity;

    protected override void OnWake()
    {
        // Starts the target at the node's own pose, so a copy stays put until the first state
        // arrives instead of drifting to the origin.
        _realPosition = Node.Position;
        _realRotation = Node.Rotation;
    }

    public void WriteState(MessageWriter state)
    {
        state.Write(Node.Position);
        state.Write(Node.Rotation);
    }

    public void ReadState(MessageReader state, double time)
    {
        _realPosition = state.ReadVector3();
        _realRotation = state.ReadQuaternion();
    }

    protected override void OnFrame()
    {
        if (NetworkView.IsMine)
            return;
        // The share of the remaining distance covered in this frame: 11 * 0.02 s gives 0.22. The
        // clamp stops a long frame from overshooting: 0.1 s would give 1.1 and lands exactly on
        // the target.
        float step = Math.Clamp(_speedInterpolation * Clock.Delta, 0, 1);
        Node.Position += (_realPosition - Node.Position) * step;
        Node.Rotation = Quaternion.Lerp(Node.Rotation, _realRotation, step);
    }
}
