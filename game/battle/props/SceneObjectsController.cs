/*
 * Gives a map's breakable props their ids and routes their destruction through the room. A prop
 * calls DestroyObject, SceneObjectSynchronizator sends the id to all clients, and there
 * DestroyObjectOthers finds the prop by that id and breaks it. OnWake also sees to it that the
 * synchronizator exists and listens for newcomers, who are told what is already broken.
 */
namespace Grimwall;

/// <summary>The registry of a map's props that break.</summary>
public sealed class SceneObjectsController : Component
{
    /// <summary>A hit lies on its prop. One that is reported farther away, in metres, is moved to the prop's middle.</summary>
    private const float FARTHEST_HIT = 2;

    [FromTemplate]
    private Node? _parentSceneObjects;
    private readonly Dictionary<int, SceneObject> listSceneObjects = [];

    public static SceneObjectsController? Instance
    {
        get => field.Alive();
        private set;
    }

    public int Count => listSceneObjects.Count;

    protected override void OnWake()
    {
        Instance = this;
        if (_parentSceneObjects is null)
            return;
        // Ids come first, since the registry below uses them as keys.
        Calculate();
        foreach (SceneObject prop in _parentSceneObjects.GetAllBelow<SceneObject>())
        {
            prop.Init(this);
            listSceneObjects[prop.ID] = prop;
        }
        StartRoutine(Network.CreateOnce(() => SceneObjectSynchronizator.Instance is not null, CreateSynchronizator));
        Events.OnPhotonPlayerConnected += OnPlayerConnected;
    }

    protected override void OnDestroy() => Events.OnPhotonPlayerConnected -= OnPlayerConnected;

    private static void CreateSynchronizator() =>
        Network.InstantiateRoomObject("SceneObjectSynchronizator", Vector3.Zero, Quaternion.Identity);

    /// <summary>Numbers the props in the order of the scene, which is the same on every client.</summary>
    public void Calculate()
    {
        // Inactive props are numbered too, so an id doesn't depend on which props are shown at the
        // moment.
        int id = 0;
        foreach (SceneObject prop in _parentSceneObjects!.GetAllBelow<SceneObject>(inactive: true))
            prop.ID = id++;
    }

    public void DestroyObject(int id, Vector3 point, Vector3 direction) =>
        SceneObjectSynchronizator.Instance?.SendDestroyObject(id, point, direction);

    public void DestroyObjectOthers(int id, Vector3 point, Vector3 direction)
    {
        // An id that isn't registered is ignored.
        if (!listSceneObjects.TryGetValue(id, out SceneObject? prop))
            return;
        // A hit reported 5 m away is replaced by a point half a metre above the prop's origin.
        bool isOnProp = Vector3.Distance(point, prop.Node.Position) <= FARTHEST_HIT;
        prop.Destroy(isOnProp ? point : prop.Node.Position + Vector3.UnitY / 2, direction);
    }

    public void DestroyObjectImmediately(int id) => listSceneObjects.GetValueOrDefault(id)?.DestroyImmediately();

    public void OnPlayerConnected(RoomPlayer player)
    {
        if (!Network.Client.IsMaster)
            return;
        // The master alone answers, because the receiver drops a list from anybody else. The
        // newcomer hides these props without debris.
        int[] broken = [.. listSceneObjects.Values.Where(prop => prop.Destroyed).Select(prop => prop.ID)];
        SceneObjectSynchronizator.Instance?.SendDestroyObjectsImmediately(broken, player);
    }
}
