namespace Firearm.Devices;

/// <summary>Base of the weapon attachments: applies a device's modifiers to the firearm that carries it.</summary>
public abstract class Device : Component
{
    public Halcyon.Ammo.Weapons.Device Data { get; private set; }

    /// <summary>Where the shop looks when its slot is chosen.</summary>
    public Node? CenterPoint;

    public void Init(Halcyon.Ammo.Weapons.Device data) => Data = data;

    /// <summary>Applies the non-zero modifiers. They stay in effect when the device is removed.</summary>
    public virtual void ApplyModification(WeaponLogic weapon)
    {
        WeaponLevel level = weapon.LevelData;
        if (Data.Accuracy != 0)
            level.Accuracy *= Data.Accuracy;
        if (Data.AccuracyInScope != 0)
            level.AccuracyInScope *= Data.AccuracyInScope;
        if (Data.StandSpreadMin != 0)
            level.StandSpreadMin *= Data.StandSpreadMin;
        if (Data.StandSpreadMax != 0)
            level.StandSpreadMax *= Data.StandSpreadMax;
        if (Data.RunSpreadMin != 0)
            level.RunSpreadMin *= Data.RunSpreadMin;
        if (Data.AdsSpread != 0)
            level.AdsSpread *= Data.AdsSpread;
        if (Data.Magnification != 0)
            level.Magnification = Data.Magnification;
    }

    public abstract void CancelModification(WeaponLogic weapon);
}

public sealed class Flashlight : Device
{
    public override void CancelModification(WeaponLogic weapon) { }
}
