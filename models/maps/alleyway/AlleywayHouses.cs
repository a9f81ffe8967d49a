/*
 * Builds the map's brick buildings as extension methods on MeshBuilder and holds the paints that
 * the props use as well. House is the main path: a solid block, trims and a roof, then a frame for
 * each wanted side, in which Quoins, UpperFloors and either ShopFront or BackFront draw. In such a
 * frame x = 0 is the middle of the wall, y is height and negative z points outwards, so small
 * steps in z decide which layer shows. One seeded Random is passed down through a house, so the
 * order of the draws is part of its look.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Alleyway's bricks and what is built of them. The bricks are dull, so that no wall hides a team's red.</summary>
public static class AlleywayHouses
{
    /// <summary>
    /// The bricks go through Brick so that they differ in colour alone.
    /// </summary>
    public static readonly Paint Plum = Brick("#857069");
    public static readonly Paint Rust = Brick("#A4836A");
    public static readonly Paint Stock = Brick("#C4AB80");
    public static readonly Paint Blue = Brick("#76838E");
    public static readonly Paint Whitewash = Brick("#D6D6CC");
    public static readonly Paint Stone = Brick("#E2DDCE");
    public static readonly Paint Tiles = new("#556170", 0.4f);
    public static readonly Paint Green = new("#3D7A62", 0.35f);
    public static readonly Paint Wine = new("#6E4560", 0.35f);
    public static readonly Paint Mustard = new("#D4A542", 0.35f);
    public static readonly Paint Ink = new("#33464F", 0.35f);
    private static readonly Paint SkyInGlass = new("#4F7484", 0.9f, 0, 0);
    private static readonly Paint Copper = new("#6FAE9C", 0.35f);

    /// <summary>
    /// Measures that walls, windows and fire escapes have in common. Window rows start 1.55 m above
    /// GroundFloor and repeat every Storey; Bay is the least length of wall that earns a window.
    /// </summary>
    private const float GroundFloor = 4;
    private const float Storey = 2.9f;
    private const float Bay = 2.7f;

    public sealed record Shop(string Name, Paint Paint, bool Awning = false);

    private static Paint Brick(string color) => new(color, 0.08f, 0, 0.18f);

    /// <summary>A house with windows on the given sides, or on all. A shop takes up the ground floor of its north side.</summary>
    public static void House(this MeshBuilder m, Area area, float height, Paint brick, Shop? shop = null, Side[]? sides = null)
    {
        m.Solid(Concrete, brick, area, 0, height);
        // With Touches set, a house without a shop is done once its solid stands, while one with a
        // shop goes on to its front, which also sets a light. Anything that every build needs
        // belongs above this line.
        if (m.Touches is not null && shop is null) return;
        // The seed comes from place and brick, so a house looks the same in each build. Twins
        // share their area, so only the brick can set them apart: the clock houses, Rust in both
        // halves, draw the same windows.
        var random = new Random((int)(area.West * 13 + area.South * 7 + brick.Color.R * 100));
        // The stone course straddles the top of the wall, which is why the roof starts 0.15 m
        // above the eaves.
        m.Block(brick.Lit(-0.25f), area.Grown(0.05f), -0.1f, 0.7f, 0.03f).Block(Stone, area.Grown(0.22f), height - 0.15f, height + 0.15f);
        // A 4.2 m house has no upper floor, and a band from 3.9 to 4.1 m would run into its top
        // course, which starts at 4.05.
        if (height > GroundFloor + 1) m.Block(Stone, area.Grown(0.07f), GroundFloor - 0.1f, GroundFloor + 0.1f, 0);
        Roof(m, area, height, brick);
        foreach (Side side in sides ?? Plan.Sides)
        {
            float length = area.Length(side);
            m.Facing(area, side).Bricks(brick, length, 0.75f, height - 0.3f, random);
            Quoins(m, length, height, brick);
            UpperFloors(m, length, height, random);
            // Only the north side, towards the street, can hold a shop front; the other sides of a
            // shop are those of a plain house.
            if (shop is not null && side == Side.North) ShopFront(m, length, shop);
            else BackFront(m, length, height, random);
            m.Pop();
        }
    }

    private static void Roof(MeshBuilder m, Area area, float eaves, Paint brick)
    {
        bool isAlongX = area.Width >= area.Depth;
        // The ridge follows the longer side. For Inn, 10 by 8 m, length is 10, half is 4 and the
        // ridge comes out at 2.48 m.
        float length = MathF.Max(area.Width, area.Depth), half = MathF.Min(area.Width, area.Depth) / 2, ridge = half * 0.62f;
        // A prism of brick that closes the gables. Its outline is given in pairs of across and up,
        // and is drawn out along the ridge.
        m.Push(area.X, eaves + 0.15f, area.Z, isAlongX ? 0 : 90).Plate(brick, length, 0, 0, (-half, 0), (half, 0), (0, ridge));
        // The points run along the underside and back over the top, so their order matters. The
        // tiles overhang by 0.35 m at the eaves and 0.25 m at each gable.
        m.Plate(Tiles, length + 0.5f, 0.04f, 0, (-half - 0.35f, -0.05f), (0, ridge - 0.05f), (half + 0.35f, -0.05f), (half + 0.35f, 0.1f), (0, ridge + 0.25f), (-half - 0.35f, 0.1f));
        float stack = length / 2 - 0.9f;
        // The stack is 2 m high and centred on the ridge, so its lower metre is sunk in the roof.
        // At its sides, 0.75 m out, the roof has dropped by only 0.47 m, so no gap shows.
        m.Box(brick.Lit(-0.1f), stack, ridge, 0, 0.8f, 2, 1.5f, 0).Box(Stone, stack, ridge + 1, 0, 0.96f, 0.14f, 1.66f, 0);
        for (int pot = -1; pot <= 1; pot++) m.Loft(Coats.Clay, 6, 0, new(ridge + 1, 0.32f, 0.32f, stack, pot * 0.46f), new(ridge + 1.6f, 0.24f, 0.24f, stack, pot * 0.46f));
        m.Pop();
    }

    private static void Quoins(MeshBuilder m, float length, float height, Paint brick)
    {
        // Corner stones are fine detail and drop out as soon as a least size is set.
        if (m.LeastSize > 0) return;
        // A 7.4 m wall gets eight stones at each end, from 1 to 6.6 m, and so stops short of the
        // top course.
        for (int i = 0; 1 + i * 0.8f < height - 0.4f; i++)
            for (int end = -1; end <= 1; end += 2) m.Panel(brick.Mix(Stone, 0.6f), end * (length / 2 - 0.3f), 1 + i * 0.8f, -0.02f, 0.54f, 0.38f);
    }

    private static void UpperFloors(MeshBuilder m, float length, float height, Random random)
    {
        // The cast rounds down: 10 m gives 3 windows and 8 m gives 2. A wall shorter than Bay gets
        // none, and the loop then never reaches the division by bays.
        int bays = (int)(length / Bay);
        // A row needs more than 1 m of wall above its centre: a 7.4 m house gets one row at 5.55,
        // a 10.2 m house a second at 8.45, and a 4.2 m house none.
        for (float y = GroundFloor + 1.55f; y < height - 1; y += Storey)
            for (int i = 0; i < bays; i++)
            {
                // Spreads the windows evenly about the middle: -3.07, 0 and 3.07 on a 10 m wall.
                // Dividing by 2f keeps the half that an odd count needs.
                float x = (i + 0.5f - bays / 2f) * (length - 0.8f) / bays;
                // Of the seven kinds, 0 is lit, 1 has a flower box, 2 has shutters and the other
                // four are plain.
                int kind = random.Next(7);
                m.Sash(x, y, 1, 1.5f, Stone, kind == 0 ? Lamps.LitWindow with { Glow = 0.6f } : SkyInGlass);
                if (kind == 1) m.Box(Green, x, y - 0.75f, -0.25f, 1.1f, 0.22f, 0.26f, 0).Box(Coats.LightLeaf, x, y - 0.56f, -0.26f, 1, 0.2f, 0.32f, 0).Box("#E3B7D0", x - 0.1f, y - 0.45f, -0.28f, 0.6f, 0.12f, 0.24f, 0);
                // The test of kind sits in the loop condition, so the body runs twice for shutters
                // and otherwise not at all.
                for (int side = -1; side <= 1 && kind == 2; side += 2) m.Panel(Green, x + side * 0.83f, y, -0.05f, 0.44f, 1.6f);
            }
    }

    /// <summary>The ground floor in an alley: doors, small windows, bills and ivy.</summary>
    private static void BackFront(MeshBuilder m, float length, float height, Random random)
    {
        // A random start in a fixed cycle of five keeps doors at least five bays apart. With first
        // = 3, four bays become window, ivy, door, window.
        int bays = (int)(length / Bay), first = random.Next(5);
        ReadOnlySpan<Paint> paints = [Green, Wine, Mustard, Coats.Petrol];
        m.Drainpipe(length / 2 - 0.75f, height - 0.3f);
        for (int i = 0; i < bays; i++)
        {
            // Takes 1.6 m off the length, not 0.8 as on the upper floors, which draws the bays in
            // from the drainpipe.
            float x = (i + 0.5f - bays / 2f) * (length - 1.6f) / bays;
            // Drawn for each bay, even where it goes unused; skipping it for some would change the
            // later draws of the house.
            Paint paint = paints[random.Next(paints.Length)];
            // Takes the foot of the bay into world coordinates and raises the whole bay by the
            // ground there, so a door beside the dock starts at 1.3 m. The argument is worked out
            // before Push changes the frame, so Place is still that of the wall.
            m.Push(0, Alleyway.GroundAt(Vector3.Transform(new(x, 0, 0), m.Place)), 0);
            switch ((first + i) % 5)
            {
                case 0: HouseDoor(m, x, paint); break;
                case 2: m.Poster(x - 0.45f, 1.75f, Coats.Cream, paint); m.Poster(x + 0.45f, 1.65f, Coats.Sand, Ink); break;
                case 4: Ivy(m, x, 2.9f, random); break;
                default: m.Sash(x, 1.9f, 1.1f, 1.2f, Stone, SkyInGlass); break;
            }
            m.Pop();
        }
    }

    private static void HouseDoor(MeshBuilder m, float x, Paint paint)
    {
        // Three layers, each further out: the stone surround, the lit arch and the door leaf. The
        // leaf stops at 2.04 m and the arch at 2.55, so the rest shows as a light above the door.
        m.Arch(Stone, x, 0, -0.07f, 1.5f, 2.75f);
        m.Arch(Lamps.LitWindow with { Glow = 0.6f }, x, 0, -0.09f, 1.1f, 2.55f);
        m.Box(paint, x, 1.02f, -0.08f, 1.12f, 2.04f, 0.08f, 0).Panel(paint.Lit(-0.18f), x, 1.45f, -0.13f, 0.7f, 0.7f).Panel(paint.Lit(-0.18f), x, 0.55f, -0.13f, 0.7f, 0.6f).Panel(Coats.Warning, x + 0.44f, 1, -0.14f, 0.07f, 0.16f);
    }

    private static void Ivy(MeshBuilder m, float x, float height, Random random)
    {
        for (int i = 0; i < 44; i++)
        {
            float part = random.NextSingle(), size = 0.22f + random.NextSingle() * 0.2f;
            // Squaring `part` crowds the leaves near the ground: 0.5 gives 0.93 m for a height of
            // 2.9. The spread narrows from 2.1 m at the foot to 0.6 m at the top. Each leaf lies 2
            // mm further out than the last, so that no two coincide.
            m.Push(x + (random.NextSingle() - 0.5f) * (2.1f - 1.5f * part), 0.3f + part * part * (height - 0.4f), -0.08f - i * 0.002f, 0, 0, random.Next(90)).Panel(Coats.Leaf.Mix(Coats.LightLeaf, random.NextSingle()).Lit(-0.12f), 0, 0, 0, size, size).Pop();
        }
    }

    private static void ShopFront(MeshBuilder m, float length, Shop shop)
    {
        // On a 10 m front width is 8.7 and each window 3.2. The 2.3 m taken off are 1.7 m for the
        // door and 0.3 m at each outer edge.
        float width = length - 1.3f, window = (width - 2.3f) / 2;
        m.Box(shop.Paint, 0, 1.9f, -0.04f, width, 3.8f, 0.16f, 0.04f).Box(shop.Paint.Lit(-0.2f), 0, 3.35f, -0.12f, width + 0.2f, 0.85f, 0.16f, 0.04f).Box(Stone, 0, 3.85f, -0.16f, width + 0.4f, 0.14f, 0.4f, 0.04f);
        m.Label(Coats.Line with { Glow = 0.4f }, shop.Name, 0.52f, 0, 3.35f, -0.215f);
        m.Panel(shop.Paint.Lit(-0.35f), 0, 1.25f, -0.13f, 1.2f, 2.5f).Panel(Lamps.LitWindow with { Glow = 0.7f }, 0, 1.6f, -0.14f, 0.8f, 1.3f);
        ReadOnlySpan<Paint> goods = [Coats.Cream, Coats.Clay, Green, Mustard, Wine];
        for (int side = -1; side <= 1; side += 2)
        {
            float x = side * (0.85f + window / 2);
            m.Panel(Lamps.LitWindow with { Glow = 0.7f }, x, 1.75f, -0.13f, window, 1.8f).Panel(shop.Paint.Lit(-0.2f), x, 0.42f, -0.13f, window, 0.44f);
            for (int shelf = 0; shelf < 2; shelf++)
            {
                m.Panel(Coats.Wood, x, 0.95f + shelf * 0.7f, -0.14f, window, 0.06f);
                // The 1 added to side keeps the index from going below zero. A 3.2 m window holds
                // seven goods per shelf, 0.4 m apart, and the last ends 0.37 m before the edge.
                for (int i = 0; i < (int)(window / 0.42f); i++) m.Panel(goods[(i * 2 + shelf + side + 1) % goods.Length], x - window / 2 + 0.3f + i * 0.4f, 1.14f + shelf * 0.7f + i % 2 * 0.04f, -0.14f, 0.26f, 0.32f + i % 2 * 0.08f);
            }
            m.Panel(shop.Paint, x, 1.75f, -0.155f, 0.08f, 1.8f).Panel(shop.Paint, x, 2.3f, -0.155f, window, 0.06f);
            if (shop.Awning) m.Awning(x, 3.05f, window + 0.3f, shop.Paint);
        }
        m.Shine(Lamps.Warm * 0.22f, 0, 1.8f, -1, 5);
    }

    /// <summary>A house over a lane that runs north, with a lamp under it.</summary>
    public static void Archway(this MeshBuilder m, Area area, Paint brick, string name)
    {
        const float spring = 2.6f, crown = 3.5f, height = 6.4f;
        // The solid starts at the crown, so the lane below stays open; the walls beside it are
        // those of the neighbouring houses.
        m.Solid(Concrete, brick, area, crown, height).Block(Stone, area.Grown(0.12f), height, height + 0.25f);
        // Vault spans along z, but the lane is 3 m wide along x, hence the quarter turn. Vault
        // opens no frame of its own, so the next Pop closes this one.
        Vault(m.Push(area.X, 0, area.Z, 90), Stone, area.Width, area.Depth + 0.1f, spring, crown);
        m.Pop().Pendant(area.X, crown, area.Z, drop: 0.35f, Lamps.Warm * 0.4f, reach: 6);
        foreach (Side side in (ReadOnlySpan<Side>)[Side.North, Side.South])
        {
            m.Facing(area, side).Board(name, 0.3f, 0, crown + 0.7f, Ink, Coats.Line);
            m.Sash(0, 5.4f, 1, 1.1f, Stone, SkyInGlass);
            m.Pop();
        }
    }

    /// <summary>The curved underside of an arch that spans along z.</summary>
    private static void Vault(MeshBuilder m, Paint paint, float span, float thickness, float spring, float crown)
    {
        const int segments = 10;
        // Eleven points for the half ellipse and two that close the shape above it.
        var outline = new (float, float)[segments + 3];
        // Runs from +span/2 over the top to -span/2 and peaks 3 cm under the crown, so the curve
        // stays below the flat underside of the solid: 3.47 m in the archway.
        for (int i = 0; i <= segments; i++) outline[i] = (span / 2 * MathF.Cos(i * MathF.PI / segments), spring + (crown - spring - 0.03f) * MathF.Sin(i * MathF.PI / segments));
        // The curve ends on the negative side, so that corner comes first; in the other order the
        // outline would cross itself.
        outline[^2] = (-span / 2 - 0.05f, crown + 0.25f);
        outline[^1] = (span / 2 + 0.05f, crown + 0.25f);
        m.Plate(paint, thickness, 0, 0, outline);
    }

    /// <summary>The landmark: a bridge across the street that carries a clock tower with a copper spire.</summary>
    public static void ClockBridge(this MeshBuilder m, float span)
    {
        const float spring = 4.3f, crown = 6.4f, top = 9, towerTop = 14;
        var bridge = new Area(West: -1.9f, East: 1.9f, South: -span / 2, North: span / 2);
        // 0.15 m wider than the bridge on either side, so the tower stands out from the bridge
        // walls.
        var tower = new Area(West: -2.05f, East: 2.05f, South: -2.05f, North: 2.05f);
        var random = new Random(1);
        // The solid runs from 6.4 to 9 m only, which leaves the street below open.
        m.Solid(Concrete, Rust, bridge, crown, top).Block(Stone, bridge.Grown(0.2f), top, top + 0.3f);
        Vault(m, Stone, span, bridge.Width + 0.12f, spring, crown);
        m.Block(Stock, tower, crown + 0.3f, towerTop).Block(Stone, tower.Grown(0.3f), towerTop, towerTop + 0.35f);
        m.Loft(Copper, 8, 0, new(towerTop + 0.35f, 4.5f, 4.5f, Cut: 0.1f), new(towerTop + 1.6f, 2.2f, 2.2f), new(towerTop + 2.6f, 1.7f, 1.7f), new(towerTop + 6, 0.1f, 0.1f)).Ball(Coats.Warning, 0, towerTop + 6.1f, 0, 0.5f, 0.5f, 0.5f, 6, 3);
        foreach (Side side in Plan.Sides)
        {
            m.Facing(tower, side).Clock(0, 11.6f, 2.9f, Ink, Coats.Cream with { Glow = 0.6f });
            m.Bricks(Stock, tower.Width, crown + 0.5f, towerTop, random);
            if (side is Side.West or Side.East)
            {
                m.Board("TRAM ST", 0.5f, 0, 8, Green, Coats.Line);
                for (int end = -1; end <= 1; end += 2) m.Push(0, 0, 0.15f).Sash(end * 3.5f, 7.9f, 1.1f, 1.2f, Stone, SkyInGlass);
                m.Pop().Pop();
            }
            m.Pop();
        }
    }

    /// <summary>The shed into which both tracks run; its doors face east.</summary>
    public static void Depot(this MeshBuilder m, Area area, string name, Paint doors)
    {
        const float height = 7;
        // Facing leaves the frame of the east wall open, and all that follows is drawn in it until
        // the last Pop.
        m.Solid(Concrete, Rust, area, 0, height).Facing(area, Side.East).Bricks(Rust, area.Depth, 0.3f, height, new Random(2));
        // The outline reaches 6 m to either side whatever `area` is, so it fits a depot 12 m deep.
        // Being 0.8 m thick and set 0.4 m back, the brick gable is flush with the wall.
        m.Push(0, height, 0.4f, 90).Plate(Rust, 0.8f, 0, 0, (-6, 0), (6, 0), (0, 3.4f)).Plate(Stone, 1.1f, 0.04f, 0, (-6.3f, -0.1f), (0, 3.3f), (6.3f, -0.1f), (6.3f, 0.3f), (0, 3.8f), (-6.3f, 0.3f)).Pop();
        m.Bar(Stone, new(0, 8.3f, 0), new(0, 8.3f, -0.08f), 0.9f, -1, 14, 0).Bar(SkyInGlass, new(0, 8.3f, 0), new(0, 8.3f, -0.1f), 0.7f, -1, 14, 0);
        m.Board(name, 0.7f, 0, 6.1f, Ink, Coats.Line);
        for (int side = -1; side <= 1; side += 2)
        {
            // A door 2.9 m wide about x = 1.75 spans 0.3 to 3.2, which takes in both rails of a
            // track, at 0.9 and 2.2.
            float x = side * 1.75f;
            m.Arch(Stone, x, 0, -0.05f, 3.5f, 5.1f);
            m.Arch(doors, x, 0, -0.09f, 2.9f, 4.8f);
            for (int plank = -2; plank <= 2; plank++) m.Panel(doors.Lit(-0.25f), x + plank * 0.48f, 1.7f, -0.1f, plank == 0 ? 0.07f : 0.03f, 3.4f);
            m.Panel(Ink, x, 3.4f, -0.11f, 2.9f, 0.12f).Panel(Ink, x, 0.9f, -0.11f, 2.9f, 0.12f).WallLamp(side * 4.5f, 3.4f, power: 0.2f);
        }
        m.Pop();
    }

    /// <summary>Iron balconies and their ladder, out of reach.</summary>
    public static void FireEscape(this MeshBuilder m, Area house, Side side)
    {
        const float length = 4, depth = 0.95f;
        m.Facing(house, side);
        for (int floor = 0; floor < 2; floor++)
        {
            // The platforms come to 4.3 and 7.2 m, in step with the storeys.
            float y = GroundFloor + 0.3f + floor * Storey;
            m.Box(Ink, 0, y, -depth / 2, length, 0.08f, depth, 0).Box(Ink, 0, y + 0.95f, -depth, length, 0.06f, 0.06f, 0);
            // 8f forces a fraction; whole-number division would put eight of the nine posts at one
            // end.
            for (int i = 0; i <= 8; i++) m.Box(Ink, length * (i / 8f - 0.5f), y + 0.48f, -depth, 0.04f, 0.95f, 0.04f, 0);
        }
        m.Truss(Ink, new(-1.4f, GroundFloor + 0.3f, -0.25f), new(1.2f, GroundFloor + 0.3f + Storey, -0.25f), new(0, 0, -0.5f), 0.05f);
        m.Pop();
    }
}
