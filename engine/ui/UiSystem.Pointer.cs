using System.Numerics;

namespace Engine;

public static partial class UiSystem
{
    /// <summary>Elements moved since the pointer last looked.</summary>
    internal static bool HitsChanged;
    private static readonly List<Pointer> Pointers = [];

    /// <summary>The control with the keyboard focus, or null.</summary>
    public static Control? Focused { get; private set; }

    /// <summary>Whether the focus outline is shown, so that Enter presses the focused control.</summary>
    internal static bool FocusShown { get; private set; }

    public static void Focus(Control? control, bool shown = true)
    {
        if (control is { CanBeUsed: false })
            control = null;
        if (ReferenceEquals(control, Focused) && shown == FocusShown)
            return;
        Control? before = Focused;
        Focused = control;
        FocusShown = shown;
        before.Alive()?.OnFocused(false);
        control?.OnFocused(true);
    }

    /// <summary>Returns the topmost element that blocks the pointer at a screen position, or null.</summary>
    public static Rect? At(Vector2 pixels)
    {
        SortRoots();
        for (int i = Roots.Count - 1; i >= 0; i--)
            if (Roots[i].Node.ActiveInScene && At(Roots[i].Node, pixels) is { } hit)
                return hit;
        return null;
    }

    /// <summary>Whether the pointer can hit neither this element nor any of its children at that position.</summary>
    private static bool ExcludesPointer(Rect rect, Vector2 pixels) =>
        rect.Canvas is { Enabled: false }
        || rect.Group is { Enabled: true, Blocks: false }
        || (rect.Clips && !rect.Contains(pixels));

    private static Rect? At(Node node, Vector2 pixels)
    {
        Rect? rect = node.Rect;
        if (rect is not null && ExcludesPointer(rect, pixels))
            return null;
        for (int i = node.Children.Count - 1; i >= 0; i--)
            if (node.Children[i].ActiveInScene && At(node.Children[i], pixels) is { } hit)
                return hit;
        return rect is { BlocksPointer: true } && rect.Contains(pixels) ? rect : null;
    }

    /// <summary>Whether a text field has the focus. Other code should then ignore the keyboard.</summary>
    public static bool IsTyping => Focused is TextInput;

    private static bool CanKeepFocus(Control control) => control.IsAlive() && control.IsRunning && control.CanBeUsed;

    /// <summary>Dispatches this frame's pointer and keyboard input to the UI. Runs first in each frame.</summary>
    internal static void Listen()
    {
        if (Focused is not null && !CanKeepFocus(Focused))
            Focus(null);
        if (Keys.CursorLocked)
            foreach (Pointer pointer in Pointers)
                pointer.End();
        else
            Point(-1, Keys.Pointer, Keys.MouseHeld(), Keys.Wheel);
        HitsChanged = false;
        if (Keys.Any && Walk())
            return;
        if (Focused is not { } focused || !Keys.Any)
        {
            if (Focused is TextInput idle)
                idle.OnKeys();
            return;
        }
        focused.OnKeys();
        if (FocusShown && Keys.Pressed(Key.Enter))
            focused.OnSubmit();
    }

    /// <summary>Where a pointer is now. Finger -1 is the mouse, which also hovers.</summary>
    internal static void Point(int finger, Vector2 position, bool down, float wheel = 0)
    {
        Pointer? pointer = null;
        foreach (Pointer known in Pointers)
            if (known.Finger == finger)
                pointer = known;
        if (pointer is null)
            Pointers.Add(pointer = new(finger));
        pointer.Update(position, down, wheel, hovers: finger < 0);
        if (!down && finger >= 0)
        {
            pointer.End();
            Pointers.Remove(pointer);
        }
    }
}
