namespace Grimwall;

/// One of the best players on his stand.
public sealed class CharacterView : ShopCharacter
{
    private WeaponLogic? _weapon;

    protected override void OnEnable()
    {
        AdvertisingViewer.OnRewardedAdStart += Hide;
        AdvertisingViewer.OnRewardedAdEnd += Show;
    }
    protected override void OnDisable()
    {
        AdvertisingViewer.OnRewardedAdStart -= Hide;
        AdvertisingViewer.OnRewardedAdEnd -= Show;
    }
    private void Hide() => SetModel(false);
    private void Show() => SetModel(true);

    public void Setup(PlayerController character)
    {
        _weapon = character.Inventory?.GetWeaponAtSlot(Slot.Primary);
        SetCharacter(character.CharacterModel);
        Node.SetLayer(Layers.CharactersAndWeapons);
    }
    public override void ResetModelWeapon() { if (_weapon.IsAlive()) SetWeapon(_weapon.ItemData); }
}
