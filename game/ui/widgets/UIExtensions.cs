/*
 * Extends item lists with a staggered entrance and scrolls with ways to reach a child at once or
 * over time. The index versions find the child and pass it on, and both ways share one calculation
 * of the target position.
 */
namespace Grimwall;

/// <summary>UI helpers that pop items in one by one and scroll a list to a child.</summary>
public static class UIExtensions
{
    private const float COMING_TIME = 0.3f;
    private const float BETWEEN = 0.12f;

    public static void ComeOneByOne(this IEnumerable<Component> items)
    {
        int place = 0;
        foreach (Component item in items)
        {
            item.Node.LocalScale = default;
            // Item number n starts after n times 0.12, so the third begins at 0.36 and ends at
            // 0.66, when its sound plays.
            item.Node.ScaleTo(1, COMING_TIME, Ease.Bounce, realTime: true, delay: BETWEEN * ++place)
                .Then(() => UiSystem.PlaySound("Count"));
        }
    }

    /// <summary>The scroll position that brings a child into view, changed horizontally only.</summary>
    public static Vector2 GetSnapToPositionToBringChildIntoView(this Scroll scroll, Rect child)
    {
        scroll.RebuildLayout();
        // The content moves against the child's offset: a child at 300 needs the content at -300.
        return new(-child.PositionIn(scroll.Content).X, scroll.Position.Y);
    }

    public static void CenterOnChild(this Scroll scroll, Rect child) =>
        scroll.Position = scroll.GetSnapToPositionToBringChildIntoView(child);

    public static void CenterOnChild(this Scroll scroll, int index) =>
        scroll.CenterOnChild(scroll.GetChildByIndex(index));

    public static void CenterOnChildOverTime(this Scroll scroll, Rect child, float seconds)
    {
        Vector2 to = scroll.GetSnapToPositionToBringChildIntoView(child);
        scroll.StopMoving();
        scroll.Content.MoveTo(to, seconds);
    }

    public static void CenterOnChildOverTime(this Scroll scroll, int index, float seconds) =>
        scroll.CenterOnChildOverTime(scroll.GetChildByIndex(index), seconds);

    public static Rect GetChildByIndex(this Scroll scroll, int index)
    {
        IReadOnlyList<Node> children = scroll.Content.Node.Children;
        // Clamping needs a child to be present; with an empty list the bounds are 0 and -1, and
        // Math.Clamp throws.
        return children[Math.Clamp(index, 0, children.Count - 1)].Rect!;
    }
}
