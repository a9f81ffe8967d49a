using System.Numerics;

namespace Rooms;

/// <summary>
/// An object replicated to every client in the room. Room objects are controlled by the current master.
/// </summary>
public sealed class View
{
    private readonly RoomClient _client;

    internal View(RoomClient client) => _client = client;

    public int Id { get; internal init; }
    public string Template { get; internal init; } = "";
    public Vector3 Position { get; internal init; }
    public Quaternion Rotation { get; internal init; }
    public object?[] Data { get; internal init; } = [];
    public int CreatorNumber { get; internal init; }

    /// <summary>The owning player, or null for a room object.</summary>
    public RoomPlayer? Owner { get; internal init; }

    public bool IsRoomObject => Id <= Limits.RoomViews;
    public bool IsMine => IsRoomObject ? _client.IsMaster : Owner == _client.LocalPlayer;

    /// <summary>Set by the game, before the object wakes.</summary>
    public INetworkObject? Object { get; set; }

    internal (int Sender, ushort Number) LastState;

    /// <summary>
    /// Calls a method of this object on other machines; where the target includes this one, it runs before the call
    /// returns, unless it is to come in order.
    /// </summary>
    public void Call(string name, To target, params object?[] arguments) => _client.Call(this, name, target, arguments);

    public void Call(string name, RoomPlayer target, params object?[] arguments) =>
        _client.Call(this, name, target, arguments);
}
