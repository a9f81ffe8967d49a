using System.Numerics;

namespace Engine;

/// <summary>
/// A scroll view: clips its content and moves it by dragging, by the mouse wheel or from code. The content is anchored
/// at its upper left corner: position (0, 0) shows its start, and y grows downwards.
/// </summary>
public sealed class Scroll : Rect, IBeginDrag, IDrag, IEndDrag, IWheel
{
    private const float Slowing = 0.135f;
    private const float Stiffness = 12;
    private const float WheelStep = 90;
    private Vector2 _wheelLeft;
    private bool _dragging;
    private bool _awake;
    private bool _hasBar;
    private ScrollBar? _bar;

    /// <summary>The element that is scrolled; by default the first child.</summary>
    public Rect Content
    {
        get => field ??= FirstBelow() ?? throw new InvalidOperationException($"{Node} has nothing to scroll");
        set
        {
            field = value;
            Hang();
        }
    } = null!;
    public bool Horizontal
    {
        get;
        set
        {
            field = value;
            Hang();
        }
    }
    public bool Vertical
    {
        get;
        set
        {
            field = value;
            Hang();
        }
    } = true;

    /// <summary>Whether the content can be dragged past its ends and springs back.</summary>
    public bool Elastic = true;
    public bool Inertia = true;
    public bool ShowBar = true;

    /// <summary>The content's velocity in UI units per second.</summary>
    public Vector2 Velocity;

    /// <summary>Called whenever the content has moved.</summary>
    public Action? Moved;

    public Scroll()
    {
        Clips = BlocksPointer = true;
    }

    private Rect? FirstBelow()
    {
        if (Node is null)
            return null;
        foreach (Node child in Node.Children)
            if (child.Rect is { } rect and not ScrollBar)
                return rect;
        return null;
    }

    internal override void OnChildren()
    {
        base.OnChildren();
        Hang();
    }

    /// <summary>Across what it scrolls, the content is as large as it wants; otherwise as this.</summary>
    private void Hang()
    {
        if (FirstBelow() is null)
            return;
        Rect content = Content;
        content.AnchorMin = new(0, Vertical ? 1 : 0);
        content.AnchorMax = new(Horizontal ? 0 : 1, 1);
        content.Pivot = new(0, 1);
        if (!_awake || _hasBar || Horizontal || !ShowBar)
            return;
        _hasBar = true;
        _bar = new Node("Bar", Node).Add<ScrollBar>(b => b.Of = this);
    }

    protected override void OnWake()
    {
        _awake = true;
        Hang();
    }

    /// <summary>Anchored position of the content.</summary>
    public Vector2 Position
    {
        get => Content.AnchoredPosition;
        set
        {
            if (Content.AnchoredPosition == value)
                return;
            Content.AnchoredPosition = value;
            _bar?.Follow();
            Moved?.Invoke();
        }
    }

    /// <summary>The maximum scroll distance, to the right and down.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Content.Size - Size);

    /// <summary>The vertical scroll position, from 1 at the top to 0 at the bottom.</summary>
    public float VerticalPosition
    {
        get => Range.Y == 0 ? 1 : 1 - Position.Y / Range.Y;
        set => Position = new(Position.X, (1 - value) * Range.Y);
    }

    /// <summary>
    /// Returns the <c>Position</c> that brings an element of the content to the upper left corner, clamped to the
    /// range.
    /// </summary>
    public Vector2 PositionOf(Rect part)
    {
        Vector2 corner = part.PositionIn(Content) + part.Size * new Vector2(-part.Pivot.X, 1 - part.Pivot.Y);
        return Inside(-corner);
    }

    private Vector2 Inside(Vector2 position)
    {
        Vector2 range = Range;
        return new(
            Horizontal ? Math.Clamp(position.X, -range.X, 0) : Position.X,
            Vertical ? Math.Clamp(position.Y, 0, range.Y) : Position.Y
        );
    }

    public void StopMoving() => Velocity = _wheelLeft = Vector2.Zero;

    void IBeginDrag.OnBeginDrag(Pointer pointer)
    {
        if (!Enabled)
            return;
        _dragging = true;
        StopMoving();
    }

    void IDrag.OnDrag(Pointer pointer)
    {
        if (!_dragging)
            return;
        Vector2 move = pointer.Delta / UiSystem.Scale * new Vector2(Horizontal ? 1 : 0, Vertical ? 1 : 0);
        Vector2 beyond = Position - Inside(Position);
        if (beyond != Vector2.Zero)
            move *= 0.4f; // pulls against the end
        Position = Elastic ? Position + move : Inside(Position + move);
        if (Clock.RealDelta > 0)
            Velocity = Vector2.Lerp(Velocity, move / Clock.RealDelta, 0.5f);
    }

    void IEndDrag.OnEndDrag(Pointer pointer)
    {
        _dragging = false;
        if (!Inertia)
            Velocity = Vector2.Zero;
    }

    void IWheel.OnWheel(Pointer pointer)
    {
        Velocity = Vector2.Zero;
        if (Vertical)
            _wheelLeft.Y -= pointer.Wheel * WheelStep;
        else
            _wheelLeft.X += pointer.Wheel * WheelStep;
    }

    protected override void OnFrame()
    {
        if (_dragging || FirstBelow() is null)
            return;
        Vector2 position = Position,
            beyond = position - Inside(position);
        if (Velocity == Vector2.Zero && _wheelLeft == Vector2.Zero && beyond == Vector2.Zero)
            return;
        float passed = Clock.RealDelta;
        if (_wheelLeft != Vector2.Zero)
        {
            Vector2 step = _wheelLeft * Math.Min(1, passed * 16);
            if (_wheelLeft.LengthSquared() < 0.5f)
                step = _wheelLeft;
            _wheelLeft -= step;
            Position = Inside(position + step);
            return;
        }
        if (beyond != Vector2.Zero)
        {
            Velocity *= MathF.Exp(-Stiffness * passed);
            position -= beyond * (1 - MathF.Exp(-Stiffness * passed));
            if (beyond.LengthSquared() < 0.25f)
            {
                position = Inside(position);
                Velocity = Vector2.Zero;
            }
        }
        else
            Velocity *= MathF.Pow(Slowing, passed);
        if (Velocity.LengthSquared() < 16)
            Velocity = Vector2.Zero;
        position += Velocity * passed;
        Position = Elastic ? position : Inside(position);
    }

    protected override void OnResize() => _bar?.Follow();
}
