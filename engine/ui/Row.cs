/*
 * Places children from left to right at their natural width plus a portion of the spare width.
 * MeasureHeight and Arrange both use Share, so heights are measured at the widths that Arrange
 * hands out.
 */
namespace Engine;

public sealed class Row : Line
{
    internal override float MeasureWidth()
    {
        float sum = Padding.Size.X + Gaps;
        for (int i = 0; Next(ref i) is { } child; )
            sum += child.NaturalWidth;
        return sum;
    }

    internal override float MeasureHeight(float width)
    {
        float most = 0,
            share = Share(width);
        for (int i = 0; Next(ref i) is { } child; )
            most = Math.Max(most, child.NaturalHeight(child.NaturalWidth + child.Grow * share));
        return most + Padding.Size.Y;
    }

    /// <summary>
    /// With a width of 300, a measured 200 and Grow values of 1 and 3, the share is 25, and the
    /// children gain 25 and 75.
    /// </summary>
    private float Share(float width)
    {
        float grow = 0;
        for (int i = 0; Next(ref i) is { } child; )
            grow += child.Grow;
        return grow == 0 ? 0 : PerGrow(width - MeasureWidth(), grow);
    }

    internal override void Arrange()
    {
        float share = Share(Width),
            room = Height - Padding.Size.Y,
            x = Padding.Left;
        if (share == 0)
            x += (Width - MeasureWidth()) * Spare.X;
        for (int i = 0; Next(ref i) is { } child; )
        {
            float width = child.NaturalWidth + child.Grow * share;
            float height = Stretch && !child.HasHeight ? room : child.NaturalHeight(width);
            // Y points up, so a Spare.Y of 0 puts all spare height below the child.
            child.Arrange(this, new(x, Padding.Bottom + (room - height) * (1 - Spare.Y)), new(width, height));
            x += width + Spacing;
        }
    }
}
