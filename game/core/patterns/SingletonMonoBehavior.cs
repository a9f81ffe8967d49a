/*
 * Gives each component type T one shared instance, with static state kept separately per T.
 * Reading Instance calls CreateInstance until Instantiated is set; that keeps the first component
 * found or makes a node for a new one. OnWake removes later duplicates, and OnDestroy of the kept
 * instance blocks any re-creation through Destroyed.
 */
using System.Reflection;

namespace Grimwall;

/// <summary>
/// Base of a singleton component: found in the scene, else created. Once destroyed, its instance is null for the rest
/// of the run, so use it only for components that persist.
/// </summary>
public abstract class SingletonMonoBehavior<T> : Component
    where T : SingletonMonoBehavior<T>, new()
{
    private static T? _instance;

    /// <summary>Survives scene loads.</summary>
    public bool Persistent;

    public static bool Instantiated { get; set; }
    public static bool Destroyed { get; set; }

    public static T? Instance
    {
        get
        {
            if (!Instantiated)
                CreateInstance();
            return _instance.Alive();
        }
    }

    public static void CreateInstance()
    {
        // Without this, a late read of Instance, such as during shutdown, would build a new node.
        if (Destroyed)
            return;
        List<T> found = Node.FindAll<T>();
        if (found.Count > 1)
        {
            ZQDebug.LogWarning(
                $"There is more than one instance of Singleton of type \"{typeof(T).FullName}\". Keeping the first one. Destroying the others.",
                LogContext.General
            );
            foreach (T other in found.Skip(1))
                other.Node.Destroy();
        }
        if (found.Count > 0)
            _instance = found[0];
        else if (Make() is { } node)
            _instance = _instance.Alive() ?? node.Get<T>() ?? node.Add<T>();
        else
            return;
        Instantiated = true;
    }

    /// <summary>
    /// Returns the named template's copy, or an empty node named after the type when the attribute
    /// or its name is missing. Null means the template failed to load; Instantiated then stays
    /// false, so the next read tries again.
    /// </summary>
    private static Node? Make()
    {
        if (typeof(T).GetCustomAttribute<PrefabAttribute>()?.Name is not { Length: > 0 } name)
            return new(typeof(T).FullName!);
        if (PrefabLoader.LoadObject<Template>(name) is { } template)
            return template.Instantiate(before: node => node.Name = name);
        Log.Error($"Could not find Prefab \"{name}\" on Resources for Singleton of type \"{typeof(T)}\".");
        return null;
    }

    protected override void OnWake()
    {
        // Must be read before CreateInstance, which can set _instance.
        bool first = !_instance.IsAlive();
        if (first && Persistent)
            CreateInstance();
        if (Persistent)
            Node.Root.Persistent = true;
        if (!first && !ReferenceEquals(this, _instance))
            Node.Destroy();
    }

    protected override void OnDestroy()
    {
        // A duplicate being destroyed must not mark the singleton as gone.
        if (ReferenceEquals(this, _instance))
        {
            Destroyed = true;
            Instantiated = false;
        }
    }
}
