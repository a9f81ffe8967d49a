/*
 * Builds the geometry of one figure by overriding the methods in which Figure shapes each body
 * part. The overrides for body and limbs call base first and lay their own lofts, bars and boxes
 * over its result, while Tails and HeadGear build their part without it. Coordinates inside a Push
 * are local to that frame, and each method pops as many frames as it pushed, so the caller gets
 * its frame back. A side of -1 or +1 multiplies x to place mirrored pieces. When m.Coarse is set,
 * small pieces are skipped or the hose gets fewer segments.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>The poisoner: a wide hat, a mask with filters, twin tanks on the back and vials across the chest.</summary>
public sealed class Viper : Figure
{
    /// <summary>
    /// The coats are expression-bodied, so Coat is asked again at each read, whereas Glow and Brass
    /// are made once for the type. The seven coats use the numbers 1 to 7, one each.
    /// </summary>
    protected override Paint Cloth => Coat(1, "#4E5A3A", 0.08f, 0.16f);
    protected override Paint Trousers => Coat(2, "#33382C", 0.06f, 0.16f);
    protected override Paint Plate => Coat(3, "#8A9A4C", 0.36f);
    protected override Paint Dark => Coat(4, "#23261F", 0.22f);
    protected override Paint Accent => Coat(5, "#B6F23C", 0.48f);
    protected override Paint Glove => Coat(7, "#93A156", 0.34f, 0.24f);
    private static Paint Leather => Coat(6, "#2F3429", 0.36f);
    /// <summary>
    /// Repeats the colour of Accent as a fixed paint that doesn't go through Coat, so a new accent
    /// colour has to be entered in both places if they are to match.
    /// </summary>
    private static readonly Paint Glow = new("#B6F23C", 0.8f, 0.8f, 0);
    private static readonly Paint Brass = new("#B98A3E", 0.8f);

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        Vest(m, Leather, 0);
        // vials on a strap
        m.Push(0, 0.215f, 0.164f);
        m.Box(Dark, 0, -0.005f, -0.010f, 0.275f, 0.034f, 0.034f, 0.006f);
        for (int i = 0; i < 4; i++)
        {
            // Subtracting one and a half steps centres the four vials: x is -0.096, -0.032, 0.032
            // and 0.096.
            float x = i * 0.064f - 0.096f;
            m.Bar(Glow, new(x, -0.050f, 0), new(x, 0.042f, 0), 0.021f, 0.021f, 8, 0.004f);
            if (m.Coarse) continue;
            // Both caps reach a little way over the glass, here from 0.036 where the vial ends at
            // 0.042, and are slightly thicker than it, so no gap shows at the joint.
            m.Bar(Brass, new(x, 0.036f, 0), new(x, 0.066f, 0), 0.0235f, 0.018f, 8, 0.003f);
            m.Bar(Brass, new(x, -0.064f, 0), new(x, -0.042f, 0), 0.0235f, 0.0235f, 8, 0.003f);
        }
        m.Pop();
        for (int side = -1; side <= 1; side += 2)
        {
            // To mirror a piece across the body, the x offset and the first and third angles
            // change sign with side, but the middle angle, the tilt forward or back, stays the
            // same.
            m.Push(side * 0.118f, 0.330f, 0.140f, side * 8, -9, side * -6).Box(Leather.Lit(0.10f), 0, 0, 0, 0.036f, 0.170f, 0.024f, 0.006f).Box(Brass, 0, 0.020f, 0.012f, 0.044f, 0.028f, 0.010f, 0.003f).Pop();
            // tanks
            float x = side * 0.118f;
            m.Bar(Plate, new(x, 0.03f, -0.250f), new(x, 0.50f, -0.250f), 0.102f, 0.102f, 12, 0.030f);
            // The tank is 0.102 thick, the glowing window 0.1045 and these straps 0.106. The small
            // steps keep the surfaces from coinciding, so a thicker tank needs thicker bands too.
            m.Bar(Dark, new(x, 0.150f, -0.250f), new(x, 0.180f, -0.250f), 0.106f, 0.106f, 12, 0.004f);
            m.Bar(Dark, new(x, 0.395f, -0.250f), new(x, 0.425f, -0.250f), 0.106f, 0.106f, 12, 0.004f);
            m.Bar(Glow, new(x, 0.255f, -0.250f), new(x, 0.330f, -0.250f), 0.1045f, 0.1045f, 12, 0.003f);
            m.Bar(Brass, new(x, 0.490f, -0.250f), new(x, 0.555f, -0.250f), 0.030f, 0.026f, 8, 0.005f);
            if (!m.Coarse) m.Bar(Brass, new(x - 0.040f, 0.560f, -0.250f), new(x + 0.040f, 0.560f, -0.250f), 0.012f, 0.012f, 6, 0);
        }
        // a hose from the tank to the mask
        Vector3 Hose(float t) => new(0.118f + MathF.Sin(t * MathF.PI) * 0.115f - t * 0.060f, 0.545f - t * 0.02f - MathF.Sin(t * MathF.PI) * 0.070f, t * 0.390f - 0.250f);
        // Hose bends from the top of the tank at +x, (0.118, 0.545, -0.250) for t = 0, to (0.058,
        // 0.525, 0.140) for t = 1. The sine terms vanish at both ends and push the middle outwards
        // and down, to (0.203, 0.465, -0.055) at t = 0.5.
        int parts = m.Coarse ? 3 : 8;
        // Each segment runs 6% of its length past the start of the next, which closes the wedge
        // that a bend would open between straight bars. Alternating thickness and shade make the
        // ribs. The cast to float matters, as i / parts in integers would be 0 throughout.
        for (int i = 0; i < parts; i++) m.Bar(i % 2 == 0 ? Dark.Lit(0.14f) : Dark.Lit(0.04f), Hose((float)i / parts), Hose((i + 1.06f) / parts), i % 2 == 0 ? 0.0195f : 0.0165f, -1, 8, 0);
        // the coat's collar, turned up
        m.Loft(Cloth, 8, 0.012f, new(0.400f, 0.360f, 0.270f, 0, -0.006f, 0.36f), new(0.512f, 0.300f, 0.255f, 0, -0.020f, 0.36f));
        // A narrower dark loft inside the collar, ending at 0.5145 where the cloth ends at 0.512,
        // so that its top covers the collar's and looks like the opening.
        m.Loft(Dark, 8, 0.003f, new(0.480f, 0.255f, 0.215f, 0, -0.012f, 0.36f), new(0.5145f, 0.255f, 0.215f, 0, -0.016f, 0.36f));
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        m.Loft(Leather, 8, 0, new(0.080f, 0.340f, 0.240f, 0, 0, 0.34f), new(0.130f, 0.335f, 0.236f, 0, 0, 0.34f));
        m.Loft(Cloth, 8, 0.008f, new(0.030f, 0.358f, 0.255f, 0, 0, 0.34f), new(-0.080f, 0.415f, 0.310f, 0, 0, 0.34f));
        // The test for Coarse sits in the loop condition, so a coarse mesh gets neither flask. The
        // second flask is further back and turned by 72 degrees instead of 36, following the curve
        // of the hip.
        for (int i = 0; i < 2 && !m.Coarse; i++)
        {
            m.Push(-0.150f - i * 0.050f, -0.012f, 0.115f - i * 0.080f, -36 - i * 36);
            m.Bar(Plate, new(0, -0.060f, 0.020f), new(0, 0.045f, 0.020f), 0.030f, 0.030f, 8, 0.008f).Bar(Accent, new(0, -0.012f, 0.020f), new(0, 0.010f, 0.020f), 0.0315f, 0.0315f, 8, 0.002f).Bar(Brass, new(0, 0.040f, 0.020f), new(0, 0.064f, 0.020f), 0.014f, 0.012f, 6, 0);
            m.Pop();
        }
    }
    protected override void Tails(MeshBuilder m)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // Bone is called with the name for this side before the panel is drawn. The turn is
            // 175 or 185 degrees, which faces the panel backwards and splays the two tails
            // slightly apart.
            m.Bone(side > 0 ? "TailRight" : "TailLeft", new(side * 0.55f, 0.60f, -0.9f)).Push(0, 0, 0, 180 + side * 5);
            Panel(m, Cloth.Lit(-0.08f), Dark, 0.160f, 0.460f, 0.06f, 1.25f);
            m.Pop();
        }
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        // a short cape on each shoulder
        m.Loft(Cloth.Lit(0.05f), 10, 0.014f, new(-0.135f, 0.182f, 0.205f, 0.020f), new(0.030f, 0.165f, 0.180f, 0.008f), new(0.070f, 0.100f, 0.120f));
        // The trim has to be wider than the cape at the same height. At -0.122 the cape measures
        // about 0.181 and the trim 0.185.
        m.Loft(Accent, 10, 0.003f, new(-0.122f, 0.185f, 0.208f, 0.020f), new(-0.104f, 0.183f, 0.206f, 0.019f));
    }
    protected override void Forearm(MeshBuilder m, float side)
    {
        base.Forearm(m, side);
        m.Loft(Glove, 8, 0.008f, new(-0.100f, 0.140f, 0.146f, 0, 0, 0.42f), new(-0.215f, 0.106f, 0.110f, 0, 0, 0.42f));
        Band(m, Dark, -0.155f, 0.014f, 0.130f, 0.135f);
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        Skirt(m, Cloth, Dark, 0.390f, bottom: 0.152f);
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        m.Loft(Leather, 8, 0.010f, new(-0.130f, 0.190f, 0.206f, 0, -0.008f, 0.4f), new(-0.215f, 0.196f, 0.210f, 0, -0.007f, 0.4f), new(-0.305f, 0.150f, 0.162f, 0, -0.005f, 0.4f));
        // The straps narrow along with the boot. At -0.170 the boot is about 0.193 wide and the
        // strap 0.200, and at -0.245 they are about 0.181 and 0.188. The last argument repeats the
        // boot's offset in z.
        for (int i = 0; i < 2; i++) Band(m, Brass, -0.170f - i * 0.075f, 0.014f, 0.200f - i * 0.012f, 0.215f - i * 0.013f, -0.007f);
    }

    protected override void HeadGear(MeshBuilder m)
    {
        Paint rubber = new("#3B4030", 0.28f);
        m.Loft(rubber, 12, 0.012f, new(-0.010f, 0.150f, 0.160f), new(0.060f, 0.190f, 0.210f), new(0.150f, 0.200f, 0.225f), new(0.220f, 0.190f, 0.210f));
        // a snout between two filters, round eyes
        m.Plate(rubber.Lit(0.10f), 0.070f, 0.014f, 0, (0.070f, 0.118f), (0.116f, 0.112f), (0.158f, 0.070f), (0.150f, 0.020f), (0.070f, 0.016f));
        m.Bar(Brass, new(0, 0.050f, 0.140f), new(0, 0.040f, 0.182f), 0.036f, 0.040f, 10, 0.007f);
        m.Bar(Dark, new(0, 0.0405f, 0.180f), new(0, 0.0395f, 0.186f), 0.029f, 0.029f, 8, 0);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(Brass, new(side * 0.046f, 0.142f, 0.086f), new(side * 0.050f, 0.142f, 0.124f), 0.038f, 0.035f, 10, 0.005f);
            // The lens starts inside the brass rim and ends at 0.129, past the rim's end at 0.124,
            // so it isn't hidden by the rim's front face.
            m.Bar(Glow, new(side * 0.050f, 0.142f, 0.118f), new(side * 0.0505f, 0.142f, 0.129f), 0.026f, 0.026f, 10, 0.003f);
            m.Bar(Plate, new(side * 0.055f, 0.052f, 0.085f), new(side * 0.122f, 0.034f, 0.128f), 0.036f, 0.038f, 10, 0.008f);
            m.Bar(Dark, new(side * 0.120f, 0.0345f, 0.127f), new(side * 0.130f, 0.032f, 0.133f), 0.027f, 0.026f, 8, 0.002f);
            m.Push(side * 0.090f, 0.112f, 0.060f, side * 62).Box(Dark, 0, 0, 0, 0.110f, 0.018f, 0.014f, 0.004f).Pop();
        }
        // the hat
        m.Push(0, 0.205f, -0.005f, 0, 6, -2);
        m.Loft(Cloth, 16, 0.006f, new(-0.020f, 0.570f, 0.570f), new(0.004f, 0.545f, 0.545f), new(0.030f, 0.270f, 0.290f));
        m.Loft(Cloth, 14, 0.014f, new(0.010f, 0.240f, 0.265f), new(0.110f, 0.212f, 0.236f), new(0.152f, 0.150f, 0.175f, 0, 0.006f));
        m.Loft(Accent, 14, 0.003f, new(0.034f, 0.246f, 0.270f), new(0.058f, 0.239f, 0.263f));
        m.Push(-0.118f, 0.062f, 0.030f, -76, 0, 16).Box(Glow, 0, 0, 0, 0.024f, 0.064f, 0.014f, 0.005f).Pop();
        m.Pop();
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        m.Loft(Glove, 10, 0.008f, new(-0.020f, 0.108f, 0.106f), new(-0.080f, 0.142f, 0.140f));
        // The hem is wider than the glove beneath it and ends at -0.082, just beyond the glove's
        // -0.080, so it covers the edge.
        m.Loft(Glove.Lit(-0.16f), 10, 0.003f, new(-0.064f, 0.139f, 0.137f), new(-0.082f, 0.146f, 0.144f));
    }
}
