using System.Numerics;

namespace Engine;

/// Everything of a place that never moves, merged and cut into cells: what isn't seen isn't drawn, the nearest comes first.
public sealed class Scenery : Renderer
{
    private const float FarAway = 26;

    /// Each part of the place, fine and, in the same order, as it is seen from afar.
    internal Mesh[] Cells = [];
    internal Mesh? Shadow;
    internal Vector3 Min, Max;
    internal float Field = 60;

    /// Bakes the shade or takes it from the data folder. Far from the middle, beyond `field` metres, coarser pieces will do.
    public void Build(string name, Action<MeshBuilder> recipe, float cell = 12, float field = 30)
    {
        Field = field * 1.5f;
        Mesh[] meshes = MeshCache.Get("Scenery " + name, recipe.Method.Module, () =>
        {
            var fine = new MeshBuilder { LeastBevel = 0.029f };
            var far = new MeshBuilder { LeastBevel = 0.09f, LeastSize = 0.3f };
            var shadow = new MeshBuilder { Coarse = true, LeastSize = 0.25f };
            Parallel.Invoke(() => recipe(fine), () => recipe(far), () => recipe(shadow));
            var solids = new Bvh(fine);
            Shade.BakeFine(fine, solids, 3.2f, 20, 1.15f, 14, 1.2f, 0.34f, field);
            Shade.BakeFine(far, solids, 3.2f, 14, 1.15f, 14, 2.4f, 0.4f, field);
            return [shadow.Build(name), .. Split(fine, far, cell)];
        });
        Shadow = meshes[0];
        Cells = meshes[1..];
        (Min, Max) = (Shadow.Min, Shadow.Max);
        SunShadow.Stale = true;
    }
    /// What to draw of a cell at that squared distance.
    internal static Mesh At(Mesh cell, float distance) => distance > FarAway * FarAway && cell.Coarse is { } coarse ? coarse : cell;

    protected override void OnEnable() { base.OnEnable(); SunShadow.Stale = true; }
    protected override void OnDisable() { base.OnDisable(); SunShadow.Stale = true; }

    private static IEnumerable<Mesh> Split(MeshBuilder fine, MeshBuilder far, float size)
    {
        Dictionary<(int, int), Mesh> near = Split(fine, size), coarse = Split(far, size);
        var nothing = new Mesh { Vertices = [], Indices = [] };
        foreach ((var key, Mesh mesh) in near) mesh.Coarse = coarse.GetValueOrDefault(key, nothing);
        return near.Values;
    }
    private static Dictionary<(int, int), Mesh> Split(MeshBuilder solid, float size)
    {
        var cells = new Dictionary<(int, int), (List<Vertex> Vertices, List<int> Indices, Dictionary<int, int> At)>();
        for (int i = 0; i < solid.Indices.Count; i += 3)
        {
            Vector3 middle = (solid.Corners[solid.Indices[i]].Position + solid.Corners[solid.Indices[i + 1]].Position + solid.Corners[solid.Indices[i + 2]].Position) / 3;
            (int, int) key = ((int)MathF.Floor(middle.X / size), (int)MathF.Floor(middle.Z / size));
            if (!cells.TryGetValue(key, out var cell)) cells[key] = cell = ([], [], []);
            for (int j = 0; j < 3; j++)
            {
                int corner = solid.Indices[i + j];
                if (!cell.At.TryGetValue(corner, out int at)) { cell.At[corner] = at = cell.Vertices.Count; cell.Vertices.Add(MeshBuilder.Pack(solid.Corners[corner])); }
                cell.Indices.Add(at);
            }
        }
        return cells.ToDictionary(c => c.Key, c => new Mesh { Vertices = [.. c.Value.Vertices], Indices = [.. c.Value.Indices] }.Measure());
    }
}
