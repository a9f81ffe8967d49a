/*
 * Builds the pistol's mesh in three groups opened by Bone calls: frame, slide and magazine. The
 * slide goes under the name Bolt and takes the sights with it, while the barrel stays with the
 * frame. Band is inherited from Firearm.
 */
namespace Grimwall;

/// <summary>Model of the Starling, the starting pistol.</summary>
public sealed class Starling : Firearm
{
    protected override Paint Enamel => new("#E4DCC8", 0.42f) { Slot = 1 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.026f, 0.003f, 0, (-0.040f, 0.002f), (0.100f, 0.008f), (0.130f, 0.014f), (0.130f, 0.028f), (-0.042f, 0.028f));
        m.Box(Iron, 0, 0.008f, 0.100f, 0.022f, 0.010f, 0.050f, 0.002f);
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Box(Steel, 0, 0.0025f, 0.086f + i * 0.014f, 0.018f, 0.004f, 0.007f, 0.001f);
        m.Bar(Steel, At(0.10f, 0.043f), At(0.150f, 0.043f), 0.0085f, 0.0085f, 10, 0.001f);
        // The dark disc ends 0.0012 beyond the barrel's front and is narrower than it, leaving a
        // steel ring around the mouth.
        m.Bar(Pit, At(0.148f, 0.043f), At(0.1512f, 0.043f), 0.0058f, 0.0058f, 8, 0.0005f);
        Grip(m, 0.029f, 0.098f);
        Trigger(m, 0.036f, 0.004f, 0.046f);
        Screw(m, -0.020f, 0.014f, 0.0140f, 0.0032f);
        Screw(m, 0.066f, 0.016f, 0.0140f, 0.0028f);
        m.Push(0, 0.030f, -0.049f, 0, -28).Box(Steel, 0, 0.010f, 0, 0.008f, 0.020f, 0.008f, 0.002f).Pop();      // hammer
        m.Bone("Bolt", new(0, 0.10f, 0));
        // The slide's front at 0.146 lets the barrel, which ends at 0.150, peep out.
        m.Plate(Enamel, 0.031f, 0.004f, 0, (-0.046f, 0.027f), (0.136f, 0.027f), (0.146f, 0.036f), (0.146f, 0.050f), (0.136f, 0.060f), (-0.036f, 0.062f), (-0.050f, 0.052f));
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0325f, -0.036f + i * 0.010f, -0.032f + i * 0.010f, 0.032f, 0.056f, 0.004f);
        for (int i = 0; i < 3; i++) Inset(m, Pit, 0.0325f, 0.096f + i * 0.010f, 0.100f + i * 0.010f, 0.034f, 0.054f, 0.004f);
        Inset(m, Pit, 0.0325f, 0.030f, 0.072f, 0.044f, 0.057f);
        // Slightly wider than the dark port and smaller all round, this steel piece leaves a dark
        // rim of 0.004 at the ends and 0.002 above and below.
        Inset(m, Steel, 0.0330f, 0.034f, 0.068f, 0.046f, 0.055f);
        m.Plate(Band, 0.0325f, 0.001f, 0, (0.080f, 0.0265f), (0.086f, 0.0265f), (0.086f, 0.0610f), (0.080f, 0.0612f));
        Notch(m, -0.032f, 0.122f, 0.062f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        m.Plate(Iron, 0.020f, 0.002f, 0, (-0.026f, -0.010f), (0.006f, -0.010f), (-0.016f, -0.096f), (-0.050f, -0.092f));
        // The base is 0.030 wide against the grip's 0.029, so it shows below the hand, while the
        // magazine itself at 0.020 fits inside.
        m.Plate(Band, 0.030f, 0.002f, 0, (-0.009f, -0.095f), (-0.060f, -0.089f), (-0.063f, -0.102f), (-0.011f, -0.108f));
    }
}
