namespace Grimwall;

/// The model of a firearm.
public class WeaponSimple : Component
{
    public Weapon ItemData { get; protected set; }
}
