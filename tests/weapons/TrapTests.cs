/*
 * Places mines and smoke in an offline room and watches them over time. The constructor enters the
 * task context and fills the game data before it makes the room. Someone and the floor go into
 * _things, which Dispose destroys, running one frame before the room itself goes.
 */
using Tests.Data;
using Xunit;

/// <summary>Tests the shipped mines and smoke.</summary>
public sealed class TrapTests : IDisposable
{
    private readonly OfflineRoom _room;
    private readonly List<Node> _things = [];

    public TrapTests()
    {
        Tasks.Enter();
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        _room = new();
    }

    public void Dispose()
    {
        foreach (Node thing in _things)
            thing.Destroy();
        Loop.Frame(0.02f);
        _room.Dispose();
    }

    private static Node Place(string device, Vector3 at) =>
        Network.Instantiate(PrefabLoader.EXPLOSIVE_PROJECTILE + device, at, Quaternion.Identity, (short)0, 50f);

    private Target Someone(Vector3 at, bool isEnemy)
    {
        Target target = Armoury.Stand(at, isEnemy: isEnemy);
        target.Node.Layer = GameLayers.Bot;
        _things.Add(target.Node);
        return target;
    }

    [Fact]
    public void AMineBeepsBeforeItGoesOffUnderAnEnemy()
    {
        Node mine = Place("ClaymoreMine", default);
        Loop.Run(1.5f);
        Someone(new(-1.5f, 0.5f, 0), isEnemy: false);
        Loop.Run(1.5f);
        // A friend has stood 1.5 m away for 1.5 s without setting it off; the enemy comes equally
        // near on the other side.
        Assert.True(mine.IsAlive());
        Target enemy = Someone(new(1.5f, 0.5f, 0), isEnemy: true);
        Node lamp = mine.Find("Lamp")!;
        int blinks = 0;
        for (int frame = 0; frame < 55; frame++)
        {
            bool wasLit = lamp.Active;
            Loop.Frame(Clock.FixedStep);
            // Counts changes, not flashes: six are three times on and three times off.
            blinks += lamp.Active == wasLit ? 0 : 1;
        }
        Assert.Equal(6, blinks);
        Assert.Empty(enemy.Hits);
        Loop.Run(0.3f);
        Assert.Single(enemy.Hits);
        Assert.False(mine.IsAlive());
    }

    [Theory]
    [InlineData(49, true)]
    [InlineData(50, false)]
    public void AMineCanBeShot(float damage, bool stays)
    {
        Node mine = Place("ClaymoreMine", default);
        mine.Get<ClaymoreMine>()!.MineGetDamage(damage, false);
        Assert.Equal(stays, mine.IsAlive() && mine.Parent is null && Node.Roots.Contains(mine));
        // The surviving mine isn't in _things, so it has to be removed here.
        if (stays)
            Network.Destroy(mine);
    }

    [Fact]
    public void SmokeGrowsOnceTheCanisterRests()
    {
        // The box is 1 m high and centred at -0.5, so its top lies at 0 and the can falls 1 m.
        var floor = new Node("floor") { LocalPosition = new(0, -0.5f, 0) };
        _things.Add(floor);
        floor.Add<BoxCollider>(box => box.Size = new(20, 1, 20));
        Node can = Place("Grenade_Smoke", new(0, 1, 0));
        SphereCollider zone = can.Find("Zone")!.Get<SphereCollider>()!;
        Loop.Run(0.8f);
        // At 0.8 s the zone still has radius 1; it reaches 5 only within the next four seconds,
        // and the obstacle grows with it.
        Assert.Equal(1, zone.Radius);
        Loop.Run(4);
        Assert.Equal(5, zone.Radius, 0.01f);
        Assert.Equal(5, can.Find("Obstacle")!.Get<SphereCollider>()!.Radius, 0.01f);
        Loop.Run(9);
        Assert.False(can.IsAlive());
    }
}
