namespace BotLogic;

internal static class Values
{
    /// <summary>The value for the name; the default if the name isn't declared or has no value.</summary>
    public static T? Of<T>(string[] names, string name, T[] values)
    {
        int index = Array.IndexOf(names, name);
        return index >= 0 && index < values.Length ? values[index] : default;
    }
}
