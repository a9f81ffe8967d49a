/*
 * Builds the gun from plates, bars and boxes measured in metres, with each plate's outline given
 * as (forward, up). Body names a bone, and the shapes that follow belong to it until the next one
 * is named, so a shape must stay under its own Bone call. Cap names a bone itself and therefore
 * has to come last in the Stock block. Windows, stripes and slots are not cut out: they are
 * slightly thicker plates that show on both sides of the body.
 */
namespace Grimwall;

/// <summary>Model of the Albatross, a late-game firearm: very long, with a slab-sided steel body.</summary>
public sealed class Albatross : Firearm
{
    protected override Paint Enamel => new("#EE6A9B", 0.42f) { Slot = 1 };
    protected override Paint Band => new("#F7EBD2", 0.40f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Enamel, 0.054f, 0.008f, 0, (-0.108f, 0.008f), (0.160f, -0.002f), (0.440f, 0.010f), (0.480f, 0.026f), (0.460f, 0.050f), (-0.108f, 0.056f));
        m.Plate(Iron, 0.042f, 0.005f, 0, (-0.110f, 0.046f), (0.270f, 0.046f), (0.270f, 0.080f), (0.240f, 0.088f), (-0.090f, 0.088f), (-0.110f, 0.074f));
        Inset(m, Pit, 0.0435f, 0.020f, 0.120f, 0.060f, 0.080f);
        // The second stripe starts 26 mm after the first but ends only 20 mm after it, so they are
        // 18 mm and 12 mm wide.
        for (int i = 0; i < 2; i++) m.Plate(Band, 0.0555f, 0.001f, 0, (0.262f + i * 0.026f, 0.0015f), (0.280f + i * 0.020f, 0.0022f), (0.280f + i * 0.020f, 0.0550f), (0.262f + i * 0.026f, 0.0552f));
        for (int i = 0; i < 3; i++) Inset(m, Pit, 0.0555f, 0.328f + i * 0.038f, 0.350f + i * 0.038f, 0.020f, 0.040f, 0.008f);
        Sign(m, Iron, "12", 0.026f, 0.190f, 0.012f, 0.0277f);
        Tube(m, Iron, 0.260f, 0.500f, 0.0190f, 0.066f, 10);
        for (int i = 0; i < 5; i++) Tube(m, Steel, 0.372f + i * 0.026f, 0.382f + i * 0.026f, 0.0215f, 0.066f, 10);
        // Starts 5 mm inside the tube and ends 15 mm inside the brake, so that no gap shows at
        // either joint.
        m.Bar(Steel, At(0.495f, 0.066f), At(0.900f, 0.066f), 0.0140f, 0.0115f, 10, 0.001f);
        m.Plate(Iron, 0.046f, 0.005f, 0, (0.885f, 0.044f), (0.990f, 0.050f), (0.998f, 0.066f), (0.990f, 0.082f), (0.885f, 0.088f));
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Push(0, 0.066f, 0.908f + i * 0.028f, 0, -18).Box(Pit, 0, 0, 0, 0.0475f, 0.022f, 0.012f, 0.001f).Pop();
        Bore(m, 0.998f, 0.066f, 0.0095f);
        // legs spread like wings
        m.Box(Iron, 0, 0.018f, 0.440f, 0.050f, 0.024f, 0.030f, 0.003f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Bar(Steel, At(0.442f, 0.010f, side * 0.020f), At(0.640f, -0.020f, side * 0.048f), 0.0065f, 0.0060f, 8);
            m.Bar(Rubber, At(0.630f, -0.019f, side * 0.047f), At(0.668f, -0.024f, side * 0.052f), 0.0095f, 0.0085f, 8);
        }
        Rail(m, -0.080f, 0.240f, 0.092f, 0.024f);
        Grip(m, 0.032f);
        Trigger(m, 0.044f, 0, 0.054f);
        Screw(m, 0.225f, 0.030f, 0.0278f, 0.005f);
        Screw(m, -0.080f, 0.030f, 0.0278f, 0.005f);
        m.Bone("Bolt", new(0, 0.30f, 0));
        Tube(m, Steel, -0.130f, 0.112f, 0.0150f, 0.068f, 10);
        m.Bar(Steel, At(-0.020f, 0.068f, -0.012f), At(-0.034f, 0.048f, -0.058f), 0.0070f, 0.0060f, 8, 0.001f);
        // Ball takes x, y, z where At takes forward, up, right: the knob sits 66 mm to the left
        // and 36 mm back, just past the handle's end.
        m.Ball(Band, -0.066f, 0.045f, -0.036f, 0.028f, 0.028f, 0.028f, 10, 4);
        m.Bone("Magazine", new(0, -0.40f, 0));
        m.Plate(Iron, 0.034f, 0.004f, 0, (0.086f, 0.004f), (0.176f, 0.004f), (0.180f, -0.080f), (0.094f, -0.092f));
        m.Plate(Band, 0.0360f, 0.002f, 0, (0.092f, -0.074f), (0.181f, -0.062f), (0.183f, -0.080f), (0.094f, -0.094f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.042f, 0.008f, 0, (-0.100f, 0.004f), (-0.100f, 0.060f), (-0.180f, 0.064f), (-0.215f, 0.092f), (-0.375f, 0.092f), (-0.390f, 0.076f), (-0.390f, -0.070f), (-0.345f, -0.074f), (-0.250f, -0.014f), (-0.160f, -0.010f));
        m.Plate(Pit, 0.0435f, 0.002f, 0, (-0.190f, 0.012f), (-0.196f, 0.042f), (-0.338f, 0.052f), (-0.338f, -0.034f), (-0.262f, 0.010f));
        m.Plate(Band, 0.0440f, 0.003f, 0, (-0.224f, 0.088f), (-0.350f, 0.088f), (-0.345f, 0.100f), (-0.234f, 0.100f));
        m.Plate(Rubber, 0.046f, 0.007f, 0, (-0.384f, 0.084f), (-0.412f, 0.080f), (-0.412f, -0.076f), (-0.384f, -0.080f));
        Cap(m, -0.104f, 0.014f, 0.082f, 0.050f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // The rail's bar is centred at 0.092 and 12 mm high, so 0.098 is its upper face, where the
        // scope has its origin.
        m.Push(0, 0.098f, 0.060f);
        // Band is read from the new Attachments, so the scope's ring gets Firearm's default and
        // not the cream above.
        new Attachments().Scope3(m);
        m.Pop();
    }
}
