namespace Rooms;

/// <summary>A client connected to a hub, through a socket or in the same process.</summary>
public abstract class Guest
{
    internal string Version = "";
    internal string UserId = "";
    internal string Name = "";
    internal Dictionary<string, object> Properties = [];
    internal HubRoom? Room;
    internal int Actor;

    // What this guest may send. A master with nine bots sends 15 kB a second, nearly all of it states.
    internal readonly Allowance Messages = new(burst: 3000, perSecond: 1000);
    internal readonly Allowance Bytes = new(burst: 500_000, perSecond: 50_000);

    internal abstract void Send(ReadOnlySpan<byte> message, bool reliable);
    internal abstract void Expel(string why);
}
