/*
 * Checks how the server clock moves with the game's frames, and how a connection check reports a
 * server that can't be used. The connection tests work on static members of Connection, so each
 * first points CONFIG_SERVER_URL at an address of its own and at the end puts IsExist back to
 * true. One answers the check from a local listener, the other lets it fail.
 */
using System.Net;
using System.Text;
using Xunit;

namespace Tests.Server;

public class ConnectionTest
{
    [Fact]
    public void TheClockRunsOnInSmallSteps()
    {
        Tasks.Enter();
        var clock = new Node("clock").Add<ServerDateTime>();
        Assert.InRange((ServerDateTime.UTCTime - ServerClock.UtcNow).TotalHours, 2.99, 3.01);
        DateTime start = ServerDateTime.UTCTime = new(2024, 3, 1);
        // Two frames add 0.10 seconds that don't show yet; the third makes it 0.15 and all of it
        // appears at once, so no time held back is lost.
        Loop.Frame(0.05f);
        Loop.Frame(0.05f);
        Assert.Equal(start, ServerDateTime.UTCTime);
        Loop.Frame(0.05f);
        Assert.Equal(0.15, (ServerDateTime.UTCTime - start).TotalSeconds, 3);
        Loop.Frame(2);
        Assert.Equal(2.15, (ServerDateTime.UTCTime - start).TotalSeconds, 3);
        clock.Node.Destroy();
    }

    [Theory]
    [InlineData("Grimwall services 1", "server_too_old_title")]
    [InlineData("Grimwall services 2000000000", "game_too_old_title")]
    [InlineData("Grimwall", "port_taken_title")]
    public async Task WhoCantPlayTogetherIsToldWhy(string greeting, string title)
    {
        SynchronizationContext.SetSynchronizationContext(null);
        Connection.CONFIG_SERVER_URL = FreePort.NextAddress();
        using var services = new HttpListener { Prefixes = { Connection.CONFIG_SERVER_URL } };
        services.Start();
        // Not awaited yet, because this method must itself answer the request before the check can
        // end.
        Task check = Connection.TryCheckConnection();
        (await services.GetContextAsync()).Response.Close(Encoding.UTF8.GetBytes(greeting), willBlock: false);
        await check;
        Assert.Equal((false, Texts.Get(title)), (Connection.IsExist, NoServer.Cause?.Title));
        Connection.IsExist = true;
    }

    [Fact]
    public async Task ADeadServerIsToldOnce()
    {
        SynchronizationContext.SetSynchronizationContext(null);
        int changes = 0;
        void RecordChange() => changes++;
        Connection.onChangeConnection += RecordChange;
        Connection.CONFIG_SERVER_URL = FreePort.DeadAddress;
        await Connection.TryCheckConnection();
        // The second failure finds IsExist already false, so the count stays at 1.
        await Connection.TryCheckConnection();
        Assert.Equal((false, 1), (Connection.IsExist, changes));
        Connection.IsExist = true;
        Connection.onChangeConnection -= RecordChange;
    }
}
