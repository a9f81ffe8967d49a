/*
 * Lays out a symmetric map from areas in metres: Recipe sets the bounds, the scenery and the
 * central pieces once, then hands six part recipes to BothHalves. Those describe one half only,
 * and where the two must differ the flag first picks signs, colours, ring letters or cliff seeds.
 * The shared areas and levels hold the parts together: terraces make the floors, and ramps and
 * steps begin at the edges of those same areas. Props on a raised floor are placed between a Push
 * to its level and a matching Pop; a missing Pop would shift all that is built afterwards.
 */
using System.Numerics;
using static Grimwall.DustyardRock;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>
/// Dustyard: a quarry of 84 by 56 metres in late gold. Three terraces lead down from the two villages on the rim, over
/// the bench, into the pit under the bucket wheel. The plan is that of the south-west; the rest is the same, turned.
/// </summary>
public sealed class Dustyard : MapSolids
{
    /// <summary>
    /// Heights in metres; ramps and steps join neighbouring levels, 2 apart. InThePit builds
    /// without a Push, so its props count on PitLevel being 0.
    /// </summary>
    private const float PitLevel = 0;
    private const float BenchLevel = 2;
    private const float RimLevel = 4;
    /// <summary>
    /// Cliff stacks at least four layers, up to 5 + 0.8 + 1.7 + 0.8 = 8.3, so its rock always ends
    /// above this height.
    /// </summary>
    private const float Plateau = 8;

    /// <summary>
    /// Field and Pit are centred on 0, as the half turn needs. Neighbouring areas share an exact
    /// edge, such as WestBench.East and Pit.West at -16, so moving one without the other opens a
    /// gap or an overlap.
    /// </summary>
    private static readonly Area Field = new(West: -42, East: 42, South: -28, North: 28);
    private static readonly Area Pit = new(West: -16, East: 16, South: -12, North: 12);
    private static readonly Area WestBench = new(West: -30, East: -16, South: -28, North: 28);
    private static readonly Area SouthBench = new(West: -16, East: 16, South: -28, North: -12);
    private static readonly Area Spur = new(West: -16, East: -11, South: -12, North: -6);
    private static readonly Area Rim = new(West: -42, East: -30, South: -28, North: 28);
    private static readonly Area Ledge = new(West: -30, East: 2, South: -28, North: -22);
    private static readonly Area Lookout = new(West: -30, East: -25, South: 15, North: 22);

    // the village on the rim
    private static readonly Area WeighHouse = new(West: -35, East: -31, South: -6.5f, North: 6.5f);
    private static readonly Area Bunkhouse = new(West: -42, East: -37, South: -17, North: -11);
    private static readonly Area Cantina = new(West: -42, East: -36.5f, South: 11, North: 19);

    /// <summary>
    /// Half the field plus 3 metres, here (45, 17, 31). East and North serve as half lengths only
    /// while Field is centred on 0.
    /// </summary>
    protected override Vector3 Size => new(Field.East + 3, 17, Field.North + 3);

    protected override void Recipe(MeshBuilder m)
    {
        m.Bounds(Field);
        m.Desert();
        m.Push(0, Plateau, 0).Outskirts(RimSand, Field.Grown(3.5f), reach: 210);
        m.Pop();
        // The collision floor spans the whole field, but sand is drawn for the pit alone, because
        // Terrace lays its own on the higher levels.
        m.Collision(Sand, Field, bottom: -1, top: PitLevel).Ground(PitSand, Pit, PitLevel);
        m.CaptureRing(x: 0, z: 0, yaw: 90, "B");
        m.BucketWheel(x: 4, y: 12.5f, z: 13, cliff: Field.North);
        m.Crusher(x: -12, z: Field.South, y: RimLevel);
        m.BothHalves(Terraces);
        m.BothHalves(WaysDown);
        m.BothHalves(Village);
        m.BothHalves(CuttingFloor);
        m.BothHalves(HaulRoad);
        m.BothHalves(InThePit);
    }

    private static void Terraces(MeshBuilder m, bool first)
    {
        m.Terrace(BenchSand, WestBench, PitLevel, BenchLevel);
        m.Terrace(BenchSand, SouthBench, PitLevel, BenchLevel);
        m.Terrace(BenchSand, Spur, PitLevel, BenchLevel, Side.North, Side.East);
        // The spur covers the bench's edge from -12 to -6, so this face runs only from -6 to 12.
        // Given to Terrace as a side, it would run the full 56 metres.
        m.CutFace(new(WestBench.West, WestBench.East, Spur.North, Pit.North), Side.East, PitLevel, BenchLevel);
        m.CutFace(new(Spur.East, Pit.East, SouthBench.South, SouthBench.North), Side.North, PitLevel, BenchLevel);
        m.Terrace(RimSand, Rim, BenchLevel, RimLevel, Side.East);
        m.Terrace(RimSand, Ledge, BenchLevel, RimLevel, Side.North, Side.East);
        m.Terrace(RimSand, Lookout, BenchLevel, RimLevel, Side.North, Side.East, Side.South);
        m.Cliff(Field, Side.South, foot: BenchLevel, seed: first ? 1 : 2);
        m.Cliff(Field, Side.West, foot: RimLevel, seed: first ? 3 : 4);
    }

    private static void WaysDown(MeshBuilder m, bool first)
    {
        // The side named by up must lie on the edge of the higher terrace, here Rim.East, and the
        // area reaches out over the lower one: 7 metres of run for 2 of rise.
        m.Ramp(new(Rim.East, -23, -15.5f, -11), up: Side.West, BenchLevel, RimLevel);
        m.Ramp(new(Rim.East, -23, 7.5f, 12), up: Side.West, BenchLevel, RimLevel);
        m.Ramp(new(Ledge.East, 9, Field.South, -23.5f), up: Side.West, BenchLevel, RimLevel);
        m.Ramp(new(WestBench.East, -9, 1, 5.5f), up: Side.West, PitLevel, BenchLevel);
        m.Ramp(new(Spur.East, -4, Pit.South, -8.5f), up: Side.West, PitLevel, BenchLevel);
        m.Steps(Concrete, CutStone, new(7, 10, Pit.South, -9), up: Side.South, PitLevel, BenchLevel);
        m.Steps(Concrete, CutStone, new(-14, -11, Ledge.North, -19), up: Side.South, BenchLevel, RimLevel);
        m.Steps(Concrete, CutStone, new(Rim.East, -27, 24, Field.North), up: Side.West, BenchLevel, RimLevel);
    }

    /// <summary>The base lies behind the weigh house, with a way out at either end.</summary>
    private static void Village(MeshBuilder m, bool first)
    {
        Paint trim = first ? Turquoise : Indigo;
        m.Push(0, RimLevel, 0);
        m.Adobe(WeighHouse, height: 3.6f, Whitewash, trim, first ? "WEST PIT" : "EAST PIT");
        m.Adobe(Bunkhouse, height: 3.3f, Pink, trim, "BUNKS");
        m.Adobe(Cantina, height: 3.8f, first ? Yellow : Pink, trim, first ? "CANTINA" : "SUPPLY");
        m.Push(0, 3.6f, 0).WaterTank(WeighHouse.X, z: 3.5f, size: 2.8f, legs: 2.2f, Coats.Wood, trim);
        m.Pop();
        // The ends hang 0.1 or 0.2 above the wall heights given to Adobe, within its 0.3 parapet,
        // so a change to a house's height must be repeated here.
        m.Flags(new(WeighHouse.West, 3.7f, WeighHouse.North), new(Cantina.X, 3.9f, Cantina.South), sag: 0.4f);
        m.Flags(new(WeighHouse.West, 3.7f, WeighHouse.South), new(Bunkhouse.X, 3.5f, Bunkhouse.North), sag: 0.4f);
        m.Parasol(x: -34.6f, z: 16.5f, yaw: 20, trim);
        m.WindPump(x: -38.5f, z: -24);
        m.StoneBlocks(x: -32, z: -18.5f, yaw: 84, count: 2);
        m.StoneBlocks(x: -26.4f, z: 18.5f, yaw: 90, count: 2);
        m.Boulder(x: -38, z: 24.5f, size: 3);
        m.Cactus(x: -40.8f, z: 21.5f, height: 2.8f);
        m.Cactus(x: -41, z: -19.5f, height: 2.2f);
        m.Barrel(x: -41.2f, z: -9.8f, trim);
        m.FloorLabel(Coats.Line, ">>>", 1.2f, x: -37.5f, z: 8, yaw: 290);
        m.FloorLabel(Coats.Line, ">>>", 1.2f, x: -37.5f, z: -8, yaw: 70);
        // the ledge, along which the tubs run to the crusher
        m.Track(new(-34, 0, -26), length: 35, gauge: 0.9f, Coats.Wood);
        m.Tub(x: -21.5f, z: -26, trim);
        m.Tub(x: -19.4f, z: -26, Coats.Clay);
        m.Tub(x: -4, z: -26, Coats.Clay);
        m.StoneBlocks(x: -6.5f, z: -22.9f, yaw: 0, count: 2);
        m.Pop();
    }

    /// <summary>The bench below the village: the near capture point, among sawn blocks.</summary>
    private static void CuttingFloor(MeshBuilder m, bool first)
    {
        m.Push(0, BenchLevel, 0).CaptureRing(x: -23, z: -2, yaw: 90, first ? "A" : "C");
        m.StoneBlocks(x: -17.4f, z: -2.6f, yaw: 90, count: 5);
        m.StoneBlocks(x: -22.5f, z: -8, yaw: 8, count: 2);
        m.StoneBlocks(x: -21, z: 4.4f, yaw: -12, count: 1);
        m.StoneSaw(x: -28.4f, z: 4, yaw: 90, first ? Turquoise : Indigo);
        // The boom points along local z, which a yaw of 100 turns mostly east: its 6.5 metres
        // carry the block from x -18 to about -11.6, well past the bench's edge at -16.
        m.Derrick(x: -18, z: 9.5f, yaw: 100);
        m.Boulder(x: -19.5f, z: 19, size: 3.4f);
        m.Cactus(x: -21, z: 26.6f, height: 3);
        m.Sandbags(x: -13, z: -6.8f, yaw: 0, count: 4);
        m.Pop();
    }

    /// <summary>The long side of the bench: a dump truck and the foreman's hut are its islands.</summary>
    private static void HaulRoad(MeshBuilder m, bool first)
    {
        m.Push(0, BenchLevel, 0).DumpTruck(x: 0.5f, z: -17, yaw: 78);
        m.Adobe(new(West: 11, East: 15.5f, South: -20.5f, North: -17), height: 3, first ? Yellow : Whitewash, first ? Turquoise : Indigo, first ? "TOOLS" : "POWDER");
        m.StoneBlocks(x: -19, z: -17.5f, yaw: 60, count: 3);
        m.Boulder(x: -8, z: -14.4f, size: 1.9f);
        // At x 16.6 this stands just beyond SouthBench, on the turned copy of WestBench, which has
        // the same level.
        m.Reel(x: 16.6f, z: -25.5f, yaw: 30);
        m.Cactus(x: -28.6f, z: -20.6f, height: 2.4f);
        m.TyreMarks(x: -12, z: -16.6f, yaw: 0, length: 20);
        m.Pop();
    }

    private static void InThePit(MeshBuilder m, bool first)
    {
        m.StoneBlocks(x: -6.4f, z: -2.4f, yaw: 72, count: 5);
        m.StoneBlocks(x: 2.2f, z: -6, yaw: 14, count: 2);
        m.Boulder(x: 12.8f, z: -8.6f, size: 2.8f);
        m.Pallets(x: -14.6f, z: -3.4f, yaw: 10, count: 6);
        m.TyreMarks(x: -3, z: 4.6f, yaw: -12, length: 11);
        m.Puddle(x: -11, z: -2, size: 3.4f);
    }
}
