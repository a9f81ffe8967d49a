namespace Grimwall;

/// <summary>Mesh recipes for the parts of the menu room that move or change colour.</summary>
public sealed class MenuThings : Recipe
{
    private static readonly Paint Light = new("#FFFFFF", 0, 1);
    private static readonly Paint Cream = new("#EFE4CC", 0.3f, 0, 0.2f);
    private static readonly Paint Mark = new("#CDB68C", 0.3f);
    private static readonly Paint Steel = new("#3A474D", 0.5f);
    public override float Reach => 0.5f;

    /// <summary>The top of the base, which turns with the figure.</summary>
    public void Table(MeshBuilder m)
    {
        m.Loft(Cream, 48, 0, new(-0.02f, 1.8f, 1.8f), new(0.004f, 1.8f, 1.8f));
        m.Loft(Mark, 48, 0, new(-0.02f, 1.9f, 1.9f), new(0.002f, 1.9f, 1.9f));
        for (int i = 0; i < 24; i++) m.Push(0, 0, 0, i * 15).Slab(Mark, 0, 0.005f, 1.02f, i % 6 == 0 ? 0.05f : 0.016f, i % 6 == 0 ? 0.10f : 0.06f).Pop();
    }
    /// <summary>An upright disc of light and the two hoops round it, seen from -z.</summary>
    public void Disc(MeshBuilder m) => m.Push(0, 0, 0, 0, 90).Loft(Light, 72, 0, new(-0.08f, 2.74f, 2.74f), new(0, 2.74f, 2.74f)).Pop();
    public void Gap(MeshBuilder m) => Hoop(m, inner: 1.36f, outer: 1.47f, ahead: 0.06f);
    public void Ring(MeshBuilder m) => Hoop(m, inner: 1.46f, outer: 1.51f, ahead: 0.04f);
    /// <summary>Hollow, because discs that lie on each other would each be drawn whole.</summary>
    private static void Hoop(MeshBuilder m, float inner, float outer, float ahead)
    {
        const int Sides = 72;
        for (int i = 0; i < Sides; i++) m.Push(0, 0, -ahead, 0, 0, i * 360f / Sides).Panel(Light, 0, (inner + outer) / 2, 0, outer * MathF.Tau / Sides * 1.01f, outer - inner).Pop();
    }
    /// <summary>The tick marks that rotate in the gap between the disc and the ring.</summary>
    public void Ticks(MeshBuilder m)
    {
        for (int i = 0; i < 36; i++) if (i % 12 < 5) m.Push(0, 0, -0.07f, 0, 0, i * 10).Panel(Light, 0, 1.42f, 0, i % 12 == 0 ? 0.16f : 0.10f, 0.035f).Pop();
    }
    /// <summary>The armourer's bench with its top at the origin, and the peg wall behind it. Wide enough for any screen.</summary>
    public void Workbench(MeshBuilder m)
    {
        Paint wall = new("#1E3D40", 0.1f, 0, 0.12f), hole = new("#102326", 0), mat = new("#24494A", 0.1f), line = new("#4C807B", 0.05f);
        for (int i = -7; i <= 7; i++) m.Box(wall.Lit(i % 2 == 0 ? 0.02f : 0), i * 0.96f, 1.2f, 1.1f, 0.95f, 2.8f, 0.1f, 0.015f);
        for (int x = -30; x < 30; x++) for (int y = 1; y < 13; y++) m.Panel(hole, x * 0.16f + 0.08f, y * 0.16f + 0.06f, 1.046f, 0.018f, 0.018f);
        m.Box(Steel, 0, 0.04f, 1.02f, 14, 0.08f, 0.08f, 0.015f);
        for (int i = 0; i < 8; i++) m.Box(Coats.Wood.Lit(-0.42f - i % 3 * 0.04f), 0, -0.04f, 0.9f - i * 0.4f, 14, 0.08f, 0.395f, 0.01f);
        m.Box(mat, 0, 0, -0.7f, 1.9f, 0.016f, 2.2f, 0.006f);
        for (int i = -6; i <= 6; i++) m.Slab(line, i * 0.15f, 0.010f, -0.7f, 0.004f, 2.1f).Slab(line, 0, 0.0105f, -0.55f + i * 0.15f, 1.8f, 0.008f);
    }
    /// <summary>A thin ring of light, 1 m in radius, with a scale inside it.</summary>
    public void Dial(MeshBuilder m)
    {
        for (int i = 0; i < 120; i++) m.Push(0, 0, 0, 0, 0, i * 3).Panel(Light, 0, 1, 0, 0.054f, 0.014f).Pop();
        for (int i = 0; i < 72; i++) if (i % 18 < 11) m.Push(0, 0, 0, 0, 0, i * 5).Panel(Light, 0, 0.945f, 0, 0.008f, i % 18 % 5 == 0 ? 0.06f : 0.028f).Pop();
    }
    /// <summary>A lamp on a cable, with its bulb at the origin.</summary>
    public void Lamp(MeshBuilder m)
    {
        m.Bar(Steel, new(0, 0.14f, 0), new(0, 1.3f, 0), 0.008f, 0.008f, 6);
        m.Loft(Coats.Warning, 16, 0.008f, new(-0.02f, 0.34f, 0.34f), new(0.07f, 0.15f, 0.15f), new(0.15f, 0.07f, 0.07f));
        m.Ball(new("#FFF1C4", 0, 1), 0, -0.035f, 0, 0.13f, 0.10f, 0.13f, 12, 5);
    }
}
