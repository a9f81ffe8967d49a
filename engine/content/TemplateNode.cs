/*
 * Holds what a template file says about one node; the reader fills it once and instances copy from
 * it, so attributes the file omits keep the defaults given here.
 */
using System.Numerics;

namespace Engine;

internal sealed class TemplateNode
{
    public required Place Place;
    public required string Name;
    public string Tag = "";
    public int Layer;
    public bool Active = true;
    public bool Persistent;
    public Vector3 Position;
    public Vector3 Scale = Vector3.One;
    public Quaternion Rotation = Quaternion.Identity;

    /// <summary>The node's index among all nodes of the template.</summary>
    public int Index;
    public readonly List<ComponentSource> Components = [];
    public readonly List<TemplateNode> Children = [];
}
