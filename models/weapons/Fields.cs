using System.Numerics;

namespace Grimwall;

/// <summary>Models of what abilities make of light. They are white: a tint gives them their colour.</summary>
public sealed class Fields : Recipe
{
    private const float ShieldWidth = 3;
    private const float ShieldHeight = 2.1f;
    private const float Cell = 0.3f;

    private static readonly Paint Light = new("#FFFFFF", 0, 1, 0);
    private static readonly Paint Iron = new("#2A323B", 0.6f, 0, 0.3f);
    private static readonly Paint Cream = new("#E9DFC8", 0.4f);
    private static readonly Paint Yellow = new("#FFC931", 0.4f, 0.9f);

    public override float Reach => 0.001f;

    /// <summary>The shield's pane. Its honeycomb lies on top of it, and so looks denser.</summary>
    public void Shield(MeshBuilder m)
    {
        const float x = ShieldWidth / 2, top = ShieldHeight, cut = 0.3f;
        m.Sheet(Light, new(-x, 0.05f, 0), new(x, 0.05f, 0), new(x, top - cut, 0), new(x - cut, top, 0), new(cut - x, top, 0), new(-x, top - cut, 0));
        float rise = Cell * MathF.Sqrt(3);
        for (int column = -3; column <= 3; column++)
            for (int row = -1; row <= 4; row++)
            {
                var middle = new Vector3(column * Cell * 1.5f, (row + (column & 1) / 2f) * rise + 0.05f, 0);
                for (int side = 0; side < 3; side++)
                {
                    Vector3 a = middle + Round(side / 6f, Cell), b = middle + Round((side + 1) / 6f, Cell);
                    if (!IsOnPane(a) || !IsOnPane(b)) continue;
                    Vector3 across = Vector3.Normalize(Vector3.Cross(b - a, Vector3.UnitZ)) * 0.012f;
                    m.Sheet(Light, a - across, b - across, b + across, a + across);
                }
            }

        static bool IsOnPane(Vector3 p) => MathF.Abs(p.X) <= x && p.Y is > 0 and <= top && MathF.Abs(p.X) + p.Y <= x + top - cut + 0.1f;
        static Vector3 Round(float turn, float radius) => new Vector3(MathF.Cos(turn * MathF.Tau), MathF.Sin(turn * MathF.Tau), 0) * radius;
    }

    /// <summary>The rail that the pane stands on, and the bright edge round it.</summary>
    public void ShieldFrame(MeshBuilder m)
    {
        const float x = ShieldWidth / 2, top = ShieldHeight, cut = 0.3f;
        m.Box(Iron, 0, 0.04f, 0, ShieldWidth, 0.08f, 0.10f, 0.015f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Cream, side * x, 0.09f, 0, 0.14f, 0.18f, 0.34f, 0.025f);
            m.Bar(Yellow, new(side * x, 0.1f, 0), new(side * x, top - cut, 0), 0.02f, sides: 4, bevel: 0);
            m.Bar(Yellow, new(side * x, top - cut, 0), new(side * (x - cut), top, 0), 0.02f, sides: 4, bevel: 0);
        }
        m.Bar(Yellow, new(cut - x, top, 0), new(x - cut, top, 0), 0.02f, sides: 4, bevel: 0);
    }

    /// <summary>A ring of one metre's radius: a line on the ground and a low fence, which shows from any side.</summary>
    public void Ring(MeshBuilder m)
    {
        const int pieces = 48;
        for (int i = 0; i < pieces; i++)
        {
            Vector3 a = Round(i), b = Round(i + 1), lift = new(0, 0.03f, 0), fence = new(0, 0.14f, 0);
            m.Sheet(Light, a + lift, b + lift, b * 0.97f + lift, a * 0.97f + lift);
            m.Sheet(Light, a + lift, b + lift, b + fence, a + fence);
        }

        static Vector3 Round(int piece) => new(MathF.Cos(piece * MathF.Tau / pieces), 0, MathF.Sin(piece * MathF.Tau / pieces));
    }
}
