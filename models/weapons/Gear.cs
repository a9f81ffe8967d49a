/*
 * Draws hand-held items and a standing mine into a MeshBuilder, one public method for each mesh.
 * The hand-held ones open with Held, which pushes the grip's position and lean, and must close
 * with a matching Pop so that the shift does not leak into whatever is drawn next. Mine and
 * MineLamp skip Held and share an origin at the mine's base. Injector and Syringe both go through
 * Pen, and Puffin closes its ring with Link. Loft rings give a height along y, then the two widths
 * there.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>
/// Models of grenades, devices and medkits, placed for the weapons' grip. Thrown ones use the same mesh.
/// </summary>
public sealed class Gear : Recipe
{
    public override float Reach => 0.07f;

    /// <summary>
    /// These paints are shared by the methods below. Where an item needs a glow, a with expression
    /// makes a changed copy and leaves the shared paint as it is.
    /// </summary>
    private static readonly Paint Iron = new("#2A323B", 0.6f, 0, 0.3f);
    private static readonly Paint Steel = new("#566370", 0.7f, 0, 0.25f);
    private static readonly Paint Rubber = new("#1E242B", 0.15f, 0, 0.2f);
    private static readonly Paint Cream = new("#F4EBD6", 0.38f);
    private static readonly Paint Yellow = new("#FFC931", 0.38f);
    private static readonly Paint Orange = new("#E8772E", 0.4f);
    private static readonly Paint Mint = new("#25C2A0", 0.4f);
    private static readonly Paint Lime = new("#B6F23C", 0.4f);
    private static readonly Paint Clay = new("#B9714A", 0.3f);

    /// <summary>Into the closed hand, leaning as every grip does.</summary>
    private static MeshBuilder Held(MeshBuilder m) => m.Push(0, -0.045f, -0.018f, 0, 17);

    /// <summary>Black and white, with a beak.</summary>
    public void Puffin(MeshBuilder m)
    {
        // Held returns the builder, so the first solid can be chained to it; the push stays in
        // force for the whole method, until the last Pop.
        Held(m).Loft(Iron, 10, 0.004f, new(-0.052f, 0.040f, 0.040f), new(-0.040f, 0.062f, 0.062f), new(0.030f, 0.064f, 0.064f), new(0.046f, 0.040f, 0.040f));
        m.Loft(Cream, 10, 0.002f, new(-0.018f, 0.0665f, 0.0665f), new(0.014f, 0.0665f, 0.0665f));
        // Five bars, 72 degrees apart, turn about the y axis. They cover the same heights as the
        // cream band, -0.018 to 0.014, and reach out to 0.0345 where the band has a radius of
        // 0.03325, so they show on top of it.
        for (int i = 0; i < 5 && !m.Coarse; i++) m.Push(0, -0.002f, 0, i * 72).Box(Iron, 0, 0, 0.0335f, 0.006f, 0.032f, 0.002f, 0.0006f).Pop();
        m.Loft(Steel, 8, 0.002f, new(0.044f, 0.026f, 0.026f), new(0.060f, 0.024f, 0.024f));
        m.Plate(Orange, 0.016f, 0.003f, 0, (-0.004f, 0.056f), (0.030f, 0.064f), (0.046f, 0.040f), (0.042f, -0.020f), (0.034f, -0.020f), (0.034f, 0.034f), (0.022f, 0.050f), (-0.004f, 0.048f));
        // Eight links make the full ring, standing upright beside the body at x = -0.020.
        if (!m.Coarse) for (int i = 0; i < 8; i++) Link(m, Yellow, i, new(-0.020f, 0.058f, 0), 0.011f, 0.0018f);
        m.Pop();
    }
    /// <summary>A slim coil under a mint-coloured cap.</summary>
    public void Petrel(MeshBuilder m)
    {
        Held(m).Loft(Steel, 8, 0.004f, new(-0.056f, 0.050f, 0.050f), new(-0.048f, 0.056f, 0.056f), new(-0.030f, 0.056f, 0.056f));
        m.Loft(Rubber, 8, 0.002f, new(-0.032f, 0.044f, 0.044f), new(0.032f, 0.044f, 0.044f));
        // Bands are 0.008 tall and start 0.015 apart, leaving 0.007 of rubber between them. Even
        // ones glow mint and odd ones are steel. The last ends at 0.029, just under the cap that
        // begins at 0.030.
        for (int i = 0; i < 4; i++) m.Loft(i % 2 == 0 ? Mint with { Glow = 0.5f } : Steel, 8, 0.001f, new(-0.024f + i * 0.015f, 0.053f, 0.053f), new(-0.016f + i * 0.015f, 0.053f, 0.053f));
        m.Loft(Cream, 8, 0.004f, new(0.030f, 0.056f, 0.056f), new(0.046f, 0.056f, 0.056f), new(0.056f, 0.036f, 0.036f));
        m.Bar(Iron, new(0, 0.054f, 0), new(0, 0.070f, 0), 0.007f);
        m.Pop();
    }
    /// <summary>A canister with holes under its rim.</summary>
    public void SmokeCan(MeshBuilder m)
    {
        Paint olive = new("#4E5A3A", 0.3f);
        Held(m).Loft(olive, 12, 0.004f, new(-0.066f, 0.058f, 0.058f), new(0.050f, 0.058f, 0.058f));
        m.Loft(Lime, 12, 0.001f, new(-0.020f, 0.0595f, 0.0595f), new(-0.006f, 0.0595f, 0.0595f));
        m.Loft(Iron, 12, 0.003f, new(0.048f, 0.052f, 0.052f), new(0.062f, 0.048f, 0.048f));
        // The holes are dark blocks, not openings: each reaches out to 0.030, slightly beyond the
        // can's radius of 0.029. They turn in steps of 60 degrees.
        for (int i = 0; i < 6 && !m.Coarse; i++) m.Push(0, 0.038f, 0, i * 60).Box(Rubber, 0, 0, 0.0285f, 0.009f, 0.009f, 0.003f, 0.001f).Pop();
        m.Plate(Steel, 0.012f, 0.002f, 0, (-0.004f, 0.068f), (0.030f, 0.068f), (0.036f, 0.050f), (0.034f, -0.030f), (0.029f, -0.030f), (0.029f, 0.058f), (-0.004f, 0.060f));
        m.Pop();
    }
    /// <summary>A light between two shells.</summary>
    public void HealerSphere(MeshBuilder m)
    {
        Paint white = new("#F7F3E8", 0.45f);
        Held(m).Ball(Mint with { Glow = 0.8f }, 0, 0, 0, 0.074f, 0.074f, 0.074f, 14, 6);
        // The two shells mirror each other and start at y = 0.012 and -0.012, so a belt 0.024 high
        // stays open for the glowing ball to show through.
        for (int end = -1; end <= 1; end += 2) m.Loft(white, 12, 0.003f, new(end * 0.012f, 0.080f, 0.080f), new(end * 0.034f, 0.064f, 0.064f), new(end * 0.046f, 0.034f, 0.034f));
        // Four clamps sit at 45, 135, 225 and 315 degrees. They reach from y = -0.020 to 0.020 and
        // so overlap both shells by 0.008, bridging the belt.
        for (int i = 0; i < 4; i++) m.Push(0, 0, 0, i * 90 + 45).Box(Iron, 0, 0, 0.0385f, 0.010f, 0.040f, 0.008f, 0.002f).Pop();
        m.Pop();
    }
    /// <summary>Unfolds into a wall of light.</summary>
    public void ShieldProjector(MeshBuilder m)
    {
        Paint cream = new("#E9DFC8", 0.4f);
        Held(m).Box(cream, 0, 0, 0, 0.058f, 0.090f, 0.046f, 0.008f);
        // The strip is centred near the case's top at 0.045 and rises to 0.050, so its lower part
        // is sunk in the case and no gap shows.
        m.Box(Yellow with { Glow = 0.8f }, 0, 0.046f, 0, 0.046f, 0.008f, 0.034f, 0.002f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Iron, side * 0.031f, 0.006f, 0, 0.010f, 0.100f, 0.036f, 0.003f);
            // The side's sign flips both the offset and the roll, which keeps the two flaps mirror
            // images. The inner Pop ends only the flap's push; Held's is still open.
            m.Push(side * 0.036f, 0.050f, 0, 0, 0, side * -28).Box(Steel, 0, 0.010f, 0, 0.006f, 0.030f, 0.028f, 0.002f).Pop();
        }
        for (int i = 0; i < 3 && !m.Coarse; i++) m.Box(Iron, 0, -0.026f + i * 0.013f, 0.0235f, 0.034f, 0.005f, 0.002f, 0.0005f);
        m.Pop();
    }
    /// <summary>A flat case that stands on a surface: its up is the way out of it.</summary>
    public void Mine(MeshBuilder m)
    {
        Paint brown = new("#6E5A44", 0.3f), ochre = new("#D9A441", 0.38f);
        m.Loft(brown, 8, 0.008f, new(0, 0.20f, 0.20f), new(0.022f, 0.21f, 0.21f), new(0.040f, 0.16f, 0.16f));
        m.Loft(ochre, 8, 0.003f, new(0.008f, 0.215f, 0.215f), new(0.018f, 0.215f, 0.215f));
        // The feet stand on the diagonals. With the push of 0.014 their lowest points come to y =
        // -0.002, a little below the base at 0, so they meet the surface without a gap.
        for (int i = 0; i < 4; i++) m.Push(0, 0.014f, 0, i * 90 + 45).Plate(Iron, 0.026f, 0.004f, 0, (0.080f, -0.016f), (0.134f, -0.016f), (0.134f, -0.006f), (0.092f, 0.014f), (0.080f, 0.014f)).Pop();
        // This collar ends at y = 0.050, and MineLamp centres its ball at 0.052 to sit half sunk
        // in it. Change the two heights together.
        m.Loft(Iron, 8, 0.003f, new(0.038f, 0.09f, 0.09f), new(0.050f, 0.075f, 0.075f));
        for (int side = -1; side <= 1; side += 2) m.Box(Yellow, side * 0.062f, 0.040f, 0, 0.010f, 0.006f, 0.070f, 0.002f);
    }
    /// <summary>Its lamp.</summary>
    public void MineLamp(MeshBuilder m) => m.Ball(new("#FFF1C4", 0.9f, 1), 0, 0.052f, 0, 0.040f, 0.030f, 0.040f, 10, 4);

    /// <summary>A rolled bandage in a pouch.</summary>
    public void Dressing(MeshBuilder m)
    {
        Paint cloth = new("#8FA183", 0.08f), white = new("#F7F3E8", 0.1f);
        Held(m).Box(cloth, 0, 0, 0, 0.070f, 0.100f, 0.045f, 0.010f).Box(cloth.Lit(0.12f), 0, 0.034f, 0.004f, 0.074f, 0.036f, 0.046f, 0.006f);
        // Two crossed bars form the cross. It lies at z = 0.024, against the pouch's front at
        // 0.0225, and tops out at y = 0.007, clear of the flap that starts at 0.016.
        m.Push(-0.004f, -0.010f, 0.024f).Box(white, 0, 0, 0, 0.034f, 0.011f, 0.004f, 0.001f).Box(white, 0, 0, 0, 0.011f, 0.034f, 0.004f, 0.001f).Pop();
        m.Bar(white, new(-0.030f, 0.060f, 0), new(0.030f, 0.060f, 0), 0.021f, 0.021f, 14, 0.003f);
        // The core is 0.002 longer than the roll at both ends, so it shows as a disc in the middle
        // of the bandage.
        m.Bar(cloth, new(-0.032f, 0.060f, 0), new(0.032f, 0.060f, 0), 0.007f, 0.007f, 8, 0.001f);
        m.Pop();
    }
    /// <summary>A pen with a window.</summary>
    public void Injector(MeshBuilder m) => Pen(m, Mint, 0.044f);
    /// <summary>The stimulant: thinner and hotter.</summary>
    public void Syringe(MeshBuilder m) => Pen(m, Orange, 0.034f);
    /// <summary>
    /// Only the thickness follows width; the heights are fixed, so both pens are equally long. With
    /// 0.034 the nose narrows from 0.0272 to 0.0204, with 0.044 from 0.0352 to 0.0264. The window
    /// is always 0.002 wider than the barrel, to lie on its surface.
    /// </summary>
    private static void Pen(MeshBuilder m, Paint colour, float width)
    {
        Held(m).Loft(Cream, 8, 0.003f, new(-0.060f, width, width), new(0.034f, width, width));
        m.Loft(colour with { Glow = 0.35f }, 8, 0.001f, new(-0.030f, width + 0.002f, width + 0.002f), new(0.016f, width + 0.002f, width + 0.002f));
        m.Loft(Iron, 8, 0.003f, new(0.032f, width * 0.8f, width * 0.8f), new(0.052f, width * 0.6f, width * 0.6f));
        // The needle starts at 0.050, inside the nose that ends at 0.052, and tapers to its tip.
        m.Bar(Steel, new(0, 0.050f, 0), new(0, 0.088f, 0), 0.0028f, 0.0012f, 6, 0);
        m.Loft(colour, 8, 0.003f, new(-0.082f, width * 0.9f, width * 0.9f), new(-0.060f, width * 0.7f, width * 0.7f));
        m.Pop();
    }
    /// <summary>A plate and the torch that welds it.</summary>
    public void PlateRepair(MeshBuilder m)
    {
        Held(m).Box(Iron, 0, -0.010f, 0, 0.036f, 0.100f, 0.036f, 0.006f).Box(Yellow, 0, 0.020f, 0, 0.038f, 0.012f, 0.038f, 0.002f);
        // The fourth argument shifts the plate sideways to x = -0.022, beside the torch. At 0.012
        // thick it fills x from -0.028 to -0.016.
        m.Plate(Steel.Lit(0.25f), 0.012f, 0.004f, -0.022f, (-0.050f, 0.040f), (0.050f, 0.040f), (0.060f, 0.060f), (0.060f, 0.120f), (0.040f, 0.140f), (-0.040f, 0.140f), (-0.060f, 0.120f), (-0.060f, 0.060f));
        m.Plate(Yellow, 0.0135f, 0.002f, -0.022f, (-0.052f, 0.100f), (0.052f, 0.100f), (0.052f, 0.116f), (-0.052f, 0.116f));
        // Rivets sit at the corners: i < 2 picks the lower row, and i % 2 picks z = -0.036 or
        // 0.036. For i = 3 that gives y 0.128 and z 0.036. They stick out 0.002 on both faces of
        // the plate.
        for (int i = 0; i < 4 && !m.Coarse; i++) m.Bar(Iron, new(-0.0300f, i < 2 ? 0.054f : 0.128f, i % 2 * 0.072f - 0.036f), new(-0.0140f, i < 2 ? 0.054f : 0.128f, i % 2 * 0.072f - 0.036f), 0.0055f, 0.0055f, 8, 0.001f);
        m.Bar(Clay, new(0.006f, 0.040f, 0), new(-0.002f, 0.070f, 0.004f), 0.010f, 0.007f);
        // The flame starts exactly where the nozzle above ends and leans towards the plate, so
        // moving one end point means moving the other.
        m.Bar(Orange with { Glow = 0.8f }, new(-0.002f, 0.070f, 0.004f), new(-0.012f, 0.094f, 0.008f), 0.0065f, 0.0012f, 8, 0);
        m.Pop();
    }

    /// <summary>One of eight pieces of a ring.</summary>
    private static void Link(MeshBuilder m, Paint paint, int piece, Vector3 middle, float radius, float thick)
    {
        (float sinA, float cosA) = MathF.SinCos(piece * MathF.Tau / 8);
        (float sinB, float cosB) = MathF.SinCos((piece + 1) * MathF.Tau / 8);
        // A link runs from its own angle to the next piece's, so neighbours share an end point;
        // piece 7 ends at 360 degrees, where piece 0 began. The circle lies in the y-z plane
        // around middle, measured in whatever push is in force.
        m.Bar(paint, middle + new Vector3(0, sinA, cosA) * radius, middle + new Vector3(0, sinB, cosB) * radius, thick, thick, 5, 0);
    }
}
