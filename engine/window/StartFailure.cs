using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells the player why the game ends before it has a window.</summary>
public static class StartFailure
{
    private const uint WarningIcon = 0x30;

    /// <summary>
    /// Writes to the log and the terminal. On Windows, a game started by a click has none and shows a message box.
    /// </summary>
    public static void Show(string title, string message)
    {
        Log.Error(message);
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null)
            _ = MessageBoxW(0, message, title, WarningIcon);
    }

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string caption, uint style);
}
