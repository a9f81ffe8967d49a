/*
 * Builds a slim, hooded character's mesh on top of the body that Figure draws, with a scarf, belt,
 * back tube and eyepiece. Unlike a closed helmet, the hood leaves part of a face to be seen, so
 * HeadGear builds up from skull and eyes to mouth cloth, hood and glass. The scarf's wraps belong
 * to the chest, but its tails have bones of their own; Body draws them, while Bust does not. The
 * gear's sizes are fixed and do not follow Width.
 */
namespace Grimwall;

/// <summary>Model of the scout: slim, with a pointed hood, an eyepiece and a scarf with two loose tails.</summary>
public sealed class Emma : Figure
{
    protected override Paint Cloth => Coat(1, "#6B4E8F", 0.08f, 0.18f);
    protected override Paint Trousers => Coat(2, "#3B3550", 0.06f, 0.16f);
    protected override Paint Plate => Coat(3, "#B79BE0", 0.36f);
    protected override Paint Dark => Coat(4, "#26232F", 0.20f);
    protected override Paint Accent => Coat(5, "#C77DFF", 0.38f);
    protected override Paint Glove => Coat(7, "#D9A27C", 0.12f, 0.18f);
    protected override Paint Skin => new("#E3B08C", 0.12f, 0, 0.10f);
    private static readonly Paint Glow = new("#E6C3FF", 1, 0.85f, 0);
    /// <summary>
    /// Narrows the base's body, and in Bust brings the arms in to 0.218 * 0.86 = 0.187 from the
    /// middle.
    /// </summary>
    protected override float Width => 0.86f;

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        m.Loft(Dark.Lit(0.07f), 8, 0.010f, new(-0.005f, 0.262f, 0.190f, 0, 0, 0.36f), new(0.070f, 0.268f, 0.196f, 0, 0, 0.36f), new(0.185f, 0.322f, 0.232f, 0, 0.002f, 0.36f));
        // Each clasp sits 0.006 further forward than the one below, because the bodice behind it
        // grows deeper towards the top.
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Box(Plate, 0, 0.020f + i * 0.042f, 0.100f + i * 0.006f, 0.066f - i * 0.004f, 0.010f, 0.012f, 0.003f);
        // belt with cartridges across the chest
        m.Push(0.010f, 0.235f, 0.116f, 0, -2, -40).Box(Dark, 0, 0, 0, 0.042f, 0.400f, 0.020f, 0.006f);
        // Drawn under the belt's slanting push, so y runs along the belt: five cartridges from
        // -0.130 to 0.094, each 0.040 long with 0.016 between them.
        for (int i = 0; i < 5; i++) m.Box(Plate, 0, -0.130f + i * 0.056f, 0.012f, 0.030f, 0.040f, 0.022f, 0.006f);
        m.Pop();
        // mantle
        m.Loft(Cloth.Lit(-0.08f), 12, 0.010f, new(0.330f, 0.435f, 0.290f, 0, -0.002f), new(0.415f, 0.395f, 0.270f, 0, -0.002f), new(0.480f, 0.220f, 0.200f));
        // Slightly wider than the mantle and reaching 0.008 below it, so the trim wraps the lower
        // edge.
        m.Loft(Accent, 12, 0.003f, new(0.322f, 0.441f, 0.295f, 0, -0.002f), new(0.340f, 0.438f, 0.292f, 0, -0.002f));
        // scarf with its knot behind
        m.Loft(Accent, 12, 0.014f, new(0.430f, 0.240f, 0.225f, 0, 0.002f), new(0.472f, 0.275f, 0.255f, 0, 0.004f), new(0.520f, 0.205f, 0.205f, 0, 0.004f));
        m.Push(0, 0.478f, 0.006f, 0, -8, 6).Loft(Accent.Lit(-0.14f), 12, 0.010f, new(-0.008f, 0.250f, 0.240f), new(0.016f, 0.268f, 0.252f), new(0.044f, 0.200f, 0.205f)).Pop();
        m.Push(-0.030f, 0.460f, -0.132f, 10, 0, 12).Box(Accent.Lit(0.10f), 0, 0, 0, 0.070f, 0.060f, 0.046f, 0.014f).Pop();
        // a long glass in its tube on the back
        m.Push(0.045f, 0.220f, -0.160f, 0, 0, -26);
        m.Bar(Dark.Lit(0.10f), new(0, -0.24f, 0), new(0, 0.26f, 0), 0.040f, 0.040f, 10, 0.008f);
        m.Bar(Plate, new(0, 0.25f, 0), new(0, 0.315f, 0), 0.045f, 0.045f, 10, 0.008f);
        m.Bar(Accent, new(0, 0.15f, 0), new(0, 0.18f, 0), 0.0425f, 0.0425f, 10, 0.002f);
        m.Bar(Accent, new(0, -0.14f, 0), new(0, -0.11f, 0), 0.0425f, 0.0425f, 10, 0.002f);
        m.Pop();
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        Pouch(m, Dark.Lit(0.10f), Accent, -0.145f, 0.000f, 0.050f, 0.070f, 0.090f, 0.040f, -62);
        Pouch(m, Dark.Lit(0.10f), Accent, 0.070f, 0.006f, -0.120f, 0.090f, 0.080f, 0.042f, 172);
    }
    /// <summary>
    /// Replaces an empty method, so there is no base to call. Each tail is two bones, an upper and
    /// an end piece, which lets it bend in the middle. The names are what the template hangs them
    /// by, so a change here must be made there too.
    /// </summary>
    protected override void Tails(MeshBuilder m)
    {
        for (int i = 0; i < 2; i++)
        {
            Paint cloth = Accent.Lit(i == 0 ? -0.08f : -0.26f);
            m.Bone(i == 0 ? "TailRight" : "TailLeft", new(i * 0.5f - 0.25f, 2.1f, -0.9f));
            m.Loft(cloth, 8, 0, new(0.020f, 0.060f, 0.022f, 0, 0, 0.4f), new(-0.080f, 0.098f, 0.018f, 0, 0.008f, 0.4f), new(-0.200f, 0.116f, 0.014f, 0, -0.008f, 0.4f), new(-0.312f, 0.120f, 0.013f, 0, 0, 0.4f));
            m.Bone(i == 0 ? "TailRightEnd" : "TailLeftEnd", new(i * 0.5f - 0.25f, 1.5f, -0.9f));
            // Starts 0.020 above its own bone and is slimmer there than the upper piece's end, so
            // it tucks inside and hides the joint.
            m.Loft(cloth, 8, 0, new(0.020f, 0.100f, 0.008f, 0, 0, 0.4f), new(-0.040f, 0.115f, 0.010f, 0, 0.003f, 0.4f), new(-0.130f, 0.112f, 0.013f, 0, 0.010f, 0.4f), new(-0.270f, 0.092f, 0.012f, 0, -0.006f, 0.4f), new(-0.330f, 0.030f, 0.010f, 0.020f, -0.006f, 0.4f));
            m.Loft(Plate, 8, 0, new(-0.205f, 0.106f, 0.018f, 0, 0.002f, 0.4f), new(-0.228f, 0.102f, 0.018f, 0, 0, 0.4f));
        }
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        Band(m, Accent, -0.150f, 0.024f, 0.122f, 0.132f);
    }
    protected override void Forearm(MeshBuilder m, float side)
    {
        base.Forearm(m, side);
        m.Loft(Dark.Lit(0.08f), 8, 0.006f, new(-0.055f, 0.112f, 0.118f, 0, 0, 0.42f), new(-0.215f, 0.092f, 0.096f, 0, 0, 0.42f));
        // The bracer narrows by 0.020 over 0.160, which is 0.006 for each step of 0.048; the bands
        // shrink by the same and so stand out evenly.
        for (int i = 0; i < 3; i++) Band(m, Plate, -0.080f - i * 0.048f, 0.014f, 0.115f - i * 0.006f, 0.120f - i * 0.007f);
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        // The legs differ: the left gets one band and leaves, and only the right goes on to the
        // straps and the sheath. The base call comes before this, so both have their trousers.
        if (side < 0) { Band(m, Accent, -0.235f, 0.018f, 0.168f, 0.182f); return; }
        Band(m, Dark, -0.130f, 0.018f, 0.180f, 0.196f);
        Band(m, Dark, -0.245f, 0.018f, 0.166f, 0.180f);
        m.Push(0.096f, -0.185f, 0.010f, 90, 0, 4).Box(Dark, 0, 0, 0, 0.052f, 0.165f, 0.028f, 0.008f).Box(Plate, 0, 0.105f, 0.002f, 0.024f, 0.070f, 0.022f, 0.006f).Pop();
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        m.Loft(Plate.Lit(-0.06f), 8, 0.010f, new(-0.105f, 0.148f, 0.166f, 0, -0.008f, 0.4f), new(-0.262f, 0.128f, 0.140f, 0, -0.005f, 0.4f));
        for (int i = 0; i < 2; i++) Band(m, Dark, -0.145f - i * 0.070f, 0.014f, 0.146f - i * 0.008f, 0.164f - i * 0.012f, -0.007f);
    }

    protected override void HeadGear(MeshBuilder m)
    {
        Paint hair = new("#5A2F4E", 0.34f, 0, 0.20f);
        // In a coarse build Skull puts in two dark boxes for eyes, which is why the detailed eyes
        // below are skipped then. Face is not used, since its mouth and stubble would lie under
        // the cloth.
        Skull(m, hair);
        if (!m.Coarse)
        {
            Eyes(m, hair, new Paint("#8E5BD0", 0.9f), lean: 14, fine: true);
            // Added after Eyes has closed its lid shapes, so the lashes are not part of what moves
            // in a blink.
            for (int side = -1; side <= 1; side += 2) m.Push(side * 0.040f, 0.1365f, 0.103f, 0, 0, side * 12).Box(Ink, 0, 0, 0, 0.042f, 0.006f, 0.010f, 0).Pop();     // lashes
            for (int i = 0; i < 3; i++) m.Push(0.030f - i * 0.036f, 0.176f - i * 0.006f, 0.098f, 0, 0, 24 + i * 14).Box(hair.Lit(i * 0.05f), 0, 0, 0, 0.060f, 0.034f, 0.022f, 0.006f).Pop();
            for (int side = -1; side <= 1; side += 2) m.Push(side * 0.070f, 0.112f, 0.088f, side * 30, 0, side * 5).Box(hair, 0, 0, 0, 0.022f, 0.120f, 0.020f, 0.006f).Pop();
        }
        // cloth before the mouth
        m.Loft(Dark.Lit(0.16f), 14, 0.010f, new(0.010f, 0.112f, 0.110f, 0, 0.045f), new(0.055f, 0.148f, 0.164f, 0, 0.028f), new(0.104f, 0.158f, 0.176f, 0, 0.028f));
        m.Push(0, 0.070f, 0.030f, 0, 5).Loft(Dark.Lit(0.24f), 14, 0.004f, new(0, 0.156f, 0.172f), new(0.016f, 0.159f, 0.176f)).Pop();
        // hood with its point bent back
        m.Loft(Cloth, 8, 0.010f, new(-0.040f, 0.236f, 0.200f, 0, -0.018f, 0.30f), new(0.030f, 0.218f, 0.170f, 0, -0.024f, 0.28f), new(0.12f, 0.238f, 0.204f, 0, -0.036f, 0.27f), new(0.20f, 0.226f, 0.240f, 0, -0.030f, 0.30f), new(0.262f, 0.166f, 0.210f, 0, -0.038f, 0.36f), new(0.312f, 0.104f, 0.150f, 0, -0.070f, 0.38f), new(0.356f, 0.054f, 0.084f, 0, -0.118f, 0.38f), new(0.384f, 0.014f, 0.024f, 0, -0.172f, 0.38f));
        // The lists give the right half only, from below up to a point at x 0. Arch mirrors the
        // points with x above 0, so six and six become 11 outer and 11 inner ones, and the peak is
        // not doubled. Without that last point the top would be cut flat.
        Arch(m, Cloth.Lit(0.06f), 0.066f, 0.110f, 0.011f, [(0.088f, -0.030f), (0.114f, 0.040f), (0.119f, 0.140f), (0.096f, 0.218f), (0.050f, 0.268f), (0, 0.296f)], [(0.060f, -0.020f), (0.082f, 0.040f), (0.085f, 0.125f), (0.070f, 0.168f), (0.036f, 0.196f), (0, 0.210f)]);
        // A strip about 0.010 wide, set within the rim's edges; its front lies at 0.1245 against
        // the rim's 0.121, so it shows as a raised line.
        Arch(m, Accent, 0.1205f, 0.008f, 0, [(0.080f, -0.020f), (0.103f, 0.040f), (0.107f, 0.136f), (0.086f, 0.204f), (0.044f, 0.248f), (0, 0.274f)], [(0.070f, -0.020f), (0.091f, 0.040f), (0.094f, 0.131f), (0.075f, 0.191f), (0.039f, 0.230f), (0, 0.252f)]);
        // the glass that sees through walls
        m.Bar(Dark, new(0.039f, 0.126f, 0.088f), new(0.042f, 0.127f, 0.126f), 0.031f, 0.029f, 10, 0.005f);
        // Ends 0.003 in front of the dark tube and is narrower, so the tube remains as a rim. It
        // sits before one eye only, at x 0.042.
        m.Bar(Glow, new(0.042f, 0.127f, 0.118f), new(0.0425f, 0.127f, 0.129f), 0.020f, 0.020f, 10, 0.002f);
        m.Bar(Plate, new(0.066f, 0.132f, 0.098f), new(0.112f, 0.150f, 0.070f), 0.010f, 0.010f, 6, 0);
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        // Uses 14 sides like the base's sleeve, so the facets line up, and widens by 0.006 a ring
        // to keep up with the cloth.
        for (int i = 0; i < 3; i++) m.Loft(Plate, 14, 0.002f, new(-0.128f - i * 0.036f, 0.1195f + i * 0.006f, 0.1175f + i * 0.006f), new(-0.143f - i * 0.036f, 0.1215f + i * 0.006f, 0.1195f + i * 0.006f));
    }
}
