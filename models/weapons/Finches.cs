/*
 * Builds a single gun with two barrels, one above the other. Shapes join the bone named last: the
 * slide, its markings and the sights all follow "Bolt", so they move together while the barrels
 * stay with the Frame. Band is not overridden, so Firearm's yellow is used.
 */
namespace Grimwall;

/// <summary>Model of the Finches, a pair of small guns.</summary>
public sealed class Finches : Firearm
{
    protected override Paint Enamel => new("#D98072", 0.42f) { Slot = 1 };

    public void Body(MeshBuilder m)
    {
        m.Bone("Frame");
        m.Plate(Iron, 0.030f, 0.003f, 0, (-0.044f, 0.002f), (0.100f, 0.004f), (0.118f, 0.010f), (0.118f, 0.026f), (-0.044f, 0.026f));
        m.Plate(Rubber, 0.022f, 0.004f, 0, (0.092f, 0.006f), (0.124f, 0.008f), (0.128f, -0.030f), (0.112f, -0.036f));        // for the other hand
        for (int row = 0; row < 2; row++)
        {
            // The barrels lie 24 mm apart, just enough for the muzzle rings, which are 22.4 mm
            // across.
            Tube(m, Steel, 0.100f, 0.172f, 0.0092f, 0.036f + row * 0.024f, 10);
            Tube(m, Iron, 0.160f, 0.176f, 0.0112f, 0.036f + row * 0.024f, 8);
            Bore(m, 0.176f, 0.036f + row * 0.024f, 0.0055f);
        }
        Grip(m, 0.030f, 0.098f);
        Trigger(m, 0.036f, 0.004f, 0.046f);
        Screw(m, -0.020f, 0.014f, 0.0160f, 0.0032f);
        Screw(m, 0.066f, 0.014f, 0.0160f, 0.0028f);
        m.Bone("Bolt", new(0, 0.12f, 0));
        m.Plate(Enamel, 0.034f, 0.005f, 0, (-0.048f, 0.025f), (0.120f, 0.025f), (0.140f, 0.034f), (0.140f, 0.066f), (0.124f, 0.076f), (-0.030f, 0.076f), (-0.052f, 0.060f));
        for (int i = 0; i < 2; i++) Inset(m, Band, 0.0355f, 0.074f + i * 0.020f, 0.086f + i * 0.020f, 0.030f, 0.070f, 0.012f);      // wing bars
        for (int i = 0; i < 4; i++) Inset(m, Pit, 0.0355f, -0.036f + i * 0.010f, -0.032f + i * 0.010f, 0.032f, 0.062f, 0.005f);
        for (int row = 0; row < 2; row++)
        {
            Inset(m, Pit, 0.0355f, 0.018f, 0.058f, 0.034f + row * 0.020f, 0.046f + row * 0.020f);
            // Smaller than the dark field and 0.5 mm thicker, so that the field frames the steel.
            Inset(m, Steel, 0.0360f, 0.022f, 0.054f, 0.036f + row * 0.020f, 0.044f + row * 0.020f);
        }
        // Has to precede the next Bone call, or the sights would leave with the magazine.
        Notch(m, -0.026f, 0.112f, 0.076f);
        m.Bone("Magazine", new(0, -0.40f, 0));
        // Follows the grip's lean and is narrower, so it stays hidden down to the grip's end at
        // -0.098; the rest sticks out below.
        m.Plate(Iron, 0.020f, 0.002f, 0, (-0.026f, -0.010f), (0.006f, -0.010f), (-0.030f, -0.142f), (-0.064f, -0.136f));
        m.Plate(Band, 0.0225f, 0.002f, 0, (-0.026f, -0.128f), (-0.062f, -0.121f), (-0.069f, -0.146f), (-0.031f, -0.154f));
    }
}
