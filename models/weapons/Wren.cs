/*
 * Builds the mesh as a sequence of bones, each followed by the parts that move with it. Body calls
 * shared helpers for common pieces such as grip, trigger and rail, and places the rest by hand.
 * The order of the Bone calls therefore decides what belongs together, and widths decide which
 * layer shows. Only the slots cut in the barrel depend on Coarse here.
 */
namespace Grimwall;

/// <summary>Model of the Wren, a short, fast close-range firearm with an upturned rear.</summary>
public sealed class Wren : Firearm
{
    protected override Paint Enamel => new("#7DB487", 0.38f) { Slot = 1 };
    protected override Paint Band => new("#F4EBD6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Enamel, 0.050f, 0.006f, 0, (-0.108f, 0.014f), (0.180f, 0.014f), (0.222f, 0.032f), (0.222f, 0.064f), (0.198f, 0.084f), (-0.108f, 0.084f));
        m.Plate(Iron, 0.040f, 0.003f, 0, (-0.078f, -0.014f), (0.112f, -0.014f), (0.132f, 0.020f), (-0.092f, 0.020f));
        m.Plate(Iron, 0.036f, 0.003f, 0, (0.050f, -0.036f), (0.108f, -0.036f), (0.112f, 0.000f), (0.046f, 0.000f));
        Inset(m, Pit, 0.0515f, 0.032f, 0.108f, 0.050f, 0.070f);
        for (int i = 0; i < 3; i++) Inset(m, Pit, 0.0515f, 0.138f + i * 0.022f, 0.148f + i * 0.022f, 0.034f, 0.066f, 0.006f);
        for (int i = 0; i < 2; i++) Inset(m, Band, 0.0515f, -0.090f + i * 0.020f, -0.078f + i * 0.020f, 0.026f, 0.072f, 0.030f);
        Sign(m, Iron, "02", 0.018f, 0.008f, 0.024f, 0.0257f);
        m.Plate(Rubber, 0.032f, 0.005f, 0, (0.128f, 0.016f), (0.190f, 0.018f), (0.204f, -0.018f), (0.186f, -0.024f), (0.166f, 0.000f), (0.130f, 0.002f));
        Rail(m, -0.095f, 0.185f, 0.089f);
        // Starts at 0.215, inside the body that ends at 0.222, and stops at 0.330, where Bore is
        // placed; a change of length has to move both.
        Tube(m, Iron, 0.215f, 0.330f, 0.0195f, 0.048f, 10);
        for (int i = 0; i < 3 && !m.Coarse; i++) m.Box(Pit, 0, 0.048f, 0.246f + i * 0.026f, 0.0405f, 0.008f, 0.014f, 0.001f);
        Bore(m, 0.330f, 0.048f, 0.0085f);
        Grip(m);
        Trigger(m, 0.040f, 0, 0.050f);
        Screw(m, -0.070f, 0.002f, 0.0215f, 0.004f);
        Screw(m, 0.030f, 0.003f, 0.0215f, 0.0035f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        m.Plate(Steel, 0.0525f, 0.001f, 0, (0.040f, 0.053f), (0.094f, 0.053f), (0.094f, 0.067f), (0.040f, 0.067f));
        m.Bar(Steel, At(0.088f, 0.060f, -0.024f), At(0.088f, 0.062f, -0.044f), 0.0055f, 0.0065f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        // The top at height 0 sits 0.036 above the lower edge of the well, whose 0.036 width hides
        // the 0.026 of this plate.
        m.Plate(Iron, 0.026f, 0.003f, 0, (0.060f, 0.000f), (0.099f, 0.000f), (0.104f, -0.170f), (0.065f, -0.170f));
        for (int i = 0; i < 3; i++) Inset(m, Steel, 0.0272f, 0.068f + i * 0.010f, 0.073f + i * 0.010f, -0.150f, -0.045f, -0.003f);
        m.Plate(Band, 0.0290f, 0.003f, 0, (0.060f, -0.160f), (0.109f, -0.160f), (0.110f, -0.184f), (0.061f, -0.184f));
        m.Bone("Stock", new(0, 0, -0.60f));
        // Two rods, 0.015 to either side, run from inside the body's rear edge at -0.108 into the
        // butt pad. With their radius they reach 0.0205, just within the pad's half width of
        // 0.021.
        for (int side = -1; side <= 1; side += 2) m.Bar(Steel, At(-0.105f, 0.052f, side * 0.015f), At(-0.246f, 0.086f, side * 0.015f), 0.0055f);
        m.Plate(Rubber, 0.042f, 0.005f, 0, (-0.232f, 0.118f), (-0.262f, 0.126f), (-0.276f, 0.030f), (-0.262f, 0.000f), (-0.244f, 0.004f), (-0.252f, 0.040f));
        Cap(m, -0.106f, 0.024f, 0.080f, 0.048f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // Both sights use the height 0.094; raising one alone would tilt the line of sight.
        Peep(m, -0.030f, 0.094f);
        Bead(m, 0.165f, 0.094f);
    }
}
