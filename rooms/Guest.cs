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

    // what is left of this guest's allowance, and when it was last topped up
    internal double Messages = Hub.MessageBurst;
    internal double Bytes = Hub.ByteBurst;
    internal double AllowanceTime;

    internal abstract void Send(ReadOnlySpan<byte> message, bool reliable);
    internal abstract void Expel(string why);
}
