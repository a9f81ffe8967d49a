using System.Diagnostics;
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Tests a battle between two players, each in a separate process.</summary>
public sealed class TwoPlayersTest
{
    /// <summary>A busy machine needs a while; whoever is ready goes on at once.</summary>
    private const double Patience = 90;

    [Fact]
    public async Task TheyMeetFightAndOneGoesOnAlone()
    {
        if (OwnProcess.Task?.Split(' ') is [var part, var address])
        {
            Join(address);
            if (part == "first")
                First();
            else
                Second();
            return;
        }
        if (OwnProcess.Task is not null)
            return;
        using var services = new RunningServices();
        using Process first = Start("first", services);
        string? line;
        while ((line = await first.StandardOutput.ReadLineAsync()) is not null && !line.Contains("The room is open"))
        { }
        Assert.NotNull(line);
        Task<string[]> rest = Task.WhenAll(first.StandardOutput.ReadToEndAsync(), first.StandardError.ReadToEndAsync());
        using Process second = Start("second", services);
        string[] output = await Task.WhenAll(
            second.StandardOutput.ReadToEndAsync(),
            second.StandardError.ReadToEndAsync()
        );
        await second.WaitForExitAsync();
        first.Kill();
        Assert.True(second.ExitCode == 0, string.Concat([.. output, "\nThe first one:\n", .. await rest]));

        static Process Start(string part, RunningServices services) =>
            OwnProcess.Start(
                $"{nameof(TwoPlayersTest)}.{nameof(TheyMeetFightAndOneGoesOnAlone)}",
                $"{part} {services.Address}"
            );
    }

    private static VirtualPlayer Other =>
        Players.CurrentPlayers.Find(player => player is { PlayerType: PlayerType.Player, IsMyPlayer: false })!;

    /// <summary>Only who has a battle behind him meets others.</summary>
    private static void Join(string address)
    {
        SignIn(address);
        LetBotsStand();
        UserData.PlayerProfile.TotalBattlesCount = 1;
        BattleStarter.StartSelectedMode(BattleModeType.TeamClassic);
        Assert.True(
            Live(
                () =>
                    BattleController.IsBattleActive
                    && GlobalVariables.myPlayerExists
                    && !GlobalVariables.MyPlayerController!.IsDead,
                Patience
            ),
            "the battle doesn't begin"
        );
    }

    private static void First()
    {
        Assert.True(
            Live(() => Network.Client.Room is { IsOpen: true } && Bots.Count == 9, Patience),
            "the room doesn't fill"
        );
        Hit(Bots.FindLast(bot => !bot.IsAlly)!, Me, 10_000);
        Live(() => false, 1);
        Console.WriteLine("The room is open");
        Assert.True(Live(() => Other is { IsObjectTaken: true }, Patience), "nobody comes");
        GlobalVariables.MyWeaponController!.StartShooting();
        for (int hits = 0; !Live(() => Me.kills == 2, 1); hits++)
        {
            Assert.InRange(hits, 0, 9);
            Hit(Other, Me, 600); // nobody is hurt in his first moments
        }
        GlobalVariables.MyWeaponController.SwitchSlot();
        Live(() => false, 2);
        BattleController.QuitBattle();
        Assert.True(Live(() => Scenes.Active == "MainMenu", Patience), "there is no way back to the menu");
    }

    private static void Second()
    {
        Assert.True(
            Live(() => Players.CurrentPlayers.Count == 10 && Bots.Count == 8, Patience),
            $"{Players.CurrentPlayers.Count} fighters, {Bots.Count} of them bots"
        );
        Assert.Equal(
            (5, 1, 1),
            (Players.CurrentPlayers.Count(player => player.IsAlly), (int)Other.kills, Bots.Sum(bot => (int)bot.deaths))
        );
        Assert.NotEqual(Other.team, Me.team);
        int[] bots = [.. Bots.Select(bot => bot.Id).Order()];

        WeaponController his = Other.PlayerController!.WeaponController;
        Assert.True(
            Live(() => his is { TimeFromLastShot: 0, CurrentWeapon.ItemData.Slot: SlotType.WeaponPrimary }, Patience),
            "his shots aren't seen"
        );
        Assert.True(Live(() => Me.deaths == 1, Patience), "he isn't hit");
        Assert.True(
            Live(() => Other.kills == 2 && PropManager.GetRoomProp<int>(PhotonKeys.KILL_COUNT) == 2, Patience),
            "his killer's count doesn't come"
        );
        Assert.True(
            Live(() => his.CurrentWeapon?.ItemData.Slot == SlotType.WeaponSecondary, Patience),
            "his pistol isn't seen"
        );

        Assert.True(Live(() => Network.Client.IsMaster && Bots.Count == 9, Patience), "nobody leads the room");
        Assert.Equal(bots, Bots.Select(bot => bot.Id).Intersect(bots).Order());
        Assert.Equal(
            (1, 1, 1),
            (
                Node.FindAll<BattlePoolBots>().Count,
                Node.FindAll<SceneBonusController>().Count,
                Node.FindAll<BattleEvents>().Count
            )
        );
        VirtualPlayer bot = Bots.Find(bot => !bot.IsAlly && bot.Id == bots.First(id => id == bot.Id))!;
        Assert.True(Live(() => !bot.PlayerController!.CanNotChangeHealth, Patience));
        Hit(bot, Me, 10_000);
        Assert.True(Live(() => Me.kills == 1 && bot.IsDead, Patience), "a bot of the lost master can't be killed");
        Assert.True(Live(() => !bot.IsDead, Patience), "it doesn't come back");
        Assert.True(BattleController.IsBattleActive);
    }
}
