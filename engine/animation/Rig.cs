using System.Numerics;

namespace Engine;

/// Turns the numbers of a pose into places of nodes.
public abstract class Rig : Component
{
    /// Before hands and look are led: parameters that clips drive.
    protected internal virtual void Tell(Animator animator, Pose pose) { }
    protected internal abstract void Apply(Animator animator, Pose pose);
}

/// Moves the nodes themselves: "Lid" by metres from where it rests, "LidTurn" by degrees, "LidSize" 1 makes it twice as large.
public sealed class NodeRig : Rig
{
    private readonly record struct Part(Node Node, int Place, int Turn, int Size, Vector3 Rest, Quaternion RestTurn, Vector3 RestSize);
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
            yield return new(child, Pose.Channel(child.Name), Pose.Channel(child.Name + "Turn"), Pose.Channel(child.Name + "Size"), child.LocalPosition, child.LocalRotation, child.LocalScale);
            foreach (Part part in Find(child)) yield return part;
        }
    }
}
