/*
 * Builds a street map from a plan of its southern half: BothHalves runs a step for each half, with
 * the north turned by 180 degrees about the origin. Recipe lays the ground, the surroundings and
 * the street with its bridge once, then hands Edge, Shops and the courts to BothHalves. Their
 * `first` flag tells the halves apart and picks names, bricks and paints, while places and heights
 * stay the same. The area fields are shared, so walls, paving and washing lines take their ends
 * from the same numbers. The house builder calls back into GroundAt to learn how high to set doors
 * and windows.
 */
using System.Numerics;
using static Grimwall.AlleywayHouses;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>
/// Alleyway: 62 by 46 metres of brick on a cool morning. Tram Street runs from west to east under the clock bridge,
/// with a maze of alleys and courts on either hand. The plan is that of the south; the north is the same, turned.
/// </summary>
public sealed class Alleyway : MapSolids
{
    /// <summary>
    /// Centred on the origin, as the half turn needs: the twin of a point (x, z) is (-x, -z), and
    /// an edge turns into the opposite edge.
    /// </summary>
    private static readonly Area Field = new(West: -31, East: 31, South: -23, North: 23);
    private static readonly Area Roadway = new(West: -31, East: 31, South: -3.2f, North: 3.2f);
    private static readonly Area Pavement = new(West: -31, East: 31, South: -5, North: -3.2f);
    private static readonly Area Maze = new(West: -31, East: 31, South: -23, North: -5);

    // along the street, from west to east
    private static readonly Area Inn = new(West: -27, East: -17, South: -13, North: -5);
    private static readonly Area Bakery = new(West: -14, East: -6, South: -13, North: -5);
    private static readonly Area Passage = new(West: -6, East: -3, South: -9, North: -5);
    private static readonly Area ClockHouse = new(West: -3, East: 5, South: -10, North: -5);
    private static readonly Area Grocer = new(West: 8, East: 17, South: -13, North: -5);
    private static readonly Area Bookshop = new(West: 20, East: 27, South: -12, North: -5);

    // behind them
    private static readonly Area Workshop = new(West: -23, East: -19, South: -23, North: -16.2f);
    private static readonly Area Mill = new(West: -7, East: 1, South: -19.6f, North: -13);
    private static readonly Area Dairy = new(West: 4, East: 11, South: -23, North: -16.2f);
    private static readonly Area Stable = new(West: 16.5f, East: 21.5f, South: -19.6f, North: -16);
    private static readonly Area Dock = new(West: 25, East: 31, South: -23, North: -16);
    /// <summary>
    /// The footprints handed to the paving of the maze. Passage stays out, since people walk
    /// through it at ground level.
    /// </summary>
    private static readonly Area[] Houses = [Inn, Bakery, ClockHouse, Grocer, Bookshop, Workshop, Mill, Dairy, Stable, Dock];
    /// <summary>
    /// Shared by Garden, which builds the dock, and GroundAt, which lifts wall fittings clear of
    /// it.
    /// </summary>
    private const float DockHeight = 1.3f;
    /// <summary>
    /// How far both flights of steps run out from the dock, and so also the margin that GroundAt
    /// counts as raised.
    /// </summary>
    private const float DockSteps = 1.9f;

    private static readonly Paint Setts = new("#85898C", 0.3f, 0, -0.2f);
    /// <summary>
    /// Paint for the paving of the maze. The Flags method called on the builder further down is
    /// unrelated.
    /// </summary>
    private static readonly Paint Flags = new("#B3A892", 0.15f, 0, -0.2f);
    private static readonly Paint Kerb = new("#C2BEB2", 0.15f, 0, -0.2f);

    /// <summary>
    /// Half extents on x and z: 31 and 23 for a field of 62 by 46.
    /// </summary>
    protected override Vector3 Size => new(Field.East, 15, Field.North);

    protected override void Recipe(MeshBuilder m)
    {
        // The ground has its top at y = 0 and runs 1 m past the field, while the bounds keep to
        // the field itself.
        m.Collision(Concrete, Field.Grown(1), bottom: -1, top: 0).Bounds(Field);
        m.Town(radius: 62, count: 30, ground: 0, low: 10, high: 22, [Plum, Stock, Blue, Whitewash], Coats.Glass, windowShare: 0.9f);
        m.Clouds(new Paint("#FFF8F0", 0, 0.6f, 0), height: 52);
        m.Outskirts(Setts, Field, reach: 85);
        TramStreet(m);
        m.BothHalves(Edge);
        m.BothHalves(Shops);
        m.BothHalves(StreetFurniture);
        m.BothHalves(Base);
        m.BothHalves(LaundryCourt);
        m.BothHalves(PumpCorner);
        m.BothHalves(Garden);
    }

    private static void TramStreet(MeshBuilder m)
    {
        m.Paving(Setts, Roadway, y: 0, width: 0.9f, depth: 0.53f, vary: 0.08f);
        // Two tracks, centred on z = -1.55 and 1.55, where the trams and their wires are placed
        // too. Pieces of 6.2 m start half a piece in, so ten of them, centred from x = -27.9 to
        // 27.9, fill the 62 m. The narrow strip lies 5 mm above the wide one so that the surfaces
        // do not coincide.
        foreach (float rail in (ReadOnlySpan<float>)[-2.2f, -0.9f, 0.9f, 2.2f])
            for (float x = Roadway.West + 3.1f; x < Roadway.East; x += 6.2f) m.Slab(Coats.Dark, x, 0.005f, rail, 6.2f, 0.16f).Slab(Coats.Slate, x, 0.01f, rail, 6.2f, 0.07f);
        m.CaptureRing(x: 0, z: 0, yaw: 90, "B");
        // ClockHouse.North is -5, so the span is 10 m, from the front of this clock house to that
        // of its twin at z = 5.
        m.ClockBridge(span: -2 * ClockHouse.North);
    }

    /// <summary>The houses that close the map in, and the tram depot at the street's end.</summary>
    private static void Edge(MeshBuilder m, bool first)
    {
        (float Length, float Height, Paint Brick)[] row = [(12, 7.4f, Blue), (12, 10.2f, Stock), (11, 7.4f, Plum), (13, 10.2f, Whitewash), (14, 7.4f, Rust)];
        float west = Field.West;
        // Each house starts where the last one ended. The lengths 12, 12, 11, 13 and 14 add up to
        // the field's 62 m, so a change to one must be made good in another, or the row falls
        // short or runs over.
        for (int i = 0; i < row.Length; i++)
        {
            var house = new Area(west, west + row[i].Length, Field.South - 6, Field.South);
            // The turned half takes its bricks two places further on, so its first house is Plum
            // instead of Blue, while lengths and heights stay. Only the north wall faces the
            // field, so only that one gets details.
            m.House(house, row[i].Height, row[first ? i : (i + 2) % row.Length].Brick, sides: [Side.North]);
            west = house.East;
        }
        // This house, the next and the depot between z = -6 and 6 close the west edge; the turned
        // half closes the east.
        m.House(new(Field.West - 6, Field.West, Field.South, -6), height: 7.4f, first ? Stock : Plum, sides: [Side.East]);
        m.House(new(Field.West - 6, Field.West, 6, Field.North), height: 10.2f, first ? Rust : Blue, sides: [Side.East]);
        m.Depot(new(Field.West - 6, Field.West, -6, 6), first ? "WEST DEPOT" : "EAST DEPOT", first ? Green : Mustard);
    }

    private static void Shops(MeshBuilder m, bool first)
    {
        m.House(Inn, height: 7.4f, first ? Plum : Whitewash, shop: first ? new("THE ANCHOR", Green) : new("THE LANTERN", Wine));
        m.House(Bakery, height: 10.2f, first ? Stock : Rust, shop: first ? new("BAKERY", Wine, Awning: true) : new("TAILOR", Coats.Petrol, Awning: true));
        // Rust in both halves, to match the bridge that joins the two clock houses.
        m.House(ClockHouse, height: 10.2f, Rust, shop: new(first ? "CLOCKS" : "POST", Ink));
        m.House(Grocer, height: 7.4f, first ? Whitewash : Stock, shop: new(first ? "GROCER" : "FLOWERS", Green, Awning: true));
        m.House(Bookshop, height: 10.2f, first ? Blue : Plum, shop: new(first ? "BOOKS" : "RADIO", Mustard));
        // The brick follows that of Bakery in the same half, which the archway adjoins.
        m.Archway(Passage, first ? Stock : Rust, first ? "MILL LANE" : "INK LANE");
        // Both houses with a fire escape are 10.2 m high. The upper rail is at 8.15 m and would
        // stand above the walls of a 7.4 m house.
        m.FireEscape(Bakery, Side.West);
        m.FireEscape(Bookshop, Side.West);
        m.Washing(new(Inn.East, 5.6f, -8), new(Bakery.West, 5.9f, -7.4f));
        m.Washing(new(ClockHouse.East, 5.2f, -7), new(Grocer.West, 5, -8));
        m.Washing(new(Bookshop.East, 5.4f, -8), new(Field.East, 5.2f, -9.5f));
    }

    /// <summary>How high the ground is at a wall: windows and bills keep above the docks and their steps.</summary>
    internal static float GroundAt(Vector3 wall)
    {
        // The margin counts as raised all round, not only where the steps are: x from 23.1 to 32.9
        // and z from -24.9 to -14.1. Walls on the dock's own edge thus lie well inside.
        Area raised = Dock.Grown(DockSteps);
        // `wall` is a place in the world, so the twin dock is found by turning the point: (-27,
        // 23) becomes (27, -23), which lies inside and yields 1.3.
        return raised.Contains(wall.X, wall.Z) || raised.Contains(-wall.X, -wall.Z) ? DockHeight : 0;
    }

    private static void StreetFurniture(MeshBuilder m, bool first)
    {
        m.Paving(Kerb, Pavement, y: 0, width: 1.55f, depth: 0.9f);
        m.Paving(Flags, Maze, y: 0, width: 1.4f, depth: 1, vary: 0.07f, under: Houses);
        // Stands on the southern track; its twin comes to x = 15.5, z = 1.55 on the northern one.
        m.Tram(x: -15.5f, z: -1.55f, first ? Green : Mustard, first ? "12" : "5");
        // At z = 3.2 this stands across the middle line, so its twin lands on the near side at
        // (6.5, -3.2). Look at both places when moving such a piece.
        m.AdvertColumn(x: -6.5f, z: 3.2f);
        m.Handcart(x: 7.6f, z: 1.5f, yaw: 70, first ? Wine : Green);
        m.Planter(x: -25.3f, z: 3.2f, yaw: 0, length: 2.6f, tree: 1.5f);
        m.PillarBox(x: 4.5f, z: -4.3f);
        m.Bench(x: 22, z: -4.5f, yaw: 180, Green);
        foreach (float x in (ReadOnlySpan<float>)[-26, -10, 12.5f]) m.StreetLamp(x, z: -3.5f, Ink, power: 0);
        // -Grocer.North is the front of the turned grocer, across the street at z = 5. That house
        // spans x from -17 to -8, so the end at -11 meets its wall.
        m.Flags(new(-20, 7, Inn.North), new(-11, 7, -Grocer.North), sag: 0.8f);
        m.Flags(new(-21, 7, Inn.North), new(-25, 8, -Bookshop.North), sag: 0.8f);
        // Serves the southern track from the west edge to the bridge; the turned half does the
        // same for the northern track in the east.
        m.Wire(new(Field.West, 5.3f, -1.55f), new(0, 5.5f, -1.55f), sag: 0.2f);
    }

    /// <summary>A yard behind the inn, with one way to the street and one to the court.</summary>
    private static void Base(MeshBuilder m, bool first)
    {
        m.House(Workshop, height: 4.2f, first ? Whitewash : Stock);
        // Facing opens a frame on the wall, so the sign must be followed by a Pop.
        m.Facing(Workshop, Side.West).Board(first ? "← A" : "← C", 0.6f, x: 0, y: 3.2f, Ink, Coats.Line);
        m.Pop();
        m.Barrel(x: -30.4f, z: -22.3f, Green);
        m.Bins(x: -23.6f, z: -21.6f, yaw: 90);
        m.Crate(x: -30.3f, y: 0, z: -9, size: 1.15f, yaw: 6);
        m.FloorLabel(Coats.Line, ">>>", 1.3f, x: -29, z: -13, yaw: 270);
        m.FloorLabel(Coats.Line, ">>>", 1.3f, x: -24, z: -14.6f, yaw: 0);
        m.Washing(new(Field.West, 5.2f, -16), new(-24, 5.6f, Inn.South));
    }

    /// <summary>The court of the near capture point, under lines of washing.</summary>
    private static void LaundryCourt(MeshBuilder m, bool first)
    {
        m.CaptureRing(x: -13, z: -18.2f, yaw: 90, first ? "A" : "C");
        m.House(Mill, height: 7.4f, first ? Blue : Whitewash);
        m.Facing(Mill, Side.West).Board(first ? "LAUNDRY" : "DYE WORKS", 0.5f, x: 0, y: 3.3f, Coats.Petrol, Coats.Line);
        m.Pop();
        m.Trough(x: -8, z: -15.2f, yaw: 90);
        m.Skip(x: -17.9f, z: -21.6f, yaw: 90, Green);
        m.Crate(x: -12, y: 0, z: -13.7f, size: 1.15f, yaw: 4);
        m.PotPlant(x: -10.5f, z: -22.6f);
        // The lines start at x = -17.5, -13.9 and -10.3 and end at -13.4, -10.6 and -7.8. The
        // smaller step at the far end keeps the last one clear of Mill, whose west wall is at -7.
        for (int i = 0; i < 3; i++) m.Washing(new(-17.5f + i * 3.6f, 5.6f, Field.South), new(-13.4f + i * 2.8f, 5.9f, Bakery.South));
    }

    /// <summary>Where four alleys meet behind the clock house.</summary>
    private static void PumpCorner(MeshBuilder m, bool first)
    {
        m.House(Dairy, height: 4.2f, first ? Stock : Blue);
        m.Facing(Dairy, Side.North).Board(first ? "DAIRY" : "SMITHY", 0.5f, x: 0.8f, y: 3.25f, Wine, Coats.Line);
        m.Pop();
        m.Well(x: 4.6f, z: -13.1f);
        m.Bins(x: -2.5f, z: -22.5f, yaw: 180);
        m.Washing(new(-3, 5, Mill.South), new(-1, 5.3f, Field.South));
        m.Festoon(new(Mill.East, 4.6f, -15), new(Grocer.West, 4.6f, -11), power: 0.25f);
    }

    /// <summary>The widest court: a tree, the stable to run round and a loading dock to stand on.</summary>
    private static void Garden(MeshBuilder m, bool first)
    {
        m.House(Stable, height: 4.2f, first ? Rust : Plum);
        m.Planter(x: 13.7f, z: -18.8f, yaw: 90, length: 2.4f, tree: 1.9f);
        m.Solid(Concrete, Kerb.Lit(-0.12f), Dock, bottom: 0, top: DockHeight);
        // Takes the southern 2.6 m of the dock's west face; the next flight takes the eastern 2.8
        // m of its north face. Both end level with the dock.
        m.Steps(Concrete, Kerb, new(Dock.West - DockSteps, Dock.West, Dock.South, Dock.South + 2.6f), up: Side.East, bottom: 0, top: DockHeight);
        m.Steps(Concrete, Kerb, new(Dock.East - 2.8f, Dock.East, Dock.North, Dock.North + DockSteps), up: Side.South, bottom: 0, top: DockHeight);
        // Marks the part of the west face that the steps leave free: 4.2 m about z = -18.2 runs
        // from -20.3 to -16.1, and the steps stop at -20.4. It sits 1 cm off the face so that the
        // surfaces do not coincide.
        m.Stripes(Dock.West - 0.01f, DockHeight - 0.18f, z: -18.2f, width: 4.2f, height: 0.24f, yaw: 90);
        m.Crate(x: 25.8f, DockHeight, z: -16.8f, size: 1.15f, yaw: 8);
        m.Crate(x: 30.2f, DockHeight, z: -22.2f, size: 1.3f, yaw: -4);
        m.Skip(x: 22.6f, z: -12.8f, yaw: 0, Mustard);
        m.PotPlant(x: 11.5f, z: -22.4f, size: 1.2f);
        m.Washing(new(Stable.X, 4.3f, Stable.North), new(22, 5.6f, Bookshop.South));
    }
}
