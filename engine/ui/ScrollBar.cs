/*
 * Turns a press or drag into the VerticalPosition of a Scroll through Pull and draws a thumb at
 * that position; Of must be set before OnWake, because the bar subscribes to its content there.
 */
namespace Engine;

/// <summary>The vertical scroll bar of a <c>Scroll</c>. Dragging it moves the content.</summary>
internal sealed class ScrollBar : Control, IBeginDrag, IDrag
{
    public Scroll Of = null!;

    protected override void OnWake()
    {
        Anchor = Anchor.RightEdge;
        Width = 12;
        Free = true;
        Of.Content.Resized += Follow;
        Follow();
    }

    protected override void OnDestroy() => Of.Content.Resized -= Follow;

    public void Follow()
    {
        Node.Active = Of.Range.Y > 0;
        Redraw();
    }

    protected override void OnPress(Pointer pointer) => Pull(pointer);

    void IBeginDrag.OnBeginDrag(Pointer pointer) { }

    void IDrag.OnDrag(Pointer pointer) => Pull(pointer);

    private float Part => Math.Max(24, Height * Of.Height / Math.Max(1, Of.Content.Height));

    private void Pull(Pointer pointer)
    {
        Of.StopMoving();
        float at = ToLocal(pointer.Position).Y + Pivot.Y * Height;
        // The thumb centres on the pointer, counted from the lower edge: with Height 200 and Part
        // 50, an at of 100 gives (100 - 25) / 150 = 0.5, and position 1 is the top.
        Of.VerticalPosition = Math.Clamp((at - Part / 2) / (Height - Part), 0, 1);
    }

    protected override void Draw(Brush brush)
    {
        float width = MathF.Round((4 + 2 * Lit) * brush.Scale),
            high = Part * brush.Scale,
            y = (brush.Size.Y - high) * Math.Clamp(Of.VerticalPosition, 0, 1);
        brush.Fill(
            brush.Size.X - width,
            MathF.Round(y),
            width,
            MathF.Round(high),
            Styles.All.Paper.WithAlpha(0.25f + 0.25f * Lit)
        );
    }
}
