/*
 * Draws the trains and the movable-looking things beside them, giving each a few plain collision
 * boxes under much finer shapes. The public methods push a frame at the given x and z, build about
 * its origin and pop it again; y = 0 is the caller's floor, so things on a platform need the
 * platform's height pushed first. The vehicles share Chassis for frame, wheels and buffers, and
 * some also use RoundRoof and Core for their bodies. Their lengths are tied to the plan:
 * Terminal.Gaps fills the space beside the trains between the same end points, so a vehicle that
 * is moved or made longer needs new figures there.
 */
using System.Numerics;
using static Grimwall.Surfaces;
using static Grimwall.TerminalHouses;

namespace Grimwall;

/// <summary>Terminal's rolling stock, which stands along x, and what belongs beside the tracks.</summary>
public static class TerminalTrains
{
    /// <summary>
    /// Shared by the vehicles: the roof outline and several fixed offsets, such as 1.42 on the
    /// boxcar, are fitted to this width and do not follow it.
    /// </summary>
    private const float Width = 2.9f;
    private const float Floor = 0.95f;
    private static readonly Paint Brass = new("#D9A94A", 0.7f);
    private static readonly Paint Frame = new("#39424C", 0.3f);

    /// <summary>
    /// Axles are given as x along the vehicle, from the middle of the current frame. The buffers
    /// reach 0.3 beyond either end of the length, outside the vehicles' collision boxes.
    /// </summary>
    private static void Chassis(MeshBuilder m, float length, params ReadOnlySpan<float> axles)
    {
        m.Box(Frame, 0, Floor - 0.12f, 0, length, 0.26f, Width - 0.2f, 0.03f).Box(Frame.Lit(-0.3f), 0, 0.45f, 0, length - 0.8f, 0.7f, 1.3f, 0);
        foreach (float axle in axles) m.Bar(Coats.Steel, new(axle, 0.5f, -0.86f), new(axle, 0.5f, 0.86f), 0.42f, -1, 12, 0).Box(Frame, axle, 0.55f, 0, 0.34f, 0.34f, 2.2f, 0);
        for (int side = -1; side <= 1; side += 2) m.Bar(Coats.Steel, new(-length / 2 - 0.3f, Floor - 0.1f, side * 0.85f), new(length / 2 + 0.3f, Floor - 0.1f, side * 0.85f), 0.16f, -1, 6, 0);
    }

    /// <summary>An unseen box inside a body of several layers: what is behind one large box is not drawn.</summary>
    private static void Core(MeshBuilder m, float length, float bottom, float top)
    {
        // Added only when Touches is set. It has to stay inside the drawn body: it is 2.7 wide,
        // and the narrowest shell round it, the boxcar's planks, is 2.8.
        if (m.Touches is not null) m.Box(Frame, 0, (bottom + top) / 2, 0, length - 0.1f, top - bottom, Width - 0.2f, 0);
    }

    /// <summary>
    /// The outline is given as (z, y) and drawn out along x. Its eaves at 1.55 hang 0.1 over a body
    /// of half-width 1.45; x shifts the roof, as for the cab of the locomotive.
    /// </summary>
    private static void RoundRoof(MeshBuilder m, Paint paint, float length, float y, float x = 0) =>
        m.Plate(paint, length, 0.04f, x, (-1.55f, y), (1.55f, y), (1.35f, y + 0.32f), (0.65f, y + 0.55f), (-0.65f, y + 0.55f), (-1.35f, y + 0.32f));

    /// <summary>A coach with lit windows. Its middle doors stand open on both sides: a short cut through the train.</summary>
    public static void Carriage(this MeshBuilder m, float x, float z, Paint livery, string name)
    {
        // The coach is 2 * 6.2 + 2.2 = 14.6 long. Placed at x = -14.5 it covers -21.8 to -7.2, the
        // very span that Terminal.Gaps fills beside it.
        const float half = 6.2f, door = 2.2f, eaves = 3.3f, sill = 0.3f;
        // These two boxes frame the passage: a step up to 0.3, level with the platform, and a roof
        // box from 2.95 to 3.85 over the whole coach. One box for the entire body would close the
        // short cut.
        m.Push(x, 0, z).CollisionBox(Metal, 0, sill / 2, 0, door, sill, Width + 0.6f).CollisionBox(Metal, 0, eaves + 0.1f, 0, 2 * half + door, 0.9f, Width);
        m.Box(Coats.Wood, 0, sill / 2, 0, door, sill, Width + 0.6f, 0.03f).Box(livery, 0, eaves - 0.2f, 0, door, 0.4f, Width, 0).Box(Lamps.Bulb, 0, eaves - 0.42f, 0, 0.5f, 0.06f, 1.2f, 0).Shine(Lamps.Warm * 0.8f, 0, 2.3f, 0, 5.5f);
        RoundRoof(m, Soot.Lit(0.3f), 2 * half + door + 0.2f, eaves);
        for (int end = 0; end < 2; end++)
        {
            // The turn comes before the shift, so both halves are built alike and end up at 4.2 on
            // either side of the doorway. The two pushes need the two pops at the end of the loop.
            m.Push(0, 0, 0, end * 180).Push((half + door) / 2, 0, 0).CollisionBox(Metal, 0, eaves / 2, 0, half, eaves, Width);
            m.Box(livery, 0, 1.35f, 0, half, 1.1f, Width, 0.05f).Box(Coats.Cream, 0, 2.6f, 0, half - 0.02f, 1.42f, Width - 0.04f, 0.04f).Box(Brass, 0, 1.88f, 0, half + 0.02f, 0.06f, Width + 0.02f, 0).Box(livery.Lit(-0.2f), -half / 2 + 0.2f, 0.55f, 0, 0.4f, 0.6f, Width - 0.02f, 0);
            Core(m, half, Floor, eaves);
            // Moves the shortened chassis outwards: its buffers pass the outer end by 0.25, while
            // at the inner end they stop 0.35 short and do not stick out into the doorway.
            m.Push(0.3f, 0, 0);
            Chassis(m, half - 0.7f, 0.6f, 1.8f);
            m.Pop();
            for (int side = 0; side < 2; side++)
            {
                // Puts z = 0 on the face of the cream upper body. The livery below stands 0.02
                // farther out, so the name at -0.035 still clears it.
                m.Push(0, 0, 0, side * 180).Push(0, 0, -Width / 2 + 0.02f);
                // The blinds grow with i % 3 and their middles sink by half as much, so the tops
                // stay at 2.95, the top edge of the glass: the first is 0.2 long, the second 0.32,
                // the third 0.44.
                for (int i = 0; i < 4; i++) m.Panel(livery.Lit(-0.3f), (i - 1.5f) * 1.45f, 2.52f, -0.015f, 1.2f, 1).Panel(Lamps.LitWindow, (i - 1.5f) * 1.45f, 2.52f, -0.03f, 1.06f, 0.86f).Panel(Lamps.LitWindow.Mix(Coats.Clay, 0.55f), (i - 1.5f) * 1.45f, 2.85f - i % 3 * 0.06f, -0.04f, 1.06f, 0.2f + i % 3 * 0.12f);
                // The turns of half and side add up to 0 or 360 degrees here, so both names are on
                // the -z flank, one on each half.
                if (side == end) m.Label(Brass with { Glow = 0.5f }, name, 0.34f, 0, 1.38f, -0.035f);
                m.Shine(Lamps.Warm * 0.3f, 0, 2.4f, -0.9f, 5).Pop().Pop();
            }
            for (int face = -1; face <= 1; face += 2)
            {
                // Puts a door at each end of the half, so one faces the passage and the other the
                // end of the train.
                m.Push(face * half / 2, 0, 0, face * -90).Box(livery.Lit(-0.15f), 0, 1.95f, -0.02f, 1, 2, 0.08f, 0).Panel(Lamps.LitWindow, 0, 2.4f, -0.07f, 0.6f, 0.7f);
                m.Pop();
            }
            m.Pop().Pop();
        }
        m.Pop();
    }

    /// <summary>A tank engine under steam, its lamp shining towards +x.</summary>
    public static void Locomotive(this MeshBuilder m, float x, float z, Paint livery, string number)
    {
        const float length = 9, boiler = 2.25f;
        // One box up to 3.1 stands for the engine; the chimney above it has no collision.
        m.Push(x, 0, z).CollisionBox(Metal, 0, 1.55f, 0, length, 3.1f, Width - 0.2f);
        Chassis(m, length, 3.5f, -3.5f);
        // Boiler, smokebox and front plate are joined end to end at 3.1 and 4.2, so moving one
        // means moving its neighbour. The hoops have a radius of 1.03 to show on a boiler of
        // radius 1.
        m.Bar(livery, new(-1.6f, boiler, 0), new(3.1f, boiler, 0), 1, -1, 16, 0).Bar(Frame, new(3.1f, boiler, 0), new(4.2f, boiler, 0), 1.04f, -1, 16, 0.1f).Bar(Coats.Steel, new(4.2f, boiler, 0), new(4.4f, boiler, 0), 0.75f, 0.5f, 16, 0).Box(Frame, 3.4f, 1.2f, 0, 1.4f, 0.7f, 2.5f, 0.12f);
        foreach (float hoop in (ReadOnlySpan<float>)[0.2f, 1.6f, 3]) m.Bar(Brass, new(hoop, boiler, 0), new(hoop + 0.1f, boiler, 0), 1.03f, -1, 16, 0);
        m.Push(3.5f, 3.1f, 0).Loft(Frame, 12, 0, new(0, 0.7f, 0.7f), new(0.8f, 0.56f, 0.56f), new(1.2f, 0.9f, 0.9f)).Pop().Ball(Brass, 1, 3.3f, 0, 0.9f, 1.1f, 0.9f, 10, 4);
        // The lit boxes pass right through the cab and stick out by 2 cm, so one box makes the
        // windows of two opposite sides.
        m.Box(livery, -2.6f, 2.15f, 0, 2.2f, 2.4f, Width - 0.2f, 0.06f).Box(livery, -4, 1.7f, 0, 0.9f, 1.5f, Width - 0.2f, 0.06f).Box(Lamps.LitWindow, -2.6f, 2.75f, 0, 1.3f, 0.7f, Width - 0.16f, 0).Box(Lamps.LitWindow, -2.6f, 2.95f, 0, 2.24f, 0.4f, 2.1f, 0);
        RoundRoof(m, Frame, 2.7f, 3.35f, -2.6f);
        m.Box(livery.Lit(0.08f), 0.2f, 1.75f, 0, 3.4f, 1.1f, Width - 0.2f, 0.08f);
        for (int side = -1; side <= 1; side += 2)
        {
            // The wheels, of radius 0.72, stand 1.6 apart, which leaves 0.16 between them. The
            // smaller disc comes out 2 cm farther, so the pale wheel shows only as a rim.
            for (int wheel = -1; wheel <= 1; wheel++) m.Bar(Coats.Cream.Lit(-0.2f), new(wheel * 1.6f, 0.78f, side * 1.2f), new(wheel * 1.6f, 0.78f, side * 1.38f), 0.72f, -1, 16, 0).Bar(livery.Lit(-0.2f), new(wheel * 1.6f, 0.78f, side * 1.2f), new(wheel * 1.6f, 0.78f, side * 1.4f), 0.6f, -1, 16, 0);
            // The +z side is turned by 180 degrees so that the number faces outwards there too.
            m.Box(Coats.Steel.Lit(0.4f), 0.4f, 0.55f, side * 1.44f, 4.4f, 0.12f, 0.05f, 0).Push(0.2f, 1.9f, side * 1.36f, side < 0 ? 0 : 180).Label(Brass with { Glow = 0.5f }, "No " + number, 0.42f, 0, 0, 0);
            m.Pop();
        }
        m.Stripes(length / 2 + 0.02f, 0.85f, 0, Width - 0.2f, 0.36f, 270);
        // Rim and bulb start at the same place, but the bulb ends 3 cm farther forward; otherwise
        // the brass would cover it.
        m.Bar(Brass, new(4.3f, boiler, 0), new(4.62f, boiler, 0), 0.3f, -1, 10, 0).Bar(Lamps.Bulb, new(4.3f, boiler, 0), new(4.65f, boiler, 0), 0.24f, -1, 10, 0).Shine(Lamps.Warm, 6.6f, 2, 0, 8).Pop();
    }

    public static void TankWagon(this MeshBuilder m, float x, float z, Paint paint)
    {
        const float length = 7.6f, axis = 2.15f;
        // At x = 11.4 it covers 7.6 to 15.2, and the engine begins at 16. Terminal.Gaps treats the
        // two as one span, so the filling runs on past the 0.8 m between them.
        m.Push(x, 0, z).CollisionBox(Metal, 0, 1.6f, 0, length, 3.2f, 2.3f).Bar(paint, new(-3.6f, axis, 0), new(3.6f, axis, 0), 1.2f, -1, 16, 0.3f).Loft(paint.Lit(-0.1f), 10, 0.05f, new(3.2f, 1, 1), new(3.7f, 1, 1));
        Chassis(m, length, -2.5f, 2.5f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(Frame, new(side * 2.3f, axis, 0), new(side * 2.45f, axis, 0), 1.23f, -1, 16, 0).Box(Frame, side * 2.38f, 1.15f, 0, 0.4f, 0.5f, 2.2f, 0).Push(0, axis, side * 1.17f, side < 0 ? 0 : 180).Board("LAMP OIL", 0.36f, 0, 0, Navy, Coats.Line);
            m.Pop();
        }
        m.Pop();
    }

    public static void Boxcar(this MeshBuilder m, float x, float z, Paint paint)
    {
        const float length = 7.4f, eaves = 3.1f;
        m.Push(x, 0, z).CollisionBox(Wood, 0, 1.75f, 0, length, 3.5f, Width);
        Chassis(m, length, -2.4f, 2.4f);
        RoundRoof(m, Soot, length + 0.3f, eaves);
        Core(m, length, Floor, eaves);
        // Six planks of 0.36 reach from the floor at 0.95 to 3.11, just past the eaves, so no slit
        // is left under the roof. The shade repeats after three planks, so neighbours differ.
        for (int plank = 0; plank < 6; plank++) m.Box(paint.Lit(plank % 3 * -0.05f), 0, Floor + (plank + 0.5f) * 0.36f, 0, length, 0.36f, Width - 0.1f, 0.03f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(paint.Lit(-0.2f), 0, 2, side * Width / 2, 2, 2, 0.08f, 0.03f);
            // The struts lean outwards from beside the door at 1.1 to the corner at 3.6, mirrored
            // at either end.
            for (int end = -1; end <= 1; end += 2) m.Bar(Frame, new(end * 1.1f, Floor, side * 1.42f), new(end * 3.6f, eaves, side * 1.42f), 0.07f, -1, 4, 0).Box(Frame, end * 3.65f, 2, side * 1.4f, 0.14f, 2.2f, 0.14f, 0);
        }
        m.Pop();
    }

    /// <summary>A wagon of timber, low enough to shoot over at its ends.</summary>
    public static void FlatWagon(this MeshBuilder m, float x, float z)
    {
        const float length = 7;
        // The lower box is 7 long and only about 1.05 high; the upper one covers just the 4.2 m of
        // logs. That leaves 1.4 m at each end to shoot over.
        m.Push(x, 0, z).CollisionBox(Wood, 0, 0.52f, 0, length, 1.05f, Width - 0.2f).CollisionBox(Wood, 0, 1.6f, 0, 4.2f, 1.1f, 1.9f).Box(Coats.Wood, 0, Floor + 0.05f, 0, length, 0.1f, Width - 0.1f, 0.03f);
        Chassis(m, length, -2.3f, 2.3f);
        for (int i = 0; i < 5; i++)
        {
            // Three logs lie below at z = -0.68, 0 and 0.68, side by side, as the radius is 0.34.
            // Logs 3 and 4 lie in the hollows at -0.34 and 0.34.
            Vector3 log = i < 3 ? new(0, 1.38f, (i - 1) * 0.68f) : new(0.1f, 1.94f, (i - 3.5f) * 0.68f);
            // The pale inner bar is 2 cm longer at each end, so it shows as the cut face of the
            // log.
            m.Bar(Coats.Wood.Lit(-0.2f + i % 2 * 0.08f), log - Vector3.UnitX * 2.1f, log + Vector3.UnitX * 2.1f, 0.34f, -1, 9, 0).Bar(Coats.Sand, log - Vector3.UnitX * 2.12f, log + Vector3.UnitX * 2.12f, 0.27f, -1, 9, 0);
        }
        // Whole-number division and remainder give the four corners: i = 0 to 3 stand at (-1.5,
        // -1.1), (1.5, -1.1), (-1.5, 1.1) and (1.5, 1.1).
        for (int i = 0; i < 4; i++) m.Box(Frame, i % 2 * 3 - 1.5f, 1.6f, i / 2 * 2.2f - 1.1f, 0.12f, 1.3f, 0.12f, 0);
        m.Pop();
    }

    public static void BufferStop(this MeshBuilder m, float x, float z, float yaw)
    {
        // The striped beam is on the -z side, so the yaw has to turn -z towards the train: 270 at
        // the west end of a track, 90 at the east end.
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.6f, 0, 2.3f, 1.2f, 0.8f).Box(Frame, 0, 1, -0.2f, 2.3f, 0.44f, 0.3f, 0.04f).Stripes(0, 1, -0.37f, 2.2f, 0.34f);
        for (int side = -1; side <= 1; side += 2) m.Plate(Frame, 0.2f, 0, side * 0.73f, (-0.3f, 0), (0.5f, 0), (-0.1f, 1.1f), (-0.3f, 1.1f));
        m.Pop();
    }

    /// <summary>A signal at green. Its other light is amber: red belongs to a team.</summary>
    public static void Signal(this MeshBuilder m, float x, float z, float yaw)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 2, 0, 0.2f, 4, 0.2f).Box(Coats.Cream, 0, 2, 0, 0.16f, 4, 0.16f, 0).Box(Frame, 0, 4.2f, 0, 0.6f, 1.2f, 0.3f, 0.08f);
        // Each lamp is one bar through the housing, 3 cm out on both faces, so it is seen from
        // front and back; the light itself is cast only from the -z side.
        m.Bar(new Paint("#7DF2B0", 0, 1), new(0, 4.45f, -0.18f), new(0, 4.45f, 0.18f), 0.17f, -1, 10, 0).Bar(Coats.Ochre, new(0, 3.95f, -0.18f), new(0, 3.95f, 0.18f), 0.17f, -1, 10, 0).Shine(new(0.5f, 2.2f, 1.1f), 0, 3.6f, -0.8f, 6.5f).Pop();
    }

    /// <summary>Cold work lights over the tracks.</summary>
    public static void FloodMast(this MeshBuilder m, float x, float z)
    {
        const float height = 6.6f;
        m.Push(x, 0, z).CollisionBox(Metal, 0, height / 2, 0, 0.24f, height, 0.24f).Bar(Coats.Steel, default, new(0, height, 0), 0.13f, 0.08f, 6, 0).Box(Frame, 0, height, 0, 1.7f, 0.16f, 0.5f, 0.04f);
        for (int side = -1; side <= 1; side += 2) m.Box(new Paint("#DDF6F4", 0, 1, 0), side * 0.55f, height - 0.14f, 0, 0.5f, 0.16f, 0.4f, 0);
        // A single light between the two lamps serves for both.
        m.Shine(Lamps.Cold, 0, height - 0.4f, 0, 13).Pop();
    }

    /// <summary>A porter's trolley of trunks: cover at chest height.</summary>
    public static void Luggage(this MeshBuilder m, float x, float z, float yaw)
    {
        // One box 1.2 high stands for trolley and trunks together, so the trunks can be rearranged
        // without touching collision as long as they keep within about that height.
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.6f, 0, 2.2f, 1.2f, 1.1f).Box(Green, 0, 0.3f, 0, 2.2f, 0.12f, 1.1f, 0.03f);
        for (int end = -1; end <= 1; end += 2) m.Bar(Frame, new(end * 0.7f, 0.16f, -0.5f), new(end * 0.7f, 0.16f, 0.5f), 0.16f, -1, 8, 0).Box(Brass, -1.08f, 0.85f, end * 0.45f, 0.05f, 1.1f, 0.05f, 0);
        (Paint Leather, float X, float Y, float Length, float Height)[] trunks = [(Coats.Wood, -0.42f, 0.62f, 1.15f, 0.52f), (Plum, 0.6f, 0.72f, 0.8f, 0.72f), (Coats.Sand, -0.4f, 1.05f, 0.95f, 0.34f), (Coats.Petrol, 0.6f, 1.18f, 0.6f, 0.2f)];
        // Y is a trunk's middle, so a stacked one needs the top of the lower one plus half its own
        // height: 0.62 + 0.26 + 0.17 = 1.05 for the third.
        foreach (var trunk in trunks)
        {
            m.Box(trunk.Leather, trunk.X, trunk.Y, 0, trunk.Length, trunk.Height, 0.9f, 0.05f);
            for (int strap = -1; strap <= 1; strap += 2) m.Box(Frame, trunk.X + strap * trunk.Length * 0.28f, trunk.Y, 0, 0.06f, trunk.Height + 0.02f, 0.92f, 0);
        }
        m.Pop();
    }

    /// <summary>A board of departures, high enough to stand behind.</summary>
    public static void Timetable(this MeshBuilder m, float x, float z, float yaw, string platform)
    {
        const float width = 2.6f, height = 2.6f;
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, height / 2, 0, width, height, 0.36f).Box(Green, 0, height / 2, 0, width, height, 0.36f, 0.05f).Box(Coats.Cream, 0, height, 0, width + 0.2f, 0.12f, 0.56f, 0.04f);
        for (int side = 0; side < 2; side++)
        {
            // The board's face is at -0.18; the dark panel lies 1 cm before it and the writing 1
            // cm before that, so that none of them share a plane.
            m.Push(0, 0, 0, side * 180).Panel(Navy, 0, 1.65f, -0.19f, width - 0.3f, 1.6f).Label(LitLetters, "PLATFORM " + platform, 0.22f, 0, 2.22f, -0.2f);
            // Shorter lines move left by half of what they lose, so they all begin at -0.55. Five
            // rows end at 1.04; a sixth at 0.83 would fall off the panel, whose lower edge is at
            // 0.85.
            for (int row = 0; row < 5; row++) m.Panel(Lamps.LitWindow, -0.85f, 1.88f - row * 0.21f, -0.2f, 0.34f, 0.09f).Panel(LitLetters.Lit(-0.2f), 0.05f - row % 3 * 0.1f, 1.88f - row * 0.21f, -0.2f, 1.2f - row % 3 * 0.2f, 0.09f);
            m.Pop();
        }
        m.Pop();
    }
}
