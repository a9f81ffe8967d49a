using System.Numerics;
using Engine;
using Xunit;

public sealed class SolidsTests
{
    [Fact]
    public void ABrokenRecipeNamesItsLineAndLeavesABox()
    {
        int errors = Log.Errors;
        string last = "";
        void Hear(LogLevel level, string line) => last = line;
        Log.Written += Hear;
        Mesh mesh = MeshBuilder.Make("Crooked", m => { m.Push(5, 0, 0).Box("#FFFFFF", 0, 0, 0, 1, 1, 1); throw new InvalidOperationException("no such bolt"); });
        Log.Written -= Hear;
        Assert.True(Log.Errors > errors);
        Assert.Matches(@"SolidsTests\.cs\(\d+\).*Crooked.*no such bolt", last);
        Assert.True(mesh.Min.X < 0 && mesh.Indices.Length > 0);
    }

    /// Light must fall on the outside, whatever the place a solid is built in.
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(1, -2)]
    public void SolidsFaceOutwards(float x, float z)
    {
        var m = new MeshBuilder();
        m.Push(Matrix4x4.CreateScale(x, 1, z)).Box("#FFFFFF", 0, 0, 0, 2, 2, 2, 0.1f).Pop();
        Mesh mesh = m.Build();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Indices[i]].Position, b = mesh.Vertices[mesh.Indices[i + 1]].Position, c = mesh.Vertices[mesh.Indices[i + 2]].Position;
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), a + b + c) > 0);
            Assert.True(Vector3.Dot(mesh.Vertices[mesh.Indices[i]].Normal, a) > 0);
        }
    }
}
