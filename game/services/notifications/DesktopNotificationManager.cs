using System.ComponentModel;
using System.Diagnostics;

namespace Grimwall;

/// <summary>
/// Shows notifications through the desktop's notify-send. Timer threads run it, since no frame runs while the game is
/// minimised; they end with the game.
/// </summary>
public sealed class DesktopNotificationManager(string program) : IPhoneNotificationManager
{
    private static readonly TimeSpan _longestWait = TimeSpan.FromDays(30);

    private readonly List<Timer> _timers = [];

    /// <summary>Null on a machine without notify-send.</summary>
    public static DesktopNotificationManager? Find() =>
        (Environment.GetEnvironmentVariable("PATH") ?? "")
            .Split(Path.PathSeparator)
            .Where(Path.IsPathFullyQualified)
            .Select(folder => Path.Combine(folder, "notify-send"))
            .FirstOrDefault(File.Exists)
            is { } found
            ? new(found)
            : null;

    public void Init() { }

    public void ScheduleNotification(string title, string text, DateTime localTime)
    {
        TimeSpan wait = localTime > Clock.Now ? localTime - Clock.Now : TimeSpan.Zero;
        if (wait <= _longestWait)
            _timers.Add(new(_ => Send(title, text), null, wait, Timeout.InfiniteTimeSpan));
    }

    public void RemoveAll()
    {
        _timers.ForEach(timer => timer.Dispose());
        _timers.Clear();
    }

    private void Send(string title, string text)
    {
        try
        {
            Process.Start(program, ["--app-name=Grimwall", "--", title, text]).Dispose();
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"{program} can't be run: {failure.Message}");
        }
    }
}
