using System.Numerics;

namespace Grimwall;

/// <summary>Base of the maps built from a recipe: creates their meshes and colliders.</summary>
public abstract class MapSolids : Component, IPreloads
{
    private const float Walls = 5;

    protected abstract void Recipe(MeshBuilder m);
    public Action<MeshBuilder> Solids => Recipe;
    /// <summary>From the middle to its walls along x and z, and how high its houses are.</summary>
    protected abstract Vector3 Size { get; }

    private Vector3 Low => new(-Size.X - Walls, -0.5f, -Size.Z - Walls);
    private Vector3 High => Size + new Vector3(Walls, 0, Walls);
    void IPreloads.Preload() { if (!App.IsHeadless) Scenery.Prepare(GetType().Name, Recipe, Low, High); }

    protected override void OnWake()
    {
        var touches = new List<TouchBox>();
        MeshBuilder plan = new MeshBuilder { Touches = touches }.Cook(GetType().Name, Recipe);
        var solids = new Node("Solids", Node);
        foreach (TouchBox touch in touches)
        {
            Matrix4x4.Decompose(touch.Place, out _, out Quaternion rotation, out _);
            var solid = new Node(touch.Surface, solids) { Tag = touch.Surface, Position = Vector3.Transform(touch.Middle, touch.Place), Rotation = rotation };
            if (touch.Surface == Surfaces.Air) solid.Layer = Layers.IgnoreRaycast;
            solid.Add<BoxCollider>(c => c.Size = touch.Size);
        }
        if (App.IsHeadless) return;
        var scenery = Node.Add<Scenery>();
        scenery.Build(GetType().Name, Recipe, Low, High);
        scenery.Survey(plan);
    }
}
