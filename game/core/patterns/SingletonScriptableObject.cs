namespace Grimwall;

/// Settings that lie under the name of their class.
public abstract class SingletonScriptableObject<T> : Asset where T : SingletonScriptableObject<T>
{
    private static T? _instance;

    public static T? Instance => _instance ??= PrefabLoader.LoadObject<T>($"ScriptableObject/{typeof(T).Name}");
}
