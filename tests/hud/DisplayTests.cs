/*
 * Loads HUD templates under a throwaway screen node, drives them by direct calls or game events,
 * and reads back which nodes are active, what they say and how full their bars are. Show
 * instantiates a template and runs the loop for 0.1 seconds before it returns the node. Durations
 * are checked by running to just short of a limit and then just past it. The player and the bots
 * come from the yard.
 */
using Xunit;

/// <summary>Tests what the HUD shows during a fight.</summary>
public sealed class DisplayTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly Node _screen = new("screen");

    public DisplayTests() => _screen.Add<Rect>();

    public void Dispose()
    {
        _screen.Destroy();
        _yard.Dispose();
    }

    private Node Show(string part)
    {
        Node shown = Content.Load<Template>(part)!.Instantiate(_screen);
        Loop.Run(0.1f);
        return shown;
    }

    private static VirtualPlayer Bot(int number) => TrainingYard.Bots[number].VirtualPlayer;

    [Fact]
    public void TheCrosshairOpensWithTheSpreadAndMarksWhatAShotDid()
    {
        Node cross = Show("UI/Battle/Reticle");
        ReticleController reticle = ReticleController.Instance!;
        // Joins the names of the active marks, so one comparison also proves that the others are
        // hidden.
        string Marks() =>
            string.Concat(new[] { "Hit", "Head", "Kill", "HeadKill" }.Where(name => cross.Find(name)!.Active));

        reticle.SetSize(2.5f);
        Assert.Equal((true, -27.5f), (cross.Find("Rifle")!.Active, cross.Find("RifleLeft")!.Rect!.X));
        reticle.Hit(GetterType.Head);
        Assert.Equal("Head", Marks());
        Loop.Run(0.1f);
        // This hit comes 0.1 seconds after the one to the head, and its mark must replace the
        // earlier one, not join it.
        reticle.Hit(GetterType.Common);
        Assert.Equal("Hit", Marks());
        Loop.Run(1);
        Assert.Equal("", Marks());

        reticle.SetScopeMode(false);
        Assert.False(cross.Find("Rifle")!.Active);
    }

    [Fact]
    public void HealthBeyondTheMaximumHasABarOfItsOwn()
    {
        HealthBar health = Show("UI/Indicators/NicknameTeammate").GetBelow<HealthBar>()!;
        float Bar(string name) => health.Node.Find(name)!.Get<Slider>()!.Ratio;
        health.SetupValues(100, 0, 100);
        // Against a maximum of 100, a health of 120 fills the first bar to 1 and leaves 20 / 100 =
        // 0.2 for the second.
        health.SetBar(120);
        Loop.Run(1);
        Assert.Equal((1f, 0.2f), (Bar("Health"), Bar("More")));
        health.SetBar(50);
        // what was lost stays to be seen for a moment
        Assert.Equal((0.5f, 0f, 1f), (Bar("Health"), Bar("More"), Bar("Lost")));
        // A second is enough for the lost part to shrink to the health that remains.
        Loop.Run(1);
        Assert.Equal(0.5f, Bar("Lost"));
    }

    [Fact]
    public void TheFeedKeepsFourDeathsForFiveSecondsAndNamesCanNotPaintThem()
    {
        Node feed = Show("UI/Battle/Feed");
        Label[] Lines() => [.. feed.GetAllBelow<Label>()];
        Bot(0).nickname = "<size=90>Me";
        // Five deaths are one more than the feed keeps. The two bots swap places each time, so the
        // name with the tag takes part in every death and must be in whichever line comes first.
        for (int i = 0; i < 5; i++)
            Events.BotDie(Bot(i % 2), Bot((i + 1) % 2));
        Assert.Equal(4, Lines().Length);
        Assert.DoesNotContain("<size=90>", Lines()[0].Text, StringComparison.Ordinal);
        // 4.8 seconds is just inside the five, and the 0.4 that follow make 5.2, just past them.
        Loop.Run(4.8f);
        Assert.Equal(4, Lines().Length);
        Loop.Run(0.4f);
        Assert.Empty(Lines());
    }

    [Fact]
    public void TheWeightiestOfAFiguresEffectsShows()
    {
        CharacterMaterialController looks = TrainingYard.Bots[0].materialController;
        MeshRenderer figure = looks.CharacterMaterials[0].Get<MeshRenderer>()!;
        Color plain = figure.Material.Color;
        // Reads the colour straight after the change, with no frame between, so an effect has to
        // act at once.
        Color After(Action change)
        {
            change();
            return figure.Material.Color;
        }

        Color immortal = After(() => looks.EnableMaterial(EffectMaterialType.Immortal));
        Assert.NotEqual(plain, immortal);
        // The immortal colour outweighs the other: it stays when the lesser effect is added, and
        // the lesser one shows only after the greater is switched off.
        Assert.Equal(immortal, After(() => looks.EnableMaterial(EffectMaterialType.ViperDamage)));
        Assert.NotEqual(immortal, After(() => looks.DisableMaterial(EffectMaterialType.Immortal)));
        Assert.Equal(plain, After(() => looks.DisableMaterial(EffectMaterialType.ViperDamage)));
        // a heal glows round the figure, whose materials stay
        Assert.Equal(plain, After(() => looks.EnableMaterial(EffectMaterialType.AconitHeal)));
        Assert.True(looks.Node.Find("HealGlow")!.Active);
        looks.DisableMaterial(EffectMaterialType.AconitHeal);
        Assert.False(looks.Node.Find("HealGlow")!.Active);
    }

    /// <summary>
    /// The first two numbers place the attacker in the player's own frame. Straight behind him (0,
    /// -5) counts as 0 degrees, his right (5, 0) as 90 and straight ahead as 180.
    /// </summary>
    [Theory]
    [InlineData(0, -5, 0), InlineData(5, 0, 90), InlineData(0, 5, 180), InlineData(-5, 0, 270)]
    public void AHitIsShownOnTheSideItCameFrom(float right, float ahead, float bearing)
    {
        // Turned by 30 degrees and moved off the origin, so a bearing that ignored the player's
        // rotation or position would fail.
        var player = new Node("player") { LocalEuler = new(0, 30, 0), LocalPosition = new(3, 0, 7) };
        Vector3 attacker = player.Position + player.Right * right + player.Forward * ahead;
        // The remainder brings the difference between -180 and 180, so 359.95 against 0 counts as
        // -0.05 and not as almost a full turn.
        Assert.Equal(0, MathF.IEEERemainder(Bearing.Of(attacker, player) - bearing, 360), 0.1);
        player.Destroy();
    }

    [Fact]
    public void FriendsBearTheirNamesAndEnemiesForTwoSecondsAfterAHit()
    {
        Node pool = Content.Load<Template>("Pool")!.Instantiate(),
            registry = new("signs", _screen);
        registry.Add<Rect>();
        var canvas = new Canvas();
        registry.Add(canvas);
        // The field is private, so reflection has to fill it; renaming it makes GetField return
        // null and this test fail.
        registry.Add<UIFollowTargetController>(r =>
            typeof(UIFollowTargetController)
                .GetField(
                    "_canvas",
                    System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance
                )!
                .SetValue(r, canvas)
        );
        PlayerController me = _yard.Me;
        _yard.Stand(me.Node.Position.X, me.Node.Position.Z);
        // One bot joins the player's team, so one friend's plate is expected while the other bots
        // stay without any.
        Bot(0).team = GlobalVariables.myTeam;
        foreach (BotController bot in TrainingYard.Bots)
        {
            bot.Node.Position =
                me.Node.Position + me.PlayerCamera.Node.Forward with { Y = 0 } * 5 + me.PlayerCamera.Node.Right * 2; // off the aim
            bot.objectTarget.Init(bot.VirtualPlayer, null);
        }
        Loop.Run(0.2f);
        // Lists the signs whose plate is active by type name without the common prefix:
        // UIFollowNickNameTeammate becomes Teammate.
        string Shown() =>
            string.Join(
                ' ',
                registry
                    .GetAllBelow<UIFollowNickNamePlayer>()
                    .Where(sign => sign.Node.Find("Plate")!.Active)
                    .Select(sign => sign.GetType().Name["UIFollowNickName".Length..])
            );
        Assert.Equal("Teammate", Shown());
        var hit = new DamageInfo(
            10,
            DamageType.Common,
            Vector3.Zero,
            GetterType.Common,
            me.VirtualPlayer.Id,
            1,
            me.VirtualPlayer.Id
        );
        Events.SendDamage(hit, Bot(1));
        // 1.9 seconds is just short of the two, and the next 0.2 make 2.1, just past them.
        Loop.Run(1.9f);
        Assert.Equal("Teammate Enemy", Shown());
        Loop.Run(0.2f);
        Assert.Equal("Teammate", Shown());

        // This sign is taken and tied to the second bot by hand. Its mark shows without a hit, its
        // plate only after one.
        var survivor = (UIFollowNickInsanityBot)UIFollowTargetController.GetUIFollowObject(FollowType.InsanityBot)!;
        survivor.Init(TrainingYard.Bots[1].objectTarget);
        survivor.Target = TrainingYard.Bots[1].Node;
        string Signs() => string.Concat(new[] { "Mark", "Plate" }.Where(part => survivor.Node.Find(part)!.Active));
        Loop.Run(0.1f);
        Assert.Equal("Mark", Signs());
        Events.SendDamage(hit, Bot(1));
        Loop.Run(0.1f);
        Assert.Equal("MarkPlate", Signs());
        // Half a turn puts the bot behind the camera. Both parts must vanish although the hit is
        // only 0.3 seconds old by then.
        CameraController.SetRotation(new(0, me.PlayerCamera.Node.Euler.Y + 180, 0));
        Loop.Run(0.2f);
        Assert.Equal("", Signs());

        Events.MatchCompleted();
        Assert.Empty(registry.Children);
        // The pool was instantiated without a parent, so destroying _screen does not take it
        // along.
        pool.Destroy();
    }
}
