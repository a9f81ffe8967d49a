/*
 * A shot runs from Shoot to CalculateHits, which takes the ray through the screen's centre, then
 * to CalculateRays, which adds spread for each bullet, and to Cast, which passes a hit on as
 * damage and draws the trail. Init must come before the other callbacks, since it creates the
 * AutoFire and SpreadController they use and subscribes to the character's events.
 * CameraController.IsShooting is set by a shot and cleared in OnFixedStep.
 */
namespace Firearm;

/// <summary>Firing for the local player: shots go where the centre of the screen points.</summary>
public class Player : WeaponOwner
{
    protected const float TWO_PI = MathF.Tau;

    public SpreadController Spread { get; private set; }
    protected Node firePoint;
    private AutoFire _autoFire;
    private PlayerCameras _cameras;
    /// <summary>
    /// The minimum makes the time since the last shot huge, so OnFixedStep's wait is already over
    /// before the first one.
    /// </summary>
    private double _lastShot = double.MinValue;

    public Player(WeaponLogic weapon)
        : base(weapon) => AttackLayerMask = Layers.Mask("Default", "Bot", "Player", "DamagableObjects");

    private WeaponController Controller => weaponLogic.Player.WeaponController;

    public override void Init()
    {
        _autoFire = new(Controller.Hands);
        Spread = new(weaponLogic);
        firePoint = weaponLogic.VisualData.FirePoint;
        _cameras = weaponLogic.Player.camerasHandler!;
        weaponLogic.Player.CharacterEvents.onRespawn += _autoFire.Reset;
        weaponLogic.Player.CharacterEvents.onWeaponChange += OnWeaponChange;
    }

    /// <summary>
    /// The events belong to the character, so without this they would go on calling the handlers of
    /// a destroyed weapon.
    /// </summary>
    public override void OnDestroy()
    {
        weaponLogic.Player.CharacterEvents.onRespawn -= _autoFire.Reset;
        weaponLogic.Player.CharacterEvents.onWeaponChange -= OnWeaponChange;
    }

    private void OnWeaponChange(WeaponLogic weapon)
    {
        // The event reports whichever weapon was taken up, so the character's other weapons must
        // ignore it.
        if (weapon == weaponLogic)
            Spread.Current.ChangeReticleSizeOnEquip();
    }

    public override void SetActive(bool state)
    {
        if (!state)
        {
            if (
                weaponLogic.GetExtension(WeaponDeviceSlot.Sight) is { Data.Id: var sight }
                && SightContainer.HasSight(sight)
            )
                SightContainer.SetSightActive(sight, false);
            return;
        }
        Aim.AutoaimTools.SetDistances(weaponLogic.LevelData.Distance);
        Controller.Hands.SetWeapon(weaponLogic);
        Controller.NetworkView.Call(
            nameof(PlayerController.EquipCloneItem),
            To.Others,
            (Slot)weaponLogic.ItemData.Slot
        );
        Events.CurrentAmmoChanged(weaponLogic.Ammo.InClip);
        Events.TotalAmmoChanged(weaponLogic.Ammo.Total);
        // Raised once the hands have the weapon. It leads back to OnWeaponChange, which resizes
        // the reticle.
        weaponLogic.Player.CharacterEvents.OnWeaponChange(weaponLogic);
    }

    public override void OnEnable()
    {
        Aim.AutoaimTools.SetDistances(weaponLogic.LevelData.Distance);
        Spread.Enable();
    }

    public override void OnDisable() => Spread.Disable();

    /// <summary>
    /// With a FireRate of 0.2, the flag falls when no shot is possible and more than 0.3 has passed
    /// since the last one.
    /// </summary>
    public override void OnFixedStep()
    {
        _autoFire.OnFixedStep();
        // he still counts as shooting between two shots of a burst
        if (!weaponLogic.IsShotPossible() && Clock.FixedTime - _lastShot > weaponLogic.LevelData.FireRate * 1.5)
            CameraController.IsShooting = false;
    }

    public override void OnLateFrame() => Spread.OnLateFrame();

    private static AudioClip? DryFire => field ??= PrefabLoader.LoadObject<AudioClip>("Sounds/Weapons/DryFire");

    public override void StartShooting()
    {
        if (weaponLogic.Ammo.Empty)
            weaponLogic.Player.AudioManager.PlayLimitedSound(DryFire, 1, 1);
    }

    public override bool IsShooting => _autoFire.IsShooting;
    public override bool IsSeeEnemy => AutoFire.IsHaveEnemy;

    public override void SendDamage(DamageInfo info) => StatisticEvents.OnMyPlayerDealsDamage(info);

    public override void Shoot()
    {
        weaponLogic.Player.photonSync.Shooting = CameraController.IsShooting = true;
        _lastShot = Clock.FixedTime;
        // the muzzle flash is so close to the eye that it would fill the picture, and hide the target while aiming
        if (weaponLogic.VisualData.Flare.IsAlive())
            weaponLogic.VisualData.Flare.LocalScale = new(Controller.ScopeEnabled ? 0.2f : 0.5f);
        RecoilAnimationEffect.StartEffect(weaponLogic);
        RotationAnimationEffect.StartEffect(weaponLogic);
        if (weaponLogic.ItemData.Type is WeaponType.SniperRifle or WeaponType.Shotgun or WeaponType.Pistol)
            weaponLogic.Player.animator.PlayShootState(2);
        else
            Controller.HandsPointShaker.Alive()?.ShootShake();

        // The rays are cast before IncreaseOnShot, so that growth widens only later shots.
        CalculateHits();
        weaponLogic.Ammo.InClip -= 1;
        Events.MyShot(weaponLogic);
        Spread.Current.IncreaseOnShot();
        // Tested after the round is taken, so the shot that empties the clip schedules the reload
        // itself, unless AutoFire has an enemy.
        if (weaponLogic.Ammo.InClip <= 0 && !AutoFire.IsHaveEnemy)
            CoroutineContainer.DelayRealtimeAction(
                1,
                () =>
                {
                    // The weapon may have been put away during the delay.
                    if (weaponLogic.Node.ActiveInScene)
                        Controller.Reload(true);
                },
                weaponLogic
            );
        Events.CurrentAmmoChanged(weaponLogic.Ammo.InClip);
    }

    /// <summary>
    /// Casts the shot. Tracers start where the muzzle appears, since the weapon has its own field of view.
    /// </summary>
    private void CalculateHits()
    {
        Vector3 muzzle = firePoint.Position - firePoint.Forward * 0.3f;
        // Takes the screen point where the weapon camera draws the muzzle and finds the world
        // point the player camera has there. Without a weapon camera the muzzle itself serves.
        Vector3 start = _cameras.WeaponCamera.IsAlive()
            ? _cameras.PlayerCamera.ScreenToWorld(_cameras.WeaponCamera.WorldToScreen(muzzle))
            : muzzle;
        (Vector3 origin, Vector3 direction) = _cameras.PlayerCamera.ScreenRay(
            new Vector2(Screen.Width, Screen.Height) * 0.5f
        );
        // On a 1920 by 1080 screen the ray passes through (960, 540). The start point only places
        // the tracer and has no effect on what is hit.
        CalculateRays(origin, direction, start);
    }

    protected virtual void CalculateRays(Vector3 origin, Vector3 direction, Vector3 start)
    {
        for (int i = 0; i < weaponLogic.LevelData.ShotBulletsCount; i++)
            Cast(origin, direction + Spread.Current.DeviatedDirection, start);
    }

    protected void Cast(Vector3 origin, Vector3 direction, Vector3 start)
    {
        // Adding the deviation changes the length, and a miss multiplies this vector by
        // TRAIL_DISTANCE.
        direction = Space.Normal(direction);
        if (!Physics.Ray(origin, direction, out RayHit hit, WeaponLogic.ATTACK_DISTANCE, AttackLayerMask))
        {
            weaponLogic.SpawnTrail(start, start + direction * WeaponLogic.TRAIL_DISTANCE, direction);
            return;
        }
        // AddDamageToSend must stay on the left: with no enemy, the other test would be true and
        // skip the call. OnMiss needs a struck object that yields false while AutoFire has an
        // enemy.
        if (weaponLogic.AddDamageToSend(hit) || !AutoFire.IsHaveEnemy)
            Spread.Current.OnHit();
        else
            Spread.Current.OnMiss();
        weaponLogic.SpawnTrail(start, hit.Point, Space.Normal(hit.Point - start));
    }
}
