using System.Numerics;

namespace Engine;

/// <summary>Keyboard navigation: the arrow keys move the focus between controls, and Enter presses one.</summary>
public static partial class UiSystem
{
    private const float Room = 12;
    private static readonly List<Control> Candidates = [];

    /// <summary>Moves the focus by this frame's keys. Returns true if it used them.</summary>
    private static bool Walk()
    {
        if (Keys.CursorLocked || IsTyping)
            return false;
        Vector2 way =
            Keys.Repeated(Key.Left) ? -Vector2.UnitX
            : Keys.Repeated(Key.Right) ? Vector2.UnitX
            : Keys.Repeated(Key.Down) ? -Vector2.UnitY
            : Keys.Repeated(Key.Up) ? Vector2.UnitY
            : default;
        if (way == default && !Keys.Pressed(Key.Enter))
            return false;
        // another window may have come over it
        bool isLost = Focused is null || !CanReach(Focused);
        bool staysOnFocused = !isLost && FocusShown && (way == default || Focused!.Uses(way));
        if (staysOnFocused)
            return false;
        Candidates.Clear();
        foreach (Rect root in Roots)
            root.Node.CollectBelow(Candidates);
        Control? best = null;
        float least = float.MaxValue;
        Scroll? list = isLost ? null : Focused!.Node.GetAbove<Scroll>();
        bool movesFromFocused = !isLost && way != default;
        foreach (Control control in Candidates)
        {
            // Enter alone chooses nothing: it may be pressed once too often
            bool isWanted = way == default ? LeadsOn(control) : !ReferenceEquals(control, Focused);
            if (!isWanted || !CanTakeFocus(control))
                continue;
            // without a place to start from, the button that leads on, else the lowest, of these the rightmost
            Vector2 to = Middle(control) - (movesFromFocused ? Middle(Focused!) : default);
            float along = Vector2.Dot(to, way),
                cost = !movesFromFocused
                    ? to.Y - to.X * 0.1f - (LeadsOn(control) ? 1e6f : 0)
                    : along + 2.5f * (to - along * way).Length();
            bool isBehind = movesFromFocused && along < 1;
            if (isBehind || cost >= least)
                continue;
            if (!CanReach(control) && (list is null || control.Node.GetAbove<Scroll>() != list))
                continue;
            best = control;
            least = cost;
        }
        if (best is null)
            return isLost; // what is covered gets no key
        bool isNextRow =
            movesFromFocused && best is Button { FollowsArrows: true } && best.Node.Parent == Focused!.Node.Parent;
        best.Focus();
        BringIntoView(best);
        if (isNextRow || way == default)
            best.OnSubmit();
        return true;
    }

    private static bool CanTakeFocus(Control control) =>
        control is not ScrollBar && control.CanBeUsed && !control.Bounds.IsEmpty;

    private static bool LeadsOn(Control control) => control is Button { Style.LeadsOn: true };

    private static Vector2 Middle(Rect rect) => (rect.Bounds.Min + rect.Bounds.Max) / 2;

    /// <summary>Whether the pointer could press the control, that is, no other window covers it.</summary>
    private static bool CanReach(Control control) =>
        At(Middle(control) * Scale) is { } hit && (ReferenceEquals(hit, control) || hit.Node.IsBelow(control.Node));

    private static void BringIntoView(Control control)
    {
        if (control.Node.GetAbove<Scroll>() is not { } list)
            return;
        Box at = control.Bounds,
            seen = list.Bounds;
        Vector2 move =
            Vector2.Max(seen.Min + new Vector2(Room) - at.Min, default)
            + Vector2.Min(seen.Max - new Vector2(Room) - at.Max, default);
        Vector2 to = list.Position + move * new Vector2(list.Horizontal ? 1 : 0, list.Vertical ? 1 : 0),
            range = list.Range;
        list.StopMoving();
        list.Position = new(Math.Clamp(to.X, -range.X, 0), Math.Clamp(to.Y, 0, range.Y));
    }
}
