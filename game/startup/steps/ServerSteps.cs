/*
 * Prepares the connection to the server. One step gives the connection check a few seconds and
 * marks the server as absent when they run out, another picks the server's address and passes it
 * to Dal.Settings, and a third asks for the server's time. StepAuthorization takes its host from
 * Dal.Settings, so it belongs after the second.
 */
using Grimwall.Scripts.Zent;

namespace Grimwall;

/// <summary>Waits up to 4 seconds for the server to answer. Start-up goes on either way.</summary>
public sealed class StepConnectionCheck(short id) : IStartupStep
{
    private const float MAX_TIME_FOR_CONNECTION = 4;
    private float _timer;

    public short ID => id;

    public async Task ExecuteAsync()
    {
        // StartupHelper may execute the same object again, so the count starts from zero each
        // time.
        _timer = 0;
        Task check = Connection.StartConnectionCheck();
        // A check that faults or is cancelled doesn't count here, so it runs into the time limit
        // instead of throwing.
        while (!check.IsCompletedSuccessfully)
        {
            await Tasks.NextFrame();
            _timer += Clock.Delta;
            // With frames of 0.5 seconds the eighth makes 4.0 and still waits; the ninth makes 4.5
            // and gives up.
            if (_timer <= MAX_TIME_FOR_CONNECTION)
                continue;
            Connection.IsExist = false;
            return;
        }
    }
}

public sealed class StepServerSetup(short id) : IStartupStep
{
    private const float MESSAGE_TIME = 8;
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(4);

    public short ID => id;

    public async Task ExecuteAsync()
    {
        string server = await ChooseServer();
        Dal.Settings.Init(
            Language.English,
            GameSettings.Settings.store,
            App.Version,
            new InnerDalLogger(),
            server,
            GameSettings.GetDeviceId(),
            TransferController.PostTransportEngine
        );
    }

    /// <summary>
    /// The server that a developer chose, if it answers. Else the build's own, or he could never take his choice back.
    /// </summary>
    private static async Task<string> ChooseServer()
    {
        ServerType own = GameSettings.Settings.serverType;
        string ownAddress = ServerConnectSettings.GetConnectionString(own);
        string chosen = GameSettings.ConnectionString;
        // The build's own address is taken without a probe; only a different one has to answer
        // first.
        if (chosen == ownAddress || await Answers(chosen))
            return chosen;
        string message = Texts.Format("cheat_server_silent", GameSettings.ServerType, own);
        Log.Warning(message);
        PropManager.SendGlobalMessage(message, MESSAGE_TIME);
        return ownAddress;
    }

    private static async Task<bool> Answers(string address)
    {
        if (address == "")
            return false;
        using var end = new CancellationTokenSource(_patience);
        WebReply reply = await Web.Get(address, end.Token);
        // An answer alone isn't enough: the text must be the expected greeting, so another site at
        // that address counts as silent.
        return reply.Error is null && reply.Text == ServicesGreeting.Own;
    }
}

public sealed class StepGetServerTime(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        ServerDateTime.GetServerTime();
        return Task.CompletedTask;
    }
}
