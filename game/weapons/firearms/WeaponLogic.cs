using Firearm;

namespace Grimwall;

/// <summary>
/// A working firearm. It times shots in the fixed step and leaves how they are fired to its WeaponOwner.
/// </summary>
public class WeaponLogic : WeaponSimple
{
    /// <summary>Metres that a shot reaches.</summary>
    public const float ATTACK_DISTANCE = 300;

    /// <summary>Where a shot that hits nothing is seen to end.</summary>
    public const float TRAIL_DISTANCE = 200;
    private const float FIRE_RATE_RESERVE_COEFF = -0.5f;
    private const float MIN_RELOAD_SPEED_COEFF = 1.3f;
    private const float MAX_RELOAD_SPEED_COEFF = 1.5f;
    private const float EMPTY_CLIP_SPEED_COEFF = 1;
    private const int BOTTOM_CLIP_BOUND = 1;

    /// <summary>This weapon's own copy of its stats, which mounted devices modify.</summary>
    public WeaponLevel LevelData { get; protected set; }
    public PlayerController Player { get; protected set; }
    public Parameter DamageMultiplier { get; } = new(1);
    public AmmoBase Ammo { get; protected set; }
    public WeaponOwner Owner { get; protected set; }

    /// <summary>The original owner's id; int.MinValue if there is none.</summary>
    public int OwnerId { get; protected set; } = int.MinValue;
    public bool Reloading { get; private set; }

    /// <summary>The ids of the devices it was made with. A mount may show its default one instead.</summary>
    public IReadOnlySet<short> Mods { get; private set; }

    /// <summary>In the hands.</summary>
    public bool isActive;

    /// <summary>The fire button is held.</summary>
    public bool isShooting;

    private ClipPlayer? _gunAnim;
    private Routine? _reloadingCoroutine;
    private AnimatorController? _runtimeAnimatorController;
    private readonly List<DamageData> _damageDataToSend = [];
    private double _reloadBegan;
    private float _fireRatePause;
    private float _fireRateWithReserve;
    private float _clipBoundsDiff;

    /// <summary>Pressed since the last fixed step: a click shorter than a step fires too.</summary>
    private bool _clicked;

    public virtual void Init(PlayerController player, Weapon weapon, MainWeaponData data)
    {
        Init(weapon, player.characterLoader.Character);
        Player = player;
        LevelData = PropManager.Clone(DB.Weapons.GetItemLevel(weapon, data.Rank));
        Owner = WeaponOwner.GetOwner(this);
        Ammo = AmmoFactory.GetAmmo(this);
        _gunAnim = Node.GetBelow<ClipPlayer>(inactive: true);
        _fireRateWithReserve = LevelData.FireRate * FIRE_RATE_RESERVE_COEFF;
        _clipBoundsDiff = LevelData.AmmoInClip - BOTTOM_CLIP_BOUND - 1;
        OwnerId = data.ownerId;
        Mods = data.Mods.ToHashSet();
        MountDevices(data.Mods);
        Ammo.Reset();
        Owner.Init();
    }

    // ---- firing

    protected override void OnFixedStep()
    {
        CheckTimeBetweenShots();
        if (IsShotPossible())
        {
            _fireRatePause += LevelData.FireRate;
            Shoot();
        }
        _clicked = false;
        Owner.OnFixedStep();
    }

    /// <summary>
    /// May go below zero by half a period: the next shot then comes so much earlier, and the rate holds on average.
    /// </summary>
    private void CheckTimeBetweenShots() =>
        _fireRatePause = _fireRatePause <= 0 ? 0 : Math.Max(_fireRatePause - Clock.FixedStep, _fireRateWithReserve);

    public void StartShooting()
    {
        isShooting = _clicked = true;
        Owner.StartShooting();
    }

    public void StopShooting() => isShooting = false;

    protected bool IsFireButtonPressed => isShooting || _clicked;

    public virtual bool IsShotPossible() => isActive && _fireRatePause <= 0.0001f && IsShotWanted(false);

    protected bool IsShotWanted(bool goesOn)
    {
        if (!Player.IsMine)
            return Player.photonSync.UnshownShots > 0;
        if (!Reloading)
        {
            if (Ammo.InClip <= 0)
                Player.WeaponController.Reload(true);
            else if (IsFireButtonPressed || goesOn || Owner.IsShooting)
                return true;
        }
        Player.photonSync.Shooting = false;
        return false;
    }

    public virtual void Shoot()
    {
        if (Player.IsMine)
            Player.photonSync.ShotCount++;
        else
        {
            Player.photonSync.UnshownShots--;
            if (Reloading && Player.photonSync.LastShotTime - _reloadBegan > PlayerPhotonSerialization.SHOT_DELAY)
                ForceStopReloading(); // its owner has loaded faster or broken off
        }
        Player.AudioManager.PlayUnlimitedSound(VisualData.SoundShoot, 0.5f);
        if (VisualData.Flare.IsAlive())
        {
            VisualData.Flare.Active = false;
            VisualData.Flare.Active = true;
        }
        _gunAnim?.Stop();
        _gunAnim?.Play(WeaponAnimationStates.SHOOT);
        Owner.Shoot();
    }

    /// <summary>The sight went up or down.</summary>
    public virtual void ToggleScope(bool enable) { }

    public void ResetOwner() => OwnerId = int.MinValue;

    /// <summary>Whoever dies of the frame's shots dies before the cameras move.</summary>
    protected override void OnFrame() => SendAllDamageData();

    protected override void OnLateFrame() => Owner.OnLateFrame();

    // ---- into the hands and away

    public void SetActive(bool state)
    {
        isActive = state;
        Player.photonSync.Shooting = false;
        if (VisualData.Flare.IsAlive())
            VisualData.Flare.Active = false;
        if (state)
        {
            _damageDataToSend.Clear(); // who died in the frame of his shot doesn't hit with it in his next life
            if (!Player.IsMine)
                _fireRatePause = 0; // its owner has waited already
            _runtimeAnimatorController ??= PrefabLoader.GetWarriorAnimatorController(
                Player.characterLoader.Character!.Prefab,
                ItemData,
                Owner is Player
            );
            if (_runtimeAnimatorController is not null)
                Player.animator.AnimationController = _runtimeAnimatorController;
            VisualData.LoadAnimationData(ItemData.Prefab);
            Owner.SetAnimations();
        }
        else
        {
            ForceStopReloading();
            isShooting = _clicked = false;
            Player.photonSync.UnshownShots = 0;
            Player.WeaponController.RemoveScope();
        }
        Owner.SetActive(state);
    }

    protected override void OnEnable() => Owner?.OnEnable();

    protected override void OnDisable()
    {
        isShooting = _clicked = false;
        ForceStopReloading();
        Owner?.OnDisable();
    }

    protected override void OnDestroy()
    {
        Ammo?.Destroy();
        Owner?.OnDestroy();
    }

    // ---- reloading

    private bool IsEmptyPrimary => ItemData.Slot == SlotType.WeaponPrimary && Ammo.Total == 0;
    private bool IsSecondaryLoaded => Player.Inventory?.SecondaryLogic is { } second && second.Ammo.InClip >= 1;
    private bool HasRoundsToLoad => Ammo.Total > 0 && Ammo.InClip != LevelData.AmmoInClip;

    /// <summary>Starts a reload. On a remote copy it only plays the animation.</summary>
    public void Reload(Action? onComplete, bool autoForced)
    {
        if (!Player.IsMine)
        {
            ForceStopReloading(); // its owner may have broken off the last one
            if (Node.ActiveInScene)
                _reloadingCoroutine = StartRoutine(ReloadAnimation(null));
            return;
        }
        if (autoForced && IsEmptyPrimary && Owner.IsSeeEnemy && IsSecondaryLoaded)
        {
            Player.WeaponController.SwitchSlot();
            return;
        }
        if (Reloading || !Node.ActiveInScene || !HasRoundsToLoad)
            return;
        // not sooner, or the sight of a player who holds the aim key would go down and up
        Player.WeaponController.RemoveScope();
        _reloadingCoroutine = StartRoutine(
            ReloadAnimation(() =>
            {
                onComplete?.Invoke();
                Ammo.InstantReload();
            })
        );
        Player.WeaponController.NetworkView.Call(nameof(WeaponController.ReloadClone), To.Others);
    }

    private IEnumerator ReloadAnimation(Action? onComplete)
    {
        Reloading = true;
        _reloadBegan = Clock.Time;
        ClipPlayer.Playing? clip = _gunAnim?[WeaponAnimationStates.RELOAD];
        float duration = clip?.Length ?? 0,
            speed = 1;
        Player.animator.IsReload = true;
        Player.animator.ReloadTime = duration;
        Player.animator.ReloadTrigger();
        if (Owner is Player && clip is not null && duration > 0)
        {
            speed = GetReloadSpeedCoeff();
            Player.animator.AnimatorSpeed *= speed;
            clip.Speed *= speed;
            duration /= speed;
        }
        _gunAnim?.Stop();
        if (IsMyPlayers)
        {
            _gunAnim?.Play(WeaponAnimationStates.RELOAD);
            clip?.Time = -Clock.Delta * speed; // the hands begin a frame later
        }
        Player.AudioManager.PlayLimitedSound(VisualData.SoundReload, speed, 1);
        yield return Yielders.WaitForSeconds(duration);
        ResetReloadSpeed();
        onComplete?.Invoke();
        Player.animator.IsReload = false;
        Reloading = false;
    }

    private void ResetReloadSpeed()
    {
        Player.animator.AnimatorSpeed = 1;
        if (_gunAnim?[WeaponAnimationStates.RELOAD] is { } clip)
            clip.Speed = 1;
    }

    private bool IsMyPlayers => Player.VirtualPlayer is { IsMyPlayer: true };

    /// <summary>Cancels the reload without loading any rounds.</summary>
    public void ForceStopReloading()
    {
        if (!Reloading)
            return;
        StopRoutine(_reloadingCoroutine);
        Player.AudioManager.Stop();
        Player.animator.SetAnimation("Idle", 1, 0);
        _gunAnim?.Play(WeaponAnimationStates.IDLE);
        ResetReloadSpeed();
        Player.animator.IsReload = false;
        Reloading = false;
    }

    /// <summary>The fuller the clip, the faster; an empty one takes the whole time.</summary>
    public float GetReloadSpeedCoeff()
    {
        if (Ammo.InClip <= 0)
            return EMPTY_CLIP_SPEED_COEFF;
        if (_clipBoundsDiff <= 0)
            return MIN_RELOAD_SPEED_COEFF;
        float fullness = Math.Clamp((Ammo.InClip - BOTTOM_CLIP_BOUND) / _clipBoundsDiff, 0, 1);
        return MIN_RELOAD_SPEED_COEFF + (MAX_RELOAD_SPEED_COEFF - MIN_RELOAD_SPEED_COEFF) * fullness;
    }

    // ---- devices

    /// <summary>
    /// Mounts a device. One whose model isn't in a loaded bundle shows as the default and changes no stats.
    /// </summary>
    public override void AttachDevice(Device device)
    {
        base.AttachDevice(device);
        if (device.Slot == WeaponDeviceSlot.Skin || !AssetBundlesLoader.IsAssetInBundle(device.Prefab))
            return;
        if (GetDevice(device.Slot)?.GetLogic() is not { } logic)
            return;
        logic.Init(device);
        logic.ApplyModification(this);
    }

    public override void DetachDevice(WeaponDeviceSlot slot)
    {
        if (slot != WeaponDeviceSlot.Skin)
            GetDevice(slot)?.GetLogic()?.CancelModification(this);
        base.DetachDevice(slot);
    }

    // ---- hits

    /// <summary>Whether a shot of this frame has hit a character.</summary>
    public bool HasHitSomebody => _damageDataToSend.Exists(data => data.DamageGetter is DamageGetterPlayer);

    /// <summary>Records one ray's hit. Returns true if it damages something.</summary>
    public bool AddDamageToSend(RayHit hit)
    {
        if (!DamageColliders.All.TryGetValue(hit.Collider, out IDamageGetter? target))
        {
            Bullet.ShowSurfaceEffect(hit);
            return false;
        }
        if (!DamageColliders.IsEnemyForPlayer(hit.Collider, Player.VirtualPlayer))
            return false;
        // nobody sees his own body from outside
        if (target is not DamageGetterPlayer { VirtualPlayer.IsMyPlayer: true })
            Bullet.HitEffect(hit, target is DamageGetterPlayer);

        float damage = this.GetDamageFromDistance(hit.Distance);
        if (Player is not BotController bot)
            damage *= DamageMultiplier;
        else if (target.IsRealPlayer)
            damage *= DamageMultiplier * bot.Data!.Rule.DamageMod; // among themselves bots fight at full strength
        for (int i = 0; i < _damageDataToSend.Count; i++)
        {
            if (!ReferenceEquals(_damageDataToSend[i].DamageGetter, target))
                continue;
            _damageDataToSend[i] = _damageDataToSend[i] with { fullDamage = _damageDataToSend[i].fullDamage + damage };
            return true;
        }
        _damageDataToSend.Add(new(target, hit, damage));
        return true;
    }

    /// <summary>One record for each part that was hit, however many pellets met it.</summary>
    public void SendAllDamageData()
    {
        if (_damageDataToSend.Count == 0)
            return;
        foreach (DamageData data in _damageDataToSend)
            SendDamage(data.Hit, data.DamageGetter, data.fullDamage);
        _damageDataToSend.Clear();
    }

    public void SendDamage(RayHit hit, IDamageGetter target, float damage)
    {
        damage /= Math.Max(LevelData.ShotBulletsCount, 1);
        if (target.TargetType == GetterType.Head)
            damage *= LevelData.HeadShotModificator;
        var info = new DamageInfo(
            damage,
            DamageType.Common,
            hit.Point,
            target.TargetType,
            Player.VirtualPlayer.Id,
            ItemData.Id,
            OwnerId
        );
        target.TakeDamage(info, hit);
        Owner.SendDamage(info);
    }

    /// <summary>Spawns a tracer. Without a finish it flies to whatever the owner's shot would hit.</summary>
    public void SpawnTrail(Vector3 start, Vector3 finish, Vector3 direction)
    {
        if (
            ObjectPooler.GetPoolTransform(LevelData.ShotBulletsCount > 1 ? "Bullet_Shotgun" : "Bullet", "Trails/")
            is not { } trail
        )
            return;
        trail.SetParent(null);
        trail.Position = start;
        trail.Forward = direction;
        if (finish == Vector3.Zero)
            finish = Physics.Ray(
                VisualData.FirePoint.Position,
                trail.Forward,
                out RayHit hit,
                ATTACK_DISTANCE,
                Owner.AttackLayerMask
            )
                ? hit.Point
                : start + trail.Forward * TRAIL_DISTANCE;
        trail.Get<Bullet>()?.Shoot(finish);
    }
}

/// <summary>The damage to one receiver in this frame: its first hit and the total of all hits.</summary>
public readonly record struct DamageData(IDamageGetter DamageGetter, RayHit Hit, float fullDamage)
{
    public static float GetDamageCoeffDependOnType(WeaponType type) =>
        type switch
        {
            WeaponType.Pistol or WeaponType.Shotgun => 4,
            WeaponType.SMG => 2,
            WeaponType.AssaultRifle or WeaponType.SniperRifle => 0.5f,
            _ => 1,
        };
}
