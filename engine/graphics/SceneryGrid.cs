using System.Numerics;

namespace Engine;

/// <summary>Divides scenery into square cells of that size between <c>min</c> and <c>max</c>, and four beyond.</summary>
internal sealed class SceneryGrid(Vector3 min, Vector3 max, float size)
{
    /// <summary>Metres within which a corner counts as lying on a border.</summary>
    private const float Slack = 0.005f;

    public bool IsInside(Vector3 point) => Depth(point) > 0;

    /// <summary>How far inside the field a point lies; negative beyond it.</summary>
    private float Depth(Vector3 point) =>
        MathF.Min(MathF.Min(point.X - min.X, max.X - point.X), MathF.Min(point.Z - min.Z, max.Z - point.Z));

    /// <summary>
    /// The last solids come first: details lie before walls and props on floors, and what they hide is never shaded.
    /// </summary>
    public Dictionary<(int, int), Mesh> CellsOf(MeshBuilder solid)
    {
        CutAlongBorders(solid);
        var cells = new Dictionary<(int, int), (List<Vertex> Vertices, List<int> Indices, Dictionary<int, int> At)>();
        for (int i = solid.Indices.Count - 3; i >= 0; i -= 3)
        {
            Vector3 middle =
                (
                    solid.Corners[solid.Indices[i]].Position
                    + solid.Corners[solid.Indices[i + 1]].Position
                    + solid.Corners[solid.Indices[i + 2]].Position
                ) / 3;
            // beyond the field a quarter of the horizon is one cell
            (int, int) key = IsInside(middle)
                ? ((int)MathF.Floor(middle.X / size), (int)MathF.Floor(middle.Z / size))
                : (1000 * MathF.Sign(middle.X + middle.Z), 1000 * MathF.Sign(middle.X - middle.Z));
            if (!cells.TryGetValue(key, out var cell))
                cells[key] = cell = ([], [], []);
            for (int j = 0; j < 3; j++)
            {
                int corner = solid.Indices[i + j];
                if (!cell.At.TryGetValue(corner, out int at))
                {
                    cell.At[corner] = at = cell.Vertices.Count;
                    cell.Vertices.Add(MeshBuilder.Pack(solid.Corners[corner]));
                }
                cell.Indices.Add(at);
            }
        }
        return cells.ToDictionary(
            c => c.Key,
            c => new Mesh { Vertices = [.. c.Value.Vertices], Indices = [.. c.Value.Indices] }.Measure()
        );
    }

    /// <summary>
    /// The fine and the coarse form have different triangles. Unless both end at a cell's borders, holes open between
    /// a cell that is drawn fine and its coarse neighbour.
    /// </summary>
    private void CutAlongBorders(MeshBuilder solid)
    {
        foreach (Vector3 corner in (Vector3[])[min, max])
        {
            Cut(solid, new(Vector3.UnitX, -corner.X), _ => true);
            Cut(solid, new(Vector3.UnitZ, -corner.Z), _ => true);
        }
        for (float x = MathF.Ceiling(min.X / size) * size; x < max.X; x += size)
            Cut(solid, new(Vector3.UnitX, -x), point => Depth(point) > -Slack);
        for (float z = MathF.Ceiling(min.Z / size) * size; z < max.Z; z += size)
            Cut(solid, new(Vector3.UnitZ, -z), point => Depth(point) > -Slack);
        Cut(solid, new(1, 0, 1, 0), point => Depth(point) < Slack);
        Cut(solid, new(1, 0, -1, 0), point => Depth(point) < Slack);
    }

    private static void Cut(MeshBuilder solid, Plane plane, Func<Vector3, bool> isBorder) =>
        AmbientOcclusion.CutAt(
            solid,
            (in MeshBuilder.Corner a, in MeshBuilder.Corner b) =>
            {
                float from = Plane.DotCoordinate(plane, a.Position);
                float to = Plane.DotCoordinate(plane, b.Position);
                if (MathF.Min(from, to) > -Slack || MathF.Max(from, to) < Slack)
                    return null;
                float part = from / (from - to);
                return isBorder(Vector3.Lerp(a.Position, b.Position, part)) ? part : null;
            }
        );
}
