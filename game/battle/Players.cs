namespace Grimwall;

/// The combatants of this battle.
public static class Players
{
    public static List<VirtualPlayer> AllPlayers { get; private set; } = [];

    public static VirtualPlayer? GetPlayer(int id) => AllPlayers.Find(player => player.Id == id);
}
