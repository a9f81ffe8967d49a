namespace Grimwall;

/// Points, effects and sounds of a firearm's model.
public sealed class VisualData : Component
{
    public IKPoints ShopIKPoints = new(), BattleIKPoints = new();
    /// Where its shots leave; a silencer moves it.
    public Node FirePoint;
    /// The point that is aligned with the eye when aiming; a sight moves it.
    public Node AimPoint;
    public Node Flare;
    public AudioClip? SoundShoot, SoundReload;
    public ShopParameters ShopParams = new();
    public float WeaponAnimationNumber;
    public WeaponAnimationData? AnimationData;

    public void LoadAnimationData(string name) => AnimationData ??= PrefabLoader.GetWeaponAnimationData(name);

    /// For setting up the shop: takes over how a model of the same name stands in the scene.
    public void CopyShopParams()
    {
        if (Node.FindRoot(Node.Name) is { } model) (ShopParams.Position, ShopParams.Rotation, ShopParams.Scale) = (model.LocalPosition, model.LocalEuler, model.LocalScale.X);
    }
    public void RotatePoint()
    {
        ShopIKPoints.LeftHandIKPoint?.Turn(new(0, -90, 0));
        ShopIKPoints.LeftHandIKPoint?.Turn(new(0, 0, 180));
    }
}

/// Where the left hand holds a weapon.
public sealed class IKPoints
{
    public Node? LeftHandIKPoint, LeftHandIKPointWoman;
}

/// A muzzle flash: switches itself off after a moment, but not before it has been drawn.
public sealed class Flash : Component
{
    private float _duration = 0.05f;
    private float _left;
    private int _since;

    protected override void OnEnable() => (_left, _since) = (_duration, Clock.Frames);
    protected override void OnFrame() { if (_since != Clock.Frames && (_left -= Clock.Delta) <= 0) Node.Active = false; }
}

/// A light at the muzzle, for a moment.
[Dormant("No map or weapon has a muzzle light of this kind.")]
public sealed class WeaponLight : Component
{
    private const float DURATION = 0.07f;
    private Node _light;
    private Action? _hide;

    protected override void OnEnable() => Hide();
    public void Show()
    {
        _light.Active = true;
        CancelAfter();
        After(DURATION, _hide ??= Hide);
    }
    public void Hide() => _light.Active = false;
}
