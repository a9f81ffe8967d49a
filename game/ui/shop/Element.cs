/*
 * Draws one shop item as a row with title, icon, price, frame and colours. SetItem binds the item
 * and must come before Refresh, which rereads the texts, the equipped mark and the price.
 * Subclasses answer whether the item is owned or equipped, and the colour follows from that, from
 * the lock and from the selection. A slot event refreshes just the row whose item it names.
 */
namespace Grimwall;

/// <summary>One row of a list in the arsenal.</summary>
public abstract class Element<T> : Component
    where T : ShopItem
{
    /// <summary>
    /// These four numbers are the states handed to the colour changer.
    /// </summary>
    protected const int SELECTED = 0;
    protected const int SELECTED_LOCKED = 1;
    private const int AVAILABLE = 2;
    private const int LOCKED = 3;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Image _icon;

    [FromTemplate]
    private Image _current;

    [FromTemplate]
    private ColorChanger _colorChanger;

    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private ItemNotificationGUI? _notification;

    [FromTemplate]
    private Rect? _selectObject;

    [FromTemplate]
    private Guideline.GuidelineButton? _guidelineButton;
    private bool _selected;

    public T Item { get; private set; }
    public Image Icon => _icon;
    public ColorChanger ColorChanger => _colorChanger;

    /// <summary>
    /// Ownership wins over level: an item for level 10 that a level 5 player owns isn't locked.
    /// </summary>
    protected bool IsLocked => !Owned() && GameParams.Level.Value < Item.UnlockLevel;

    protected abstract string GetTitle();

    protected abstract Sprite? GetIcon();

    protected abstract bool Equipped();

    protected abstract bool Owned();

    protected virtual void UpdateView() { }

    protected override void OnWake() => Events.OnShopSlotUpdated += OnSlotUpdate;

    protected override void OnDestroy() => Events.OnShopSlotUpdated -= OnSlotUpdate;

    private void OnSlotUpdate(short itemId)
    {
        // A row without an item has a null id here, which equals no itemId, so the event passes it
        // by.
        if (itemId == Item?.Id)
            Refresh();
    }

    public void Refresh()
    {
        _title.Text = GetTitle();
        SetParameters();
        UpdateView();
    }

    public virtual void SetItem(T item)
    {
        // Set first, because the icon, the colours and the texts below are all read from Item.
        Item = item;
        _notification?.Init(item);
        if (item is IPrefabOwner owner)
            _guidelineButton?.SetId(owner.Prefab);
        _icon.Sprite = GetIcon();
        // Rows are reused, so a selection left from an earlier showing is cleared.
        SetSelected(false);
        Refresh();
    }

    protected virtual void SetParameters()
    {
        _current.Node.Active = Equipped();
        HandleColor();
        _price.Text = IsLocked ? $"{Texts.Get("0103")} {Item.UnlockLevel}" : GetPrice();
        // An owned item shows no price, nor does an unlocked one whose GetPrice is empty, as it is
        // by default. A locked one shows its unlock level instead.
        _price.Node.Active = !Owned() && _price.Text != "";
    }

    public virtual void SetSelected(bool selected)
    {
        ShowFrame(selected);
        HandleColor();
    }

    /// <summary>Selects the row without touching its colours.</summary>
    protected void ShowFrame(bool selected)
    {
        _selected = selected;
        // Selecting a row is what marks its item as viewed.
        if (selected)
            _notification?.SetViewed(Item);
        _selectObject?.Node.Active = selected;
    }

    protected virtual string GetPrice() => "";

    private void HandleColor()
    {
        // The selection is asked first, so a selected row takes its selected colour whether or not
        // it is owned.
        if (_selected)
            HandleSelected();
        else if (Owned())
            HandleOwned();
        else
            HandleNotOwned();
    }

    protected virtual void HandleSelected() => _colorChanger.Change(IsLocked ? SELECTED_LOCKED : SELECTED);

    protected virtual void HandleOwned() => _colorChanger.Change(AVAILABLE);

    protected virtual void HandleNotOwned() => _colorChanger.Change(IsLocked ? LOCKED : AVAILABLE);
}
