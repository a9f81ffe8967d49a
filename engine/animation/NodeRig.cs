using System.Numerics;

namespace Engine;

/// <summary>
/// A rig whose channels are named after nodes: "Lid" moves that node in metres from its rest pose, "LidTurn" rotates it
/// in degrees, and "LidSize" 1 doubles its size.
/// </summary>
public sealed class NodeRig : Rig
{
    private readonly record struct Part(
        Node Node,
        int Place,
        int Turn,
        int Size,
        Vector3 Rest,
        Quaternion RestTurn,
        Vector3 RestSize
    );

    private Part[]? _parts;

    protected internal override void Apply(Animator animator, Pose pose) => Apply(pose);

    internal void Apply(Pose pose)
    {
        _parts ??= [.. Find(Node)];
        foreach (ref readonly Part part in _parts.AsSpan())
        {
            part.Node.LocalPosition = part.Rest + pose[part.Place];
            part.Node.LocalRotation = part.RestTurn * Space.Rotation(pose[part.Turn]);
            part.Node.LocalScale = part.RestSize * (Vector3.One + pose[part.Size]);
        }
    }

    private static IEnumerable<Part> Find(Node node)
    {
        foreach (Node child in node.Children)
        {
            yield return new(
                child,
                Pose.Channel(child.Name),
                Pose.Channel(child.Name + "Turn"),
                Pose.Channel(child.Name + "Size"),
                child.LocalPosition,
                child.LocalRotation,
                child.LocalScale
            );
            foreach (Part part in Find(child))
                yield return part;
        }
    }
}
