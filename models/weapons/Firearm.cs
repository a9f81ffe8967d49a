using System.Numerics;

namespace Grimwall;

/// <summary>
/// Base of the firearm models. The origin lies between grip and barrel, +z is ahead. Every grip leans 17 degrees and
/// stands where Grip puts it, so any hand fits. Moving parts are bones at the origin.
/// </summary>
public abstract class Firearm : Recipe
{
    public override float Reach => 0.07f;

    protected static readonly Paint Iron = new("#2A323B", 0.60f, 0, 0.30f);
    protected static readonly Paint Steel = new("#566370", 0.70f, 0, 0.25f);
    protected static readonly Paint Pit = new("#12171D", 0.10f, 0, 0.05f);
    protected static readonly Paint Rubber = new("#1E242B", 0.15f, 0, 0.20f);
    /// <summary>Its enamel and its band of colour: what skins repaint.</summary>
    protected virtual Paint Enamel => new("#EFE4CC", 0.38f) { Slot = 1 };
    protected virtual Paint Band => new("#FFC931", 0.38f) { Slot = 2 };

    /// <summary>A point by how far ahead, how high and how far to the right it is.</summary>
    protected static Vector3 At(float forward, float up, float right = 0) => new(right, up, forward);

    /// <summary>From the frame down through the hand.</summary>
    protected static void Grip(MeshBuilder m, float width = 0.030f, float length = 0.105f, Paint? paint = null)
    {
        Paint cover = paint ?? Rubber;
        m.Plate(cover, width, 0.006f, 0, (-0.030f, 0.002f), (0.018f, 0.002f), (0.009f, -0.040f), (-0.013f, -length), (-0.058f, -length + 0.006f), (-0.040f, -0.040f));
        if (m.Coarse) return;
        for (int i = 0; i < 4; i++) m.Plate(cover.Lit(0.10f), width + 0.0012f, 0.001f, 0, (-0.010f - i * 0.0055f, -0.030f - i * 0.017f), (0.002f - i * 0.0055f, -0.030f - i * 0.017f), (0 - i * 0.0055f, -0.037f - i * 0.017f), (-0.012f - i * 0.0055f, -0.037f - i * 0.017f));
    }
    /// <summary>The guard and the trigger in it.</summary>
    protected static void Trigger(MeshBuilder m, float forward = 0.048f, float up = 0, float length = 0.062f)
    {
        m.Box(Iron, 0, up - 0.045f, forward, 0.010f, 0.005f, length, 0.001f);
        m.Box(Iron, 0, up - 0.021f, forward + length / 2, 0.010f, 0.050f, 0.005f, 0.001f);
        m.Plate(Steel, 0.006f, 0.001f, 0, (forward - 0.010f, up - 0.005f), (forward - 0.002f, up - 0.005f), (forward + 0.002f, up - 0.034f), (forward - 0.003f, up - 0.035f), (forward - 0.005f, up - 0.020f));
    }
    protected static void Tube(MeshBuilder m, Paint paint, float from, float to, float radius, float up = 0, int sides = 12) => m.Bar(paint, At(from, up), At(to, up), radius, radius, sides, 0.0015f);
    /// <summary>The hole at the end of a barrel.</summary>
    protected static void Bore(MeshBuilder m, float at, float up, float radius) => Tube(m, Pit, at - 0.005f, at + 0.0015f, radius, up, 8);
    /// <summary>The end cap shown in first person, where others see a stock.</summary>
    protected void Cap(MeshBuilder m, float at, float low, float high, float width = 0.046f)
    {
        m.Bone("Cap", new(0, 0.60f, 0));
        if (m.Coarse) return;
        m.Plate(Enamel, width, 0.007f, 0, (at, low), (at, high), (at - 0.030f, high - 0.004f), (at - 0.038f, high - 0.016f), (at - 0.038f, low + 0.012f), (at - 0.028f, low + 0.002f));
        m.Plate(Band, width + 0.0015f, 0.001f, 0, (at - 0.004f, low - 0.0015f), (at - 0.004f, high + 0.0015f), (at - 0.011f, high + 0.0010f), (at - 0.011f, low - 0.0010f));
        m.Box(Iron, 0, (low + high) / 2, at - 0.0395f, 0.026f, 0.026f, 0.008f, 0.002f);
        m.Box(Band, 0, (low + high) / 2, at - 0.0440f, 0.014f, 0.005f, 0.003f, 0.001f);
    }

    /// <summary>A bead between two ears. One sees it 35 mm above its foot.</summary>
    protected static void Bead(MeshBuilder m, float forward, float up)
    {
        m.Box(Iron, 0, up + 0.008f, forward, 0.012f, 0.016f, 0.020f, 0.002f);
        m.Box(Iron, 0, up + 0.022f, forward, 0.0045f, 0.022f, 0.008f, 0.001f);
        for (int side = -1; side <= 1; side += 2) m.Push(side * 0.0105f, up + 0.024f, forward, 0, 0, side * -14).Box(Iron, 0, 0, 0, 0.003f, 0.024f, 0.012f, 0.001f).Pop();
        m.Box(new Paint("#FFC931", 0.2f, 0.5f), 0, up + 0.0345f, forward, 0.0042f, 0.0042f, 0.009f, 0.001f);
    }
    /// <summary>A ring to look through, as high as the bead.</summary>
    protected static void Peep(MeshBuilder m, float forward, float up)
    {
        m.Push(0, up, forward).Box(Iron, 0, 0.008f, 0, 0.022f, 0.018f, 0.030f, 0.002f);
        Hoop(m, Iron, 0.0195f, 0.0034f, 0.014f);
        m.Pop();
    }
    /// <summary>Twelve-sided, 36 mm above where it stands.</summary>
    protected static void Hoop(MeshBuilder m, Paint paint, float radius, float thick, float depth)
    {
        const int sides = 12;
        for (int i = 0; i < sides; i++)
        {
            m.Push(Matrix4x4.CreateFromQuaternion(Space.Rotation(0, 0, (i + 0.5f) * 360f / sides)) * Matrix4x4.CreateTranslation(0, 0.036f, 0));
            m.Box(paint, 0, radius, 0, 2 * radius * MathF.Tan(MathF.PI / sides) + 0.001f, thick, depth, 0.0005f);
            m.Pop();
        }
    }
    /// <summary>A notch with two dots, a post with one: 6 mm above the slide.</summary>
    protected void Notch(MeshBuilder m, float rear, float front, float up)
    {
        m.Box(Iron, 0, up + 0.0015f, rear, 0.022f, 0.005f, 0.010f, 0.001f);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Box(Iron, side * 0.0075f, up + 0.0055f, rear, 0.007f, 0.007f, 0.009f, 0.0008f);
            if (!m.Coarse) m.Box(Band, side * 0.0075f, up + 0.0062f, rear - 0.0048f, 0.0026f, 0.0026f, 0.001f, 0);
        }
        m.Box(Iron, 0, up + 0.0025f, front, 0.0046f, 0.0105f, 0.010f, 0.0008f);
        m.Box(Band, 0, up + 0.0060f, front - 0.0054f, 0.0034f, 0.0034f, 0.001f, 0);
    }

    /// <summary>Toothed, for sights, from one point to another along the top.</summary>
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
    /// <summary>A hole or a field set into a plate: as thick as that and a hair more.</summary>
    protected static void Inset(MeshBuilder m, Paint paint, float thickness, float from, float to, float low, float high, float slant = 0)
    {
        if (!m.Coarse) m.Plate(paint, thickness, 0.001f, 0, (from, low), (to, low), (to + slant, high), (from + slant, high));
    }
    /// <summary>Stencilled on both sides.</summary>
    protected static void Sign(MeshBuilder m, Paint paint, string text, float height, float forward, float up, float half)
    {
        if (m.Coarse) return;
        float width = MeshBuilder.Width(text, height);
        m.Push(-half, up, forward + width / 2, 90).Sign(paint, text, height).Pop();
        m.Push(half, up, forward - width / 2, -90).Sign(paint, text, height).Pop();
    }
}
