namespace Grimwall;

/// <summary>An object pool for effects and markers. Copies with a time to live return to it by themselves.</summary>
public sealed class GameObjectPool : Component
{
    public sealed class PoolablePrefab
    {
        /// <summary>The template's path, which is also the name of every copy.</summary>
        public string PrefabName = "";

        /// <summary>Seconds until a copy returns to the pool; 0 for no limit.</summary>
        public double TimeToLive;
        public int PrewarmCount;
        internal readonly Queue<QueueItem> sleepingGameObjects = new();
        internal readonly Queue<QueueItem> activeGameObjects = new();
    }

    internal sealed class QueueItem(Node gameObject)
    {
        /// <summary>
        /// When the copy expires, in Unix seconds of the local clock; 0 when it isn't timed or was handed back.
        /// </summary>
        public long destroyTime;
        public readonly Node gameObject = gameObject;
    }

    private static readonly Dictionary<string, PoolablePrefab> _pool = [];
    private static Node? _container;

    [FromTemplate]
    private PoolablePrefab[] _poolablePrefabs = [];

    /// <summary>Templates to register for networked instantiation.</summary>
    [FromTemplate]
    private List<Template> _networkObjects = [];

    protected override void OnWake()
    {
        _container = Node;
        _pool.Clear();
        foreach (PoolablePrefab prefab in _poolablePrefabs)
        {
            _pool.Add(prefab.PrefabName, prefab);
            for (int i = 0; i < prefab.PrewarmCount; i++)
                AddItemToSleepingPool(prefab.PrefabName);
        }
        foreach (Template template in _networkObjects)
            Network.Templates.TryAdd(template.Name, template);
    }

    /// <summary>Takes a copy with its template's time to live; null when there is no such template.</summary>
    public static Node? GetObjectFromPool(string name) => GetObjectFromPoolInternal(name, -1);

    public static Node? GetObjectFromPool(string name, float lifetime) => GetObjectFromPoolInternal(name, lifetime);

    /// <summary>Returns a copy to the pool early. Call it at most once for each time the copy was taken.</summary>
    public static void PushBackGameObject(Node? copy) => PushBackGameObjectInternal(copy);

    private static Node? GetObjectFromPoolInternal(string name, float lifetime)
    {
        if (_pool.TryGetValue(name, out PoolablePrefab? prefab))
        {
            // some went with a scene or with what they hung on
            while (prefab.sleepingGameObjects.TryPeek(out QueueItem? item) && !item.gameObject.IsAlive())
                prefab.sleepingGameObjects.Dequeue();
        }
        if (prefab is not { sleepingGameObjects.Count: > 0 } && !AddItemToSleepingPool(name))
            return null;
        return GetItemFromSleepingPool(name, lifetime);
    }

    private static bool AddItemToSleepingPool(string name)
    {
        if (PrefabLoader.LoadObject<Template>(name) is not { } template)
            return false;
        Node copy = template.Instantiate(
            _container.Alive(),
            node =>
            {
                node.Name = name;
                node.Active = false;
            }
        );
        if (!_pool.TryGetValue(name, out PoolablePrefab? prefab))
            _pool[name] = prefab = new();
        prefab.sleepingGameObjects.Enqueue(new(copy));
        return true;
    }

    private static Node GetItemFromSleepingPool(string name, double lifetime)
    {
        PoolablePrefab prefab = _pool[name];
        QueueItem item = prefab.sleepingGameObjects.Dequeue();
        if (lifetime <= 0)
            lifetime = prefab.TimeToLive;
        if (lifetime > 0)
        {
            item.destroyTime = Clock.Now.AddSeconds(lifetime).ToUnixTime();
            prefab.activeGameObjects.Enqueue(item);
        }
        item.gameObject.Active = true;
        return item.gameObject;
    }

    protected override void OnFrame()
    {
        long now = Clock.Now.ToUnixTime();
        foreach (PoolablePrefab prefab in _pool.Values)
            while (prefab.activeGameObjects.TryPeek(out QueueItem? item) && now >= item.destroyTime)
                PushActiveItemToSleepItemsQueue(prefab);
    }

    private static void PushActiveItemToSleepItemsQueue(PoolablePrefab prefab)
    {
        QueueItem item = prefab.activeGameObjects.Dequeue();
        if (!item.gameObject.IsAlive())
            return;
        item.gameObject.Active = false;
        item.gameObject.SetParent(_container.Alive());
        prefab.sleepingGameObjects.Enqueue(item);
    }

    private static void PushBackGameObjectInternal(Node? copy)
    {
        if (!copy.IsAlive() || !_container.IsAlive())
            return;
        copy.Active = false;
        copy.SetParent(_container);
        if (!_pool.TryGetValue(copy.Name, out PoolablePrefab? prefab))
            return;
        foreach (QueueItem item in prefab.activeGameObjects)
        {
            if (!ReferenceEquals(item.gameObject, copy))
                continue;
            item.destroyTime = 0;
            return;
        }
        prefab.sleepingGameObjects.Enqueue(new(copy));
    }
}
