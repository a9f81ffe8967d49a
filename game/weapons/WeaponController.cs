namespace Grimwall;

/// What a character does with what it carries. The one door for all who want it to fire, reload, aim, strike or change weapons.
public sealed class WeaponController : NetworkComponent
{
    private PlayerController _player;

    /// As it stands now: what was picked up replaces what was brought.
    public PlayerWeaponData CurrentWeaponData { get; private set; }
    private PlayerWeaponData _baseWeaponData;
    public Node? WeaponPointRight, WeaponPointLeft;
    public float TimeFromLastShot;
    public float StartVerAimAngle;
    public bool Ready { get; private set; }
    /// A grenade or device is being thrown.
    public bool ExplosiveInAction;
    /// The last firearm that was put away.
    public WeaponLogic? previousWeapon;
    private IHandsController _hands = new EmptyHandsController();

    public WeaponLogic? CurrentWeapon => null;
    public Slot ActiveSlot => Slot.Primary;
    public VirtualPlayer? VirtualPlayer => _player.Alive()?.VirtualPlayer;
    public IHandsController Hands => _hands;
    public bool IsBot => NetworkView.IsRoomObject;
    public bool ScopeEnabled => false;

    public void Init(PlayerWeaponData data) => (CurrentWeaponData, _baseWeaponData, Ready) = (data, PlayerWeaponData.ClonePlayerWeaponData(data), true);
    public void SwitchSlot() { }
    [RemoteCall] public void Equip(Slot slot) { }
    public void AttackMelee() { }
    public void Reload(bool autoForced) { }
    public bool IsPrimaryHaveAmmo() => false;
    public bool IsSecondaryHaveAmmo() => false;
    public void ToggleScope() { }
    public void RemoveScope() { }
    public void StartShooting() { }
    public void StopShooting() { }
    public void Dead() { }
    public void ChangeWeapon(Slot slot, MainWeaponData weaponData, bool pickedUp, Action<WeaponLogic?>? onComplete) { }
    public void Rebirth() { }
    public bool IsNewWeaponDifferentFromOld(WeaponLogic newWeapon) => false;
    public void DestroyOldWeapon() { }
    public void OnSkinChanged(PlayerController player) { }
    [RemoteCall] public void ReloadClone() { }
    public void ThrowAnimationClone() { }
    public void UseMedkitClone() { }
}
