/*
 * Kills and deaths are tallied per weapon id in one record, which is sent to analytics on request.
 * The record is created by whichever public step comes first, and the weapon last passed to
 * ChangeWeapon is the one a death is charged to.
 */
using Halcyon.Analytics;

namespace Grimwall;

/// <summary>Collects the player's results with each weapon, as data for balancing.</summary>
public sealed class WeaponBattleInfoHandler
{
    private bool _isEmpty = true;
    private short _curWeaponId;
    private WeaponBattleInfo _info;

    public void CheckWeaponInfo()
    {
        if (!_isEmpty)
            return;
        _isEmpty = false;
        // Until the first weapon change, deaths go to the equipped primary, or to id 0 without
        // equipment.
        _curWeaponId = Equipments.UserEquipment?.PrimaryWeaponId ?? 0;
        _info = new()
        {
            Equipment = Equipments.UserEquipment!,
            Weapons = [],
            BattleId = PropManager.GetRoomProp<long>(PhotonKeys.ROOM_ID),
        };
    }

    /// <summary>
    /// Needs CheckWeaponInfo first. Returns a copy, zeroed for a new id, so callers must write the
    /// changed row back.
    /// </summary>
    public WeaponParams GetWeaponParams(short weaponId)
    {
        WeaponParams known = _info.Weapons.GetValueOrDefault(weaponId);
        known.IsMine =
            weaponId == Equipments.UserEquipment?.PrimaryWeaponId
            || weaponId == Equipments.UserEquipment?.SecondaryWeaponId;
        return known;
    }

    public void ChangeWeapon(WeaponLogic weapon)
    {
        CheckWeaponInfo();
        _curWeaponId = weapon.ItemData.Id;
    }

    public void AddKill(DamageInfo dInfo)
    {
        // Only common damage is credited to a weapon's row.
        if (dInfo.DamageType != DamageType.Common)
            return;
        CheckWeaponInfo();
        WeaponParams row = GetWeaponParams(dInfo.WeaponId);
        row.Kills++;
        _info.Weapons[dInfo.WeaponId] = row;
    }

    /// <summary>Counts against the weapon in his hands.</summary>
    public void AddDeath()
    {
        CheckWeaponInfo();
        WeaponParams row = GetWeaponParams(_curWeaponId);
        row.Death++;
        _info.Weapons[_curWeaponId] = row;
    }

    public void SendToDB()
    {
        if (BattleController.IsInsanity)
            return;
        // A battle without kills or deaths still sends a record, with no weapon rows.
        CheckWeaponInfo();
        AnalyticApi.SendWeaponBattleInfo(_info);
    }
}
