/*
 * Builds the rifle's mesh in groups opened by Bone calls: frame, bolt, magazine, stock and sights.
 * As a bullpup it keeps the port and the magazine at negative z, behind the trigger, with a short
 * stock right after them. The carrying handle belongs to the frame and supports the rail, and the
 * sights stand at a height chosen to clear it.
 */
namespace Grimwall;

/// <summary>Model of the Plover 3, a bullpup rifle that fires three-round bursts.</summary>
public sealed class Plover3 : Firearm
{
    protected override Paint Enamel => new("#D9A24E", 0.38f) { Slot = 1 };
    protected override Paint Band => new("#F4EBD6", 0.38f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Enamel, 0.050f, 0.007f, 0, (-0.175f, 0.000f), (-0.060f, 0.004f), (0.120f, 0.012f), (0.270f, 0.012f), (0.330f, 0.034f), (0.322f, 0.062f), (0.250f, 0.082f), (-0.175f, 0.082f));
        m.Plate(Iron, 0.042f, 0.004f, 0, (-0.080f, -0.012f), (0.130f, -0.012f), (0.250f, -0.004f), (0.262f, 0.022f), (-0.080f, 0.020f));
        m.Plate(Iron, 0.052f, 0.002f, 0, (0.110f, 0.030f), (0.235f, 0.030f), (0.252f, 0.062f), (0.110f, 0.062f));
        // The marks begin at z 0.124, 0.160 and 0.196, each 0.016 long, on the iron side panel.
        for (int i = 0; i < 3; i++) Inset(m, Band, 0.0535f, 0.124f + i * 0.036f, 0.140f + i * 0.036f, 0.036f, 0.056f, 0.008f);      // three at a time
        Inset(m, Pit, 0.0515f, -0.152f, -0.082f, 0.046f, 0.066f);
        Sign(m, Iron, "3", 0.034f, -0.010f, 0.030f, 0.0257f);
        m.Plate(Iron, 0.038f, 0.004f, 0, (-0.166f, -0.026f), (-0.092f, -0.020f), (-0.090f, 0.010f), (-0.170f, 0.010f));
        // one carries it by its back
        m.Plate(Iron, 0.020f, 0.004f, 0, (-0.070f, 0.080f), (-0.050f, 0.106f), (0.200f, 0.106f), (0.232f, 0.078f), (0.206f, 0.078f), (0.186f, 0.094f), (-0.036f, 0.094f), (-0.044f, 0.080f));
        Rail(m, -0.050f, 0.190f, 0.109f, 0.022f);
        Tube(m, Steel, 0.320f, 0.450f, 0.0105f, 0.048f, 10);
        Tube(m, Iron, 0.425f, 0.505f, 0.0170f, 0.048f, 8);
        Bore(m, 0.505f, 0.048f, 0.0085f);
        // Bars 0.0355 wide go right through the muzzle piece, 0.034 across, and so show as dark
        // slots on both sides.
        for (int i = 0; i < 3 && !m.Coarse; i++) m.Box(Pit, 0, 0.048f, 0.445f + i * 0.019f, 0.0355f, 0.009f, 0.009f, 0.001f);
        Grip(m);
        Trigger(m, 0.048f, 0, 0.066f);
        Screw(m, 0.050f, 0.004f, 0.0225f, 0.004f);
        Screw(m, 0.096f, 0.070f, 0.0263f, 0.004f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        // The handle sits far forward of the bolt plate at z -0.146 to -0.096, but both follow the
        // same Bone call and so belong to one moving group.
        m.Bar(Steel, At(0.075f, 0.070f, -0.020f), At(0.075f, 0.072f, -0.046f), 0.0055f, 0.0070f, 8, 0.0015f);
        m.Plate(Steel, 0.0525f, 0.001f, 0, (-0.146f, 0.049f), (-0.096f, 0.049f), (-0.096f, 0.063f), (-0.146f, 0.063f));
        m.Bone("Magazine", new(0, -0.40f, 0));
        // The extra point halfway down each long edge bends the magazine forward. Its top at y = 0
        // is hidden in the wider housing, which reaches below -0.020.
        m.Plate(Iron, 0.026f, 0.003f, 0, (-0.158f, 0.000f), (-0.104f, 0.000f), (-0.096f, -0.080f), (-0.078f, -0.142f), (-0.130f, -0.156f), (-0.148f, -0.086f));
        m.Plate(Band, 0.0285f, 0.002f, 0, (-0.134f, -0.140f), (-0.080f, -0.126f), (-0.073f, -0.150f), (-0.129f, -0.165f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.046f, 0.008f, 0, (-0.170f, 0.004f), (-0.170f, 0.080f), (-0.255f, 0.076f), (-0.270f, 0.062f), (-0.276f, -0.034f), (-0.240f, -0.036f), (-0.205f, 0.002f));
        m.Plate(Rubber, 0.048f, 0.006f, 0, (-0.256f, 0.084f), (-0.282f, 0.078f), (-0.296f, -0.042f), (-0.268f, -0.044f));
        Cap(m, -0.172f, 0.014f, 0.076f, 0.048f);
        m.Bone("Sights", new(0, 0.02f, 0));
        Peep(m, -0.010f, 0.114f);
        Bead(m, 0.165f, 0.114f);
    }
}
