/*
 * Builds the geometry of an infected figure whose two sides differ: the methods that take a side
 * use its sign to choose between a normal limb and an overgrown one at +x. Where the normal shape
 * still serves, base is called and details are added; the big upper arm, both forearms and the
 * head are built without it. Grow makes the mushrooms for chest, arms and head from a place, a
 * size and a lean. Pushes and pops balance within each method, and m.Coarse leaves out teeth,
 * claws and spots.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>Model of the zombie: an infected yard worker with fungus on back and skull and one overgrown arm.</summary>
public sealed class Zombie : Figure
{
    protected override Paint Cloth => Coat(1, "#8A7A62", 0.05f, 0.12f);
    protected override Paint Trousers => Coat(2, "#4A5A60", 0.05f, 0.12f);
    protected override Paint Plate => Coat(3, "#C9BE9A", 0.20f);
    protected override Paint Dark => Coat(4, "#35302C", 0.15f);
    protected override Paint Accent => Coat(5, "#E3A85A", 0.20f);
    protected override Paint Skin => Coat(6, "#93A582", 0.14f, 0.12f);
    /// <summary>
    /// Shares number 6 and the colour with Skin and differs only in the last value, so bare hands
    /// match the arms. Change the two together.
    /// </summary>
    protected override Paint Glove => Coat(6, "#93A582", 0.14f, 0.16f);
    private static Paint Cap => Coat(7, "#A8617E", 0.30f, 0.20f);
    private static readonly Paint Gills = new("#E8D6BE", 0.10f);
    private static readonly Paint Spot = new("#F2E9A0", 0.3f, 0.75f, 0);
    private static readonly Paint Bone = new("#E4DCC0", 0.20f);
    private static readonly Paint Flesh = new("#6E4A50", 0.30f);

    /// <summary>A mushroom of that width, leaning.</summary>
    private static void Grow(MeshBuilder m, float x, float y, float z, float size, float pitch = 0, float roll = 0)
    {
        m.Push(x, y, z, 0, pitch, roll);
        // The frame's origin lies at the underside of the cap. The stem reaches 0.45 of the size
        // below it, to be sunk into the body, and 0.06 above, into the cap, so that no gap shows.
        m.Loft(Gills, 8, 0, new(-size * 0.45f, size * 0.40f, size * 0.40f, 0, 0, 0.42f), new(size * 0.06f, size * 0.50f, size * 0.50f, 0, 0, 0.42f));
        // The four rings are fractions of size, which is the width at the widest ring. For 0.270
        // the cap is widest at height 0.027 and ends at 0.127.
        m.Loft(Cap, 10, 0, new(0, size * 0.92f, size * 0.92f), new(size * 0.10f, size, size), new(size * 0.34f, size * 0.78f, size * 0.78f), new(size * 0.47f, size * 0.34f, size * 0.34f));
        // Three spots, 120 degrees apart, get a starting angle from the size, for example 243
        // degrees for 0.270, so mushrooms of different size don't look like copies. They sit 0.42
        // of the size from the axis, which is about where the cap's surface lies at their height.
        // Of the mushrooms grown here, only the one of 0.070 on the forearm is too small for
        // spots.
        if (!m.Coarse && size > 0.08f)
            for (int i = 0; i < 3; i++) m.Push(0, 0, 0, i * 120 + size * 900).Push(0, size * 0.27f, size * 0.42f, 0, -58).Box(Spot, 0, 0, 0, size * 0.19f, size * 0.17f, 0.008f, 0).Pop().Pop();
        m.Pop();
    }

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        // shirt torn open over the ribs
        m.Push(0.035f, 0.235f, 0.108f, 4, -4);
        m.Plate(Flesh, 0.170f, 0.008f, 0, (-0.020f, -0.105f), (0.018f, -0.090f), (0.026f, 0.060f), (-0.020f, 0.120f));
        for (int i = 0; i < 4; i++) m.Push(0, -0.066f + i * 0.045f, 0.022f, 0, 0, i % 2 == 0 ? 4 : -3).Box(Bone, 0, 0, 0, 0.150f - i % 2 * 0.014f, 0.018f, 0.014f, 0.005f).Pop();
        m.Box(Bone, 0, 0, 0.026f, 0.020f, 0.180f, 0.012f, 0.005f);
        m.Pop();
        // The scraps are 0.062 high but only 0.052 apart, so they overlap into one ragged edge.
        // The roll alternates between -10 and 12 degrees.
        for (int i = 0; i < 4; i++) m.Push(-0.056f + i * 0.002f, 0.150f + i * 0.052f, 0.130f + i * 0.002f, -6, 0, i % 2 * 22 - 10).Box(Cloth.Lit(0.10f), 0, 0, 0, 0.036f, 0.062f, 0.016f, 0.004f).Pop();
        // overalls hang by one strap
        m.Loft(Trousers, 8, 0.008f, new(-0.030f, 0.318f, 0.225f, 0, 0, 0.35f), new(0.075f, 0.340f, 0.238f, 0, 0, 0.35f));
        // The strap is two boxes at the same x of -0.112, this one in front with its buckle and
        // the next one behind. Move both to shift the strap.
        m.Push(-0.112f, 0.265f, 0.124f, -6, -5, 4).Box(Trousers.Lit(0.06f), 0, 0, 0, 0.044f, 0.370f, 0.016f, 0.005f).Box(Accent, 0, -0.135f, 0.010f, 0.030f, 0.030f, 0.008f, 0.003f).Pop();
        m.Push(-0.112f, 0.280f, -0.130f, 6, 6, 4).Box(Trousers.Lit(0.06f), 0, 0, 0, 0.044f, 0.360f, 0.016f, 0.005f).Pop();
        m.Loft(Skin, 10, 0.008f, new(0.430f, 0.190f, 0.175f, 0, -0.006f), new(0.530f, 0.145f, 0.145f, 0, 0.004f));
        // a hump, and what grows from it
        m.Ball(Cloth.Lit(-0.08f), 0.040f, 0.330f, -0.110f, 0.340f, 0.300f, 0.240f, 10, 5);
        // The lean follows the place: behind the body the pitch is negative, and the roll has the
        // opposite sign to x, so the caps point away from the body. Keep to that when adding one,
        // or the cap turns into the hump.
        Grow(m, 0.095f, 0.560f, -0.150f, 0.270f, -20, -12);
        Grow(m, -0.080f, 0.475f, -0.190f, 0.190f, -40, 16);
        Grow(m, 0.235f, 0.500f, -0.060f, 0.200f, -8, -30);
        Grow(m, 0.300f, 0.425f, 0.010f, 0.110f, 10, -52);
        Grow(m, 0.040f, 0.340f, -0.240f, 0.170f, -72, -6);
        Grow(m, -0.100f, 0.300f, -0.210f, 0.100f, -78, 16);
        Grow(m, 0.150f, 0.230f, -0.190f, 0.105f, -82, -20);
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        m.Push(0.120f, -0.040f, -0.105f, 166, -6);
        Panel(m, Cloth, Cloth.Lit(-0.12f), 0.130f, 0.190f, 0.02f);
        m.Pop();
        m.Push(-0.165f, 0.010f, 0.040f, -76, -10, 14).Bar(Bone, new(0, 0.02f, 0), new(0, -0.16f, 0), 0.010f, 0.012f, 6, 0).Box(Dark.Lit(0.3f), 0, -0.175f, 0, 0.060f, 0.034f, 0.026f, 0.006f).Pop();        // a forgotten tool
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        // Only the arm at negative x is a normal one. The other returns nothing from base and is
        // built from scratch below, since its shape replaces the usual arm.
        if (side < 0) { base.UpperArm(m, side); return; }
        m.Ball(Skin, 0, -0.005f, 0, 0.196f, 0.200f, 0.205f, 10, 5);
        Sleeve(m, Skin, [new(0.02f, 0.170f, 0.180f, 0, 0, 0.42f), new(-0.12f, 0.172f, 0.184f, 0, 0, 0.42f), new(-0.30f, 0.138f, 0.146f, 0, 0, 0.42f)], (-0.150f, 0.006f, 0.004f, 0.003f));
        // The outer frame turns by 72 degrees for each of the five rags, and the inner one moves
        // the rag 0.096 out from the arm's axis. In a single frame they couldn't be spread round
        // the arm so simply.
        for (int i = 0; i < 5; i++) m.Push(0, 0.030f, 0, i * 72 - 20).Push(0, -0.050f, 0.096f, 0, -10, i % 2 * 16 - 8).Box(Cloth, 0, 0, 0, 0.105f, 0.090f + i % 2 * 0.030f, 0.014f, 0.004f).Pop().Pop();       // what is left of a sleeve
        Grow(m, 0.088f, -0.060f, -0.030f, 0.090f, -10, -76);
    }
    protected override void Forearm(MeshBuilder m, float side)
    {
        if (side < 0)
        {
            Sleeve(m, Cloth, [new(0.035f, 0.112f, 0.118f, 0, 0, 0.42f), new(-0.085f, 0.130f, 0.136f, 0, 0, 0.42f)], (-0.020f, 0.005f, 0.002f, 0.003f));
            m.Loft(Skin, 8, 0.008f, new(-0.060f, 0.098f, 0.102f, 0, 0, 0.42f), new(-0.250f, 0.074f, 0.078f, 0, 0, 0.42f));
            // The wrappings are 0.024 high and 0.028 apart, which leaves strips of skin 0.004 high
            // between them. They get narrower with the arm and a little darker each time.
            for (int i = 0; i < 3; i++) Band(m, Gills.Lit(-0.06f * i), -0.140f - i * 0.028f, 0.024f, 0.098f - i * 0.004f, 0.102f - i * 0.004f);
            return;
        }
        m.Loft(Skin, 8, 0.012f, new(0.045f, 0.142f, 0.150f, 0, 0, 0.42f), new(-0.100f, 0.176f, 0.186f, 0, 0, 0.42f), new(-0.200f, 0.138f, 0.146f, 0, 0, 0.42f), new(-0.250f, 0.100f, 0.104f, 0, 0, 0.42f));
        Grow(m, 0.080f, -0.070f, 0.020f, 0.105f, 0, -82);
        Grow(m, 0.050f, -0.160f, -0.060f, 0.070f, -60, -50);
        // Each thorn is a loft that shrinks from 0.030 to 0.004, and their lengths fall from 0.060
        // over 0.052 to 0.044.
        for (int i = 0; i < 3; i++) m.Push(0.062f, -0.060f - i * 0.060f, 0.058f, 40, -70).Loft(Bone, 6, 0, new(0, 0.030f, 0.030f), new(0.060f - i * 0.008f, 0.004f, 0.004f)).Pop();      // thorns
    }
    /// <summary>Claws, and one hand far too large.</summary>
    protected override void Hand(MeshBuilder m, float side, bool fine)
    {
        float size = side > 0 ? 1.30f : 1.05f;
        // The scale applies until the Pop, so it enlarges the hand from base and the claws alike:
        // a claw tip at 0.048 ends up at 0.0624 on the large hand. Claw sizes below are therefore
        // given before scaling.
        m.Push(Matrix4x4.CreateScale(size));
        base.Hand(m, side, fine);
        if (!m.Coarse) for (int i = 0; i < 4; i++) m.Push(0.012f, 0.030f - i * 0.021f, 0.022f, -30, 96).Loft(Bone, 6, 0, new(-0.020f, 0.017f, 0.017f), new(0.048f - i % 3 * 0.006f, 0.003f, 0.003f)).Pop();
        m.Pop();
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        // The pouch belongs to one leg and the torn patch to the other. In the patch, the skin
        // stands slightly in front of the flesh and leaves it visible as a rim.
        if (side > 0) Pouch(m, Trousers, Accent, 0.100f, -0.200f, 0, 0.120f, 0.130f, 0.030f, 90);
        else m.Push(0.030f, -0.250f, 0.092f, 12, 2, 8).Box(Flesh, 0, 0, 0, 0.080f, 0.056f, 0.014f, 0.004f).Box(Skin, 0, 0.004f, 0.004f, 0.056f, 0.032f, 0.012f, 0.004f).Pop();
    }

    protected override void HeadGear(MeshBuilder m)
    {
        Paint sunken = Skin.Lit(-0.42f);
        m.Loft(Skin, 14, 0.010f, new(0.076f, 0.128f, 0.160f, 0, 0.004f), new(0.13f, 0.158f, 0.198f), new(0.20f, 0.168f, 0.212f, 0, -0.006f), new(0.258f, 0.108f, 0.140f, 0, -0.012f));
        m.Loft(Flesh, 8, 0.006f, new(0.030f, 0.100f, 0.110f, 0, 0.010f, 0.4f), new(0.090f, 0.116f, 0.150f, 0, 0.008f, 0.4f));
        // the jaw hangs
        m.Push(0, 0.018f, 0.030f, 0, 16).Box(Skin.Lit(-0.05f), 0, 0, 0.022f, 0.118f, 0.036f, 0.100f, 0.012f);
        // Drawn before the Pop, so the lower teeth tilt with the jaw. The square of i sets the
        // outer teeth back into an arch: z is 0.062, 0.060 and 0.054 from the middle outwards. i &
        // 1 is 1 for -1 as well, where i % 2 would give -1 and make that tooth shorter instead of
        // longer.
        if (!m.Coarse) for (int i = -2; i <= 2; i++) m.Box(Bone, i * 0.019f, 0.024f, 0.062f - i * i * 0.002f, 0.013f, 0.018f + (i & 1) * 0.008f, 0.010f, 0.002f);
        m.Pop();
        // The upper teeth come after the Pop, as they belong to the skull and must not follow the
        // jaw.
        if (!m.Coarse) for (int i = -2; i <= 2; i++) m.Box(Bone, i * 0.019f, 0.073f, 0.080f - i * i * 0.003f, 0.014f, 0.016f, 0.012f, 0.002f);
        m.Plate(Skin.Lit(0.06f), 0.026f, 0.006f, 0, (0.080f, 0.140f), (0.102f, 0.140f), (0.112f, 0.104f), (0.106f, 0.096f), (0.080f, 0.094f));
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(sunken, side * 0.038f, 0.130f, 0.088f, 0.050f, 0.038f, 0.020f, 0.006f);
            // Adding side to the width makes the eyes unequal, 0.020 at negative x and 0.028 at
            // positive x. Each stands just in front of its sunken socket, which would otherwise
            // hide it.
            m.Box(Spot, side * 0.038f, 0.128f, 0.096f, 0.024f + side * 0.004f, 0.014f, 0.010f, 0.003f);
            m.Push(side * 0.038f, 0.156f, 0.094f, 0, 8, side * -14).Box(Skin.Lit(-0.06f), 0, 0, 0, 0.062f, 0.018f, 0.024f, 0.006f).Pop();
            m.Push(side * 0.086f, 0.118f, -0.004f, side * 14).Box(Skin, 0, 0, 0, 0.016f, 0.050f, 0.032f, 0.007f).Pop();
            m.Push(side * 0.062f, 0.078f, 0.052f, side * 40, 6).Box(Skin.Lit(-0.18f), 0, 0, 0, 0.030f, 0.060f, 0.020f, 0.006f).Pop();
        }
        // hair that has stayed, fungus where it hasn't
        for (int i = 0; i < 4; i++) m.Push(-0.074f + i * 0.022f, 0.218f + i * 0.010f, -0.030f - i * 0.014f, i * 14, -24 + i * 9, 30 - i * 8).Box(Dark, 0, 0, 0, 0.030f, 0.040f + i % 2 * 0.016f, 0.090f, 0.008f).Pop();
        // The mushrooms keep to positive x because the tufts of hair run from -0.074 to -0.008.
        Grow(m, 0.058f, 0.235f, -0.010f, 0.140f, -6, -26);
        Grow(m, 0.012f, 0.262f, 0.028f, 0.085f, 14, -4);
        Grow(m, 0.094f, 0.168f, -0.012f, 0.084f, 0, -74);
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        m.Push(0.020f, -0.150f, 0.064f, 0, 4).Box(Flesh, 0, 0, 0, 0.050f, 0.062f, 0.010f, 0.003f).Pop();
    }
}
