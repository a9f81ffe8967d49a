/*
 * Holds the objects that store a player's offline changes, and sends what they have kept once the
 * server is back. CheckAndSendToDB goes through them in the order of the list, calling Load and
 * polling IsLoadDone before the next one. The stored text is read back through TryRead.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Grimwall;

public static class CacheChanges
{
    public static readonly MedkitEquip MedkitEquip = new();
    public static readonly GrenadeEquip GrenadeEquip = new();
    public static readonly ArmorEquip ArmorEquip = new();
    public static readonly PrimaryEquip PrimaryEquip = new();
    public static readonly SecondaryEquip SecondaryEquip = new();
    public static readonly DeviceEquipChanging DeviceEquip = new();
    public static readonly CharacterEquip CharacterEquip = new();
    public static readonly CacheInsanity CacheInsanity = new();
    public static readonly AdsConsentChange AdsConsent = new();

    /// <summary>
    /// Static fields are initialised in textual order, so this list has to stay below the fields it
    /// names, or it would hold nulls.
    /// </summary>
    private static readonly ICacheChangeItem[] _all =
    [
        MedkitEquip,
        GrenadeEquip,
        ArmorEquip,
        PrimaryEquip,
        SecondaryEquip,
        DeviceEquip,
        CharacterEquip,
        CacheInsanity,
        AdsConsent,
    ];

    /// <summary>Sends the pending offline changes to the server, one after another.</summary>
    public static async Task CheckAndSendToDB()
    {
        foreach (ICacheChangeItem item in _all)
        {
            if (Offline.Settings.IsOffline || !item.IsExist)
                continue;
            item.Load();
            // Offline, a change may send nothing and leave IsLoadDone false; the second condition
            // ends the wait, and the remaining items are skipped.
            await Tasks.Until(() => item.IsLoadDone || Offline.Settings.IsOffline);
        }
    }

    /// <summary>Reads a stored change; an unreadable one is deleted.</summary>
    internal static bool TryRead<T>(string key, [NotNullWhen(true)] out T? value)
    {
        value = default;
        string text = Preferences.Protected.GetText(key);
        if (text == "")
            return false;
        try
        {
            // A stored false is a value too: for a bool the method then returns true with value
            // set to false.
            return (value = Json.Read<T>(text)) is not null;
        }
        catch (JsonException broken)
        {
            ZQDebug.LogError($"{key}: {broken.Message}", LogContext.Startup);
            Preferences.Protected.Delete(key);
            return false;
        }
    }
}
