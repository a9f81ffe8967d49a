/*
 * Turns samples of position, button state and wheel into hover, press, drag, click and wheel
 * events on components. Update compares each sample with the one before, refreshes Target, then
 * handles hover, press, drag, release and wheel in that order. Press stores the nodes that want
 * the click and the drag, and later steps work on those stored nodes, even when the pointer has
 * moved elsewhere. End breaks a press off without a click.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// The mouse or one finger. Its events go to the topmost element that blocks the pointer and bubble up to the nearest
/// node with a handler.
/// </summary>
public sealed class Pointer(int finger)
{
    private Node? _hovered;
    private Node? _clicked;
    private Node? _dragged;
    private Rect? _pressed;
    private bool _isDown;

    public int Finger => finger;

    /// <summary>The position in pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; private set; }
    public Vector2 PressPosition { get; private set; }
    public Vector2 Delta { get; private set; }
    public float Wheel { get; private set; }
    public bool IsDragging { get; private set; }

    /// <summary>The topmost element under the pointer that blocks it, or null.</summary>
    public Rect? Target { get; private set; }

    internal void Update(Vector2 position, bool down, float wheel, bool hovers)
    {
        bool moved = position != Position;
        Delta = position - Position;
        Position = position;
        Wheel = wheel;
        // A resting pointer keeps its Target; the lookup is repeated only when one of these could
        // give another result or needs a current one.
        bool targetMayChange = moved || down != _isDown || UiSystem.HitsChanged || wheel != 0;
        if (targetMayChange)
        {
            Target = UiSystem.At(position);
            // With hovers false, a node is hovered only while the pointer is down, and it hears
            // the end of the hover before the release.
            Hover(hovers || down ? Wants<IPointerHover>(Target) : null);
        }
        if (down && !_isDown)
            Press();
        // Runs before the release, so movement that arrives together with letting go still reaches
        // the dragged node.
        if (_isDown && moved)
            Drag();
        if (!down && _isDown)
            Release(click: true);
        if (wheel != 0 && Wants<IWheel>(Target) is { } scrolled)
            SendEvent<IWheel>(scrolled, static (c, p) => c.OnWheel(p));
    }

    /// <summary>The finger has left or the window lost the pointer.</summary>
    internal void End()
    {
        if (_isDown)
            Release(click: false);
        Hover(null);
    }

    private void Hover(Node? node)
    {
        if (ReferenceEquals(node, _hovered))
            return;
        // The hovered node may have been destroyed since the last update, hence the Alive check.
        if (_hovered.Alive() is { } left)
            foreach (Component c in left.Components)
                if (c is IPointerHover hover)
                    hover.OnPointerHover(false);
        _hovered = node;
        if (node is not null)
            foreach (Component c in node.Components)
                if (c is IPointerHover hover)
                    hover.OnPointerHover(true);
    }

    private void Press()
    {
        _isDown = true;
        PressPosition = Position;
        IsDragging = false;
        _pressed = Target;
        // Click and drag are looked up separately and may find different nodes: a press on a
        // button inside a Scroll can click the button or drag the Scroll.
        _clicked = Wants<IPointerClick>(Target);
        _dragged = Wants<IDrag>(Target);
        UiSystem.Focus(Target?.Node.GetAbove<Control>(), shown: false);
        if (Wants<IPointerDown>(Target) is { } node)
            SendEvent<IPointerDown>(node, static (c, p) => c.OnPointerDown(p));
    }

    private void Drag()
    {
        if (_dragged.Alive() is not { } node)
            return;
        if (!IsDragging)
        {
            // The threshold is in UI units: at a scale of 1.5 the pointer must get 12 pixels away
            // from the press before a drag begins.
            if (Vector2.Distance(Position, PressPosition) < 8 * UiSystem.Scale)
                return;
            IsDragging = true;
            // A node that wants both click and drag keeps its click after dragging.
            if (!ReferenceEquals(node, _clicked))
            {
                Up();
                _clicked = null;
            } // a list that is pulled doesn't press its rows
            SendEvent<IBeginDrag>(node, static (c, p) => c.OnBeginDrag(p));
        }
        SendEvent<IDrag>(node, static (c, p) => c.OnDrag(p));
    }

    private void Release(bool click)
    {
        _isDown = false;
        Up();
        // A click needs the release to lead to the same handler node as the press; it follows the
        // up event and precedes the end of the drag.
        if (click && _clicked.Alive() is { } clicked && ReferenceEquals(Wants<IPointerClick>(Target), clicked))
            SendEvent<IPointerClick>(clicked, static (c, p) => c.OnPointerClick(p));
        if (IsDragging && _dragged.Alive() is { } node)
            SendEvent<IEndDrag>(node, static (c, p) => c.OnEndDrag(p));
        IsDragging = false;
        _clicked = null;
        _dragged = null;
    }

    private void Up()
    {
        if (_pressed.Alive() is { } rect && Wants<IPointerUp>(rect) is { } node)
            SendEvent<IPointerUp>(node, static (c, p) => c.OnPointerUp(p));
        // Cleared so that the up event is sent once per press, though both Drag and Release may
        // call this.
        _pressed = null;
    }

    private static Node? Wants<T>(Rect? from)
        where T : class
    {
        for (Node? node = from?.Node; node is not null; node = node.Parent)
        for (int i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is T && node.Components[i].Enabled)
                return node;
        return null;
    }

    private void SendEvent<T>(Node node, Action<T, Pointer> tell)
        where T : class
    {
        for (int i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not T heard || !node.Components[i].Enabled)
                continue;
            try
            {
                tell(heard, this);
            }
            catch (Exception failure)
            {
                // One failing handler is logged, and the node's other components still get the
                // event.
                Log.Failure(failure, node.Components[i]);
            }
        }
    }
}
