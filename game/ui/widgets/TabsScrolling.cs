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
/// Scrolls to the section of a pressed tab, and chooses the tab of the section in view. The sections stand in the order
/// of their categories.
/// </summary>
public sealed class TabsScrolling : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float MIN_POSITION_DIFFERENCE = 100;

    [FromTemplate]
    private TabsControllerOptions _tabsController;

    [FromTemplate]
    private Layout _tabsLayout;
    private ScrollType _scrollType = ScrollType.Vertical;
    private float _speed = 10;
    private bool _clampToTab = false;

    private readonly List<TabOptions> _tabs = [];
    private readonly List<Vector2> _pagePositions = [];
    private TabOptions _currentPage;
    private TabOptions _startingPage;
    private TabOptions? _previousPageSelectionIndex;
    private Scroll _scrollRect;
    private Vector2 _target;
    private Vector2 _startPosition;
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
        _tabsLayout.RebuildLayout();
        foreach (TabOptions tab in _tabs)
        {
            Vector2 at = -Corner(tab.Rect);
            _pagePositions.Add(new(MathF.Truncate(at.X), MathF.Truncate(at.Y)));
        }
        SetPage(_startingPage);
        Report(_startingPage);
    }

    /// <summary>Upper left corner of a section, from that of the whole page.</summary>
    private static Vector2 Corner(Rect section)
    {
        Vector3 at = section.Node.LocalPosition;
        return new Vector2(at.X, at.Y) + section.Size * new Vector2(-section.Pivot.X, 1 - section.Pivot.Y);
    }

    public void SetPage(TabOptions tab)
    {
        _currentPage = tab;
        _isLerping = true;
        _scrollRect.StopMoving();
        _tabsLayout.RebuildLayout();
        Vector2 to = -Corner(_tabs[Math.Clamp((int)tab.Category, 0, _tabs.Count - 1)].Rect);
        float most = MathF.Abs(_scrollRect.Content.Height - _scrollRect.Height);
        _target = new(to.X, Math.Clamp(to.Y, -most, most));
        Report(tab);
        _tabsController.OnCategoryChange(tab);
    }

    protected override void OnFrame()
    {
        if (_isLerping)
            Approach();
        if (IsMoving)
            Report(NearestPage());
    }

    private void Approach()
    {
        Vector2 now = _scrollRect.Position,
            next = now + Math.Clamp(_speed * Clock.RealDelta, 0, 1) * (_target - now);
        if (!_isVertical)
            next.Y = now.Y;
        else
            next.X = now.X;
        Vector2 left = (_target - next) * (_isVertical ? Vector2.UnitY : Vector2.UnitX);
        if (left.LengthSquared() >= MIN_POSITION_DIFFERENCE)
        {
            _scrollRect.Position = next;
            return;
        }
        _scrollRect.Position = next + left;
        _target = Vector2.Zero;
        _scrollRect.StopMoving();
        _isLerping = false;
        Report(NearestPage());
    }

    private TabOptions NearestPage()
    {
        Vector2 at = _scrollRect.Position;
        for (int i = 0; i < _pagePositions.Count; i++)
            if (_isVertical ? at.Y <= _pagePositions[i].Y : at.X >= _pagePositions[i].X)
                return _currentPage = _tabs[i];
        return _currentPage;
    }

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
        Report(NearestPage());
        _isDragging = false;
    }
}
