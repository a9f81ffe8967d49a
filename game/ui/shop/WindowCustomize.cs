/*
 * Shows one character beside the loadout the player has equipped and leads on to the windows that
 * change that loadout. Show and ShowWithParameters only choose the character and then call
 * SetVisible, which does the drawing through SetCharacter, so coming back from a window on top
 * redraws with fresh data. Weapons, armour, grenade and medkit are read from Equipments at each
 * redraw, whichever character is shown. The slot handlers all pass through the static Open, which
 * maps a slot to its window.
 */
namespace Grimwall;

/// <summary>Id 0 stands for the equipped character.</summary>
public readonly record struct ParametersCustomize(short CharacterID);

/// <summary>
/// The arsenal's first page: a character with the player's loadout, each piece of which opens its own window.
/// </summary>
public sealed class WindowCustomize : WindowBaseWithParameters<ParametersCustomize>
{
    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private CharacterPanel _characterPanel;

    [FromTemplate]
    private UltimatePanel _ultimatePanel;

    [FromTemplate]
    private Label _online;

    [FromTemplate]
    private Label _wins;

    [FromTemplate]
    private Label _kills;

    [FromTemplate]
    private UserWeaponPanel _primary;

    [FromTemplate]
    private UserWeaponPanel _secondary;

    [FromTemplate]
    private ArmorPanel _armor;

    [FromTemplate]
    private GrenadePanel _grenade;

    [FromTemplate]
    private MedkitPanel _medkit;
    private Character _character;

    public override WindowType Type => WindowType.Customize;

    public override void Show() => ShowWithParameters(default);

    public override void ShowWithParameters(ParametersCustomize parameters)
    {
        // An id the catalog does not find, such as the 0 of default parameters, falls back to the
        // equipped character. The field must be set before SetVisible, which draws from it.
        _character = DB.Characters.GetItem(parameters.CharacterID) ?? Equipments.Character.GetModel()!;
        SetVisible(true);
    }

    /// <summary>The loadout may have changed in the windows that lay over this one.</summary>
    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // Hiding skips the redraw; becoming visible again repeats it for the character last
        // chosen.
        if (visible)
            SetCharacter(_character);
    }

    private void SetCharacter(Character character)
    {
        _character = character;
        _equip.SetupCharacter(character.Id);
        // The panels are filled whether or not the shop models exist, so a missing model scene
        // must not end the method here.
        if (ShopModels.IsExist)
            ShopModels.Character.SetCharacter(character);
        _characterPanel.SetCharacter(character);
        _ultimatePanel.SetCharacter(character);
        _primary.SetWeapon(Equipments.Weapons.Primary.GetModel()!);
        _secondary.SetWeapon(Equipments.Weapons.Secondary.GetModel()!);
        _armor.SetArmor(Equipments.Armor.GetModel());
        _grenade.SetGrenade(Equipments.Grenade.GetModel()!);
        _medkit.SetMedkit(Equipments.MedKit.GetModel()!);

        UserCharacterStatistic statistic = Statistics.GetStatByCharacter(character);
        _online.Text = TimeSpan.FromSeconds(statistic.SecondsPlayed).GetShortString();
        _wins.Text = $"{statistic.MatchWins}";
        _kills.Text = $"{statistic.Kills}";
    }

    /// <summary>
    /// The callback reads _character when it runs, so the button is set for the character on
    /// display at that moment. Alive guards against the button having gone by then.
    /// </summary>
    public void OnEquipClick() =>
        Checkout.Equip(
            Equipments.Character,
            CacheChanges.CharacterEquip,
            _character.Id,
            () => _equip.Alive()?.SetupCharacter(_character.Id)
        );

    public void OnPrimaryClick() => Open(SlotType.WeaponPrimary);

    public void OnSecondaryClick() => Open(SlotType.WeaponSecondary);

    public void OnArmorClick() => Open(SlotType.Armor);

    public void OnMedkitClick() => Open(SlotType.MedKit);

    public void OnGrenadeClick() => Open(SlotType.Grenade);

    /// <summary>Opens the window in which that slot of the loadout is filled.</summary>
    public static void Open(SlotType slot)
    {
        switch (slot)
        {
            // Both weapon slots share one window, and the parameters tell it which of the two is
            // being filled.
            case SlotType.WeaponPrimary or SlotType.WeaponSecondary:
                WindowsController.Show(WindowType.CustomizeWeapon, ParametersCustomizeWeapon.OfEquipped(slot));
                break;
            case SlotType.Armor:
                WindowsController.Show(WindowType.CustomizeArmor, new EmptyParams());
                break;
            case SlotType.MedKit:
                WindowsController.Show(WindowType.CustomizeMedkit, new EmptyParams());
                break;
            case SlotType.Grenade:
                WindowsController.Show(WindowType.CustomizeGrenade, new EmptyParams());
                break;
        }
    }
}
