namespace Grimwall;

/// <summary>
/// Who may instantiate which template in a room, and how many at a time. What a peer instantiates against this list is
/// not made here. Every template with a <see cref="NetworkView"/> has a line.
/// </summary>
public static class NetworkTemplates
{
    private readonly record struct Right(bool IsRoomObject, int Most);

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
        ["HeadHuntToken"] = AnyMember(most: 128),

        [PrefabLoader.EXPLOSIVE_PROJECTILE + "ClaymoreMine"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "ForceShield"] = AnyMember(most: 2),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_EMP"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Frag"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "Grenade_Smoke"] = AnyMember(most: 16),
        [PrefabLoader.EXPLOSIVE_PROJECTILE + "HealerSphere"] = AnyMember(most: 2),
    };

    /// <summary>Only as a room object, which the server takes from nobody but the master.</summary>
    private static Right Master(int most) => new(IsRoomObject: true, most);

    /// <summary>As the member's own object, which goes when he leaves.</summary>
    private static Right AnyMember(int most) => new(IsRoomObject: false, most);

    public static bool IsListed(string template) => Rights.ContainsKey(template);

    /// <summary>True if the view's creator may have it, beside those of its template that he has already.</summary>
    public static bool Allows(View view)
    {
        if (!Rights.TryGetValue(view.Template, out Right right) || right.IsRoomObject != view.IsRoomObject)
            return false;
        int count = Network.Client.Views.Count(other =>
            other.Template == view.Template && other.CreatorNumber == view.CreatorNumber
        );
        return count <= right.Most;
    }
}
