/*
 * Builds a broad character's mesh: Figure supplies the clothed body, and these overrides add
 * barrel armour, exhausts, an engine and mines. Chest and Hips place the mines through one helper,
 * which sets up its own transform and removes it again. Most shapes overlap their neighbours
 * slightly or stand a few thousandths proud, so that no gaps or coinciding faces show. The gear's
 * measures are fixed and fit the present Width, and a coarse build leaves out the smallest
 * details.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>Model of the trapper: barrel-chested, with a high collar, two exhausts and mines all over.</summary>
public sealed class Claymore : Figure
{
    protected override Paint Cloth => Coat(1, "#6E5A44", 0.06f, 0.14f);
    protected override Paint Trousers => Coat(2, "#4B4038", 0.06f, 0.14f);
    protected override Paint Plate => Coat(3, "#D9A441", 0.48f, 0.26f);
    protected override Paint Dark => Coat(4, "#2B2A2C", 0.28f);
    protected override Paint Accent => Coat(5, "#FFD45C", 0.40f);
    protected override Paint Glove => Coat(7, "#A9713C", 0.20f, 0.24f);
    /// <summary>
    /// A coat beyond those Figure asks for; it has slot 6 to itself, so it can be repainted apart
    /// from the others.
    /// </summary>
    private static Paint Iron => Coat(6, "#53565B", 0.60f, 0.26f);
    private static readonly Paint Glow = new("#FFE08A", 1, 0.85f, 0);
    private static readonly Paint Ember = new("#FF9A3C", 1, 0.7f, 0);
    /// <summary>
    /// Bust sets the arms 0.218 * 1.32 = 0.288 from the middle, and the base's cloth widens
    /// likewise; the armour must be refitted by hand if this changes.
    /// </summary>
    protected override float Width => 1.32f;

    /// <summary>As it lies in wait: a disc with feelers.</summary>
    private void Mine(MeshBuilder m, float x, float y, float z, float yaw, float size = 1)
    {
        // The matrices apply from left to right. Scaling comes first so that it leaves the
        // position alone; the quarter turn then tips the disc's upper side from +y to +z, yaw
        // swings it round, and the move comes last. With yaw 180 the mine faces backwards. Moving
        // earlier would scale and turn x, y and z as well.
        m.Push(Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateFromQuaternion(Space.Rotation(0, yaw, 0)) * Matrix4x4.CreateTranslation(x, y, z));
        m.Loft(Dark, 10, 0.008f, new(-0.012f, 0.130f, 0.130f), new(0.024f, 0.130f, 0.130f));
        m.Loft(Accent, 10, 0.006f, new(0.020f, 0.100f, 0.100f), new(0.040f, 0.086f, 0.086f));
        m.Loft(Ember, 8, 0, new(0.038f, 0.034f, 0.034f, 0, 0, 0.42f), new(0.048f, 0.028f, 0.028f, 0, 0, 0.42f));
        m.Pop();
    }

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        m.Loft(Iron, 8, 0.014f, new(-0.040f, 0.43f, 0.32f, 0, 0, 0.34f), new(0.075f, 0.46f, 0.35f, 0, 0.004f, 0.34f));
        if (!m.Coarse) for (int i = 0; i < 2; i++) m.Loft(Dark, 8, 0, new(-0.012f + i * 0.040f, 0.446f + i * 0.012f, 0.336f + i * 0.012f, 0, 0.002f, 0.34f), new(-0.002f + i * 0.040f, 0.450f + i * 0.012f, 0.340f + i * 0.012f, 0, 0.002f, 0.34f));
        // the barrel in two staves
        m.Loft(Plate, 8, 0.026f, new(0.060f, 0.46f, 0.37f, 0, 0.010f, 0.34f), new(0.235f, 0.60f, 0.465f, 0, 0.012f, 0.32f));
        // Starts at 0.228, below the first stave's end at 0.235, so the two overlap by 0.007
        // instead of leaving a slit.
        m.Loft(Plate, 8, 0.030f, new(0.228f, 0.605f, 0.470f, 0, 0.012f, 0.32f), new(0.42f, 0.62f, 0.46f, 0, -0.010f, 0.32f), new(0.52f, 0.44f, 0.36f, 0, -0.02f, 0.36f));
        m.Loft(Dark, 8, 0.004f, new(0.222f, 0.598f, 0.462f, 0, 0.012f, 0.32f), new(0.240f, 0.598f, 0.462f, 0, 0.012f, 0.32f));
        // collar
        m.Loft(Iron, 8, 0.014f, new(0.46f, 0.38f, 0.37f, 0, 0, 0.38f), new(0.605f, 0.415f, 0.410f, 0, 0, 0.38f));
        // Ends 0.0025 above the collar's top and is 0.07 narrower there, which leaves an iron rim
        // of 0.035 on each side of a dark opening.
        m.Loft(new Paint("#12171D", 0.1f), 8, 0.003f, new(0.58f, 0.345f, 0.340f, 0, 0, 0.38f), new(0.6075f, 0.345f, 0.340f, 0, 0, 0.38f));
        // hatch with warning stripes, a gauge beside it
        m.Push(-0.040f, 0.335f, 0.233f, 0, -3);
        m.Box(Dark, 0, 0, 0, 0.250f, 0.130f, 0.030f, 0.010f);
        // Centres fall at -0.081, -0.027, 0.027 and 0.081, evenly about the middle. Leaning by 28
        // degrees, the outer ones reach to about 0.115, within the hatch's half width of 0.125.
        // The hatch's own push stays open until after the loop.
        for (int i = 0; i < 4; i++) m.Push(-0.081f + i * 0.054f, 0, 0.014f, 0, 0, -28).Box(Accent, 0, 0, 0, 0.022f, 0.104f, 0.010f, 0.002f).Pop();
        m.Pop();
        // The pitch of 87 turns the dial's axis from upright to nearly straight ahead, so y here
        // means outwards: the iron ends at 0.024, the lit face at 0.0255 and the needle at 0.029,
        // each in front of the last.
        m.Push(0.150f, 0.350f, 0.222f, 10, 87).Loft(Iron, 10, 0.006f, new(0, 0.082f, 0.082f), new(0.024f, 0.078f, 0.078f)).Loft(Glow, 10, 0, new(0.022f, 0.056f, 0.056f), new(0.0255f, 0.056f, 0.056f)).Box(Dark, 0.006f, 0.027f, 0.006f, 0.007f, 0.004f, 0.036f, 0).Pop();
        for (int side = -1; side <= 1; side += 2)
        {
            m.Push(side * 0.150f, 0.150f, 0.205f, side * 14, 12).Box(Plate.Lit(-0.10f), 0, 0, 0, 0.150f, 0.085f, 0.030f, 0.010f).Box(Iron, 0, 0, 0.014f, 0.090f, 0.018f, 0.010f, 0.003f).Pop();
            // exhausts
            m.Bar(Dark, new(side * 0.145f, 0.38f, -0.325f), new(side * 0.175f, 0.76f, -0.365f), 0.048f, 0.042f, 10, 0.008f);
            m.Bar(Plate, new(side * 0.171f, 0.70f, -0.359f), new(side * 0.177f, 0.78f, -0.367f), 0.050f, 0.052f, 10, 0.008f);
            // Narrower than the tip around it and ending 0.003 higher, so it shows as a glow in
            // the pipe's mouth.
            m.Bar(Ember, new(side * 0.176f, 0.77f, -0.366f), new(side * 0.1765f, 0.783f, -0.367f), 0.036f, 0.034f, 8, 0);
            m.Bar(Iron, new(side * 0.157f, 0.52f, -0.340f), new(side * 0.161f, 0.56f, -0.344f), 0.051f, 0.051f, 10, 0.004f);
        }
        // the engine on his back
        m.Loft(Iron, 8, 0.028f, new(0.05f, 0.40f, 0.20f, 0, -0.27f, 0.34f), new(0.48f, 0.46f, 0.22f, 0, -0.29f, 0.34f));
        m.Box(Dark, 0, 0.310f, -0.392f, 0.30f, 0.200f, 0.030f, 0.010f);
        if (!m.Coarse) for (int i = 0; i < 4; i++) m.Box(Plate, 0, 0.238f + i * 0.048f, -0.408f, 0.26f, 0.020f, 0.014f, 0.004f);
        // Scaled to 0.1495 across, it reaches up to about 0.205, just short of the grille's frame,
        // which begins at 0.210.
        Mine(m, 0, 0.130f, -0.376f, 180, 1.15f);
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        // Covers the base's belt, which spans 0.030 to 0.082 and is 0.352 * 1.32 = 0.465 wide; the
        // buckle on the next line likewise hides the base's smaller one.
        m.Loft(Iron, 8, 0.010f, new(0.014f, 0.492f, 0.356f, 0, 0, 0.30f), new(0.100f, 0.486f, 0.350f, 0, 0, 0.30f));
        m.Push(0, 0.056f, 0.180f).Box(Accent, 0, 0, 0, 0.110f, 0.080f, 0.022f, 0.008f).Box(Dark, 0, 0, 0.010f, 0.070f, 0.040f, 0.010f, 0.003f).Pop();
        m.Push(0, -0.055f, 0.160f, 0, 10).Plate(Cloth, 0.150f, 0.008f, 0, (-0.010f, 0.080f), (0.010f, 0.080f), (0.014f, -0.130f), (-0.006f, -0.130f)).Pop();
        for (int side = -1; side <= 1; side += 2) Mine(m, side * 0.150f, -0.010f, 0.165f, side * 26, 0.92f);
        Pouch(m, Cloth, Accent, 0, 0.000f, -0.190f, 0.170f, 0.130f, 0.060f, 180);
    }

    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        m.Push(0.050f, 0.030f, 0, 0, 0, 10);
        m.Loft(Plate, 8, 0.024f, new(-0.170f, 0.190f, 0.270f, 0.020f, 0, 0.32f), new(-0.020f, 0.260f, 0.320f, 0, 0, 0.32f), new(0.090f, 0.190f, 0.240f, -0.030f, 0, 0.36f));
        m.Loft(Dark, 8, 0.004f, new(-0.145f, 0.208f, 0.287f, 0.018f, 0, 0.32f), new(-0.112f, 0.222f, 0.298f, 0.014f, 0, 0.32f));
        for (int i = -1; i <= 1; i += 2) m.Bar(Iron, new(0.095f, 0.000f, i * 0.090f), new(0.140f, 0.000f, i * 0.090f), 0.017f, 0.015f, 8, 0.004f);
        m.Pop();
        // Right arm only: the left is built in mirrored space, where the figure would come out
        // reversed.
        if (side > 0 && !m.Coarse) m.Push(0.186f, -0.060f, -0.034f, -90).Push(0, 0, 0, 0, -4).Sign(Dark, "5", 0.110f).Pop().Pop();
    }
    protected override void Forearm(MeshBuilder m, float side)
    {
        base.Forearm(m, side);
        m.Loft(Iron, 8, 0.016f, new(0.005f, 0.165f, 0.170f, 0, 0, 0.36f), new(-0.140f, 0.182f, 0.187f, 0, 0, 0.36f), new(-0.222f, 0.142f, 0.147f, 0, 0, 0.36f));
        m.Loft(Plate, 8, 0.006f, new(-0.085f, 0.186f, 0.192f, 0, 0, 0.36f), new(-0.135f, 0.192f, 0.197f, 0, 0, 0.36f));
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        m.Push(0.056f, -0.175f, 0.100f, 22, 2).Plate(Plate, 0.185f, 0.020f, 0, (-0.030f, 0.130f), (0.036f, 0.115f), (0.042f, -0.090f), (0.016f, -0.135f), (-0.030f, -0.125f)).Box(Iron, 0, -0.020f, 0.040f, 0.100f, 0.020f, 0.012f, 0.003f).Pop();
        Band(m, Dark, -0.255f, 0.026f, 0.262f, 0.282f);
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        m.Loft(Iron, 8, 0.018f, new(-0.060f, 0.228f, 0.252f, 0, -0.010f, 0.34f), new(-0.200f, 0.252f, 0.274f, 0, -0.010f, 0.34f), new(-0.335f, 0.205f, 0.222f, 0, -0.006f, 0.34f));
        m.Loft(Plate, 8, 0.006f, new(-0.246f, 0.248f, 0.268f, 0, -0.010f, 0.34f), new(-0.288f, 0.234f, 0.252f, 0, -0.008f, 0.34f));
    }

    protected override void HeadGear(MeshBuilder m)
    {
        // Shifts the whole helmet; the visor's push nests within it, and the last pop closes this
        // one.
        m.Push(0, 0.040f, 0.004f);
        m.Loft(Plate.Lit(0.06f), 12, 0.014f, new(0, 0.215f, 0.235f), new(0.140f, 0.240f, 0.260f), new(0.200f, 0.198f, 0.218f), new(0.232f, 0.100f, 0.120f));
        m.Loft(Iron, 12, 0.004f, new(0.150f, 0.240f, 0.260f), new(0.168f, 0.232f, 0.250f));
        m.Plate(Iron, 0.044f, 0.008f, 0, (0.128f, 0.150f), (0.100f, 0.214f), (0.030f, 0.246f), (-0.050f, 0.246f), (-0.120f, 0.205f), (-0.126f, 0.150f));
        m.Push(0, 0.112f, 0.126f);
        m.Box(Dark, 0, 0, 0, 0.190f, 0.064f, 0.034f, 0.010f);
        for (int i = -1; i <= 1; i++) m.Box(Glow, i * 0.054f, 0, 0.014f, 0.038f, 0.024f, 0.012f, 0.003f);
        m.Pop();
        m.Push(0, 0.165f, 0.132f, 0, 12).Box(Plate, 0, 0, 0, 0.210f, 0.026f, 0.050f, 0.009f).Pop();
        m.Push(0, 0.048f, 0.124f, 0, 4).Box(Iron, 0, 0, 0, 0.110f, 0.052f, 0.034f, 0.010f).Pop();
        if (!m.Coarse) for (int i = -1; i <= 1; i++) m.Box(Dark, i * 0.028f, 0.048f, 0.141f, 0.012f, 0.034f, 0.008f, 0.002f);
        m.Pop();
    }

    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        // Begins at -0.112, just beyond the base's accent ring, which ends at -0.104, so that the
        // ring stays in sight.
        m.Loft(Iron, 12, 0.012f, new(-0.112f, 0.138f, 0.136f), new(-0.150f, 0.150f, 0.148f), new(-0.330f, 0.178f, 0.176f));
        m.Loft(Plate, 12, 0.004f, new(-0.200f, 0.166f, 0.164f), new(-0.235f, 0.172f, 0.170f));
    }
}
