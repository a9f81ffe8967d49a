using System.Numerics;

namespace Engine;

/// What cameras see: it has materials and a layer (its node's).
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> All = [];

    private Material[] _materials = [];
    private bool _own;

    /// By slot, shared with others that got the same ones. Empty: the paint as it is.
    public Material[] SharedMaterials { get => _materials; set { _materials = value; _own = false; MaterialsChanged(); } }
    public Material? SharedMaterial { get => _materials.Length > 0 ? _materials[0] : null; set => SharedMaterials = value is null ? [] : [value]; }
    /// Its own copies, made when first asked for: changing them changes nothing else.
    public Material[] Materials
    {
        get
        {
            if (!_own) { _materials = _materials.Length == 0 ? [new Material()] : Array.ConvertAll(_materials, m => m.Copy()); _own = true; MaterialsChanged(); }
            return _materials;
        }
        set { _materials = value; _own = true; MaterialsChanged(); }
    }
    public Material Material { get => Materials[0]; set { if (_materials.Length == 0) _materials = [value]; else Materials[0] = value; _own = true; MaterialsChanged(); } }
    protected virtual void MaterialsChanged() { }

    /// The frame in which a camera last saw it.
    internal int SeenIn = -10;
    public bool IsVisible => Clock.Frames - SeenIn <= 1;

    protected override void OnEnable() => All.Add(this);
    protected override void OnDisable() => All.Remove(this);
}

/// Draws a mesh where its node is. With bones, each part follows its own node.
public sealed class MeshRenderer : Renderer
{
    private Mesh? _mesh;
    private float[]? _weights;

    public Mesh? Mesh { get => _mesh; set { _mesh = value; _weights = null; Bones = []; } }
    /// The nodes that carry the parts, in the order of `Mesh.Bones`. Found below this node by their names unless set.
    public Node[] Bones = [];
    public bool CastsShadow = true;
    /// Multiplies every colour of this object.
    public Color Tint = Color.White;
    /// A grazing light of this colour, as strong as its alpha: the team on figures in battle.
    public Color Rim;

    /// Of the blend shape of that name: 0 to 1.
    public float this[string shape]
    {
        get => _weights is { } weights && Shape(shape) is >= 0 and var at ? weights[at] : 0;
        set { if (Shape(shape) is >= 0 and var at) Weights[at] = value; }
    }
    internal float[] Weights => _weights ??= new float[_mesh?.Shapes.Length ?? 0];
    private int Shape(string name) => _mesh is null ? -1 : Array.IndexOf(_mesh.Shapes, name);

    internal void FindBones()
    {
        if (_mesh is null || Bones.Length == _mesh.Bones.Length) return;
        Bones = Array.ConvertAll(_mesh.Bones, name => Node.Find(name) ?? Node);
    }
}
