/*
 * Builds one widget and one tab for each offer, in the same order, so that _currentIndex serves
 * both lists. RestartTimer starts the TurnPages routine, which calls ShowNextPage after each wait,
 * and ShowPage moves the tabs, the caption and the scroll. A drag stops the routine and moves the
 * content directly; its end shows the chosen page and starts the routine again. Paging and
 * dragging need at least two offers, and a single one is just shown.
 */
namespace Grimwall;

/// <summary>The lobby's carousel of offers. It pages by itself, there and back, and can be dragged.</summary>
public sealed class WidgetController : Component, IBeginDrag, IDrag, IEndDrag
{
    private enum Direction
    {
        Forward = 0,
        Back = 1,
    }

    /// <summary>Paging starts backwards from here, so that its first step shows the first page.</summary>
    private const int DEFAULT_INDEX = 1;

    /// <summary>The share of the screen's width that a drag needs to turn the page.</summary>
    private const float TURNING_DRAG = 0.2f;

    [FromTemplate]
    private Scroll _itemsScroll;

    [FromTemplate]
    private Row _tabsGroup;

    [FromTemplate]
    private WidgetTab _tabTemplate;

    [FromTemplate]
    private Label _caption;

    [FromTemplate]
    private float _waitTime = 3;

    [FromTemplate]
    private float _changeTime = 0.5f;
    private readonly List<OfferWidget> _offers = [];
    private readonly List<WidgetTab> _tabs = [];
    private Rect _itemsGroup;
    private Vector2 _positionOnBeginDrag;
    private Direction _direction;
    private float _itemWidth;
    private int _currentIndex;

    private bool HasPages => _offers.Count > 1;

    protected override void OnWake() => _itemsGroup = _itemsScroll.Content;

    protected override void OnEnable()
    {
        Texts.LanguageChanged += ShowCaption;
        RestartTimer();
    }

    protected override void OnDisable()
    {
        Texts.LanguageChanged -= ShowCaption;
        StopAllRoutines();
    }

    public void ResetOffers(List<UserOffer> offers)
    {
        _offers.ForEach(widget => widget.Node.Destroy());
        _tabs.ForEach(tab => tab.Node.Destroy());
        _offers.Clear();
        _tabs.Clear();
        offers.ForEach(AddPage);
        // The first widget's width is used for all pages; without offers it is 0.
        _itemWidth = _offers.FirstOrDefault()?.Node.Rect!.Width ?? 0;
        _currentIndex = 0;
        // While the node is inactive nothing is started, and OnEnable restarts the timer later.
        if (Node.ActiveInScene)
            RestartTimer();
    }

    private void AddPage(UserOffer offer)
    {
        OfferWidgetType type = offer.HasWeapon() ? OfferWidgetType.Weapon : OfferWidgetType.Common;
        OfferWidget widget = PrefabLoader.GetOfferWidget(type, _itemsScroll.Content.Node)!.Get<OfferWidget>()!;
        widget.Init(offer);
        _offers.Add(widget);
        Node tab = _tabTemplate.Node.Copy(_tabsGroup.Node);
        tab.Active = true;
        _tabs.Add(tab.Get<WidgetTab>()!);
    }

    private void RestartTimer()
    {
        StopAllRoutines();
        if (HasPages)
        {
            _currentIndex = DEFAULT_INDEX;
            _direction = Direction.Back;
            StartRoutine(TurnPages(waitsFirst: false));
        }
        else if (_offers.Count == 1)
            ShowPage(0);
    }

    private IEnumerator TurnPages(bool waitsFirst)
    {
        if (!waitsFirst)
            ShowNextPage();
        while (true)
        {
            yield return Yielders.WaitForSeconds(_waitTime);
            ShowNextPage();
        }
    }

    private void ShowNextPage()
    {
        // Turns round at either end and otherwise keeps its direction: three pages come as 0, 1,
        // 2, 1, 0. With a single page this would ask for page 1, so callers check HasPages first.
        if (_currentIndex == 0)
            _direction = Direction.Forward;
        else if (_currentIndex == _offers.Count - 1)
            _direction = Direction.Back;
        ShowPage(_currentIndex + (_direction == Direction.Forward ? 1 : -1));
    }

    private void ShowPage(int index)
    {
        bool movesOn = _currentIndex < index;
        // Moving on, the old tab's fill shrinks to the right and the new one's grows from the
        // left; moving back mirrors this. If the index is the current page, both calls reach the
        // same tab, so the filling call comes second.
        _tabs[_currentIndex].Fill(0, movesOn ? FillFrom.Right : FillFrom.Left, _changeTime);
        _tabs[index].Fill(1, movesOn ? FillFrom.Left : FillFrom.Right, _changeTime);
        _currentIndex = index;
        ShowCaption();
        _itemsScroll.CenterOnChildOverTime(index, _changeTime);
    }

    /// <summary>
    /// A language change can call this while there are no offers, and the caption is then empty.
    /// </summary>
    private void ShowCaption() => _caption.Text = _offers.ElementAtOrDefault(_currentIndex)?.Title ?? "";

    /// <summary>
    /// The drag's length as a share of the screen's width, positive to the right: 300 pixels on a
    /// screen 1000 wide give 0.3.
    /// </summary>
    private static float DragShare(Pointer pointer) =>
        Math.Clamp((pointer.Position.X - pointer.PressPosition.X) / Screen.Width, -1, 1);

    /// <summary>
    /// OnDrag adds the whole distance since the press to this position, so it is recorded once and
    /// not moved along.
    /// </summary>
    public void OnBeginDrag(Pointer pointer) => _positionOnBeginDrag = _itemsGroup.AnchoredPosition;

    public void OnDrag(Pointer pointer)
    {
        if (!HasPages)
            return;
        // Keeps the timer from turning the page during the drag.
        StopAllRoutines();
        // a move of no length also ends a page change that is under way
        _itemsGroup.MoveTo(_positionOnBeginDrag + new Vector2(_itemWidth * DragShare(pointer), 0), 0);
    }

    public void OnEndDrag(Pointer pointer)
    {
        if (!HasPages)
            return;
        // A drag to the right goes back a page and one to the left goes on: a share of -0.25 gives
        // 1. A share of 0.2 or less either way keeps the page.
        int step = DragShare(pointer) switch
        {
            > TURNING_DRAG => -1,
            < -TURNING_DRAG => 1,
            _ => 0,
        };
        // Clamping keeps a drag past the first or last page on that page. A step of 0 still needs
        // the call, to bring the dragged content back into place.
        ShowPage(Math.Clamp(_currentIndex + step, 0, _offers.Count - 1));
        StopAllRoutines();
        // Waiting first gives the chosen page the whole _waitTime before the next turn.
        StartRoutine(TurnPages(waitsFirst: true));
    }
}
