namespace Grimwall;

/// One object of a kind, made when it is first asked for.
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ??= new();

    /// The next one who asks gets a new one.
    public void Destroy() => _instance = null;
}
