/*
 * Presents one offer with its rewards, price and time left, and lets the player buy it.
 * ShowWithParameters turns away a missing or ended offer, then fills the texts, rebuilds the
 * reward views and starts the countdown. The window leaves through expiry, the close button or a
 * purchase; the first and last also take the offer out of OfferController's list. Embed reshapes
 * the same window into a card within a row.
 */
using GameItems;

namespace Grimwall;

public sealed record ParametersOffer(UserOffer? OfferProfile);

/// <summary>One offer with its goods and its price: a pop-up of its own, or a card in the market.</summary>
public sealed class PopupOffer : WindowBaseWithParameters<ParametersOffer>
{
    [FromTemplate]
    private Rect _card;

    /// <summary>Darkens what lies behind the pop-up.</summary>
    [FromTemplate]
    private Node _shade;

    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Node _container;

    [FromTemplate]
    private GameItemUI _slotTemplate;

    [FromTemplate]
    private OfferSlot _weaponSlot;

    [FromTemplate]
    private Label _sale;

    [FromTemplate]
    private Label _timer;

    [FromTemplate]
    private Label _price;

    [FromTemplate]
    private Node _closeButton;
    /// <summary>
    /// The copies made from the slot template for the present offer, kept so that the next showing
    /// can destroy them.
    /// </summary>
    private readonly List<Node> _rewardViews = [];
    private UserOffer _offerProfile;
    private string _billingId = "";
    private Routine? _countdown;

    public override WindowType Type => WindowType.Offer;

    public override void ShowWithParameters(ParametersOffer parameters)
    {
        // Checked before any field is touched, so a refused offer leaves neither a running timer
        // nor half-filled texts.
        if (parameters.OfferProfile is not { } offer || offer.CancellationTime <= ServerDateTime.UTCTime)
        {
            BackBehaviour();
            return;
        }
        _offerProfile = offer;
        _billingId = offer.GetOfferName();
        _title.Key = _billingId;
        _price.Text = PurchaseController.GetLocalizedPrice(_billingId);
        SetRewards();
        StartTimer(OnExpired);
        SetActiveCloseButton(true);
        base.ShowWithParameters(parameters);
    }

    /// <summary>Makes the window a card that fills its share of a row.</summary>
    public void Embed(Rect row)
    {
        // The row becomes the parent and the card is stretched to fill its place; the shade goes
        // because nothing behind a card needs darkening.
        Node.SetParent(row.Node, keepWorld: false);
        Grow = 1;
        _shade.Active = false;
        _card.Anchor = Anchor.Fill;
        _card.SizeBeyondAnchors = Vector2.Zero;
    }

    private void SetRewards()
    {
        // Without this, showing a second offer would add its rewards after those of the first.
        _rewardViews.ForEach(view => view.Destroy());
        _rewardViews.Clear();
        // The large weapon slot is set up only if there is a weapon, since its Init needs one.
        _weaponSlot.Node.Active = _offerProfile.HasWeapon();
        if (_weaponSlot.Node.Active)
            _weaponSlot.Init(_offerProfile);
        // Grenades and medkits borrow the icon of the first item in their tables, so neither table
        // may be empty.
        AddReward(ItemType.Grenade, DB.Grenades.AllItems[0].Icon);
        AddReward(ItemType.HardCurrency, "");
        AddReward(ItemType.MedKit, DB.MedKits.AllItems[0].Icon);
        AddReward(ItemType.SoftCurrency, "");
        _slotTemplate.Node.Active = false;
    }

    private void AddReward(ItemType type, string icon)
    {
        // Reward types that the offer lacks get no slot.
        int count = _offerProfile.GetRewardCount(type);
        if (count <= 0)
            return;
        Node view = _slotTemplate.Node.Copy(_container);
        view.Active = true;
        view.Get<GameItemUI>()!.Setup(GameItem.Get(type, icon, count)!);
        _rewardViews.Add(view);
    }

    private void StartTimer(Action<UserOffer> onEnd)
    {
        StopRoutine(_countdown);
        // The old countdown is stopped first; otherwise two routines would write to the same label
        // and the earlier offer's end could close this window.
        _countdown = StartRoutine(OfferController.CountDown(_offerProfile, _timer, onEnd));
    }

    /// <summary>
    /// Only removes the offer and leaves; CountDown raises OffersChange after this returns.
    /// </summary>
    private void OnExpired(UserOffer offer)
    {
        OfferController.RemoveFromAvailable(offer);
        BackBehaviour();
    }

    public override void Close()
    {
        // Ends the countdown with the window, so that OnExpired does not run for a window already
        // closed.
        StopRoutine(_countdown);
        base.Close();
    }

    public void SetActiveCloseButton(bool active) => _closeButton.Active = active;

    public void OnCloseClick() => BackBehaviour();

    public void OnBuyClick()
    {
        LoadingMenu.Show();
        // The last two callbacks are the same, so either of them just lifts the loading menu and
        // leaves the offer open for another try.
        PurchaseController.Purchase(_billingId, OnBuySuccess, OnBuyFail, OnBuyFail);
    }

    /// <summary>
    /// Leaves this window and an open market first, and only then removes the offer and announces
    /// the change, so listeners act once both are closed.
    /// </summary>
    private void OnBuySuccess(string id)
    {
        BackBehaviour();
        if (WindowsController.IsWindowOpened(WindowType.Market))
            WindowsController.Close(WindowType.Market);
        OfferController.OnOfferBuy(_offerProfile);
    }

    private static void OnBuyFail(string id) => LoadingMenu.Hide();
}
