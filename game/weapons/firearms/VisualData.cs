namespace Grimwall;

/// <summary>Points, effects and sounds of a firearm's model.</summary>
public sealed class VisualData : Component
{
    public IKPoints ShopIKPoints = new();
    public IKPoints BattleIKPoints = new();

    /// <summary>Where its shots leave; a silencer moves it.</summary>
    public Node FirePoint;

    /// <summary>The point that is aligned with the eye when aiming; a sight moves it.</summary>
    public Node AimPoint;
    public Node Flare;
    public AudioClip? SoundShoot;
    public AudioClip? SoundReload;
    public ShopParameters ShopParams = new();
    public float WeaponAnimationNumber;
    public WeaponAnimationData? AnimationData;

    public void LoadAnimationData(string name) => AnimationData ??= PrefabLoader.GetWeaponAnimationData(name);

    /// <summary>For setting up the shop: takes over how a model of the same name stands in the scene.</summary>
    public void CopyShopParams()
    {
        if (Node.FindRoot(Node.Name) is { } model)
        {
            ShopParams.Position = model.LocalPosition;
            ShopParams.Rotation = model.LocalEuler;
            ShopParams.Scale = model.LocalScale.X;
        }
    }

    public void RotatePoint()
    {
        ShopIKPoints.LeftHandIKPoint?.Turn(new(0, -90, 0));
        ShopIKPoints.LeftHandIKPoint?.Turn(new(0, 0, 180));
    }
}
