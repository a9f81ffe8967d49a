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
        m.Loft(Mark, 48, 0, new(-0.02f, 1.9f, 1.9f), new(0.002f, 1.9f, 1.9f));
        m.Loft(Cream, 48, 0, new(-0.02f, 1.8f, 1.8f), new(0.004f, 1.8f, 1.8f));
        for (int i = 0; i < 24; i++) m.Push(0, 0, 0, i * 15).Slab(Mark, 0, 0.005f, 1.02f, i % 6 == 0 ? 0.05f : 0.016f, i % 6 == 0 ? 0.10f : 0.06f).Pop();
    }
    /// <summary>Upright discs of light, seen from -z.</summary>
    public void Disc(MeshBuilder m) => Round(m, 2.74f, 0.08f);
    public void Ring(MeshBuilder m) => Round(m, 3.02f, 0.04f);
    public void Gap(MeshBuilder m) => Round(m, 2.94f, 0.06f);
    private static void Round(MeshBuilder m, float width, float ahead) => m.Push(0, 0, 0, 0, 90).Loft(Light, 72, 0, new(-ahead, width, width), new(0.04f, width, width)).Pop();
    /// <summary>The tick marks that rotate in the gap between the disc and the ring.</summary>
    public void Ticks(MeshBuilder m)
    {
        for (int i = 0; i < 36; i++) if (i % 12 < 5) m.Push(0, 0, -0.07f, 0, 0, i * 10).Panel(Light, 0, 1.42f, 0, i % 12 == 0 ? 0.16f : 0.10f, 0.035f).Pop();
    }
    /// <summary>A lamp on a cable, with its bulb at the origin.</summary>
    public void Lamp(MeshBuilder m)
    {
        m.Bar(Steel, new(0, 0.14f, 0), new(0, 1.3f, 0), 0.008f, 0.008f, 6);
        m.Loft(Coats.Warning, 16, 0.008f, new(-0.02f, 0.34f, 0.34f), new(0.07f, 0.15f, 0.15f), new(0.15f, 0.07f, 0.07f));
        m.Ball(new("#FFF1C4", 0, 1), 0, -0.035f, 0, 0.13f, 0.10f, 0.13f, 12, 5);
    }
}
