/*
 * Checks what the API client sends and what it makes of the replies. For most tests the
 * constructor puts in a transport that sends nothing: it keeps the task and its two callbacks, so
 * a test makes a request, reads it from _sent, and ends it by calling _reply or _fail. The last
 * test calls TransferController directly and talks to a real local listener, to see the retries.
 * xUnit builds a new instance for each test, and Dispose puts the transport and the sign-in flag
 * back.
 */
using System.Net;
using Dal;
using Dal.Core;
using Dal.Transport;
using Grimwall.Scripts.Zent;
using Halcyon.Auth;
using Xunit;

namespace Tests.Server;

public sealed class RequestsTest : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the values from before
    /// the test changed them.
    /// </summary>
    private readonly (bool Custom, CustomTransport? Transport, bool Authorized) _before = (
        WebController.UseCustomTransport,
        WebController.PostTransporter,
        Settings.IsAuthorized
    );
    /// <summary>
    /// These three belong to the latest request; another one overwrites them, so reply to a request
    /// before making the next.
    /// </summary>
    private TransportTask? _sent;
    private Action<string, int>? _reply;
    private Action<string>? _fail;

    public RequestsTest()
    {
        Tasks.Enter();
        InnerLogger.Log ??= new InnerDalLogger();
        WebController.UseCustomTransport = true;
        WebController.PostTransporter = (task, reply, fail) =>
        {
            _sent = task;
            _reply = reply;
            _fail = fail;
        };
        Settings.Token = "secret";
        Settings.UserId = 12;
        Settings.VersionId = 3;
        Settings.IsAuthorized = true;
    }

    public void Dispose() =>
        (WebController.UseCustomTransport, WebController.PostTransporter, Settings.IsAuthorized) = _before;

    /// <summary>
    /// The argument is evaluated before the body runs, so the request has already reached the
    /// transport and filled _sent. The requestId header is left out of the text to compare, and a
    /// request without fields ends in a space after the bracket, as Time does.
    /// </summary>
    private string Sent(object request)
    {
        Assert.NotNull(request);
        string headers = string.Join(
            ' ',
            _sent!.HeadParams!.Where(pair => pair.Key != "requestId").Select(pair => $"{pair.Key}={pair.Value}")
        );
        return $"{_sent.Address} [{headers}] {string.Join('&', (_sent.PostParams ?? []).Select(pair => $"{pair.Key}={pair.Value}"))}";
    }

    [Fact]
    public void ARequestNamesItsFieldsAndWhoAsks()
    {
        Assert.Equal(
            "Battle/CreateBattle [VersId=3 token=secret] battleModeId=6&mapId=3",
            Sent(BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, 3))
        );
        Assert.Equal(
            "AdsPlayer/ChangeAdsConsent [VersId=3 token=secret userId=12] consent=True",
            Sent(AdsApi.ChangeAdsConsent(true))
        );
        Assert.Equal(
            "Consumable/GetProperties/type [VersId=3 token=secret userId=12] consumableType=5",
            Sent(ConsumableApi.GetMedKits())
        );
        Assert.Equal("Device/Equip/Group [VersId=3 token=secret] data=[]", Sent(DevicesApi.EquipGroup([])));
        Assert.Equal("Time [VersId=3] ", Sent(CoreApi.GetServerTime()));
        // Without a sign-in even the VersId header is gone, though GetServerTime above still
        // carries it without a token.
        Settings.IsAuthorized = false;
        Assert.Equal(
            "Auth/GetUserInfo [] accountUid=me&platform=2",
            Sent(AuthApi.GetUserInfo("me", Platform.GooglePlayGames))
        );
    }

    [Theory]
    [InlineData("0", 200, ErrorCode.NotError, "NotError")]
    [InlineData("7603", 200, ErrorCode.NotError, "NotOwnWeaponEquip")]
    [InlineData("  ", 200, ErrorCode.EmptyResult, "")]
    [InlineData("oops", 200, ErrorCode.NotDeserializeResponse, "")]
    [InlineData("4110", 500, ErrorCode.BattleNotFound, "")]
    [InlineData("Internal", 500, ErrorCode.UnknownErrorCode, "")]
    public void EveryReplyEndsTheRequest(string text, int status, ErrorCode error, string heard)
    {
        // Both callbacks write here, so an empty expected text means that neither ran, as with
        // 4110 at status 500. The same kind of code at status 200 is a result: 7603 reaches the
        // subscriber while Error stays NotError.
        string told = "";
        IResponseHandler<ErrorCode> handler = EquipmentsApi
            .EquipSlot(1, Halcyon.Ammo.SlotType.Armor)
            .Subscribe(code => told += code)
            .Catch(_ => told += "failed");
        Assert.False(handler.IsDone);
        _reply!(text, status);
        Assert.Equal((true, error, heard), (handler.IsDone, handler.Error, told));
    }

    [Fact]
    public void AnAnswerThatCannotBeUsedIsAFailure()
    {
        string told = "";
        // The empty token makes the assignment in this callback throw; the handler must still
        // finish and pass the message to Catch.
        IResponseHandler<AuthResponse> signIn = ClientApi
            .PostServerAsync<AuthResponse>(new("Auth/Authorization"), answer => Settings.Token = answer.Token)
            .Catch(failure => told = failure.Message);
        _reply!("{\"Token\":\"\"}", 200);
        Assert.Equal((true, "try set invalid token in DAL"), (signIn.IsDone, told));

        IResponseHandler<User> profile = UserApi.GetUserProfile().Catch(failure => told = failure.Message);
        _fail!("Unknown Error");
        Assert.Equal((true, "Unknown Error"), (profile.IsDone, told));

        // An empty body is no error for this request: it gives a result whose UserId is null.
        IResponseHandler<ShortUserResponse> account = AuthApi.GetUserInfo("me", Platform.Amazon);
        _reply!("", 200);
        Assert.Equal((ErrorCode.NotError, null), (account.Error, account.Result.UserId));
    }

    [Fact]
    public void AServerThatIsAwayForTwelveSecondsGetsTheRequestOnce()
    {
        LoggedErrors.Expect("Wait retry");
        GameSettings.Settings.isDebug = true;
        GameSettings.Settings.logContext = LogContext.General;
        var tries = new List<string>();
        void RecordLine(LogLevel level, string line)
        {
            // Keeps the last word of the line, the try's number out of 50, with the game seconds
            // since _start.
            if (line.Contains("Wait retry"))
                tries.Add($"{line.Split(' ')[^1]} at {Clock.Time - _start:0}");
        }
        Log.Written += RecordLine;
        using var server = new HttpListener();
        // The address is only reserved here; nothing listens on it until Start, so the earlier
        // tries fail.
        server.Prefixes.Add(Settings.WebHost = FreePort.NextAddress());

        string got = "",
            served = "";
        var task = new TransportTask("Time")
        {
            PostParams = new() { ["name"] = "Ann & Бо" },
            HeadParams = new() { ["token"] = "t" },
        };
        CoroutineContainer.Start(
            TransferController.RequestToServerWait(task, (text, status) => got = text + status, null, 50)
        );
        // Covers the tries at 0, 5 and 10 seconds; the next is due at 15, when the server is up.
        Loop.Run(12);
        server.Start();
        // Runs on another thread, because this one has to keep the game loop turning for the
        // client to send its next try.
        Task serving = Task.Run(async () =>
        {
            HttpListenerContext call = await server.GetContextAsync();
            using var body = new StreamReader(call.Request.InputStream);
            string form = await body.ReadToEndAsync();
            call.Response.StatusCode = 204;
            call.Response.Close();
            served =
                $"{call.Request.HttpMethod} {call.Request.RawUrl} {call.Request.Headers["token"]} {WebUtility.UrlDecode(form)}";
        });
        Wait.Until(() => got != "", 10);
        // the server finishes in real time, and game seconds pass in a moment
        Assert.True(SpinWait.SpinUntil(() => serving.IsCompleted, TimeSpan.FromSeconds(60)));

        Log.Written -= RecordLine;
        GameSettings.Settings.isDebug = false;
        Assert.Equal("POST /Time t name=Ann & Бо", served);
        // The server answered 204 with no body, and the client reports that as an empty text with
        // status 200.
        Assert.Equal("200", got);
        Assert.Equal(["1/50 at 0", "2/50 at 5", "3/50 at 10"], tries);
    }

    private readonly double _start = Clock.Time;
}
