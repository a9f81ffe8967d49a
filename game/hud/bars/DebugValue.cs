using System.Globalization;

namespace Grimwall;

/// <summary>Shows a bar's exact value beside it, in debug builds.</summary>
internal static class DebugValue
{
    private static bool IsOn => GameSettings.Settings.isDebug;

    public static void Prepare(Label? label)
    {
        if (label.IsAlive())
            label.Node.Active = IsOn;
    }

    public static void Show(Label? label, float value)
    {
        if (IsOn && label.IsAlive())
            label.Text = value.ToString("F", CultureInfo.InvariantCulture);
    }
}
