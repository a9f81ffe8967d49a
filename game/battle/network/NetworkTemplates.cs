namespace Grimwall;

/// <summary>
/// Who may instantiate which template in a room, and how many at a time. What a peer instantiates against this list is
/// not made here. Every template with a <see cref="NetworkView"/> has a line.
/// </summary>
public static class NetworkTemplates
{
    /// <summary>Whether it has to be a room object; null if it may be either.</summary>
    private readonly record struct Right(bool? IsRoomObject, int Most);

    /// <summary>Seconds for which the longest effect outlasts the thing that has exploded.</summary>
    private const float AFTERMATH = 10;

    private static readonly Dictionary<string, Right> Rights = new()
    {
        ["BattleEvents"] = Master(most: 1),
        ["BattlePoolBots"] = Master(most: 1),
        ["SceneBonusController"] = Master(most: 1),
        ["SceneObjectSynchronizator"] = Master(most: 1),
        ["PointCapture/CapturePointEffect"] = Master(most: 3),
        ["Pickups/Pickups"] = Master(most: 16),
        ["Bot"] = Master(most: 64),
        [InsanityPoolBots.TEMPLATE_NAME] = Master(most: 64),
        [InsanityPoolBots.TEMPLATE_LEGENDARY_NAME] = Master(most: 64),

        [PlayerCreator.PLAYER_PREFAB] = AnyMember(most: 1),
        ["HeadHuntToken"] = AnyMemberOrMaster(most: 128),

        [PrefabLoader.EXPLOSIVE_PROJECTILE + "ClaymoreMine"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "ForceShield"] = AnyMember(most: 4),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_EMP"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Frag"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Smoke"] = AnyMember(most: 4),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "HealerSphere"] = AnyMember(most: 4),
    };

    private static readonly Queue<(View View, double Until)> LatelyThrown = [];

    /// <summary>Only as a room object, which the server takes from nobody but the master.</summary>
    private static Right Master(int most) => new(IsRoomObject: true, most);

    /// <summary>As the member's own object, which goes when he leaves.</summary>
    private static Right AnyMember(int most) => new(IsRoomObject: false, most);

    /// <summary>As the member's own object, and as a room object from the master.</summary>
    private static Right AnyMemberOrMaster(int most) => new(IsRoomObject: null, most);

    public static bool IsListed(string template) => Rights.ContainsKey(template);

    /// <summary>
    /// True if the view's creator may have it, beside those of its template that he has already. What he has just thrown
    /// counts for a while even if it is gone, because its cloud or fire is still there.
    /// </summary>
    public static bool Allows(View view)
    {
        if (!Rights.TryGetValue(view.Template, out Right right))
            return false;
        if (right.IsRoomObject is { } hasToBe && hasToBe != view.IsRoomObject)
            return false;
        while (LatelyThrown.TryPeek(out var oldest) && oldest.Until < Clock.RealTime)
            LatelyThrown.Dequeue();
        if (view.Template.StartsWith(PrefabLoader.EXPLOSIVE_PROJECTILE, StringComparison.Ordinal))
            LatelyThrown.Enqueue((view, Clock.RealTime + AFTERMATH));
        int count = Network
            .Client.Views.Union(LatelyThrown.Select(thrown => thrown.View))
            .Count(other => other.Template == view.Template && other.CreatorNumber == view.CreatorNumber);
        return count <= right.Most;
    }
}
