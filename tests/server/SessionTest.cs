/*
 * Runs the session client against a fake line, with no network. SessionApi gets its socket from
 * Settings.SocketCreator, which makes a Line whose Coming and Sent hold the two directions of
 * traffic, while Host carries the coroutines. The one test goes from registration over incoming
 * messages and a dropped connection to the exit message, and its stages build on one another.
 */
using Corvid.Client.Mediator;
using Grimwall.Scripts.SessionsCorvid;
using Xunit;

namespace Tests.Server;

public class SessionTest
{
    private sealed class Host : Component;

    private sealed class Line() : SocketAdapter(new Uri("ws://nowhere/"))
    {
        public readonly Queue<byte[]> Coming = [];
        public readonly List<byte[]> Sent = [];
        public bool Closed;

        /// <summary>
        /// Only clears the connected flag, so Closed shows later whether the client closed the lost
        /// line itself.
        /// </summary>
        public void Drop() => IsConnected = false;

        public override void Send(byte[] buffer) => Sent.Add(buffer);

        public override byte[]? Recv() => Coming.TryDequeue(out byte[]? frame) ? frame : null;

        public override void Close()
        {
            Closed = true;
            IsConnected = false;
        }

        /// <summary>
        /// The first step of the routine already connects, so no frames have to pass before the
        /// registration is sent.
        /// </summary>
        public override IEnumerator Connect()
        {
            IsConnected = true;
            yield break;
        }
    }

    [Fact]
    public void FramesComeOneByOneAndALostLineIsReplaced()
    {
        Tasks.Enter();
        var host = new Node("session").Add<Host>();
        var lines = new List<Line>();
        Settings.SocketCreator = () =>
        {
            lines.Add(new());
            return lines[^1];
        };
        Settings.StartCoroutine = routine => host.StartRoutine(routine());
        Settings.StopAllCoroutines = host.StopAllRoutines;
        Settings.Waite = SessionController.Wait;
        Settings.StatusSendEnable = false;
        SessionApi.RegistrationInfo = new() { Token = "t" };
        var heard = new List<string>();
        void RecordLine(string text) => heard.Add(text);
        SessionEvents.OnFastMessage += RecordLine;

        SessionApi.StartService();
        Assert.Equal(ConnectStatus.ReceivingMessages, SessionApi.CurrentConnectStatus);
        Assert.Equal(52, Assert.Single(lines[0].Sent).Length);
        SessionApi.SendPauseOnStatus();
        Settings.StatusSendEnable = true;
        SessionApi.SendPauseOnStatus();
        Assert.Equal([4, 70, 150], lines[0].Sent[1]);

        foreach (string word in new[] { "one", "two" })
            lines[0].Coming.Enqueue([4, 5, 3, .. System.Text.Encoding.UTF8.GetBytes(word)]);
        // Claims 3 characters but holds only zeros; it must not be heard as a third message.
        lines[0].Coming.Enqueue([4, 5, 3, .. new byte[22]]);
        // All three frames are waiting, yet after 6 only the first has been delivered.
        Loop.Run(6);
        Assert.Equal(["one"], heard);
        Loop.Run(10);
        Assert.Equal(["one", "two"], heard);

        lines[0].Drop();
        Loop.Run(5);
        Assert.Equal((2, true, false), (lines.Count, lines[0].Closed, lines[1].Closed));
        Assert.Equal(ConnectStatus.ReceivingMessages, SessionApi.CurrentConnectStatus);

        SessionApi.StopService(Corvid.Protocol.ExitType.NormalExit);
        Assert.Equal([4, 99, 1], lines[1].Sent[^1]);
        Assert.True(lines[1].Closed);
        // The event is static, so the handler would otherwise stay attached after this test.
        SessionEvents.OnFastMessage -= RecordLine;
        host.Node.Destroy();
    }
}
