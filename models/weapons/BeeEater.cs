/*
 * Builds the gun bone by bone: shapes belong to the bone named last, so the order of the blocks
 * matters, and Cap, which names its own, ends the Stock block. The magazine lies along the top,
 * between two iron posts that belong to the Frame. These posts carry the sights high enough to
 * look over it. Stripes, slots and lettering stand slightly out of the plates they decorate, so a
 * change of a plate's thickness must be carried over to them.
 */
namespace Grimwall;

/// <summary>Model of the Bee-eater, a firearm with a top-mounted magazine of sixty rounds.</summary>
public sealed class BeeEater : Firearm
{
    protected override Paint Enamel => new("#BF5F3C", 0.38f) { Slot = 1 };
    protected override Paint Band => new("#2FB7A6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Enamel, 0.052f, 0.007f, 0, (-0.108f, 0.010f), (0.130f, 0.004f), (0.230f, 0.008f), (0.290f, 0.034f), (0.290f, 0.062f), (0.262f, 0.074f), (-0.108f, 0.074f));
        m.Plate(Iron, 0.042f, 0.003f, 0, (-0.080f, -0.012f), (0.120f, -0.012f), (0.140f, 0.016f), (-0.095f, 0.016f));
        // Both stripes lean 20 mm ahead from bottom to top, and reach slightly beyond the enamel's
        // edges so that they seem to wrap it.
        m.Plate(Band, 0.0535f, 0.001f, 0, (0.190f, 0.0055f), (0.208f, 0.0065f), (0.228f, 0.0745f), (0.210f, 0.0745f));
        m.Plate(Band, 0.0535f, 0.001f, 0, (0.216f, 0.0070f), (0.222f, 0.0072f), (0.242f, 0.0745f), (0.236f, 0.0745f));
        m.Plate(Rubber, 0.036f, 0.006f, 0, (0.130f, 0.008f), (0.188f, 0.008f), (0.196f, -0.058f), (0.180f, -0.070f), (0.160f, -0.066f), (0.150f, -0.016f));      // a second grip
        // The last number is the distance from the middle: 26.7 mm, just outside the enamel's 26
        // mm. Any less than that would bury the digits.
        Sign(m, Iron, "60", 0.026f, -0.010f, 0.026f, 0.0267f);
        Tube(m, Iron, 0.282f, 0.370f, 0.0200f, 0.046f, 10);
        for (int i = 0; i < 3; i++) Tube(m, Steel, 0.300f + i * 0.020f, 0.309f + i * 0.020f, 0.0225f, 0.046f, 10);
        Bore(m, 0.370f, 0.046f, 0.0085f);
        // The bed ends at 0.082, 2 mm below the magazine.
        m.Plate(Iron, 0.038f, 0.003f, 0, (-0.098f, 0.070f), (0.060f, 0.070f), (0.052f, 0.082f), (-0.090f, 0.082f));
        m.Plate(Iron, 0.036f, 0.003f, 0, (0.232f, 0.070f), (0.284f, 0.060f), (0.278f, 0.112f), (0.248f, 0.118f));
        m.Plate(Iron, 0.030f, 0.003f, 0, (-0.112f, 0.066f), (-0.088f, 0.066f), (-0.090f, 0.117f), (-0.109f, 0.117f));
        Grip(m);
        Trigger(m, 0.042f, 0, 0.052f);
        Screw(m, -0.070f, 0.002f, 0.0225f, 0.004f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        m.Bar(Steel, At(0.110f, 0.054f, -0.020f), At(0.110f, 0.056f, -0.048f), 0.0055f, 0.0070f, 8, 0.0015f);
        m.Box(Steel, 0, 0.054f, 0.090f, 0.0535f, 0.008f, 0.050f, 0.001f);
        // The vector points up, where weapons fed from below have -0.40.
        m.Bone("Magazine", new(0, 0.40f, 0));
        m.Plate(new Paint("#F5B93A", 0.75f, 0.12f, 0.35f), 0.044f, 0.005f, 0, (-0.080f, 0.084f), (0.226f, 0.084f), (0.240f, 0.098f), (0.236f, 0.116f), (-0.080f, 0.116f));
        // Twelve rounds stand for the whole load, from -0.055 to 0.2035 ahead. They reach 22.8 mm
        // to each side, 0.8 mm out of the amber plate, and so show without its being transparent.
        for (int i = 0; i < 12 && !m.Coarse; i++) m.Bar(new Paint("#8F5A1E", 0.5f), At(-0.055f + i * 0.0235f, 0.1005f, 0.0228f), At(-0.055f + i * 0.0235f, 0.1005f, -0.0228f), 0.0092f, 0.0092f, 6, 0.0005f);
        m.Box(Iron, 0, 0.100f, -0.077f, 0.047f, 0.036f, 0.018f, 0.003f);
        m.Box(Iron, 0, 0.100f, 0.070f, 0.0465f, 0.035f, 0.012f, 0.002f);
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.038f, 0.007f, 0, (-0.104f, 0.012f), (-0.104f, 0.070f), (-0.250f, 0.070f), (-0.262f, -0.046f), (-0.226f, -0.048f), (-0.170f, 0.008f));
        m.Plate(Pit, 0.0395f, 0.002f, 0, (-0.150f, 0.030f), (-0.150f, 0.052f), (-0.232f, 0.052f), (-0.236f, -0.008f), (-0.222f, -0.010f), (-0.190f, 0.028f));
        m.Plate(Rubber, 0.042f, 0.005f, 0, (-0.246f, 0.076f), (-0.270f, 0.072f), (-0.282f, -0.052f), (-0.258f, -0.054f));
        Cap(m, -0.104f, 0.018f, 0.070f, 0.046f);
        m.Bone("Sights", new(0, 0.02f, 0));
        m.Box(Iron, 0, 0.119f, 0.262f, 0.016f, 0.010f, 0.024f, 0.002f);
        // The bead is seen at 0.118 + 0.0345 = 0.1525 and the ring's centre lies at 0.116 + 0.036
        // = 0.152, so the two line up about 36 mm above the magazine.
        Bead(m, 0.262f, 0.118f);
        Peep(m, -0.099f, 0.116f);
    }
}
