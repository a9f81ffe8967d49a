using System.Numerics;

namespace Engine;

public interface IPointerDown { void OnPointerDown(Pointer pointer); }
public interface IPointerUp { void OnPointerUp(Pointer pointer); }
/// Receives a click: a press and a release over the same element.
public interface IPointerClick { void OnPointerClick(Pointer pointer); }
public interface IPointerHover { void OnPointerHover(bool over); }
public interface IBeginDrag { void OnBeginDrag(Pointer pointer); }
public interface IDrag { void OnDrag(Pointer pointer); }
public interface IEndDrag { void OnEndDrag(Pointer pointer); }
public interface IWheel { void OnWheel(Pointer pointer); }

/// The mouse or one finger. Its events go to the topmost element that blocks the pointer
/// and bubble up to the nearest node with a handler.
public sealed class Pointer(int finger)
{
    private Node? _hovered, _clicked, _dragged;
    private Rect? _pressed;
    private bool _isDown;

    public int Finger => finger;
    /// The position in pixels from the lower left corner of the screen.
    public Vector2 Position { get; private set; }
    public Vector2 PressPosition { get; private set; }
    public Vector2 Delta { get; private set; }
    public float Wheel { get; private set; }
    public bool IsDragging { get; private set; }
    /// The topmost element under the pointer that blocks it, or null.
    public Rect? Target { get; private set; }

    internal void Update(Vector2 position, bool down, float wheel, bool hovers)
    {
        bool moved = position != Position;
        (Delta, Position, Wheel) = (position - Position, position, wheel);
        bool targetMayChange = moved || down != _isDown || UiSystem.HitsChanged || wheel != 0;
        if (targetMayChange)
        {
            Target = UiSystem.At(position);
            Hover(hovers || down ? Wants<IPointerHover>(Target) : null);
        }
        if (down && !_isDown) Press();
        if (_isDown && moved) Drag();
        if (!down && _isDown) Release(click: true);
        if (wheel != 0 && Wants<IWheel>(Target) is { } scrolled) SendEvent<IWheel>(scrolled, static (c, p) => c.OnWheel(p));
    }
    /// The finger has left or the window lost the pointer.
    internal void End() { if (_isDown) Release(click: false); Hover(null); }

    private void Hover(Node? node)
    {
        if (ReferenceEquals(node, _hovered)) return;
        if (_hovered.Alive() is { } left) foreach (Component c in left.Components) if (c is IPointerHover hover) hover.OnPointerHover(false);
        _hovered = node;
        if (node is not null) foreach (Component c in node.Components) if (c is IPointerHover hover) hover.OnPointerHover(true);
    }
    private void Press()
    {
        (_isDown, PressPosition, IsDragging, _pressed) = (true, Position, false, Target);
        _clicked = Wants<IPointerClick>(Target);
        _dragged = Wants<IDrag>(Target);
        UiSystem.Focus(Target?.Node.GetAbove<Control>(), shown: false);
        if (Wants<IPointerDown>(Target) is { } node) SendEvent<IPointerDown>(node, static (c, p) => c.OnPointerDown(p));
    }
    private void Drag()
    {
        if (_dragged.Alive() is not { } node) return;
        if (!IsDragging)
        {
            if (Vector2.Distance(Position, PressPosition) < 8 * UiSystem.Scale) return;
            IsDragging = true;
            if (!ReferenceEquals(node, _clicked)) { Up(); _clicked = null; }      // a list that is pulled doesn't press its rows
            SendEvent<IBeginDrag>(node, static (c, p) => c.OnBeginDrag(p));
        }
        SendEvent<IDrag>(node, static (c, p) => c.OnDrag(p));
    }
    private void Release(bool click)
    {
        _isDown = false;
        Up();
        if (click && _clicked.Alive() is { } clicked && ReferenceEquals(Wants<IPointerClick>(Target), clicked)) SendEvent<IPointerClick>(clicked, static (c, p) => c.OnPointerClick(p));
        if (IsDragging && _dragged.Alive() is { } node) SendEvent<IEndDrag>(node, static (c, p) => c.OnEndDrag(p));
        (IsDragging, _clicked, _dragged) = (false, null, null);
    }
    private void Up()
    {
        if (_pressed.Alive() is { } rect && Wants<IPointerUp>(rect) is { } node) SendEvent<IPointerUp>(node, static (c, p) => c.OnPointerUp(p));
        _pressed = null;
    }

    private static Node? Wants<T>(Rect? from) where T : class
    {
        for (Node? node = from?.Node; node is not null; node = node.Parent)
            foreach (Component component in node.Components) if (component is T && component.Enabled) return node;
        return null;
    }
    private void SendEvent<T>(Node node, Action<T, Pointer> tell) where T : class
    {
        for (int i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not T heard || !node.Components[i].Enabled) continue;
            try { tell(heard, this); }
            catch (Exception failure) { Log.Failure(failure, node.Components[i]); }
        }
    }
}

public static partial class UiSystem
{
    /// Elements moved since the pointer last looked.
    internal static bool HitsChanged;
    private static readonly List<Pointer> Pointers = [];

    /// The control with the keyboard focus, or null.
    public static Control? Focused { get; private set; }
    /// Whether the focus outline is shown, so that Enter presses the focused control.
    internal static bool FocusShown { get; private set; }

    public static void Focus(Control? control, bool shown = true)
    {
        if (control is { CanBeUsed: false }) control = null;
        if (ReferenceEquals(control, Focused) && shown == FocusShown) return;
        Control? before = Focused;
        (Focused, FocusShown) = (control, shown);
        before.Alive()?.OnFocused(false);
        control?.OnFocused(true);
    }

    /// Returns the topmost element that blocks the pointer at a screen position, or null.
    public static Rect? At(Vector2 pixels)
    {
        SortRoots();
        for (int i = Roots.Count - 1; i >= 0; i--) if (Roots[i].Node.ActiveInScene && At(Roots[i].Node, pixels) is { } hit) return hit;
        return null;
    }
    /// Whether the pointer can hit neither this element nor any of its children at that position.
    private static bool ExcludesPointer(Rect rect, Vector2 pixels) =>
        rect.Canvas is { Enabled: false } || rect.Group is { Enabled: true, Blocks: false } || (rect.Clips && !rect.Contains(pixels));
    private static Rect? At(Node node, Vector2 pixels)
    {
        Rect? rect = node.Rect;
        if (rect is not null && ExcludesPointer(rect, pixels)) return null;
        for (int i = node.Children.Count - 1; i >= 0; i--) if (node.Children[i].ActiveInScene && At(node.Children[i], pixels) is { } hit) return hit;
        return rect is { BlocksPointer: true } && rect.Contains(pixels) ? rect : null;
    }

    /// Whether a text field has the focus. Other code should then ignore the keyboard.
    public static bool IsTyping => Focused is TextInput;

    private static bool CanKeepFocus(Control control) => control.IsAlive() && control.IsRunning && control.CanBeUsed;

    /// Dispatches this frame's pointer and keyboard input to the UI. Runs first in each frame.
    internal static void Listen()
    {
        if (Focused is not null && !CanKeepFocus(Focused)) Focus(null);
        if (Keys.CursorLocked) foreach (Pointer pointer in Pointers) pointer.End();
        else Point(-1, Keys.Pointer, Keys.MouseHeld(), Keys.Wheel);
        HitsChanged = false;
        if (Keys.Any && Walk()) return;
        if (Focused is not { } focused || !Keys.Any) { if (Focused is TextInput idle) idle.OnKeys(); return; }
        focused.OnKeys();
        if (FocusShown && Keys.Pressed(Key.Enter)) focused.OnSubmit();
    }

    /// Where a pointer is now. Finger -1 is the mouse, which also hovers.
    internal static void Point(int finger, Vector2 position, bool down, float wheel = 0)
    {
        Pointer? pointer = null;
        foreach (Pointer known in Pointers) if (known.Finger == finger) pointer = known;
        if (pointer is null) Pointers.Add(pointer = new(finger));
        pointer.Update(position, down, wheel, hovers: finger < 0);
        if (!down && finger >= 0) { pointer.End(); Pointers.Remove(pointer); }
    }
}
