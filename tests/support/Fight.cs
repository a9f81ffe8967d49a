using System.Diagnostics;
using System.Numerics;
using DamageSystem;
using Engine;
using Grimwall;
using Xunit;

/// Helpers for the tests that play real battles in a child process.
internal static class Fight
{
    public static VirtualPlayer Me => VirtualPlayer.GetMyVirtualPlayer()!;
    public static List<VirtualPlayer> Bots => Players.CurrentPlayers.FindAll(player => player.PlayerType == PlayerType.Bot);

    public static void SignIn(string services)
    {
        Tasks.Enter();
        Connection.CONFIG_SERVER_URL = services;
        using var http = new HttpClient();
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(20))
        {
            Assert.True(waited.Elapsed.TotalSeconds < 60, "the services don't answer");
            try { if (http.GetAsync(services).Wait(1000)) break; }
            catch (AggregateException) { }
        }
        Task signingIn = StraightToBattle.SignIn();
        Assert.True(Loop.RunUntil(() => signingIn.IsCompleted, 30), "nobody is signed in");
    }

    /// Where the test decides who dies.
    public static void LetBotsStand() => Content.Load<BotLogicSetup>("Bots/Simple")!.Become(Content.Load<BotLogicSetup>("Bots/TestRange")!);

    /// As the local player's machine sends it, or that of the master for a bot.
    public static void Hit(VirtualPlayer victim, VirtualPlayer dealer, float damage)
    {
        var hit = new DamageInfo(damage, DamageType.Common, victim.PlayerController!.Node.Position + Vector3.UnitY, GetterType.Common, dealer.Id, 1, dealer.Id) { VictimPlayerId = victim.Id };
        victim.PlayerController.damageGetterPlayer.TakeDamage(hit, default);
    }

    /// Where others play too the game runs as fast as life.
    public static bool Live(Func<bool> condition, double seconds)
    {
        for (var watch = Stopwatch.StartNew(); !condition();)
        {
            if (watch.Elapsed.TotalSeconds > seconds) return false;
            long begin = Stopwatch.GetTimestamp();
            Loop.Frame(Clock.FixedStep);
            TimeSpan rest = TimeSpan.FromSeconds(Clock.FixedStep) - Stopwatch.GetElapsedTime(begin);
            if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        }
        return true;
    }
}
