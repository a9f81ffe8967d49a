/*
 * Appends plates, boxes and bars to a MeshBuilder in one pass. Body opens a bone, adds its parts
 * and opens the next, while Magazine and Sights add to the bone that Body opened just before
 * calling them. Layers are stacked by width, the outer one a little wider than what it covers. No
 * paint is overridden here, so Enamel and Band are those of the base class. A Coarse builder loses
 * small details but no bones.
 */
namespace Grimwall;

/// <summary>Model of the Tern 4, the starting rifle.</summary>
public sealed class Tern4 : Firearm
{
    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        // receiver, lower frame and what is set into them
        m.Plate(Iron, 0.044f, 0.004f, 0, (-0.115f, 0.022f), (0.245f, 0.022f), (0.245f, 0.072f), (0.20f, 0.084f), (-0.095f, 0.084f), (-0.115f, 0.066f));
        m.Plate(Steel, 0.036f, 0.003f, 0, (-0.075f, -0.012f), (0.135f, -0.012f), (0.155f, 0.024f), (-0.095f, 0.024f));
        m.Plate(Iron, 0.040f, 0.003f, 0, (0.066f, -0.020f), (0.142f, -0.020f), (0.146f, 0.010f), (0.062f, 0.010f));
        // The side is layered by full width: receiver 0.044, this panel 0.047, the inset 0.0485
        // and the bolt 0.0495. Widening one layer means widening those above it, or they sink out
        // of sight.
        m.Plate(Enamel, 0.047f, 0.003f, 0, (-0.062f, 0.030f), (0.104f, 0.030f), (0.124f, 0.046f), (0.124f, 0.070f), (-0.062f, 0.070f));
        Inset(m, Pit, 0.0485f, 0.030f, 0.102f, 0.044f, 0.064f);
        Sign(m, Iron, "04", 0.024f, -0.018f, 0.0385f, 0.0242f);
        // painted shell over the barrel
        m.Plate(Enamel, 0.054f, 0.006f, 0, (0.205f, 0.020f), (0.45f, 0.012f), (0.475f, 0.026f), (0.475f, 0.062f), (0.45f, 0.078f), (0.215f, 0.078f));
        // The windows repeat every 0.046 and are 0.026 long, so 0.020 of shell stays between them.
        // The last one runs from 0.402 to 0.428, still behind the shell's slanted front end, which
        // starts at 0.45.
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0555f, 0.264f + i * 0.046f, 0.290f + i * 0.046f, 0.034f, 0.058f, 0.008f);
        m.Plate(Band, 0.0565f, 0.001f, 0, (0.232f, 0.0195f), (0.246f, 0.0190f), (0.246f, 0.0785f), (0.232f, 0.0785f));
        m.Box(Rubber, 0, 0.011f, 0.345f, 0.030f, 0.012f, 0.15f, 0.004f);
        Rail(m, -0.085f, 0.415f, 0.090f);
        // These bars share the axis height 0.048 and overlap lengthwise: the barrel starts at 0.47
        // inside the shell, which ends at 0.475, and its tip at 0.60 lies within the muzzle piece
        // from 0.585. The Pit bar ends at 0.687, 0.002 ahead of the muzzle, so that its face shows
        // as the bore.
        m.Bar(Steel, At(0.47f, 0.048f), At(0.60f, 0.048f), 0.0105f);
        m.Bar(Iron, At(0.53f, 0.048f), At(0.548f, 0.048f), 0.015f, 0.015f, 10, 0.002f);
        m.Bar(Iron, At(0.585f, 0.048f), At(0.685f, 0.048f), 0.0175f, 0.0175f, 8);
        m.Bar(Pit, At(0.68f, 0.048f), At(0.687f, 0.048f), 0.009f, 0.009f, 8, 0.001f);
        if (!m.Coarse) for (int i = 0; i < 2; i++) m.Box(Pit, 0, 0.048f, 0.62f + i * 0.030f, 0.037f, 0.009f, 0.016f, 0.001f);
        Grip(m);
        Trigger(m);
        // The third number is the distance from the middle plane and follows the plate beneath:
        // 0.0235 on the receiver with its half width of 0.022, 0.0205 on the 0.040 plate and
        // 0.0195 on the 0.036 one.
        Screw(m, -0.085f, 0.050f, 0.0235f);
        Screw(m, 0.180f, 0.050f, 0.0235f);
        Screw(m, 0.145f, 0.008f, 0.0205f, 0.004f);
        Screw(m, -0.060f, 0.004f, 0.0195f, 0.0035f);
        if (!m.Coarse)
        {
            m.Bar(Steel, At(0.020f, 0.006f, 0.021f), At(0.020f, 0.006f, -0.021f), 0.0065f, 0.0065f, 8, 0.001f);        // selector
            // Push moves and turns the frame in which the Box is placed, so the lever's 0.009
            // offset is measured from the selector's axis. Pop has to close the chain, or the
            // parts after it would be placed in the turned frame.
            m.Push(-0.021f, 0.006f, 0.020f, 0, -20).Box(Band, 0, 0, 0.009f, 0.004f, 0.006f, 0.020f, 0.001f).Pop();
            m.Bar(Steel, At(0.135f, 0.005f, 0.022f), At(0.135f, 0.005f, 0.017f), 0.007f, 0.007f, 8, 0.001f);
        }
        m.Bone("Bolt", new(0.10f, 0, 0));
        m.Plate(Steel, 0.0495f, 0.001f, 0, (0.032f, 0.047f), (0.088f, 0.047f), (0.088f, 0.061f), (0.032f, 0.061f));
        m.Bar(Steel, At(0.080f, 0.058f, 0.022f), At(0.080f, 0.060f, 0.044f), 0.0055f, 0.0065f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        Magazine(m);
        // what only others see, and what stands in its place before one's own eye
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.036f, 0.005f, 0, (-0.11f, 0.030f), (-0.11f, 0.080f), (-0.19f, 0.084f), (-0.300f, 0.084f), (-0.300f, -0.046f), (-0.27f, -0.050f), (-0.215f, 0.012f), (-0.16f, 0.026f));
        Inset(m, Pit, 0.0375f, -0.268f, -0.175f, 0.046f, 0.064f);
        if (!m.Coarse) m.Plate(Pit, 0.0375f, 0.002f, 0, (-0.220f, 0.044f), (-0.268f, 0.044f), (-0.268f, -0.010f), (-0.258f, -0.012f));
        m.Plate(Rubber, 0.040f, 0.005f, 0, (-0.297f, 0.090f), (-0.320f, 0.086f), (-0.320f, -0.054f), (-0.297f, -0.056f));
        m.Plate(Band, 0.0375f, 0.002f, 0, (-0.126f, 0.029f), (-0.138f, 0.029f), (-0.138f, 0.0825f), (-0.126f, 0.0815f));
        Cap(m, -0.108f, 0.028f, 0.082f);
        m.Bone("Sights", new(0, 0.02f, 0));
        Sights(m);
    }

    /// <summary>
    /// Needs the Magazine bone to be open. The body and its band are drawn at any detail; the two
    /// ribs after the early return are 0.0272 wide against the body's 0.026, so they stand out by
    /// 0.0006 a side.
    /// </summary>
    private void Magazine(MeshBuilder m)
    {
        m.Plate(Iron, 0.026f, 0.003f, 0, (0.075f, 0.0f), (0.128f, 0.0f), (0.140f, -0.075f), (0.168f, -0.150f), (0.112f, -0.162f), (0.088f, -0.085f));
        m.Plate(Band, 0.0275f, 0.002f, 0, (0.107f, -0.144f), (0.166f, -0.132f), (0.172f, -0.158f), (0.112f, -0.170f));
        if (m.Coarse) return;
        m.Plate(Steel, 0.0272f, 0.001f, 0, (0.094f, -0.030f), (0.102f, -0.030f), (0.112f, -0.080f), (0.134f, -0.138f), (0.126f, -0.140f), (0.104f, -0.082f));
        m.Plate(Steel, 0.0272f, 0.001f, 0, (0.112f, -0.030f), (0.120f, -0.030f), (0.129f, -0.078f), (0.150f, -0.134f), (0.142f, -0.136f), (0.121f, -0.080f));
    }

    /// <summary>A frame to look through and a bead ahead.</summary>
    private void Sights(MeshBuilder m)
    {
        m.Box(Iron, 0, 0.104f, 0.045f, 0.034f, 0.012f, 0.075f, 0.003f);
        // The posts span heights 0.106 to 0.154, sinking 0.004 into the base below and 0.002 into
        // the bar above. Their outer faces at 0.024 from the middle are flush with that bar's
        // 0.048 width.
        for (int side = -1; side <= 1; side += 2) m.Box(Iron, side * 0.0215f, 0.130f, 0.060f, 0.005f, 0.048f, 0.024f, 0.0015f);
        m.Box(Iron, 0, 0.155f, 0.060f, 0.048f, 0.006f, 0.026f, 0.002f);
        m.Box(Band, 0, 0.1595f, 0.060f, 0.020f, 0.004f, 0.014f, 0.001f);
        Bead(m, 0.385f, 0.095f);
    }
}
