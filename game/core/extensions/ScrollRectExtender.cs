namespace Grimwall;

public static class ScrollRectExtender
{
    /// <summary>
    /// Brings an element of the content to the middle of the view, across as far as the content's ends let it.
    /// </summary>
    public static void SnapTo(this Scroll scroll, Rect target, int offsetX, int offsetY)
    {
        scroll.RebuildLayout();
        Vector2 place = scroll.Position - (Middle(target, scroll) - Middle(scroll, scroll));
        scroll.Position = new(
            scroll.Horizontal ? Math.Clamp(place.X, -scroll.Range.X, 0) : scroll.Position.X,
            scroll.Vertical ? place.Y : scroll.Position.Y
        );
    }

    private static Vector2 Middle(Rect rect, Rect seenFrom) =>
        rect.PositionIn(seenFrom) + rect.Size * (new Vector2(0.5f) - rect.Pivot);
}
