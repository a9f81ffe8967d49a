/*
 * Keeps changes of equipment, weapon devices and advert consent in the protected preferences until
 * the server has replied. Save writes the entry; later Load reads it, and Send passes it to
 * SendRequest, waits, deletes the entry and hands the outcome to OnEquip. Subclasses supply the
 * request and its effect, and the slot classes differ only in their SlotType and the equipment
 * they update. IsLoadDone tells the caller of Load when the next change may go.
 */
namespace Grimwall;

/// <summary>A player's change that the server hasn't taken yet. It stays stored until the server has answered.</summary>
public abstract class CacheEquipment<TType, TData> : ICacheChangeItem
{
    private const string PREFS_KEY = "Cache_{0}";
    /// <summary>
    /// Each subclass passes itself as TType, so the key of PrimaryEquip is made from
    /// Cache_PrimaryEquip. Renaming such a class would leave changes stored under the old name
    /// unsent.
    /// </summary>
    protected virtual string PrefsKey => KnownStore.KeyFor(string.Format(PREFS_KEY, typeof(TType).Name));
    protected static PreferenceStore Store => Preferences.Protected;

    public virtual bool IsExist => Store.Has(PrefsKey);
    public virtual bool IsLoadDone { get; private set; }

    public virtual void Load()
    {
        IsLoadDone = false;
        if (CacheChanges.TryRead(PrefsKey, out TData? value))
            SendLoadedCacheToDB(value);
        else
            IsLoadDone = true;
    }

    public abstract void OnEquip(ErrorCode error, TData value);
    public abstract IResponseHandler<ErrorCode> SendRequest(TData value);

    public virtual void SendLoadedCacheToDB(TData value)
    {
        if (!Offline.Settings.IsOffline)
            Send(value).Forget();
    }

    private async Task Send(TData value)
    {
        // Compared again after the reply: if 5 was sent and 7 saved meanwhile, the 7 stays stored
        // for the next Load and OnEquip isn't called for the 5.
        string sent = Store.GetText(PrefsKey);
        try
        {
            IResponseHandler<ErrorCode> reply = SendRequest(value);
            await Tasks.Until(() => reply.IsDone);
            if (reply.Exception is not null)
                return; // the request never arrived, so the change waits for the next time
            if (Store.GetText(PrefsKey) != sent)
                return; // he has changed his mind since, or his profile
            // A refusal is an answer too: the entry goes and isn't sent again, and OnEquip
            // receives the error.
            Store.Delete(PrefsKey);
            OnEquip(reply.Error != ErrorCode.NotError ? reply.Error : reply.Result, value);
        }
        finally
        {
            IsLoadDone = true;
        }
    }
}

public abstract class CacheAmmunitionEquipment<TType> : CacheEquipment<TType, short>
{
    public abstract SlotType Slot { get; }

    /// <summary>
    /// Overwrites the earlier choice for the slot, so after 5 and then 7 only the 7 is left to
    /// send.
    /// </summary>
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

/// <summary>The changes to weapons' devices that were made offline, in order.</summary>
public sealed class DeviceEquipChanging : CacheEquipment<DeviceEquipChanging, List<UserWeapon>>
{
    /// <summary>
    /// Differs from the base key, where the older queue lies, so that TakeOverOldQueue can tell the
    /// two apart.
    /// </summary>
    protected override string PrefsKey => KnownStore.KeyFor("Cache_DevicesOffline");

    /// <summary>
    /// Earlier versions kept, under another key, also what the server had taken. Only if the profile has been opened
    /// nowhere else since may it be sent; the last known rows are its outcome.
    /// </summary>
    public void TakeOverOldQueue(User profile)
    {
        if (!Store.Has(base.PrefsKey))
            return;
        // Deleted before the checks, so the old queue is considered once, whether or not it is
        // taken over.
        Store.Delete(base.PrefsKey);
        // With 41 as the cached EnterNumber, a profile at 42 passes and the cached weapons are
        // queued; at 43 it has been opened in between and nothing is.
        List<UserWeapon> weapons = [];
        if (
            CacheData.TryGetData(out User? last)
            && last.EnterNumber + 1 == profile.EnterNumber
            && CacheData.TryGetData(weapons)
        )
            Store.Set(PrefsKey, Json.Write(weapons));
    }

    public void Save(UserWeapon weapon)
    {
        List<UserWeapon> changes = CacheChanges.TryRead(PrefsKey, out List<UserWeapon>? stored) ? stored : [];
        if (!changes.Contains(weapon))
            changes.Add(weapon);
        // The whole list is written, so a change added during a request alters the text and Send
        // keeps the entry; rows already sent then go again.
        Store.Set(PrefsKey, Json.Write(changes));
    }

    public override IResponseHandler<ErrorCode> SendRequest(List<UserWeapon> weapons) => DevicesApi.EquipGroup(weapons);

    public override void OnEquip(ErrorCode error, List<UserWeapon> weapons)
    {
        if (error != ErrorCode.NotError)
            return;
        // Applied in stored order, so of two changes to one weapon the later one stands; a weapon
        // he doesn't own is skipped.
        foreach (UserWeapon changed in weapons)
        {
            if (!DB.Weapons.TryGetUserItem(changed.WeaponId, out UserWeapon? owned))
                continue;
            owned.DeviceMuzzleBrakeId = changed.DeviceMuzzleBrakeId;
            owned.DeviceTargetIndicatorId = changed.DeviceTargetIndicatorId;
            owned.DeviceSightId = changed.DeviceSightId;
            owned.DeviceMagazineId = changed.DeviceMagazineId;
            owned.DeviceSkinId = changed.DeviceSkinId;
        }
        CacheData.SaveData(DB.Weapons.UserItems);
    }
}

/// <summary>Whether adverts may be chosen to his taste.</summary>
public sealed class AdsConsentChange : CacheEquipment<AdsConsentChange, bool>
{
    /// <summary>
    /// A refusal is stored as well, so IsExist is true for it and it is sent like a consent.
    /// </summary>
    public void Save(bool consent) => Store.Set(PrefsKey, Json.Write(consent));

    public override IResponseHandler<ErrorCode> SendRequest(bool consent) => AdsApi.ChangeAdsConsent(consent);

    public override void OnEquip(ErrorCode error, bool consent)
    {
        if (error == ErrorCode.NotError)
            AdvertisingViewer.Instance.ApplyConsent(consent);
    }
}
