using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Grimwall;

/// A change made without the server, to be sent later.
public interface ICacheChangeItem
{
    bool IsExist { get; }
    /// Whether sending has finished, successfully or not.
    bool IsLoadDone { get; }
    void Load();
}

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

    private static readonly ICacheChangeItem[] _all = [MedkitEquip, GrenadeEquip, ArmorEquip, PrimaryEquip, SecondaryEquip, DeviceEquip, CharacterEquip, CacheInsanity];

    /// Sends the pending offline changes to the server, one after another.
    public static async Task CheckAndSendToDB()
    {
        foreach (ICacheChangeItem item in _all)
        {
            if (Offline.Settings.IsOffline || !item.IsExist) continue;
            item.Load();
            await Tasks.Until(() => item.IsLoadDone || Offline.Settings.IsOffline);
        }
    }

    /// Reads a stored change; an unreadable one is deleted.
    internal static bool TryRead<T>(string key, [NotNullWhen(true)] out T? value)
    {
        value = default;
        string text = Preferences.Protected.GetText(key);
        if (text == "") return false;
        try { return (value = Json.Read<T>(text)) is not null; }
        catch (JsonException broken)
        {
            ZQDebug.LogError($"{key}: {broken.Message}", LogContext.Startup);
            Preferences.Protected.Delete(key);
            return false;
        }
    }
}

/// An equipment change made offline. It stays stored until the server has answered.
public abstract class CacheEquipment<TType, TData> : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_{0}";
    protected static string PrefsKey { get; } = string.Format(PREFS_KEY, typeof(TType).Name);
    protected static PreferenceStore Store => Preferences.Protected;

    public virtual bool IsExist => Store.Has(PrefsKey);
    public virtual bool IsLoadDone { get; private set; }

    public virtual void Load()
    {
        IsLoadDone = false;
        if (CacheChanges.TryRead(PrefsKey, out TData? value)) SendLoadedCacheToDB(value);
        else IsLoadDone = true;
    }

    public abstract void OnEquip(ErrorCode error, TData value);
    public abstract IResponseHandler<ErrorCode> SendRequest(TData value);

    public virtual void SendLoadedCacheToDB(TData value)
    {
        if (!Offline.Settings.IsOffline) Send(value).Forget();
    }
    private async Task Send(TData value)
    {
        string sent = Store.GetText(PrefsKey);
        try
        {
            IResponseHandler<ErrorCode> reply = SendRequest(value);
            await Tasks.Until(() => reply.IsDone);
            if (reply.Exception is not null) return;            // it never arrived: it stays for the next time
            if (Store.GetText(PrefsKey) == sent) Store.Delete(PrefsKey);
            OnEquip(reply.Error != ErrorCode.NotError ? reply.Error : reply.Result, value);
        }
        finally { IsLoadDone = true; }
    }
}

public abstract class CacheAmmunitionEquipment<TType> : CacheEquipment<TType, short>
{
    public abstract SlotType Slot { get; }
    public void Save(short itemId) => Store.Set(PrefsKey, Json.Write(itemId));
    public override IResponseHandler<ErrorCode> SendRequest(short itemId) => EquipmentsApi.EquipSlot(itemId, Slot);
}
public sealed class PrimaryEquip : CacheAmmunitionEquipment<PrimaryEquip>
{
    public override SlotType Slot => SlotType.WeaponPrimary;
    public override void OnEquip(ErrorCode error, short id) => Equipments.Weapons.Primary.Equip(error, id);
}
public sealed class SecondaryEquip : CacheAmmunitionEquipment<SecondaryEquip>
{
    public override SlotType Slot => SlotType.WeaponSecondary;
    public override void OnEquip(ErrorCode error, short id) => Equipments.Weapons.Secondary.Equip(error, id);
}
public sealed class GrenadeEquip : CacheAmmunitionEquipment<GrenadeEquip>
{
    public override SlotType Slot => SlotType.Grenade;
    public override void OnEquip(ErrorCode error, short id) => Equipments.Grenade.Equip(error, id);
}
public sealed class MedkitEquip : CacheAmmunitionEquipment<MedkitEquip>
{
    public override SlotType Slot => SlotType.MedKit;
    public override void OnEquip(ErrorCode error, short id) => Equipments.MedKit.Equip(error, id);
}
public sealed class ArmorEquip : CacheAmmunitionEquipment<ArmorEquip>
{
    public override SlotType Slot => SlotType.Armor;
    public override void OnEquip(ErrorCode error, short id) => Equipments.Armor.Equip(error, id);
}
public sealed class CharacterEquip : CacheAmmunitionEquipment<CharacterEquip>
{
    public override SlotType Slot => SlotType.Character;
    public override void OnEquip(ErrorCode error, short id) => Equipments.Character.Equip(error, id);
}

/// The changes to weapons' devices that were made offline, in order.
public sealed class DeviceEquipChanging : CacheEquipment<DeviceEquipChanging, List<UserWeapon>>
{
    public void Save(UserWeapon weapon)
    {
        List<UserWeapon> changes = CacheChanges.TryRead(PrefsKey, out List<UserWeapon>? stored) ? stored : [];
        if (!changes.Contains(weapon)) changes.Add(weapon);
        Store.Set(PrefsKey, Json.Write(changes));
    }
    public override IResponseHandler<ErrorCode> SendRequest(List<UserWeapon> weapons) => DevicesApi.EquipGroup(weapons);
    public override void OnEquip(ErrorCode error, List<UserWeapon> weapons)
    {
        if (error != ErrorCode.NotError) return;
        foreach (UserWeapon changed in weapons)
        {
            if (!DB.Weapons.TryGetUserItem(changed.WeaponId, out UserWeapon? owned)) continue;
            owned.DeviceMuzzleBrakeId = changed.DeviceMuzzleBrakeId;
            owned.DeviceTargetIndicatorId = changed.DeviceTargetIndicatorId;
            owned.DeviceSightId = changed.DeviceSightId;
            owned.DeviceMagazineId = changed.DeviceMagazineId;
            owned.DeviceSkinId = changed.DeviceSkinId;
        }
    }
}

/// The points of each survival battle that was fought without the server.
public sealed class CacheInsanity : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_Insanity", REWARD_CACHED_VALUE_KEY = "CacheInsanityValue", REWARD_CACHED_DATE_KEY = "CacheInsanityDate";

    private List<int> data = [];
    private static PreferenceStore Store => Preferences.Protected;

    public bool IsExist => Store.Has(PREFS_KEY);
    public bool IsLoadDone { get; private set; }

    public void Save(int points)
    {
        data = [.. Read(), points];
        Store.Set(PREFS_KEY, Json.Write(data));
    }
    private static List<int> Read() => CacheChanges.TryRead(PREFS_KEY, out List<int>? points) ? points : [];

    public void Load()
    {
        IsLoadDone = false;
        data = Read();
        if (data.Count == 0) IsLoadDone = true;
        else Send(data.Count).Forget();
    }
    private async Task Send(int count)
    {
        try
        {
            IResponseHandler<ChangesProfileResponse> reply = SendPointsToBase([.. data], ServerActions.UpdateProfile);
            await Tasks.Until(() => reply.IsDone);
            if (reply.Exception is not null) return;
            List<int> left = Read();            // another battle may have ended meanwhile
            left.RemoveRange(0, Math.Min(count, left.Count));
            if (left.Count == 0) Store.Delete(PREFS_KEY); else Store.Set(PREFS_KEY, Json.Write(left));
        }
        finally { IsLoadDone = true; }
    }

    public static void SendPointsToBase(int points, Action<ChangesProfileResponse> onReply) => SendPointsToBase([points], onReply);
    public static IResponseHandler<ChangesProfileResponse> SendPointsToBase(int[] points, Action<ChangesProfileResponse> onReply)
    {
        int max = TodaysMaximum;
        IResponseHandler<ChangesProfileResponse> reply = BattlesApi.Battles.SendCollectedPoints(new(points, max)).Subscribe(onReply);
        if (points.Max() > max) TodaysMaximum = points.Max();
        return reply;
    }
    private static int TodaysMaximum
    {
        get
        {
            bool isFromToday = long.TryParse(Store.GetText(REWARD_CACHED_DATE_KEY), out long stored)
                && DateTime.FromBinary(stored) is var date
                && (date.Day, date.Month) == (Clock.Now.Day, Clock.Now.Month);
            if (isFromToday)
                return Store.GetInt(REWARD_CACHED_VALUE_KEY);
            return TodaysMaximum = 0;
        }
        set
        {
            Store.Set(REWARD_CACHED_VALUE_KEY, value);
            Store.Set(REWARD_CACHED_DATE_KEY, Clock.Now.ToBinary().ToString());
        }
    }
}
