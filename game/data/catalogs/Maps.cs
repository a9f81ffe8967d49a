namespace Grimwall.Scripts.DataTransfer.NadirDataModel;

/// <summary>The map catalog; picks the map and mode of the next battle.</summary>
public sealed class Maps : BaseCatalog<BattleMap>
{
    /// <summary>The maps on which some mode is played: all but the test range's own.</summary>
    public IEnumerable<BattleMap> Playable => AllItems.Where(map => map.GetBattleModes().Length > 0);

    /// <summary>Picks a weighted random map for the mode; null when it has no maps.</summary>
    public static BattleMap? GetRandomMapByMode(BattleModeType mode)
    {
        List<BattleModeMap> rows = DB.BattleModeMaps.AllItems.FindAll(row => row.ModeId == (short)mode);
        ZQDebug.Log($"Get random map from {rows.Count} maps. Mode {mode}", LogContext.Photon);
        if (rows.Count == 0)
        {
            Log.Error($"MAPS: No map for mode {mode}");
            return null;
        }
        if (rows.Count == 1)
            return DB.Maps.GetItem(rows[0].MapId);

        var maps = new List<BattleMap>();
        foreach (BattleModeMap row in rows)
        {
            if (DB.Maps.TryGetItem(row.MapId, out BattleMap? map))
                maps.Add(map);
            else
                Log.Error($"Maps Error: Can't find map with id: {row.MapId}");
        }
        int number = Dice.Shared.Next(Math.Max(maps.Sum(map => map.Weight), 0)),
            sum = 0;
        foreach (BattleMap map in maps)
        {
            sum += map.Weight;
            if (sum <= number)
                continue;
            ZQDebug.Log(
                $"Select random map {map.Name}, with weight {map.Weight}, random number was {number}",
                LogContext.Photon
            );
            return map;
        }
        return maps.FirstOrDefault();
    }

    /// <summary>
    /// Picks the next map of the fixed sequence for a new player's first battles; false once it is over.
    /// </summary>
    public bool GetNextMapInQueue(out BattleMap? map, out BattleModeType mode)
    {
        map = null;
        mode = BattleModeType.Undefined;
        string? queue = DB.Config.GetValue<string>("MapsQueue", null!);
        if (string.IsNullOrEmpty(queue))
            return false;
        string[] names;
        try
        {
            names = Json.Read<string[]>(queue) ?? [];
        }
        catch (System.Text.Json.JsonException failure)
        {
            Log.Error("MapsQueue can't be read: " + failure.Message);
            return false;
        }
        int played = Statistics.TotalBattlesPlayed;
        if (played >= names.Length)
            return false;
        map = GetItemByName(names[played]);
        if (map is null)
            return false;
        mode = GetModeWithAvailableLevel(map);
        return true;
    }

    /// <summary>Picks a random mode of the map that the player's level has unlocked.</summary>
    public static BattleModeType GetModeWithAvailableLevel(BattleMap map)
    {
        var modes = new List<BattleMode>();
        foreach (BattleModeType type in map.GetBattleModes())
        {
            if (DB.BattleModes.GetItem((short)type) is not { AvailableInRandom: true } mode)
                Log.Info($"Mode Model for map {map.Name} mode {type} is null! Maybe Enabled = 0 in DB");
            else if (mode.UnlockLevel <= GameParams.Level.Value)
                modes.Add(mode);
        }
        return modes.Count == 0 ? BattleModeType.TeamClassic : modes[Dice.Shared.Next(modes.Count)].Type;
    }

    public bool IsBattleScene(string sceneName) => GetItemByName(sceneName) is not null;
}
