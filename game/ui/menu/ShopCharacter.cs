using System.Numerics;

namespace Grimwall;

/// A character with a weapon, on show: in the menus the equipped ones.
public class ShopCharacter : Component
{
    private static readonly Vector4 WARM = new(1.5f, 1.1f, 0.6f, 0.8f);

    private Node _modelPoint;
    private Node? _playerModel, _weaponSpawnPoint;
    private Animator? _characterAnimation;
    private Character? _character;

    /// Reads the models ahead, from any thread.
    public static void Preload(string character, string weapon)
    {
        PrefabLoader.LoadObject<Template>(PrefabLoader.CHARACTER_ROOT, character)?.Preload();
        PrefabLoader.LoadObject<Template>(PrefabLoader.WEAPON_PREFAB, weapon)?.Preload();
    }

    protected override void OnEnable() => SetCharacter(Equipments.Character.GetModel());

    public void SetCharacter(Character? character, bool forced = false)
    {
        if (character is null || (!forced && character.Id == _character?.Id)) return;
        _character = character;
        foreach (Node old in _modelPoint.Children.ToArray()) old.Destroy();
        _playerModel = PrefabLoader.GetThirdPersonCharacter(character.Prefab, _modelPoint, null);
        if (_playerModel is null) return;
        foreach (Collider collider in _playerModel.GetAllBelow<Collider>(inactive: true)) collider.Enabled = false;
        _playerModel.Name = character.Prefab;
        _weaponSpawnPoint = _playerModel.Find("WeaponPointRight");
        _characterAnimation = _playerModel.GetBelow<Animator>();
        _characterAnimation?.SetBool("Shop", true);
        ResetModelWeapon();
        foreach (MeshRenderer renderer in _playerModel.GetAllBelow<MeshRenderer>()) renderer.Rim = new(WARM.X, WARM.Y, WARM.Z, WARM.W);
    }

    protected void SetModel(bool shown) { if (_playerModel.IsAlive()) _playerModel.Active = shown; }

    public virtual void ResetModelWeapon() { if (Equipments.Weapons.Primary.GetModel() is { } weapon) SetWeapon(weapon); }
    protected void SetWeapon(Weapon weapon)
    {
        if (_character is null || !_weaponSpawnPoint.IsAlive()) return;
        foreach (Node old in _weaponSpawnPoint.Children.ToArray()) old.Destroy();
        if (!PrefabLoader.TryGetCharacterShopFirearm(weapon, _character, _weaponSpawnPoint, out WeaponSimple? model)) return;
        if (model.Get<VisualData>() is not { } visual || !_characterAnimation.IsAlive() || !_playerModel.IsAlive()) return;
        IKHandler hands = _playerModel.Get<IKHandler>() ?? _playerModel.Add<IKHandler>();
        hands.Init(_characterAnimation);
        hands.SetArmsTarget(1, visual.ShopIKPoints, _character.Prefab);
    }
}
