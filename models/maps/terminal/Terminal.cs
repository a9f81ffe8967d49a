using System.Numerics;
using static Grimwall.Surfaces;
using static Grimwall.TerminalHouses;

namespace Grimwall;

/// <summary>
/// Terminal: a railway station of 80 by 42 metres at night. Three platforms are its lanes; parked trains part them, and
/// a footbridge crosses them all. The plan is that of the south; the north is the same, turned, before the great hall.
/// </summary>
public sealed class Terminal : MapSolids
{
    /// <summary>Low enough to step up to from the tracks anywhere.</summary>
    private const float PlatformHeight = 0.3f;
    private const float BridgeHeight = 5;
    private const float InnerTrack = -6.4f;
    private const float OuterTrack = -10.6f;

    private static readonly Area Field = new(West: -40, East: 40, South: -21, North: 21);
    private static readonly Area Island = new(West: -29, East: 29, South: -4.6f, North: 4.6f);
    private static readonly Area TrackBed = new(West: -40, East: 40, South: -12.4f, North: -4.6f);
    private static readonly Area SidePlatform = new(West: -40, East: 40, South: -21, North: -12.4f);
    private static readonly Area Concourse = new(West: -40, East: -29, South: -8.6f, North: 8.6f);
    private static readonly Area TicketOffice = new(West: -33.4f, East: -30, South: -5, North: 5);
    private static readonly Area Bridge = new(West: -1.4f, East: 1.4f, South: -20.6f, North: 20.6f);

    protected override Vector3 Size => new(Field.East, 15, Field.North);

    protected override void Recipe(MeshBuilder m)
    {
        m.Collision(Sand, Field.Grown(1), bottom: -1, top: 0).Bounds(Field);
        m.NightSky();
        m.Outskirts(Gravel, Field, reach: 100);
        m.Town(radius: 70, count: 34, ground: 0, low: 11, high: 34, [Soot, Brick, Coats.Slate], Lamps.LitWindow, windowShare: 0.35f);
        m.Platform(Island, PlatformHeight, Side.South, Side.North);
        m.CaptureRing(x: 0, z: 0, yaw: 90, "B", PlatformHeight);
        m.Footbridge(Bridge, BridgeHeight);
        m.Facing(Field, Side.North, PlatformHeight).GreatHall(Field.Width);
        m.Pop().Facing(Field, Side.South, PlatformHeight).GoodsSheds(Field.Width);
        m.Pop();
        m.BothHalves(Tracks);
        m.BothHalves(Gaps);
        m.BothHalves(Base);
        m.BothHalves(MiddleLane);
        m.BothHalves(SideLane);
    }

    /// <summary>An express on the inner track and a goods train on the outer one; each leaves gaps to cross by.</summary>
    private static void Tracks(MeshBuilder m, bool first)
    {
        Paint livery = first ? Green : Plum;
        m.Ballast(TrackBed);
        m.Track(new(Island.West, 0, InnerTrack), Island.Width, gauge: 1.45f, Sleeper);
        m.Track(new(Field.West, 0, OuterTrack), Field.Width, gauge: 1.45f, Sleeper);
        m.BufferStop(x: Island.West + 0.5f, InnerTrack, yaw: 270);
        m.BufferStop(x: Island.East - 0.5f, InnerTrack, yaw: 90);
        m.Carriage(x: -14.5f, InnerTrack, livery, first ? "NIGHT MAIL" : "COAST LINE");
        m.Locomotive(x: 20.5f, OuterTrack, livery, first ? "41" : "27");
        m.TankWagon(x: 11.4f, OuterTrack, first ? Coats.Cream : Coats.Ochre);
        m.Boxcar(x: -29, OuterTrack, first ? Coats.Wood : Coats.Sage);
        m.FlatWagon(x: 7, InnerTrack);
        m.Signal(x: -5, z: -8.5f, yaw: 90);
        m.Signal(x: 27, z: -8.5f, yaw: 270);
        m.FloodMast(x: -23.6f, z: -8.5f);
        m.FloodMast(x: 15.6f, z: -8.2f);
        foreach (float x in (ReadOnlySpan<float>)[-20, -10]) m.ShedRib(x, span: -2 * SidePlatform.North + 1);
    }

    /// <summary>
    /// Between a train and a platform there is less room than a player takes. He walks over these gaps at the platform's
    /// height: in one he would be caught.
    /// </summary>
    private static void Gaps(MeshBuilder m, bool first)
    {
        foreach ((float west, float east) in (ReadOnlySpan<(float, float)>)[(-32.7f, -25.3f), (7.6f, 25)])
            m.Collision(Concrete, new(west, east, SidePlatform.North, OuterTrack), 0, PlatformHeight);
        m.Collision(Concrete, new(West: -32.7f, Concourse.East, OuterTrack, Concourse.South), 0, PlatformHeight);
        foreach ((float west, float east) in (ReadOnlySpan<(float, float)>)[(-21.8f, -7.2f), (3.5f, 10.5f)])
            m.Collision(Concrete, new(west, east, InnerTrack, Island.South), 0, PlatformHeight);
    }

    /// <summary>The concourse behind the ticket office, between the two tunnels.</summary>
    private static void Base(MeshBuilder m, bool first)
    {
        m.Platform(Concourse, PlatformHeight, Side.South, Side.North);
        m.Facing(Field, Side.West).EndWall(Field.Depth, tunnel: -OuterTrack, first ? "WEST GATE" : "EAST GATE");
        m.Pop().Push(0, PlatformHeight, 0).Kiosk(TicketOffice, first ? Green : Plum, "TICKETS");
        m.Luggage(x: -39, z: 7.4f, yaw: 90);
        m.FloorLabel(Coats.Line, ">>>", 1.1f, x: -34, z: 6.8f, yaw: 0);
        m.FloorLabel(Coats.Line, ">>>", 1.1f, x: -34, z: -6.8f, yaw: 0);
        m.Pop();
    }

    private static void MiddleLane(MeshBuilder m, bool first)
    {
        m.Push(0, PlatformHeight, 0).Kiosk(new(West: -13, East: -9.4f, South: -0.4f, North: 2.2f), first ? Coats.Petrol : Coats.Ochre, first ? "NEWS" : "COFFEE");
        m.Luggage(x: -6.4f, z: -2.2f, yaw: 70);
        m.Timetable(x: -22.5f, z: -1.2f, yaw: 90, first ? "2" : "3");
        m.Bench(x: -17, z: 1.6f, yaw: 0, Coats.Wood);
        m.Bench(x: -17, z: 2.2f, yaw: 180, Coats.Wood);
        m.StreetLamp(x: -25.5f, z: 2.2f, Green, power: 1);
        m.StreetLamp(x: -15.2f, z: -1.9f, Green, power: 1);
        m.Pop();
    }

    /// <summary>The near capture point under its canopy, then the stairs to the bridge and the parcels.</summary>
    private static void SideLane(MeshBuilder m, bool first)
    {
        const float stairs = BridgeHeight - PlatformHeight, stairsRun = 5.78f;
        m.Platform(SidePlatform, PlatformHeight, Side.North);
        m.Push(0, PlatformHeight, 0).CaptureRing(x: -20, z: -16.8f, yaw: 90, first ? "A" : "C");
        m.Canopy(new(West: -32, East: -11, South: Field.South, North: -14), first ? "1" : "4");
        m.Canopy(new(West: 12, East: 26, South: Field.South, North: -14), first ? "1" : "4");
        m.Stairs(x: Bridge.West - stairsRun, z: -19.4f, yaw: 270, stairs, width: 2.2f);
        m.Stairs(x: Bridge.East + stairsRun, z: -19.4f, yaw: 90, stairs, width: 2.2f);
        m.Luggage(x: -13.6f, z: -16, yaw: 80);
        m.Timetable(x: -26.6f, z: -17.6f, yaw: 90, first ? "1" : "4");
        m.Bench(x: -31, z: -20.5f, yaw: 180, Coats.Wood);
        m.Bench(x: 14.5f, z: -20.5f, yaw: 180, Coats.Wood);
        m.Crate(x: 19, y: 0, z: -16.4f, size: 1.3f, yaw: 8);
        m.Crate(x: 19.2f, y: 0, z: -17.8f, size: 1.15f, yaw: -6);
        m.Crate(x: 19.1f, y: 1.3f, z: -16.6f, size: 0.95f, yaw: 30);
        m.Kiosk(new(West: 30, East: 35, South: -17.8f, North: -15), Coats.Slate, first ? "PARCELS" : "BUFFET");
        m.Planter(x: 4.6f, z: -14.6f, yaw: 0, length: 2.4f, tree: 0);
        m.StreetLamp(x: -36, z: -15, Green, power: 1);
        m.StreetLamp(x: -6.5f, z: -15.5f, Green, power: 1);
        m.StreetLamp(x: 8, z: -16, Green, power: 1);
        m.StreetLamp(x: 37.5f, z: -14, Green, power: 0.8f);
        m.Pop();
    }
}
