/*
 * Lays out the map by calling the builder methods of RoofProps and the kit with positions in
 * metres, y up and the deck at y 0. Recipe first builds what exists once, then hands the four part
 * methods to BothHalves. Those methods use the coordinates of the south half only, and their flag
 * picks paints, names and small dressing. Positions derive from the shared areas and Upper where
 * parts must meet, so a change to one of these moves its neighbours too.
 */
using System.Numerics;
using static Grimwall.RoofProps;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>
/// Roof: 42 by 30 metres on top of a hotel at sunset, for six. Two penthouses with a bridge between them rise from the
/// deck; a railed parapet runs all round. The plan is that of the south; the north is the same, turned.
/// </summary>
public sealed class Roof : MapSolids
{
    /// <summary>
    /// The walking height of penthouse roofs, bridge and stair tops alike; they join without a step
    /// because all of them take it from here.
    /// </summary>
    private const float Upper = 3.2f;
    private const float Street = -60;

    private static readonly Area Deck = new(West: -21, East: 21, South: -15, North: 15);
    private static readonly Area Penthouse = new(West: -1.2f, East: 12, South: -15, North: -6.5f);
    /// <summary>
    /// Spans exactly from one penthouse edge to the other, z -6.5 to 6.5, and shares the x range
    /// -1.2 to 1.2 with both. A half turn maps it onto itself, so it is built once, outside
    /// BothHalves.
    /// </summary>
    private static readonly Area Bridge = new(West: -1.2f, East: 1.2f, South: -6.5f, North: 6.5f);
    private static readonly Area StairHouse = new(West: -15.5f, East: -11.5f, South: -12, North: -5.5f);
    private static readonly Area Lawn = new(West: -10.5f, East: -4, South: -14.6f, North: -10.5f);
    private static readonly Area SunDeck = new(West: 14, East: 20.6f, South: -14.6f, North: -6);

    protected override Vector3 Size => new(Deck.East, 14, Deck.North);

    protected override void Recipe(MeshBuilder m)
    {
        m.City(Street);
        m.Hotel(Deck, Street);
        // The solid floor reaches 1 m past the deck on each side, which carries it under the 0.5 m
        // thick parapet.
        m.Collision(Concrete, Deck.Grown(1), bottom: -1, top: 0).Bounds(Deck);
        m.Paving(Tiles, Deck, y: 0, width: 1.5f, depth: 1.5f, vary: 0.06f);
        m.CaptureRing(x: 0, z: 0, yaw: 90, "B");
        m.Catwalk(Bridge, Upper);
        // The north penthouse is the south one after a half turn, so its centre is at
        // -Penthouse.X: 5.4 becomes -5.4.
        m.RoofSign(x: -Penthouse.X, y: Upper, z: Deck.North, "SUNDOWN", above: "HOTEL");
        m.Push(0, Upper, 0).WaterTank(x: 8, z: -12, size: 4, legs: 3, Coats.Wood, Teal);
        m.Pop();
        m.BothHalves(Base);
        m.BothHalves(Terrace);
        m.BothHalves(Court);
        m.BothHalves(Gardens);
    }

    /// <summary>The corner behind the stair house.</summary>
    private static void Base(MeshBuilder m, bool first)
    {
        m.RoofHouse(StairHouse, height: 3.4f, first ? Mint : Lilac, first ? "WEST STAIR" : "EAST STAIR");
        // The stair house is 3.4 m high and its zinc cap adds 0.2, hence 3.6 for the dish and the
        // aerial.
        m.Dish(x: StairHouse.X, y: 3.6f, z: -7.2f, yaw: first ? 300 : 100);
        m.Aerial(x: StairHouse.X, y: 3.6f, z: -10.5f);
        m.Chimneys(x: -19.4f, z: -5.2f, yaw: 0);
        // The far end meets the outermost chimney pot: the stack's centre -19.4 less 1.02 gives x
        // -20.42, and that pot spans y 2.6 to 3.3.
        m.Washing(new(StairHouse.West, 3.3f, StairHouse.North), new(-20.4f, 3.1f, -5.2f));
        m.FloorLabel(Coats.Line, ">>>", 1, x: -16.8f, z: -6, yaw: 270);
        m.FloorLabel(Coats.Line, ">>>", 1, x: -14.5f, z: -13.5f, yaw: 0);
    }

    /// <summary>The upper level: the roof of a penthouse, with a stair at either end.</summary>
    private static void Terrace(MeshBuilder m, bool first)
    {
        const float stairsRun = 3.74f, stairsWidth = 1.9f, westStairs = -8.6f, eastStairs = -10;
        m.Penthouse(Penthouse, Upper, first ? Lilac : Mint, first ? "LIFT MOTORS" : "SKY BAR");
        m.Stairs(x: Penthouse.West - stairsRun, westStairs, yaw: 270, Upper, stairsWidth);
        m.Stairs(x: Penthouse.East + stairsRun, eastStairs, yaw: 90, Upper, stairsWidth);
        // Starts at the bridge's east edge, not the penthouse's west one, to leave x -1.2 to 1.2
        // open for the bridge.
        m.Railing(new(Bridge.East, Upper, Penthouse.North), new(Penthouse.East, Upper, Penthouse.North));
        m.Railing(new(Penthouse.West, Upper, Penthouse.South), new(Penthouse.East, Upper, Penthouse.South));
        // Each end is railed in two pieces with a gap as wide as the stair. In the west, -8.6 with
        // 0.95 either way leaves z -9.55 to -7.65 open.
        foreach ((float x, float stairs) in (ReadOnlySpan<(float, float)>)[(Penthouse.West, westStairs), (Penthouse.East, eastStairs)])
        {
            m.Railing(new(x, Upper, Penthouse.South), new(x, Upper, stairs - stairsWidth / 2));
            m.Railing(new(x, Upper, stairs + stairsWidth / 2), new(x, Upper, Penthouse.North));
        }
        m.Push(0, Upper, 0).AirConditioner(x: 4.6f, z: -7.6f, yaw: 180);
        m.Planter(x: 1.4f, z: -13.6f, yaw: 0, length: 2.6f, tree: first ? 0 : 0.9f);
        // Only the second half has parasols, as the water tank takes this spot on the south roof.
        if (!first) m.Parasol(x: 6.6f, z: -12, yaw: 10, Teal);
        if (!first) m.Parasol(x: 9.6f, z: -12.6f, yaw: 40, Coats.Ochre);
        m.PotPlant(x: 11.4f, z: -7.1f);
        m.Pop();
    }

    /// <summary>The open deck between the three capture points.</summary>
    private static void Court(MeshBuilder m, bool first)
    {
        m.CaptureRing(x: -15, z: 0.2f, yaw: 90, first ? "A" : "C");
        m.Skylight(x: -7.6f, z: 1.6f, yaw: 90);
        m.AirConditioner(x: -6.4f, z: -3.8f, yaw: 60);
        m.Vent(x: -10.6f, z: -4.6f);
        m.Vent(x: -20, z: 4.6f);
        // Negating Penthouse.North gives z 6.5, the near edge of the opposite penthouse, so this
        // string crosses the court.
        m.Festoon(new(StairHouse.East, 3.6f, StairHouse.North), new(-7, Upper + 1.1f, -Penthouse.North), power: 0.35f);
        m.Festoon(new(StairHouse.East, 3.6f, StairHouse.North), new(Bridge.West, Upper + 1.1f, -2), power: 0.35f);
    }

    /// <summary>A kitchen garden on one side of the penthouse, a sun deck on the other.</summary>
    private static void Gardens(MeshBuilder m, bool first)
    {
        m.Paving(Grass, Lawn, y: 0.03f, width: 2.2f, depth: 2.1f, vary: 0.04f);
        m.Greenhouse(x: -7.4f, z: -10.2f, first ? Coats.Cream : Teal);
        m.PotPlant(x: -2, z: -14.3f, size: 1.2f);
        m.PotPlant(x: -2.8f, z: -14.4f, size: 0.8f);
        m.Paving(Planks, SunDeck, y: 0.03f, width: 1.9f, depth: 0.34f, vary: 0.07f);
        m.Lounger(x: 19.4f, z: -13.4f, yaw: 90, first ? Teal : Coats.Ochre);
        m.Lounger(x: 19.4f, z: -12.2f, yaw: 90, first ? Teal : Coats.Ochre);
        m.Planter(x: 18.6f, z: -7, yaw: 0, length: 3, tree: 1);
        m.Parasol(x: 15.4f, z: -13.2f, yaw: 0, first ? Teal : Coats.Ochre);
    }
}
