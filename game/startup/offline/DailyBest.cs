namespace Grimwall;

/// <summary>A best score that is kept in the preferences and lasts for the day, as the server counts days.</summary>
public sealed class DailyBest(string valueKey, string dateKey)
{
    private static PreferenceStore Store => Preferences.Protected;
    private static string Today => ServerClock.Today.Ticks.ToString();

    private string ValueKey => KnownStore.KeyFor(valueKey);
    private string DateKey => KnownStore.KeyFor(dateKey);

    public int Value => Store.GetText(DateKey) == Today ? Store.GetInt(ValueKey) : 0;

    public void Raise(int points)
    {
        Store.Set(ValueKey, Math.Max(Value, points));
        Store.Set(DateKey, Today);
    }
}
