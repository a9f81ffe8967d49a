/// <summary>
/// A fake remote player: a bare room client that sends what the test asks and records what it receives.
/// </summary>
public sealed class Neighbour : INetworkObject
{
    private readonly RoomClient _client = new(Records.RoomProperties.Room, Records.RoomProperties.Player);
    private readonly Dictionary<int, View> _seen = [];
    public readonly List<string> Heard = [];

    /// <summary>His own character, as he knows it.</summary>
    public View Body { get; }

    public Neighbour(Hub hub, int team = 2, short character = 1)
    {
        NetworkTypes.Register(_client);
        _client.SetName("Ben");
        _client.Create = view =>
        {
            view.Object = this;
            _seen[view.Id] = view;
        };
        _client.Connect(hub, "1");
        _client.Pump();
        _client.SetProperties(
            _client.LocalPlayer,
            new()
            {
                ["Character"] = character,
                ["Character_Head"] = (short)11,
                ["Character_Body"] = (short)16,
                ["Team"] = team,
            }
        );
        _client.JoinRoom("yard");
        _client.Pump();
        Body = _client.Instantiate("Player", new(0, 0, 4), Quaternion.Identity);
        Pump();
    }

    /// <summary>Writes the state of all that he controls. By default nothing moves.</summary>
    public Action<MessageWriter> State = state =>
    {
        state.Write(false);
        state.Write(false);
    };

    public RoomClient Client => _client;
    public int Number => _client.LocalPlayer.ActorNumber;

    public void Pump()
    {
        for (int i = 0; i < 3; i++)
        {
            _client.Pump();
            Loop.Run(0.04f);
        }
    }

    /// <summary>On the character with that view.</summary>
    public void Call(int view, string name, params object?[] arguments)
    {
        _seen[view].Call(name, To.Others, arguments);
        Pump();
    }

    public void Leave() => _client.Disconnect();

    void INetworkObject.OnCall(string name, object?[] arguments, RoomPlayer sender) => Heard.Add(name);

    /// <summary>States go out by the real clock, twenty times a second.</summary>
    public void SendState()
    {
        Thread.Sleep(60);
        Pump();
    }

    void INetworkObject.WriteState(MessageWriter state) => State(state);

    void INetworkObject.ReadState(MessageReader state, double time) { }

    void INetworkObject.Remove() { }
}
