/*
 * Builds the recruit's body by adding clothing and kit to a MeshBuilder, in overrides of Figure
 * for the separate body parts. All of them except HeadGear start with the base version, so the kit
 * lies over the basic shape; HeadGear starts from Face instead. Parts are layered by small steps
 * in depth, often a few thousandths, so moving one usually means moving those that rest on it.
 * Push and Pop bracket parts that share a position and tilt, and m.Coarse drops some fine details.
 */
namespace Grimwall;

/// <summary>Steady all-rounder: round helmet with goggles, scarf, vest, pack with a bed roll.</summary>
public sealed class Recruit : Figure
{
    protected override Paint Cloth => Coat(1, "#B9A67E", 0.06f, 0.12f);
    protected override Paint Trousers => Coat(2, "#7E7A5C", 0.06f, 0.12f);
    protected override Paint Plate => Coat(3, "#E9DFC8", 0.38f);
    protected override Paint Dark => Coat(4, "#39424A", 0.20f);
    protected override Paint Accent => Coat(5, "#FFC931", 0.35f);
    protected override Paint Glove => Coat(7, "#A5663A", 0.20f, 0.26f);
    private static Paint Sage => Coat(6, "#5E6E58", 0.10f, 0.15f);
    /// <summary>
    /// Passes the same first argument to Coat as Cloth does, but with its own colour.
    /// </summary>
    private static Paint Scarf => Coat(1, "#D08A2E", 0.03f, 0.15f);

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        Vest(m, Sage);
        // The square of i sets both outer pouches back equally: for i = -1 and 1, z is 0.155 and
        // the yaw is -9 or 9, while the middle one stays at 0.160 and faces straight ahead.
        for (int i = -1; i <= 1; i++) Pouch(m, Sage, Accent, i * 0.105f, 0.115f, 0.160f - i * i * 0.005f, yaw: i * 9);
        m.Box(Sage.Lit(-0.14f), 0, 0.186f, 0.146f, 0.31f, 0.016f, 0.016f, 0.004f);
        m.Box(Accent, -0.100f, 0.325f, 0.158f, 0.085f, 0.030f, 0.014f, 0.004f);
        m.Box(Sage.Lit(-0.16f), -0.096f, 0.262f, 0.155f, 0.104f, 0.066f, 0.016f, 0.006f);
        m.Box(Dark, 0.110f, 0.305f, 0.166f, 0.054f, 0.100f, 0.036f, 0.008f);        // radio
        // The radio's front lies at 0.166 + 0.018 = 0.184. This panel and the glass below it, both
        // 0.004 deep and centred at 0.186, rest exactly on that face.
        m.Box(Dark.Lit(0.25f), 0.110f, 0.285f, 0.186f, 0.036f, 0.030f, 0.004f, 0.002f);
        m.Box(Glass, 0.110f, 0.325f, 0.186f, 0.030f, 0.014f, 0.004f, 0.001f);
        m.Bar(Dark, new(0.127f, 0.35f, 0.166f), new(0.137f, 0.50f, 0.15f), 0.0050f, 0.0035f, 6);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Push(side * 0.128f, 0.440f, 0, 0, 0, side * -20);
            m.Box(Sage.Lit(0.06f), 0, 0, 0, 0.080f, 0.034f, 0.27f, 0.012f);
            m.Box(Dark, 0, 0.010f, 0.085f, 0.050f, 0.024f, 0.022f, 0.004f);
            m.Pop();
        }
        // pack and bed roll
        m.Loft(Sage.Lit(-0.15f), 8, 0.022f, new(0.08f, 0.27f, 0.15f, 0, -0.195f, 0.4f), new(0.36f, 0.27f, 0.16f, 0, -0.20f, 0.4f), new(0.43f, 0.22f, 0.11f, 0, -0.19f, 0.4f));
        // A yaw of 180 turns the pouch to face backwards; the side pouches below use 90 and -90 to
        // face outwards.
        Pouch(m, Sage, Accent, 0, 0.185f, -0.285f, 0.19f, 0.15f, 0.045f, 180);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Dark, side * 0.092f, 0.245f, -0.277f, 0.020f, 0.34f, 0.012f, 0.003f);
            Pouch(m, Sage, Dark, side * 0.150f, 0.17f, -0.195f, 0.09f, 0.13f, 0.040f, side * 90);
        }
        m.Bar(new Paint("#D9C6A0", 0.05f), new(-0.19f, 0.480f, -0.20f), new(0.19f, 0.480f, -0.20f), 0.056f, 0.056f, 12, 0.012f);
        // The end discs reach x 0.195, just past the roll's end at 0.190, so they are visible from
        // the side.
        if (!m.Coarse) for (int side = -1; side <= 1; side += 2) m.Bar(new Paint("#B79F74", 0.05f), new(side * 0.186f, 0.480f, -0.20f), new(side * 0.195f, 0.480f, -0.20f), 0.034f, 0.030f, 10, 0.004f);
        // Straps must be thicker than the roll to show: 0.0585 against 0.056.
        for (int side = -1; side <= 1; side += 2) m.Bar(Dark, new(side * 0.085f, 0.480f, -0.20f), new(side * 0.105f, 0.480f, -0.20f), 0.0585f, 0.0585f, 12, 0.004f);
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        Pouch(m, Sage, Accent, -0.178f, 0.005f, 0.035f, 0.085f, 0.105f, 0.046f, -78);
        Pouch(m, Sage, Accent, -0.105f, 0.010f, -0.128f, 0.095f, 0.090f, 0.046f, 200);
        // The turn of 160 mirrors the 200 of the pouch beside it, each 20 away from straight back.
        m.Push(0.100f, -0.002f, -0.135f, 160);        // canteen
        m.Loft(Trousers.Lit(-0.1f), 10, 0.010f, new(-0.055f, 0.100f, 0.055f), new(0.035f, 0.100f, 0.058f), new(0.055f, 0.045f, 0.040f));
        m.Bar(Dark, new(0, 0.052f, 0), new(0, 0.078f, 0), 0.016f, 0.016f, 8);
        m.Pop();
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        // Neither the offset nor the tilt is multiplied by side, so both arms receive the same
        // numbers here, unlike the mirrored pairs in Chest.
        m.Push(0.030f, -0.055f, 0, 0, 0, 8);
        m.Box(Plate, 0.018f, 0, 0, 0.050f, 0.125f, 0.135f, 0.020f);
        // The plate's outer face is at 0.018 + 0.025 = 0.043, and the stripe reaches 0.0465, so it
        // stands out by 0.0035.
        m.Box(Accent, 0.0435f, -0.012f, 0, 0.006f, 0.020f, 0.095f, 0.002f);
        if (side < 0) m.Box(Sage, 0.0435f, 0.022f, 0, 0.006f, 0.030f, 0.050f, 0.002f);
        m.Pop();
        Band(m, Dark, -0.098f, 0.014f, 0.146f, 0.156f);
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        // The early return keeps the bands below off this leg, which carries only a flatter pouch.
        if (side < 0) { Pouch(m, Trousers, Dark, 0.100f, -0.22f, 0, 0.120f, 0.140f, 0.030f, 90); return; }
        Pouch(m, Sage, Accent, 0.108f, -0.16f, 0, 0.115f, 0.135f, 0.045f, 90);
        Band(m, Dark, -0.215f, 0.016f, 0.206f, 0.220f);
        Band(m, Dark, -0.120f, 0.016f, 0.214f, 0.230f);
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        Band(m, Accent, -0.2425f, 0.012f, 0.152f, 0.164f, -0.006f);
    }

    protected override void HeadGear(MeshBuilder m)
    {
        Face(m, "#5B3C28", new Paint("#3E7C74", 0.8f));
        // Raises the whole helmet and goggles by 0.020 until the matching Pop, so the rim's 0.142
        // ends up at 0.162. A part moved out of this stretch would drop by that much.
        m.Push(0, 0.020f, 0);
        m.Loft(Plate, 14, 0.008f, new(0.150f, 0.245f, 0.285f, 0, -0.004f), new(0.205f, 0.246f, 0.285f, 0, -0.004f), new(0.262f, 0.215f, 0.250f, 0, -0.006f), new(0.298f, 0.135f, 0.165f, 0, -0.008f), new(0.310f, 0.05f, 0.06f, 0, -0.008f));
        m.Loft(Plate.Lit(-0.18f), 14, 0.005f, new(0.142f, 0.262f, 0.312f, 0, 0.002f), new(0.160f, 0.258f, 0.305f, 0, 0.002f));
        m.Loft(Accent, 14, 0.003f, new(0.170f, 0.250f, 0.290f, 0, -0.004f), new(0.182f, 0.250f, 0.290f, 0, -0.004f));
        // goggles with their strap, pushed up
        m.Loft(Dark, 14, 0.003f, new(0.206f, 0.254f, 0.293f, 0, -0.004f), new(0.234f, 0.243f, 0.281f, 0, -0.005f));
        // The goggles are stacked forwards: this frame ends at z 0.160, the lighter one at 0.165
        // and the lenses at 0.169. Thinning or moving one layer can bury the next.
        m.Box(Dark, 0, 0.222f, 0.140f, 0.176f, 0.066f, 0.040f, 0.016f);
        m.Box(Dark.Lit(0.16f), 0, 0.222f, 0.152f, 0.160f, 0.052f, 0.026f, 0.012f);
        for (int side = -1; side <= 1; side += 2) m.Box(Glass, side * 0.036f, 0.222f, 0.160f, 0.066f, 0.038f, 0.018f, 0.008f);
        if (!m.Coarse)
        {
            // The glints are shifted, not mirrored: each sits 0.006 to the negative side of its
            // lens centre (0.036 to 0.030, -0.036 to -0.042) with the same tilt, as if lit from
            // one direction. Their z of 0.1697 keeps them just proud of the glass.
            m.Push(0.030f, 0.228f, 0.1697f, 0, 0, -32).Box(new Paint("#BFF2E6", 0.5f, 0.5f), 0, 0, 0, 0.006f, 0.026f, 0.002f, 0).Pop();
            m.Push(-0.042f, 0.228f, 0.1697f, 0, 0, -32).Box(new Paint("#BFF2E6", 0.5f, 0.5f), 0, 0, 0, 0.006f, 0.026f, 0.002f, 0).Pop();
            m.Box(Plate.Lit(-0.12f), 0, 0.296f, -0.010f, 0.040f, 0.014f, 0.17f, 0.005f);
            for (int side = -1; side <= 1; side += 2) m.Bar(Dark, new(side * 0.112f, 0.19f, -0.05f), new(side * 0.120f, 0.19f, -0.05f), 0.009f, 0.009f, 8, 0.002f);
        }
        m.Pop();
        for (int side = -1; side <= 1; side += 2)
        {
            // Back in head coordinates after the Pop, so these heights do not include the helmet's
            // 0.020.
            m.Bar(Dark, new(side * 0.130f, 0.122f, -0.010f), new(side * 0.095f, 0.122f, -0.010f), 0.040f, 0.042f, 10);
            m.Bar(Accent, new(side * 0.134f, 0.122f, -0.010f), new(side * 0.128f, 0.122f, -0.010f), 0.020f, 0.022f, 8, 0.002f);
            m.Push(side * 0.086f, 0.068f, 0.046f, 0, 20, side * 12).Box(Dark, 0, 0, 0, 0.010f, 0.115f, 0.018f, 0.003f).Pop();        // chin strap
        }
        m.Bar(Dark, new(-0.118f, 0.105f, 0.020f), new(-0.062f, 0.058f, 0.112f), 0.0045f, 0.0045f, 6);
        // Covers the end of the thin bar above, so the two positions have to move together. Only
        // the negative side has this pair.
        m.Ball(Dark, -0.058f, 0.056f, 0.114f, 0.018f, 0.016f, 0.022f, 8, 4);
        // scarf in two turns with a knot
        m.Loft(Scarf, 12, 0.012f, new(-0.030f, 0.205f, 0.205f, 0, 0.002f), new(0.005f, 0.236f, 0.246f, 0, 0.010f), new(0.040f, 0.196f, 0.212f, 0, 0.012f));
        // With the lift of 0.028 this turn spans about 0.018 to 0.074 and overlaps the first,
        // which ends at 0.040, so no gap opens between them.
        m.Push(0, 0.028f, 0.006f, 0, -7, 5).Loft(Scarf.Lit(0.07f), 12, 0.012f, new(-0.010f, 0.206f, 0.214f), new(0.018f, 0.226f, 0.238f, 0, 0.004f), new(0.046f, 0.178f, 0.198f, 0, 0.004f)).Pop();
        // The knot and its hanging end share one Push, so they tilt as one piece. The end's top at
        // -0.0135 lies above the knot's bottom at -0.022, which keeps them joined.
        m.Push(0.062f, -0.012f, 0.108f, 24, 8, -14).Box(Scarf.Lit(0.12f), 0, 0, 0, 0.048f, 0.044f, 0.036f, 0.010f).Box(Scarf.Lit(-0.04f), 0.012f, -0.056f, 0, 0.040f, 0.085f, 0.014f, 0.005f).Pop();
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        m.Push(0, -0.148f, 0.060f, 0, 4);       // a patch with the yard's sign
        // The two light bars reach 0.007 forward against the patch's 0.005, leaving the sign
        // raised by 0.002.
        m.Box(Sage, 0, 0, 0, 0.062f, 0.048f, 0.010f, 0.003f).Box(Plate, 0, 0, 0.005f, 0.012f, 0.030f, 0.004f, 0.001f).Box(Plate, 0, 0, 0.005f, 0.030f, 0.012f, 0.004f, 0.001f);
        m.Pop();
    }
}
