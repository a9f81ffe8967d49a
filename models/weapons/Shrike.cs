/*
 * Builds the knife's mesh in one piece, without bones. Body pushes the hand's position and lean,
 * then a quarter turn that stands the outlines upright, so two Pops must close it. Inside, the
 * first number of a point runs from pommel to blade tip.
 */
using System.Numerics;

namespace Grimwall;

/// <summary>Model of the Shrike, the standard knife. It uses the weapons' grip, with the blade pointing up.</summary>
public sealed class Shrike : Recipe
{
    public override float Reach => 0.07f;

    public void Body(MeshBuilder m)
    {
        Paint steel = new("#DDE3E6", 0.8f, 0, 0.4f), iron = new("#2A323B", 0.6f, 0, 0.3f), enamel = new("#2FA59F", 0.4f) { Slot = 1 }, band = new("#FFC931", 0.4f) { Slot = 2 };
        m.Push(0, -0.040f, -0.014f, 0, 17);
        // along y: pommel, handle with rings, guard, blade
        m.Push(Matrix4x4.CreateFromQuaternion(Space.Rotation(-90, 0, 0)));
        m.Plate(enamel, 0.026f, 0.006f, 0, (-0.060f, -0.016f), (0.058f, -0.014f), (0.058f, 0.014f), (-0.060f, 0.017f));
        // Four rings, 0.024 apart and slightly wider than the handle, so they stand out from it.
        for (int i = 0; i < 4; i++) m.Plate(iron, 0.0275f, 0.002f, 0, (-0.040f + i * 0.024f, -0.0170f), (-0.030f + i * 0.024f, -0.0168f), (-0.030f + i * 0.024f, 0.0174f), (-0.040f + i * 0.024f, 0.0176f));
        m.Plate(band, 0.030f, 0.005f, 0, (-0.078f, -0.017f), (-0.058f, -0.019f), (-0.058f, 0.019f), (-0.078f, 0.015f));
        m.Plate(iron, 0.034f, 0.004f, 0, (0.056f, -0.028f), (0.070f, -0.025f), (0.070f, 0.026f), (0.056f, 0.022f));
        // Neighbouring parts overlap by 0.002: the guard ends at 0.070 and the blade starts at
        // 0.068.
        m.Plate(steel, 0.0100f, 0.0042f, 0, (0.068f, -0.019f), (0.185f, -0.020f), (0.222f, -0.008f), (0.248f, 0.018f), (0.200f, 0.010f), (0.180f, 0.017f), (0.068f, 0.017f));
        if (!m.Coarse) m.Plate(iron, 0.0106f, 0.0004f, 0, (0.082f, 0.002f), (0.172f, 0.003f), (0.166f, 0.009f), (0.082f, 0.009f));
        m.Pop();
        m.Pop();
    }
}
