/*
 * Builds one character's mesh by laying armour, canisters and a closed helmet over the body that
 * Figure draws. Figure's public methods call these overrides with a bone or transform already in
 * place, and the chest, hips and limbs call their base first so that cloth lies under the gear.
 * The paints and Width also feed the base's shapes, while the gear here has fixed measures. Pushes
 * and pops on the shared MeshBuilder must balance, or later parts would inherit a stray transform.
 */
namespace Grimwall;

/// <summary>
/// Shock trooper: crested helmet with a slit visor, angular shoulders, the stimulant in glowing vials.
/// </summary>
public sealed class Assault : Figure
{
    protected override Paint Cloth => Coat(1, "#39434D", 0.06f, 0.14f);
    protected override Paint Trousers => Coat(2, "#2C343C", 0.06f, 0.14f);
    protected override Paint Plate => Coat(3, "#59656F", 0.50f, 0.26f);
    protected override Paint Dark => Coat(4, "#1D2329", 0.25f);
    protected override Paint Accent => Coat(5, "#FF8A1F", 0.45f);
    protected override Paint Glove => Coat(7, "#8C969D", 0.20f, 0.26f);
    /// <summary>
    /// Made with new instead of Coat, so it is given no slot here, unlike the six paints above.
    /// </summary>
    private static readonly Paint Glow = new("#FFA53A", 1, 0.85f, 0);
    /// <summary>
    /// Scales the base's body and the place of the arms in Bust: 0.218 * 1.07 puts them 0.233 from
    /// the middle. The gear below does not follow it, so another width means refitting those
    /// numbers by hand.
    /// </summary>
    protected override float Width => 1.07f;

    protected override void Chest(MeshBuilder m)
    {
        base.Chest(m);
        // Bands 0.041 tall at steps of 0.047 leave gaps of 0.006; the third ends at 0.130, just
        // under the plate that starts at 0.135.
        for (int i = 0; i < 3; i++) m.Loft(Dark.Lit(0.10f), 8, 0.010f, new(i * 0.047f - 0.005f, 0.335f + i * 0.008f, 0.255f + i * 0.005f, 0, 0, 0.33f), new(i * 0.047f + 0.036f, 0.345f + i * 0.008f, 0.265f + i * 0.005f, 0, 0, 0.33f));
        m.Loft(Plate.Lit(-0.12f), 8, 0.020f, new(0.135f, 0.36f, 0.29f, 0, 0.010f, 0.3f), new(0.27f, 0.47f, 0.335f, 0, 0.010f, 0.3f), new(0.385f, 0.48f, 0.325f, 0, 0.008f, 0.34f), new(0.45f, 0.32f, 0.27f, 0, 0, 0.4f));
        // Both halves are drawn in one space, so x, yaw and roll take the sign of side while pitch
        // keeps its own: the breastplates turn by 16, -7, -5 and by -16, -7, 5.
        for (int side = -1; side <= 1; side += 2)
        {
            // breastplates that meet in a keel
            m.Push(side * 0.108f, 0.300f, 0.172f, side * 16, -7, side * -5).Plate(Plate, 0.180f, 0.014f, 0, (-0.020f, -0.085f), (0.012f, -0.070f), (0.026f, 0.030f), (0.012f, 0.085f), (-0.020f, 0.095f)).Pop();
            m.Push(side * 0.120f, 0.180f, 0.158f, side * 14, 10).Box(Plate.Lit(-0.05f), 0, 0, 0, 0.120f, 0.062f, 0.030f, 0.010f).Pop();
            // canisters on the back, their hoses over the shoulders
            m.Bar(Dark.Lit(0.06f), new(side * 0.085f, 0.11f, -0.275f), new(side * 0.085f, 0.41f, -0.275f), 0.046f, 0.046f, 10, 0.010f);
            // A little thicker than the canister, 0.0475 against 0.046, so that it shows around
            // it; the dark ends stay bare above and below.
            m.Bar(Glow, new(side * 0.085f, 0.20f, -0.275f), new(side * 0.085f, 0.33f, -0.275f), 0.0475f, 0.0475f, 10, 0);
            m.Bar(Dark, new(side * 0.085f, 0.40f, -0.27f), new(side * 0.120f, 0.500f, -0.18f), 0.016f, 0.016f, 6, 0);
            m.Bar(Dark, new(side * 0.120f, 0.500f, -0.19f), new(side * 0.150f, 0.480f, 0.06f), 0.016f, 0.016f, 6, 0);
            m.Bar(Dark, new(side * 0.150f, 0.485f, 0.05f), new(side * 0.120f, 0.375f, 0.175f), 0.016f, 0.016f, 6, 0);
            m.Bar(Accent, new(side * 0.124f, 0.395f, 0.165f), new(side * 0.120f, 0.370f, 0.185f), 0.021f, 0.021f, 8, 0.003f);
        }
        // Both boxes share one tilt. The dark one reaches 0.015 forward, the glowing one 0.012 +
        // 0.007 = 0.019, so the light stands out by 0.004.
        m.Push(0, 0.285f, 0.190f, 0, -6).Box(Dark, 0, 0, 0, 0.052f, 0.175f, 0.030f, 0.008f).Box(Glow, 0, 0.014f, 0.012f, 0.022f, 0.110f, 0.014f, 0.003f).Pop();
        m.Loft(Plate.Lit(-0.2f), 8, 0.020f, new(0.09f, 0.27f, 0.12f, 0, -0.18f, 0.3f), new(0.42f, 0.30f, 0.14f, 0, -0.19f, 0.3f));
        m.Loft(Plate.Lit(-0.06f), 8, 0.012f, new(0.425f, 0.30f, 0.285f, 0, 0.004f, 0.38f), new(0.515f, 0.255f, 0.260f, 0, 0.006f, 0.38f));
    }
    protected override void Hips(MeshBuilder m)
    {
        base.Hips(m);
        m.Push(0, -0.035f, 0.128f, 0, 8).Plate(Plate.Lit(-0.1f), 0.095f, 0.010f, 0, (-0.012f, 0.045f), (0.012f, 0.045f), (0.016f, -0.060f), (-0.008f, -0.075f)).Pop();
        for (int side = -1; side <= 1; side += 2) Pouch(m, Dark.Lit(0.14f), Accent, side * 0.105f, 0.004f, -0.140f, 0.100f, 0.095f, 0.048f, 180 + side * 14);
    }

    /// <summary>
    /// A limb is drawn as the right one only: for side -1 the caller has already pushed a mirror,
    /// so multiplying x by side, as Chest does, would undo it.
    /// </summary>
    protected override void UpperArm(MeshBuilder m, float side)
    {
        base.UpperArm(m, side);
        // two plates that stand out in a point
        m.Push(0.010f, 0.000f, 0, 90, 0, 0);
        // Under the yaw of 90 the first number of each pair runs outwards and the 0.215 lies front
        // to back. The tip comes to 0.010 + 0.138 = 0.148 from the joint.
        m.Plate(Plate, 0.215f, 0.018f, 0, (-0.085f, 0.062f), (-0.020f, 0.104f), (0.138f, 0.066f), (0.108f, -0.075f), (0.070f, -0.085f), (0.030f, 0.010f));
        m.Pop();
        m.Push(0.074f, -0.115f, 0, 0, 0, 9).Box(Plate.Lit(-0.10f), 0, 0, 0, 0.034f, 0.105f, 0.165f, 0.012f).Pop();
        m.Push(0.130f, -0.004f, 0, 0, 0, -12).Box(Accent, 0, 0, 0, 0.012f, 0.034f, 0.150f, 0.003f).Pop();
        Band(m, Accent.Lit(-0.1f), -0.215f, 0.016f, 0.145f, 0.154f);
    }
    protected override void Forearm(MeshBuilder m, float side)
    {
        base.Forearm(m, side);
        m.Push(0.030f, -0.100f, 0.012f, 70).Plate(Plate, 0.100f, 0.012f, 0, (-0.030f, 0.090f), (0.040f, 0.070f), (0.046f, -0.020f), (0.030f, -0.085f), (-0.030f, -0.080f)).Pop();
        // Worn on the left arm only; x stays positive because the mirror carries it to the other
        // side.
        if (side < 0) m.Push(0.080f, -0.105f, 0.028f, 70).Box(Glow, 0, 0, 0, 0.040f, 0.070f, 0.010f, 0.003f).Pop();
    }
    protected override void Thigh(MeshBuilder m, float side)
    {
        base.Thigh(m, side);
        m.Push(0.060f, -0.155f, 0.078f, 28, 2).Plate(Plate, 0.140f, 0.014f, 0, (-0.020f, 0.105f), (0.030f, 0.090f), (0.034f, -0.070f), (0.010f, -0.115f), (-0.020f, -0.105f)).Pop();
        m.Push(0.076f, -0.150f, 0.112f, 28, 2).Box(Accent, 0, 0.036f, 0, 0.090f, 0.014f, 0.008f, 0.002f).Pop();
        Band(m, Dark, -0.285f, 0.020f, 0.212f, 0.228f);
    }
    protected override void Shin(MeshBuilder m, float side)
    {
        base.Shin(m, side);
        m.Push(0, -0.190f, 0.078f, 0, 3).Plate(Plate, 0.112f, 0.014f, 0, (-0.030f, 0.100f), (0.026f, 0.085f), (0.022f, -0.090f), (0.000f, -0.120f), (-0.030f, -0.110f)).Pop();
        m.Push(0, -0.150f, 0.104f, 0, 3).Box(Dark, 0, 0, 0, 0.030f, 0.075f, 0.010f, 0.003f).Pop();
    }

    protected override void HeadGear(MeshBuilder m)
    {
        // There is no base gear to call, and the helmet is closed, so neither Skull nor Eyes is
        // drawn. The callers scale by 1.13: a width of 0.240 comes out as 0.271.
        m.Loft(Plate, 8, 0.014f, new(0.020f, 0.150f, 0.20f, 0, 0.012f, 0.4f), new(0.075f, 0.212f, 0.262f, 0, 0.006f, 0.38f), new(0.17f, 0.240f, 0.290f, 0, 0, 0.36f), new(0.245f, 0.215f, 0.265f, 0, -0.008f, 0.38f), new(0.292f, 0.125f, 0.165f, 0, -0.02f, 0.4f));
        // visor: a slit under a frowning brow
        m.Push(0, 0.142f, 0.138f, 0, -4).Box(Dark, 0, 0, 0, 0.190f, 0.074f, 0.036f, 0.010f).Box(Glow, 0, -0.002f, 0.014f, 0.166f, 0.024f, 0.014f, 0.003f).Pop();
        for (int side = -1; side <= 1; side += 2)
        {
            // The light is shifted against side, towards the middle, so that it carries on from
            // the front slit round the corner.
            m.Push(side * 0.102f, 0.142f, 0.112f, side * 52, -4).Box(Dark, 0, 0, 0, 0.085f, 0.068f, 0.030f, 0.010f).Box(Glow, -side * 0.012f, -0.002f, 0.012f, 0.046f, 0.022f, 0.012f, 0.003f).Pop();
            m.Push(side * 0.056f, 0.187f, 0.150f, side * 14, 14, side * 9).Box(Plate.Lit(0.10f), 0, 0, 0, 0.124f, 0.032f, 0.042f, 0.010f).Pop();
            // cheeks, ears with a fin
            m.Push(side * 0.070f, 0.070f, 0.112f, side * 34, 8, side * -8).Box(Plate.Lit(-0.10f), 0, 0, 0, 0.090f, 0.078f, 0.044f, 0.014f).Pop();
            m.Bar(Dark, new(side * 0.142f, 0.135f, -0.02f), new(side * 0.100f, 0.135f, -0.02f), 0.042f, 0.044f, 8, 0.008f);
            m.Plate(Accent, 0.014f, 0.004f, side * 0.143f, (-0.050f, 0.120f), (0.020f, 0.120f), (0.012f, 0.150f), (-0.085f, 0.205f));
        }
        m.Push(0, 0.058f, 0.138f, 0, 10).Box(Dark, 0, 0, 0, 0.072f, 0.062f, 0.046f, 0.012f).Pop();
        if (!m.Coarse) for (int i = -1; i <= 1; i++) m.Push(0, 0.058f, 0.163f, 0, 10).Box(Plate, i * 0.019f, 0, 0, 0.009f, 0.038f, 0.008f, 0.002f).Pop();
        // crest
        m.Plate(Accent, 0.036f, 0.009f, 0, (0.128f, 0.215f), (0.112f, 0.292f), (0.040f, 0.352f), (0.020f, 0.328f), (-0.040f, 0.358f), (-0.062f, 0.326f), (-0.120f, 0.326f), (-0.128f, 0.286f), (-0.172f, 0.246f), (-0.140f, 0.180f));
        m.Plate(Dark, 0.056f, 0.008f, 0, (0.146f, 0.205f), (0.118f, 0.266f), (0.020f, 0.308f), (-0.090f, 0.290f), (-0.160f, 0.190f), (-0.080f, 0.200f));
    }

    /// <summary>
    /// Serves both first-person arms alike, since Own does not pass the side on.
    /// </summary>
    protected override void OwnSleeve(MeshBuilder m)
    {
        base.OwnSleeve(m);
        m.Push(0, -0.200f, 0.054f, 0, 5).Plate(Plate, 0.094f, 0.010f, 0, (-0.010f, 0.075f), (0.016f, 0.062f), (0.022f, -0.060f), (0.006f, -0.105f), (-0.010f, -0.105f)).Box(Glow, 0, 0, 0.019f, 0.018f, 0.080f, 0.010f, 0.003f).Pop();
    }
}
