namespace Grimwall;

/// The rounds of one firearm: those in its clip and those in reserve.
public class AmmoBase(WeaponLogic weapon)
{
    public WeaponLogic WeaponLogic { get; } = weapon;
    public ObscuredInt Total, InClip;
    public bool Empty => Total <= 0 && InClip <= 0;

    public virtual void Reset() { }
    public void InstantReload() { }
    public void SetTotal(int total) { }
    public void AddAmmoInPocketToOneClip() { }
    public void SetAmmoInPocketToOneClip() { }
}
