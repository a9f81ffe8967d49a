/*
 * Ends the intro as skipped through IntroPlayer; the skip is logged unless the WatchFromSettings
 * flag is 1, which is then set back to 0.
 */
namespace Grimwall;

/// <summary>The intro's skip button.</summary>
public sealed class SkipCinematic : Component
{
    private const string WATCH_FROM_SETTINGS = "WatchFromSettings";

    [FromTemplate]
    private IntroPlayer _loader;

    public void OnSkipClick()
    {
        if (Preferences.Plain.GetInt(WATCH_FROM_SETTINGS) == 1)
            Preferences.Plain.Set(WATCH_FROM_SETTINGS, 0);
        else
            AnalyticsManager.LogEvent("PromoSkip");
        _loader.OnFinish(true);
        Node.Active = false;
    }
}
