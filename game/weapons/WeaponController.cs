namespace Grimwall;

/// <summary>
/// The facade of a character's weapons: firing, reloading, aiming, melee and switching all go through it.
/// </summary>
public sealed class WeaponController : NetworkComponent
{
    [FromTemplate]
    private PlayerController _player;

    [FromTemplate]
    private HandsPointShaker? _handsPointShaker;

    /// <summary>The current loadout, including picked-up weapons.</summary>
    public PlayerWeaponData CurrentWeaponData { get; private set; }

    /// <summary>The loadout that each life begins with.</summary>
    private PlayerWeaponData _baseWeaponData;
    public Node? WeaponPointRight;
    public Node? WeaponPointLeft;
    public float TimeFromLastShot;

    /// <summary>How the weapon in the hands is held up or down; those seen from outside aim by it.</summary>
    public float StartVerAimAngle;
    public bool Ready { get; private set; }

    /// <summary>From the moment a grenade or device is prepared until it is put away.</summary>
    public bool ExplosiveInAction;

    /// <summary>The last firearm that was put away.</summary>
    public WeaponLogic? previousWeapon;
    private IHandsController _hands = new EmptyHandsController();

    public WeaponLogic? CurrentWeapon => _player.Inventory?.CurrentWeapon;
    public Slot ActiveSlot => _player.Inventory?.ActiveSlot ?? Slot.Primary;
    public VirtualPlayer? VirtualPlayer => _player.VirtualPlayer;
    public IHandsController Hands => _hands;
    public HandsPointShaker? HandsPointShaker => _handsPointShaker;
    public bool IsBot => NetworkView.IsRoomObject;
    public bool ScopeEnabled => CameraController.IsScopeEnabled;

    private bool IsMyPlayer => VirtualPlayer is { IsMyPlayer: true };
    private bool IsSeenFromOutside => !_player.IsMine || _player is BotController;

    public void Init(PlayerWeaponData data)
    {
        Ready = false;
        CurrentWeaponData = data;
        _baseWeaponData = PlayerWeaponData.ClonePlayerWeaponData(data);
        WeaponPointRight = PropManager.FindTransform(Node, "WeaponPointRight");
        WeaponPointLeft = PropManager.FindTransform(Node, "WeaponPointLeft");
        if (IsMyPlayer)
        {
            OnSkinChanged(_player);
            StopListening();
            _player.characterLoader.SkinChanged += OnSkinChanged;
            Events.onMeleeTriggeredByTime += AttackMelee;
        }
        _player.Inventory?.Setup(data);
        Ready = true;
    }

    protected override void OnDestroy()
    {
        if (IsMyPlayer)
            StopListening();
    }

    private void StopListening()
    {
        _player.characterLoader.SkinChanged -= OnSkinChanged;
        Events.onMeleeTriggeredByTime -= AttackMelee;
    }

    /// <summary>Rebinds the hands after the arms' model has changed.</summary>
    public void OnSkinChanged(PlayerController player)
    {
        if (player.CharacterBody.Alive()?.Get<IHandsController>() is not { } hands)
            return;
        _hands = hands;
        _hands.Init(player);
    }

    protected override void OnFrame() =>
        TimeFromLastShot = _player.photonSync.Shooting ? 0 : TimeFromLastShot + Clock.Delta;

    // ---- slots

    public void SwitchSlot()
    {
        if (!_player.IsDead)
            Equip(ActiveSlot == Slot.Primary ? Slot.Secondary : Slot.Primary);
    }

    /// <summary>Equips the slot's item. An ultimate is equipped only on the controlling client.</summary>
    public void Equip(Slot slot)
    {
        if (slot != Slot.Ulta || _player.IsMine)
            _player.Inventory?.Equip(slot, false, null);
    }

    public void AttackMelee() => Equip(Slot.Melee);

    /// <summary>Puts away what it holds.</summary>
    public void Dead() => _player.Inventory?.UnequipCurrentItem();

    public void ChangeWeapon(Slot slot, MainWeaponData weaponData, bool pickedUp, Action<WeaponLogic?>? onComplete)
    {
        if (!Ready)
            return;
        if (slot == Slot.Primary)
            CurrentWeaponData.Primary = weaponData;
        if (slot == Slot.Secondary)
            CurrentWeaponData.Secondary = weaponData;
        if (!BattleController.IsInsanity && _player.IsMine)
            NetworkView.Call(nameof(ChangeWeapon), To.Others, slot, weaponData, pickedUp, null);
        _player.Inventory?.ChangeWeapon(slot, weaponData, pickedUp, onComplete).Forget();
    }

    /// <summary>Restores the base loadout; picked-up weapons are lost.</summary>
    public void Rebirth()
    {
        if (!Ready)
            return;
        RemoveScope();
        Slot slot = BattleController.IsInsanity ? ActiveSlot : Slot.Primary;
        if (slot is not (Slot.Primary or Slot.Secondary))
            slot = Slot.Secondary; // he died with a grenade or a medkit in his hands
        ChangeWeapon(slot, slot == Slot.Primary ? _baseWeaponData.Primary : _baseWeaponData.Secondary, false, null);
        if (_player.IsMine)
            NetworkView.Call(nameof(Equip), To.Others, BattleController.Controller?.DefaultWeaponSlot ?? Slot.Primary);
    }

    public bool IsNewWeaponDifferentFromOld(WeaponLogic newWeapon) =>
        previousWeapon.IsAlive() && previousWeapon != newWeapon;

    /// <summary>Destroys all weapon models, before new ones are created.</summary>
    public void DestroyOldWeapon()
    {
        WeaponPointRight.Alive()?.DestroyChildren();
        _player.weaponContainer.DestroyChildren();
    }

    // ---- the firearm in the hands

    public void StartShooting()
    {
        if (CurrentWeapon is not { } weapon)
            return;
        // firing breaks off a reload when there are rounds left
        if (weapon.Reloading && weapon.Ammo.InClip > 0 && _player.BodyMode == BodyModeType.Arms)
            weapon.ForceStopReloading();
        else if (_hands.IsLocked)
            return;
        weapon.StartShooting();
    }

    public void StopShooting()
    {
        if (ActiveSlot != Slot.Ulta)
            CurrentWeapon?.StopShooting();
    }

    public void Reload(bool autoForced)
    {
        if (!_player.IsDead && ActiveSlot != Slot.Ulta && !_hands.IsLocked)
            CurrentWeapon?.Reload(null, autoForced);
    }

    public bool IsPrimaryHaveAmmo() => _player.Inventory?.PrimaryLogic is { Ammo.Empty: false };

    public bool IsSecondaryHaveAmmo() => _player.Inventory?.SecondaryLogic is { Ammo.Empty: false };

    public void ToggleScope() => _hands.ToggleScope();

    public void RemoveScope()
    {
        if (_player.BodyMode == BodyModeType.Arms && ScopeEnabled)
            _hands.ToggleScope(false);
    }

    public void ThrowAnimationClone()
    {
        if (IsSeenFromOutside)
            _player.animator.ThrowCloneAnimationTrigger();
    }

    public void UseMedkitClone()
    {
        if (!_player.IsMine)
            _player.animator.MedkitAnimation();
    }

    // ---- calls from who drives this character, for those who see it

    [RemoteCall]
    private void Equip(byte slot)
    {
        if (NetworkView.IsCallFromOwner)
            Equip((Slot)slot);
    }

    [RemoteCall]
    private void ChangeWeapon(Slot slot, MainWeaponData weaponData, bool pickedUp, object? nothing)
    {
        bool isFirearm = slot is Slot.Primary or Slot.Secondary && weaponData is { IsInCatalog: true };
        if (!NetworkView.IsCallFromOwner || !isFirearm)
            return;
        ChangeWeapon(slot, weaponData, pickedUp, onComplete: null);
    }

    [RemoteCall]
    public void ReloadClone()
    {
        if (NetworkView.IsCallFromOwner && IsSeenFromOutside)
            CurrentWeapon?.Reload(null, false);
    }
}
