namespace Grimwall;

/// <summary>All parts of the game's settings, by their class.</summary>
public sealed class Configuration : SingletonScriptableObject<Configuration>
{
    [FromTemplate]
    private List<ConfigBase> _configRefs = [];

    public static T Get<T>()
        where T : ConfigBase, new() => (Instance ?? new()).GetInternal<T>();

    /// <summary>
    /// Returns the first settings of that type; logs an error and returns defaults when there are none.
    /// </summary>
    public T GetInternal<T>()
        where T : ConfigBase, new()
    {
        foreach (ConfigBase part in _configRefs)
            if (part is T found)
                return found;
        Log.Error($"Configuration Error: can't find any {typeof(T).Name}");
        return new();
    }
}
