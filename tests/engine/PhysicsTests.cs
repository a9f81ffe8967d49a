using System.Numerics;
using Engine;
using Xunit;

public sealed class PhysicsTests : IDisposable
{
    private readonly Node _root = new("physics test");
    public PhysicsTests() => Tasks.Enter();
    public void Dispose()
    {
        _root.Destroy();
        Loop.Frame(0);
    }

    private Node Box(Vector3 at, Vector3 size, Vector3 euler = default)
    {
        var node = new Node("box", _root) { Position = at, Euler = euler };
        node.Add<BoxCollider>(b => b.Size = size);
        return node;
    }
    private void Floor() => Box(new(0, -0.5f, 0), new(200, 1, 200));

    [Fact]
    public void ARaySeesTheWorldAsItIsNow()
    {
        Node far = Box(new(0, 0, 10), Vector3.One), near = Box(new(0, 0, 5), Vector3.One);
        string Seen(int mask = Layers.Hit, bool triggers = false) =>
            Physics.Ray(Vector3.Zero, new(0, 0, 2), out RayHit hit, 100, mask, triggers) ? $"{(hit.Node == near ? "near" : "far")} {hit.Distance:0.##} {hit.Normal.Z}" : "nothing";

        Assert.Equal("near 4.5 -1", Seen());
        near.Position += new Vector3(5, 0, 0);
        Assert.Equal("far 9.5 -1", Seen());
        near.Position -= new Vector3(5, 0, 1);
        Assert.Equal("near 3.5 -1", Seen());
        near.Layer = Layers.Bot;
        Assert.Equal("far 9.5 -1", Seen(Layers.Mask("Default")));
        near.Layer = Layers.IgnoreRaycast;
        Assert.Equal("far 9.5 -1", Seen());
        near.Layer = 0;
        near.Get<BoxCollider>()!.Size = new(1, 1, 3);
        Assert.Equal("near 2.5 -1", Seen());
        near.Get<BoxCollider>()!.IsTrigger = true;
        Assert.Equal("far 9.5 -1", Seen());
        Assert.Equal("near 2.5 -1", Seen(triggers: true));
        near.Get<BoxCollider>()!.IsTrigger = false;
        near.Active = false;
        Assert.Equal("far 9.5 -1", Seen());
        near.Active = true;
        var mover = new Node("mover", _root) { Position = new(0, 0, 1) };
        near.SetParent(mover, keepWorld: false);
        Assert.Equal("near 3.5 -1", Seen());
        near.Destroy();
        Loop.Frame(0);
        Assert.Equal("far 9.5 -1", Seen());
        Assert.False(Physics.Ray(new(0, 0, 10), Vector3.UnitZ));      // from inside
    }
}
