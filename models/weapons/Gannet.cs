/*
 * Builds the revolver's mesh from simple solids, with z along the barrel, y up and x across. Body
 * adds the fixed frame, then the cylinder, then the six rounds. A Bone call opens each of these
 * groups, so a part moved past one changes group. Plate outlines and At both give z before y.
 */
namespace Grimwall;

/// <summary>Model of the Gannet, a heavy six-shot revolver.</summary>
public sealed class Gannet : Firearm
{
    protected override Paint Enamel => new("#EDB84A", 0.42f) { Slot = 1 };
    protected override Paint Band => new("#F4EBD6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        // a frame open in the middle
        m.Plate(Iron, 0.030f, 0.003f, 0, (-0.046f, 0.002f), (0.030f, 0.000f), (0.100f, 0.000f), (0.108f, 0.018f), (0.032f, 0.016f), (0.026f, 0.026f), (0.026f, 0.066f), (-0.026f, 0.066f), (-0.048f, 0.040f));
        m.Plate(Enamel, 0.032f, 0.003f, 0, (-0.034f, 0.062f), (0.100f, 0.062f), (0.100f, 0.082f), (-0.016f, 0.082f));
        m.Plate(Enamel, 0.034f, 0.005f, 0, (0.094f, 0.006f), (0.214f, 0.014f), (0.226f, 0.030f), (0.226f, 0.072f), (0.214f, 0.082f), (0.094f, 0.082f));
        // At 0.0355 wide on a shroud of 0.034, the slots stand 0.00075 proud on each side; any
        // narrower than the shroud and they would be buried in it.
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0355f, 0.118f + i * 0.024f, 0.132f + i * 0.024f, 0.062f, 0.073f, 0.004f);
        Inset(m, Iron, 0.0355f, 0.114f, 0.206f, 0.022f, 0.034f);
        m.Plate(Band, 0.0355f, 0.001f, 0, (0.208f, 0.0130f), (0.218f, 0.0180f), (0.218f, 0.0800f), (0.208f, 0.0825f));
        Tube(m, Steel, 0.220f, 0.232f, 0.0120f, 0.052f, 10);
        Bore(m, 0.232f, 0.052f, 0.0080f);
        m.Box(Iron, 0, 0.084f, 0.090f, 0.014f, 0.006f, 0.240f, 0.001f);
        Grip(m, 0.033f, 0.104f, new Paint("#8A5A3C", 0.3f));
        if (!m.Coarse) m.Bar(Band, At(-0.020f, -0.030f, 0.0175f), At(-0.020f, -0.030f, -0.0175f), 0.0055f, 0.0055f, 8, 0.0005f);
        Trigger(m, 0.034f, 0.004f, 0.050f);
        m.Push(0, 0.050f, -0.036f, 0, -30).Box(Steel, 0, 0.012f, 0, 0.009f, 0.034f, 0.012f, 0.002f).Box(Steel, 0, 0.024f, -0.006f, 0.011f, 0.006f, 0.016f, 0.001f).Pop();
        Screw(m, 0.012f, 0.012f, 0.0160f, 0.003f);
        Notch(m, -0.022f, 0.204f, 0.087f);
        m.Bone("Cylinder", new(-0.30f, 0, 0));
        // The cylinder spans z 0.030 to 0.090, between the frame's rear post at 0.026 and the
        // shroud at 0.094, which leaves 0.004 free at both ends.
        Tube(m, Steel, 0.030f, 0.090f, 0.0255f, 0.038f, 12);
        // Sine and cosine swap axes between the two bars, so the outer grooves fall halfway
        // between the chamber mouths. Both end just past the front face at 0.090, or that face
        // would hide them. A coarse mesh skips the loop.
        for (int i = 0; i < 6 && !m.Coarse; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 6);
            m.Bar(Pit, At(0.056f, 0.038f + cos * 0.0228f, sin * 0.0228f), At(0.0905f, 0.038f + cos * 0.0228f, sin * 0.0228f), 0.0042f, 0.0042f, 6, 0.0005f);
            m.Bar(Pit, At(0.084f, 0.038f + sin * 0.0160f, cos * 0.0160f), At(0.0908f, 0.038f + sin * 0.0160f, cos * 0.0160f), 0.0052f, 0.0052f, 8, 0.0002f);
        }
        m.Bone("Rounds", new(-0.60f, 0, 0));
        for (int i = 0; i < 6; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 6);
            m.Bar(new Paint("#D9A441", 0.7f), At(0.027f, 0.038f + sin * 0.0160f, cos * 0.0160f), At(0.060f, 0.038f + sin * 0.0160f, cos * 0.0160f), 0.0060f, 0.0060f, 8, 0.0008f);
        }
    }
}
