/*
 * Runs parameterless void methods by name on the components of one node. Make collects the
 * delegates through Find when a name first comes up and afterwards runs them from its cache. Names
 * without a match are skipped silently.
 */
namespace Engine;

/// <summary>Calls methods by name on a node's components, and caches the lookups.</summary>
internal sealed class Calls(Node node)
{
    private readonly Dictionary<string, Action[]> _found = [];
    private int _components;

    public void Make(string method)
    {
        if (node.Components.Count != _components)
        {
            // The delegates are bound to component instances, so they are dropped when the number
            // of components changes.
            _found.Clear();
            _components = node.Components.Count;
        }
        // An empty result is cached too, which spares the next call the reflection.
        if (!_found.TryGetValue(method, out Action[]? actions))
            _found[method] = actions = [.. node.Components.Select(c => Find(c, method)).OfType<Action>()];
        foreach (Action action in actions)
        {
            try
            {
                action();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, node);
            }
        }
    }

    private static Action? Find(Component component, string method)
    {
        const System.Reflection.BindingFlags own =
            System.Reflection.BindingFlags.Instance
            | System.Reflection.BindingFlags.Public
            | System.Reflection.BindingFlags.NonPublic
            | System.Reflection.BindingFlags.DeclaredOnly;
        // Searches from the most derived type upwards, so the nearest match wins. DeclaredOnly at
        // each level also finds private methods of base classes.
        for (Type? type = component.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            if (type.GetMethod(method, own, []) is { } found && found.ReturnType == typeof(void))
                return found.CreateDelegate<Action>(component);
        return null;
    }
}
