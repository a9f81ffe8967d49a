/*
 * Builds one portrait per playable character and keeps one of them selected, with panels and
 * buttons following that selection. Init creates the portraits once, Show selects the equipped
 * character, and a click goes through OnCharacterSelect. Both that method and SetVisible end in
 * Refresh, which brings all portraits and then the buttons up to date from ownership and
 * equipment. Purchase and equip replies also end there, so the state on screen is always derived
 * anew and not patched.
 */
namespace Grimwall;

/// <summary>Shows, sells and equips the characters. Each is for sale once the player owns enough others.</summary>
public sealed class WindowCharacterShop : WindowBase
{
    [FromTemplate]
    private CharacterPanel _character;

    [FromTemplate]
    private UltimatePanel _ultimate;

    [FromTemplate]
    private CharacterDefaultWeaponPanel _primary;

    [FromTemplate]
    private CharacterDefaultWeaponPanel _secondary;

    [FromTemplate]
    private Node _infoFrame;

    [FromTemplate]
    private Label _infoText;

    [FromTemplate]
    private EquipButton _equip;

    [FromTemplate]
    private Node _customize;

    [FromTemplate]
    private ButtonWithPrice _buy;

    [FromTemplate]
    private UnavailableFrame _unavailable;

    [FromTemplate]
    private Rect _layout;

    [FromTemplate]
    private CharacterItem _template;
    private readonly List<CharacterItem> _items = [];
    private CharacterItem? _selectedItem;

    public override WindowType Type => WindowType.CharacterShop;

    private Character Selected => _selectedItem!.Character;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // The template only serves for copying and stays hidden, so each copy has to be activated
        // below.
        _template.Node.Active = false;
        IEnumerable<Character> playable = DB.Characters.AllItems.Where(character => character.Playable);
        // Portraits run from the fewest characters required to the most; equal requirements keep
        // the catalog's order, as OrderBy is stable.
        foreach (Character character in playable.OrderBy(character => character.CharactersToUnlock))
        {
            CharacterItem item = _template.Node.Copy(_layout.Node).Get<CharacterItem>()!;
            item.Node.Name = character.Name;
            item.Node.Active = true;
            item.Character = character;
            _items.Add(item);
        }
    }

    public override void Show()
    {
        if (ShopModels.IsExist)
            ShopModels.Character.ResetRotation();
        // If the equipped character has no portrait here, the first one is taken, which needs at
        // least one playable character.
        OnCharacterSelect(_items.Find(item => Equipments.Character.IsEquiped(item.Character.Id)) ?? _items[0]);
        _infoFrame.Active = false;
        base.Show();
    }

    /// <summary>Whatever lay over the window may have changed the language or brought a character.</summary>
    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // Before the first selection there is nothing to refresh, and UpdateButtons would fail on
        // the missing item.
        if (visible && _selectedItem is not null)
            Refresh();
    }

    public override void BackBehaviour()
    {
        // While the info frame is open, going back closes just the frame; the next time it leaves
        // the window.
        if (_infoFrame.Active)
            OnInfoClick();
        else
            base.BackBehaviour();
    }

    public void OnInfoClick()
    {
        // Formatted at each press, so the text names the key bound to the ability at that time.
        _infoText.Text = Texts.Format("shop_operatives_info", KeyCap.NameOf(KeyMap.Of(Command.Ability)));
        _infoFrame.Active = !_infoFrame.Active;
    }

    public void OnCharacterSelect(CharacterItem item)
    {
        // Set first, because Selected reads its character from this item in the calls below.
        _selectedItem = item;
        item.TakeKeys();
        if (ShopModels.IsExist)
            ShopModels.Character.SetCharacter(Selected);
        _character.SetCharacter(Selected);
        _ultimate.SetCharacter(Selected);
        _primary.SetCharacter();
        _secondary.SetCharacter();
        Refresh();
    }

    private void Refresh()
    {
        foreach (CharacterItem item in _items)
        {
            item.SetEquipped(Equipments.Character.IsEquiped(item.Character.Id));
            item.SetIsBought(item.IsOwned);
            item.SetSelected(item == _selectedItem);
        }
        UpdateButtons();
    }

    private void DisableButtons()
    {
        _equip.Node.Active = false;
        _buy.Node.Active = false;
    }

    private void UpdateButtons()
    {
        // An owned character is never locked, so exactly one of three cases holds: equip and
        // customize, buy, or the unlock notice. Owning 2 characters where 3 are required gives the
        // notice; with 3 the buy button appears.
        bool isOwned = _selectedItem!.IsOwned;
        bool isLocked = _selectedItem.NeedsMoreCharacters;
        _unavailable.Node.Active = isLocked;
        _equip.Node.Active = isOwned;
        _customize.Active = isOwned;
        _buy.Node.Active = !isOwned && !isLocked;
        if (isLocked)
            _unavailable.Setup($"{Selected.CharactersToUnlock} {Texts.Get("label_characters_to_unlock")}");
        else if (isOwned)
            _equip.SetupCharacter(Selected.Id);
        else
            _buy.Setup(
                Selected.PriceValue ?? 0,
                Selected.Price,
                new GameItems.Character(Selected.Id),
                interactable: true
            );
    }

    public void OnEquipClick() =>
        Checkout.Equip(Equipments.Character, CacheChanges.CharacterEquip, Selected.Id, () => this.Alive()?.Refresh());

    public void OnBuyClick()
    {
        // Captured once, so a selection changed before the reply affects neither the request nor
        // the character equipped afterwards.
        short id = Selected.Id;
        Checkout.Buy(_buy.Price!, new GameItems.Character(id), Send, OnReply);

        IResponseHandler<ChangesProfileResponse> Send()
        {
            // Hides the buttons while the request runs, and the Refresh in OnReply brings back
            // those that apply.
            DisableButtons();
            return CharactersApi.Buy(id);
        }

        void OnReply(bool isBought)
        {
            // A bought character is equipped at once, even if the window has closed; only the
            // redraw depends on the window still being alive.
            if (isBought)
                Equipments.Character.Equip((short?)id);
            this.Alive()?.Refresh();
        }
    }

    /// <summary>The arsenal window is of the same layer group, so it closes this one.</summary>
    public void OnCustomizeClick() =>
        WindowsController.Show(WindowType.Customize, new ParametersCustomize(Selected.Id));
}
