/*
 * Builds the gun as layers on an iron receiver, each a little thicker than the one beneath, so
 * that lower layers remain visible as rims. Each shape joins the bone named last; Cap starts one
 * of its own, so nothing meant for the Stock may follow it. Insets, screws and lettering vanish
 * from a coarse mesh, while the plates, barrel and feet remain. The iron sights stand on the rail
 * and share one height.
 */
namespace Grimwall;

/// <summary>Model of the Bustard, a slow, heavy firearm with a ribbed barrel, a box magazine and a bipod.</summary>
public sealed class Bustard : Firearm
{
    protected override Paint Enamel => new("#C7B083", 0.34f) { Slot = 1 };
    protected override Paint Band => new("#B9613A", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.054f, 0.005f, 0, (-0.112f, 0.012f), (0.220f, 0.006f), (0.220f, 0.084f), (0.180f, 0.096f), (-0.085f, 0.096f), (-0.112f, 0.074f));
        // 58 mm on a receiver of 54 mm: the enamel stands out 2 mm on each side, and its smaller
        // outline leaves an iron border.
        m.Plate(Enamel, 0.058f, 0.004f, 0, (-0.085f, 0.022f), (0.190f, 0.018f), (0.190f, 0.076f), (0.160f, 0.084f), (-0.070f, 0.084f), (-0.085f, 0.070f));
        Inset(m, Pit, 0.0595f, 0.050f, 0.136f, 0.046f, 0.070f);
        m.Plate(Band, 0.0595f, 0.001f, 0, (0.156f, 0.0180f), (0.174f, 0.0178f), (0.174f, 0.0800f), (0.156f, 0.0845f));
        Sign(m, Iron, "08", 0.026f, -0.028f, 0.036f, 0.0297f);
        m.Plate(Enamel, 0.060f, 0.008f, 0, (0.212f, 0.004f), (0.390f, 0.004f), (0.410f, 0.020f), (0.410f, 0.076f), (0.390f, 0.090f), (0.212f, 0.090f));
        for (int i = 0; i < 3; i++) Inset(m, Pit, 0.0615f, 0.240f + i * 0.052f, 0.274f + i * 0.052f, 0.040f, 0.066f);
        Tube(m, Iron, 0.400f, 0.640f, 0.0180f, 0.052f, 12);
        // Ribs of 18 mm every 36 mm leave equal gaps. The last ends at 0.592, short of the muzzle
        // piece at 0.630.
        for (int i = 0; i < 5; i++) Tube(m, Steel, 0.430f + i * 0.036f, 0.448f + i * 0.036f, 0.0245f, 0.052f, 10);
        Tube(m, Iron, 0.630f, 0.730f, 0.0250f, 0.052f, 8);
        if (!m.Coarse) for (int i = 0; i < 2; i++) m.Box(Pit, 0, 0.052f, 0.664f + i * 0.034f, 0.0520f, 0.014f, 0.018f, 0.001f);
        Bore(m, 0.730f, 0.052f, 0.0110f);
        // folded feet
        for (int side = -1; side <= 1; side += 2)
        {
            // The legs run backwards, from 0.600 to 0.390, and stay within about 20 mm of the
            // middle, because they are folded along the barrel. The rubber begins 6 mm before the
            // steel ends.
            m.Bar(Steel, At(0.600f, 0.024f, side * 0.014f), At(0.390f, -0.012f, side * 0.020f), 0.0060f, 0.0060f, 8);
            m.Bar(Rubber, At(0.396f, -0.011f, side * 0.020f), At(0.368f, -0.016f, side * 0.021f), 0.0085f, 0.0085f, 8);
        }
        // Covers the front ends of both legs, which start 14 mm off the middle, and joins them to
        // the barrel.
        m.Box(Iron, 0, 0.026f, 0.600f, 0.046f, 0.018f, 0.026f, 0.003f);
        Rail(m, -0.075f, 0.385f, 0.102f, 0.028f);
        Grip(m, 0.034f, 0.108f);
        Trigger(m, 0.046f, 0, 0.056f);
        Screw(m, -0.097f, 0.046f, 0.0285f, 0.005f);
        Screw(m, 0.204f, 0.046f, 0.0285f, 0.005f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        // Lies inside the dark window, leaving 8 mm free at each end and 4 mm above and below. At
        // 60.5 mm it must stay thicker than the window's 59.5 mm, or it disappears behind it.
        m.Plate(Steel, 0.0605f, 0.001f, 0, (0.058f, 0.050f), (0.122f, 0.050f), (0.122f, 0.066f), (0.058f, 0.066f));
        m.Bar(Steel, At(0.112f, 0.060f, -0.028f), At(0.112f, 0.062f, -0.054f), 0.0070f, 0.0085f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        m.Plate(Iron, 0.042f, 0.005f, 0, (0.086f, 0.010f), (0.174f, 0.010f), (0.182f, -0.130f), (0.092f, -0.130f));
        // The second rib is the first moved down by 40 mm.
        for (int i = 0; i < 2; i++) m.Plate(Steel, 0.0435f, 0.002f, 0, (0.094f, -0.030f - i * 0.040f), (0.171f, -0.030f - i * 0.040f), (0.173f, -0.050f - i * 0.040f), (0.096f, -0.050f - i * 0.040f));
        m.Plate(Band, 0.0455f, 0.003f, 0, (0.086f, -0.118f), (0.188f, -0.118f), (0.189f, -0.142f), (0.087f, -0.142f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.044f, 0.008f, 0, (-0.106f, 0.016f), (-0.106f, 0.086f), (-0.180f, 0.094f), (-0.320f, 0.094f), (-0.320f, -0.060f), (-0.250f, -0.064f), (-0.190f, 0.000f));
        Inset(m, Iron, 0.0455f, -0.296f, -0.180f, 0.050f, 0.070f);
        Inset(m, Band, 0.0455f, -0.296f, -0.280f, -0.046f, 0.036f);
        m.Plate(Rubber, 0.050f, 0.007f, 0, (-0.314f, 0.100f), (-0.346f, 0.094f), (-0.346f, -0.070f), (-0.314f, -0.074f));
        Cap(m, -0.106f, 0.022f, 0.092f, 0.054f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // The rail's upper face is at 0.108, so a foot at 0.107 sinks in by 1 mm. Peep and Bead
        // need nearly the same height for their centres to line up.
        Peep(m, 0.010f, 0.107f);
        Bead(m, 0.360f, 0.107f);
    }
}
