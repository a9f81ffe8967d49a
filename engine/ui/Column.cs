/*
 * Stacks children from the top down. Measuring reports the widest child and the summed heights,
 * and Arrange applies the same width rule, so children get the heights that were measured plus any
 * growth.
 */
namespace Engine;

public sealed class Column : Line
{
    private float WidthOf(Rect child, float room) => Stretch && !child.HasWidth ? room : child.NaturalWidth;

    internal override float MeasureWidth()
    {
        float most = 0;
        for (int i = 0; Next(ref i) is { } child; )
            most = Math.Max(most, child.NaturalWidth);
        return most + Padding.Size.X;
    }

    internal override float MeasureHeight(float width)
    {
        float sum = Padding.Size.Y + Gaps,
            room = width - Padding.Size.X;
        for (int i = 0; Next(ref i) is { } child; )
            sum += child.NaturalHeight(WidthOf(child, room));
        return sum;
    }

    internal override void Arrange()
    {
        float grow = 0,
            room = Width - Padding.Size.X,
            free = Height - MeasureHeight(Width),
            y = Height - Padding.Top;
        for (int i = 0; Next(ref i) is { } child; )
            grow += child.Grow;
        float share = PerGrow(free, grow);
        // With no share to hand out, the spare height shifts the whole stack instead: 40 free at
        // Spare.Y 0.5 starts it 20 lower.
        if (share == 0)
            y -= free * Spare.Y;
        for (int i = 0; Next(ref i) is { } child; )
        {
            float width = WidthOf(child, room),
                height = child.NaturalHeight(width) + child.Grow * share;
            // Here y is the child's top edge, counted up from the bottom, hence minus the height.
            child.Arrange(this, new(Padding.Left + (room - width) * Spare.X, y - height), new(width, height));
            y -= height + Spacing;
        }
    }
}
