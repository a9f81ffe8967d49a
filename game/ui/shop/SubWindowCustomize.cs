/*
 * Fills a scrolling list with rows for catalog items and keeps one of them selected. LoadList gets
 * the items from the subclass, shows a row for each, binds them and picks the selection;
 * OnItemSelect moves it. Rows are kept in _loadedElements between showings, and SelectedItem
 * outlives a reload.
 */
namespace Grimwall;

/// <summary>A window with a list of catalog items, one of which is selected.</summary>
public abstract class SubWindowCustomize<TElement, TItem, TParameters> : WindowBaseWithParameters<TParameters>
    where TElement : Element<TItem>
    where TItem : ShopItem
{
    [FromTemplate]
    private Scroll _elementScroll;

    [FromTemplate]
    private TElement _template;
    private readonly List<TElement> _loadedElements = [];

    public TElement? SelectedItem { get; private set; }

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // The template is only copied, never shown as a row itself.
        _template.Node.Active = false;
        Texts.LanguageChanged += OnLanguageChange;
    }

    protected override void OnDestroy()
    {
        Texts.LanguageChanged -= OnLanguageChange;
        base.OnDestroy();
    }

    /// <summary>The options open over this window, so the language can change while it is seen.</summary>
    private void OnLanguageChange()
    {
        if (!WindowsController.IsWindowOpened(Type) || SelectedItem is null)
            return;
        foreach (TElement element in _loadedElements)
            element.Refresh();
        // Selecting the same row again also runs what a subclass does in its override.
        OnItemSelect(SelectedItem);
    }

    protected abstract List<TItem> GetItemList(TParameters parameters);

    protected abstract bool IsSelected(TItem item, List<TItem> items);

    protected void LoadList(TParameters parameters)
    {
        List<TItem> items = GetItemList(parameters);
        List<TElement> rows = _loadedElements.ShowRows(items, _template, _elementScroll);
        // ShowRows returns the rows in the order of the items, which is what lets Zip pair them.
        foreach ((TElement row, TItem item) in rows.Zip(items))
            row.SetItem(item);
        // The subclass's choice comes first, then the row selected before if it is still shown,
        // then the top one. With an empty list SelectedItem stays as it was.
        TElement? selected =
            rows.Find(row => IsSelected(row.Item, items))
            ?? rows.Find(row => row == SelectedItem)
            ?? rows.FirstOrDefault();
        if (selected is not null)
            OnItemSelect(selected);
    }

    public virtual void OnItemSelect(TElement element)
    {
        // The old row is cleared before the new one is set, so selecting the same row twice leaves
        // it selected.
        SelectedItem?.SetSelected(false);
        SelectedItem = element;
        element.SetSelected(true);
        // While a pop-up is active, the keyboard focus stays with it.
        if (WindowsController.ActiveWindow is not { Settings.Popup: true })
            element.TakeKeys();
    }

    public void SnapTo(Rect target) => _elementScroll.VerticalPosition = target.Height / _elementScroll.Content.Height;
}
