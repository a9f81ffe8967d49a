namespace Grimwall;

/// <summary>
/// An object pool with one container of inactive copies per name. Callers reparent the copy they take.
/// </summary>
public sealed class ObjectPooler : Component
{
    public const string BLOOD_PREFAB_NAME = "Blood_hit";

    private static ObjectPooler? _instance;
    private readonly Dictionary<string, Node> _pooledObjectsParents = [];

    protected override void OnWake()
    {
        if (_instance.IsAlive())
        {
            Node.Destroy();
            return;
        }
        _instance = this;
        foreach (Node container in Node.Children)
            _pooledObjectsParents.Add(container.Name, container);
    }

    /// <summary>
    /// Returns an activated copy, made from prefix + name if the pool is empty; null if there is no such template.
    /// </summary>
    public static Node? GetPoolTransform(string name, string prefix)
    {
        Node? copy = GetPoolTransformOrNull(name) ?? AddObjectToContainers(name, prefix + name);
        if (copy is not null)
            copy.Active = true;
        return copy;
    }

    /// <summary>Returns a pooled copy, still inactive; null when the pool has none.</summary>
    public static Node? GetPoolTransformOrNull(string name) =>
        _instance.Alive()?._pooledObjectsParents.GetValueOrDefault(name) is { Children: [var first, ..] }
            ? first
            : null;

    public static Node? AddObjectToContainers(string name, string path) =>
        PrefabLoader
            .LoadObject<Template>(path)
            ?.Instantiate(
                Container(name),
                copy =>
                {
                    copy.Name = name;
                    copy.Active = false;
                }
            );

    public static Node CreateContainer(string name) =>
        _instance!._pooledObjectsParents[name] = new(name, _instance.Node);

    public static void ReturnToPool(Node copy) => ReturnToPool(copy, copy.Name);

    public static void ReturnToPool(Node copy, string name)
    {
        copy.SetParent(Container(name));
        copy.Active = false;
    }

    /// <summary>The container for a name. Null in a scene without a pool: copies are then scene roots.</summary>
    private static Node? Container(string name)
    {
        if (_instance.Alive() is not { } pooler)
            return null;
        return pooler._pooledObjectsParents.GetValueOrDefault(name) ?? CreateContainer(name);
    }
}
