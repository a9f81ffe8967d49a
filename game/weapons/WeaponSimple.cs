/*
 * Ties a firearm's model to its item; ItemData is set only through Init, which ignores the
 * character.
 */
namespace Grimwall;

/// The model of a firearm.
public class WeaponSimple : Component
{
    public Weapon ItemData { get; protected set; }

    public void Init(Weapon weapon, Character? character) => ItemData = weapon;
    public virtual void SetAnimations() { }
    public void AttachDevice(short id) { }
    public ShopParameters GetShopParams() => new();
}
