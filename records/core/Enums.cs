/*
 * Defines the shared numbers for item types, change sources, stores, sign-in platforms and
 * languages. Other records hold these values, so a member's number must stay the same even if the
 * order in the list changes.
 */
namespace Halcyon.Core;

public enum ItemType : short
{
    None = 0,
    Weapon = 1,
    Armor = 2,
    Device = 3,
    Grenade = 4,
    MedKit = 5,
    SoftCurrency = 6,
    HardCurrency = 7,
    RealMoney = 8,
    Character = 9,
    CharacterSkin = 10,
    Shards = 11,
    LootBox = 12,
    UniversalShards = 13,
    Free = 20,
}

/// <summary>Why a value of the profile changed.</summary>
public enum PropertySource
{
    Undefined = 0,
    Default = 1,
    Cheat = 2,
    AmmunitionBuy = 3,
    AmmunitionPay = 4,
    BankBuy = 5,
    BankPay = 6,
    Upgrade = 7,
    Equip = 8,
    UnEquip = 9,
    Levelup = 10,
    FinishBattle = 11,
    Ads = 12,
    Offers = 13,
    Quest = 14,
    LootBoxes = 15,
    Shard = 16,
    BattlePass = 17,
    Promo = 18,
}

/// <summary>The app store that a build is made for.</summary>
public enum Store : byte
{
    /// <summary>
    /// Unknown is 1, so an unset Store is 0 and does not equal it.
    /// </summary>
    Unknown = 1,
    GooglePlay = 2,
    IOS = 3,
    Apptutti = 4,
    AuMarket = 10,
    Apptoid = 11,
    EngineEditor = 13,
    Bazaar = 14,
    EDP = 15,
    Amazon = 16,
    FaceBook = 25,
    Poki = 35,
    YandexWeb = 37,
    PartnerWeb = 38,
    VK = 39,
    OK = 40,
}

/// <summary>Where an account signs in; <see cref="Native"/> is the device itself.</summary>
public enum Platform : byte
{
    /// <summary>
    /// Many numbers match those of Store, such as 16 for Amazon, but not all: 1 is Native here and
    /// Unknown there, and 36 has no store. Do not cast between the two.
    /// </summary>
    Native = 1,
    GooglePlayGames = 2,
    GameCenter = 3,
    ApptuttiID = 4,
    AuMarketID = 10,
    Bazaar = 14,
    EDP_ZQ = 15,
    Amazon = 16,
    FaceBookID = 25,
    PokiID = 35,
    PokiGuest = 36,
    YandexWeb = 37,
    PartnerWeb = 38,
    VK = 39,
    OK = 40,
}

/// <summary>
/// Starts at 1, so a default value of 0 names no language.
/// </summary>
public enum Language : byte
{
    English = 1,
    Russian = 2,
    German = 3,
    Spanish = 4,
    Korean = 5,
    French = 6,
    Portuguese = 7,
    Japanese = 8,
    Italian = 9,
    Chinese = 10,
    Thai = 11,
    Arabic = 12,
}
