/*
 * Copies a battle character's model and primary weapon for display. Setup stores the weapon and
 * passes the model on, and ResetModelWeapon puts the weapon with its devices into the model's
 * hands. While a rewarded ad runs, the model is disabled.
 */
namespace Grimwall;

/// <summary>Shows one of the match's best players on the podium.</summary>
public sealed class CharacterView : ShopCharacter
{
    private WeaponLogic? _weapon;

    protected override void OnEnable()
    {
        AdvertisingViewer.OnRewardedAdStart += DisableModel;
        AdvertisingViewer.OnRewardedAdEnd += EnableModel;
    }

    protected override void OnDisable()
    {
        AdvertisingViewer.OnRewardedAdStart -= DisableModel;
        AdvertisingViewer.OnRewardedAdEnd -= EnableModel;
        base.OnDisable();
    }

    public void Setup(PlayerController character)
    {
        // Stored before SetCharacter, since ResetModelWeapon reads it.
        _weapon = character.Inventory?.GetWeaponAtSlot(Slot.Primary);
        SetCharacter(character.CharacterModel);
        Node.SetLayer(GameLayers.CharactersAndWeapons);
    }

    public override void ResetModelWeapon()
    {
        // Without a living primary weapon only the animation starts.
        if (_weapon.IsAlive())
            SetWeapon(_weapon.ItemData, _weapon.Devices.Select(point => point.Data.Id));
        StartAnimation();
    }
}
