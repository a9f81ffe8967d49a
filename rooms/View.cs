using System.Numerics;

namespace Rooms;

/// <summary>Who runs a call.</summary>
public enum To : byte { All, Others, Owner }

/// <summary>What the game makes of a view: the object that the others see too.</summary>
public interface INetworkObject
{
    void OnCall(string name, object?[] arguments, RoomPlayer sender);
    void WriteState(MessageWriter state);
    void ReadState(MessageReader state, double time);
    void Remove();
}

/// <summary>An object that everybody in the room has. Room objects belong to the room and are driven by whoever is master.</summary>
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

    /// <summary>Nobody for the room's objects.</summary>
    public RoomPlayer? Owner { get; internal init; }

    public bool IsRoomObject => Id <= Limits.RoomViews;
    public bool IsMine => IsRoomObject ? _client.IsMaster : Owner == _client.LocalPlayer;

    /// <summary>Set by the game, before the object wakes.</summary>
    public INetworkObject? Object { get; set; }

    internal (int Sender, ushort Number) LastState;

    /// <summary>Calls a method of this object on other machines; where the target includes this one, it runs before the call returns.</summary>
    public void Call(string name, To target, params object?[] arguments) => _client.Call(this, name, target, arguments);
    public void Call(string name, RoomPlayer target, params object?[] arguments) => _client.Call(this, name, target, arguments);
}
