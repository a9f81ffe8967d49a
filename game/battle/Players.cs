namespace Grimwall;

/// <summary>The combatants of this battle.</summary>
public static class Players
{
    /// <summary>Every combatant seen in this battle, including those who have left.</summary>
    public static List<VirtualPlayer> AllPlayers { get; private set; } = [];
    public static List<VirtualPlayer> CurrentPlayers { get; private set; } = [];

    /// <summary>The highest number of kills among those present.</summary>
    public static int MostKills
    {
        get
        {
            int most = 0;
            foreach (VirtualPlayer player in CurrentPlayers)
                most = Math.Max(most, player.kills);
            return most;
        }
    }

    /// <summary>Finds a combatant by actor number or bot id. A human's record is created on the first lookup.</summary>
    public static VirtualPlayer? GetPlayer(int roomPlayerID)
    {
        foreach (VirtualPlayer known in AllPlayers)
            if (known.Id == roomPlayerID)
                return known;
        if (Network.Client.FindPlayer(roomPlayerID) is not { } member)
        {
            ZQDebug.LogError($"Cant find photon player with id {roomPlayerID}", LogContext.General);
            return null;
        }
        VirtualPlayer player = VirtualPlayer.GetNewVirtualPlayer(member);
        AddPlayer(player);
        return player;
    }

    public static void AddPlayer(VirtualPlayer player)
    {
        AllPlayers.AddIfNotContains(player);
        CurrentPlayers.AddIfNotContains(player);
    }

    /// <summary>Removes the player from the current players; he stays in AllPlayers.</summary>
    public static void RemovePlayer(VirtualPlayer player) => CurrentPlayers.Remove(player);

    public static void ClearLists()
    {
        foreach (VirtualPlayer player in AllPlayers)
            player.Drop();
        AllPlayers = [];
        CurrentPlayers = [];
    }

    public static void ClearGonePlayers()
    {
        foreach (VirtualPlayer gone in AllPlayers.Except(CurrentPlayers).ToArray())
        {
            gone.Drop();
            AllPlayers.Remove(gone);
        }
    }

    /// <summary>Ranks all players best first; those who left come after those who stayed.</summary>
    public static void SortAllPlayers()
    {
        VirtualPlayer[] ranked =
        [
            .. AllPlayers
                .OrderBy(player => player.isLeave)
                .ThenByDescending(player => (int)(BattleController.TeamMode ? player.score : player.kills)),
        ];
        AllPlayers.Clear();
        AllPlayers.AddRange(ranked);
    }

    public static int ComparePlayersByParameter(int xValue, int yValue, bool xLeft, bool yLeft) =>
        PlayerComparer.ComparePlayersByParameter(xValue, yValue, xLeft, yLeft);
}
