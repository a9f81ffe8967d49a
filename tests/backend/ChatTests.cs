/*
 * Tests the chat service over real web sockets, with several users connected at once. Talker.Join
 * signs a user in over HTTP, writes his name and ban into the database, then connects and
 * subscribes. After that Say publishes and Next takes one frame at a time in order of arrival.
 * Frames that nobody reads stay queued, so a test must take them in the right order or it will
 * judge the wrong one.
 */
using System.Net.WebSockets;
using Backend;
using Xunit;

namespace Tests.Services;

public sealed class ChatTests
{
    /// <summary>A chat client without the game's manners.</summary>
    private sealed class Talker : IDisposable
    {
        private readonly ClientWebSocket _socket = new();

        /// <summary>
        /// Set by Join only. After a bare Connect it stays 0.
        /// </summary>
        public long UserId { get; private set; }

        /// <summary>
        /// Returns a client that is ready to talk: both answers to joining are already read, so the
        /// next frame is history or a message.
        /// </summary>
        public static async Task<Talker> Join(Served served, string device, bool isBanned = false)
        {
            Caller caller = await new Caller(served).SignIn(device);
            Database database = served.Service<Database>();
            Player player = database.Player(caller.UserId)!;
            player.Profile.Name = device;
            player.IsBanned = isBanned;
            // Name and ban must be saved before the socket connects, so that the chat meets them
            // from the first frame on.
            database.Save(player);

            Talker talker = await Connect(served, caller.Headers["token"]);
            talker.UserId = caller.UserId;
            // Asks for more than it may have: a channel that isn't granted and a history far
            // beyond the fifty messages that are handed out.
            await talker.Send(new(ChatFrameType.Subscribe) { Channels = ["English", "Secret"], History = 500 });
            Assert.Equal(ChatFrameType.Connected, (await talker.Next()).Type);
            Assert.Equal(["English"], (await talker.Next()).Channels!);
            return talker;
        }

        /// <summary>
        /// Sends the token but doesn't wait for an answer, so a test can use it with a bad token
        /// and see for itself what follows.
        /// </summary>
        public static async Task<Talker> Connect(Served served, string token)
        {
            var talker = new Talker();
            await talker._socket.ConnectAsync(new($"ws://{served.Address.Authority}{ChatFrame.Route}"), default);
            await talker.Send(new(ChatFrameType.Connect) { AppId = ChatFrame.GameAppId, Token = token });
            return talker;
        }

        private Task Send(ChatFrame frame) =>
            _socket.SendAsync(frame.ToBytes(), WebSocketMessageType.Binary, true, default);

        /// <summary>Publishes under a forged name and returns the next frame that arrives.</summary>
        public async Task<ChatFrame> Say(string message, string channel = "English")
        {
            // The payload claims the name "Admin". The tests expect the speaker's stored name in
            // its place.
            string payload = Json.Write(new MessageData { userNickName = "Admin", message = message });
            await Send(new(ChatFrameType.Publish) { Channel = channel, Text = payload });
            // This is whatever comes next, usually the speaker's own message or a refusal. Earlier
            // frames have to be read first.
            return await Next();
        }

        public async Task<ChatFrame> Next()
        {
            // Without a limit, a frame that never comes would hang the whole run; after 30 seconds
            // the wait is cancelled and the test fails.
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(30));
            byte[] buffer = new byte[64 * 1024];
            // A missing length, which means no message came, is turned into an exception, so the
            // test with a bad token has something definite to expect.
            int length = await _socket.ReceiveMessage(buffer, patience.Token) ?? throw new WebSocketException();
            return ChatFrame.Read(buffer.AsSpan(0, length))!;
        }

        public void Dispose() => _socket.Dispose();
    }

    /// <summary>
    /// Unpacks the JSON inside a post and formats it as a reader would see it, for example "Ann:
    /// good evening".
    /// </summary>
    private static string Line(ChatPost post) => Json.Read<MessageData>(post.Text)!.GetFormattedMessage();

    [Fact]
    public async Task TheServiceNamesTheSenderCleansHisTextAndKeepsTheBannedApart()
    {
        await using Served served = await Served.Start();
        using Talker ann = await Talker.Join(served, "Ann");
        using Talker ben = await Talker.Join(served, "Ben");
        using Talker rogue = await Talker.Join(served, "Rogue", isBanned: true);

        // Rogue gets his own words back and isn't told that he is banned.
        Assert.Equal("Rogue: anybody?", Line((await rogue.Say("anybody?")).Posts![0]));
        await ann.Say(" <color=#f00>good \n evening\u0007</color>");
        // Ben's first frame is Ann's message, although Rogue spoke earlier, so the banned message
        // didn't reach him. Tags, the control character and the outer spaces are gone, and the
        // line break with its spaces has become one space.
        ChatPost heard = Assert.Single((await ben.Next()).Posts!);
        Assert.Equal((ann.UserId.ToString(), "Ann: good evening"), (heard.Sender, Line(heard)));

        // Three reasons to refuse: nothing is left once the tag is removed, 301 characters are one
        // too many, and the channel was never granted.
        foreach (
            var (text, channel) in new[] { ("<b>", "English"), (new string('a', 301), "English"), ("hi", "Secret") }
        )
            Assert.Equal(ChatFrameType.Refused, (await ann.Say(text, channel)).Type);
        using Talker stranger = await Talker.Connect(served, "no token");
        await Assert.ThrowsAsync<WebSocketException>(stranger.Next);
    }

    /// <summary>
    /// Six speakers are needed because one alone is stopped after ten messages: 60 are sent, more
    /// than the 50 that are kept for newcomers.
    /// </summary>
    [Fact]
    public async Task TenMessagesInARowAreAllowedAndANewcomerGetsTheLastFifty()
    {
        await using Served served = await Served.Start();
        for (int speaker = 0; speaker < 6; speaker++)
        {
            using Talker talker = await Talker.Join(served, "Speaker" + speaker);
            // Speaker n first receives the n * 10 earlier posts, possibly in several frames. They
            // must be read before he talks, or Say would return history as its answer. The first
            // speaker has none to read.
            for (int history = 0; history < speaker * 10; )
                history += (await talker.Next()).Posts!.Length;
            // the longest that a message can become on its way
            for (int i = 0; i < 10; i++)
                Assert.Equal(ChatFrameType.Messages, (await talker.Say(i + new string('"', 299))).Type);
            // The eleventh message in a row is refused. The ten before it had one digit and 299
            // quotes, 300 characters each, and quotes grow when JSON escapes them.
            Assert.Equal(ChatFrameType.Refused, (await talker.Say("one more")).Type);
        }
        using Talker newcomer = await Talker.Join(served, "Newcomer");
        // The history comes in two frames, since fifty of the longest messages are a lot for one.
        ChatPost[] posts = [.. (await newcomer.Next()).Posts!, .. (await newcomer.Next()).Posts!];
        // The oldest ten of the 60, all from Speaker0, have dropped out. Eleven characters are
        // just enough for the name, the colon, the space and the digit.
        Assert.Equal((50, "Speaker1: 0", "Speaker5: 9"), (posts.Length, Line(posts[0])[..11], Line(posts[^1])[..11]));
    }
}
