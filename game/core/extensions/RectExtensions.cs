namespace Grimwall;

/// <summary>Sets a rectangle's margins from its anchors.</summary>
public static class RectExtensions
{
    public static void SetLeft(this Rect rect, float left) => rect.OffsetMin = rect.OffsetMin with { X = left };

    public static void SetRight(this Rect rect, float right) => rect.OffsetMax = rect.OffsetMax with { X = -right };

    public static void SetTop(this Rect rect, float top) => rect.OffsetMax = rect.OffsetMax with { Y = -top };

    public static void SetBottom(this Rect rect, float bottom) => rect.OffsetMin = rect.OffsetMin with { Y = bottom };

    /// <summary>Clears all margins, so that the rectangle fills its anchors.</summary>
    public static void ResetAnchors(this Rect rect)
    {
        rect.OffsetMin = default;
        rect.OffsetMax = default;
    }
}
