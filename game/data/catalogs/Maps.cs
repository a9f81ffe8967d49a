namespace Grimwall.Scripts.DataTransfer.NadirDataModel
{
    /// The map catalog; picks the map and mode of the next battle.
    public sealed class Maps : BaseCatalog<BattleMap>
    {
        /// Picks a weighted random map for the mode; null when it has no maps.
        public static BattleMap? GetRandomMapByMode(BattleModeType mode)
        {
            List<BattleModeMap> rows = DB.BattleModeMaps.AllItems.FindAll(row => row.ModeId == (short)mode);
            ZQDebug.Log($"Get random map from {rows.Count} maps. Mode {mode}", LogContext.Photon);
            if (rows.Count == 0)
            {
                Log.Error($"MAPS: No map for mode {mode}");
                return null;
            }
            if (rows.Count == 1) return DB.Maps.GetItem(rows[0].MapId);

            var maps = new List<BattleMap>();
            foreach (BattleModeMap row in rows)
            {
                if (DB.Maps.TryGetItem(row.MapId, out BattleMap? map)) maps.Add(map);
                else Log.Error($"Maps Error: Can't find map with id: {row.MapId}");
            }
            int number = Random.Shared.Next(Math.Max(maps.Sum(map => map.Weight), 0)), sum = 0;
            foreach (BattleMap map in maps)
            {
                sum += map.Weight;
                if (sum <= number) continue;
                ZQDebug.Log($"Select random map {map.Name}, with weight {map.Weight}, random number was {number}", LogContext.Photon);
                return map;
            }
            return maps.FirstOrDefault();
        }

        /// Picks the next map of the fixed sequence for a new player's first battles; false once it is over.
        public bool GetNextMapInQueue(out BattleMap? map, out BattleModeType mode)
        {
            (map, mode) = (null, BattleModeType.Undefined);
            string? queue = DB.Config.GetValue<string>("MapsQueue", null!);
            if (string.IsNullOrEmpty(queue)) return false;
            string[] names;
            try { names = Json.Read<string[]>(queue) ?? []; }
            catch (System.Text.Json.JsonException failure)
            {
                Log.Error("MapsQueue can't be read: " + failure.Message);
                return false;
            }
            int played = Statistics.TotalBattlesPlayed;
            if (played >= names.Length) return false;
            map = GetItemByName(names[played]);
            if (map is null) return false;
            mode = GetModeWithAvailableLevel(map);
            return true;
        }

        /// Picks a random mode of the map that the player's level has unlocked.
        public static BattleModeType GetModeWithAvailableLevel(BattleMap map)
        {
            var modes = new List<BattleMode>();
            foreach (BattleModeType type in map.GetBattleModes())
            {
                if (DB.BattleModes.GetItem((short)type) is not { AvailableInRandom: true } mode)
                    Log.Info($"Mode Model for map {map.Name} mode {type} is null! Maybe Enabled = 0 in DB");
                else if (mode.UnlockLevel <= GameParams.Level.Value) modes.Add(mode);
            }
            return modes.Count == 0 ? BattleModeType.TeamClassic : modes[Random.Shared.Next(modes.Count)].Type;
        }

        public bool IsBattleScene(string sceneName) => GetItemByName(sceneName) is not null;
    }

    /// How many real players meet in the player's next battle; bots fill the rest.
    public static class MaxPlayersInRoomController
    {
        private const string BOTS_ONLY_BATTLES = "BotsOnlyBattles";
        private const byte MAX_PLAYERS = 10;

        public static bool TryGetMaxPlayersInRoom([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out BattlePlayersCount? playersInRoom)
        {
            playersInRoom = DB.MaxPlayersInRoom.AllItems.Find(row => row.BattleNumber == Statistics.TotalBattlesPlayed);
            return playersInRoom is not null;
        }

        public static byte TotalPlayers => TryGetMaxPlayersInRoom(out BattlePlayersCount? row) ? row.GetTotal() : MAX_PLAYERS;

        public static bool IsVSBotsOnly =>
            DB.Config.GetValue(BOTS_ONLY_BATTLES, 0) == 1 || (TotalPlayers == 0 && !CheatWindow.FastConnect);

        /// The own side may have real players, the other has none.
        public static bool IsAlliesVSBots => !CheatWindow.FastConnect && TryGetMaxPlayersInRoom(out BattlePlayersCount? row) && row.RealPlayersEnemy == 0;

        /// Whether players with so many battles may meet this one.
        public static bool InOneRange(int number)
        {
            int played = Statistics.TotalBattlesPlayed;
            if (number == played) return true;
            List<BattlePlayersCount> rows = DB.MaxPlayersInRoom.AllItems;
            int last = rows.FindLastIndex(AgainstBots);
            if (last < number && last < played) return true;
            return IsAgainstBots(played) && IsAgainstBots(number);

            bool IsAgainstBots(int battle) => battle >= 0 && battle < rows.Count && AgainstBots(rows[battle]);
            static bool AgainstBots(BattlePlayersCount row) => row.RealPlayersEnemy == 0;
        }
    }

    public static class BattlePlayersCountExtension
    {
        public static byte GetTotal(this BattlePlayersCount row) => (byte)(row.RealPlayersAlly + row.RealPlayersEnemy);
    }
}

namespace Grimwall.Scripts.DataTransfer.NadirDataModel.Catalog
{
    public static partial class Extensions
    {
        public static BattleModeType[] GetBattleModes(this BattleMap map) =>
            [.. DB.BattleModeMaps.AllItems.Where(row => row.MapId == map.Id).Select(row => (BattleModeType)row.ModeId)];
    }
}
