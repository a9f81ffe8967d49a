namespace Rooms;

// Writing the properties of the room and its players.
public sealed partial class RoomClient
{
    /// <summary>
    /// The server undoes what this player may not write. Outside a room the local player's are kept for the next one.
    /// </summary>
    public void SetProperties(RoomPlayer player, Dictionary<string, object> changes)
    {
        changes = Checked(changes, _playerProperties);
        if (player.ActorNumber == 0)
        {
            if (!player.IsLocal)
                return;
            var all = new Dictionary<string, object>(player.Table.Values);
            foreach ((string key, object value) in changes)
                all[key] = value;
            player.Table.Reset(all);
            return;
        }
        WriteProperties(player.ActorNumber, player.Table, changes);
        _ownNotices.Add(() => Notify(listener => listener.OnPlayerPropertiesChanged([player, changes])));
    }

    public void SetRoomProperties(Dictionary<string, object> changes)
    {
        if (Room == null)
            return;
        changes = Checked(changes, _roomProperties);
        WriteProperties(0, Room.Table, changes);
        _ownNotices.Add(() => Notify(listener => listener.OnRoomPropertiesChanged(changes)));
    }

    /// <summary>A copy that holds what the others will read: enums as their numbers.</summary>
    private Dictionary<string, object> Checked(
        Dictionary<string, object> changes,
        IReadOnlyDictionary<string, SharedProperty> known
    )
    {
        var plain = changes.ToDictionary(change => change.Key, change => Values.Plain(change.Value)!);
        foreach ((string key, object value) in plain)
        {
            if (known.GetValueOrDefault(key).Type != value?.GetType())
                Log($"property \"{key}\" can't be {value} ({value?.GetType()}): the room will refuse it");
        }
        return plain;
    }

    private void WriteProperties(int actor, SharedTable table, Dictionary<string, object> changes)
    {
        _out.Start(Message.Properties).Write((ushort)actor);
        Values.WriteTable(_out, changes);
        table.Write(changes);
        Send();
    }

    /// <summary>Counts on where others count too: no point is lost when two score at once.</summary>
    public void AddToRoomProperty(string key, int amount)
    {
        if (Room == null)
            return;
        _out.Start(Message.Add).Write(key);
        _out.Write(amount);
        Room.Table.Write(new() { [key] = amount }, adds: true);
        Send();
        var changes = new Dictionary<string, object> { [key] = Room.Properties[key] };
        _ownNotices.Add(() => Notify(listener => listener.OnRoomPropertiesChanged(changes)));
    }
}
