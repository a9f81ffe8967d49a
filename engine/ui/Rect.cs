using System.Numerics;

namespace Engine;

/// <summary>
/// A UI element: a node's rectangle in UI units (the screen is 720 high), with x to the right and y up. A root element
/// fills the screen. A size that is not set follows the content.
/// </summary>
public class Rect : Widget
{
    private Vector2 _low;
    private Vector2 _high = Vector2.One;
    private Vector2 _pivot = new(0.5f);
    private Vector2 _anchored;
    private Vector2 _size;
    private Vector2 _content;
    private Vector2 _placedPivot = new(float.NaN);

    /// <summary>Wanted size; NaN follows the content, or fills the anchored sides.</summary>
    private Vector2 _wanted = new(float.NaN);
    private bool _widthIsDelta;
    private bool _heightIsDelta;
    private bool _placing;
    private bool _isUnlaid;
    private Edges _margin;
    private Anchor _anchor = Anchor.Fill;
    internal Canvas? Canvas;
    internal Group? Group;

    /// <summary>This element's share of the spare room in its row or column.</summary>
    public float Grow
    {
        get;
        set
        {
            field = value;
            ContentChanged();
        }
    }

    /// <summary>Whether the element ignores its parent's layout and is placed by its anchors.</summary>
    public bool Free
    {
        get;
        set
        {
            field = value;
            Place();
            ContentChanged();
        }
    }

    /// <summary>Whether the element stops pointer and touches from reaching the elements behind it.</summary>
    public bool BlocksPointer;

    /// <summary>Whether the children are clipped to this rectangle.</summary>
    public bool Clips
    {
        get;
        set
        {
            field = value;
            UiSystem.Changed = true;
        }
    }

    /// <summary>Raised after the width or height has changed.</summary>
    public event Action? Resized;

    internal override void OnAttach()
    {
        if (Node.Rect is not null && Node.Rect != this)
            throw new InvalidOperationException(
                $"{Node} has a {Node.Rect.GetType().Name} already: a {GetType().Name} needs a node of its own"
            );
        Node.Rect = this;
        if (Node.Parent is not null || Node.Roots.Contains(Node))
            Attached();
    }

    /// <summary>The node has got another place in the tree.</summary>
    internal static void OnAttach(Node node)
    {
        if (node.Rect is { } rect)
            rect.Attached();
        else
            for (int i = 0; i < node.Children.Count; i++)
                OnAttach(node.Children[i]);
    }

    private void Attached()
    {
        UiSystem.SetRoot(this, Above is null);
        _placedPivot = new(float.NaN);
        Place();
        MarkUnlaid();
        Node.Parent?.Rect?.OnChildren();
    }

    internal virtual void OnChildren()
    {
        UiSystem.Changed = true;
        if (this is Layout)
            ContentChanged();
    }

    /// <summary>The nearest ancestor element, or null for a root.</summary>
    public Rect? Above
    {
        get
        {
            for (Node? node = Node?.Parent; node is not null; node = node.Parent)
                if (node.Rect is { } rect)
                    return rect;
            return null;
        }
    }
    private bool IsArranged => !Free && Node?.Parent?.Rect is Layout;

    // ---- anchors

    public Anchor Anchor
    {
        get => _anchor;
        set
        {
            _anchor = value;
            int x = value switch
            {
                Anchor.TopLeft or Anchor.Left or Anchor.BottomLeft or Anchor.LeftEdge => 0,
                Anchor.TopRight or Anchor.Right or Anchor.BottomRight or Anchor.RightEdge => 2,
                _ => 1,
            };
            int y = value switch
            {
                Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight or Anchor.BottomEdge => 0,
                Anchor.TopLeft or Anchor.Top or Anchor.TopRight or Anchor.TopEdge => 2,
                _ => 1,
            };
            _low = _high = _pivot = new(x / 2f, y / 2f);
            if (value is Anchor.Fill or Anchor.TopEdge or Anchor.BottomEdge)
            {
                _low.X = 0;
                _high.X = 1;
            }
            if (value is Anchor.Fill or Anchor.LeftEdge or Anchor.RightEdge)
            {
                _low.Y = 0;
                _high.Y = 1;
            }
            Place();
        }
    }

    /// <summary>The lower left anchor, as fractions of the parent element's size.</summary>
    public Vector2 AnchorMin
    {
        get => _low;
        set
        {
            _low = value;
            Place();
        }
    }
    public Vector2 AnchorMax
    {
        get => _high;
        set
        {
            _high = value;
            Place();
        }
    }

    /// <summary>
    /// The point that the element is positioned by, and rotates and scales around, as fractions of its size.
    /// </summary>
    public Vector2 Pivot
    {
        get => _pivot;
        set
        {
            _pivot = value;
            Place();
        }
    }

    /// <summary>Insets the parent's rectangle before the anchors are applied.</summary>
    public Edges Margin
    {
        get => _margin;
        set
        {
            _margin = value;
            Place();
        }
    }
    public Vector2 AnchoredPosition
    {
        get => _anchored;
        set
        {
            if (_anchored == value)
                return;
            _anchored = value;
            Place();
        }
    }
    public float X
    {
        get => _anchored.X;
        set => AnchoredPosition = new(value, _anchored.Y);
    }
    public float Y
    {
        get => _anchored.Y;
        set => AnchoredPosition = new(_anchored.X, value);
    }

    // ---- size

    public Vector2 Size
    {
        get => _size;
        set
        {
            _wanted = value;
            _widthIsDelta = false;
            _heightIsDelta = false;
            SizeWanted();
        }
    }
    public float Width
    {
        get => _size.X;
        set
        {
            if (_wanted.X == value && !_widthIsDelta)
                return;
            _wanted.X = value;
            _widthIsDelta = false;
            SizeWanted();
        }
    }
    public float Height
    {
        get => _size.Y;
        set
        {
            if (_wanted.Y == value && !_heightIsDelta)
                return;
            _wanted.Y = value;
            _heightIsDelta = false;
            SizeWanted();
        }
    }

    /// <summary>The element's size minus the distance between its anchors.</summary>
    public Vector2 SizeBeyondAnchors
    {
        get => _size - Stretch;
        set
        {
            _wanted = value;
            _widthIsDelta = true;
            _heightIsDelta = true;
            SizeWanted();
        }
    }

    /// <summary>
    /// The offset of the lower left corner from <c>AnchorMin</c>. <c>OffsetMax</c> is the same for the upper right
    /// corner.
    /// </summary>
    public Vector2 OffsetMin
    {
        get => _anchored - SizeBeyondAnchors * _pivot;
        set => SetOffsets(value, OffsetMax);
    }
    public Vector2 OffsetMax
    {
        get => _anchored + SizeBeyondAnchors * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    private void SetOffsets(Vector2 low, Vector2 high)
    {
        _anchored = low + (high - low) * _pivot;
        SizeBeyondAnchors = high - low;
    }

    private void SizeWanted()
    {
        if (!IsArranged)
        {
            Place();
            return;
        }
        // a first size at once; the row or column around it may change it
        _size = new(HasWidth ? _wanted.X : _size.X, HasHeight ? _wanted.Y : _size.Y);
        ContentChanged();
    }

    private Vector2 Stretch => Above is { } above ? (_high - _low) * (above._size - _margin.Size) : Vector2.Zero;
    private bool FollowsWidth => float.IsNaN(_wanted.X) && _low.X == _high.X;
    private bool FollowsHeight => float.IsNaN(_wanted.Y) && _low.Y == _high.Y;

    // ---- place

    internal void Place()
    {
        if (Node is null)
            return;
        Rect? above = Above;
        if (above is null)
        {
            SetBounds(_pivot * UiSystem.Size, UiSystem.Size);
            return;
        }
        if (IsArranged)
            return;
        Vector2 area = above._size - _margin.Size,
            stretch = (_high - _low) * area;
        Vector2 size = new(
            float.IsNaN(_wanted.X) ? (FollowsWidth ? _content.X : stretch.X)
                : _widthIsDelta ? stretch.X + _wanted.X
                : _wanted.X,
            float.IsNaN(_wanted.Y) ? (FollowsHeight ? _content.Y : stretch.Y)
                : _heightIsDelta ? stretch.Y + _wanted.Y
                : _wanted.Y
        );
        SetBounds(Reference(above) + _anchored, size);
    }

    /// <summary>Where the pivot lies when the anchored position is zero, from the pivot above.</summary>
    private Vector2 Reference(Rect above) =>
        new Vector2(_margin.Left, _margin.Bottom)
        + (_low + (_high - _low) * _pivot) * (above._size - _margin.Size)
        - above._pivot * above._size;

    private void SetBounds(Vector2 position, Vector2 size)
    {
        bool resized = size != _size,
            widened = size.X != _size.X;
        _size = size;
        _placing = true;
        Node.LocalPosition = new(position, Node.LocalPosition.Z);
        _placing = false;
        if (!resized && _placedPivot == _pivot)
            return;
        _placedPivot = _pivot;
        UiSystem.Changed = true;
        if (this is Layout || (widened && FollowsHeight))
        {
            _isUnlaid = true;
            if (!IsArranged)
                UiSystem.Unlaid.Add(this);
        }
        PlaceBelow(Node);
        if (!resized)
            return;
        OnResize();
        Resized?.Invoke();
    }

    private static void PlaceBelow(Node node)
    {
        for (int i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Rect is { } rect)
                rect.Place();
            else
                PlaceBelow(node.Children[i]);
    }

    /// <summary>Called when the language has changed.</summary>
    internal virtual void Reword() { }

    /// <summary>Somebody moved the node itself: the anchored position follows.</summary>
    internal void OnMoved()
    {
        if (_placing || Above is not { } above)
            return;
        Vector3 local = Node.LocalPosition;
        _anchored = new Vector2(local.X, local.Y) - Reference(above);
    }

    /// <summary>Called after the size has changed, before <c>Resized</c> is raised.</summary>
    protected virtual void OnResize() { }

    // ---- content: rows, columns and texts say how much room they need

    internal virtual float MeasureWidth() => 0;

    internal virtual float MeasureHeight(float width) => 0;

    /// <summary>Gives its children their places.</summary>
    internal virtual void Arrange() { }

    internal float NaturalWidth => float.IsNaN(_wanted.X) ? MeasureWidth() : _wanted.X;

    internal float NaturalHeight(float width) => float.IsNaN(_wanted.Y) ? MeasureHeight(width) : _wanted.Y;

    internal bool HasWidth => !float.IsNaN(_wanted.X);
    internal bool HasHeight => !float.IsNaN(_wanted.Y);

    /// <summary>
    /// Places the element for a layout; <c>corner</c> is the offset between its lower left corner and the parent's.
    /// </summary>
    internal void Arrange(Rect above, Vector2 corner, Vector2 size)
    {
        SetBounds(corner + size * _pivot - above._pivot * above._size, size);
        Vector3 local = Node.LocalPosition;
        _anchored = new Vector2(local.X, local.Y) - Reference(above);
    }

    /// <summary>Requests a new layout, because the content needs more or less room.</summary>
    protected internal void ContentChanged()
    {
        if (Node is not null && !_isUnlaid)
            MarkUnlaid();
    }

    private void MarkUnlaid()
    {
        Rect top = this;
        top._isUnlaid = true;
        while (top.IsArranged)
        {
            top = top.Node.Parent!.Rect!;
            top._isUnlaid = true;
        }
        UiSystem.Unlaid.Add(top);
    }

    internal void Settle()
    {
        if (!_isUnlaid || Destroyed)
            return;
        _isUnlaid = false;
        if (!IsArranged && Above is not null && (FollowsWidth || FollowsHeight))
        {
            float width = FollowsWidth ? MeasureWidth() : _size.X;
            _content = new(width, FollowsHeight ? MeasureHeight(width) : 0);
            Place();
            _isUnlaid = false;
        }
        Arrange();
        if (this is Layout)
            for (int i = 0; i < Node.Children.Count; i++)
                Node.Children[i].Rect?.Settle();
    }

    /// <summary>Performs all pending layout now instead of before the next draw.</summary>
    public void RebuildLayout() => UiSystem.Arrange();

    // ---- on the screen

    /// <summary>The pivot's position in pixels from the lower left corner of the screen.</summary>
    public Vector2 ScreenPosition
    {
        get
        {
            Vector3 p = Node.Position;
            return new Vector2(p.X, p.Y) * UiSystem.Scale;
        }
        set => Node.Position = new(value / UiSystem.Scale, Node.Position.Z);
    }

    /// <summary>Converts a screen position in pixels to UI units from the pivot.</summary>
    public Vector2 ToLocal(Vector2 pixels)
    {
        Vector3 p = Node.ToLocal(new(pixels / UiSystem.Scale, Node.Position.Z));
        return new(p.X, p.Y);
    }

    public bool Contains(Vector2 pixels)
    {
        Vector2 corner = ToLocal(pixels) + _pivot * _size;
        return corner.X >= 0 && corner.Y >= 0 && corner.X < _size.X && corner.Y < _size.Y;
    }

    /// <summary>Returns this element's pivot in the local space of another element.</summary>
    public Vector2 PositionIn(Rect other)
    {
        Vector3 p = other.Node.ToLocal(Node.Position);
        return new(p.X, p.Y);
    }

    /// <summary>The axis-aligned bounding box, in UI units from the lower left corner of the screen.</summary>
    public Box Bounds
    {
        get
        {
            Vector2 low = -_pivot * _size,
                high = low + _size;
            Box box = Box.None;
            box.Add(Corner(low.X, low.Y));
            box.Add(Corner(high.X, low.Y));
            box.Add(Corner(low.X, high.Y));
            box.Add(Corner(high.X, high.Y));
            return box;
            Vector2 Corner(float x, float y)
            {
                Vector3 p = Node.ToWorld(new(x, y, 0));
                return new(p.X, p.Y);
            }
        }
    }
}
