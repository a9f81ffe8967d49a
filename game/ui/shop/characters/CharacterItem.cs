/*
 * Holds one character of the shop list and shows its price, its equipped mark and a colour for its
 * state. Assigning Character fills the portrait, and the window then calls the setters whenever
 * ownership, equipment or selection may have changed. Character must be assigned before the other
 * members that read it are used.
 */
namespace Grimwall;

/// <summary>A character's portrait in the character shop.</summary>
public sealed class CharacterItem : Component
{
    private const int SELECTED = 0;
    private const int OWNED = 1;
    private const int FOR_SALE = 2;
    private const int LOCKED = 3;

    [FromTemplate]
    private Image _portrait;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Node _equipped;

    [FromTemplate]
    private ColorChanger _colorChanger;

    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private ItemNotificationGUI _notification;
    private Character? _character;

    public Character Character
    {
        get => _character!;
        set
        {
            // Stored before the colour is worked out, since HandleColor reads the character back
            // through the property.
            _character = value;
            _portrait.Sprite = PrefabLoader.GetCharacterPortrait(value.Prefab);
            _icon.Sprite = PrefabLoader.GetCharacterIcon(value.Prefab);
            _price.Text = Price.GetPriceString(value.PriceValue ?? 0, value.Price, new GameItems.Character(value.Id));
            _notification.Init(value);
            HandleColor();
        }
    }

    public bool IsOwned => DB.Characters.IsUserHaveItem(Character);
    /// <summary>
    /// With 5 characters required, owning 4 gives true and owning 5 gives false. An owned character
    /// never needs more.
    /// </summary>
    public bool NeedsMoreCharacters => !IsOwned && DB.Characters.UserItems.Count < Character.CharactersToUnlock;

    public void HandleColor()
    {
        bool isLocked = NeedsMoreCharacters || GameParams.Level.Value < Character.UnlockLevel;
        // Ownership is tested first, so an owned character is not coloured as locked even when the
        // level is too low.
        _colorChanger.Change(
            IsOwned ? OWNED
            : isLocked ? LOCKED
            : FOR_SALE
        );
    }

    public void SetEquipped(bool equipped) => _equipped.Active = equipped;

    public void SetIsBought(bool bought) => _price.Node.Active = !bought;

    public void SetSelected(bool selected)
    {
        // Losing the selection restores the colour of the ownership state, which SELECTED had
        // covered.
        if (!selected)
        {
            HandleColor();
            return;
        }
        _colorChanger.Change(SELECTED);
        // Selecting a character also marks its notification as viewed.
        _notification.SetViewed(Character);
    }
}
