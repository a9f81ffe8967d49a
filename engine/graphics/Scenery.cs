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

    private static readonly ConcurrentDictionary<string, Lazy<Mesh[]>> Ahead = [];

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

    private static Mesh[] Make(string name, Action<MeshBuilder> recipe, (Vector3 Min, Vector3 Max) place, float cell)
    {
        var grid = new SceneryGrid(place.Min, place.Max, cell);
        return MeshCache.Get(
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
                // splitting edges keeps one core busy, so the two forms are made side by side
                Task<Dictionary<(int, int), Mesh>> coarse = Task.Run(() =>
                {
                    AmbientOcclusion.BakeFine(far, solids, 3.2f, 8, 1.15f, 14, 2.4f, 0.4f, grid.IsInside);
                    Lamplight.Bake(far, solids, 2.6f);
                    return grid.CellsOf(far);
                });
                AmbientOcclusion.BakeFine(fine, solids, 3.2f, 16, 1.15f, 14, 1.2f, 0.34f, grid.IsInside);
                Lamplight.Bake(fine, solids, 1.3f);
                return [Welded(shadow.Build()), .. Pair(grid.CellsOf(fine), coarse.Result)];
            }
        );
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
        Mesh[] meshes = Ahead.TryRemove(name, out Lazy<Mesh[]>? ready)
            ? ready.Value
            : Make(name, recipe, (Min, Max), cell);
        foreach (Mesh mesh in meshes)
            for (Mesh? form = mesh; form is not null; form = form.Coarse)
                form.IsOnlyDrawn = true;
        Shadow = meshes[0];
        Shadow.IsSeldomDrawn = true;
        Cells = meshes[1..];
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
    }

    /// <summary>A shadow needs no normals and no paint, so the faces can share their corners.</summary>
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
