/*
 * Holds mesh recipes for a crate, a barrel and a loose board, which share one pale wood paint.
 * Crate and barrel stand on the origin, while the board is centred on it.
 */
namespace Grimwall;

/// <summary>Props that break, and their debris. They are paler and flimsier than the scenery that doesn't.</summary>
public sealed class Breakables : Recipe
{
    private static readonly Paint Pine = new("#DDBE85", 0.1f, 0, 0.2f);
    private static readonly Paint Hoop = Coats.Dark;

    public void Crate(MeshBuilder m)
    {
        // A dark core behind the slats. They are 0.19 high at steps of 0.225, and it fills the
        // gaps of 0.035 between them.
        m.Box(Pine.Lit(-0.55f), 0, 0.45f, 0, 0.8f, 0.86f, 0.8f, 0);
        for (int side = 0; side < 4; side++)
        {
            m.Push(0, 0, 0, side * 90);
            for (int row = 0; row < 4; row++) m.Box(Pine.Lit(row % 2 * -0.07f), 0, 0.11f + row * 0.225f, -0.42f, 0.84f, 0.19f, 0.03f, 0.006f);
            m.Box(Pine.Lit(-0.16f), 0.405f, 0.45f, -0.405f, 0.09f, 0.9f, 0.09f, 0.012f).Pop();
            // Comes after the Pop, so the four lid boards lie side by side in the unturned frame,
            // at x from -0.315 to 0.315.
            m.Box(Pine.Lit(side % 2 * -0.07f), -0.315f + side * 0.21f, 0.885f, 0, 0.18f, 0.03f, 0.84f, 0.006f);
        }
    }

    public void Barrel(MeshBuilder m)
    {
        m.Loft(Pine.Lit(-0.1f), 12, 0.02f, new(0, 0.56f, 0.56f), new(0.25f, 0.68f, 0.68f), new(0.48f, 0.72f, 0.72f), new(0.71f, 0.68f, 0.68f), new(0.96f, 0.56f, 0.56f));
        // Each hoop follows the bulge but is wider than the staves, 0.625 against about 0.608 at
        // height 0.1. The upper hoops mirror the lower ones about 0.48.
        m.Band(Hoop, 12, new(0.1f, 0.625f, 0.625f), new(0.17f, 0.66f, 0.66f)).Band(Hoop, 12, new(0.79f, 0.66f, 0.66f), new(0.86f, 0.625f, 0.625f));
        m.Band(Hoop, 12, new(0.33f, 0.708f, 0.708f), new(0.38f, 0.718f, 0.718f)).Band(Hoop, 12, new(0.58f, 0.718f, 0.718f), new(0.63f, 0.708f, 0.708f));
    }

    public void Board(MeshBuilder m) => m.Box(Pine, 0, 0, 0, 0.8f, 0.19f, 0.04f, 0.006f);
}
