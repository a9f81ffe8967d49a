/*
 * Static relays carry battle happenings to the statistics: game code calls a raising method, which
 * passes its arguments straight to the subscribers of the matching event. The two delegates at the
 * end have no raising method and are invoked directly. Being static, they outlive a battle, so a
 * listener stays attached until it unsubscribes.
 */
using System.Diagnostics.CodeAnalysis;

namespace Grimwall;

/// <summary>Events that only the statistics listen to.</summary>
public static class StatisticEvents
{
    /// <summary>
    /// Starts with an empty handler that outsiders can't remove, so raising it needs no null check.
    /// </summary>
    public static event Action<VirtualPlayer, DamageInfo> OnMyKill = delegate { };

    public static void Kill(VirtualPlayer target, DamageInfo killInfo) => OnMyKill(target, killInfo);

    public static event Action<VirtualPlayer, DamageInfo> OnBotKill = delegate { };

    public static void BotKill(VirtualPlayer target, DamageInfo killInfo) => OnBotKill(target, killInfo);

    /// <summary>The local player died.</summary>
    public static event Action OnDeath = delegate { };

    public static void Death() => OnDeath();

    public static event Action<VirtualPlayer> OnBotDeath = delegate { };

    public static void BotDeath(VirtualPlayer target) => OnBotDeath(target);

    public static event Action<VirtualPlayer> OnBotAssist = delegate { };

    public static void BotAssist(VirtualPlayer target) => OnBotAssist(target);

    public static event Action<short> OnCharacterSelect = delegate { };

    public static void CharacterSelect(short id) => OnCharacterSelect(id);

    /// <summary>An item was used; carries its name, type and upgrade level.</summary>
    [AllowNull]
    public static Action<string, ItemType, int> OnItemUse = delegate { };

    /// <summary>
    /// A plain field, not an event: assigning with = replaces the empty handler and the other
    /// listeners, so subscribe with +=.
    /// </summary>
    [AllowNull]
    public static Action<DamageInfo> OnMyPlayerDealsDamage = delegate { };
}
