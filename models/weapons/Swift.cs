/*
 * Builds the mesh by appending simple parts to a MeshBuilder, one bone after another. A part
 * belongs to the Bone call before it, so moving a line across such a call hands the part to
 * another bone. In Plate outlines the first number runs along the barrel and the second is the
 * height. Parts that must show on top of others are slightly wider, and neighbours overlap so that
 * no gap opens between them. With a Coarse builder small details are left out, but the bones are
 * still opened.
 */
namespace Grimwall;

/// <summary>Model of the Swift, a sheet-steel firearm with a forked stock and a wing-shaped magazine.</summary>
public sealed class Swift : Firearm
{
    protected override Paint Enamel => new("#7C9AA0", 0.42f) { Slot = 1 };
    protected override Paint Band => new("#F4EBD6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        Tube(m, Enamel, -0.112f, 0.190f, 0.0290f, 0.052f, 12);
        Tube(m, Band, 0.158f, 0.172f, 0.0300f, 0.052f, 12);
        Tube(m, Iron, 0.186f, 0.202f, 0.0310f, 0.052f, 12);
        m.Plate(Iron, 0.034f, 0.004f, 0, (-0.085f, -0.010f), (0.050f, -0.010f), (0.056f, -0.030f), (0.116f, -0.030f), (0.124f, 0.036f), (-0.100f, 0.036f));
        Tube(m, Enamel, 0.200f, 0.366f, 0.0225f, 0.052f, 12);
        // Each bar runs right through the front tube, so four rows at 22.5, 67.5, 112.5 and 157.5
        // degrees show as eight rows of holes. The half length of 0.0230 exceeds the tube's radius
        // of 0.0225, or the bar ends would be buried. Odd rows shift by 0.004: row 1 runs from
        // 0.223 to 0.343.
        for (int row = 0; row < 4 && !m.Coarse; row++)
            for (int i = 0; i < 5; i++)
            {
                m.Push(0, 0.052f, 0.219f + i * 0.030f + row % 2 * 0.004f, 0, 0, row * 45 + 22.5f);
                m.Bar(Pit, new(0.0230f, 0, 0), new(-0.0230f, 0, 0), 0.0075f, 0.0075f, 8, 0.0004f);
                m.Pop();
            }
        Tube(m, Steel, 0.360f, 0.400f, 0.0120f, 0.052f, 10);
        Tube(m, Iron, 0.385f, 0.408f, 0.0155f, 0.052f, 8);
        Bore(m, 0.408f, 0.052f, 0.0080f);
        m.Plate(Pit, 0.0590f, 0.001f, 0, (0.020f, 0.050f), (0.100f, 0.050f), (0.100f, 0.066f), (0.020f, 0.066f));
        Rail(m, -0.080f, 0.150f, 0.086f, 0.020f);
        Grip(m);
        Trigger(m, 0.038f, 0.004f, 0.046f);
        Screw(m, -0.065f, 0.012f, 0.0185f, 0.004f);
        Screw(m, 0.018f, 0.012f, 0.0185f, 0.004f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        // Stands 0.0005 a side beyond the 0.0590 plate on the frame; with equal widths both faces
        // would lie in one plane.
        m.Plate(Steel, 0.0600f, 0.001f, 0, (0.030f, 0.052f), (0.086f, 0.052f), (0.086f, 0.064f), (0.030f, 0.064f));
        m.Bar(Steel, At(0.084f, 0.058f, -0.026f), At(0.084f, 0.060f, -0.050f), 0.0050f, 0.0068f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        m.Plate(Enamel, 0.022f, 0.003f, 0, (0.064f, 0.000f), (0.106f, 0.000f), (0.114f, -0.060f), (0.136f, -0.115f), (0.178f, -0.170f), (0.150f, -0.180f), (0.104f, -0.132f), (0.076f, -0.070f));
        m.Plate(Band, 0.0235f, 0.002f, 0, (0.150f, -0.146f), (0.166f, -0.148f), (0.190f, -0.178f), (0.152f, -0.190f), (0.134f, -0.170f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Steel, 0.014f, 0.003f, 0, (-0.100f, 0.044f), (-0.100f, 0.062f), (-0.190f, 0.066f), (-0.292f, 0.096f), (-0.298f, 0.078f), (-0.215f, 0.050f), (-0.298f, -0.020f), (-0.290f, -0.040f), (-0.190f, 0.034f));
        m.Plate(Rubber, 0.030f, 0.005f, 0, (-0.284f, 0.106f), (-0.306f, 0.106f), (-0.312f, 0.072f), (-0.290f, 0.070f));
        m.Plate(Rubber, 0.030f, 0.005f, 0, (-0.290f, -0.012f), (-0.312f, -0.014f), (-0.306f, -0.050f), (-0.282f, -0.050f));
        m.Bone("Cap", new(0, 0.60f, 0));
        if (!m.Coarse)
        {
            Tube(m, Enamel, -0.136f, -0.108f, 0.0275f, 0.052f, 12);
            Tube(m, Band, -0.120f, -0.113f, 0.0285f, 0.052f, 12);
            Tube(m, Iron, -0.140f, -0.134f, 0.0170f, 0.052f, 10);
            Tube(m, Band, -0.1425f, -0.139f, 0.0060f, 0.052f, 8);
        }
        m.Bone("Sights", new(0, 0.02f, 0));
        // Peep and Bead share the height 0.091, which keeps the line of sight level; change both
        // together.
        Peep(m, -0.030f, 0.091f);
        m.Box(Iron, 0, 0.086f, 0.350f, 0.012f, 0.030f, 0.018f, 0.002f);
        Bead(m, 0.350f, 0.091f);
    }
}
