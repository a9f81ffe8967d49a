/*
 * Builds the hotel, the skyline and the props that Roof places, as extension methods on the mesh
 * builder. A typical method pushes a local frame, or takes one from Facing, draws round its
 * origin, and pops it again; a missing Pop would shift everything built later. In a frame from
 * Facing, x runs along the wall and negative z points outwards. Collision boxes are given apart
 * from the drawn shapes and are often simpler, so a change of size usually has to be made in both.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>The paints of Roof, what stands on it, and the city below.</summary>
public static class RoofProps
{
    public static readonly Paint Tiles = new("#A9A6A6", 0.2f, 0, -0.2f);
    public static readonly Paint Planks = new("#B08F68", 0.15f, 0, -0.2f);
    public static readonly Paint Grass = new("#7C9C62", 0.03f, 0, 0);
    public static readonly Paint Mint = new("#A5C6BC", 0.1f);
    public static readonly Paint Lilac = new("#ABA6C4", 0.1f);
    public static readonly Paint Teal = new("#38807E", 0.35f);
    private static readonly Paint Stucco = new("#DDD6CC", 0.1f);
    private static readonly Paint Zinc = new("#9FAEB6", 0.55f);
    private static readonly Paint Neon = new("#8CF5DC", 0, 1, 0);
    private static readonly Paint SkyInGlass = new("#7C9CB0", 0.9f, 0.25f, 0);

    /// <summary>The building under the deck, and its parapet.</summary>
    public static void Hotel(this MeshBuilder m, Area deck, float street)
    {
        const float parapet = 0.75f, thickness = 0.5f;
        foreach (Side side in Plan.Sides)
        {
            // The parapet is drawn in bays of 3 m and the cast drops any remainder, so side
            // lengths must be multiples of 3: 42 gives 14 bays and 30 gives 10.
            float length = deck.Length(side);
            int bays = (int)(length / 3);
            // The wall stands outside the deck's edge, and its extra length of two thicknesses
            // closes the corners. As street is negative, -60 gives a facade 60 m high centred at
            // -30.
            m.Facing(deck, side).CollisionBox(Concrete, 0, parapet / 2, -thickness / 2, length + 2 * thickness, parapet, thickness).Panel(Stucco, 0, street / 2, -thickness, length + 2 * thickness, -street).Slab(Coats.Slate, 0, -0.01f, -thickness / 2, length + 2 * thickness, thickness + 0.1f);
            for (int i = 0; i < bays; i++)
            {
                float x = (i + 0.5f) * 3 - length / 2;
                m.Box(Stucco, x, parapet / 2 - 0.1f, -thickness / 2, 3, parapet + 0.2f, thickness - 0.1f, 0).Box(Teal, x, parapet, -thickness / 2, 3, 0.1f, thickness + 0.04f, 0.03f).Box(Stucco, x + 1.5f, 0.65f, -thickness / 2, 0.5f, 1.5f, thickness + 0.08f, 0.05f);
                m.Box(Coats.Dark, x, 1.3f, -0.2f, 3, 0.06f, 0.06f, 0).Box(Coats.Dark, x, 1.05f, -0.2f, 3, 0.04f, 0.04f, 0);
                // Every third bay, from the second on, has a lamp on its end post. The post ends
                // at 1.4 and the ball's underside is at 1.39, so it sits without a gap.
                if (i % 3 == 1) m.Ball(Lamps.Bulb, x + 1.5f, 1.54f, -thickness / 2, 0.3f, 0.3f, 0.3f, 12, 7).Shine(Lamps.Warm * 0.3f, x + 1.5f, 1.8f, 0.1f, 5);
                // The remainder lights two cases in five in a fixed scatter, with no random
                // numbers: bay 0 is lit on floors 0, 2 and 5. The panes lie 3 cm in front of the
                // facade so that the two don't share a plane.
                for (int floor = 0; floor < 6; floor++) m.Panel((i * 7 + floor * 3) % 5 < 2 ? Lamps.LitWindow : Coats.Glass, x, -2.4f - floor * 3.2f, -thickness - 0.03f, 1.6f, 1.8f);
            }
            m.Pop();
        }
    }

    /// <summary>Towers in three rings, the sun between those in the west, and an airship.</summary>
    public static void City(this MeshBuilder m, float street)
    {
        // Town makes the same test for itself; the ground, clouds, sun and airship drawn here need
        // this one.
        if (m.Coarse || m.Touches is not null) return;
        Paint[] walls = [Lilac.Lit(-0.3f), "#7C7496", "#9A8490", "#66708C"];
        m.Push(0, street, 0).Outskirts(walls[3], new(West: -20, East: 20, South: -14, North: 14), reach: 380);
        m.Pop();
        // The rings must stay clear of each other. Town moves houses out to 1.2 times the radius
        // and they are as deep as wide, so this ring ends near 62.4 + 19.6 = 82 m, short of the
        // next at 100. The count is also the random seed, so changing it reshuffles the ring.
        m.Town(radius: 52, count: 15, street, low: -22, high: 2, walls, Lamps.LitWindow, windowShare: 0.4f);
        m.Town(radius: 100, count: 29, street, low: -12, high: 30, walls, Lamps.LitWindow, windowShare: 0.3f);
        m.Town(radius: 190, count: 50, street, low: -8, high: 36, walls, Lamps.LitWindow, windowShare: 0);
        m.Clouds(new Paint("#FFC2A0", 0, 0.85f, 0), height: 52, stretch: 1.5f);
        // The sun is placed by direction: the frame is turned first, then a bar 1 m long is drawn
        // 340 m out along its z axis, which shows as a disc from the deck.
        m.Push(0, 0, 0, 280, -15).Bar(new Paint("#FFF2C4", 0, 1, 0), new(0, 0, 340), new(0, 0, 341), 20, -1, 28, 0).Pop();
        m.Push(62, 34, -30, 20).Push(0, 0, 0, 0, 90).Ball(Coats.Cream, 0, 0, 0, 9, 30, 9, 14, 9).Band(Teal, 14, new(-2.4f, 9, 9), new(2.4f, 9, 9)).Pop().Box(Teal, 0, -5, 1, 2, 1.5f, 7, 0.4f).Box(Lamps.LitWindow, 0, -5.1f, 1, 2.1f, 0.5f, 5.6f, 0);
        // Four copies of one fin, a quarter turn apart round the long axis. The points are z and
        // height; the inner ones, at 3 and 1, lie within the hull, so no gap shows at the root.
        for (int fin = 0; fin < 4; fin++) m.Push(0, 0, 0, 0, 0, fin * 90).Plate(Teal, 0.2f, 0, 0, (-9, 3), (-14.5f, 1), (-15, 5), (-12.5f, 5)).Pop();
        m.Pop();
    }

    /// <summary>The landmark: the hotel's name in lights, on a frame that stands behind the north parapet.</summary>
    public static void RoofSign(this MeshBuilder m, float x, float y, float z, string name, string above)
    {
        const float width = 17, foot = 3.4f, height = 3.2f;
        m.Push(x, y, z + 0.3f);
        for (int i = 0; i <= 4; i++)
        {
            // Five posts span 13 m, at -6.5, -3.25, 0, 3.25 and 6.5; the division must be in
            // floats or the first four would coincide.
            float post = (i / 4f - 0.5f) * (width - 4);
            m.Box(Coats.Dark, post, (foot + height) / 2 - 0.5f, 0.2f, 0.2f, foot + height + 1, 0.2f, 0);
            // Braces join neighbouring posts, so there is one fewer. Even ones rise from 1.2 to
            // 3.4 and odd ones fall from 3.4 to 1.2, which makes a zigzag.
            if (i < 4) m.Bar(Coats.Dark, new(post, 1.2f + i % 2 * (foot - 1.2f), 0.2f), new(post + (width - 4) / 4, foot - i % 2 * (foot - 1.2f), 0.2f), 0.06f, -1, 4, 0);
        }
        m.Box(Teal.Lit(-0.45f), 0, foot + height / 2, 0, width, height, 0.24f, 0.08f).Label(Lamps.Bulb, name, 2, 0, foot + height / 2, -0.16f);
        for (int edge = 0; edge < 2; edge++) m.Box(Neon, 0, foot + 0.2f + edge * (height - 0.4f), -0.16f, width - 0.5f, 0.1f, 0.06f, 0);
        // Nine rays fan out to 76 degrees either side of upright. Even ones span 2.85 to 4.55 m
        // from the centre and odd ones 3.2 to 4.2, so they all start outside the arch, whose
        // radius is about 2.8.
        for (int ray = -4; ray <= 4; ray++) m.Push(0, foot + height, 0.1f, 0, 0, ray * 19).Box(new Paint("#FFC94F", 0, 0.9f), 0, 3.7f, 0, 0.24f, ray % 2 == 0 ? 1.7f : 1, 0.1f, 0).Pop();
        m.Arch(new Paint("#F5A83C", 0, 0.85f), 0, foot + height, -0.05f, 5.6f, 2.81f);
        m.Label(Teal.Lit(-0.45f), above, 0.9f, 0, foot + height + 0.9f, -0.1f);
        m.Shine(new(0.5f, 1.3f, 1.1f), 0, foot, -2, 10).Pop();
    }

    /// <summary>
    /// The collision box has the full height, but the drawn wall stops 5 cm and the cornice 3 cm
    /// below it. That leaves the top plane to the roof surface: for 3.2 m, the wall ends at 3.15,
    /// the cornice at 3.17, and the planks lie at 3.2.
    /// </summary>
    private static void Walls(MeshBuilder m, Area area, float height, Paint wall) =>
        m.Collision(Concrete, area, 0, height).Block(wall, area, 0, height - 0.05f).Block(Teal, area.Grown(0.04f), -0.1f, 0.5f, 0.03f).Block(Stucco, area.Grown(0.14f), height - 0.3f, height - 0.03f);

    /// <summary>The head of a stairwell, with a door on either long side.</summary>
    public static void RoofHouse(this MeshBuilder m, Area area, float height, Paint wall, string name)
    {
        Walls(m, area, height, wall);
        m.Block(Zinc, area.Grown(-0.2f), height - 0.05f, height + 0.2f, 0.1f);
        foreach (Side side in Plan.Sides)
        {
            // Seeding with the side gives each wall its own brick pattern, the same in every
            // build.
            m.Facing(area, side).Bricks(wall, area.Length(side), 0.6f, height - 0.4f, new Random((int)side));
            if (side is Side.West or Side.East)
            {
                m.Door(-1.6f, Teal);
                m.Board(name, 0.3f, 1.3f, 1.9f, Teal, Coats.Line);
                m.WallLamp(-0.2f, 2.7f, power: 0.35f);
            }
            else Louvre(m, 0, 1.9f);
            m.Drainpipe(area.Length(side) / 2 - 0.3f, height - 0.45f);
            m.Pop();
        }
    }

    /// <summary>
    /// Draws in the frame the caller got from Facing, and leaves popping that frame to the caller.
    /// Five tilted slats, 0.17 m apart, fit the 0.95 m backing.
    /// </summary>
    private static void Louvre(MeshBuilder m, float x, float y)
    {
        m.Box(Coats.Slate, x, y, -0.03f, 1.5f, 0.95f, 0.1f, 0);
        for (int i = -2; i <= 2; i++) m.Push(x, y + i * 0.17f, -0.1f, 0, 30).Box(Zinc, 0, 0, 0, 1.36f, 0.13f, 0.03f, 0).Pop();
    }

    /// <summary>A storey with a planked roof to walk on. Its front faces north.</summary>
    public static void Penthouse(this MeshBuilder m, Area area, float height, Paint wall, string name)
    {
        Walls(m, area, height, wall);
        m.Paving(Planks, area, height, width: 1.9f, depth: 0.4f, vary: 0.07f);
        m.Facing(area, Side.North).Bricks(wall, area.Width, 0.6f, height - 0.4f, new Random(1));
        m.Board(name, 0.3f, -1.4f, 2.52f, Teal.Lit(-0.45f), Neon);
        // These offsets suit a front 13.2 m wide, which runs from -6.6 to 6.6: windows at -4.9,
        // -2.6, -0.3 and 2, then the door at 4.6. A narrower area needs new ones.
        for (int i = 0; i < 4; i++) m.Sash(-4.9f + i * 2.3f, 1.4f, 1.7f, 1.3f, Teal.Lit(-0.3f), Lamps.LitWindow);
        m.Door(4.6f, Teal);
        m.Shine(Lamps.Warm * 0.35f, -3.6f, 1.6f, -1, 5.5f).Shine(Lamps.Warm * 0.35f, 1, 1.6f, -1, 5.5f).Pop();
        foreach (Side side in (ReadOnlySpan<Side>)[Side.West, Side.East])
        {
            // The west and east frames face opposite ways, so their x axes do too; the opposite
            // signs put both louvres towards the same end of the house.
            Louvre(m.Facing(area, side), side == Side.West ? 2 : -2.4f, 1.8f);
            m.Pop();
        }
    }

    /// <summary>
    /// Works for level rails along x or z only: any pair with differing x is drawn along x, at the
    /// height of from. The ends must not coincide, since zero length gives zero posts and a
    /// division of zero by zero.
    /// </summary>
    public static void Railing(this MeshBuilder m, Vector3 from, Vector3 to)
    {
        const float height = 1.05f;
        float length = Vector3.Distance(from, to);
        // Rounding up keeps the gaps at 1.4 m or less: 13.2 m gives 10 gaps of 1.32 m, and the
        // loop sets 11 posts.
        int posts = (int)MathF.Ceiling(length / 1.4f);
        m.Push((from.X + to.X) / 2, from.Y, (from.Z + to.Z) / 2, from.X == to.X ? 90 : 0).CollisionBox(Metal, 0, height / 2, 0, length, height, 0.08f).Box(Coats.Wood, 0, height, 0, length + 0.1f, 0.07f, 0.12f, 0);
        for (int i = 0; i <= posts; i++) m.Box(Stucco, length * (i / (float)posts - 0.5f), height / 2, 0, 0.08f, height, 0.08f, 0);
        m.Box(Teal, 0, 0.5f, 0, length, 0.72f, 0.03f, 0).Pop();
    }

    /// <summary>The bridge between the penthouses, along z.</summary>
    public static void Catwalk(this MeshBuilder m, Area deck, float height)
    {
        // The collision top, the planks and the penthouse roofs share one height, so people cross
        // without a step; the block under the planks stops 3 cm lower.
        m.Collision(Wood, deck, height - 0.2f, height).Block(Stucco, deck, height - 0.25f, height - 0.03f).Paving(Planks, deck, height, deck.Width, 0.4f, 0.07f);
        foreach (float x in (ReadOnlySpan<float>)[deck.West, deck.East]) m.Railing(new(x, height, deck.South), new(x, height, deck.North));
        m.Pendant(0, height - 0.25f, 0, 0.15f, Lamps.Warm * 0.45f, 6);
    }

    public static void AirConditioner(this MeshBuilder m, float x, float z, float yaw)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.6f, 0, 2.3f, 1.2f, 1.2f).Box(Coats.Dark, 0, 0.08f, 0, 2.1f, 0.16f, 1, 0).Box(Zinc, 0, 0.68f, 0, 2.3f, 1.04f, 1.2f, 0.06f);
        for (int i = 0; i < 4; i++)
        {
            // Whole-number division puts fans 0 and 1 on the front and turns 2 and 3 to the back,
            // while the remainder sets them 0.5 m left or right. The turn must come before the
            // move, so that -0.6 reaches the face on either side.
            m.Push(0, 0, 0, i / 2 * 180).Push(i % 2 - 0.5f, 0.68f, -0.6f).Bar(Stucco, default, new(0, 0, -0.04f), 0.43f, -1, 14, 0).Bar(Coats.Dark, default, new(0, 0, -0.05f), 0.37f, -1, 14, 0);
            // Two panels cross at right angles, 5 mm apart in depth so that they don't share a
            // plane; 25 degrees per fan varies their pose.
            for (int blade = 0; blade < 2; blade++) m.Push(0, 0, -0.06f - blade * 0.005f, 0, 0, i * 25 + blade * 90).Panel(Zinc, 0, 0, 0, 0.66f, 0.14f).Pop();
            m.Pop().Pop();
        }
        m.Pop();
    }

    /// <summary>A glass roof over the lit ballroom: cover at chest height.</summary>
    public static void Skylight(this MeshBuilder m, float x, float z, float yaw)
    {
        const float length = 3.8f, half = 0.95f, curb = 0.65f, ridge = 1.35f;
        // Two stacked boxes follow the slope in steps: the lower is 1.9 m wide up to 0.8, the
        // upper half as wide from 0.75 to 1.25, just under the ridge.
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, 0.4f, 0, length, 0.8f, 2 * half).CollisionBox(Metal, 0, 1, 0, length, 0.5f, half).Box(Stucco, 0, curb / 2, 0, length + 0.1f, curb, 2 * half + 0.1f, 0.05f);
        m.Plate(SkyInGlass.Mix(Lamps.LitWindow, 0.72f) with { Glow = 0.6f }, length - 0.1f, 0, 0, (-half, curb), (half, curb), (0, ridge)).Box(Teal, 0, ridge, 0, length, 0.1f, 0.12f, 0);
        for (int i = 0; i <= 5; i++) m.Plate(Teal, 0.09f, 0, (i / 5f - 0.5f) * (length - 0.1f), (-half - 0.05f, curb), (-half + 0.08f, curb), (0, ridge - 0.08f), (half - 0.08f, curb), (half + 0.05f, curb), (0, ridge + 0.05f));
        m.Shine(Lamps.Warm * 0.3f, 0, 2, 0, 5).Pop();
    }

    /// <summary>A glass house full of leaves, too misty to see through.</summary>
    public static void Greenhouse(this MeshBuilder m, float x, float z, Paint frame)
    {
        const float length = 3.6f, half = 1.3f, eaves = 2.1f, ridge = 3;
        var glass = new Paint("#9CC7B4", 0.9f, 0.3f, 0);
        m.Push(x, 0, z).CollisionBox(Metal, 0, 1.25f, 0, length, 2.5f, 2 * half).Box(Coats.Clay.Lit(0.15f), 0, 0.3f, 0, length + 0.1f, 0.6f, 2 * half + 0.1f, 0.04f).Plate(glass, length - 0.06f, 0, 0, (-half, 0.6f), (half, 0.6f), (half, eaves), (0, ridge), (-half, eaves)).Box(frame, 0, ridge, 0, length + 0.1f, 0.12f, 0.12f, 0);
        // Takes the values -1 and 1, so each pass builds one long side and one gable end.
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(frame, 0, eaves, side * half, length, 0.09f, 0.1f, 0).Box(frame, side * length / 2, eaves, 0, 0.08f, 0.09f, 2 * half, 0).Box(frame, side * length / 2, 1.8f, 0, 0.08f, 2.4f, 0.08f, 0);
            for (int i = 0; i <= 4; i++) m.Box(frame, (i / 4f - 0.5f) * length, 1.35f, side * half, 0.08f, 1.5f, 0.08f, 0).Bar(frame, new((i / 4f - 0.5f) * length, eaves, side * half), new((i / 4f - 0.5f) * length, ridge, 0), 0.055f, -1, 4, 0);
            // The leaves lie just outside the glass, each 1 mm further out than the last, so
            // overlapping ones don't share a plane. The remainder scatters the heights: leaves 0,
            // 1 and 2 are at 0.85, 1.45 and 1.25.
            for (int leaf = 0; leaf < 14; leaf++) m.Push(0, 0, 0, 90 + side * 90).Push((leaf - 6.5f) * 0.23f, 0.85f + leaf * 7 % 4 * 0.2f, -half - 0.005f - leaf * 0.001f, 0, 0, leaf * 50).Panel(glass.Mix(Coats.Leaf, 0.5f + leaf % 3 * 0.2f), 0, 0, 0, 0.42f, 0.26f).Pop().Pop();
            // The glass ends at 1.77 m, 3 cm short of half the length, so an offset of 0.02 still
            // puts the first leaf 1 cm in front of it.
            for (int leaf = 0; leaf < 18; leaf++) m.Push(0, 0, 0, side * 90).Push((leaf - 8.5f) * 0.12f, 0.85f + leaf * 7 % 5 * 0.24f, -length / 2 + 0.02f - leaf * 0.0005f, 0, 0, leaf * 50).Panel(glass.Mix(Coats.Leaf, 0.5f + leaf % 3 * 0.2f), 0, 0, 0, 0.42f, 0.26f).Pop().Pop();
        }
        m.Pop();
    }

    public static void Chimneys(this MeshBuilder m, float x, float z, float yaw)
    {
        const float length = 3, height = 2.6f;
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, height / 2, 0, length, height, 0.9f).Box(Coats.Sand, 0, height / 2, 0, length, height, 0.9f, 0.05f).Box(Stucco, 0, height, 0, length + 0.2f, 0.2f, 1.1f, 0.04f);
        for (int side = 0; side < 2; side++)
        {
            m.Push(0, 0, 0, side * 180).Push(0, 0, -0.45f).Bricks(Coats.Sand, length, 0.2f, height - 0.2f, new Random(side), 0.34f);
            m.Pop().Pop();
        }
        // Four pots stand 0.68 m apart, centred on the stack, with heights alternating between 0.7
        // and 0.95 m.
        for (int i = 0; i < 4; i++) m.Push((i - 1.5f) * 0.68f, height, 0).Loft(Coats.Clay, 10, 0, new(0, 0.44f, 0.44f), new(0.6f + i % 2 * 0.25f, 0.32f, 0.32f), new(0.7f + i % 2 * 0.25f, 0.42f, 0.42f)).Pop();
        m.Pop();
    }

    /// <summary>
    /// The cap's centre is at 1.08 and it is 0.55 high, so it reaches down to about 0.8 and hides
    /// the pipe's open end at 0.9.
    /// </summary>
    public static void Vent(this MeshBuilder m, float x, float z) =>
        m.Push(x, 0, z).CollisionBox(Metal, 0, 0.6f, 0, 0.6f, 1.2f, 0.6f).Box(Coats.Slate, 0, 0.1f, 0, 0.8f, 0.2f, 0.8f, 0.04f).Loft(Zinc, 12, 0, new(0.2f, 0.5f, 0.5f), new(0.9f, 0.5f, 0.5f)).Ball(Zinc.Lit(0.15f), 0, 1.08f, 0, 0.8f, 0.55f, 0.8f, 12, 4).Pop();

    public static void Lounger(this MeshBuilder m, float x, float z, float yaw, Paint cloth)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.15f, 0, 0.7f, 0.3f, 1.9f).Box(Coats.Wood, 0, 0.14f, 0, 0.7f, 0.24f, 1.9f, 0.03f);
        // Three strips 0.21 m wide lie side by side on the 0.7 m frame. The outline, in z and
        // height, runs flat to about 0.35 and then rises as the backrest, which the 0.3 m high
        // collision box leaves out.
        for (int i = -1; i <= 1; i++) m.Plate(i == 0 ? Coats.Cream : cloth, 0.21f, 0, i * 0.21f, (-0.92f, 0.26f), (0.35f, 0.26f), (0.95f, 0.7f), (0.9f, 0.78f), (0.3f, 0.35f), (-0.92f, 0.35f));
        m.Pop();
    }

    /// <summary>
    /// The given y is the surface it stands on. The bowl is lofted along its own y axis after a
    /// tilt of 55 degrees at the mast's head, so the feed bar drawn in that frame stays on the
    /// bowl's axis.
    /// </summary>
    public static void Dish(this MeshBuilder m, float x, float y, float z, float yaw) =>
        m.Push(x, y, z, yaw).Bar(Coats.Slate, default, new(0, 1, 0), 0.09f, -1, 6, 0).Push(0, 1.1f, 0, 0, 55).Loft(Stucco, 14, 0, new(0, 0.3f, 0.3f), new(0.18f, 1.3f, 1.3f), new(0.42f, 1.9f, 1.9f)).Bar(Coats.Dark, new(0, 0.4f, 0), new(0, 1.2f, 0), 0.03f, 0.08f, 5, 0).Pop().Pop();

    public static void Aerial(this MeshBuilder m, float x, float y, float z)
    {
        m.Push(x, y, z, 30).Box(Coats.Dark, 0, 2, 0, 0.07f, 4, 0.07f, 0).Box(Coats.Dark, 0, 3.6f, 0, 0.05f, 0.05f, 1.8f, 0);
        // Rods 0.4 m apart shorten along the boom, from 1.3 m down to 0.58 m.
        for (int i = 0; i < 5; i++) m.Box(Coats.Dark, 0, 3.6f, (i - 2) * 0.4f, 1.3f - i * 0.18f, 0.04f, 0.04f, 0);
        m.Pop();
    }
}
