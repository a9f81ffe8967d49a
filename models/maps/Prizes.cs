namespace Grimwall;

/// <summary>What the modes are played for: crown, token and capture point. White takes a team's tint.</summary>
public sealed class Prizes : Recipe
{
    private static readonly Paint Gold = new("#FFC931", 0.7f, 0.55f);
    private static readonly Paint Jewel = new("#25C2A0", 0.9f, 0.6f);
    private static readonly Paint Tinted = new("#FFFFFF", 0.5f, 0.7f);
    private static readonly Paint Stamp = new("#2A2A2A", 0.2f);
    private static readonly Paint Glow = new("#FFFFFF", 0, 1);

    public void Crown(MeshBuilder m)
    {
        for (int i = 0; i < 6; i++)
        {
            m.Push(0, 0, 0, i * 60).Push(0.15f, 0, 0, 0, 0, -10);
            m.Plate(Gold, 0.024f, 0.005f, 0, (-0.092f, 0), (0.092f, 0), (0.1f, 0.085f), (0, 0.21f), (-0.1f, 0.085f));
            m.Ball(Gold, 0, 0.22f, 0, 0.05f, 0.05f, 0.05f).Box(Jewel, 0.014f, 0.06f, 0, 0.02f, 0.045f, 0.045f).Pop().Pop();
        }
    }

    /// <summary>A soldier's tag with a skull on both faces.</summary>
    public void Token(MeshBuilder m)
    {
        m.Plate(Tinted, 0.05f, 0.012f, 0, (-0.11f, -0.27f), (0.11f, -0.27f), (0.18f, -0.2f), (0.18f, 0.2f), (0.11f, 0.27f), (-0.11f, 0.27f), (-0.18f, 0.2f), (-0.18f, -0.2f));
        m.Box(Stamp, 0, 0.2f, 0, 0.056f, 0.035f, 0.08f, 0);
        m.Plate(Stamp, 0.06f, 0, 0, (-0.06f, -0.16f), (0.06f, -0.16f), (0.12f, -0.04f), (0.12f, 0.06f), (0.07f, 0.11f), (-0.07f, 0.11f), (-0.12f, 0.06f), (-0.12f, -0.04f));
        for (int side = -1; side <= 1; side += 2) m.Box(Tinted, 0, 0, side * 0.052f, 0.068f, 0.06f, 0.06f, 0);
    }

    /// <summary>Lamps round the edge of a capture point.</summary>
    public void PointRing(MeshBuilder m)
    {
        for (int i = 0; i < 24; i++) m.Push(0, 0, 0, i * 15).Box(Glow, 0, 0.03f, 3.85f, 0.72f, 0.14f, 0.12f, 0).Pop();
    }
}
