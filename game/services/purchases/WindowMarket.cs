/*
 * Builds a tab's cards when the tab is first opened, keeps them in _loadedItems and afterwards
 * only shows or hides them. Offers are the exception: their cards are destroyed and rebuilt at
 * each visit, because the running offers change. Show chooses the tab from the stored parameters,
 * the tabs controller reports the choice to OnCategoryChange, and that swaps the cards in the two
 * grids which the categories share. The window listens to events only between OnEnable and
 * OnDisable.
 */
namespace Grimwall;

/// <summary>The market: the player's offers and the packs of cases, cash and gold, each on its own tab.</summary>
public sealed class WindowMarket : WindowBaseWithParameters<ParametersMarket>
{
    /// <summary>The packs that get a large card.</summary>
    private static readonly string[] _highSlot =
    [
        "gold_pack_3",
        "gold_pack_6",
        "cash_pack_1",
        "cash_pack_2",
        "cash_pack_3",
        "cash_pack_4",
        "usual_case_pack_1",
        "usual_case_pack_2",
        "usual_case_pack_3",
    ];
    private static readonly string[] _mostPopular = ["gold_pack_3"];
    private static readonly string[] _bestValue = ["gold_pack_6", "usual_case_pack_3"];

    [FromTemplate]
    private Rect _highGrid;

    [FromTemplate]
    private Rect _grid;

    [FromTemplate]
    private Rect _listRect;

    [FromTemplate]
    private BankItem _currencyTemplate;

    [FromTemplate]
    private BankItem _chestsTemplate;

    [FromTemplate]
    private TabsControllerMarket _tabs;

    [FromTemplate]
    private Label _balance;
    /// <summary>
    /// The cards built so far. A key means that its tab has been built, even if its list is empty,
    /// so an empty category isn't built again.
    /// </summary>
    private readonly Dictionary<CategoryMarket, List<Node>> _loadedItems = [];
    /// <summary>
    /// Starts as Offers, the enum's zero, before anything is loaded; HideOldCategory therefore has
    /// to bear a missing key.
    /// </summary>
    private CategoryMarket _currentCategory;
    private ParametersMarket _parameters;

    public override WindowType Type => WindowType.Market;

    /// <summary>The text key of a pack's sale note; null when it has none.</summary>
    public static string? SaleNoteOf(Purchase pack) =>
        _mostPopular.Contains(pack.Name) ? "Bank/MostPopular"
        : _bestValue.Contains(pack.Name) ? "Bank/BestValue"
        : null;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // The templates only serve as sources for copies, so they stay hidden and HandleCurrency
        // activates each copy.
        _currencyTemplate.Node.Active = false;
        _chestsTemplate.Node.Active = false;
        // The tab for a Show that comes without parameters. Later parameters replace it and stay
        // until the next ones.
        _parameters = new(CategoryMarket.Gold, null);
        _tabs.Action = OnCategoryChange;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Events.OnPurchaseStart += OnStartPurchase;
        Events.OnPurchaseEnd += OnEndPurchase;
        Events.OnOffersChange += OnOffersChange;
        VoucherStore.BalanceChanged += ShowBalance;
        // The event tells only of later changes, so the present balance is drawn by hand.
        ShowBalance();
    }

    protected override void OnDisable()
    {
        Events.OnPurchaseStart -= OnStartPurchase;
        Events.OnPurchaseEnd -= OnEndPurchase;
        Events.OnOffersChange -= OnOffersChange;
        VoucherStore.BalanceChanged -= ShowBalance;
        base.OnDisable();
    }

    private void ShowBalance() => _balance.Text = VoucherStore.Text(VoucherStore.Balance);

    private void OnStartPurchase(string id) => ZQDebug.Log("Purchase start", LogContext.IAP);

    private void OnEndPurchase(string id) => ZQDebug.Log("Purchase end", LogContext.IAP);

    public override void ShowWithParameters(ParametersMarket parameters)
    {
        // Has to be set before Show runs, which takes the tab and the preferred offer from it.
        _parameters = parameters;
        base.ShowWithParameters(parameters);
    }

    public override void Show()
    {
        base.Show();
        VoucherStore.RefreshBalance();
        // Must precede OpenTabFromParams, which reads this flag to decide whether to fall back to
        // gold.
        TabOf(CategoryMarket.Offers).Node.Active = OfferController.GetRunningOffers().Count > 0;
        OpenTabFromParams();
    }

    /// <summary>An offer has come, ended or been bought.</summary>
    private void OnOffersChange()
    {
        TabMarket offers = TabOf(CategoryMarket.Offers);
        offers.Node.Active = OfferController.GetRunningOffers().Count > 0;
        // Only an open offers tab needs work now: choosing it again rebuilds its cards, and gold
        // takes its place when no offer is left. Otherwise the next visit rebuilds them anyway.
        if (_currentCategory == CategoryMarket.Offers)
            _tabs.OnCategoryChange(offers.Node.Active ? offers : TabOf(CategoryMarket.Gold));
    }

    /// <summary>
    /// Throws when no tab has the category, so the template needs at least the Offers and Gold tabs
    /// that this window asks for by name.
    /// </summary>
    private TabMarket TabOf(CategoryMarket category) => _tabs.Tabs.First(tab => tab.Category == category);

    /// <summary>Opens the gold in place of offers that have ended meanwhile.</summary>
    private void OpenTabFromParams()
    {
        TabMarket tab = TabOf(_parameters.Category);
        _tabs.SelectCategory(tab.Node.Active ? tab : TabOf(CategoryMarket.Gold));
    }

    private void OnCategoryChange(TabMarket tab)
    {
        // Goes by _currentCategory, so it must run before that field takes the new value below.
        HideOldCategory();
        // Taking the key out makes the check below miss, which sends offers through
        // CreateNewCategory again.
        if (tab.Category == CategoryMarket.Offers && _loadedItems.Remove(tab.Category, out List<Node>? offers))
            offers.ForEach(offer => offer.Destroy());
        if (_loadedItems.ContainsKey(tab.Category))
            ShowNewCategory(tab.Category);
        else
            CreateNewCategory(tab.Category);
        _currentCategory = tab.Category;
        // without small cards the large ones take the whole height
        _grid.Node.Active = _grid.Node.Children.Any(card => card.Active);
    }

    private void HideOldCategory() =>
        _loadedItems.GetValueOrDefault(_currentCategory)?.ForEach(item => item.Active = false);

    private void ShowNewCategory(CategoryMarket category) => _loadedItems[category].ForEach(item => item.Active = true);

    private void CreateNewCategory(CategoryMarket category)
    {
        // The list must be there before the handlers run, as they add their cards to it.
        _loadedItems[category] = [];
        if (category == CategoryMarket.Offers)
        {
            HandleOffers(category);
            return;
        }
        // Offers have returned above, so the last arm serves Gold.
        var (shop, template) = category switch
        {
            CategoryMarket.Chests => (ShopType.RealToLoot, _chestsTemplate),
            CategoryMarket.Credits => (ShopType.RealToSoft, _currencyTemplate),
            _ => (ShopType.RealToHard, _currencyTemplate),
        };
        HandleCurrency(
            [.. DB.Purchases.AllItems.Where(pack => pack.Shop == shop).OrderBy(pack => pack.PriceValue)],
            category,
            template
        );
    }

    private void HandleCurrency(List<Purchase> packs, CategoryMarket category, BankItem template)
    {
        foreach (Purchase pack in packs)
        {
            // The name alone decides the size: a pack listed in _highSlot goes to the grid of
            // large cards, any other to the small one.
            Node card = template.Node.Copy((_highSlot.Contains(pack.Name) ? _highGrid : _grid).Node);
            card.Name = pack.Name;
            card.Get<BankItem>()!.Initialize(pack);
            card.Active = true;
            _loadedItems[category].Add(card);
        }
    }

    private void HandleOffers(CategoryMarket category)
    {
        List<UserOffer> offers = OfferController.AvailableOffers;
        // Puts the requested offer first before the running ones are read. With no OfferId, or one
        // that isn't in the list, the order stays as it is.
        if (offers.Find(offer => offer.OfferId == _parameters.OfferId) is { } first)
            offers.Move(first, 0);
        foreach (UserOffer offer in OfferController.GetRunningOffers())
        {
            // An offer's card is the offer window itself, set into the grid without its close
            // button. Its node joins the list so that the tab can hide and destroy it.
            var card = (PopupOffer)WindowsController.GetNewWindowByType(WindowType.Offer);
            card.Embed(_highGrid);
            card.ShowWithParameters(new(offer));
            card.SetActiveCloseButton(false);
            _loadedItems[category].Add(card.Node);
        }
    }
}
