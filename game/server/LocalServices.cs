using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Grimwall;

/// <summary>
/// Starts the backend as a local process when its address is this machine and nothing answers there. All games on the
/// machine share that process, which runs as long as one of them stays connected.
/// </summary>
public static class LocalServices
{
    private const int SecondsWithoutGames = 20;
    private const int MostStarts = 2;
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan _longPatience = TimeSpan.FromMinutes(5);
    private static readonly TimeSpan _pauseBetweenStarts = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan _timeToAnswer = TimeSpan.FromSeconds(2);

    private static readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan };
    private static readonly SemaphoreSlim _turn = new(1);
    private static Process? _process;
    private static string _lastComplaint = "";

    /// <summary>Whether the services that this game starts also answer other machines.</summary>
    public static bool OpensToLan { get; set; }

    /// <summary>How the last attempt to start the services ended; <c>Normal</c> while they answer.</summary>
    public static ServicesExit LastExit { get; private set; }

    /// <summary>
    /// Whether services of another build hold the address. They serve other games, or have served the last one a moment
    /// ago.
    /// </summary>
    public static bool AreOfAnotherBuild { get; private set; }

    /// <summary>Completes once the services have answered or failed to start; the game goes on either way.</summary>
    public static Task Ready { get; private set; } = Task.CompletedTask;

    public static void Begin(Uri address) =>
        Ready = Tasks.Outside(
            Task.Run(async () =>
            {
                try
                {
                    await EnsureAnswer(address);
                }
                catch (Exception failure)
                {
                    Complain(failure.Message);
                    _ = Task.Run(() => Keep(address, null));
                }
            })
        );

    private static StreamReader? _line;
    private static bool _hasLeft;

    /// <summary>
    /// Returns when the services answer. Should they end while the game runs, they are started again.
    /// </summary>
    public static async Task EnsureAnswer(Uri address)
    {
        if (!address.IsLoopback)
            return;
        _hasLeft = false;
        if (OpensToLan)
            await OutlastClosedServices(address).ConfigureAwait(false);
        StreamReader line = _line = await Connect(address).ConfigureAwait(false);
        _ = Task.Run(() => Keep(address, line));
    }

    /// <summary>
    /// The services of a game that has just ended stay for a moment, closed to the network. Joining them would keep them
    /// for the whole evening.
    /// </summary>
    private static async Task OutlastClosedServices(Uri address)
    {
        if (!await Outlast(address, IPAddress.IsLoopback, _patience).ConfigureAwait(false))
            Log.Warning("Friends can't join: another game keeps the services closed. End it and start anew.");
    }

    /// <summary>
    /// Waits for the services at such a local address to end, and returns whether they have. It sends them nothing,
    /// because each request lengthens their life.
    /// </summary>
    private static async Task<bool> Outlast(Uri address, Func<IPAddress, bool> isTheirs, TimeSpan patience)
    {
        bool AreThere() =>
            IPGlobalProperties
                .GetIPGlobalProperties()
                .GetActiveTcpListeners()
                .Any(listener => listener.Port == address.Port && isTheirs(listener.Address));

        for (var waited = Stopwatch.StartNew(); AreThere(); await Task.Delay(200).ConfigureAwait(false))
            if (waited.Elapsed > patience)
                return false;
        return true;
    }

    /// <summary>Closes this game's keep-alive connection to the services.</summary>
    public static void Leave()
    {
        StreamReader? line = _line;
        _line = null;
        _hasLeft = true;
        line?.Dispose();
    }

    /// <summary>
    /// Holds the keep-alive connection while the game runs, restarting the services whenever it drops.
    /// </summary>
    private static async Task Keep(Uri address, StreamReader? line)
    {
        while (!_hasLeft && !App.IsQuitting)
        {
            if (line is not null)
            {
                try
                {
                    while (await line.ReadLineAsync() != null) { }
                }
                catch (Exception e) when (e is IOException or ObjectDisposedException) { }
                if (_line != line || App.IsQuitting)
                    return;
                Log.Warning("The services have ended. Starting them again.");
            }
            try
            {
                line = _line = await Connect(address);
            }
            catch (Exception failure)
            {
                Complain(failure.Message);
                line = _line = null;
                await Task.Delay(_pauseBetweenStarts);
            }
        }
    }

    /// <summary>The attempts go on for as long as the game runs; their failure is logged once.</summary>
    private static void Complain(string complaint)
    {
        if (complaint != _lastComplaint)
            Log.Warning(_lastComplaint = complaint);
    }

    /// <summary>Finds or starts the services, one call at a time so that they aren't started twice.</summary>
    private static async Task<StreamReader> Connect(Uri address)
    {
        await _turn.WaitAsync().ConfigureAwait(false);
        try
        {
            TimeSpan patience = _patience;
            if (AreOfAnotherBuild)
                patience = _longPatience; // the player knows, and each question lengthens their life
            else if (await FindOrStart(address).ConfigureAwait(false) is { } line)
                return line;
            await Outlast(address, _ => true, patience).ConfigureAwait(false);
            return await FindOrStart(address).ConfigureAwait(false)
                ?? throw new InvalidOperationException($"Services of another build answer at {address}.");
        }
        finally
        {
            _turn.Release();
        }
    }

    /// <summary>Null if services of another build answer.</summary>
    private static async Task<StreamReader?> FindOrStart(Uri address)
    {
        TimeSpan? started = null;
        int starts = 0;
        for (
            var waited = Stopwatch.StartNew();
            waited.Elapsed < _patience && !_hasLeft;
            await Task.Delay(50).ConfigureAwait(false)
        )
        {
            if (await Line(address).ConfigureAwait(false) is { } line)
            {
                LastExit = ServicesExit.Normal;
                return line;
            }
            if (AreOfAnotherBuild)
                return null;
            if (_process is { HasExited: true })
                LastExit = (ServicesExit)_process.ExitCode;
            // ours may have lost the port to those of another game, which need a moment to answer
            if (_process is { HasExited: false } || waited.Elapsed - started < _pauseBetweenStarts)
                continue;
            if (starts++ == MostStarts)
                break; // something keeps them from it
            Start(address);
            started = waited.Elapsed;
        }
        throw new TimeoutException($"The services don't answer at {address}.");
    }

    /// <summary>
    /// Opens the keep-alive request, whose endless reply shows the services that this game runs. Null if nobody answers
    /// with whom it could play.
    /// </summary>
    private static async Task<StreamReader?> Line(Uri address)
    {
        try
        {
            using var patience = new CancellationTokenSource(_timeToAnswer);
            HttpResponseMessage answer = await _http
                .GetAsync(new Uri(address, "/present"), HttpCompletionOption.ResponseHeadersRead, patience.Token)
                .ConfigureAwait(false);
            var line = new StreamReader(await answer.Content.ReadAsStreamAsync(patience.Token).ConfigureAwait(false));
            string? greeting = await line.ReadLineAsync(patience.Token).ConfigureAwait(false);
            int? protocol = ServicesGreeting.ProtocolIn(greeting);
            AreOfAnotherBuild = protocol is not null && protocol != RoomServer.Protocol;
            if (protocol == RoomServer.Protocol)
                return line;
            line.Dispose();
            return AreOfAnotherBuild
                ? null
                : throw new InvalidOperationException($"Another program answers at {address}.");
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException)
        {
            AreOfAnotherBuild = false;
            return null;
        }
    }

    /// <summary>
    /// Where the services at an address keep their store. The default address has one store, so that no profile depends
    /// on whose game started first.
    /// </summary>
    public static string StoreFolder(Uri address) =>
        address.Port == new Uri(Connection.DefaultAddress).Port ? App.DefaultDataFolder : App.DataFolder;

    /// <summary>What the services are called where the system lists its programs.</summary>
    public static string ProgramName => string.Join(' ', Program().Select(Path.GetFileName));

    /// <summary>The services' command: a published game has their program beside its own, any other runs them with .NET.</summary>
    private static string[] Program()
    {
        string ending = OperatingSystem.IsWindows() ? ".exe" : "";
        string published = Path.Combine(AppContext.BaseDirectory, "Grimwall-services" + ending);
        if (File.Exists(published))
            return [published];
        string dotnet = Path.GetFullPath(
            Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../..", "dotnet" + ending)
        );
        return [dotnet, Path.Combine(AppContext.BaseDirectory, "services", "backend.dll")];
    }

    private static void Start(Uri address)
    {
        string data = StoreFolder(address);
        string[] program = Program();
        var start = new ProcessStartInfo(
            program[0],
            [
                .. program[1..],
                "--urls=" + (OpensToLan ? $"http://*:{address.Port}" : address.GetLeftPart(UriPartial.Authority)),
                "--lan=" + (OpensToLan ? "yes" : "no"),
                "--data=" + data,
                "--content=" + Content.Folder,
                "--idle=" + SecondsWithoutGames,
            ]
        )
        {
            // pipes of its own: those that it inherited would keep our caller waiting
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
            CreateNoWindow = true,
        };
        _process = Process.Start(start)!;
        _process.OutputDataReceived += (_, said) =>
        {
            if (said.Data != null)
                Log.Info("services: " + said.Data);
        };
        _process.ErrorDataReceived += (_, said) =>
        {
            if (said.Data != null && LastExit == ServicesExit.Normal)
                Log.Warning("services: " + said.Data);
        };
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }
}
