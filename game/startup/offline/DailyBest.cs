namespace Grimwall;

/// <summary>A best score that is kept in the preferences and lasts for the day, as the server counts days.</summary>
public sealed class DailyBest(string valueKey, string dateKey)
{
    private static PreferenceStore Store => Preferences.Protected;
    private static string Today => ServerClock.Today.Ticks.ToString();

    public int Value => Store.GetText(dateKey) == Today ? Store.GetInt(valueKey) : 0;

    public void Raise(int points)
    {
        Store.Set(valueKey, Math.Max(Value, points));
        Store.Set(dateKey, Today);
    }
}
