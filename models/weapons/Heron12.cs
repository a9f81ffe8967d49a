/*
 * Builds the shotgun's mesh bone by bone: the fixed frame with both tubes and the spare shells,
 * then the pump, a loose shell, the stock and the sights. A part belongs to the Bone call before
 * it, so the order of the lines matters. Only Enamel is overridden; Band and the metal paints come
 * from Firearm.
 */
namespace Grimwall;

/// <summary>Model of the Heron 12, a long-barrelled pump-action shotgun.</summary>
public sealed class Heron12 : Firearm
{
    protected override Paint Enamel => new("#4A9A94", 0.38f) { Slot = 1 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.044f, 0.005f, 0, (-0.112f, 0.012f), (0.175f, 0.002f), (0.175f, 0.078f), (-0.080f, 0.082f), (-0.112f, 0.064f));
        m.Plate(Steel, 0.046f, 0.002f, 0, (-0.060f, 0.056f), (0.150f, 0.052f), (0.150f, 0.072f), (-0.060f, 0.075f));
        Inset(m, Pit, 0.0475f, 0.040f, 0.116f, 0.042f, 0.066f);
        Tube(m, Steel, 0.165f, 0.720f, 0.0155f, 0.062f, 10);
        Tube(m, Iron, 0.715f, 0.738f, 0.0175f, 0.062f, 10);
        Bore(m, 0.738f, 0.062f, 0.0110f);
        Tube(m, Iron, 0.165f, 0.600f, 0.0165f, 0.024f, 10);
        Tube(m, Band, 0.596f, 0.616f, 0.0178f, 0.024f, 10);
        // This clamp covers y from 0.012 to 0.074, enough to take in the centres of both the
        // barrel at 0.062 and the magazine tube at 0.024.
        m.Box(Iron, 0, 0.043f, 0.565f, 0.038f, 0.062f, 0.022f, 0.004f);
        m.Box(Iron, 0, 0.0835f, 0.440f, 0.011f, 0.005f, 0.560f, 0.001f);
        // Nine posts, from z 0.190 to 0.686, fill the gap between the barrel's top at 0.0775 and
        // the rib's underside at 0.081. A coarse mesh leaves the rib without them.
        if (!m.Coarse) for (int i = 0; i < 9; i++) m.Box(Steel, 0, 0.0790f, 0.190f + i * 0.062f, 0.008f, 0.006f, 0.012f, 0.001f);
        Rail(m, -0.070f, 0.160f, 0.084f);
        for (int side = -1; side <= 1; side += 2)       // a row of shells at hand
        {
            m.Box(Rubber, side * 0.0245f, 0.026f, -0.010f, 0.008f, 0.024f, 0.136f, 0.002f);
            // Shells stand upright at z -0.061, -0.027, 0.007 and 0.041 on both sides. The steel
            // base overlaps the case by 0.002 so no seam opens between them.
            for (int i = 0; i < 4; i++)
            {
                m.Bar(Band, At(-0.061f + i * 0.034f, 0.050f, side * 0.034f), At(-0.061f + i * 0.034f, 0.012f, side * 0.034f), 0.0115f, 0.0115f, 8, 0.002f);
                m.Bar(Steel, At(-0.061f + i * 0.034f, 0.014f, side * 0.034f), At(-0.061f + i * 0.034f, 0.002f, side * 0.034f), 0.0122f, 0.0122f, 8, 0.001f);
            }
        }
        Grip(m, 0.032f, 0.105f, Enamel);
        Trigger(m);
        m.Bone("Pump", new(0, -0.30f, 0));
        // The grip wraps the magazine tube from below and stops at y = 0.044, under the barrel.
        m.Plate(Enamel, 0.056f, 0.008f, 0, (0.290f, -0.008f), (0.470f, -0.004f), (0.482f, 0.014f), (0.472f, 0.044f), (0.290f, 0.044f), (0.278f, 0.020f));
        for (int i = 0; i < 5; i++) Inset(m, Pit, 0.0575f, 0.308f + i * 0.032f, 0.319f + i * 0.032f, 0.004f, 0.035f);
        m.Bone("Shell", new(0, -0.60f, 0));
        m.Bar(Band, At(0.085f, 0.016f), At(0.038f, 0.016f), 0.0115f, 0.0115f, 8, 0.002f);
        m.Bar(Steel, At(0.042f, 0.016f), At(0.030f, 0.016f), 0.0122f, 0.0122f, 8, 0.001f);
        m.Bone("Stock", new(0, 0, -0.60f));
        // The stock starts at z = -0.100, inside the frame that ends at -0.112, so the joint stays
        // closed.
        m.Plate(Enamel, 0.038f, 0.008f, 0, (-0.100f, 0.010f), (-0.100f, 0.070f), (-0.180f, 0.060f), (-0.340f, 0.048f), (-0.340f, -0.074f), (-0.300f, -0.074f), (-0.180f, -0.006f));
        m.Plate(Band, 0.0395f, 0.002f, 0, (-0.282f, 0.054f), (-0.302f, 0.052f), (-0.302f, -0.076f), (-0.282f, -0.066f));
        m.Plate(Rubber, 0.042f, 0.005f, 0, (-0.336f, 0.054f), (-0.360f, 0.052f), (-0.360f, -0.080f), (-0.336f, -0.080f));
        Cap(m, -0.106f, 0.018f, 0.072f, 0.044f);
        m.Bone("Sights", new(0, 0.02f, 0));
        m.Push(0, 0, 0);
        Notch(m, -0.030f, 0.700f, 0.0905f);
        m.Pop();
    }
}
