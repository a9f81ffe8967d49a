/*
 * Sets off grenades built from inline templates and checks when, how often and on whom they work,
 * through the NotedExplosion action inside each template. Throw clears the static notes before it
 * spawns a grenade, so they speak of the latest one alone; Execute and ExecutePhoton then fill
 * them. Box sets up obstacles, targets or body parts and lists them in _things, which Dispose
 * destroys before the armoury.
 */
using Xunit;

public sealed class ExplosionTests : IDisposable
{
    private readonly Armoury _armoury = new(
        ("ExplosionGrenade", Grenade("ExplosionGrenade", "")),
        ("ExplosionGrenadeEMP", Grenade("ExplosionGrenadeEMP", "rigidBody=\"@Boom\"")),
        ("Common", "<DamageGetterPlayer _type=\"Common\"><BoxCollider/></DamageGetterPlayer>"),
        ("Head", "<DamageGetterPlayer _type=\"Head\"><BoxCollider/></DamageGetterPlayer>")
    );

    /// <summary>
    /// Builds a template whose element name is the kind; the extra attributes let the EMP variant
    /// point rigidBody at its own node. Without gravity the grenade stays where it is thrown, and
    /// the small Feeler trigger notices what it touches.
    /// </summary>
    private static string Grenade(string kind, string more) =>
        $"""
            <{kind} Name="Boom" trigger="@Feeler" {more} _hitMask="Default, Bot">
              <_actions><NotedExplosion/></_actions>
              <NetworkView/><Body UsesGravity="false"/>
              <Object Name="Feeler"><SphereCollider Radius="0.1" IsTrigger="true"/><Trigger _layers="Default, Bot"/></Object>
            </{kind}>
            """;

    private readonly List<Node> _things = [];

    public void Dispose()
    {
        foreach (Node thing in _things)
            thing.Destroy();
        _armoury.Dispose();
    }

    private static Node Throw(string kind, Vector3 at)
    {
        NotedExplosion.Clear();
        return Network.Instantiate(kind, at, Quaternion.Identity, (short)10, 100f);
    }

    private Node Box(Vector3 at, Action<Node>? more = null)
    {
        var node = new Node("box") { LocalPosition = at };
        _things.Add(node);
        node.Add<BoxCollider>();
        more?.Invoke(node);
        return node;
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 0)]
    public void AGrenadeWaitsUnlessItMeetsAnEnemy(bool enemy, float seconds)
    {
        // The box stands right where the grenade appears. As a plain obstacle it must not set it
        // off, so the fuse of 3 s runs out; as an enemy target it does so at once. Running 4 s
        // also shows that there is no second explosion.
        Box(
            default,
            node =>
            {
                if (enemy)
                    node.Add<Target>(target => target.Enemy = true);
            }
        );
        double begin = Clock.Time;
        Node grenade = Throw("ExplosionGrenade", default);
        Loop.Run(4);
        Assert.InRange(Assert.Single(NotedExplosion.Times) - begin, seconds, seconds + 0.1);
        Assert.False(grenade.IsAlive());
    }

    [Fact]
    public void APulseComesThreeTimesAndIsSeenOnce()
    {
        Box(default);
        Throw("ExplosionGrenadeEMP", default);
        Loop.Run(5);
        // Times are taken relative to the first pulse, so the wait before it does not matter. Two
        // differences mean three pulses, while the effect is shown once.
        Assert.Equal(
            [1.5, 3],
            NotedExplosion.Times.Skip(1).Select(time => Math.Round(time - NotedExplosion.Times[0], 1))
        );
        Assert.Equal(1, NotedExplosion.Seen);
    }

    [Fact]
    public void EachPlayerIsReachedOnceByHisBodyAndEachThingAlone()
    {
        VirtualPlayer Bot(int id)
        {
            var bot = VirtualPlayer.GetBotPlayer(new BotData(new(), 3, null!, "bot", 2), id);
            Players.AddPlayer(bot);
            return bot;
        }
        void Part(Vector3 at, VirtualPlayer player, string type) =>
            Box(
                at,
                node =>
                    Content
                        .Load<Template>(type)!
                        .Instantiate(node)
                        .Get<DamageGetterPlayer>()!
                        .Init(_armoury.Fighter, player)
            );
        VirtualPlayer near = Bot(1001),
            peeping = Bot(1002);
        Part(new(2, 0, 0), near, "Common");
        Part(new(2, 1, 0), near, "Common");
        Part(new(2, 2, 0), near, "Head");
        Part(new(0, 0, 3), peeping, "Head");
        Box(new(-2, 0, 0), node => node.Add<Target>());
        Box(new(-3, 0, 0), node => node.Add<Target>());
        Box(new(-9, 0, 0), node => node.Add<Target>());
        Throw("ExplosionGrenade", new(0, 0, 0.5f)).Get<ExplosionGrenade>()!.Explode(true);
        // The player near counts once for his three parts, and peeping not at all, as only a head
        // is in reach. The two targets at x -2 and -3 count singly and the one at -9 is too far: 1
        // + 0 + 2 = 3.
        Assert.Equal(3, NotedExplosion.Targets);
    }
}

/// <summary>
/// An explosion action that records its time, how many targets it reached and how often it was shown.
/// </summary>
public sealed class NotedExplosion : Asset, IExplosionAction, IExplosionPhotonAction
{
    /// <summary>
    /// Static, so a test can read the notes without a reference to the action that the template
    /// created. They outlast a test until Clear.
    /// </summary>
    public static readonly List<double> Times = [];
    public static int Targets;
    public static int Seen;

    public static void Clear()
    {
        Times.Clear();
        Targets = 0;
        Seen = 0;
    }

    public void Execute(List<TargetHelper> affectedObjects, ExplosionBase explodedObject, bool isMine)
    {
        Times.Add(Clock.Time);
        // Keeps the count of the latest explosion only, while Times grows with each one.
        Targets = affectedObjects.Count;
    }

    public void ExecutePhoton(Vector3 explosionPosition) => Seen++;
}
