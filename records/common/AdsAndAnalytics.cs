/*
 * Holds the state and replies for rewarded videos, and the weapon statistics of a battle. UserAds
 * keeps a player's counters for the rule named by AdsRuleId, while WatchAdResponse returns the
 * next watch time with the profile changes.
 */
namespace Halcyon.Ads
{
    /// <summary>The occasion of a rewarded video.</summary>
    public enum AdsEvent : byte
    {
        Undefined = 0,
        SimpleSoft = 1,
        SimpleHard = 2,
        BattleFinished = 3,
        MainScreen = 4,
        ChestOpened = 5,
        Levelup = 6,
        OfferWall = 7,
    }

    /// <summary>The player's progress with one ad rule.</summary>
    public class UserAds : UserEntity, IEntity
    {
        public short AdsRuleId { get; set; }
        public DateTime LastAdWatched { get; set; }
        /// <summary>
        /// Null when no next time is set.
        /// </summary>
        public DateTime? NextTime { get; set; }
        public int TotalAdWatched { get; set; }
        public int PeriodAdWatched { get; set; }
    }

    public class WatchAdResponse
    {
        public DateTime NextWatchTime { get; set; }
        public ChangesProfileResponse ChangesProfile { get; set; }
    }
}

namespace Halcyon.Analytics
{
    /// <summary>
    /// A struct, so reading it from the Weapons dictionary gives a copy; after changing Kills,
    /// store the value back under its id.
    /// </summary>
    public struct WeaponParams
    {
        public int Kills { get; set; }
        public int Death { get; set; }

        /// <summary>From the loadout, not picked up in battle.</summary>
        public bool IsMine { get; set; }
    }

    public class WeaponBattleInfo
    {
        public long BattleId { get; set; }

        /// <summary>By weapon id.</summary>
        public Dictionary<short, WeaponParams> Weapons { get; set; }
        public UserEquipment Equipment { get; set; }
    }
}
