using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh where its node is. With bones, each part follows its own node.</summary>
public sealed class MeshRenderer : Renderer
{
    private Mesh? _mesh;
    private float[]? _weights;

    public Mesh? Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            _weights = null;
            Bones = [];
        }
    }

    /// <summary>
    /// The bone nodes, in the order of <c>Mesh.Bones</c>. Unless set, they are found by name below or beside this node.
    /// </summary>
    public Node[] Bones = [];
    public bool CastsShadow = true;

    /// <summary>Draws the object in front of the walls and the smoke that would hide it.</summary>
    public bool IsSeenThroughWalls;

    /// <summary>Marks the object as static: its shadow is drawn once instead of every frame.</summary>
    public bool Still
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                SunShadow.Stale = true;
        }
    }

    /// <summary>Multiplies every colour of this object.</summary>
    public Color Tint = Color.White;

    /// <summary>The colour of the rim light, with alpha as its strength. Shows a figure's team in battle.</summary>
    public Color Rim;

    /// <summary>The weight of the named blend shape, 0 to 1.</summary>
    public float this[string shape]
    {
        get => _weights is { } weights && Shape(shape) is >= 0 and var at ? weights[at] : 0;
        set
        {
            if (Shape(shape) is >= 0 and var at)
                Weights[at] = value;
        }
    }

    /// <summary>The weight of a blend shape by its index.</summary>
    public float this[int shape]
    {
        get => Weights[shape];
        set => Weights[shape] = value;
    }
    internal float[] Weights => _weights ??= new float[_mesh?.Shapes.Length ?? 0];

    private int Shape(string name) => _mesh is null ? -1 : Array.IndexOf(_mesh.Shapes, name);

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Still)
            SunShadow.Stale = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (Still)
            SunShadow.Stale = true;
    }

    private readonly Vector4[] _rows = new Vector4[3 * GraphicsDevice.MostBones];
    private int _rowsOf = -1;

    /// <summary>The centre of the bounding sphere, in world space.</summary>
    internal Vector3 Middle { get; private set; }
    internal float Radius { get; private set; }

    private const float LamplightSeconds = 0.2f;
    private Vector3 _lamplight;
    private double _lamplightTime = double.NegativeInfinity;

    /// <summary>The light of the map's lamps where the object is. It fades, or it would jump at a wall's corner.</summary>
    internal Vector3 Lamplight()
    {
        float part = (float)Math.Clamp((Clock.RealTime - _lamplightTime) / LamplightSeconds, 0, 1);
        _lamplightTime = Clock.RealTime;
        return _lamplight = Vector3.Lerp(_lamplight, Scenery.LamplightAt(Middle), part);
    }

    /// <summary>Updates the bounding sphere. Called once a frame, before drawing.</summary>
    internal void Measure()
    {
        if (_mesh is null)
            return;
        Vector3 scale = Node.Scale;
        float size = (_mesh.Max - _mesh.Min).Length() * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        Vector3 middle = (_mesh.Min + _mesh.Max) / 2;
        if (_mesh.Bones.Length == 0)
        {
            Middle = Node.ToWorld(middle);
            Radius = size / 2;
            return;
        }
        FindBones();
        Vector3 min = new(float.MaxValue),
            max = new(float.MinValue);
        foreach (Node bone in Bones)
        {
            Vector3 part = bone.ToWorld(middle); // a barrel lies all on one side of its bone
            min = Vector3.Min(min, part);
            max = Vector3.Max(max, part);
        }
        Middle = (min + max) / 2;
        Radius = (max - min).Length() / 2 + size / 2;
    }

    /// <summary>The bone matrices for the shader: three rows for each bone.</summary>
    internal ReadOnlySpan<Vector4> Rows()
    {
        int count = Math.Max(Bones.Length, 1);
        if (_rowsOf != Clock.Frames)
        {
            _rowsOf = Clock.Frames;
            for (int i = 0; i < count; i++)
            {
                Matrix4x4 m =
                    Bones.Length == 0 ? Node.Matrix
                    : Bones[i].ActiveInScene ? Bones[i].Matrix
                    : default; // a part that is switched off isn't there
                _rows[i * 3] = new(m.M11, m.M21, m.M31, m.M41);
                _rows[i * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
                _rows[i * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
            }
        }
        return _rows.AsSpan(0, count * 3);
    }

    private void FindBones()
    {
        if (_mesh is null || Bones.Length == _mesh.Bones.Length)
            return;
        Bones = Array.ConvertAll(_mesh.Bones, name => Node.Find(name) ?? Node.Parent?.Find(name) ?? Node);
    }
}
