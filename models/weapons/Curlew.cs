/*
 * Builds the rifle from one long wooden plate that carries the metal parts, with a separate Stock
 * behind it. Shapes go to the bone named last, so the blocks cannot be mixed, and Cap opens a bone
 * of its own after the Stock is done. The scope is borrowed from Attachments and moved onto the
 * rail under the Sights bone. Neighbouring parts overlap by some millimetres to hide their joints.
 */
namespace Grimwall;

/// <summary>Model of the Curlew, a bolt-action rifle whose wooden stock curves down at the tip.</summary>
public sealed class Curlew : Firearm
{
    protected override Paint Enamel => new("#B0794A", 0.32f) { Slot = 1 };
    protected override Paint Band => new("#F4EBD6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        // The underside drops from 0.014 to -0.006 between 0.440 and 0.500 ahead, which gives the
        // tip its downward curve.
        m.Plate(Enamel, 0.046f, 0.008f, 0, (-0.105f, 0.006f), (0.060f, -0.004f), (0.280f, 0.010f), (0.440f, 0.014f), (0.500f, -0.006f), (0.512f, 0.002f), (0.480f, 0.036f), (0.420f, 0.048f), (-0.105f, 0.048f));
        m.Plate(Band, 0.0475f, 0.001f, 0, (0.386f, 0.0115f), (0.400f, 0.0120f), (0.400f, 0.0495f), (0.386f, 0.0495f));
        m.Plate(Band, 0.0475f, 0.001f, 0, (0.408f, 0.0122f), (0.413f, 0.0124f), (0.413f, 0.0493f), (0.408f, 0.0495f));
        // The grooves take their paint from Enamel, darkened, so they follow a change of the
        // wood's colour.
        for (int i = 0; i < 4; i++) Inset(m, Enamel.Lit(-0.25f), 0.0472f, 0.180f + i * 0.040f, 0.206f + i * 0.040f, 0.018f, 0.034f, 0.008f);
        m.Plate(Iron, 0.036f, 0.004f, 0, (-0.110f, 0.044f), (0.190f, 0.044f), (0.200f, 0.072f), (-0.090f, 0.076f));
        Inset(m, Pit, 0.0375f, 0.010f, 0.090f, 0.054f, 0.070f);
        Tube(m, Iron, 0.185f, 0.320f, 0.0155f, 0.060f, 10);
        // Tapers from 13.5 to 9.5 mm, with 10 mm hidden in the tubes at both ends.
        m.Bar(Steel, At(0.310f, 0.060f), At(0.860f, 0.060f), 0.0135f, 0.0095f, 10, 0.001f);
        Tube(m, Iron, 0.850f, 0.892f, 0.0135f, 0.060f, 8);
        Bore(m, 0.892f, 0.060f, 0.0070f);
        m.Box(Iron, 0, 0.074f, 0.780f, 0.005f, 0.018f, 0.030f, 0.001f);
        Rail(m, -0.080f, 0.170f, 0.078f, 0.020f);
        // Without the last argument Grip would use Rubber; its raised ribs are a lighter shade of
        // whatever it gets.
        Grip(m, 0.032f, 0.100f, Enamel);
        Trigger(m, 0.044f, 0, 0.054f);
        Screw(m, 0.150f, 0.022f, 0.0238f);
        Screw(m, -0.070f, 0.026f, 0.0238f);
        m.Bone("Bolt", new(0, 0.30f, 0));
        Tube(m, Steel, -0.128f, 0.086f, 0.0120f, 0.060f, 8);
        m.Bar(Steel, At(-0.030f, 0.060f, -0.010f), At(-0.042f, 0.044f, -0.050f), 0.0055f, 0.0050f, 8, 0.001f);
        m.Ball(Iron, -0.056f, 0.041f, -0.044f, 0.023f, 0.023f, 0.023f, 8, 4);
        m.Bone("Magazine", new(0, -0.40f, 0));
        m.Plate(Iron, 0.028f, 0.003f, 0, (0.082f, 0.004f), (0.148f, 0.008f), (0.150f, -0.052f), (0.088f, -0.062f));
        m.Plate(Band, 0.0295f, 0.002f, 0, (0.086f, -0.046f), (0.151f, -0.037f), (0.152f, -0.050f), (0.087f, -0.060f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.040f, 0.009f, 0, (-0.098f, 0.002f), (-0.098f, 0.050f), (-0.150f, 0.038f), (-0.200f, 0.062f), (-0.340f, 0.056f), (-0.350f, -0.070f), (-0.310f, -0.072f), (-0.220f, -0.026f), (-0.150f, -0.010f));
        m.Plate(Band, 0.0415f, 0.001f, 0, (-0.318f, 0.058f), (-0.328f, 0.058f), (-0.334f, -0.073f), (-0.322f, -0.074f));
        m.Plate(Rubber, 0.044f, 0.006f, 0, (-0.336f, 0.062f), (-0.362f, 0.058f), (-0.374f, -0.074f), (-0.346f, -0.078f));
        Cap(m, -0.102f, 0.012f, 0.058f, 0.042f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // The rail's bar is 12 mm high around 0.078, so its upper face is at 0.084. The scope is
        // 0.22 long and spans -0.070 to 0.150, within the rail's -0.080 to 0.170.
        m.Push(0, 0.084f, 0.040f);
        // Without the Pop that follows, later shapes would be shifted too.
        new Attachments().Scope1(m);
        m.Pop();
    }
}
