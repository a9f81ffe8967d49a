/*
 * Checks who decides over a hit: the leading machine for a bot, his own machine for a human, or
 * the shooter's while he is minimised. Each test builds its own yard, because mode and sharing
 * differ, and plays other machines with Neighbour clients, whose Heard list shows the calls that
 * reached them. Damage goes in through a body part or as a neighbour's remote call. The last test
 * stands apart and checks the arithmetic of aim assistance.
 */
using Xunit;

public sealed class OthersTests
{
    private static DamageInfo Hit(float damage, int dealer) =>
        new(damage, DamageType.Common, default, GetterType.Common, dealer, 1, 0);

    private static DamageGetterPlayer Part(PlayerController player, string name) =>
        player.CharacterBody!.Find(name)!.Get<DamageGetterPlayer>()!;

    [Fact]
    public void ABotIsHitWhereOneAimsDiesAndComesBack()
    {
        QualityEffectsController.currentQualityLevel = QualityEffectsController.QualityLevel.Medium; // the dead fall
        using var yard = new Yard(BattleModeType.TeamClassic);
        BotController bot = yard.Bot;
        Loop.Run(2.2f);
        int me = yard.Me.VirtualPlayer.Id,
            layers = Layers.Mask("Default", "Bot", "Player");
        Vector3 eye = bot.Node.Position + new Vector3(0, 1.55f, -6);
        // Rays from six units away have to strike parts that are registered in DamageColliders:
        // 1.62 up is the head, 1.25 and 0.92 are the body.
        foreach (
            (float height, GetterType expected) in ((float, GetterType)[])
                [(1.62f, GetterType.Head), (1.25f, GetterType.Common), (0.92f, GetterType.Common)]
        )
        {
            Assert.True(
                Physics.Ray(eye, bot.Node.Position + new Vector3(0, height, 0) - eye, out RayHit hit, 20, layers),
                $"nothing at {height}"
            );
            Assert.True(
                DamageColliders.All.TryGetValue(hit.Collider, out IDamageGetter? part),
                $"{hit.Node} takes no damage"
            );
            Assert.Equal((expected, true), (part.TargetType, part.IsEnemy()));
        }

        float full = bot.Health.Value,
            armour = bot.DamageResister.Armor.Value;
        var deaths = new List<string>();
        void Died(VirtualPlayer who, VirtualPlayer? killer) => deaths.Add($"{killer?.Id}>{who.Id}");
        Events.OnBotDeath += Died;
        // Armour swallows its own amount and 10 goes on to health. It is then used up, so the
        // later head shot is not weakened and is more than enough to kill.
        Part(bot, "ChestHit").TakeDamage(Hit(armour + 10, me), default);
        // friends do no harm
        Part(bot, "ChestHit").TakeDamage(Hit(500, TrainingYard.Bots[1].VirtualPlayer.Id), default);
        Assert.Equal(full - 10, bot.Health.Value, 0.1);
        Vector3 stood = bot.Node.Position;
        Part(bot, "HeadHit")
            .TakeDamage(
                new(full, DamageType.Common, stood + new Vector3(0, 1.6f, -0.1f), GetterType.Head, me, 1, 0),
                default
            );
        Events.OnBotDeath -= Died;
        Assert.Equal([$"{me}>{bot.VirtualPlayer.Id}"], deaths);
        Assert.True(bot.IsDead && bot.VirtualPlayer.IsDead);
        Loop.Run(1);
        // The chest of a standing bot is 0.9 to 1.2 up, so less means that it lies. The distance
        // guards against a body that is hurled away.
        Vector3 lies = bot.CharacterBody!.Find("Chest")!.Position;
        Assert.True(lies.Y is > 0 and < 0.9f && Vector3.Distance(lies, stood) < 5, $"{stood} to {lies}");
        Loop.Run(4.2f);
        Assert.Equal((false, full, armour), (bot.IsDead, bot.Health.Value, bot.DamageResister.Armor.Value));
        Loop.Run(0.3f);
        Assert.InRange(bot.CharacterBody!.Find("Chest")!.Position.Y, 0.9f, 1.2f);

        // whoever drives it next takes it as it is
        Loop.Run(2);
        Part(bot, "ChestHit").TakeDamage(Hit(armour + full / 2, me), default);
        Loop.Run(0.1f);
        // The shared state still says 50 % and no armour, while the local health is made full
        // without a frame in between. Taking over goes by the state, so 50 and 0 win.
        bot.Health.RestoreToFull();
        bot.OnMasterClientSwitched(Network.Client.LocalPlayer);
        Assert.Equal((50, 0), (MathF.Round(bot.Health.HealthPointPercent), bot.DamageResister.Armor.Value));
        Assert.Equal(0, yard.Errors);
    }

    [Fact]
    public void HitsOnAHumanGoToHisMachineUnlessItSleeps()
    {
        using var yard = new Yard(shared: true);
        var ben = new Neighbour(yard.Hub!);
        PlayerController copy = Players.GetPlayer(ben.Number)!.PlayerController!;
        Loop.Run(2.2f);
        int me = yard.Me.VirtualPlayer.Id;
        Assert.Equal(("CharacterPlayerClone", true), (copy.character!.GetType().Name, copy.CharacterBody is not null));
        DamageGetterPlayer chest = Part(copy, "ChestHit");
        float full = copy.Health.Value;
        ben.Heard.Clear();
        // While he is awake the hit is only sent to his machine, and the copy's health stays as it
        // is.
        copy.IsAppMinimized.Value = false;
        chest.TakeDamage(Hit(100, me), default);
        ben.Pump();
        Assert.Contains("GetDamage", ben.Heard);
        Assert.Equal(full, copy.Health.Value);

        copy.IsAppMinimized.Value = true;
        ben.Heard.Clear();
        chest.TakeDamage(Hit(100, me), default);
        Loop.Run(0.1f);
        Assert.Equal(full - 100, copy.Health.Value);
        // The hit is large enough to kill but names no victim, and a set VictimPlayerId is what
        // marks it as lethal.
        ben.Call(copy.NetworkView.ViewId, "GetDamageOnPause", Hit(full, ben.Number));
        Assert.False(copy.IsDead, "only who deals a hit says that it was lethal");
        chest.TakeDamage(Hit(full, me), default);
        // The second lethal hit must not raise his deaths to 2.
        chest.TakeDamage(Hit(full, me), default);
        ben.Pump();
        Assert.True(copy.IsDead);
        var newcomer = new Neighbour(yard.Hub!);
        Events.PhotonPlayerConnected(Network.Client.FindPlayer(newcomer.Number)!);
        newcomer.Pump();
        Assert.Contains("GetDamageOnPause", newcomer.Heard);
        newcomer.Leave();
        Assert.Equal(1, PropManager.GetPlayerProp<int>(copy.NetworkView.Owner, PhotonKeys.PLAYER_DEATHS));
        Loop.Run(5.2f);
        ben.Pump();
        Assert.Equal((false, full), (copy.IsDead, copy.Health.Value));
        // Covers what he heard since the list was last cleared: damage went by GetDamageOnPause
        // alone, and a position followed. Distinct drops the repeats.
        Assert.Equal(
            ["GetDamageOnPause", "CorrectPosition"],
            ben.Heard.Where(call => call is "GetDamageOnPause" or "CorrectPosition" or "GetDamage").Distinct()
        );
        ben.Leave();
    }

    [Fact]
    public void OfTwoWhoKillASilentPlayerOnlyTheFirstCountsIt()
    {
        using var yard = new Yard(shared: true);
        var ben = new Neighbour(yard.Hub!);
        var rival = new Neighbour(yard.Hub!, team: 1);
        PlayerController copy = Players.GetPlayer(ben.Number)!.PlayerController!;
        Loop.Run(2.2f);
        int kills = 0;
        void Count(VirtualPlayer victim, DamageInfo hit) => kills++;
        Events.OnMyKill += Count;
        copy.IsAppMinimized.Value = true;
        Part(copy, "ChestHit").TakeDamage(Hit(copy.Health, yard.Me.VirtualPlayer.Id), default);
        // on its way before this machine has said that its hit was lethal
        DamageInfo lethal = Hit(1, rival.Number) with
        {
            VictimPlayerId = ben.Number,
        };
        rival.Call(copy.NetworkView.ViewId, "GetDamageOnPause", lethal);
        Events.OnMyKill -= Count;
        // The rival's word came first, so the copy is dead here while this machine counts neither
        // a kill nor a death.
        Assert.True(copy.IsDead);
        Assert.Equal((0, 0), (kills, PropManager.GetPlayerProp<int>(copy.NetworkView.Owner, PhotonKeys.PLAYER_DEATHS)));
        rival.Leave();
        ben.Leave();
    }

    /// <summary>The shooter still takes him for silent. Both would count the death if he decided it too.</summary>
    [Fact]
    public void WhoHasJustWokenDiesOfALateHitOnlyOnItsDealersWord()
    {
        using var yard = new Yard(shared: true);
        var ben = new Neighbour(yard.Hub!);
        Loop.Run(2.2f);
        int view = yard.Me.NetworkView.ViewId;
        DamageInfo late = Hit(10_000, ben.Number);
        ben.Heard.Clear();
        // Without a named victim the hit is dropped, however large. With one he goes straight on
        // to a new life: full health and a Rebirth to the others, but no DeathClone, as the dealer
        // has already told of the death.
        ben.Call(view, "GetDamageOnPause", late);
        Assert.False(yard.Me.IsDead);
        ben.Call(view, "GetDamageOnPause", late with { VictimPlayerId = yard.Me.VirtualPlayer.Id });
        Assert.Equal(100, yard.Me.Health.HealthPointPercent);
        Assert.Contains("Rebirth", ben.Heard);
        Assert.DoesNotContain("DeathClone", ben.Heard);
        ben.Leave();
    }

    [Fact]
    public void NobodySpeaksForAnother()
    {
        using var yard = new Yard(shared: true);
        var ben = new Neighbour(yard.Hub!);
        Loop.Run(2.2f);
        PlayerController me = yard.Me;
        int view = me.NetworkView.ViewId,
            bot = yard.Bot.VirtualPlayer.Id;
        Vector3 at = me.Node.Position;
        float armour = me.DamageResister.Armor.Value;
        // Here the sender is not the dealer. Next comes damage below zero, which would add instead
        // of take, and then calls that are not his to make for another's character or for a bot he
        // does not lead.
        ben.Call(view, "GetDamage", Hit(50, bot));
        ben.Call(view, "GetDamage", Hit(-50, ben.Number));
        ben.Call(view, "Rebirth", new Vector3(5, 0, 5));
        ben.Call(view, "CorrectPosition", new Vector3(5, 0, 5), Vector3.Zero);
        ben.Call(view, "SetLeader", true, 9f);
        ben.Call(yard.Bot.NetworkView.ViewId, "Rebirth", new Vector3(5, 0, 5));
        Assert.Equal((at, armour), (me.Node.Position, me.DamageResister.Armor.Value));
        Assert.NotEqual(5, yard.Bot.Node.Position.X);
        // The same call with the sender as dealer gets through, which shows that those before were
        // refused and not lost.
        ben.Call(view, "GetDamage", Hit(50, ben.Number));
        Assert.Equal(armour - 50, me.DamageResister.Armor.Value);
        ben.Leave();
    }

    [Fact]
    public void AimAssistancePullsToWhoIsNearTheAim()
    {
        using var yard = new Yard();
        yard.Stand(-3, -10);
        Camera eye = yard.Me.PlayerCamera;
        // The argument acts as a squared distance: the root of 100 is 10, and half of that is the
        // divisor 5; 900 gives 30 and 15.
        Assert.Equal(eye.FieldOfView / 5, AutoaimTools.GetFovByDistance(100, eye), 0.001);
        Assert.Equal(eye.FieldOfView / 15, AutoaimTools.GetFovByDistance(900, eye), 0.001);
        AutoaimTools.SetDistances(60);
        TeamController.RefreshEnemies();
        AutoaimTools.IsAvailableTargetsActually = false;
        Assert.Contains(AutoaimTools.GetAvailableTargets(), target => target.TargetObject == yard.Bot.targetableObject);
        Box zone = new(new(600, 300), new(700, 500));
        // The middle of the zone is at x 650. Inside its edges, as at 620, there is no pull;
        // outside, the pull is the way to the middle: 650 - 590 = 60 and 650 - 720 = -70. It is
        // returned in Y although the offset lies along x.
        foreach ((float x, Vector2 way) in ((float, Vector2)[])[(620, default), (590, new(0, 60)), (720, new(0, -70))])
        {
            AutoaimTools.AimPoint = new(x, 400);
            Assert.Equal(way, AutoaimTools.CalculateDirection(zone));
        }
        CameraController.UpdateResolution();
    }
}
