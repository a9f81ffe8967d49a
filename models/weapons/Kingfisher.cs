/*
 * Builds the rifle's mesh in five groups, each opened by a Bone call: frame, bolt, magazine, stock
 * and sights. The frame carries the barrel, its wedge-shaped cover and the pointed tip. Details on
 * the sides are layered by width, a few ten-thousandths at a time, so changing one width can bury
 * or uncover the next. The sight is not drawn here but by Attachments, into the same builder.
 */
namespace Grimwall;

/// <summary>Model of the Kingfisher, a semi-automatic firearm of fine steel with a dagger-shaped tip.</summary>
public sealed class Kingfisher : Firearm
{
    protected override Paint Enamel => new("#1F9E9E", 0.42f) { Slot = 1 };
    protected override Paint Band => new("#F0883A", 0.40f) { Slot = 2 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.042f, 0.004f, 0, (-0.108f, 0.020f), (0.215f, 0.020f), (0.215f, 0.076f), (-0.090f, 0.080f), (-0.108f, 0.064f));
        m.Plate(Enamel, 0.046f, 0.003f, 0, (-0.100f, 0.026f), (0.060f, 0.026f), (0.120f, 0.046f), (0.190f, 0.046f), (0.200f, 0.064f), (-0.080f, 0.066f));
        Inset(m, Pit, 0.0475f, 0.060f, 0.140f, 0.050f, 0.064f);
        m.Plate(Steel, 0.036f, 0.003f, 0, (-0.078f, -0.012f), (0.140f, -0.012f), (0.168f, 0.024f), (-0.092f, 0.024f));
        // a wedge over the barrel
        m.Plate(Enamel, 0.050f, 0.007f, 0, (0.205f, 0.010f), (0.300f, 0.012f), (0.520f, 0.040f), (0.534f, 0.052f), (0.500f, 0.066f), (0.380f, 0.076f), (0.205f, 0.078f));
        m.Plate(Band, 0.0515f, 0.001f, 0, (0.222f, 0.0095f), (0.262f, 0.0100f), (0.286f, 0.0775f), (0.246f, 0.0780f));
        // Both the position and the lower edge step forward: the slots' bottoms rise from 0.040 to
        // 0.049 while their tops stay at 0.058, so they get shorter as the wedge narrows.
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0515f, 0.306f + i * 0.044f, 0.330f + i * 0.044f, 0.040f + i * 0.003f, 0.058f, 0.010f);
        Tube(m, Steel, 0.520f, 0.780f, 0.0100f, 0.054f, 10);
        // The tip begins at 0.765, before the barrel ends at 0.780, and the overlap hides the
        // join. Its front at 0.900 is where Bore is placed.
        m.Plate(Iron, 0.034f, 0.004f, 0, (0.765f, 0.034f), (0.850f, 0.040f), (0.900f, 0.050f), (0.900f, 0.058f), (0.850f, 0.068f), (0.765f, 0.074f));
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Push(0, 0.054f, 0.792f + i * 0.026f, 0, -20).Box(Pit, 0, 0, 0, 0.0355f, 0.020f, 0.010f, 0.001f).Pop();
        Bore(m, 0.900f, 0.054f, 0.0060f);
        Rail(m, -0.085f, 0.270f, 0.083f, 0.022f);
        Grip(m);
        Trigger(m, 0.046f, 0, 0.056f);
        Screw(m, -0.070f, 0.006f, 0.0195f, 0.004f);
        Screw(m, 0.150f, 0.012f, 0.0195f, 0.004f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        // Width 0.0485 puts the bolt over the dark port at 0.0475, which in turn lies over the
        // enamel at 0.046. It is shorter than the port, z 0.066 to 0.126 within 0.060 to 0.140, so
        // a dark margin remains at both ends.
        m.Plate(Steel, 0.0485f, 0.001f, 0, (0.066f, 0.052f), (0.126f, 0.052f), (0.126f, 0.062f), (0.066f, 0.062f));
        m.Bar(Steel, At(0.116f, 0.057f, -0.022f), At(0.116f, 0.059f, -0.046f), 0.0055f, 0.0068f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        // The top edge at y = 0 lies inside the lower housing, which reaches down to -0.012.
        m.Plate(Iron, 0.028f, 0.003f, 0, (0.082f, 0.000f), (0.148f, 0.000f), (0.166f, -0.088f), (0.100f, -0.100f));
        m.Plate(Band, 0.0295f, 0.002f, 0, (0.096f, -0.080f), (0.165f, -0.068f), (0.170f, -0.090f), (0.100f, -0.104f));
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.038f, 0.007f, 0, (-0.102f, 0.022f), (-0.102f, 0.072f), (-0.185f, 0.072f), (-0.210f, 0.094f), (-0.345f, 0.088f), (-0.345f, -0.062f), (-0.305f, -0.064f), (-0.240f, -0.022f), (-0.150f, -0.004f));
        Inset(m, Pit, 0.0395f, -0.290f, -0.170f, 0.016f, 0.046f, -0.008f);
        m.Plate(Band, 0.0395f, 0.001f, 0, (-0.212f, 0.095f), (-0.330f, 0.090f), (-0.330f, 0.076f), (-0.196f, 0.080f));
        m.Plate(Rubber, 0.042f, 0.006f, 0, (-0.338f, 0.094f), (-0.364f, 0.090f), (-0.364f, -0.066f), (-0.338f, -0.070f));
        Cap(m, -0.104f, 0.024f, 0.078f, 0.044f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // The push moves the scope's origin to just above the rail's height of 0.083. It must come
        // before Scope1 and be popped after it.
        m.Push(0, 0.089f, 0.060f);
        new Attachments().Scope1(m);
        m.Pop();
    }
}
