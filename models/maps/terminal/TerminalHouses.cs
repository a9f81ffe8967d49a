/*
 * Builds the station's fixed parts from simple solids: platforms, ballast, the buildings along the
 * edge, footbridge, shed ribs, canopies, booths and the sky. The public methods extend MeshBuilder
 * and draw in whatever frame is on top of its stack, so the caller pushes place and height first,
 * and each method pops what it pushed. The hall, the sheds and the end wall turn that frame by 180
 * degrees; from then on the field lies towards -z, and a smaller z is nearer the viewer. Collision
 * is often a separate call beside the drawn shape, so a change of size has to be made in both.
 * Random numbers come from fixed seeds, so a rebuild repeats its pattern.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Terminal's paints and buildings. Those along the edge are built facing the field, which lies towards +z.</summary>
public static class TerminalHouses
{
    /// <summary>
    /// The plan and the trains read these paints through "using static" as well: a new Green also
    /// recolours a livery, kiosks, benches' lamps and luggage.
    /// </summary>
    public static readonly Paint Green = new("#3C7562", 0.4f);
    public static readonly Paint Plum = new("#644C74", 0.4f);
    public static readonly Paint Brick = new("#94806E", 0.08f);
    public static readonly Paint Soot = new("#666A74", 0.08f);
    public static readonly Paint Stone = new("#D5CBB4", 0.1f);
    public static readonly Paint Iron = new("#5C8A88", 0.35f);
    public static readonly Paint Sleeper = new("#5E5044", 0.05f);
    public static readonly Paint Navy = new("#26384A", 0.3f);
    public static readonly Paint LitLetters = new("#FFF3D0", 0, 0.9f, 0);
    private static readonly Paint Slabs = new("#A5A39C", 0.3f, 0, -0.2f);
    public static readonly Paint Gravel = new("#77736E", 0.05f, 0, 0);

    public static void Platform(this MeshBuilder m, Area area, float height, params ReadOnlySpan<Side> edges)
    {
        // Collision goes half a metre below the ground, so the platform has no open underside at
        // track level.
        m.Collision(Concrete, area, -0.5f, height).Paving(Slabs, area, height, 2.4f, 2.1f, 0.06f);
        // With a height of 0.3 the skirt runs from -0.1 to 0.3; the extra 0.1 is sunk in the
        // ground to leave no slit.
        foreach (Side side in Plan.Sides) m.Facing(area, side).Panel(Soot, 0, height / 2 - 0.05f, 0, area.Length(side), height + 0.1f).Pop();
        foreach (Side side in edges)
        {
            float length = area.Length(side);
            // Rounding down makes a stone at least 2 m long: an edge of 11 m gets 5 stones of 2.2
            // m. An edge under 2 m gets none, and the loop that divides by the count is not
            // entered.
            int stones = (int)(length / 2);
            m.Facing(area, side, height);
            for (int i = 0; i < stones; i++)
            {
                // Centres the row on the edge: 5 stones on 11 m stand at -4.4, -2.2, 0, 2.2 and
                // 4.4. The 2f matters, for whole-number division would shift an odd row by half a
                // stone.
                float x = (i + 0.5f - stones / 2f) * length / stones;
                // The stone is 3 cm shorter than its share, which leaves the joint; the warning
                // strip keeps the full length and so runs unbroken.
                m.Box(Stone, x, -0.05f, 0.2f, length / stones - 0.03f, 0.12f, 0.5f, 0).Slab(Coats.Warning, x, 0.01f, 0.7f, length / stones, 0.14f);
            }
            m.Pop();
        }
    }

    public static void Ballast(this MeshBuilder m, Area bed)
    {
        // Both halves call this with a fresh generator, so they get the same stones. The draws are
        // taken in order (size, x, z, shade), and one more draw would move all the stones after
        // it.
        var random = new Random(5);
        // Coarse builds skip the slabs but still get the loose stones. The slabs are 4 m long from
        // the west edge, so the bed's width should be a multiple of 4; 80 m gives 20 columns in
        // three strips.
        for (float x = bed.West + 2; x < bed.East && !m.Coarse; x += 4)
            for (int row = -1; row <= 1; row++) m.Slab(Gravel, x, 0, bed.Z + row * bed.Depth / 3, 4, bed.Depth / 3);
        for (int i = 0; i < 60; i++)
        {
            float size = 0.1f + random.NextSingle() * 0.16f;
            m.Push(bed.West + random.NextSingle() * bed.Width, 0, bed.South + random.NextSingle() * bed.Depth, i * 40).Loft(Gravel.Lit(random.NextSingle() * 0.4f - 0.15f), 4, 0, new(0, size, size), new(size * 0.3f, size * 0.4f, size * 0.4f)).Pop();
        }
    }

    /// <summary>The landmark: the station's hall, with lit arches and a clock in its gable.</summary>
    public static void GreatHall(this MeshBuilder m, float length)
    {
        const float middle = 24, wing = 8, height = 12;
        // Collision is only the front 4 m of a wing drawn 8 m deep, which is enough to stop a
        // player coming from the field.
        m.Push(0, 0, 0, 180).CollisionBox(Concrete, 0, wing / 2, 2, length, wing + 1, 4);
        m.Box(Stone, 0, wing / 2, 4, length, wing, 8, 0.06f).Box(Soot, 0, 0.4f, 0, length, 1, 0.14f, 0).Box(Stone.Lit(0.2f), 0, wing, 0, length, 0.4f, 0.7f, 0.06f);
        m.Push(0, wing + 0.2f, 4).Plate(Iron, length, 0, 0, (-4, 0), (4, 0), (2.5f, 2.4f), (-2.5f, 2.4f)).Pop();
        // Bays are 4 m wide. For a length of 80 their middles run from -38 to 38, with a pilaster
        // on each bay's far edge.
        for (float x = 2 - length / 2; x < length / 2; x += 4)
        {
            m.Box(Stone.Lit(0.12f), x + 2, wing / 2, 0, 0.6f, wing, 0.3f, 0.04f);
            // The bays at -2 and 2 get their pilasters but neither door nor window, so this test
            // must stay below the pilaster.
            if (MathF.Abs(x) < 3) continue;
            // Adding the length keeps the remainder from going negative. At 80 m, x = -30 gives 50
            // % 12 = 2, a door, and so do -18, -6, 6, 18 and 30: one bay in three, alike on both
            // sides.
            if ((int)(x + length) % 12 == 2) m.Door(x, Green);
            else LitArch(m, x, 1.1f, 1.9f, 2.7f);
            // The remainder goes 2, 6, 10, 14, 18 from bay to bay, so three windows are lit and
            // two are dark.
            m.Sash(x, 6.4f, 1.3f, 1.5f, Soot, (int)(x + length) % 20 < 12 ? Lamps.LitWindow : Coats.Glass);
        }
        // The raised middle starts at z = -0.2, in front of the wings. The name board and the
        // clock are pushed by the same -0.2 to lie on its face and not inside it.
        m.Box(Stone, 0, (wing + height) / 2, 3.9f, middle, height - wing, 8.2f, 0.06f).Box(Stone.Lit(0.2f), 0, height, 3.9f, middle + 0.6f, 0.4f, 8.8f, 0.06f);
        m.Push(0, 0, -0.2f).Board("TERMINAL", 1.7f, 0, 10.1f, Navy, LitLetters);
        // A plate's outline lies across x, so the frame is turned by 90 degrees to make the gable
        // face the field.
        m.Pop().Push(0, height, 0.6f, 90).Plate(Stone, 1.4f, 0.06f, 0, (-middle / 2, 0), (middle / 2, 0), (3.4f, 2.6f), (-3.4f, 2.6f)).Pop();
        m.Box(Stone, 0, height + 4, 3, 6.4f, 8, 6.4f, 0.1f).Box(Stone.Lit(0.2f), 0, height + 8, 3, 7.2f, 0.5f, 7.2f, 0.08f).Push(0, height + 8.2f, 3).Loft(Iron, 12, 0, new(0, 6.2f, 6.2f), new(1.8f, 5.4f, 5.4f), new(3.2f, 3.2f, 3.2f), new(3.9f, 0.6f, 0.6f), new(6, 0.1f, 0.1f)).Pop();
        m.Push(0, 0, -0.2f).Clock(0, height + 4.4f, 4.6f, Navy, LitLetters);
        m.Pop().Shine(Lamps.Warm * 0.9f, -7, 10, -3, 12).Shine(Lamps.Warm * 0.9f, 7, 10, -3, 12).Shine(Lamps.Warm * 0.8f, 0, 16, -4, 10).Pop();
    }

    /// <summary>
    /// Needs a frame whose wall face is at z = 0 with the viewer towards -z. Surround, glass and
    /// glazing bars lie at -0.05, -0.07 and -0.085: in one plane they would flicker through each
    /// other. The surround shows 0.15 at the sides and top and 0.1 below.
    /// </summary>
    private static void LitArch(MeshBuilder m, float x, float y, float width, float height)
    {
        m.Arch(Soot, x, y - 0.1f, -0.05f, width + 0.3f, height + 0.25f);
        m.Arch(Lamps.LitWindow, x, y, -0.07f, width, height);
        for (int side = -1; side <= 1; side += 2) m.Panel(Navy, x + side * width / 6, y + height * 0.48f, -0.085f, 0.06f, height * 0.96f).Panel(Navy, x, y + height * (0.48f + side * 0.17f), -0.085f, width, 0.06f);
    }

    /// <summary>A row of brick gables, with the engines' water tank behind them.</summary>
    public static void GoodsSheds(this MeshBuilder m, float length)
    {
        const float bay = 10, height = 6.6f;
        var random = new Random(4);
        m.Push(0, 0, 0, 180).CollisionBox(Concrete, 0, height / 2, 2, length, height + 1, 4);
        // Length should be a multiple of the 10 m bay: 80 gives eight, centred from -35 to 35,
        // while 85 would start a ninth that sticks out past the end.
        for (int i = 0; i < length / bay; i++)
        {
            Paint wall = i % 2 == 0 ? Brick : Brick.Lit(-0.12f);
            // One generator serves the whole row, so the brickwork differs from bay to bay.
            m.Push((i + 0.5f) * bay - length / 2, 0, 0).Box(wall, 0, height / 2, 4, bay, height, 8, 0).Box(Soot, 0, 0.4f, 0, bay, 1, 0.14f, 0).Box(Stone, bay / 2, height / 2, 0, 0.6f, height, 0.3f, 0.04f).Bricks(wall, bay, 1, height, random);
            m.Push(0, height, 4, 90).Plate(wall, 8, 0, 0, (-bay / 2, 0), (bay / 2, 0), (0, 3)).Plate(Iron, 8.6f, 0.04f, 0, (-bay / 2, 0), (0, 3), (bay / 2, 0), (bay / 2, 0.3f), (0, 3.3f), (-bay / 2, 0.3f)).Pop();
            m.Bar(Stone, new(0, 7.4f, 0), new(0, 7.4f, -0.06f), 0.85f, -1, 12, 0).Bar(Lamps.LitWindow, new(0, 7.4f, 0), new(0, 7.4f, -0.09f), 0.65f, -1, 12, 0);
            // Bays 0, 3 and 6 get gates numbered 1, 2 and 3; the others get a pair of arches.
            if (i % 3 == 0) m.Gate(0, Green, $"{i / 3 + 1}");
            else for (int side = -1; side <= 1; side += 2) LitArch(m, side * 2.2f, 1.3f, 1.6f, 2.4f);
            m.Poster(3.9f, 1.8f, Coats.Cream, i % 2 == 0 ? Plum : Green);
            m.Pop();
        }
        // Placed at z = 12, behind sheds that are 8 m deep, and still in the turned frame, so it
        // must come before the last Pop.
        m.WaterTank(-14, 12, size: 6, legs: 11, Coats.Slate, Iron);
        m.Pop();
    }

    /// <summary>The viaduct that ends the station. The outer tracks run into it behind gratings.</summary>
    public static void EndWall(this MeshBuilder m, float length, float tunnel, string name)
    {
        const float height = 8.5f;
        // The collision runs the whole length without openings: the tunnels are only painted on,
        // and nobody can enter them. The drawn wall is 4 m longer at either end.
        m.Push(0, 0, 0, 180).CollisionBox(Concrete, 0, height / 2, 2, length, height, 4).Box(Brick, 0, height / 2, 3, length + 8, height, 6, 0).Box(Stone, 0, height, 3, length + 8, 0.5f, 6.6f, 0.06f).Box(Stone, 0, 6.6f, 0, length, 0.25f, 0.24f, 0);
        m.Bricks(Brick, length, 0.5f, height - 0.4f, new Random(6));
        for (int side = -1; side <= 1; side += 2)
        {
            // Only the tunnels follow the parameter; lamps at 5.4 and arches at 17 are fixed. A
            // tunnel at 10.6 has its frame from 8.1 to 13.1, clear of both.
            float x = side * tunnel;
            m.Arch(Stone, x, 0, -0.08f, 5, 5.8f);
            m.Arch(Navy.Lit(-0.4f), x, 0, -0.1f, 4, 5.3f);
            // Nine bars from -1.68 to 1.68 stay inside the 4 m opening.
            for (int bar = -4; bar <= 4; bar++) m.Panel(Coats.Steel, x + bar * 0.42f, 1.7f, -0.14f, 0.07f, 3.4f);
            m.Stripes(x, 1.3f, -0.18f, 4, 0.3f);
            m.WallLamp(side * 5.4f, 3.4f, power: 1);
            LitArch(m, side * 17, 1.5f, 1.9f, 2.8f);
        }
        for (int i = -1; i <= 1; i++) LitArch(m, i * 2.8f, 0.4f, 2.1f, 3.6f);
        m.Board(name, 0.75f, 0, 5.4f, Navy, LitLetters);
        m.Shine(Lamps.Warm * 0.7f, 0, 2.6f, -1.5f, 8).Pop();
    }

    /// <summary>A lattice bridge along z. Its sides are open where the stairs arrive at either end.</summary>
    public static void Footbridge(this MeshBuilder m, Area deck, float height)
    {
        const float landing = 2.4f, parapet = 1.05f;
        m.Collision(Metal, deck, height - 0.25f, height).Block(Iron.Lit(-0.2f), deck, height - 0.3f, height - 0.03f, 0).Paving(Coats.Wood.Lit(0.1f), deck, height, deck.Width, 0.7f, 0.08f);
        // The callback draws the west side and the south end, and its turned copy supplies the
        // east and the north. That fits only a deck centred on the origin.
        m.BothHalves((half, first) =>
        {
            // The parapet stops here to leave the landing open. With a deck to 20.6 it ends at
            // 18.2, and the stairs, 2.2 wide about z = -19.4, arrive between -20.5 and -18.3.
            float end = deck.North - landing;
            half.CollisionBox(Metal, deck.West, height + parapet / 2, 0, 0.12f, parapet, 2 * end).Truss(Iron, new(deck.West, height, -end), new(deck.West, height, end), new(0, parapet, 0), 0.09f);
            for (float z = -end + 1; z < end; z += 2) half.Box(Iron, deck.West, height - 0.1f, z, 0.16f, 0.7f, 2, 0);
            half.Push(deck.West - 0.1f, height + 0.1f, 0, 90).Board(first ? "EASTBOUND" : "WESTBOUND", 0.5f, 0, 0, Navy, LitLetters);
            half.Pop().Rail(0, height, deck.South, deck.Width, 0);
            // The legs stand on platforms, not tracks: 4.2 is within the island's 4.6, and 13.2 is
            // beyond the side platform's edge at 12.4.
            foreach (float z in (ReadOnlySpan<float>)[-13.2f, -4.2f, 4.2f, 13.2f]) half.CollisionBox(Metal, deck.West + 0.1f, height / 2 - 0.2f, z, 0.3f, height - 0.4f, 0.3f).Loft(Iron, 8, 0, new(0, 0.46f, 0.46f, deck.West + 0.1f, z), new(1.2f, 0.4f, 0.4f, deck.West + 0.1f, z), new(1.3f, 0.26f, 0.26f, deck.West + 0.1f, z), new(height - 0.3f, 0.26f, 0.26f, deck.West + 0.1f, z));
            half.Pendant(0, height - 0.3f, -2.4f, 0.3f, Lamps.Warm * 0.8f, 9);
            half.Pendant(0, height - 0.3f, -10, 0.3f, Lamps.Cold * 0.8f, 8);
            foreach (float z in (ReadOnlySpan<float>)[-5.5f, -15.5f])
            {
                for (int side = -1; side <= 1; side += 2) half.Bar(Iron, new(side * deck.East, height, z), new(side * deck.East, height + 2.6f, z), 0.07f, -1, 4, 0).Bar(Iron, new(side * deck.East, height + 2.6f, z), new(0, height + 3.4f, z), 0.07f, -1, 4, 0);
                half.Pendant(0, height + 3.4f, z, 0.4f, Lamps.Warm * 0.7f, 7);
            }
        });
    }

    /// <summary>One iron arch of the old train shed, which has lost its glass.</summary>
    public static void ShedRib(this MeshBuilder m, float x, float span)
    {
        const int pieces = 14;
        const float spring = 4.5f, rise = 8;
        // Half an ellipse from z = span / 2 over the crown to -span / 2. With a span of 25.8,
        // point 7 is at y = 12.5 for the inner curve and 13.5 for the outer one.
        Vector3 At(int i, float grown) => new(x, spring + (rise + grown) * MathF.Sin(i * MathF.PI / pieces), (span / 2 + grown * 0.4f) * MathF.Cos(i * MathF.PI / pieces));
        // The third bar is a zigzag: even pieces go from the inner curve to the outer, odd ones
        // back, so each starts where the last ended.
        for (int i = 0; i < pieces; i++) m.Bar(Iron, At(i, 0), At(i + 1, 0), 0.16f, -1, 4, 0).Bar(Iron, At(i, 1), At(i + 1, 1), 0.13f, -1, 4, 0).Bar(Iron, At(i, i % 2), At(i + 1, 1 - i % 2), 0.08f, -1, 4, 0).Bar(Iron, At(i, 0), At(i, 1), 0.07f, -1, 4, 0);
        for (int side = -1; side <= 1; side += 2) m.CollisionBox(Metal, x, spring / 2, side * (span / 2 + 0.2f), 0.4f, spring, 0.6f).Box(Iron, x, spring / 2, side * (span / 2 + 0.2f), 0.36f, spring, 0.56f, 0.05f).Box(Stone, x, spring, side * (span / 2 + 0.2f), 0.5f, 0.2f, 0.8f, 0.04f);
        m.Festoon(At(2, 0), At(pieces - 2, 0), power: 0.4f);
    }

    /// <summary>A roof with a fretted valance, held from the wall on its south side, with a lamp in each bay.</summary>
    public static void Canopy(this MeshBuilder m, Area roof, string platform)
    {
        const float height = 4.5f, bay = 7;
        m.Collision(Metal, roof, height, height + 0.2f).Block(Iron, roof.Grown(0.1f), height + 0.1f, height + 0.25f, 0.04f);
        // Dividing by 1.7 and not 1.75 keeps the quotient just above a whole number, so rounding
        // cannot repeat a shade; this holds for the first 34 strips.
        for (float x = roof.West; x < roof.East - 0.1f; x += 1.75f) m.Box(Coats.Cream.Lit((int)((x - roof.West) / 1.7f) % 2 * -0.08f - 0.06f), x + 0.875f, height + 0.05f, roof.Z, 1.75f, 0.1f, roof.Depth, 0);
        for (float x = roof.West + 0.25f; x < roof.East; x += 0.5f) m.Sheet(Coats.Cream, new(x - 0.24f, height + 0.1f, roof.North), new(x + 0.24f, height + 0.1f, roof.North), new(x + 0.24f, height - 0.3f, roof.North), new(x, height - 0.5f, roof.North), new(x - 0.24f, height - 0.3f, roof.North));
        // The 0.1 lets in the bracket on the east edge: a 21 m roof has four brackets and three
        // lamps. The roof's length should be a multiple of 7.
        for (float x = roof.West; x < roof.East + 0.1f; x += bay)
        {
            m.Plate(Green, 0.16f, 0, x, (roof.South, height), (roof.North, height), (roof.North, height - 0.15f), (roof.South + 2, height - 0.5f), (roof.South, height - 1.5f));
            if (x < roof.East - 1) m.Pendant(x + bay / 2, height, roof.Z + 0.6f, 0.7f, Lamps.Warm, 8.5f);
        }
        for (int side = 0; side < 2; side++)
        {
            m.Push(roof.West + bay, height - 0.75f, roof.North - 1.2f, 90 + side * 180).Board(platform, 0.5f, 0, 0, Navy, LitLetters);
            m.Pop();
        }
    }

    /// <summary>A booth of panelled wood, lit from within.</summary>
    public static void Kiosk(this MeshBuilder m, Area area, Paint paint, string name)
    {
        const float height = 3.2f;
        m.Solid(Wood, paint, area, 0, height).Block(Coats.Cream, area.Grown(0.25f), height, height + 0.18f).Block(Iron, area.Grown(-0.2f), height + 0.18f, height + 0.5f, 0.14f).Block(paint.Lit(-0.3f), area.Grown(0.04f), 0, 0.25f, 0);
        foreach (Side side in Plan.Sides)
        {
            float length = area.Length(side);
            // A wall of 3.6 m gets 2 hatches and one of 2.6 m gets 1. Below 1.5 m there is none,
            // but ledge, name and light remain.
            int hatches = (int)(length / 1.5f);
            m.Facing(area, side).Box(Coats.Wood, 0, 1.05f, -0.08f, length - 0.3f, 0.08f, 0.24f, 0);
            for (int i = 0; i < hatches; i++)
            {
                float x = (i + 0.5f - hatches / 2f) * (length - 0.3f) / hatches;
                m.Sash(x, 1.75f, 1, 1, paint.Lit(-0.35f), Lamps.LitWindow);
                m.Panel(paint.Lit(-0.18f), x, 0.62f, -0.02f, 1.1f, 0.5f);
            }
            m.Label(LitLetters, name, 0.36f, 0, 2.78f, -0.02f);
            m.Shine(Lamps.Warm * 0.36f, 0, 2.2f, -1.1f, 3 + length * 0.4f).Pop();
        }
    }

    /// <summary>The moon, where the light comes from, and the stars.</summary>
    public static void NightSky(this MeshBuilder m)
    {
        const float far = 330;
        // Skips the sky in coarse builds and whenever Touches is set, so neither gets these
        // far-off shapes.
        if (m.Coarse || m.Touches is not null) return;
        var random = new Random(9);
        m.Push(0, 0, 0, 235, -34).Bar(new Paint("#F2F4E6", 0, 1, 0), new(0, 0, far), new(0, 0, far + 1), 13, -1, 24, 0);
        // A crater's Z is its radius, not its place: (5, -1, 2) is a disc of radius 2, put 4 m in
        // front of the moon's face.
        foreach (Vector3 crater in (ReadOnlySpan<Vector3>)[new(-4, 4, 3), new(5, -1, 2), new(-1, -6, 2.4f)]) m.Bar(new Paint("#D5DCD8", 0, 1, 0), crater with { Z = far - 4 }, crater with { Z = far - 3 }, crater.Z, -1, 12, 0);
        m.Pop();
        for (int i = 0; i < 260; i++)
        {
            // The product of two draws makes small stars commoner than large ones.
            float size = 0.6f + random.NextSingle() * random.NextSingle() * 1.1f;
            // An even draw of the sine spreads stars evenly over the sky, from about 9 to 82
            // degrees up, and stays below 1, where Asin is defined. They lie 10 m farther than the
            // moon, which therefore hides those behind it.
            m.Push(0, 0, 0, random.NextSingle() * 360, -MathF.Asin(0.15f + random.NextSingle() * 0.84f) * Space.Degrees, 45).Panel(new Paint("#DCE6F5", 0, 1, 0).Lit(random.NextSingle() * -0.4f), 0, 0, far + 10, size, size).Pop();
        }
    }
}
