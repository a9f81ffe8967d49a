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

    public enum EngineLanguages : byte
    {
        Afrikaans = 0,
        Arabic = 1,
        Basque = 2,
        Belarusian = 3,
        Bulgarian = 4,
        Catalan = 5,
        Chinese = 6,
        Czech = 7,
        Danish = 8,
        Dutch = 9,
        English = 10,
        Estonian = 11,
        Faroese = 12,
        Finnish = 13,
        French = 14,
        German = 15,
        Greek = 16,
        Hebrew = 17,
        Hugarian = 18,
        Icelandic = 19,
        Indonesian = 20,
        Italian = 21,
        Japanese = 22,
        Korean = 23,
        Latvian = 24,
        Lithuanian = 25,
        Norwegian = 26,
        Polish = 27,
        Portuguese = 28,
        Romanian = 29,
        Russian = 30,
        SerboCroatian = 31,
        Slovak = 32,
        Slovenian = 33,
        Spanish = 34,
        Swedish = 35,
        Thai = 36,
        Turkish = 37,
        Ukrainian = 38,
        Vietnamese = 39,
        ChineseSimplified = 40,
        ChineseTraditional = 41,
        Unknown = 42,
    }

    /// <summary>The player's progress with one ad rule.</summary>
    public class UserAds : UserEntity, IEntity
    {
        public short AdsRuleId { get; set; }
        public DateTime LastAdWatched { get; set; }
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
