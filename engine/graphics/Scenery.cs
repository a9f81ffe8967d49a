using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a map's static geometry, merged and cut into cells that are culled and sorted from near to far.
/// </summary>
public sealed class Scenery : Renderer
{
    private const float FarAway = 26;

    /// <summary>The mesh of each cell. Its <c>Coarse</c> is the same cell for distant views.</summary>
    internal Mesh[] Cells = [];
    internal Mesh? Shadow;

    /// <summary>
    /// The bounds of the playable area. Outside them the geometry is coarser and shadows are not fitted.
    /// </summary>
    internal Vector3 Min;
    internal Vector3 Max;

    internal Occluder[] Occluders = [];

    /// <summary>All that one sees of it, for marks on it. Null without a window.</summary>
    internal Bvh? Faces;

    private WalledLamp[] _lamps = [];

    /// <summary>The scenery whose lamps shine on moving things: the one enabled last, or null.</summary>
    private static Scenery? _current;

    /// <summary>
    /// Takes from a builder that has collected the map's collision boxes the occluders, behind which nothing is
    /// drawn, and the lamps that shine on moving things.
    /// </summary>
    public void Survey(MeshBuilder plan)
    {
        Occluders = [.. plan.Occluders];
        _lamps = [.. plan.Lamps.Select(lamp => new WalledLamp(lamp, Occluders))];
    }

    /// <summary>The light that the map's lamps give to something that moves.</summary>
    internal static Vector3 LamplightAt(Vector3 point)
    {
        Vector3 light = default;
        foreach (WalledLamp lamp in _current?._lamps ?? [])
            light += lamp.At(point);
        return light;
    }

    /// <summary>Whether a collider stands for scenery whose faces are known.</summary>
    public static bool Covers(Collider collider) =>
        _current is { Faces: not null } scenery && collider.Node.IsBelow(scenery.Node);

    /// <summary>
    /// Finds the first face that one sees on a line. Colliders are simpler: they lie behind doors and before hollows.
    /// </summary>
    public static bool Line(Vector3 from, Vector3 to, out Vector3 point, out Vector3 normal)
    {
        point = to;
        normal = default;
        if (_current?.Faces is not { } faces || !faces.Hit(from, to - from, 1, out float part, out normal))
            return false;
        point = Vector3.Lerp(from, to, part);
        return true;
    }

    private static readonly ConcurrentDictionary<string, Lazy<Baked>> Ahead = [];

    private sealed record Baked(Mesh Shadow, Bvh Faces, Mesh[] Cells);

    /// <summary>Bakes the meshes ahead of time, on any thread, so that <c>Build</c> doesn't stall.</summary>
    public static void Prepare(
        string name,
        Action<MeshBuilder> recipe,
        Vector3? min = null,
        Vector3? max = null,
        float cell = 12
    ) => _ = Ahead.GetOrAdd(name, _ => new(() => Make(name, recipe, Place(min, max), cell))).Value;

    private static (Vector3 Min, Vector3 Max) Place(Vector3? min, Vector3? max) =>
        (min ?? new(-20, -1, -20), max ?? new(20, 9, 20));

    private static Baked Make(string name, Action<MeshBuilder> recipe, (Vector3 Min, Vector3 Max) place, float cell)
    {
        var grid = new SceneryGrid(place.Min, place.Max, cell);
        Mesh[] meshes = MeshCache.Get(
            "Scenery " + name,
            recipe.Method.Module,
            () =>
            {
                var fine = new MeshBuilder { LeastBevel = 0.029f };
                var far = new MeshBuilder { LeastBevel = 0.09f, LeastSize = 0.3f };
                var shadow = new MeshBuilder { Coarse = true, LeastSize = 0.25f };
                Parallel.Invoke(
                    () => fine.Cook(name, recipe),
                    () => far.Cook(name, recipe),
                    () => shadow.Cook(name, recipe)
                );
                var solids = new Bvh(fine);
                Mesh faces = Welded(fine.Build());
                // splitting edges keeps one core busy, so the two forms are made side by side
                Task<Dictionary<(int, int), Mesh>> coarse = Task.Run(() =>
                {
                    AmbientOcclusion.BakeFine(far, solids, 3.2f, 8, 1.15f, 14, 2.4f, 0.4f, grid.IsInside);
                    Lamplight.Bake(far, solids, 2.6f);
                    return grid.CellsOf(far);
                });
                AmbientOcclusion.BakeFine(fine, solids, 3.2f, 16, 1.15f, 14, 1.2f, 0.34f, grid.IsInside);
                Lamplight.Bake(fine, solids, 1.3f);
                return [Welded(shadow.Build()), faces, .. Pair(grid.CellsOf(fine), coarse.Result)];
            }
        );
        return new(meshes[0], new Bvh(meshes[1]), meshes[2..]);
    }

    /// <summary>
    /// Bakes the meshes or loads them from the cache. <c>min</c> and <c>max</c> bound the playable area and its
    /// buildings.
    /// </summary>
    public void Build(
        string name,
        Action<MeshBuilder> recipe,
        Vector3? min = null,
        Vector3? max = null,
        float cell = 12
    )
    {
        (Min, Max) = Place(min, max);
        Baked baked = Ahead.TryRemove(name, out Lazy<Baked>? ready)
            ? ready.Value
            : Make(name, recipe, (Min, Max), cell);
        Shadow = baked.Shadow;
        Faces = baked.Faces;
        Cells = baked.Cells;
        foreach (Mesh mesh in (Mesh[])[Shadow, .. Cells])
            for (Mesh? form = mesh; form is not null; form = form.Coarse)
                form.IsOnlyDrawn = true;
        Shadow.IsSeldomDrawn = true;
        SunShadow.Stale = true;
    }

    /// <summary>What to draw of a cell at that squared distance.</summary>
    internal static Mesh At(Mesh cell, float distance) =>
        distance > FarAway * FarAway && cell.Coarse is { } coarse ? coarse : cell;

    protected override void OnEnable()
    {
        base.OnEnable();
        _current = this;
        SunShadow.Stale = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (_current == this)
            _current = null;
        SunShadow.Stale = true;
    }

    /// <summary>Lets the meshes go, because something usually refers to the last scene long after it has ended.</summary>
    protected override void OnDestroy()
    {
        Cells = [];
        Shadow = null;
        Faces = null;
    }

    /// <summary>Shadows and rays need no normals and no paint, so the faces can share their corners.</summary>
    private static Mesh Welded(Mesh mesh)
    {
        var numbers = new Dictionary<Vector3, int>();
        foreach (ref int index in mesh.Indices.AsSpan())
        {
            Vector3 position = mesh.Vertices[index].Position;
            numbers.TryAdd(position, numbers.Count);
            index = numbers[position];
        }
        mesh.Vertices = [.. numbers.Keys.Select(position => new Vertex { Position = position })];
        return mesh;
    }

    /// <summary>Gives each cell its coarse form.</summary>
    private static IEnumerable<Mesh> Pair(Dictionary<(int, int), Mesh> near, Dictionary<(int, int), Mesh> coarse)
    {
        var nothing = new Mesh { Vertices = [], Indices = [] };
        foreach ((var key, Mesh mesh) in near)
            mesh.Coarse = coarse.GetValueOrDefault(key, nothing);
        return near.Values;
    }
}
