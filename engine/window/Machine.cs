using System.Diagnostics;
using System.Globalization;
using Raylib_cs;

namespace Engine;

/// <summary>The computer that the game runs on: memory, language, display, clipboard and browser.</summary>
public static class Machine
{
    public static int MemoryMegabytes { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static bool HasTouchScreen => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    /// <summary>The player's language by its English name: "English", "Russian".</summary>
    public static string Language
    {
        get
        {
            CultureInfo culture = CultureInfo.CurrentUICulture;
            while (!culture.IsNeutralCulture && culture.Parent.Name != "")
                culture = culture.Parent;
            return culture.Name == "" ? "English" : culture.EnglishName.Split(' ')[0];
        }
    }

    /// <summary>A random device id, stored in the data folder.</summary>
    public static string Id
    {
        get
        {
            if (_id?.Folder == App.DataFolder)
                return _id.Value.Text;
            _id = (App.DataFolder, DeviceId.ReadOrMake(App.DataFolder));
            return _id.Value.Text;
        }
    }
    private static (string Folder, string Text)? _id;

    /// <summary>Whether the data folder's drive has at least 1 MB free. True if that can't be determined.</summary>
    public static bool HasRoom
    {
        get
        {
            try
            {
                return new DriveInfo(App.DataFolder).AvailableFreeSpace >= 1 << 20;
            }
            catch (Exception unknown) when (unknown is IOException or UnauthorizedAccessException or ArgumentException)
            {
                return true;
            }
        }
    }

    /// <summary>Size of the whole screen in pixels.</summary>
    public static (int Width, int Height) Display =>
        App.IsHeadless
            ? (Screen.Width, Screen.Height)
            : (Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()), Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()));

    public static string Clipboard
    {
        get => App.IsHeadless ? field : Raylib.GetClipboardText_();
        set
        {
            field = value;
            if (!App.IsHeadless)
                Raylib.SetClipboardText(value);
        }
    } = "";

    /// <summary>Opens a page in the browser; nothing but http and https.</summary>
    public static bool OpenLink(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? link) || link.Scheme is not ("http" or "https"))
        {
            Log.Warning($"\"{address}\" is no link to a page");
            return false;
        }
        Log.Info($"Opening {link.AbsoluteUri}");
        if (App.IsHeadless)
            return true;
        try
        {
            Process.Start(new ProcessStartInfo(link.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Exception failure)
        {
            Log.Warning($"No browser opens: {failure.Message}");
            return false;
        }
    }
}
