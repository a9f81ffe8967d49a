namespace Grimwall;

/// Base of a singleton that is created on first use.
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new();

    /// Drops the instance; the next access creates a new one.
    public void Destroy() => _instance = null;
}
