using System.Reflection;

namespace Grimwall;

/// <summary>Typed access to room and player properties, and a few helpers for the scene tree.</summary>
public static class PropManager
{
    private static readonly List<Node> Receivers = [];

    // ---- room and players

    /// <summary>Returns the default value if the player or the property is missing.</summary>
    public static T? GetPlayerProp<T>(RoomPlayer? player, string key)
    {
        if (player is null || !player.Properties.TryGetValue(key, out object? value))
            return default;
        if (Values.TryConvert(value, typeof(T), out object? converted))
            return (T?)converted;
        Log.Error($"PropManager Error GetPlayerProp<{typeof(T).Name}> ({key}):{value} - {value.GetType().Name}");
        return default;
    }

    public static void SetPlayerProp<T>(RoomPlayer player, string key, T value) =>
        SetPlayerProps(player, new() { [key] = value! });

    public static void SetPlayerProps(RoomPlayer player, Dictionary<string, object> props) =>
        Network.Client.SetProperties(player, props);

    /// <summary>Reads a property of the current room, or of the given lobby entry.</summary>
    public static T? GetRoomProp<T>(string key, RoomInfo? room = null)
    {
        room ??= Network.Client.Room;
        if (!Network.Client.Connected || room is null || !room.Properties.TryGetValue(key, out object? value))
            return default;
        if (Values.TryConvert(value, typeof(T), out object? converted))
            return (T?)converted;
        Log.Error($"PropManager Error GetRoomProp<{typeof(T).Name}>:{value} - {value.GetType().Name}");
        return default;
    }

    /// <summary>
    /// Counts that several players raise go through <see cref="RoomClient.AddToRoomProperty"/>, or points get lost.
    /// </summary>
    public static void SetRoomProp<T>(string key, T value, bool onlyMaster = false)
    {
        if (!onlyMaster || Network.Client.IsMaster)
            Network.Client.SetRoomProperties(new() { [key] = value! });
    }

    public static bool IsPlayerInMyTeam(RoomPlayer player) =>
        GetPlayerProp<int>(player, PhotonKeys.PLAYER_TEAM) == GlobalVariables.myTeam;

    /// <summary>
    /// Every <see cref="IRoomListener"/> on the object hears the room's notices until the object ends.
    /// </summary>
    public static void AddToPhotonMessageList(Node receiver)
    {
        if (!Receivers.Contains(receiver))
            Receivers.Add(receiver);
    }

    internal static IEnumerable<IRoomListener> Listeners()
    {
        Receivers.RemoveAll(receiver => !receiver.IsAlive());
        foreach (Node receiver in Receivers)
        {
            foreach (Component component in receiver.Components)
                if (component is IRoomListener listener)
                    yield return listener;
        }
    }

    // ---- scene

    public static Node? FindTransform(Node parent, string name) => parent.Find(name);

    public static void SetLayerRecursively(Node? node, int layer) => node.Alive()?.SetLayer(layer);

    public static void ActivateChildrens(Node parent, bool state)
    {
        foreach (Node child in parent.Children.ToArray())
            child.Active = state;
    }

    public static void DestroyAllChildren(Node? parent)
    {
        foreach (Node child in parent.Alive()?.Children.ToArray() ?? [])
            child.Destroy();
    }

    /// <summary>Instantiates the template under the parent, at the parent's position.</summary>
    public static Node? InstantiateGO(Template? template, Node parent) =>
        template?.Instantiate(
            parent,
            node =>
            {
                node.LocalPosition = default;
                node.LocalRotation = System.Numerics.Quaternion.Identity;
            }
        );

    public static void SendGlobalMessage(string text, float seconds = GlobalMessage.DEFAULT_TIME) =>
        GlobalMessage.instance.Alive()?.ShowMessage(text, seconds);

    /// <summary>A copy with copies of those of its parts that are of its own family; the rest is shared.</summary>
    public static T Clone<T>(T source)
        where T : class
    {
        Type type = source.GetType();
        object copy = Activator.CreateInstance(type, nonPublic: true)!;
        for (Type? level = type; level is not null; level = level.BaseType)
        {
            foreach (
                FieldInfo field in level.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
            {
                object? value = field.GetValue(source);
                bool ours =
                    field.FieldType is { IsClass: true, IsArray: false } && field.FieldType.Namespace == type.Namespace;
                field.SetValue(copy, ours && value is not null ? Clone(value) : value);
            }
        }
        return (T)copy;
    }
}
