/*
 * Looks up a window type's settings row; the first match wins, and a missing row gives null.
 */
namespace Grimwall;

public sealed class AllWindowsSettings : Asset
{
    public const string SETTINGS_PATH = "UI/Windows/Settings/AllWindowsSettings";
    public List<SingleWindowSettings> Settings = [];

    public SingleWindowSettings? GetWindowSettings(WindowType type) => Settings.Find(row => row.WindowType == type);
}
