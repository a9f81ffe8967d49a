/*
 * Builds the medic's body from boxes, bars, lofts and balls added to a MeshBuilder, with one
 * override of Figure per body part. Chest, Hips, the limb methods and OwnSleeve call the base
 * version first and lay their shapes over it, while HeadGear and Tails build without it. The
 * methods share only the paints and the builder, whose position Push moves and Pop restores, so
 * the two must stay paired. Some small details are left out when m.Coarse is set.
 */
namespace Grimwall;

/// <summary>The medic: white hood and long coat, a round pack with its aerial, teal gloves.</summary>
public sealed class Healer : Figure
{
    /// <summary>
    /// The arrow-bodied paints call Coat again at each read; nothing is stored here.
    /// </summary>
    protected override Paint Cloth => Coat(1, "#E8E4D8", 0.08f, 0.16f);
    protected override Paint Trousers => Coat(2, "#58707A", 0.06f, 0.14f);
    protected override Paint Plate => Coat(3, "#F7F3E8", 0.38f);
    protected override Paint Dark => Coat(4, "#2C3C44", 0.20f);
    protected override Paint Accent => Coat(5, "#25C2A0", 0.40f);
    protected override Paint Glove => Coat(7, "#2FA98F", 0.30f, 0.26f);
    protected override Paint Skin => new("#8A5A3C", 0.12f, 0, 0.10f);
    private static readonly Paint Glow = new("#3BE0BD", 0.8f, 0.75f, 0);
    protected override float Width => 0.96f;

    /// <summary>
    /// The two square arms meet the upright's edges without overlapping it. With size 0.150 the
    /// upright is 0.050 wide and the arms are centred 0.050 to either side, so the cross measures
    /// 0.150 both ways.
    /// </summary>
    private void Cross(MeshBuilder m, Paint paint, float x, float y, float z, float size)
    {
        m.Box(paint, x, y, z, size / 3, size, 0.012f, 0.003f);
        for (int side = -1; side <= 1; side += 2) m.Box(paint, x + side * size / 3, y, z, size / 3, size / 3, 0.012f, 0.003f);
    }

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        Vest(m, Cloth, 0.005f);
        // the coat's front: a dark shirt between lapels, buttons below
        m.Push(0, 0.345f, 0.150f, 0, -6).Plate(Dark, 0.070f, 0.004f, 0, (-0.01f, -0.075f), (0.006f, -0.070f), (0.004f, 0.090f), (-0.01f, 0.090f)).Pop();
        for (int side = -1; side <= 1; side += 2)
        {
            // To mirror a part across x = 0, its x offset and its first and third angles change
            // sign with side, while the second angle keeps its sign.
            m.Push(side * 0.052f, 0.350f, 0.152f, side * 10, -7, side * -17).Box(Plate, 0, 0, 0, 0.046f, 0.190f, 0.016f, 0.005f).Pop();
            m.Push(side * 0.118f, 0.095f, 0.138f, side * 12, 0).Box(Cloth.Lit(-0.07f), 0, 0, 0, 0.096f, 0.085f, 0.018f, 0.006f).Box(Cloth.Lit(0.2f), 0, 0.038f, 0.004f, 0.102f, 0.024f, 0.020f, 0.005f).Pop();
            m.Push(side * 0.132f, 0.440f, 0, 0, 0, side * -20).Box(Accent, 0, 0, 0, 0.050f, 0.026f, 0.27f, 0.008f).Pop();
        }
        m.Box(Cloth.Lit(-0.14f), 0, 0.130f, 0.139f, 0.008f, 0.25f, 0.006f, 0);
        // The buttons follow the slope of the chest: y runs 0.050, 0.125, 0.200 while z moves out
        // through 0.139, 0.144, 0.149.
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Box(Accent, 0.018f, 0.050f + i * 0.075f, 0.139f + i * 0.005f, 0.016f, 0.016f, 0.010f, 0.003f);
        Cross(m, Accent, 0.118f, 0.275f, 0.156f, 0.062f);
        m.Loft(Cloth.Lit(0.2f), 10, 0.008f, new(0.435f, 0.235f, 0.225f, 0, 0.002f), new(0.510f, 0.210f, 0.205f, 0, 0.006f));
        // the pack: a drum with a cross, cells at its sides, and the aerial
        m.Push(0, 0.235f, -0.145f, 0, -90);
        m.Loft(Plate, 18, 0.026f, new(0, 0.385f, 0.385f), new(0.165f, 0.370f, 0.370f));
        m.Loft(Accent, 18, 0.004f, new(0.060f, 0.392f, 0.392f), new(0.090f, 0.390f, 0.390f));
        m.Loft(Plate.Lit(-0.10f), 18, 0.008f, new(0.160f, 0.270f, 0.270f), new(0.178f, 0.250f, 0.250f));
        m.Pop();
        // Drawn after the Pop, so it is placed in chest coordinates. The drum's heights run
        // backwards from z -0.145, which puts its cap at -0.145 - 0.178 = -0.323, and the cross at
        // -0.326 sits just on that face.
        Cross(m, Accent, 0, 0.235f, -0.326f, 0.150f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(Dark, new(side * 0.205f, 0.115f, -0.215f), new(side * 0.205f, 0.355f, -0.215f), 0.034f, 0.034f, 8, 0.006f);
            // Slightly thicker than the dark cell (0.0355 against 0.034) so that it shows outside
            // it, and shorter, leaving 0.060 dark at both ends.
            m.Bar(Glow, new(side * 0.205f, 0.175f, -0.215f), new(side * 0.205f, 0.295f, -0.215f), 0.0355f, 0.0355f, 8, 0);
        }
        m.Bar(Dark, new(-0.115f, 0.385f, -0.22f), new(-0.125f, 0.455f, -0.225f), 0.016f, 0.014f, 8, 0.003f);
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        m.Loft(Cloth, 8, 0, new(0.080f, 0.330f, 0.234f, 0, 0, 0.34f), new(0.130f, 0.326f, 0.230f, 0, 0, 0.34f));
        m.Loft(Cloth, 8, 0.008f, new(0.032f, 0.345f, 0.245f, 0, 0, 0.34f), new(-0.085f, 0.400f, 0.300f, 0, 0, 0.34f));
        Pouch(m, Accent, Plate, -0.198f, -0.020f, 0.010f, 0.110f, 0.110f, 0.050f, -86);
    }
    protected override void Tails(MeshBuilder m)
    {
        // Bone comes before the shapes that belong to it, and those start near the origin, not at
        // the height of the pack.
        m.Bone("Aerial", new(0, 2.4f, -0.9f));
        m.Bar(Dark, new(0, -0.010f, 0), new(-0.035f, 0.440f, -0.030f), 0.0070f, 0.0045f, 6, 0);
        m.Ball(Accent, -0.036f, 0.445f, -0.030f, 0.034f, 0.034f, 0.034f, 8, 4);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bone(side > 0 ? "TailRight" : "TailLeft", new(side * 0.55f, 0.60f, -0.9f)).Push(0, 0, 0, 180 + side * 5);
            Panel(m, Cloth, Accent, 0.150f, 0.500f, 0.05f, 1.2f);
            m.Pop();
        }
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        m.Loft(Plate, 10, 0.014f, new(-0.092f, 0.132f, 0.150f, 0.018f), new(0.030f, 0.150f, 0.165f, 0.010f), new(0.066f, 0.100f, 0.110f));
        Band(m, Accent, -0.142f, 0.026f, 0.136f, 0.145f);
        // Only the arm with a positive side gets the cross. Its two bars differ in depth by 0.001,
        // so their front faces do not share a plane where they cross.
        if (side > 0) m.Push(0.098f, -0.025f, 0, 90).Box(Accent, 0, 0, 0, 0.016f, 0.052f, 0.008f, 0.002f).Box(Accent, 0, 0, 0, 0.052f, 0.016f, 0.007f, 0.002f).Pop();
    }
    /// <summary>The coat's skirts go with the legs.</summary>
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        Skirt(m, Cloth, Accent, 0.440f, bottom: 0.150f);
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        Band(m, Accent, -0.242f, 0.012f, 0.146f, 0.158f, -0.006f);
    }

    protected override void HeadGear(MeshBuilder m)
    {
        Skull(m, "#2B2320");
        if (!m.Coarse) Eyes(m, "#2B2320", new Paint("#6B4A2A", 0.8f), lean: -5);
        // mask in folds
        m.Loft(Plate, 14, 0.008f, new(0.018f, 0.100f, 0.100f, 0, 0.050f), new(0.050f, 0.142f, 0.160f, 0, 0.030f), new(0.102f, 0.156f, 0.172f, 0, 0.032f));
        // Each fold is a thin ring a little wider than the mask at its height, 0.146 against 0.142
        // at 0.050; a narrower one would vanish inside it.
        if (!m.Coarse) for (int i = 0; i < 2; i++) m.Loft(Plate.Lit(-0.12f), 14, 0, new(0.050f + i * 0.022f, 0.146f + i * 0.006f, 0.164f + i * 0.005f, 0, 0.031f), new(0.055f + i * 0.022f, 0.147f + i * 0.006f, 0.166f + i * 0.005f, 0, 0.031f));
        // hood
        m.Loft(Cloth, 8, 0.012f, new(-0.030f, 0.215f, 0.190f, 0, -0.020f, 0.26f), new(0.050f, 0.226f, 0.205f, 0, -0.040f, 0.26f), new(0.14f, 0.246f, 0.220f, 0, -0.036f, 0.26f), new(0.215f, 0.244f, 0.262f, 0, -0.014f, 0.28f), new(0.275f, 0.186f, 0.215f, 0, -0.018f, 0.34f), new(0.302f, 0.090f, 0.120f, 0, -0.024f, 0.36f));
        Arch(m, Cloth.Lit(0.12f), 0.062f, 0.092f, 0.012f, [(0.088f, -0.012f), (0.115f, 0.050f), (0.122f, 0.150f), (0.106f, 0.215f), (0.056f, 0.250f)], [(0.060f, -0.004f), (0.083f, 0.050f), (0.086f, 0.130f), (0.074f, 0.162f), (0.040f, 0.172f)]);
        // a band with a lamp
        m.Loft(Accent, 8, 0.003f, new(0.205f, 0.253f, 0.272f, 0, -0.014f, 0.28f), new(0.228f, 0.246f, 0.266f, 0, -0.014f, 0.29f));
        // The lit box reaches 0.014 + 0.007 = 0.021 forward and its dark housing 0.017, so the
        // lamp stands out by 0.004.
        m.Push(0, 0.214f, 0.128f, 0, -6).Box(Dark, 0, 0, 0, 0.072f, 0.050f, 0.034f, 0.010f).Box(Glow, 0, 0, 0.014f, 0.046f, 0.026f, 0.014f, 0.005f).Pop();
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        m.Push(0, -0.175f, 0.060f, 0, 4).Box(Accent, 0, 0, 0, 0.018f, 0.056f, 0.010f, 0.003f).Box(Accent, 0, 0, 0, 0.056f, 0.018f, 0.009f, 0.003f).Pop();
    }
}
