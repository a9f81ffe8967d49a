/*
 * Connects the local player's weapon and combat feedback to one of three crosshairs. OnStart
 * prepares and hides them all, subscribes to weapon changes and applies the weapon already in
 * hand. From then on Current receives the spread, scope, aiming and marker calls, which do nothing
 * while it is null. OnDestroy undoes the subscription.
 */
namespace Grimwall;

/// <summary>Controls the crosshair: picks it by weapon type, sizes it by spread and shows hit markers.</summary>
public sealed class ReticleController : Component
{
    /// <summary>
    /// Turns degrees of spread into stroke distance: a spread of 2 degrees puts the strokes 22
    /// units from the centre.
    /// </summary>
    private const float ONE_DEGREE_COEFF = 11;

    [FromTemplate]
    private AutomaticReticle _automatic;

    [FromTemplate]
    private PistolReticle _pistolAndSniper;

    [FromTemplate]
    private ShotgunReticle _shotgun;
    private WeaponReticle[] _allReticles = [];

    /// <summary>By player: the armour of enemies that have been hit.</summary>
    private readonly Dictionary<int, DamageResister> _enemies = [];
    private PlayerController _myPlayer;

    public static ReticleController? Instance
    {
        get => field.Alive();
        private set;
    }
    public WeaponReticle? Current { get; private set; }

    protected override void OnStart()
    {
        // The getter yields null for a dead instance, so a new controller can take over from a
        // destroyed one, but not from one still alive.
        Instance ??= this;
        _allReticles = [_automatic, _pistolAndSniper, _shotgun];
        foreach (WeaponReticle reticle in _allReticles)
        {
            reticle.Init(this);
            reticle.SetActive(false);
        }
        _myPlayer = GlobalVariables.MyPlayerController!;
        _myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        // A weapon equipped before the subscription raised no event here, so it is applied by
        // hand.
        if (_myPlayer.WeaponController.CurrentWeapon is { } weapon)
            OnWeaponChange(weapon);
    }

    protected override void OnDisable()
    {
        // The array is empty until OnStart has run, so being disabled or destroyed earlier is
        // harmless to these loops.
        foreach (WeaponReticle reticle in _allReticles)
            reticle.OnDisable();
    }

    protected override void OnDestroy()
    {
        foreach (WeaponReticle reticle in _allReticles)
            reticle.OnDestroy();
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onWeaponChange -= OnWeaponChange;
    }

    /// <summary>Switches to the weapon's crosshair; a melee weapon keeps the previous one.</summary>
    private void OnWeaponChange(WeaponLogic weapon)
    {
        // Hides the crosshairs before choosing, so that two never show together. The default case
        // leaves Current as it was, and the call after the switch shows it again; it stays null if
        // no firearm has been held yet.
        foreach (WeaponReticle reticle in _allReticles)
            reticle.SetActive(false);
        Current = weapon.ItemData.Type switch
        {
            WeaponType.Pistol or WeaponType.SniperRifle => _pistolAndSniper,
            WeaponType.Shotgun => _shotgun,
            WeaponType.SMG or WeaponType.AssaultRifle => _automatic,
            _ => Current,
        };
        Current?.SetActive(true);
    }

    /// <summary>Spread in degrees.</summary>
    public void SetSize(float size) => Current?.SetPosition(size * ONE_DEGREE_COEFF);

    public void SetScopeMode(bool state) => Current?.SetScopeMode(state);

    public void PaintOnAiming(bool state) => Current?.PaintOnAiming(state);

    public void Hit(GetterType type)
    {
        if (Node.ActiveInScene)
            Current?.OnHit(type);
    }

    public void Kill(DamageInfo info)
    {
        if (Node.ActiveInScene)
            Current?.OnKill(info);
    }

    /// <summary>Shows the armour-break marker, once each time an enemy's armour is destroyed.</summary>
    public void OnArmorDestruction(VirtualPlayer victim)
    {
        // The armour object is looked up once per player id and then reused. A victim without a
        // living controller is not stored, so the next call tries again.
        if (!_enemies.TryGetValue(victim.Id, out DamageResister? armour))
        {
            if (victim.PlayerController.Alive() is not { } enemy)
                return;
            _enemies[victim.Id] = armour = enemy.DamageResister;
        }
        if (armour.indicatorShown || !armour.Destroyed)
            return;
        // The flag lives on the armour object itself, and while it is set further calls for the
        // same victim return early.
        armour.indicatorShown = true;
        Current?.OnArmorDestruction();
    }
}
