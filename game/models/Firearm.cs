using System.Numerics;

namespace Grimwall;

/// What weapons are made of: stacks of plates and bars. The origin lies between grip and barrel, +z is ahead; every grip leans 17 degrees
/// and stands where `Grip` puts it, so that each hand fits each weapon. Moving parts are bones that stay at the origin.
public abstract class Firearm : Recipe
{
    public override float Reach => 0.07f;

    protected static readonly Paint Iron = new("#2A323B", 0.60f, 0, 0.30f), Steel = new("#566370", 0.70f, 0, 0.25f), Pit = new("#12171D", 0.10f, 0, 0.05f), Rubber = new("#1E242B", 0.15f, 0, 0.20f);
    /// Its enamel and its band of colour: what skins repaint.
    protected virtual Paint Enamel => new("#EFE4CC", 0.38f) { Slot = 1 };
    protected virtual Paint Band => new("#FFC931", 0.38f) { Slot = 2 };

    /// A point by how far ahead, how high and how far to the right it is.
    protected static Vector3 At(float forward, float up, float right = 0) => new(right, up, forward);

    /// From the frame down through the hand.
    protected static void Grip(MeshBuilder m, float width = 0.030f, float length = 0.105f)
    {
        m.Plate(Rubber, width, 0.006f, 0, (-0.030f, 0.002f), (0.018f, 0.002f), (0.009f, -0.040f), (-0.013f, -length), (-0.058f, -length + 0.006f), (-0.040f, -0.040f));
        if (m.Coarse) return;
        for (int i = 0; i < 4; i++) m.Plate(Rubber.Lit(0.10f), width + 0.0012f, 0.001f, 0, (-0.010f - i * 0.0055f, -0.030f - i * 0.017f), (0.002f - i * 0.0055f, -0.030f - i * 0.017f), (0 - i * 0.0055f, -0.037f - i * 0.017f), (-0.012f - i * 0.0055f, -0.037f - i * 0.017f));
    }
    /// The guard and the trigger in it.
    protected static void Trigger(MeshBuilder m, float forward = 0.048f, float up = 0, float length = 0.062f)
    {
        m.Box(Iron, 0, up - 0.045f, forward, 0.010f, 0.005f, length, 0.001f);
        m.Box(Iron, 0, up - 0.028f, forward + length / 2, 0.010f, 0.036f, 0.005f, 0.001f);
        m.Plate(Steel, 0.006f, 0.001f, 0, (forward - 0.010f, up - 0.005f), (forward - 0.002f, up - 0.005f), (forward + 0.002f, up - 0.034f), (forward - 0.003f, up - 0.035f), (forward - 0.005f, up - 0.020f));
    }
    /// Toothed, for sights, from one point to another along the top.
    protected static void Rail(MeshBuilder m, float from, float to, float up, float width = 0.024f)
    {
        m.Box(Iron, 0, up, (from + to) / 2, width, 0.012f, to - from, 0.002f);
        if (m.Coarse) return;
        for (float at = from + 0.014f; at < to - 0.008f; at += 0.025f) m.Box(Steel, 0, up + 0.0065f, at, width - 0.002f, 0.006f, 0.014f, 0.0015f);
    }
    protected static void Screw(MeshBuilder m, float forward, float up, float half, float radius = 0.0045f)
    {
        if (!m.Coarse) m.Bar(Steel, At(forward, up, half), At(forward, up, -half), radius, radius, 8, 0.001f);
    }
    /// A hole or a field set into a plate: as thick as that and a hair more.
    protected static void Inset(MeshBuilder m, Paint paint, float thickness, float from, float to, float low, float high, float slant = 0)
    {
        if (!m.Coarse) m.Plate(paint, thickness, 0.001f, 0, (from, low), (to, low), (to + slant, high), (from + slant, high));
    }
    /// Stencilled on both sides.
    protected static void Sign(MeshBuilder m, Paint paint, string text, float height, float forward, float up, float half)
    {
        if (m.Coarse) return;
        float width = MeshBuilder.Width(text, height);
        m.Push(-half, up, forward + width / 2, 90).Sign(paint, text, height).Pop();
        m.Push(half, up, forward - width / 2, -90).Sign(paint, text, height).Pop();
    }
}
