namespace Rooms;

/// <summary>
/// A property that a room or each of its players shares: its type, and who may write it. Who creates the room or comes
/// into it brings the first values along.
/// </summary>
public readonly record struct SharedProperty(Type Type, Writer Writer);

public enum Writer
{
    /// <summary>Whoever creates the room. It never changes.</summary>
    Creator,

    /// <summary>The master, once.</summary>
    Master,

    /// <summary>The player whose property it is.</summary>
    Owner,

    /// <summary>The player whose property it is. The master gives it to whoever has none.</summary>
    OwnerOrMaster,

    Anybody,
}
