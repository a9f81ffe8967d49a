/*
 * Builds the same wall on the same ground twice, cuts one of them into finer triangles and lets
 * SceneryGrid divide both into cells. Each cell of the fine one must then hold nearly the same
 * area of surface as the coarse cell with the same key.
 */
using Xunit;

public sealed class SceneryGridTests
{
    /// <summary>Otherwise a hole opens where a cell that is drawn fine meets one that is drawn coarse.</summary>
    [Fact]
    public void ACellHoldsTheSameSurfaceHoweverItIsDividedIntoTriangles()
    {
        var grid = new SceneryGrid(new(-20, 0, -15), new(20, 9, 15), 12);
        MeshBuilder coarse = WallOnGround();
        MeshBuilder fine = WallOnGround();
        // The condition accepts each edge it is asked about, so the three passes cut regardless of
        // length.
        for (int pass = 0; pass < 3; pass++)
            AmbientOcclusion.Cut(fine, (in MeshBuilder.Corner _, in MeshBuilder.Corner _) => true);

        Dictionary<(int, int), Mesh> coarseCells = grid.CellsOf(coarse);
        Assert.All(grid.CellsOf(fine), cell => Assert.Equal(AreaOf(cell.Value), AreaOf(coarseCells[cell.Key]), 0.2f));
    }

    private static MeshBuilder WallOnGround() =>
        new MeshBuilder().Slab("#808080", 1, 0, 2, 70, 50).Box("#808080", 3, 2, 5, 55, 4, 1, 0);

    /// <summary>
    /// Three indices make a triangle, and half the length of the cross product of two sides is its
    /// area: sides 3 and 4 at a right angle give 6.
    /// </summary>
    private static float AreaOf(Mesh mesh) =>
        mesh
            .Indices.Select(index => mesh.Vertices[index].Position)
            .Chunk(3)
            .Sum(corners => Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Length() / 2);
}
