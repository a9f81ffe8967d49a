namespace Grimwall;

/// Points, effects and sounds of a firearm's model.
public class VisualData : Component
{
    public IKPoints ShopIKPoints = new(), BattleIKPoints = new();
    /// Where its shots leave; a silencer moves it.
    public Node FirePoint;
    /// What comes before the eye when one aims; a sight moves it.
    public Node AimPoint;
    public Node Flare;
    public ShopParameters ShopParams = new();
    public float WeaponAnimationNumber;
    public WeaponAnimationData? AnimationData;

    public void LoadAnimationData(string name) => AnimationData ??= PrefabLoader.GetWeaponAnimationData(name);
}

/// Where the left hand holds a weapon.
public sealed class IKPoints
{
    public Node? LeftHandIKPoint, LeftHandIKPointWoman;
}
