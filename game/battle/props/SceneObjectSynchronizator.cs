namespace Grimwall;

/// <summary>The room object that carries the news of broken props.</summary>
public sealed class SceneObjectSynchronizator : NetworkComponent
{
    /// <summary>More than any map has: the limit while the map isn't there to be asked.</summary>
    private const int MOST_PROPS = 256;

    /// <summary>Props that are to be hidden as soon as the map is there.</summary>
    private readonly List<int> _objectsToDestroy = [];

    public static SceneObjectSynchronizator? Instance
    {
        get => field.Alive();
        private set;
    }

    protected override void OnWake()
    {
        Instance = this;
        Node.Persistent = true;
    }

    protected override void OnFrame()
    {
        if (SceneObjectsController.Instance is not { } props)
            return;
        foreach (int id in _objectsToDestroy)
            props.DestroyObjectImmediately(id);
        _objectsToDestroy.Clear();
    }

    public void SendDestroyObject(int id, Vector3 point, Vector3 direction) =>
        NetworkView.Call(nameof(DestroyObjectOthers), To.All, id, point, direction);

    public void SendDestroyObjectsImmediately(int[] ids, RoomPlayer player) =>
        NetworkView.Call(nameof(DestroyObjectsImmediately), player, ids);

    [RemoteCall]
    public void DestroyObjectOthers(int id, Vector3 point, Vector3 direction)
    {
        if (SceneObjectsController.Instance is { } props)
            props.DestroyObjectOthers(id, point, Space.Normal(direction));
        else if (_objectsToDestroy.Count < MOST_PROPS)
            _objectsToDestroy.Add(id);
    }

    [RemoteCall]
    public void DestroyObjectsImmediately(int[]? ids)
    {
        if (Network.Caller.IsMaster && ids?.Length <= (SceneObjectsController.Instance?.Count ?? MOST_PROPS))
            _objectsToDestroy.AddRange(ids);
    }
}
