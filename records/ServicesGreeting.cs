using Rooms;

namespace Records;

/// <summary>
/// What our services answer to a game's probe, and no other program does. It names the protocol of their rooms: a game
/// with another one can't play there.
/// </summary>
public static class ServicesGreeting
{
    private const string Name = "Grimwall services";

    /// <summary>Services with this protocol answer with their name alone.</summary>
    private const int Unnamed = 0x47520003;

    public static string Own { get; } = RoomServer.Protocol == Unnamed ? Name : $"{Name} {RoomServer.Protocol}";

    /// <summary>The protocol that an answer names; null for the answer of another program.</summary>
    public static int? ProtocolIn(string? answer)
    {
        if (answer == Name)
            return Unnamed;
        return answer?.Split(Name + " ") is ["", string number] && int.TryParse(number, out int protocol)
            ? protocol
            : null;
    }
}
