/*
 * Covers how the game starts, joins and outlives its local services at an address. App.DataFolder
 * and the LocalServices flags are static, so the constructor switches to a temporary folder and
 * Dispose puts things back. EnsureAnswer is the way in: it returns once services answer at the
 * address. The folder's path in a process's command line is also how Running finds the services
 * that a test has started.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Xunit;

namespace Tests.Services;

/// <summary>Tests the services in a separate process, started the way the game starts them.</summary>
public sealed class LocalServicesTest : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still captures the folder from
    /// before the switch.
    /// </summary>
    private readonly string _folderBefore = App.DataFolder;
    private readonly Uri _address = new(FreePort.NextAddress());

    public LocalServicesTest() => App.DataFolder = Directory.CreateTempSubdirectory("grimwall-local-").FullName;

    public void Dispose()
    {
        LocalServices.Leave();
        LocalServices.OpensToLan = false;
        // The order matters: the process is found by App.DataFolder, so the folder can be restored
        // only afterwards, and the process must have ended before its files are deleted.
        Process? services = Running();
        services?.Kill();
        services?.WaitForExit();
        Directory.Delete(App.DataFolder, recursive: true);
        App.DataFolder = _folderBefore;
    }

    /// <summary>Only what this test has started: the process that says so itself.</summary>
    private Process? Running() =>
        Process.GetProcessesByName("dotnet").FirstOrDefault(process => CommandOf(process).Contains(App.DataFolder));

    /// <summary>Empty for a process that has ended meanwhile.</summary>
    private static string CommandOf(Process process)
    {
        try
        {
            // Arguments are separated by NUL characters here, so the caller searches for the
            // folder as a substring.
            return File.ReadAllText($"/proc/{process.Id}/cmdline");
        }
        catch (IOException)
        {
            return "";
        }
    }

    /// <summary>
    /// The constructor has already changed App.DataFolder, yet the default address must still map
    /// to the default folder; only another address follows the change.
    /// </summary>
    [Fact]
    public void TheDefaultAddressHasOneStoreWhateverTheDataFolder() =>
        Assert.Equal(
            (App.DefaultDataFolder, App.DataFolder),
            (LocalServices.StoreFolder(new(Connection.DefaultAddress)), LocalServices.StoreFolder(_address))
        );

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OnlyOpenedServicesAnswerAtTheMachinesOtherAddresses(bool opened)
    {
        LocalServices.OpensToLan = opened;
        await LocalServices.EnsureAnswer(_address);
        using var friend = new TcpClient();
        Exception? refusal = Record.Exception(() => friend.Connect("127.0.0.2", _address.Port));
        Assert.Equal(opened, refusal is null);
    }

    [Fact]
    public async Task TheGameOutlastsServicesOfAnotherBuild()
    {
        // Plays services of another build, which hold the address and name a build that differs
        // from the game's.
        using var older = new HttpListener { Prefixes = { _address.AbsoluteUri } };
        older.Start();
        Task joins = LocalServices.EnsureAnswer(_address);
        HttpListenerContext question = await older.GetContextAsync();
        question.Response.Close("Grimwall services 1\n"u8.ToArray(), willBlock: false);
        Assert.True(SpinWait.SpinUntil(() => LocalServices.AreOfAnotherBuild, TimeSpan.FromSeconds(60)));
        // Listening again before the pause shows whether the game keeps asking: for a second it
        // should neither join nor send another question.
        Task<HttpListenerContext> asksAgain = older.GetContextAsync();
        await Task.Delay(1000);
        Assert.Equal((false, false), (joins.IsCompleted, asksAgain.IsCompleted));
        // Gives the address up, after which the waiting call can complete.
        older.Close();
        await joins;
        Assert.False(LocalServices.AreOfAnotherBuild);
    }

    [Fact]
    public async Task KilledServicesHaveLostNothingThatTheyAnsweredAndAreStartedAgain()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "the services' process is found through /proc");
        await LocalServices.EnsureAnswer(_address);
        Caller player = await new Caller(() => _address).SignIn("device");

        int answered = 0;
        Task shopping = Task.Run(async () =>
        {
            // The increment runs only after Post has returned, so the counter never includes an
            // unanswered request.
            for (; answered < 25; answered++)
                await player.Post(RoutePath.Ammo.Consumable.Spending, ("consumableItemId", 10), ("count", 1));
        });
        // Waiting for ten answers makes the kill fall in the middle of the shopping.
        Assert.True(
            SpinWait.SpinUntil(() => answered >= 10 || shopping.IsCompleted, TimeSpan.FromSeconds(60)),
            "the services don't answer"
        );
        using (Process services = Running()!)
        {
            services.Kill();
            services.WaitForExit();
        }
        await shopping.ContinueWith(_ => { }); // the request under way may have failed

        await LocalServices.EnsureAnswer(_address);
        // The player starts with 30 of this item. If 12 requests were answered, 18 may be left, or
        // 17 when a thirteenth was written before the kill.
        int left = (await player.Ask<UserConsumable[]>(RoutePath.Ammo.Consumable.GetAll))
            .First(row => row.ConsumableId == 10)
            .Count;
        Assert.InRange(30 - left, answered, answered + 1); // one more may have been written but not answered
        Assert.Equal(player.UserId, (await player.SignIn("device")).UserId);
    }
}
