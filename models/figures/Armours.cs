/*
 * Builds armour models out of lofts, boxes and bars that are added to the given MeshBuilder. Each
 * public method calls Torso first and lays its plates, belt, shoulders and collar over it, with
 * positive z as the front and a side of -1 or 1 mirroring x. Parts are placed by absolute numbers
 * that let them overlap or stand out slightly, so changing the body means moving what lies on it.
 * Keep Push and Pop in pairs, or the parts that follow land in a shifted frame.
 */
namespace Grimwall;

/// <summary>Models of the armours as unworn items, from the lightest to the heaviest.</summary>
public sealed class Armours : Recipe
{
    private static readonly Paint Iron = new("#333E45", 0.5f, 0, 0.28f);
    private static readonly Paint Steel = new("#7B8A93", 0.65f, 0, 0.30f);
    private static readonly Paint Rubber = new("#1E242B", 0.15f, 0, 0.2f);
    private static readonly Paint Pit = new("#12171D", 0.1f, 0, 0.05f);
    private static readonly Paint Yellow = new("#FFC931", 0.4f);
    private static readonly Paint Cream = new("#F4EBD6", 0.38f);

    /// <summary>Front and back with holes for neck and arms.</summary>
    private static void Torso(MeshBuilder m, Paint cloth, float broad = 1)
    {
        m.Loft(cloth, 8, 0.012f, new(-0.250f, 0.300f * broad, 0.200f), new(-0.120f, 0.320f * broad, 0.220f), new(0.060f, 0.380f * broad, 0.250f), new(0.170f, 0.370f * broad, 0.220f), new(0.225f, 0.230f, 0.160f));
        // The neck hole is not cut out: it is a dark plug whose top, at 0.2275, rises 0.0025 above
        // the torso's top at 0.225.
        m.Loft(Pit, 10, 0.001f, new(0.200f, 0.150f, 0.115f), new(0.2275f, 0.158f, 0.122f));
        // Arm holes work the same way. At this height the torso is about 0.189 wide to each side,
        // and the plug ends at 0.1925, so its dark face shows. Both scale with broad and stay
        // matched.
        for (int side = -1; side <= 1; side += 2) m.Bar(Pit, new(side * 0.150f * broad, 0.085f, 0), new(side * 0.1925f * broad, 0.085f, 0), 0.062f, 0.060f, 12, 0.002f);
    }
    /// <summary>
    /// Pass the same broad as to Torso: the belt then stands about 0.009 out at each side, while a
    /// smaller value could sink it into the cloth.
    /// </summary>
    private static void Belt(MeshBuilder m, Paint belt, Paint buckle, float broad = 1)
    {
        m.Loft(belt, 8, 0.004f, new(-0.245f, 0.318f * broad, 0.220f), new(-0.200f, 0.326f * broad, 0.230f));
        m.Box(buckle, 0, -0.2225f, 0.117f, 0.050f, 0.034f, 0.012f, 0.003f);
    }
    private static void Pouch(MeshBuilder m, Paint paint, float x, float y, float out_, float width = 0.062f, float height = 0.085f)
    {
        // The second box is the flap. It is centred 0.30 of the height above the middle and is
        // 0.42 high, so it reaches 0.51, just over the pouch's top edge at 0.50.
        m.Box(paint, x, y, out_, width, height, 0.040f, 0.007f).Box(paint.Lit(0.14f), x, y + height * 0.30f, out_ + 0.003f, width + 0.004f, height * 0.42f, 0.040f, 0.005f);
        // The flap's front lies at out_ + 0.023, so this clasp, from 0.0225 to 0.0265, is sunk a
        // little into it and cannot float.
        m.Box(Iron, x, y + height * 0.12f, out_ + 0.0245f, 0.012f, 0.010f, 0.004f, 0.001f);
    }
    /// <summary>A bell over each shoulder, of so many layers.</summary>
    private static void Shoulders(MeshBuilder m, Paint paint, Paint edge, float broad, float size, int layers)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            m.Push(side * 0.188f * broad, 0.150f, 0, 0, 0, side * -20);
            for (int i = layers - 1; i >= 0; i--)
            {
                // Each further layer is wider, deeper and lower. At size 1, layer 0 is 0.125 wide
                // and not lowered, and layer 2 is 0.157 wide and 0.080 lower.
                float wide = (0.125f + i * 0.016f) * size, deep = (0.185f + i * 0.012f) * size, down = i * 0.040f * size;
                // The lowest layer takes the edge paint. With a single layer, as in Guard, that is
                // the whole bell, and paint does not appear.
                m.Loft(i == layers - 1 ? edge : paint, 8, 0.009f, new(-0.062f * size - down, wide, deep), new(-0.010f * size - down, wide * 0.96f, deep * 0.98f), new(0.032f * size - down, wide * 0.52f, deep * 0.66f));
            }
            m.Pop();
        }
    }

    /// <summary>Cloth with a zip and two pockets.</summary>
    public void Vest(MeshBuilder m)
    {
        Paint cloth = new("#8FA183", 0.08f);
        Torso(m, cloth);
        // The zip's front is at 0.127, just clear of the chest, which reaches 0.125 at its
        // deepest.
        m.Box(Iron, 0, -0.020f, 0.118f, 0.014f, 0.400f, 0.018f, 0.003f);
        foreach (int side in (int[])[-1, 1])
        {
            Pouch(m, cloth, side * 0.088f, -0.135f, 0.112f, 0.095f, 0.095f);
            m.Push(side * 0.090f, 0.070f, 0.122f, 0, 0, 0).Box(cloth.Lit(0.12f), 0, 0, 0, 0.090f, 0.020f, 0.012f, 0.003f).Pop();
            m.Box(Yellow, side * 0.090f, 0.030f, 0.1255f, 0.100f, 0.014f, 0.008f, 0.002f);
        }
        m.Loft(cloth.Lit(-0.2f), 10, 0.005f, new(0.205f, 0.200f, 0.150f), new(0.245f, 0.190f, 0.145f));
        // The collar's top at 0.245 hides the plug made by Torso, so a higher one is needed,
        // 0.0025 above the collar. The other armours with a collar repeat this, and raising a
        // collar means raising its plug.
        m.Loft(Pit, 10, 0.001f, new(0.230f, 0.150f, 0.110f), new(0.2475f, 0.156f, 0.118f));
    }
    /// <summary>One plate in front, magazines below it.</summary>
    public void Carrier(MeshBuilder m)
    {
        Paint cloth = new("#B9A67E", 0.10f), plate = new("#8A7C58", 0.2f);
        Torso(m, cloth);
        Belt(m, Iron, Yellow);
        m.Push(0, 0.050f, 0.128f).Box(plate, 0, 0, 0, 0.250f, 0.190f, 0.034f, 0.014f).Pop();
        for (int i = 0; i < 3; i++) m.Box(plate.Lit(-0.2f), 0, 0.115f - i * 0.030f, 0.1465f, 0.210f, 0.010f, 0.006f, 0.001f);
        // Pouches 0.068 wide at steps of 0.082 leave gaps of 0.014, or 0.010 between their wider
        // flaps.
        for (int i = -1; i <= 1; i++) Pouch(m, cloth.Lit(-0.12f), i * 0.082f, -0.125f, 0.128f, 0.068f, 0.105f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Push(side * 0.098f, 0.190f, 0.030f, 0, 34).Box(plate, 0, 0, 0, 0.056f, 0.020f, 0.190f, 0.006f).Pop();
            m.Box(Iron, side * 0.098f, 0.138f, 0.125f, 0.040f, 0.026f, 0.020f, 0.003f);
        }
    }
    /// <summary>Angular plates on dark cloth.</summary>
    public void Guard(MeshBuilder m)
    {
        Paint cloth = new("#39434D", 0.1f), plate = new("#D9983A", 0.42f);
        Torso(m, cloth);
        Belt(m, Rubber, Yellow);
        foreach (int side in (int[])[-1, 1])
        {
            // The halves turn 14 degrees in opposite directions, so the chest is angled, not flat.
            // The iron strip is added before Pop and so turns with its plate, sitting at 0.017,
            // the plate's front face.
            m.Push(side * 0.074f, 0.055f, 0.126f, side * 14).Box(plate, 0, 0, 0, 0.135f, 0.165f, 0.034f, 0.014f).Box(Iron, 0, -0.050f, 0.017f, 0.085f, 0.012f, 0.006f, 0.001f).Pop();
            m.Push(side * 0.066f, -0.095f, 0.116f, side * 12).Box(plate.Lit(-0.18f), 0, 0, 0, 0.118f, 0.085f, 0.030f, 0.011f).Pop();
        }
        Shoulders(m, plate, plate.Lit(-0.18f), 1, 0.95f, 1);
        m.Loft(Iron, 8, 0.006f, new(0.195f, 0.230f, 0.180f), new(0.255f, 0.215f, 0.170f));
        m.Loft(Pit, 8, 0.001f, new(0.240f, 0.165f, 0.125f), new(0.2575f, 0.172f, 0.132f));
    }
    /// <summary>Steel bands, one over the other, and a collar.</summary>
    public void Bastion(MeshBuilder m)
    {
        Paint plate = new("#5F7A80", 0.55f, 0, 0.32f);
        Torso(m, Rubber, 1.04f);
        // Bands are 0.085 high at steps of 0.080, so neighbours overlap by 0.005 and no gap opens.
        // Each starts wider than the one below ends: 0.357 over 0.352 for the first two.
        for (int i = 0; i < 4; i++) m.Loft(i % 2 == 0 ? plate : plate.Lit(-0.12f), 8, 0.010f, new(-0.235f + i * 0.080f, 0.335f + i * 0.022f, 0.250f + i * 0.010f, 0, 0.010f), new(-0.150f + i * 0.080f, 0.352f + i * 0.024f, 0.272f + i * 0.010f, 0, 0.010f));
        // Five slanted stripes, yellow for -2, 0 and 2 and dark for -1 and 1.
        for (int i = -2; i <= 2; i++) m.Push(i * 0.046f, 0.050f, 0.1625f, 0, 0, -32).Box(i % 2 == 0 ? Yellow : Pit, 0, 0, 0, 0.026f, 0.052f, 0.006f, 0.001f).Pop();
        Shoulders(m, plate, plate.Lit(-0.12f), 1.10f, 1.20f, 2);
        m.Loft(plate, 8, 0.010f, new(0.170f, 0.290f, 0.230f), new(0.275f, 0.260f, 0.215f));
        m.Loft(Pit, 8, 0.001f, new(0.250f, 0.195f, 0.150f), new(0.2775f, 0.205f, 0.160f));
    }
    /// <summary>White shells round a light.</summary>
    public void Aegis(MeshBuilder m)
    {
        Paint shell = new("#F1EBDD", 0.5f), glow = new("#2FE0C0", 0.6f, 0.85f), teal = new("#2C6F73", 0.4f);
        Torso(m, new Paint("#2C3C44", 0.15f), 1.02f);
        Belt(m, teal, glow, 1.02f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Push(side * 0.100f, 0.060f, 0.122f, side * 20, 0, side * -10).Box(shell, 0, 0, 0, 0.120f, 0.190f, 0.040f, 0.018f).Box(teal, side * 0.026f, -0.030f, 0.020f, 0.036f, 0.080f, 0.008f, 0.003f).Pop();
            // The lower rib is the darker one, since the upper has i = 0 and keeps the shell's
            // paint.
            for (int i = 0; i < 2; i++) m.Push(side * 0.070f, -0.090f - i * 0.055f, 0.116f - i * 0.005f, side * 14, 0, side * 10).Box(shell.Lit(-0.06f * i), 0, 0, 0, 0.115f, 0.046f, 0.034f, 0.012f).Pop();
        }
        // The turn of 90 degrees makes the lofts' height point forward, so they become flat discs
        // on the chest. The glowing one reaches 0.022 against 0.014 and thus stands out of the
        // teal one.
        m.Push(0, 0.055f, 0.136f, 0, 90).Loft(teal, 6, 0.006f, new(-0.014f, 0.108f, 0.108f), new(0.014f, 0.108f, 0.108f)).Loft(glow, 6, 0.004f, new(-0.020f, 0.066f, 0.066f), new(0.022f, 0.066f, 0.066f)).Pop();
        Shoulders(m, shell, teal, 1.08f, 1.15f, 2);
        m.Loft(shell, 8, 0.010f, new(0.180f, 0.270f, 0.210f), new(0.262f, 0.235f, 0.190f));
        // The light ring is about 0.002 wider than the collar on each side at this height; any
        // narrower and the shell would swallow it.
        m.Loft(glow, 8, 0.001f, new(0.222f, 0.2565f, 0.2040f), new(0.230f, 0.2535f, 0.2025f));
        m.Loft(Pit, 8, 0.001f, new(0.240f, 0.175f, 0.135f), new(0.2645f, 0.182f, 0.142f));
    }
    /// <summary>The heaviest armour.</summary>
    public void Colossus(MeshBuilder m)
    {
        Paint gold = new("#D9A441", 0.55f, 0, 0.32f), violet = new("#4B3A63", 0.4f), glow = new("#FF9A3D", 0.6f, 0.9f);
        Torso(m, violet, 1.16f);
        m.Loft(gold, 8, 0.018f, new(-0.080f, 0.400f, 0.280f, 0, 0.012f), new(0.070f, 0.480f, 0.330f, 0, 0.014f), new(0.165f, 0.440f, 0.290f, 0, 0.010f));
        m.Loft(gold.Lit(-0.14f), 8, 0.012f, new(-0.250f, 0.350f, 0.260f, 0, 0.006f), new(-0.175f, 0.390f, 0.285f, 0, 0.008f));
        m.Loft(violet.Lit(0.1f), 8, 0.010f, new(-0.172f, 0.360f, 0.262f, 0, 0.006f), new(-0.085f, 0.380f, 0.272f, 0, 0.008f));
        // The bars shrink downwards, with widths of 0.150, 0.120 and 0.090, and move back by 0.004
        // each.
        for (int i = 0; i < 3; i++) m.Box(glow, 0, 0.075f - i * 0.032f, 0.176f - i * 0.004f, 0.150f - i * 0.030f, 0.014f, 0.010f, 0.002f);
        foreach (int side in (int[])[-1, 1])
        {
            m.Box(Iron, side * 0.135f, 0.040f, 0.164f, 0.034f, 0.090f, 0.020f, 0.005f);
            m.Bar(Iron, new(side * 0.125f, 0.150f, -0.110f), new(side * 0.150f, 0.360f, -0.140f), 0.034f, 0.030f, 10, 0.005f);
            // A short glowing core on the pipe's own line. It ends 0.0035 above the pipe and is
            // thinner, so an iron rim stays visible round it.
            m.Bar(glow, new(side * 0.1495f, 0.356f, -0.1395f), new(side * 0.1505f, 0.3635f, -0.1405f), 0.020f, 0.020f, 10, 0.001f);
        }
        // The shoulders follow the gold chest, not the torso's 1.16: 0.188 * 1.32 is about 0.248,
        // just outside the chest's half width of 0.240.
        Shoulders(m, gold, violet.Lit(0.1f), 1.32f, 1.55f, 3);
        m.Loft(Iron, 8, 0.012f, new(0.150f, 0.330f, 0.260f), new(0.270f, 0.285f, 0.235f));
        m.Loft(Pit, 8, 0.001f, new(0.250f, 0.215f, 0.170f), new(0.2730f, 0.225f, 0.180f));
    }
}
