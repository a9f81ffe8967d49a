/*
 * Builds the add-on parts, one public method for each, around the origin and without naming a
 * bone, so the caller decides where a part goes and which bone it joins. Lasers and scopes share
 * the static helpers Laser and Scope, which cannot read the instance property Band and so get
 * their colours as arguments. Parts begin a little behind or below their mount to sink into the
 * weapon. Small details are left out when the builder is Coarse.
 */
namespace Grimwall;

/// <summary>
/// Models of weapon attachments. Each has its origin at its mount: muzzles at the barrel's tip, sights on the rail,
/// lasers right of the barrel, magazines at the lower end of the weapon's own.
/// </summary>
public sealed class Attachments : Firearm
{
    private static readonly Paint Ochre = new("#D9983A", 0.38f);
    private static readonly Paint Petrol = new("#3F7873", 0.38f);
    private static readonly Paint Clay = new("#B9714A", 0.38f);
    private static readonly Paint Red = new("#FF6A3D", 0.9f, 1);
    private static readonly Paint Green = new("#B6F23C", 0.9f, 1);
    private static readonly Paint Lens = new("#5E8A8A", 0.95f, 0.25f, 0.4f);

    // ---- muzzles

    /// <summary>A short brake with side ports.</summary>
    public void Muzzle1(MeshBuilder m)
    {
        // Begins 12 mm behind the origin to wrap the barrel's tip; the silencer and the prongs'
        // collar do the same.
        Tube(m, Steel, -0.012f, 0.050f, 0.019f, 0, 8);
        Tube(m, Band, -0.004f, 0.004f, 0.0200f, 0, 8);
        // The boxes are 39.5 mm wide in a tube of 38 mm, so each shows as a port on both sides.
        for (int i = 0; i < 2; i++) m.Box(Pit, 0, 0, 0.018f + i * 0.017f, 0.0395f, 0.012f, 0.008f, 0.001f);
    }
    /// <summary>Four prongs.</summary>
    public void Muzzle2(MeshBuilder m)
    {
        Tube(m, Iron, -0.012f, 0.030f, 0.018f);
        Tube(m, Ochre, 0.004f, 0.014f, 0.0190f);
        // Each prong is drawn 8 to 18 mm above the axis, then rolled about it to 45, 135, 225 or
        // 315 degrees. It starts 2 mm inside the collar.
        for (int i = 0; i < 4; i++) m.Push(0, 0, 0.028f, 0, 0, i * 90 + 45).Plate(Steel, 0.012f, 0.001f, 0, (0, 0.008f), (0.050f, 0.011f), (0.046f, 0.018f), (0, 0.018f)).Pop();
    }
    /// <summary>A silencer.</summary>
    public void Muzzle3(MeshBuilder m)
    {
        Tube(m, Iron, -0.012f, 0.175f, 0.024f, 0, 14);
        Tube(m, Rubber, 0.020f, 0.130f, 0.0252f, 0, 14);
        Tube(m, Petrol, 0.140f, 0.152f, 0.0250f, 0, 14);
        // Reaches 1.5 mm past the silencer's end, since a dark disc level with it would not show
        // reliably.
        Tube(m, Pit, 0.170f, 0.1765f, 0.009f);
    }

    // ---- lasers

    public void Laser1(MeshBuilder m) => Laser(m, Iron, Band, Red);
    public void Laser2(MeshBuilder m)
    {
        Laser(m, Steel, Petrol, Green);
        // The second emitter lies on top of the housing: its axis is 22 mm up and its radius 9.5
        // mm, so it dips slightly into the box, whose top is at 14 mm.
        Tube(m, Iron, -0.024f, 0.036f, 0.0095f, 0.022f, 8);
        Tube(m, Petrol, 0.026f, 0.031f, 0.0102f, 0.022f, 8);
        Tube(m, Lens, 0.034f, 0.0375f, 0.007f, 0.022f);
    }
    private static void Laser(MeshBuilder m, Paint body, Paint band, Paint light)
    {
        m.Box(body, 0, 0, 0, 0.024f, 0.028f, 0.070f, 0.003f);
        m.Box(band, 0, 0, -0.018f, 0.0252f, 0.0292f, 0.010f, 0.001f);
        m.Box(Iron, 0, -0.016f, 0.004f, 0.014f, 0.008f, 0.036f, 0.002f);
        // The Coarse test stands in the loop's condition, so the screws and side slots are skipped
        // altogether for a coarse mesh.
        for (int side = -1; side <= 1 && !m.Coarse; side += 2)
        {
            m.Bar(Steel, At(0.022f, 0.007f, side * 0.0130f), At(0.022f, 0.007f, 0), 0.0035f, 0.0035f, 8, 0.0005f);
            m.Box(Pit, side * 0.012f, -0.002f, 0.006f, 0.001f, 0.010f, 0.018f, 0.0002f);
        }
        Tube(m, Iron, 0.030f, 0.041f, 0.0095f, 0.002f);
        Tube(m, light, 0.038f, 0.0425f, 0.006f, 0.002f);
    }

    // ---- sights: what one looks through lies 36 mm above the rail

    private static void Foot(MeshBuilder m, float length) => m.Box(Iron, 0, 0.006f, 0, 0.032f, 0.014f, length, 0.002f);
    /// <summary>A thin open ring.</summary>
    public void Sight1(MeshBuilder m)
    {
        Foot(m, 0.050f);
        // Hoop centres itself 36 mm up, so a radius of 24 mm brings its lower edge to about 10 mm,
        // inside Foot, which ends at 13 mm.
        Hoop(m, Steel, 0.024f, 0.0035f, 0.030f);
        m.Box(Band, 0, 0.064f, 0, 0.012f, 0.004f, 0.020f, 0.001f);
    }
    /// <summary>A window in a hood.</summary>
    public void Sight2(MeshBuilder m)
    {
        Foot(m, 0.080f);
        m.Box(Steel, 0, 0.014f, -0.014f, 0.036f, 0.012f, 0.048f, 0.003f);
        for (int side = -1; side <= 1; side += 2) m.Plate(Steel, 0.004f, 0.001f, side * 0.026f, (-0.016f, 0.010f), (0.034f, 0.010f), (0.034f, 0.058f), (0.004f, 0.062f), (-0.006f, 0.050f));
        // The roof's 56 mm match the outer faces of the side plates: 26 mm plus half of 4 mm, on
        // either side.
        m.Box(Steel, 0, 0.062f, 0.019f, 0.056f, 0.004f, 0.030f, 0.001f).Box(Petrol, 0, 0.0645f, 0.019f, 0.040f, 0.002f, 0.020f, 0.0005f);
    }
    /// <summary>A short tube, open to look through.</summary>
    public void Sight3(MeshBuilder m)
    {
        Foot(m, 0.060f);
        for (int end = -1; end <= 1; end += 2)
        {
            // Hoop takes no position, so it has to be pushed. At 15 mm either way, two hoops 31 mm
            // deep overlap by 1 mm in the middle and form one tube.
            m.Push(0, 0, end * 0.015f);
            Hoop(m, end < 0 ? Iron : Steel, 0.0275f, 0.0035f, 0.031f);
            m.Pop();
        }
        m.Box(Clay, 0, 0.0665f, 0, 0.020f, 0.006f, 0.040f, 0.002f);
        // Starts 26 mm out, about at the tube's wall, to keep the view free.
        m.Bar(Iron, new(0.026f, 0.036f, 0), new(0.036f, 0.036f, 0), 0.009f, 0.009f, 10, 0.001f);
    }

    public void Scope1(MeshBuilder m) => Scope(m, Iron, Ochre, 0.020f, 0.22f);
    public void Scope2(MeshBuilder m) => Scope(m, Steel, Petrol, 0.023f, 0.26f);
    /// <summary>
    /// The only scope given Band, whose Slot 2 lets skins repaint its ring.
    /// </summary>
    public void Scope3(MeshBuilder m) => Scope(m, Cream, Band, 0.025f, 0.30f);
    private static readonly Paint Cream = new("#EFE4CC", 0.38f);
    /// <summary>
    /// Lengthwise positions are fractions of half the length and thicknesses are multiples of
    /// radius, so one recipe serves each size. Keep radius * 1.19, the widest ring, below the axis
    /// height of 36 mm, or the front sinks below the mount; the largest here, 0.025, gives 29.75
    /// mm.
    /// </summary>
    private static void Scope(MeshBuilder m, Paint body, Paint band, float radius, float length)
    {
        float half = length / 2;
        for (int end = -1; end <= 1; end += 2) m.Box(Iron, 0, 0.012f, end * half * 0.4f, 0.026f, 0.028f, 0.018f, 0.002f);
        m.Bar(body, At(-half * 0.7f, 0.036f), At(half * 0.5f, 0.036f), radius * 0.7f, radius * 0.7f, 14, 0.001f);
        // The cone joins tube and front bell and overlaps both. With a length of 0.22, half is 110
        // mm: the tube ends at 55, the cone runs from 49.5 to 71.5 and the bell starts at 70.4.
        m.Bar(body, At(half * 0.45f, 0.036f), At(half * 0.65f, 0.036f), radius * 0.7f, radius * 1.15f, 14, 0.001f);
        m.Bar(body, At(half * 0.64f, 0.036f), At(half, 0.036f), radius * 1.15f, radius * 1.15f, 14, 0.002f);
        m.Bar(body, At(-half, 0.036f), At(-half * 0.66f, 0.036f), radius, radius, 14, 0.002f);
        m.Bar(band, At(half * 0.90f, 0.036f), At(half * 0.95f, 0.036f), radius * 1.19f, radius * 1.19f, 14, 0.0005f);
        // Stands 1 mm out of the front, and is narrower than the bell so that a rim remains. The
        // dark disc at the rear works the same way.
        m.Bar(Lens, At(half * 0.98f, 0.036f), At(half + 0.001f, 0.036f), radius, radius, 14, 0.0005f);
        m.Bar(Pit, At(-half - 0.001f, 0.036f), At(-half * 0.98f, 0.036f), radius * 0.8f, radius * 0.8f, 14, 0.0005f);
        m.Bar(Iron, new(0, 0.036f, 0), new(0, 0.036f + radius * 1.25f, 0), 0.009f, 0.009f, 10, 0.001f);
        m.Bar(Iron, new(0, 0.036f, 0), new(radius * 1.25f, 0.036f, 0), 0.009f, 0.009f, 10, 0.001f);
    }

    // ---- magazines

    /// <summary>A weight under it, so that it climbs less.</summary>
    public void Magazine1(MeshBuilder m)
    {
        m.Plate(Ochre, 0.036f, 0.004f, 0, (-0.032f, 0.008f), (0.032f, 0.008f), (0.036f, -0.010f), (0.026f, -0.030f), (-0.026f, -0.030f), (-0.036f, -0.010f));
        m.Plate(Iron, 0.0375f, 0.001f, 0, (-0.0365f, -0.006f), (0.0365f, -0.006f), (0.0350f, -0.014f), (-0.0350f, -0.014f));
        // The pins reach 19 mm to each side, 1 mm beyond the 36 mm plate.
        for (int i = -1; i <= 1 && !m.Coarse; i++) m.Bar(Steel, At(i * 0.016f, -0.021f, 0.0190f), At(i * 0.016f, -0.021f, -0.0190f), 0.0036f, 0.0036f, 8, 0.0005f);
    }
    public void Magazine2(MeshBuilder m)
    {
        m.Box(Iron, 0, 0.000f, 0, 0.034f, 0.024f, 0.060f, 0.003f);
        // The drum's axis runs across the weapon, 36 mm down. Its radius of 44 mm lifts its top to
        // 8 mm, inside the neck. The two discs below are each smaller and 1.5 mm further out per
        // side, which makes steps.
        m.Bar(Petrol, At(0, -0.036f, 0.026f), At(0, -0.036f, -0.026f), 0.044f, 0.044f, 14, 0.004f);
        m.Bar(Iron, At(0, -0.036f, 0.0275f), At(0, -0.036f, -0.0275f), 0.030f, 0.030f, 14, 0.001f);
        m.Bar(Band, At(0, -0.036f, 0.0290f), At(0, -0.036f, -0.0290f), 0.008f, 0.008f, 8, 0.001f);
    }
}
