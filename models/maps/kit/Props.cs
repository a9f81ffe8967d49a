/*
 * Builds street furniture, cover and far scenery for the maps out of the mesh builder's simple
 * shapes. Each method moves the builder with Push, adds its parts round the new origin and pops
 * back, so props can nest, as the crate on the truck does. CollisionBox adds what bodies meet, and
 * it is simpler than the shapes drawn over it; props without one can be walked through. Variation
 * comes from remainders of the loop index rather than from random numbers, so each build of a prop
 * comes out alike. Coarse builds leave out or thicken fine parts.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>The props that several maps share. Each is built at the builder's position, on y = 0, facing -z.</summary>
public static class Props
{
    /// <summary>Yellow and black hazard stripes.</summary>
    public static void Stripes(this MeshBuilder m, float x, float y, float z, float width, float height, float yaw = 0)
    {
        m.Push(x, y, z, yaw).Box(Coats.Warning, 0, 0, 0, width, height, 0.03f, 0);
        // The count rounds down and the bars spread evenly: 3.9 by 0.28 gives 9. A strip too short
        // for one bar still gets one.
        int count = Math.Max((int)(width / (height * 1.4f)), 1);
        for (int i = 0; i < count; i++) m.Push(-width / 2 + (i + 0.5f) * width / count, 0, -0.02f, 0, 0, 32).Panel(Coats.Dark, 0, 0, 0, height * 0.42f, height * 0.98f).Pop();
        m.Pop();
    }

    /// <summary>
    /// y is the height of the underside. The Push goes to the crate's middle, so all parts can be
    /// placed symmetrically.
    /// </summary>
    public static void Crate(this MeshBuilder m, float x, float y, float z, float size, float yaw, Paint? paint = null)
    {
        Paint wood = paint ?? Coats.Wood;
        // t is the thickness of the beams, and far puts their outer faces flush with the cube: at
        // size 0.9 a beam is 0.099 thick and its middle lies 0.4 out.
        float t = size * 0.11f, far = (size - t) / 2;
        m.Push(x, y + size / 2, z, yaw).CollisionBox(Wood, 0, 0, 0, size, size, size);
        // The core is 8 percent smaller than the crate, so the beams stand proud of it.
        m.Box(wood.Lit(-0.1f), 0, 0, 0, size * 0.92f, size * 0.92f, size * 0.92f, 0);
        // The four sign pairs times three directions make the cube's twelve edges. Uprights run
        // the full height, and the others are shortened by 2t to fit between them without
        // overlapping.
        for (int a = -1; a <= 1; a += 2)
            for (int b = -1; b <= 1; b += 2)
            {
                m.Box(wood, a * far, 0, b * far, t, size, t, t * 0.2f);
                m.Box(wood, a * far, b * far, 0, t, t, size - 2 * t, t * 0.2f);
                m.Box(wood, 0, a * far, b * far, size - 2 * t, t, t, t * 0.2f);
            }
        // The outer Push turns to a side and the inner one moves out to its face and tilts the
        // brace there; a single Push would not turn the offset with the side. At 1.12 times the
        // size, the brace is just long enough for its ends to tuck under the beams.
        for (int side = 0; side < 4; side++) m.Push(0, 0, 0, side * 90).Push(0, 0, -size * 0.455f, 0, 0, 45).Box(wood.Lit(-0.05f), 0, 0, 0, t * 0.9f, size * 1.12f, t * 0.4f, 0).Pop().Pop();
        m.Pop();
    }

    /// <summary>
    /// The collider is a square slightly narrower than the drum, so its flat sides lie just inside
    /// the round skin.
    /// </summary>
    public static void Barrel(this MeshBuilder m, float x, float z, Paint paint, float y = 0)
    {
        m.Push(x, y, z).CollisionBox(Metal, 0, 0.44f, 0, 0.52f, 0.88f, 0.52f);
        m.Loft(paint, 14, 0.03f, new(0, 0.58f, 0.58f), new(0.88f, 0.58f, 0.58f));
        // The hoops start at 0.585, just outside the drum's 0.58, and bulge to 0.62. The cream
        // label below uses 0.588 for the same reason: at equal width the two surfaces would fight.
        foreach (float band in (ReadOnlySpan<float>)[0.27f, 0.58f]) m.Band(paint.Lit(0.12f), 14, new(band, 0.585f, 0.585f), new(band + 0.02f, 0.62f, 0.62f), new(band + 0.04f, 0.585f, 0.585f));
        m.Band(Coats.Cream, 14, new(0.37f, 0.588f, 0.588f), new(0.52f, 0.588f, 0.588f)).Pop();
    }

    /// <summary>Cast concrete to crouch behind, 1 m high.</summary>
    public static void Barrier(this MeshBuilder m, float x, float z, float yaw, float length = 2.6f)
    {
        // Two boxes follow the profile roughly: a narrow one at full height and a wide, low one
        // for the foot.
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, 0.5f, 0, length, 1, 0.36f).CollisionBox(Concrete, 0, 0.1f, 0, length, 0.2f, 0.68f);
        m.Plate(Coats.Cream.Lit(-0.08f), length, 0.03f, 0, (-0.34f, 0), (0.34f, 0), (0.34f, 0.16f), (0.16f, 0.42f), (0.13f, 1), (-0.13f, 1), (-0.16f, 0.42f), (-0.34f, 0.16f));
        // At this height the concrete is 0.14 from the middle, so a strip 0.03 thick at 0.15 is
        // partly sunk in it and leaves no gap. The second strip is turned by 180 to face the other
        // way.
        m.Stripes(0, 0.8f, -0.15f, length * 0.97f, 0.17f);
        m.Stripes(0, 0.8f, 0.15f, length * 0.97f, 0.17f, 180);
        m.Pop();
    }

    /// <summary>
    /// Has no collider, so a caller that wants the trunk to block must add one, as Planter does.
    /// </summary>
    public static void Tree(this MeshBuilder m, float x, float z, float size, float y = 0.2f)
    {
        // Scaling comes before the move, so the tree grows from its foot and y stays in plain
        // metres. In the other order the position would be scaled too.
        m.Push(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(x, y, z)).Bar(Coats.Wood, default, new(0.1f, 2, 0.05f), 0.14f, 0.09f, 8);
        void Crown(Paint leaf, float cx, float cy, float cz, float width, float height) =>
            m.Loft(leaf, 8, 0.02f, new(cy - height * 0.5f, width * 0.66f, width * 0.66f, cx, cz), new(cy - height * 0.18f, width, width, cx, cz), new(cy + height * 0.22f, width * 0.82f, width * 0.82f, cx, cz), new(cy + height * 0.5f, width * 0.34f, width * 0.34f, cx, cz));
        // The lowest crown spans 1.75 to 3.25 and so hides the trunk's end at 2. The other two
        // overlap it to make one uneven mass.
        Crown(Coats.Leaf, 0, 2.5f, 0, 2.2f, 1.5f);
        Crown(Coats.LightLeaf, 0.45f, 3.25f, 0.1f, 1.6f, 1.2f);
        Crown(Coats.Leaf.Lit(0.06f), -0.45f, 3.1f, -0.3f, 1.5f, 1.1f);
        m.Pop();
    }

    /// <summary>A tree in a walled bed: cover as high as a barrier.</summary>
    public static void Planter(this MeshBuilder m, float x, float z, float yaw, float length = 2.8f, float tree = 1.1f)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Concrete, 0, 0.45f, 0, length, 0.9f, 1.5f);
        m.Box(Coats.Clay, 0, 0.42f, 0, length, 0.84f, 1.5f, 0.06f).Box(Coats.Cream, 0, 0.86f, 0, length + 0.12f, 0.1f, 1.62f, 0.03f).Box(new Paint("#6B5638", 0.03f), 0, 0.9f, 0, length - 0.3f, 0.06f, 1.2f, 0);
        // Five shrubs spread along the bed by its length, zigzagging 0.2 to either side: at length
        // 2.8 they stand 0.476 apart.
        for (int i = 0; i < 5; i++) m.Loft(i % 2 == 0 ? Coats.Leaf : Coats.LightLeaf, 6, 0, new(0.88f, 0.4f, 0.4f, (i - 2) * length * 0.17f, i % 2 * 0.4f - 0.2f), new(1.08f, 0.56f, 0.5f, (i - 2) * length * 0.17f, i % 2 * 0.4f - 0.2f), new(1.28f, 0.2f, 0.2f, (i - 2) * length * 0.17f, i % 2 * 0.4f - 0.2f));
        // A tree of 0 leaves a plain bed. The trunk's collider starts at 0.9, where the bed's
        // ends, and keeps its size whatever the tree's. The tree's foot at 0.8 is below the soil's
        // surface, so no gap shows.
        if (tree > 0) { m.CollisionBox(Wood, 0, 2, 0, 0.3f, 2.2f, 0.3f); m.Tree(0, 0, tree, 0.8f); }
        m.Pop();
    }

    /// <summary>
    /// count is the number of bags in the bottom row, and the collider's length follows from it.
    /// </summary>
    public static void Sandbags(this MeshBuilder m, float x, float z, float yaw, int count = 5)
    {
        float length = count * 0.62f;
        m.Push(x, 0, z, yaw).CollisionBox(Sand, 0, 0.46f, 0, length, 0.92f, 0.6f);
        // Odd rows have one bag fewer and are centred, which shifts them by half a bag: a count of
        // 5 gives rows of 5, 4, 5 and 4. Rows rise by 0.22 while bags are 0.25 high, so they press
        // into each other. Each bag turns by -4 to 4 degrees.
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < count - row % 2; i++)
                m.Push((i - (count - 1 - row % 2) / 2f) * 0.62f, 0.12f + row * 0.22f, 0, (i * 7 + row * 5) % 9 - 4).Box(Coats.Sand.Lit((i * 3 + row) % 4 * 0.03f - 0.05f), 0, 0, 0, 0.62f, 0.25f, 0.5f - row * 0.02f, 0.07f).Pop();
        m.Pop();
    }

    /// <summary>
    /// The cab is at the -z end. Two colliders, body and cab, leave the space above the bed open.
    /// </summary>
    public static void Truck(this MeshBuilder m, float x, float z, float yaw, Paint paint)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 0.75f, 0, 2, 1.1f, 3.8f).CollisionBox(Metal, 0, 1.75f, -1, 1.9f, 1.2f, 1.5f);
        m.Box(paint, 0, 0.95f, 0, 2, 0.7f, 3.6f, 0.1f).Box(paint.Lit(0.1f), 0, 1.75f, -1, 1.9f, 1.2f, 1.4f, 0.12f).Box(Coats.Glass, 0, 1.9f, -1.72f, 1.6f, 0.66f, 0.06f, 0.02f);
        m.Box(Coats.Pane, 0.2f, 2, -1.755f, 0.9f, 0.34f, 0.02f, 0).Box(Coats.Dark, 0, 0.55f, 0, 1.7f, 0.35f, 3.8f, 0.05f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Coats.Glass, side * 0.95f, 1.9f, -1, 0.04f, 0.6f, 0.9f, 0).Box(Coats.Cream, side * 0.7f, 0.98f, -1.83f, 0.3f, 0.2f, 0.08f, 0.03f);
            foreach (float axle in (ReadOnlySpan<float>)[-1.1f, 1.1f])
                m.Bar(Coats.Rubber, new(side * 0.75f, 0.42f, axle), new(side * 1.08f, 0.42f, axle), 0.42f, 0.42f, 14, 0.06f).Bar(Coats.Cream, new(side * 1.05f, 0.42f, axle), new(side * 1.1f, 0.42f, axle), 0.2f, 0.2f, 10, 0.02f);
        }
        m.Stripes(0, 0.72f, -1.83f, 1.2f, 0.18f);
        // The body's top is at 1.3, which is where the crate stands. It brings its own collider
        // and turns with the truck.
        m.Crate(-0.3f, 1.3f, 1, 0.9f, 8);
        m.Pop();
    }

    /// <summary>Striped cloth over a counter with fruit.</summary>
    public static void Stall(this MeshBuilder m, float x, float z, float yaw, Paint cloth)
    {
        // This box covers the counter and the lower part of the front posts, so only the rear
        // posts get colliders of their own below.
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.52f, -0.55f, 3.6f, 1.05f, 0.7f);
        foreach (float side in (ReadOnlySpan<float>)[-1.75f, 1.75f])
            m.CollisionBox(Wood, side, 1.3f, 0.75f, 0.12f, 2.6f, 0.12f).Box(Coats.Wood, side, 1.27f, -0.75f, 0.1f, 2.54f, 0.1f, 0.02f).Box(Coats.Wood, side, 1.4f, 0.75f, 0.1f, 2.8f, 0.1f, 0.02f);
        // Nine strips of 0.445 make a roof 4 m wide, with cream at both ends. Count, width and
        // start belong together: change one and the roof is no longer centred.
        for (int i = 0; i < 9; i++)
        {
            Paint paint = i % 2 == 0 ? Coats.Cream : cloth;
            m.Push(-1.78f + i * 0.445f, 2.72f, 0.1f, 0, -10).Box(paint, 0, 0, 0, 0.445f, 0.05f, 2.3f, 0).Box(paint, 0, -0.15f, -1.16f, 0.445f, 0.32f, 0.04f, 0).Pop();
        }
        m.Box(Coats.Petrol, 0, 0.5f, -0.55f, 3.5f, 1, 0.6f, 0.04f).Box(Coats.Wood.Lit(0.15f), 0, 1.04f, -0.55f, 3.7f, 0.09f, 0.75f, 0.03f);
        ReadOnlySpan<string> fruit = ["#E8892B", "#A9C24A", "#E6C13A"];
        for (int box = 0; box < 3; box++)
        {
            m.Box(Coats.Wood, -1.1f + box * 1.1f, 1.17f, -0.55f, 0.8f, 0.17f, 0.5f, 0);
            for (int i = 0; i < 8; i++)
            {
                // Eight fruits in two rows of four: the remainder picks the column and the whole
                // division the row. They start at 1.24, just under the box's top at 1.255, so they
                // look bedded in.
                float fx = -1.36f + box * 1.1f + i % 4 * 0.17f, fz = -0.65f + i / 4 * 0.2f;
                m.Loft(fruit[box], 6, 0, new(1.24f, 0.12f, 0.12f, fx, fz), new(1.32f, 0.15f, 0.15f, fx, fz), new(1.38f, 0.08f, 0.08f, fx, fz));
            }
        }
        m.Pop();
    }

    /// <summary>A lying reel of cable, 1.3 m high.</summary>
    public static void Reel(this MeshBuilder m, float x, float z, float yaw)
    {
        // The axle lies along x at 0.65, equal to the radius of the discs, so the reel just
        // touches the floor.
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.65f, 0, 1, 1.3f, 1.1f);
        for (int side = -1; side <= 1; side += 2) m.Bar(Coats.Wood, new(side * 0.42f, 0.65f, 0), new(side * 0.52f, 0.65f, 0), 0.65f, 0.65f, 14, 0.03f).Bar(Coats.Dark, new(side * 0.5f, 0.65f, 0), new(side * 0.56f, 0.65f, 0), 0.16f, 0.16f, 8, 0.02f);
        m.Bar(Coats.Petrol.Lit(-0.1f), new(-0.42f, 0.65f, 0), new(0.42f, 0.65f, 0), 0.46f, 0.46f, 14, 0).Pop();
    }

    /// <summary>
    /// Each pallet is 0.15 high, and one collider covers the stack: four pallets make 0.6 m.
    /// </summary>
    public static void Pallets(this MeshBuilder m, float x, float z, float yaw, int count)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, count * 0.075f, 0, 1.25f, count * 0.15f, 1.05f);
        for (int i = 0; i < count; i++)
        {
            // Turns each pallet by a few whole degrees, starting with -3, 2, 0 and -2, so the
            // stack looks thrown together. The collider stays straight.
            m.Push(0, i * 0.15f, 0, i * 5 % 7 - 3);
            for (int b = 0; b < 5; b++) m.Box(Coats.Wood.Lit(0.06f - i % 3 * 0.05f), 0, 0.125f, -0.44f + b * 0.22f, 1.25f, 0.03f, 0.16f, 0);
            for (int b = -1; b <= 1; b++) m.Box(Coats.Wood.Lit(-0.15f), b * 0.55f, 0.055f, 0, 0.12f, 0.11f, 1, 0);
            m.Pop();
        }
        m.Pop();
    }

    /// <summary>A steel stair up to the front (-z), its foot at z = 0.</summary>
    public static void Stairs(this MeshBuilder m, float x, float z, float yaw, float height, float width, float y = 0)
    {
        // Picks the number of steps whose rise is nearest 0.28, then divides the height exactly: 3
        // m gives 11 steps of 0.273. The run is fixed, so a higher stair also reaches further out.
        // The height must be enough to round to one step.
        int steps = (int)MathF.Round(height / 0.28f);
        float rise = height / steps, run = 0.34f;
        m.Push(x, y, z, yaw);
        for (int i = 0; i < steps; i++)
        {
            float top = rise * (i + 1), at = -run * (i + 0.5f);
            // Each step collides as a column down to the foot, so nobody can walk beneath the
            // stair although only thin treads are drawn. The yellow strip marks the edge that a
            // climber meets first.
            m.CollisionBox(Surfaces.Bars, 0, top / 2, at, width, top, run).Box(Coats.Steel, 0, top - 0.03f, at, width, 0.06f, run + 0.04f, 0).Box(Coats.Warning, 0, top - 0.03f, at + run / 2 + 0.015f, width - 0.1f, 0.05f, 0.02f, 0);
        }
        float length = run * steps;
        for (int side = -1; side <= 1; side += 2)
        {
            // Puts the beams and handrails just outside the treads, so the full width stays free.
            float edge = side * (width / 2 + 0.04f);
            m.Bar(Coats.Ochre, new(edge, 0.05f, 0.1f), new(edge, height - 0.05f, -length), 0.11f, 0.11f, 4, 0);
            m.Bar(Coats.Dark, new(edge, 1.05f, 0), new(edge, height + 1.05f, -length), 0.035f, 0.035f, 6, 0);
            for (int i = 0; i <= 4; i++) m.Box(Coats.Dark, edge, height * i / 4 + 0.5f, -length * i / 4, 0.05f, 1.05f, 0.05f, 0);
        }
        m.Pop();
    }

    /// <summary>Rail of 1.05 m along x.</summary>
    public static void Rail(this MeshBuilder m, float x, float y, float z, float length, float yaw)
    {
        m.Push(x, y, z, yaw).CollisionBox(Surfaces.Bars, 0, 0.55f, 0, length, 1.1f, 0.08f);
        // Counts the bays, not the posts: 5 m gives 3 bays and 4 posts. At least one bay keeps a
        // post at both ends and avoids a division by zero.
        int posts = Math.Max((int)MathF.Round(length / 1.8f), 1);
        float thick = m.Coarse ? 0.11f : 0.07f;     // thinner shadows would break into dots
        for (int i = 0; i <= posts; i++) m.Box(Coats.Dark, -length / 2 + i * length / posts, 0.52f, 0, thick, 1.05f, thick, 0);
        m.Box(Coats.Dark, 0, 1.05f, 0, length, thick, thick, 0).Box(Coats.Dark, 0, 0.6f, 0, length, thick * 0.6f, thick * 0.6f, 0).Box(Coats.Ochre, 0, 0.1f, 0, length, 0.16f, 0.03f, 0);
        m.Pop();
    }

    /// <summary>
    /// The lamp head only glows and adds no light, unlike the lamps that call Shine. The arm
    /// reaches out towards -z, and the collider covers the post alone.
    /// </summary>
    public static void Lamp(this MeshBuilder m, float x, float z, float yaw)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Metal, 0, 2.6f, 0, 0.2f, 5.2f, 0.2f).Box(Coats.Ochre, 0, 0.35f, 0, 0.36f, 0.7f, 0.36f, 0.05f).Bar(Coats.Dark, new(0, 0, 0), new(0, 5.2f, 0), 0.09f, 0.06f, 8, 0);
        m.Bar(Coats.Dark, new(0, 5.1f, 0), new(0, 5.4f, -1.1f), 0.05f, 0.05f, 6, 0).Loft(Coats.Petrol, 8, 0.03f, new(5.2f, 0.5f, 0.7f, 0, -1.2f), new(5.45f, 0.24f, 0.4f, 0, -1.2f)).Box(new Paint("#FFE7A8", 0.2f, 0.8f, 0), 0, 5.2f, -1.2f, 0.34f, 0.04f, 0.5f, 0).Pop();
    }

    /// <summary>Cloth flags on a sagging line: colour above, dancing shade below.</summary>
    public static void Flags(this MeshBuilder m, Vector3 from, Vector3 to, float sag)
    {
        if (m.Coarse) return;
        ReadOnlySpan<Paint> colors = [Coats.Cream, Coats.Ochre, Coats.Sage, Coats.Clay, Coats.Petrol.Lit(0.15f)];
        Vector3 At(float part) => Sagging(from, to, sag, part);
        // One flag for each 0.75 m. A shorter line gets none, and the loop that divides by count
        // is not entered.
        int count = (int)(Vector3.Distance(from, to) / 0.75f);
        for (int i = 0; i < count; i++)
        {
            // A flag takes 78 percent of its share of the line, which leaves a gap before the
            // next. Its tip hangs 0.56 below the middle of its upper edge.
            Vector3 a = At(i / (float)count), b = At((i + 0.78f) / count), tip = (a + b) / 2 - new Vector3(0, 0.56f, 0.05f), thick = new(0, 0.022f, 0);
            m.Sheet(colors[i % colors.Length], a, tip, b);
            // One strip of line spans two flags, so it is drawn for every other flag only.
            if (i % 2 == 0) m.Sheet(Coats.Dark, a - thick, At((i + 2f) / count) - thick, At((i + 2f) / count) + thick, a + thick);
        }
    }

    /// <summary>Round table under a striped parasol, with two stools.</summary>
    public static void Parasol(this MeshBuilder m, float x, float z, float yaw, Paint cloth)
    {
        // The table and the pole collide. The cloth and the stools don't, so walkers pass through
        // them.
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.4f, 0, 1, 0.8f, 1).CollisionBox(Metal, 0, 1.6f, 0, 0.08f, 1.8f, 0.08f);
        m.Loft(Coats.Wood.Lit(0.15f), 12, 0.02f, new(0.72f, 1.2f, 1.2f), new(0.79f, 1.2f, 1.2f)).Loft(Coats.Dark, 8, 0, new(0, 0.5f, 0.5f), new(0.06f, 0.16f, 0.16f), new(0.72f, 0.12f, 0.12f));
        m.Box(Coats.Cream, 0, 1.7f, 0, 0.06f, 1.9f, 0.06f, 0);
        for (int i = 0; i < 8; i++)
        {
            // Gives a point on the rim of this eighth: part 0 is its first edge and part 1 its
            // last, which is also the first edge of the next eighth, so the cloth has no gaps.
            Vector3 At(float part, float radius, float y) { (float sin, float cos) = MathF.SinCos((i + part) * MathF.Tau / 8); return new(cos * radius, y, sin * radius); }
            Paint paint = i % 2 == 0 ? Coats.Cream : cloth;
            // A coarse build draws a smaller roof and leaves out the hanging edge below it.
            m.Sheet(paint, new(0, 2.95f, 0), At(1, m.Coarse ? 1.25f : 1.55f, 2.38f), At(0, m.Coarse ? 1.25f : 1.55f, 2.38f));
            if (!m.Coarse) m.Sheet(paint.Lit(-0.06f), At(0, 1.55f, 2.38f), At(1, 1.55f, 2.38f), At(1, 1.57f, 2.2f), At(0, 1.57f, 2.2f));
        }
        for (int side = -1; side <= 1; side += 2) m.Loft(Coats.Petrol, 10, 0.02f, new(0, 0.36f, 0.36f, side * 0.95f, 0.1f), new(0.46f, 0.36f, 0.36f, side * 0.95f, 0.1f));
        m.Pop();
    }

    /// <summary>A brick stack that carries a name down its side, seen from everywhere.</summary>
    public static void Chimney(this MeshBuilder m, float x, float z, Paint brick)
    {
        m.Push(x, 0, z).Loft(brick, 16, 0, new(0, 4.4f, 4.4f), new(17, 3, 3)).Loft(Coats.Cream, 16, 0.1f, new(17, 3.4f, 3.4f), new(17.8f, 3.5f, 3.5f)).Loft(brick.Lit(-0.3f), 16, 0, new(17.8f, 2.9f, 2.9f), new(19.4f, 2.8f, 2.8f));
        // w is the shaft's width at y plus 0.08. The shaft narrows from 4.4 to 3 over 17 m, which
        // is 0.0824 a metre, so at y = 9 it is 3.66 and the band 3.74. If the shaft's shape
        // changes, this slope must follow, or the bands sink in or float.
        for (int i = 0; i < 3; i++) { float y = 9 + i * 2.6f, w = 4.4f - y * 0.0824f + 0.08f; m.Band(Coats.Cream, 16, new(y, w, w), new(y + 1.1f, w - 0.09f, w - 0.09f)); }
        m.Pop();
    }

    /// <summary>A round board on a post.</summary>
    public static void Target(this MeshBuilder m, float x, float z, float size = 1.1f)
    {
        // The second Push tips the upright axis of Loft towards -z, so the discs face forward. It
        // needs a Pop of its own at the end.
        m.Push(x, 0, z).CollisionBox(Wood, 0, 1.5f, 0, size, size, 0.1f).Box(Coats.Wood, 0, 0.75f, 0.04f, 0.1f, 1.5f, 0.08f, 0.01f).Push(0, 1.5f, 0, 0, -90);
        ReadOnlySpan<Paint> rings = [Coats.Cream, Coats.Ochre, Coats.Cream, Coats.Clay];
        // Each ring is 27 percent of the size narrower and stands 8 mm further out than the last,
        // so all four stay visible. At 1.1 the widths are 1.1, 0.8, 0.51 and 0.21.
        for (int i = 0; i < rings.Length; i++) { float width = size * (1 - i * 0.27f); m.Loft(rings[i], 18, 0, new(-0.04f, width, width), new(0.02f + i * 0.008f, width, width)); }
        m.Pop().Pop();
    }

    /// <summary>A slatted bench, 1.9 m long, whose sitter looks along -z.</summary>
    public static void Bench(this MeshBuilder m, float x, float z, float yaw, Paint slats)
    {
        m.Push(x, 0, z, yaw).CollisionBox(Wood, 0, 0.42f, 0, 1.9f, 0.84f, 0.56f);
        // Each pass adds one slat to the seat and one to the back, the upper back slat set 2 cm
        // further behind.
        for (int i = 0; i < 2; i++) m.Box(slats, 0, 0.46f, -0.16f + i * 0.23f, 1.9f, 0.05f, 0.2f, 0).Box(slats, 0, 0.64f + i * 0.19f, 0.23f + i * 0.02f, 1.9f, 0.15f, 0.05f, 0);
        // The outline is the bench seen from its end, legs, seat and back in one piece, with the
        // front at negative numbers.
        for (int end = -1; end <= 1; end += 2) m.Plate(Coats.Dark, 0.07f, 0, end * 0.8f, (-0.26f, 0), (-0.18f, 0), (-0.1f, 0.32f), (0.14f, 0.32f), (0.22f, 0), (0.32f, 0), (0.32f, 0.9f), (0.26f, 0.9f), (0.22f, 0.44f), (-0.26f, 0.44f));
        m.Pop();
    }

    /// <summary>A clipped shrub in a pot. It is too small to stand in the way.</summary>
    public static void PotPlant(this MeshBuilder m, float x, float z, float size = 1)
    {
        // Scales before moving, so the pot keeps its foot on the floor at any size.
        m.Push(Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(x, 0, z)).Loft(Coats.Clay, 6, 0, new(0, 0.34f, 0.34f), new(0.42f, 0.5f, 0.5f));
        m.Loft(Coats.Leaf, 6, 0, new(0.4f, 0.36f, 0.36f), new(0.66f, 0.7f, 0.7f), new(1, 0.5f, 0.5f)).Loft(Coats.LightLeaf, 6, 0, new(0.9f, 0.56f, 0.56f, 0.04f), new(1.24f, 0.18f, 0.18f, 0.04f)).Pop();
    }

    /// <summary>Shirts and sheets on a line.</summary>
    public static void Washing(this MeshBuilder m, Vector3 from, Vector3 to)
    {
        if (m.Coarse) return;
        ReadOnlySpan<Paint> cloths = [Coats.Cream, Coats.Ochre.Lit(0.25f), Coats.Line, Coats.Petrol.Lit(0.35f), "#C9A6B8", Coats.Cream, Coats.Sage.Lit(0.2f)];
        float length = Vector3.Distance(from, to);
        // The start point picks the first cloth, so lines in different places look different but
        // stay the same in each build: x = 3 and z = 6.5 give 9, and 9 % 7 starts at the third
        // colour.
        int count = (int)(length / 0.9f), first = (int)MathF.Abs(from.X + from.Z);
        m.Wire(from, to, length * 0.05f);
        for (int i = 0; i < count; i++)
        {
            // Cloths hang from the same curve as the wire, so both must use the same sag. The
            // remainder picks one of four lengths from 0.55 to 1.03 m.
            Vector3 a = Sagging(from, to, length * 0.05f, (i + 0.2f) / count), b = Sagging(from, to, length * 0.05f, (i + 0.88f) / count), drop = new(0.04f, -0.55f - (first + i) * 7 % 4 * 0.16f, 0.05f);
            m.Sheet(cloths[(first + i) % cloths.Length] with { Glow = 0.15f }, a, b, b + drop, a + drop);
        }
    }

    /// <summary>
    /// Draws the curve of Sagging as six straight bars. The curve drops by the full sag in the
    /// middle and by three quarters of it at a quarter of the way.
    /// </summary>
    public static void Wire(this MeshBuilder m, Vector3 from, Vector3 to, float sag)
    {
        const int pieces = 6;
        for (int i = 0; i < pieces && !m.Coarse; i++) m.Bar(Coats.Dark, Sagging(from, to, sag, i / (float)pieces), Sagging(from, to, sag, (i + 1f) / pieces), 0.022f, -1, 3, 0);
    }

    /// <summary>A point on a line that hangs between two others.</summary>
    public static Vector3 Sagging(Vector3 from, Vector3 to, float sag, float part) => Vector3.Lerp(from, to, part) - new Vector3(0, sag * 4 * part * (1 - part), 0);

    /// <summary>A lattice girder of two chords. <c>across</c> leads from one chord to the other.</summary>
    public static void Truss(this MeshBuilder m, Paint paint, Vector3 from, Vector3 to, Vector3 across, float thickness)
    {
        // Makes the bays about as long as the girder is deep, so the braces lean near 45 degrees:
        // 12 m with a depth of 1.5 gives 8. across must not be zero, as its length is the divisor.
        int bays = Math.Max((int)MathF.Round(Vector3.Distance(from, to) / across.Length()), 1);
        m.Bar(paint, from, to, thickness, -1, 4, 0).Bar(paint, from + across, to + across, thickness, -1, 4, 0);
        // Even bays lead from the first chord to the second and odd ones back, so the braces form
        // one unbroken zigzag.
        for (int i = 0; i < bays; i++) m.Bar(paint, Vector3.Lerp(from, to, i / (float)bays) + across * (i % 2), Vector3.Lerp(from, to, (i + 1f) / bays) + across * (1 - i % 2), thickness * 0.6f, -1, 4, 0);
    }

    /// <summary>Rails on sleepers, from a point along +x. Feet don't notice them.</summary>
    public static void Track(this MeshBuilder m, Vector3 from, float length, float gauge, Paint sleepers)
    {
        if (m.Coarse) return;
        // Both counts round down and the parts are spread over the full length: 10 m gives 12
        // sleepers and 2 rail pieces of 5 m a side. Under 4 m there are no rails.
        int ties = (int)(length / 0.8f), pieces = (int)(length / 4);
        m.Push(from.X, from.Y, from.Z);
        for (int i = 0; i < ties; i++) m.Slab(sleepers.Lit(i * 7 % 4 * -0.05f), (i + 0.5f) * length / ties, 0.04f, 0, 0.3f, gauge * 1.6f);
        for (int i = 0; i < pieces; i++)
            for (int side = -1; side <= 1; side += 2) m.Box(new Paint("#A9B0B2", 0.8f), (i + 0.5f) * length / pieces, 0.09f, side * gauge / 2, length / pieces, 0.09f, 0.08f, 0);
        m.Pop();
    }

    /// <summary>A staved water tank on steel legs that are <c>legs</c> metres high.</summary>
    public static void WaterTank(this MeshBuilder m, float x, float z, float size, float legs, Paint staves, Paint cap)
    {
        // foot is each leg's distance from the middle along both axes. With size 3 and legs 4 it
        // is 1.08, and the staves end at 7.15.
        float foot = size * 0.36f, top = legs + size * 1.05f;
        m.Push(x, 0, z).CollisionBox(Wood, 0, (legs + top) / 2, 0, size * 0.85f, top - legs, size * 0.85f);
        for (int side = 0; side < 4; side++)
        {
            m.Push(0, 0, 0, side * 90).CollisionBox(Metal, foot, legs / 2, foot, 0.2f, legs, 0.2f).Box(Coats.Dark, foot, legs / 2, foot, 0.18f, legs, 0.18f, 0);
            // Two crossed braces for this side. Their lower ends stay at 2.1 m or higher: size 3
            // on legs of 4 would give 1.9, so 2.1 is used.
            m.Bar(Coats.Dark, new(-foot, legs - 0.1f, foot), new(foot, MathF.Max(legs - size * 0.7f, 2.1f), foot), 0.045f, -1, 4, 0).Bar(Coats.Dark, new(foot, legs - 0.1f, foot), new(-foot, MathF.Max(legs - size * 0.7f, 2.1f), foot), 0.045f, -1, 4, 0).Pop();
        }
        m.Box(Coats.Slate, 0, legs, 0, size * 0.9f, 0.2f, size * 0.9f, 0.04f);
        // Sixteen flat boards stand in a ring. At their distance a board needs about 0.197 of the
        // size to meet its neighbours, so 0.2 closes the wall.
        for (int i = 0; i < 16; i++) m.Push(0, 0, 0, i * 22.5f).Box(staves.Lit(i * 5 % 3 * 0.06f - 0.06f), 0, (legs + top) / 2, size * 0.47f, size * 0.2f, top - legs, size * 0.05f, 0).Pop();
        foreach (float part in (ReadOnlySpan<float>)[0.15f, 0.42f, 0.8f]) m.Band(Coats.Dark, 16, new(legs + size * part, size * 1.04f, size * 1.04f), new(legs + size * part + 0.1f, size * 1.04f, size * 1.04f));
        m.Loft(cap, 16, 0, new(top, size * 1.14f, size * 1.14f), new(top + 0.1f, size * 1.14f, size * 1.14f), new(top + size * 0.38f, 0.2f, 0.2f)).Pop();
    }

    /// <summary>A ring of slab clouds, far out.</summary>
    public static void Clouds(this MeshBuilder m, Paint cloud, float height = 36, float stretch = 1)
    {
        // Thirteen clouds stand 200 m out, at three heights 10 m apart. stretch alters only their
        // width.
        for (int i = 0; i < 13 && !m.Coarse; i++)
        {
            // The first Push picks the direction and the second moves out along it, so each
            // cloud's broad side faces the middle.
            m.Push(0, 0, 0, i * 360f / 13).Push(0, height + i % 3 * 10, 200).Box(cloud, 0, 0, 0, 40 * stretch, 3.2f, 8, 1.5f).Box(cloud, 7, 3, 0, 22 * stretch, 3.2f, 8, 1.5f);
            if (i % 2 == 0) m.Box(cloud, -9, -2.4f, 0, 17 * stretch, 2.2f, 8, 1);
            m.Pop().Pop();
        }
    }
}
