/*
 * Each context is a bit of its own, so a line can carry several at once and ZQDebug can test them
 * against the enabled mask. A new context needs an unused bit, or it would be switched together
 * with another.
 */
namespace Zent;

/// <summary>What a line of the log is about.</summary>
[Flags]
public enum LogContext
{
    General = 1,
    IAP = 1 << 1,
    VIP = 1 << 2,
    Startup = 1 << 3,
    Analytics = 1 << 4,
    Social = 1 << 5,
    System = 1 << 6,
    DAL = 1 << 7,
    Photon = 1 << 8,
    Battle = 1 << 9,
    BattleStat = 1 << 10,
    Ads = 1 << 11,
    MatchMaking = 1 << 12,
    Bots = 1 << 13,
    AssetBundles = 1 << 14,
    TickingDamage = 1 << 15,
    Windows = 1 << 16,
}
