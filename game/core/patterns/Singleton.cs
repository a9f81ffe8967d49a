namespace Grimwall;

/// <summary>Base of a singleton that is created on first use.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new();

    /// <summary>Drops the instance; the next access creates a new one.</summary>
    public void Destroy() => _instance = null;
}
