namespace Firearm.Devices;

/// What a mounted device does to the firearm that carries it.
public abstract class Device : Component
{
    public Halcyon.Ammo.Weapons.Device Data { get; private set; }
    /// Where the shop looks when its slot is chosen.
    public Node? CenterPoint;

    public void Init(Halcyon.Ammo.Weapons.Device data) => Data = data;

    /// Zeros change nothing. It stays so when the device is taken off.
    public virtual void ApplyModification(WeaponLogic weapon)
    {
        WeaponLevel level = weapon.LevelData;
        if (Data.Accuracy != 0) level.Accuracy *= Data.Accuracy;
        if (Data.AccuracyInScope != 0) level.AccuracyInScope *= Data.AccuracyInScope;
        if (Data.Magnification != 0) level.Magnification = Data.Magnification;
    }
    public abstract void CancelModification(WeaponLogic weapon);
}

public sealed class Flashlight : Device
{
    public override void CancelModification(WeaponLogic weapon) { }
}
