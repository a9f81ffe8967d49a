/*
 * Builds the shotgun's mesh in groups opened by Bone calls: frame, bolt, drum magazine, stock and
 * sights. The frame group also holds the two-part beak around the barrel and the housing the drum
 * hangs from. Later parts are fitted to earlier ones by number only, so moving the drum or the
 * rail means moving what sits on it too. Band is inherited from Firearm.
 */
namespace Grimwall;

/// <summary>Model of the Pelican, an automatic shotgun with a pouch-shaped magazine under the barrel.</summary>
public sealed class Pelican : Firearm
{
    protected override Paint Enamel => new("#E39C82", 0.38f) { Slot = 1 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.052f, 0.005f, 0, (-0.110f, 0.014f), (0.190f, 0.010f), (0.190f, 0.082f), (0.150f, 0.092f), (-0.090f, 0.092f), (-0.110f, 0.074f));
        m.Plate(Enamel, 0.056f, 0.004f, 0, (-0.080f, 0.026f), (0.150f, 0.026f), (0.170f, 0.048f), (0.170f, 0.076f), (-0.080f, 0.076f));
        Inset(m, Pit, 0.0575f, 0.048f, 0.138f, 0.044f, 0.070f);
        // The last argument is the distance from the middle: 0.0287 lies just outside the enamel,
        // whose half width is 0.028.
        Sign(m, Iron, "06", 0.024f, -0.030f, 0.039f, 0.0287f);
        // upper and lower beak
        m.Plate(Enamel, 0.062f, 0.008f, 0, (0.180f, 0.050f), (0.480f, 0.050f), (0.520f, 0.060f), (0.500f, 0.082f), (0.440f, 0.096f), (0.190f, 0.096f));
        // The lower beak's top at y = 0.046 stays 0.004 under the upper one's edge at 0.050, and
        // that gap draws the line of the mouth.
        m.Plate(Band, 0.050f, 0.008f, 0, (0.186f, -0.006f), (0.290f, -0.018f), (0.410f, 0.008f), (0.495f, 0.046f), (0.186f, 0.046f));
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0635f, 0.226f + i * 0.056f, 0.256f + i * 0.056f, 0.064f, 0.082f, 0.008f);
        Tube(m, Steel, 0.490f, 0.600f, 0.0190f, 0.070f, 12);
        Tube(m, Iron, 0.575f, 0.625f, 0.0235f, 0.070f, 8);
        Bore(m, 0.625f, 0.070f, 0.0135f);
        Rail(m, -0.080f, 0.420f, 0.100f, 0.026f);
        Grip(m, 0.032f);
        Trigger(m, 0.042f, 0.004f, 0.046f);
        m.Box(Iron, 0, 0.004f, 0.118f, 0.044f, 0.032f, 0.086f, 0.004f);
        Screw(m, -0.095f, 0.050f, 0.0275f);
        Screw(m, 0.174f, 0.034f, 0.0275f);
        m.Bone("Bolt", new(0.10f, 0, 0));
        m.Plate(Steel, 0.0585f, 0.001f, 0, (0.056f, 0.048f), (0.124f, 0.048f), (0.124f, 0.066f), (0.056f, 0.066f));
        m.Bar(Steel, At(0.112f, 0.058f, -0.026f), At(0.112f, 0.060f, -0.052f), 0.0065f, 0.0080f, 8, 0.0015f);
        m.Bone("Magazine", new(0, -0.50f, 0));
        // Three discs share one axis across the gun. The smaller the radius, the further it sticks
        // out: 0.036, 0.0385, then 0.0415 from the middle, so each shows as a step on the one
        // before.
        m.Bar(Iron, At(0.122f, -0.070f, 0.036f), At(0.122f, -0.070f, -0.036f), 0.068f, 0.068f, 16, 0.005f);
        m.Bar(Band, At(0.122f, -0.070f, 0.0385f), At(0.122f, -0.070f, -0.0385f), 0.046f, 0.046f, 14, 0.002f);
        m.Bar(Iron, At(0.122f, -0.070f, 0.0415f), At(0.122f, -0.070f, -0.0415f), 0.014f, 0.014f, 8, 0.002f);
        for (int i = 0; i < 6 && !m.Coarse; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 6);
            // At radius 0.030 and 0.008 thick, the holes fill 0.022 to 0.038, between the hub at
            // 0.014 and the coloured disc's rim at 0.046. They end at 0.0392, just above that
            // disc's face.
            m.Bar(Pit, At(0.122f + sin * 0.030f, -0.070f + cos * 0.030f, 0.0392f), At(0.122f + sin * 0.030f, -0.070f + cos * 0.030f, -0.0392f), 0.008f, 0.008f, 8, 0.0005f);
        }
        // The neck runs from y = -0.026 up to 0.014, joining the drum's top at -0.002 to the
        // housing on the frame.
        m.Box(Iron, 0, -0.006f, 0.120f, 0.034f, 0.040f, 0.062f, 0.003f);
        m.Bone("Stock", new(0, 0, -0.60f));
        m.Plate(Enamel, 0.046f, 0.008f, 0, (-0.106f, 0.020f), (-0.106f, 0.086f), (-0.290f, 0.082f), (-0.290f, -0.050f), (-0.250f, -0.054f), (-0.190f, 0.006f));
        Inset(m, Iron, 0.0475f, -0.265f, -0.150f, 0.040f, 0.064f);
        m.Plate(Rubber, 0.050f, 0.006f, 0, (-0.286f, 0.088f), (-0.314f, 0.084f), (-0.314f, -0.060f), (-0.286f, -0.062f));
        Cap(m, -0.104f, 0.026f, 0.088f, 0.052f);
        m.Bone("Sights", new(0, 0.02f, 0));
        // Peep and bead stand at the same height, 0.105, so the line of sight runs level; raise or
        // lower both together.
        Peep(m, 0.000f, 0.105f);
        Bead(m, 0.395f, 0.105f);
    }
}
