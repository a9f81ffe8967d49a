namespace Grimwall;

/// <summary>The game's connection to the rooms service; creates and destroys networked objects.</summary>
public static class Network
{
    /// <summary>Templates by name that take precedence over those in the content.</summary>
    public static readonly Dictionary<string, Template> Templates = [];

    public static RoomClient Client { get; } =
        new(Records.RoomProperties.Room, Records.RoomProperties.Player)
        {
            Create = Create,
            Listeners = PropManager.Listeners(),
            Log = line => Log.Warning($"Rooms: {line}"),
            OfflineClock = () => Clock.RealTime,
            GoingOffline = () => NetworkTypes.Register(Client!), // start-up without a server leaves it out
        };

    /// <summary>Who sent the call that is running.</summary>
    public static RoomPlayer Caller { get; internal set; } = Client.LocalPlayer;

    /// <summary>The room's clock in steps of 100 ns, for moments that players compare.</summary>
    public static long Ticks => (long)(Client.Time * TimeSpan.TicksPerSecond);

    static Network() => new Node("Network") { Persistent = true }.Add<Pump>();

    /// <summary>Creates a networked object owned by the local player. It is destroyed when he leaves.</summary>
    public static Node Instantiate(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        ((NetworkView)Client.Instantiate(template, position, rotation, data).Object!).Node;

    /// <summary>Creates a room object, which the master controls. Returns null on any other client.</summary>
    public static Node? InstantiateRoomObject(
        string template,
        Vector3 position,
        Quaternion rotation,
        params object?[] data
    ) => (Client.InstantiateRoomObject(template, position, rotation, data)?.Object as NetworkView)?.Node;

    /// <summary>
    /// A routine that has room objects made once for the room, by whoever is the master while they are missing.
    /// </summary>
    public static IEnumerator CreateOnce(Func<bool> exist, Action create)
    {
        const float interval = 0.25f;
        yield return Yielders.WaitMainPlayer;
        while (!exist())
        {
            yield return Yielders.WaitForSeconds(interval); // what the room holds already comes after the player
            if (!exist() && Client.InRoom && Client.IsMaster)
            {
                create();
                yield break;
            }
        }
    }

    /// <summary>
    /// Destroys a networked object on all clients. Only its owner may, or the master for a room object.
    /// </summary>
    public static void Destroy(Node node)
    {
        if (node.Get<NetworkView>()?.View is { } view)
            Client.Destroy(view);
    }

    private static void Create(View view)
    {
        bool isOwn = view.CreatorNumber == Client.LocalPlayer.ActorNumber;
        if (!isOwn && !NetworkTemplates.Allows(view))
            return;
        Template? template = Templates.GetValueOrDefault(view.Template) ?? Content.Load<Template>(view.Template);
        template?.Instantiate(
            view.Position,
            view.Rotation,
            null,
            node =>
            {
                if (node.Get<NetworkView>() is { } made)
                    made.Bind(view);
                else
                    node.Destroy();
            }
        );
    }

    private sealed class Pump : Component
    {
        private bool _waiting;

        protected override void OnFrame()
        {
            Client.Pump();
            if (_waiting || !IsUnderWay)
                return;
            _waiting = true;
            Tasks.BeginOutside();
            Wait();
        }

        /// <summary>Without a goodbye the others would wait ten seconds for a player who has gone.</summary>
        protected override void OnQuit() => Client.Disconnect();

        private static bool IsUnderWay =>
            Client.State is RoomState.Connecting or RoomState.Entering or RoomState.Leaving;

        /// <summary>In headless play, holds the game's clock until the pending replies arrive.</summary>
        private void Wait()
        {
            Client.Pump();
            if (IsUnderWay)
            {
                Tasks.Post(Wait);
                return;
            }
            _waiting = false;
            Tasks.EndOutside();
        }
    }
}
