/*
 * Builds the static scenery behind the menus as a single recipe, which Scenery receives twice:
 * from Preload to prepare it, and from OnWake to build it on this node. Recipe lays the floor, the
 * stepped base and a curved wall round the origin, then calls Workshop and Stores for the
 * furniture. The top of the base is at height 0 and things on the ground start from FLOOR.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>
/// The room behind the menus: a round base before a disc, panelled walls, an armourer's corner, a few crates.
/// </summary>
public sealed class MenuRoom : Component, IPreloads
{
    /// <summary>
    /// The floor lies below zero because the top of the round base is at height 0.
    /// </summary>
    private const float FLOOR = -0.6f;
    private static readonly Paint Wall = new("#346C69", 0.12f, 0, 0.2f);
    private static readonly Paint LightWall = new("#3B7672", 0.12f, 0, 0.2f);
    private static readonly Paint Foot = new("#2A5552", 0.12f, 0, 0.2f);
    private static readonly Paint Cream = new("#EFE4CC", 0.3f, 0, 0.2f);
    private static readonly Paint Ring = new("#1C272C", 0.5f, 0, 0.2f);
    private static readonly Paint Stencil = new("#5F9A92", 0.05f, 0, 0);
    private static readonly Paint Board = new("#24383C", 0.2f, 0, 0.25f);

    /// <summary>All that the camera sees. The shadow map covers no more, so it is quickly drawn when a window changes the room.</summary>
    private static readonly Vector3 Low = new(-7.5f, -1, -7.5f);
    /// <summary>
    /// The wall panels reach from -0.8 to 5.2 in height and fit between these corners. Extend the
    /// box when something that must be seen or cast a shadow goes beyond it.
    /// </summary>
    private static readonly Vector3 High = new(7.5f, 6, 7.5f);

    /// <summary>
    /// Passes the same name, recipe and bounds as OnWake, so keep the two calls alike. Neither does
    /// anything in a headless run.
    /// </summary>
    void IPreloads.Preload() { if (!App.IsHeadless) Scenery.Prepare(nameof(MenuRoom), Recipe, Low, High); }
    protected override void OnWake() { if (!App.IsHeadless) Node.Add<Scenery>().Build(nameof(MenuRoom), Recipe, Low, High); }

    private static void Recipe(MeshBuilder m)
    {
        m.Loft(new("#2F5F5C", 0.12f), 40, 0, new(FLOOR - 0.02f, 30, 30), new(FLOOR, 30, 30));
        m.Loft(Ring, 48, 0, new(FLOOR, 2.9f, 2.9f), new(-0.15f, 2.9f, 2.9f));
        // The glowing disc is 2.42 wide and the cream one above it 2.3, so a ring of light 0.06
        // wide stays visible.
        m.Loft(new("#FFC931", 0, 1), 48, 0.002f, new(-0.15f, 2.42f, 2.42f), new(-0.138f, 2.42f, 2.42f));
        m.Loft(Cream, 48, 0, new(-0.14f, 2.3f, 2.3f), new(0, 2.3f, 2.3f));
        for (int i = -7; i <= 7; i++)
        {
            // Turning about the room's centre bends the wall into an arc from -64.4 to 64.4
            // degrees. At the panels' front, 5.25 from the centre, a step of 9.2 degrees spans
            // about 0.845, just over their width of 0.84. Angle, distance and width depend on each
            // other.
            m.Push(0, 0, 0, i * 9.2f);
            m.Box((i % 3 == 0 ? LightWall : Wall).Lit(i % 2 * 0.03f), 0, 2.2f, 5.4f, 0.84f, 6, 0.3f, 0.05f);
            m.Box(Foot, 0, -0.25f, 5.22f, 0.86f, 0.7f, 0.12f, 0.03f);
            m.Box(Cream, 0, 0.14f, 5.22f, 0.86f, 0.07f, 0.14f, 0.02f);
            m.Pop();
        }
        Workshop(m);
        Stores(m);
    }

    /// <summary>
    /// At the left: a bench, a rack for three weapons above it, and what an armourer leaves lying about.
    /// </summary>
    private static void Workshop(MeshBuilder m)
    {
        // The first frame turns towards the left and the second moves out to the wall. The Pop
        // after the pegs closes only the second, so the bench further down keeps the same turn.
        m.Push(0, 0, 0, -32).Push(0, 0, 4.95f);
        m.Box(Board, 0, 1.30f, 0.06f, 1.72f, 1.08f, 0.06f, 0.02f);
        m.Box(Coats.Wood, 0, 1.87f, 0.02f, 1.80f, 0.07f, 0.12f, 0.015f).Box(Coats.Wood, 0, 0.73f, 0.02f, 1.80f, 0.07f, 0.12f, 0.015f);
        // The pegs come in pairs, one for each weapon: two pairs side by side for weapons that lie
        // level, and one pair above each other at x 0.58.
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-0.50f, 1.50f), (0.16f, 1.50f), (-0.50f, 1.13f), (0.16f, 1.13f), (0.58f, 1.34f), (0.58f, 1.06f)]) m.Box(Coats.Ochre, x, y, -0.04f, 0.045f, 0.045f, 0.20f, 0.01f);
        m.Pop();

        // From here heights count from the floor. The bench top ends at 0.905 and the shelf at
        // 0.245, the heights at which the things on them are placed.
        m.Push(0, FLOOR, 4.55f);
        m.Box(Coats.Wood, 0, 0.86f, 0, 1.90f, 0.09f, 0.70f, 0.02f);
        for (int side = -1; side <= 1; side += 2) m.Box(Coats.Slate, side * 0.86f, 0.41f, 0, 0.09f, 0.82f, 0.60f, 0.015f);
        m.Box(Coats.Slate, 0, 0.22f, 0.06f, 1.66f, 0.05f, 0.50f, 0.01f);
        m.Push(-0.62f, 0.905f, 0, 8).Box(Coats.Clay, 0, 0.10f, 0, 0.44f, 0.20f, 0.24f, 0.02f).Box(Coats.Clay.Lit(0.1f), 0, 0.215f, 0, 0.46f, 0.04f, 0.26f, 0.01f).Box(Coats.Dark, 0, 0.265f, 0, 0.20f, 0.03f, 0.03f, 0.008f).Pop();
        m.Push(-0.16f, 0.905f, 0.06f, -12).Box(Coats.Sage, 0, 0.085f, 0, 0.26f, 0.17f, 0.16f, 0.015f).Box(Coats.Warning, 0, 0.10f, -0.083f, 0.12f, 0.05f, 0.006f, 0).Pop();
        m.Push(0.10f, 0.905f, -0.06f, 20).Box(Coats.Sage.Lit(-0.08f), 0, 0.085f, 0, 0.26f, 0.17f, 0.16f, 0.015f).Pop();
        for (int i = 0; i < 3; i++) m.Push(0.42f + i * 0.09f, 0.905f, -0.10f + i * 0.03f).Loft(i == 1 ? Coats.Warning : Coats.Cream, 10, 0.006f, new(0, 0.07f, 0.07f), new(0.10f + i * 0.02f, 0.07f, 0.07f)).Pop();
        m.Push(-0.30f, 0.245f, 0.06f).Box(Coats.Petrol, 0, 0.13f, 0, 0.60f, 0.26f, 0.40f, 0.02f).Box(Coats.Cream, 0, 0.14f, -0.205f, 0.20f, 0.08f, 0.01f, 0).Pop();
        m.Pop().Pop();
    }

    /// <summary>At the right: crates, a barrel, and the number of the room on the wall.</summary>
    private static void Stores(MeshBuilder m)
    {
        // 27.6 degrees is three steps of the wall, so the sign lies flat against the fourth panel
        // from the middle, 0.01 in front of its face.
        m.Push(0, 0, 0, 27.6f).Push(-0.36f, 0.62f, 5.24f).Sign(Stencil, "7", 1.05f).Pop().Pop();
        m.Crate(2.75f, FLOOR, 2.3f, 1, 18);
        m.Crate(4.12f, FLOOR, 2.1f, 1, -9, Coats.Wood.Lit(-0.05f));
        // Raised by 1 to rest on the two crates of size 1, with its x between theirs.
        m.Crate(3.35f, FLOOR + 1, 2.25f, 0.8f, 24, Coats.Wood.Lit(0.08f));
        // Barrel takes x and z first and the height last, unlike Crate, which takes x, height and
        // z. The second barrel and the last crate stand at negative x, on the workshop's side.
        m.Barrel(2.35f, 3.65f, Coats.Ochre, FLOOR);
        m.Barrel(-3.85f, 2.0f, Coats.Clay, FLOOR);
        m.Crate(-3.15f, FLOOR, 1.75f, 0.62f, -20, Coats.Wood.Lit(0.04f));
    }
}
