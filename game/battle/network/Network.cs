using System.Numerics;

namespace Grimwall;

/// The game's end of the rooms service, and the objects that everybody in the room has.
public static class Network
{
    /// Asked for templates by name before the content is.
    public static readonly Dictionary<string, Template> Templates = [];

    public static RoomClient Client { get; } = new(Records.RoomProperties.Room, Records.RoomProperties.Player)
    {
        Create = Create,
        Listeners = PropManager.Listeners(),
        Log = line => Log.Warning($"Rooms: {line}"),
        OfflineClock = () => Clock.RealTime,
        GoingOffline = () => NetworkTypes.Register(),      // start-up without a server leaves it out
    };

    /// Who sent the call that is running.
    public static RoomPlayer Caller { get; internal set; } = Client.LocalPlayer;

    /// The room's clock in steps of 100 ns, for moments that players compare.
    public static long Ticks => (long)(Client.Time * TimeSpan.TicksPerSecond);

    static Network() => new Node("Network") { Persistent = true }.Add<Pump>();

    /// An object of the local player: gone for everybody when he leaves.
    public static Node Instantiate(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        ((NetworkView)Client.Instantiate(template, position, rotation, data).Object!).Node;

    /// An object of the room, which whoever is master drives. Only the master makes one, others get nothing.
    public static Node? InstantiateRoomObject(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        (Client.InstantiateRoomObject(template, position, rotation, data)?.Object as NetworkView)?.Node;

    /// Ends it for everybody; its owner's right, or the master's for the room's objects.
    public static void Destroy(Node node)
    {
        if (node.Get<NetworkView>()?.View is { } view) Client.Destroy(view);
    }

    private static void Create(View view)
    {
        Template? template = Templates.GetValueOrDefault(view.Template) ?? Content.Load<Template>(view.Template);
        template?.Instantiate(view.Position, view.Rotation, null, node =>
        {
            if (node.Get<NetworkView>() is { } made) made.Bind(view);
            else node.Destroy();        // anybody in the room can name any template
        });
    }

    private sealed class Pump : Component
    {
        private bool _waiting;

        protected override void OnFrame()
        {
            Client.Pump();
            if (_waiting || !IsUnderWay) return;
            _waiting = true;
            Tasks.BeginOutside();
            Wait();
        }

        private static bool IsUnderWay => Client.State is RoomState.Connecting or RoomState.Entering or RoomState.Leaving;

        /// Answers take real time: without a window the game's clock stands still for them.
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
