/*
 * Builds a character's model under _modelPoint, puts a weapon in its hand and keeps it in an idle
 * animation. SetCharacter loads the model, SetupCharacter finds its parts and dresses it, and
 * ResetModelWeapon mounts the equipped primary weapon and restarts the idle routine. That order
 * matters, because the weapon and the animation use the parts that the setup has found. While
 * enabled, the component also renews the weapon when devices change, and the character when
 * certain windows close. Subclasses can replace the source of the skins and of the weapon.
 */
namespace Grimwall;

/// <summary>A display model of a character with a weapon; in the menus, the equipped ones.</summary>
public class ShopCharacter : ShopObject
{
    private static readonly int _shop = Animator.Hash("Shop");
    private static readonly int _randomizer = Animator.Hash("Randomizer");
    private static readonly int _weaponNumber = Animator.Hash("WeaponNumber");
    /// <summary>
    /// Values for the animator's WeaponNumber parameter. A weapon type that isn't listed leaves the
    /// parameter as it was.
    /// </summary>
    private static readonly Dictionary<WeaponType, float> _weaponNumbers = new()
    {
        [WeaponType.Pistol] = 2,
        [WeaponType.Shotgun] = 3,
        [WeaponType.SMG] = 5,
        [WeaponType.SniperRifle] = 4,
        [WeaponType.AssaultRifle] = 0,
    };

    /// <summary>The rim light's colour, matching the lamp beside the base.</summary>
    private static readonly Color WARM = new(1.4f, 1.05f, 0.65f, 0.45f);

    [FromTemplate]
    private Node? _loading;

    [FromTemplate]
    private Node _modelPoint;

    [FromTemplate]
    private AccentDisc? _accent;
    private Node? _playerModel;
    private Node? _weaponSpawnPoint;
    private Animator? _characterAnimation;
    private WeaponSimple? _weaponModel;
    private Routine? _idle;

    /// <summary>
    /// Set before the model is loaded, so SetCharacter compares a new request with the last one
    /// accepted, whether or not its model was found.
    /// </summary>
    protected Character? _character;

    /// <summary>Preloads the character's and the weapon's models; safe on any thread.</summary>
    public static void Preload(string character, string weapon)
    {
        PrefabLoader.LoadObject<Template>(PrefabLoader.CHARACTER_ROOT, character)?.Preload();
        PrefabLoader.LoadObject<Template>(PrefabLoader.WEAPON_PREFAB, weapon)?.Preload();
    }

    protected override void OnWake()
    {
        if (_loading.IsAlive())
            _loading.Active = false;
    }

    protected override void OnEnable()
    {
        Events.OnWindowClose += OnWindowClose;
        Devices.OnModelUpdate += ResetModelWeapon;
        // The animator uses root motion, so the animations can have moved the model; enabling puts
        // it back at its parent's origin.
        if (_characterAnimation.IsAlive())
            _characterAnimation.Node.LocalPosition = default;
        // Device updates aren't heard while disabled and OnDisable stops the idle routine, so both
        // the weapon and the animation are renewed.
        ResetModelWeapon();
    }

    protected override void OnDisable()
    {
        Events.OnWindowClose -= OnWindowClose;
        Devices.OnModelUpdate -= ResetModelWeapon;
        StopAllRoutines();
        // The idle routine is started on CoroutineContainer, not on this component, so it has to
        // be stopped there.
        CoroutineContainer.Stop(_idle);
    }

    /// <summary>Restores the equipped character when a window closes that may have shown another.</summary>
    private void OnWindowClose(WindowBase window)
    {
        if (window.Type is not (WindowType.CharacterShop or WindowType.Customize))
            return;
        // An equipped ID of null or 0 doesn't count as shown. SetCharacter is then still called,
        // and ignores a null model.
        bool showsEquipped = Equipments.Character.ID is not (null or 0) && _character?.Id == Equipments.Character.ID;
        if (!showsEquipped)
            SetCharacter(Equipments.Character.GetModel());
    }

    /// <summary>
    /// Replaces the model, unless the character is null or has the current one's ID. With forced,
    /// the same character is built again.
    /// </summary>
    public void SetCharacter(Character? character, bool forced = false)
    {
        if (character is null || (!forced && character.Id == _character?.Id))
            return;
        _character = character;
        _modelPoint.DestroyChildren();
        _playerModel = PrefabLoader.GetThirdPersonCharacter(character.Prefab, _modelPoint, null);
        // Inactive parts are included, so that a part activated later has no live collider either.
        foreach (Collider collider in _modelPoint.GetAllBelow<Collider>(inactive: true))
            collider.Enabled = false;
        if (_playerModel is null)
            return;
        SetupCharacter();
        ResetModelWeapon();
    }

    /// <summary>
    /// Needs _character and _playerModel to be set, and must run before ResetModelWeapon, which
    /// relies on the weapon point and the animator found here.
    /// </summary>
    private void SetupCharacter()
    {
        // SetWeapon passes this name on when it sets the arms' targets, so the model takes its
        // prefab's name before a weapon is mounted.
        _playerModel!.Name = _character!.Prefab;
        _playerModel.SetLayer(_modelPoint.Layer);
        _weaponSpawnPoint = _modelPoint.Find("WeaponPointRight");
        _characterAnimation = Node.GetBelow<Animator>(inactive: true);
        if (_characterAnimation.IsAlive())
        {
            _characterAnimation.RootMotion = true;
            _characterAnimation.Culling = AnimatorCulling.Always;
        }
        // Both skins are needed; if either is missing, no part's material is set up.
        if (Skin(SkinSlot.Head) is { } head && Skin(SkinSlot.Body) is { } body)
            foreach (CharacterMaterial part in _playerModel.GetAllBelow<CharacterMaterial>(inactive: true))
                part.SetupMaterial(_character, head, body);
        foreach (MeshRenderer renderer in _playerModel.GetAllBelow<MeshRenderer>(inactive: true))
            renderer.Rim = WARM;
        if (_accent.IsAlive() && PrefabLoader.GetCharacterData(_character.Prefab) is { } data)
            _accent.Show(data.Accent);
    }

    protected virtual CharacterSkin? Skin(SkinSlot slot) =>
        DB.CharacterSkins.GetEquippedOrDefaultSkin(_character!.Id, slot);

    /// <summary>
    /// Shows the existing model again and repeats the setup, which picks up skins and a weapon
    /// equipped while it was hidden.
    /// </summary>
    public void EnableModel()
    {
        if (!_playerModel.IsAlive())
            return;
        _playerModel.Active = true;
        SetupCharacter();
        ResetModelWeapon();
    }

    public void DisableModel()
    {
        if (_playerModel.IsAlive())
            _playerModel.Active = false;
    }

    /// <summary>
    /// Does nothing before a character is set. Without an equipped primary weapon only the mounting
    /// is skipped, and the animation still restarts.
    /// </summary>
    public virtual void ResetModelWeapon()
    {
        if (_character is null)
            return;
        if (Equipments.Weapons.Primary.GetModel() is { } weapon)
            SetWeapon(weapon, DB.Devices.GetEquippedDevices(weapon.Id).Select(device => device.Id));
        StartAnimation();
    }

    /// <summary>
    /// Replaces the weapon in the hand, going only as far as the parts allow. Without a weapon
    /// point nothing changes, without a weapon model the hand stays empty, and without an animator
    /// the devices are mounted but no pose is set.
    /// </summary>
    protected void SetWeapon(Weapon weapon, params IEnumerable<short> devices)
    {
        if (!_weaponSpawnPoint.IsAlive())
            return;
        _weaponSpawnPoint.DestroyChildren();
        if (!PrefabLoader.TryGetCharacterShopFirearm(weapon, _character!, _weaponSpawnPoint, out _weaponModel))
            return;
        _weaponModel.MountDevices(devices);
        if (!_characterAnimation.IsAlive())
            return;
        if (_weaponNumbers.TryGetValue(weapon.Type, out float number))
            _characterAnimation.SetFloat(_weaponNumber, number);
        if (_characterAnimation.Get<IKHandler>() is not { } hands || _weaponModel.VisualData is not { } visual)
            return;
        hands.Init(_characterAnimation);
        hands.SetArmsTarget(1, visual.ShopIKPoints, _playerModel!.Name);
    }

    protected void StartAnimation()
    {
        if (!_modelPoint.Active)
            return;
        // This runs on each enabling and device update, so the previous routine is stopped first;
        // otherwise several would set the randomizer at once.
        CoroutineContainer.Stop(_idle);
        _idle = CoroutineContainer.Start(Idle());
        if (_characterAnimation.IsAlive())
            _characterAnimation.SetBool(_shop, true);
    }

    /// <summary>Picks a random idle animation every 10 to 20 seconds.</summary>
    private IEnumerator Idle()
    {
        // The first pick comes after 0 to 2 seconds, so models started together don't change in
        // step.
        yield return Yielders.WaitForSecondsRealtime(Dice.Shared.NextSingle() * 2);
        // Checked again after each wait, because the animator can be destroyed meanwhile.
        while (_characterAnimation.IsAlive())
        {
            _characterAnimation.SetFloat(_randomizer, Dice.Shared.NextSingle() * 100);
            yield return Yielders.WaitForSecondsRealtime(10 + Dice.Shared.NextSingle() * 10);
        }
    }
}
