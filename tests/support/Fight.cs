using System.Diagnostics;
using Xunit;

/// <summary>Helpers for the tests that play real battles in a child process.</summary>
internal static class Fight
{
    public static VirtualPlayer Me => VirtualPlayer.GetMyVirtualPlayer()!;
    public static List<VirtualPlayer> Bots =>
        Players.CurrentPlayers.FindAll(player => player.PlayerType == PlayerType.Bot);

    public static void SignIn(string services)
    {
        Tasks.Enter();
        Connection.CONFIG_SERVER_URL = services;
        Wait.ForServices(services);
        Task signingIn = StraightToBattle.SignIn();
        Assert.True(Loop.RunUntil(() => signingIn.IsCompleted, 30), "nobody is signed in");
    }

    /// <summary>Where the test decides who dies.</summary>
    public static void LetBotsStand() =>
        Content.Load<BotLogicSetup>("Bots/Simple")!.Become(Content.Load<BotLogicSetup>("Bots/TestRange")!);

    /// <summary>As the local player's machine sends it, or that of the master for a bot.</summary>
    public static void Hit(VirtualPlayer victim, VirtualPlayer dealer, float damage)
    {
        var hit = new DamageInfo(
            damage,
            DamageType.Common,
            victim.PlayerController!.Node.Position + Vector3.UnitY,
            GetterType.Common,
            dealer.Id,
            1,
            dealer.Id
        );
        victim.PlayerController.damageGetterPlayer.TakeDamage(hit, default);
    }

    /// <summary>Where others play too the game runs as fast as life.</summary>
    public static bool Live(Func<bool> condition, double seconds)
    {
        for (var watch = Stopwatch.StartNew(); !condition(); )
        {
            if (watch.Elapsed.TotalSeconds > seconds)
                return false;
            long begin = Stopwatch.GetTimestamp();
            Loop.Frame(Clock.FixedStep);
            TimeSpan rest = TimeSpan.FromSeconds(Clock.FixedStep) - Stopwatch.GetElapsedTime(begin);
            if (rest > TimeSpan.Zero)
                Thread.Sleep(rest);
        }
        return true;
    }
}
