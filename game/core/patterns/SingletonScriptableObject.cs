namespace Grimwall;

/// <summary>Base of a settings asset that is loaded once, by the name of its class.</summary>
public abstract class SingletonScriptableObject<T> : Asset
    where T : SingletonScriptableObject<T>
{
    private static T? _instance;

    public static T? Instance => _instance ??= PrefabLoader.LoadObject<T>($"ScriptableObject/{typeof(T).Name}");
}
