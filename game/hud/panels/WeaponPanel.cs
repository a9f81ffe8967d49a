/*
 * Shows the firearm in hand and the other one, with icons, ammo and a warning colour. Begin waits
 * for the main player and his weapon data, subscribes, and calls UpdateWeapons, which renews
 * icons, name, key hint and the low-ammo limit and ends in UpdateAmmo. Ammo events run UpdateAmmo
 * alone. The label _primaryAmmo belongs to the weapon in hand and _secondaryAmmo to the other,
 * whichever slots they come from.
 */
namespace Grimwall;

/// <summary>The HUD panel that shows both firearms and their ammo.</summary>
public sealed class WeaponPanel : Component
{
    /// <summary>
    /// In both formats {0} is the ammo in the clip and {1} the total.
    /// </summary>
    private const string ACTIVE = "<size=42><b><color=black>{0}</color></b></size>\n{1}";
    private const string OTHER = "<size=42><b><color=#A4A4A4>{0}</color></b></size>\n{1}";

    [FromTemplate]
    private Button _equipButton;

    [FromTemplate]
    private Button _unEquipButton;

    [FromTemplate]
    private Image? _reloadingWeaponIcon;

    [FromTemplate]
    private Node? _unequippedWeaponBlock;

    [FromTemplate]
    private Label _primaryAmmo;

    [FromTemplate]
    private Label _secondaryAmmo;

    [FromTemplate]
    private Label? _weaponName;

    /// <summary>Shows the key that switches to the other weapon.</summary>
    [FromTemplate]
    private KeyCap? _otherKey;

    [FromTemplate]
    private Color _defaultAmmoColor = "#F6EFE0";

    [FromTemplate]
    private Color _lowAmmoColor = "#FFC931";

    [FromTemplate]
    private Color _zeroAmmoColor = "#FF5454";

    [FromTemplate]
    private int _percentToChangeColor = 25;

    private Sprite? _mainWeaponIcon;
    private Sprite? _secondaryWeaponIcon;
    private Image _iconEquipped;
    private Image _iconUnequipped;
    private PlayerController _myPlayer;
    private int _maxAmmoInClip;
    /// <summary>
    /// A number of rounds, not a percentage: with this many or fewer in the clip, the low-ammo
    /// colour shows.
    /// </summary>
    private int _currentPercent;

    public bool PrimaryEquipped => _myPlayer.WeaponController.ActiveSlot == Slot.Primary;

    protected override void OnStart() => CoroutineContainer.Start(Begin());

    private IEnumerator Begin()
    {
        yield return Yielders.WaitMainPlayer;
        // The routine is started on CoroutineContainer, not on this panel, so it checks for itself
        // that the panel is still alive, both while waiting and afterwards.
        while (this.IsAlive() && GlobalVariables.MyWeaponController?.CurrentWeaponData is null)
            yield return null;
        if (!this.IsAlive())
            yield break;
        _myPlayer = GlobalVariables.MyPlayerController!;
        _myPlayer.CharacterEvents.onRespawn += UpdateWeapons;
        _myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        Events.OnCurrentAmmoChanged += UpdateAmmo;
        Events.OnTotalAmmoChanged += UpdateAmmo;
        // UpdateWeapons writes to both icons, so they must be found before it is called.
        _iconEquipped = _equipButton.Node.GetBelow<Image>(inactive: true)!;
        _iconUnequipped = _unEquipButton.Node.GetBelow<Image>(inactive: true)!;
        UpdateWeapons();
    }

    protected override void OnDestroy()
    {
        // Null when the panel goes before Begin has got the player; nothing was subscribed then.
        if (_myPlayer is null)
            return;
        _myPlayer.CharacterEvents.onRespawn -= UpdateWeapons;
        _myPlayer.CharacterEvents.onWeaponChange -= OnWeaponChange;
        Events.OnCurrentAmmoChanged -= UpdateAmmo;
        Events.OnTotalAmmoChanged -= UpdateAmmo;
    }

    private void OnWeaponChange(WeaponLogic weapon) => UpdateWeapons();

    public void UpdateWeapons()
    {
        PlayerWeaponData loadout = _myPlayer.WeaponController.CurrentWeaponData;
        Weapon? main = DB.Weapons.GetItem(loadout.Primary.Id),
            secondary = DB.Weapons.GetItem(loadout.Secondary.Id);
        _mainWeaponIcon = IconOf(main);
        _secondaryWeaponIcon = IconOf(secondary);
        (_iconEquipped.Sprite, _iconUnequipped.Sprite) = PrimaryEquipped
            ? (_mainWeaponIcon, _secondaryWeaponIcon)
            : (_secondaryWeaponIcon, _mainWeaponIcon);
        if (_reloadingWeaponIcon.IsAlive())
            _reloadingWeaponIcon.Sprite = _secondaryWeaponIcon;
        if (_weaponName.IsAlive())
            _weaponName.Key = (PrimaryEquipped ? main : secondary)?.Prefab + "Title";
        if (_otherKey.IsAlive())
            _otherKey.Setup(PrimaryEquipped ? Command.Secondary : Command.Primary);
        if (_myPlayer.WeaponController.CurrentWeapon is { } weapon)
        {
            _maxAmmoInClip = weapon.LevelData.AmmoInClip;
            // With 25 percent, a clip of 30 gives 7.5 and so 8. Halves go to the even number, so a
            // clip of 10 gives 2.5 and so 2.
            _currentPercent = (int)MathF.Round(_maxAmmoInClip * _percentToChangeColor / 100f);
        }
        UpdateAmmo(0);
    }

    /// <summary>
    /// No weapon gives no icon; a weapon without an icon of its own gets the general gun picture.
    /// </summary>
    private static Sprite? IconOf(Weapon? weapon) =>
        weapon is null ? null : PrefabLoader.GetUserWeaponIcon(weapon) ?? Content.Load<Sprite>("UI/Icons/Gun");

    /// <summary>
    /// The number from the event is ignored, as both counts are read afresh from the inventory; so
    /// UpdateWeapons can pass 0. While either firearm's ammo is missing, the old display stays.
    /// </summary>
    private void UpdateAmmo(int _)
    {
        if (_myPlayer.Inventory is not { PrimaryLogic.Ammo: { } primary, SecondaryLogic.Ammo: { } secondary })
            return;
        (AmmoBase active, AmmoBase other) = PrimaryEquipped ? (primary, secondary) : (secondary, primary);
        _primaryAmmo.Text = string.Format(ACTIVE, (int)active.InClip, (int)active.Total);
        _secondaryAmmo.Text = string.Format(OTHER, (int)other.InClip, (int)other.Total);
        HandleColorByRemainingAmmo(active.InClip);
    }

    /// <summary>
    /// The order of the cases matters. With a limit of 8, an empty clip gives the zero colour, 9
    /// rounds the default and 1 to 8 the low one.
    /// </summary>
    private void HandleColorByRemainingAmmo(int inClip) =>
        _equipButton.Color =
            inClip <= 0 ? _zeroAmmoColor
            : _currentPercent < inClip ? _defaultAmmoColor
            : _lowAmmoColor;
}
