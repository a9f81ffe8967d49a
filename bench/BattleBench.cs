using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

/// <summary>Measures a headless battle of ten: the cost of a frame, and the speed relative to real time.</summary>
internal static class BattleBench
{
    public static void Run(BattleModeType mode, bool withAbilities = false, string? map = null)
    {
        SignIn();
        StraightToBattle.Play(mode, map ?? Storage.Scene.ASSAULT);
        Stand();
        AFKKik.IsDisabled = true; // nobody plays, and the measuring outlasts its patience
        if (withAbilities)
            CoroutineContainer.Start(UseAbilities());
        AFKKik.IsDisabled = true; // he does nothing for longer than is allowed
        Loop.Run(30); // until the compiler is done with it
        Measure(withAbilities ? "abilities" : "battle");
        LocalServices.Leave();
    }

    /// <summary>The mode that an argument names; without that argument the team battle.</summary>
    internal static BattleModeType ModeIn(string[] arguments, int index) =>
        arguments.Length > index ? Enum.Parse<BattleModeType>(arguments[index]) : BattleModeType.TeamClassic;

    internal static string FreeAddress()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
    }

    internal static void SignIn(string? address = null)
    {
        Prepare(address ?? FreeAddress());
        Task signingIn = StraightToBattle.SignIn();
        if (!Loop.RunUntil(() => signingIn.IsCompleted, 60))
            throw new TimeoutException("Nobody is signed in.");
        signingIn.GetAwaiter().GetResult();
    }

    /// <summary>A profile that is new, and so are the services unless some answer there.</summary>
    internal static void Prepare(string address)
    {
        App.DataFolder = Directory.CreateTempSubdirectory("grimwall-bench-").FullName;
        Connection.CONFIG_SERVER_URL = address;
        Tasks.Enter();
        GameSetup.Register();
        LocalServices.Begin(new(address));
    }

    internal static void Stand()
    {
        if (!Loop.RunUntil(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists, 60))
            throw new TimeoutException("The battle doesn't begin.");
    }

    /// <summary>Keeps a cloud, a shield and second sight going at the local player.</summary>
    private static IEnumerator UseAbilities()
    {
        PlayerController me = GlobalVariables.MyPlayerController!;
        me.ultimate.CharacterChanged(DB.Characters.GetCharacterByName(Characters.Names.Emma)!.Id, 0, 0);
        while (BattleController.IsBattleActive)
        {
            Vector3 ahead = me.Node.Position + me.Node.Forward * 3;
            PrefabLoader.CreateGrenadeObject(ForceShield.GetGrenadeModel(), ahead, me.Node.Rotation, 3000);
            PrefabLoader.CreateGrenadeObject(
                SmokeGrenade.GetGrenadeModel(),
                ahead + Vector3.UnitY,
                me.Node.Rotation,
                1
            );
            me.ultimate.UltimateScenario.OnPlanningModeStart();
            yield return Yielders.WaitForSeconds(9.5f);
        }
    }

    private static void Measure(string name)
    {
        const int frames = 5000;
        var garbage = new long[frames];
        using var game = Process.GetCurrentProcess();
        double own = PictureBench.Processor(game).Own;
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Loop.Frame(Clock.FixedStep);
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Print($"{name}.rules", (PictureBench.Processor(game).Own - own) / frames, "ms");
        // a frame with a new second or a report leaves some
        Print($"{name}.garbage", garbage.Order().ElementAt(frames / 2), "bytes/frame");
        if (name == "battle")
            Print("headless.speed", frames * Clock.FixedStep / seconds, "times");
    }

    internal static void Print(string key, double value, string unit) =>
        Console.WriteLine(FormattableString.Invariant($"{key} {value:0.###} {unit}"));
}
