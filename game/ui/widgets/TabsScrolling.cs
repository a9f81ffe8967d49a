namespace Grimwall;

/// <summary>A tab and the section of the page that it stands for.</summary>
public sealed class TabOptions : TabBase<CategoryOptions>
{
    [FromTemplate]
    private Rect _rectTransform;
    public Rect Rect => _rectTransform;
}

public sealed class TabsControllerOptions : TabsController<TabOptions, CategoryOptions>
{
    [FromTemplate]
    private TabsScrolling _tabsScrolling;

    protected override void OnStart()
    {
        _tabsScrolling.Take(Tabs);
        base.OnStart();
    }

    protected override void OnPress(TabOptions tab) => _tabsScrolling.SetPage(tab);

    public void ChangeCategory(TabOptions tab) => OnCategoryChange(tab);
}

public enum ScrollType
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>
/// Scrolls to the section of a pressed tab, and chooses the tab of the section in view, however the page was moved.
/// </summary>
public sealed class TabsScrolling : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float MIN_POSITION_DIFFERENCE = 100;

    /// <summary>A section counts as the one in view from this far below the view's edge.</summary>
    private const float LookAhead = 60;

    [FromTemplate]
    private TabsControllerOptions _tabsController;

    [FromTemplate]
    private Layout _tabsLayout;

    [FromTemplate]
    private ScrollType _scrollType = ScrollType.Vertical;

    [FromTemplate]
    private float _speed = 10;

    [FromTemplate]
    private bool _clampToTab = false;

    private readonly List<TabOptions> _tabs = [];
    private TabOptions _currentPage;
    private TabOptions _startingPage;
    private TabOptions? _previousPageSelectionIndex;
    private Scroll _scrollRect;
    private Vector2 _target;
    private Vector2 _startPosition;

    /// <summary>Where the page stood after the last frame. If it stands elsewhere, the player has moved it.</summary>
    private Vector2 _lastPosition;
    private bool _isLerping;
    private bool _isDragging;
    private bool _isVertical;

    public List<TabOptions> Tabs => _tabs;
    public bool IsMoving => _scrollRect.Velocity != Vector2.Zero;

    /// <summary>Takes the tabs once; called by this component or by the tab bar, whichever starts first.</summary>
    internal void Take(List<TabOptions> tabs)
    {
        if (_tabs.Count == 0)
            _tabs.AddRange(tabs);
    }

    protected override void OnWake() => _scrollRect = Get<Scroll>()!;

    protected override void OnStart()
    {
        Take(_tabsController.Tabs);
        _startingPage = _tabsController.DefaultCategory;
        _isVertical = _scrollType != ScrollType.Horizontal;
        _scrollRect.Horizontal = !_isVertical;
        _scrollRect.Vertical = _isVertical;
        SetPage(_startingPage);
    }

    public void SetPage(TabOptions tab)
    {
        _currentPage = tab;
        _isLerping = true;
        _scrollRect.StopMoving();
        _tabsLayout.RebuildLayout();
        _target = _scrollRect.PositionOf(tab.Rect);
        _lastPosition = _scrollRect.Position;
        Report(tab);
        _tabsController.OnCategoryChange(tab);
    }

    protected override void OnFrame()
    {
        if (_scrollRect.Position != _lastPosition)
        {
            _isLerping = false;
            Report(NearestPage());
        }
        if (_isLerping)
            Approach();
        _lastPosition = _scrollRect.Position;
    }

    /// <summary>The pressed tab stays chosen, even if its section can't come to the top.</summary>
    private void Approach()
    {
        Vector2 next = Vector2.Lerp(_scrollRect.Position, _target, Math.Clamp(_speed * Clock.RealDelta, 0, 1));
        _isLerping = Vector2.DistanceSquared(next, _target) >= MIN_POSITION_DIFFERENCE;
        _scrollRect.Position = _isLerping ? next : _target;
    }

    /// <summary>The last section that has reached the view's edge.</summary>
    private TabOptions NearestPage()
    {
        float seen = Math.Max(0, Scrolled(_scrollRect.Position)) + LookAhead;
        foreach (TabOptions tab in _tabs)
            if (tab.Rect.Node.Active && Scrolled(_scrollRect.PositionOf(tab.Rect)) <= seen)
                _currentPage = tab;
        return _currentPage;
    }

    private float Scrolled(Vector2 position) => _isVertical ? position.Y : -position.X;

    private void Report(TabOptions tab)
    {
        if (tab == _previousPageSelectionIndex)
            return;
        _tabsController.OnCategoryChange(tab);
        _previousPageSelectionIndex = tab;
    }

    void IBeginDrag.OnBeginDrag(Pointer pointer) => _isLerping = _isDragging = false;

    void IDrag.OnDrag(Pointer pointer)
    {
        if (_isDragging)
            return;
        _isDragging = true;
        _startPosition = _scrollRect.Position;
    }

    void IEndDrag.OnEndDrag(Pointer pointer)
    {
        Vector2 now = _scrollRect.Position;
        float way = _isVertical ? now.Y - _startPosition.Y : _startPosition.X - now.X;
        if (_clampToTab)
            SetPage(_tabs[Math.Clamp((int)_currentPage.Category + (way > 0 ? 1 : -1), 0, _tabs.Count - 1)]);
        else
            Report(NearestPage());
        _isDragging = false;
    }
}
