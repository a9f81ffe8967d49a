using System.Diagnostics;

const string title = "Grimwall";
const string firstScene = "Startup";

if (args.Contains("--help"))
{
    Console.WriteLine(CommandLine.Usage);
    return 0;
}
if (CommandLine.Read(args) is not { } options)
    return 2;
if (options.Data is { } folder)
    App.DataFolder = folder;
using FolderLock? folderLock = FolderLock.Take(App.DataFolder, "lock");
if (folderLock is null)
{
    StartFailure.Show(
        title,
        $"Another game is running on {App.DataFolder}. A second player needs a folder of his own: --data DIR"
    );
    return 2;
}
_ = new LogFile(); // open until the process ends, to hear of a crash
Log.IsTerminalQuiet = true;
Tasks.Enter();
GameSetup.Register();
if (options.Services is { } services)
    Connection.CONFIG_SERVER_URL = services.AbsoluteUri;
LocalServices.OpensToLan = options.Lan;
if (options is { Scene: null, NoBackend: false })
    LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
_ = Task.Run(() => Json.Prepare(typeof(CatalogsAllResponse)));
if (options.Battle is { } mode)
    StraightToBattle.Begin(mode).Forget();
else
    Scenes.Load(options.Scene ?? firstScene);

if (options.Headless is { } seconds)
{
    var watch = Stopwatch.StartNew();
    Loop.Run(seconds);
    Console.WriteLine($"{Clock.Frames} frames, {Clock.RealTime / watch.Elapsed.TotalSeconds:f0} times real time");
    return 0;
}
Task<Texture?> icon = Task.Run(() => Content.Load<Texture>("UI/Icons/Game")); // drawn while the window opens
try
{
    Screen.Run(
        title,
        () =>
        {
            Screen.SetIcon(icon.Result!);
            Sound.Prepare("Sounds");
            if (options.Window is { } open)
                Screen.CloseAfter(open, Environment.GetEnvironmentVariable("PICTURE"));
        }
    );
    Web.FinishPosts(TimeSpan.FromSeconds(2)); // the result of a battle may be among them
    return 0;
}
catch (NoWindowException missing)
{
    StartFailure.Show(title, missing.Message);
    return 2;
}
