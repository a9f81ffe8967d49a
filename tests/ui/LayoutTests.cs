/*
 * Checks how a Row divides its width among children, by building a small tree, calling
 * RebuildLayout and comparing the bounds.
 */
using Xunit;

public class LayoutTests
{
    public LayoutTests() => Tasks.Enter();

    private static T Add<T>(Node parent, Action<T>? set = null, string name = "")
        where T : Rect, new() => new Node(name, parent).Add(set);

    private static Rect Root() => new Node("root").Add<Rect>();

    /// <summary>
    /// Gives left, top, width and height as one tuple, so a single assert covers them.
    /// </summary>
    private static (float, float, float, float) Place(Rect rect)
    {
        Box box = rect.Bounds;
        return (box.Min.X, box.Min.Y, box.Size.X, box.Size.Y);
    }

    [Fact]
    public void RowsShareWhatIsLeftAndForgetTheInactive()
    {
        Rect root = Root();
        Row row = Add<Row>(
            root.Node,
            r =>
            {
                r.Anchor = Anchor.Fill;
                r.Margin = 40;
                r.Spacing = 20;
                r.Padding = new(10, 0, 10, 0);
            }
        );
        Rect fixedSize = Add<Column>(row.Node, r => r.Width = 180),
            one = Add<Rect>(row.Node, r => r.Grow = 1),
            two = Add<Rect>(row.Node, r => r.Grow = 3);
        row.RebuildLayout();
        // Margin and padding leave 1180 from x = 50. Taking off 180 and two gaps of 20 leaves 960,
        // shared 1:3 as 240 and 720.
        Assert.Equal((50, 40, 180, 640), Place(fixedSize));
        Assert.Equal((250, 40, 240, 640), Place(one));
        Assert.Equal((510, 40, 720, 640), Place(two));
        one.Node.Active = false;
        row.RebuildLayout();
        // Without the inactive child one gap goes too: 1180 - 180 - 20 = 980.
        Assert.Equal((250, 40, 980, 640), Place(two));
        root.Node.Destroy();
    }
}
