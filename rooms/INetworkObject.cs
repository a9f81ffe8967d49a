namespace Rooms;

/// <summary>
/// The game object behind a <see cref="View"/>: receives its remote calls and writes and reads its state.
/// </summary>
public interface INetworkObject
{
    void OnCall(string name, object?[] arguments, RoomPlayer sender);
    void WriteState(MessageWriter state);
    void ReadState(MessageReader state, double time);
    void Remove();
}
