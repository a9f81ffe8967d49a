using System.Numerics;
using static System.MathF;

namespace Grimwall;

/// <summary>
/// Base of the character models. Parts are built in their bone's space: limbs hang down from their upper joint, +z is
/// ahead. A subclass sets the colours and width and adds its own gear.
/// </summary>
public abstract class Figure : Recipe
{
    // ---- coats: the numbers are the slots by which skins repaint them

    protected static Paint Coat(byte slot, string color, float gloss, float edge = 0.2f) => new(color, gloss, 0, edge) { Slot = slot };
    protected abstract Paint Cloth { get; }
    protected abstract Paint Trousers { get; }
    protected abstract Paint Plate { get; }
    protected abstract Paint Dark { get; }
    protected abstract Paint Accent { get; }
    protected virtual Paint Glove => Dark;
    protected virtual Paint Skin => new("#C98D63", 0.10f, 0, 0.10f);
    protected static readonly Paint Sole = new("#1E242B", 0.12f);
    protected static readonly Paint Glass = new("#3FB7A6", 1, 0.22f);
    protected static readonly Paint Ink = new("#1B1F24", 0.8f, 0, 0.05f);

    /// <summary>Times the usual one, for shoulders, chest and limbs.</summary>
    protected virtual float Width => 1;

    // ---- what templates name

    /// <summary>All but the head.</summary>
    public void Body(MeshBuilder m)
    {
        m.LeastBevel = 0.0045f;
        m.Bone("Hips", AtHips);
        Hips(m);
        m.Bone("Chest", AtChest);
        Chest(m);
        Both(m, "UpperArm", AtUpperArm, side => UpperArm(m, side));
        Both(m, "Forearm", AtForearm, side => Forearm(m, side));
        Both(m, "Thigh", AtThigh, side => Thigh(m, side));
        Both(m, "Shin", AtShin, side => Shin(m, side));
        Both(m, "Foot", AtFoot, side => Foot(m, side));
        Both(m, "Hand", AtHand, side => Hand(m, side, fine: false));
        Tails(m);
    }
    /// <summary>
    /// What hangs loose on bones of its own, which the template puts below others and moves with <c>Flutter</c>.
    /// </summary>
    protected virtual void Tails(MeshBuilder m) { }
    public void Head(MeshBuilder m)
    {
        m.Bone("Head", AtHead).Push(Matrix4x4.CreateScale(1.13f));
        HeadGear(m);
        m.Pop();
    }
    /// <summary>Head and shoulders in one piece, for portraits.</summary>
    public void Bust(MeshBuilder m)
    {
        Chest(m);
        for (int side = -1; side <= 1; side += 2)
        {
            m.Push(Matrix4x4.CreateTranslation(0.218f * Width, 0.392f, 0) * Matrix4x4.CreateScale(side, 1, 1));
            UpperArm(m, side);
            m.Pop();
        }
        m.Push(Matrix4x4.CreateScale(1.13f) * Matrix4x4.CreateTranslation(0, 0.475f, 0));
        HeadGear(m);
        m.Pop();
    }

    /// <summary>The first-person sleeves and hands.</summary>
    public void Own(MeshBuilder m)
    {
        Both(m, "Hand", new(0.3f, 0, 0), side => Hand(m, side, fine: true));
        Both(m, "Forearm", new(0.7f, 0, 0), _ => OwnSleeve(m));
    }

    // ---- limbs

    protected static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    /// <summary>
    /// Builds the right limb and its mirrored twin. Rest: where the right one hangs while its shade is baked.
    /// </summary>
    protected static void Both(MeshBuilder m, string limb, Vector3 rest, Action<float> build)
    {
        m.Bone(limb + "Right", rest);
        build(1);
        m.Bone(limb + "Left", rest * new Vector3(-1, 1, 1)).Push(Mirror);
        build(-1);
        m.Pop();
    }
    protected static readonly Vector3 AtHips = new(0, 0.905f, 0);
    protected static readonly Vector3 AtChest = new(0, 1.30f, 0);
    protected static readonly Vector3 AtHead = new(0, 2.00f, 0);
    protected static readonly Vector3 AtUpperArm = new(0.58f, 1.70f, 0);
    protected static readonly Vector3 AtForearm = new(0.58f, 1.27f, 0);
    protected static readonly Vector3 AtHand = new(0.58f, 0.80f, 0);
    protected static readonly Vector3 AtThigh = new(0.18f, 0.68f, 0);
    protected static readonly Vector3 AtShin = new(0.18f, 0.10f, 0);
    protected static readonly Vector3 AtFoot = new(0.18f, -0.50f, 0);

    /// <summary>
    /// Cloth round a limb, from top to bottom, thrown into folds: each a ridge at its height, so deep, and leaning to a
    /// side.
    /// </summary>
    protected static void Sleeve(MeshBuilder m, Paint paint, ReadOnlySpan<Section> shape, params ReadOnlySpan<(float Y, float Depth, float X, float Z)> folds) => Sleeve(m, paint, 8, shape, folds);
    protected static void Sleeve(MeshBuilder m, Paint paint, int sides, ReadOnlySpan<Section> shape, params ReadOnlySpan<(float Y, float Depth, float X, float Z)> folds)
    {
        if (m.Coarse || folds.Length == 0) { m.Loft(paint, sides, 0.010f, shape); return; }
        var sections = new List<Section> { shape[0] };
        foreach ((float y, float depth, float x, float z) in folds)
        {
            Section ridge = At(shape, y), pinch = At(shape, y - 0.016f - depth * 0.6f);
            sections.Add(ridge with { Width = ridge.Width + depth * 2, Depth = ridge.Depth + depth * 2, X = ridge.X + x, Z = ridge.Z + z });
            sections.Add(pinch with { Width = pinch.Width - depth * 0.9f, Depth = pinch.Depth - depth * 0.9f, X = pinch.X - x * 0.8f, Z = pinch.Z - z * 0.8f });
        }
        foreach (Section section in shape[1..]) if (!folds.ToArray().Any(f => Abs(f.Y - section.Y) < 0.03f || Abs(f.Y - 0.02f - section.Y) < 0.02f)) sections.Add(section);
        if (!sections.Contains(shape[^1])) sections.Add(shape[^1]);
        sections.Sort((a, b) => b.Y.CompareTo(a.Y));
        m.Loft(paint, sides, 0.008f, [.. sections]);
    }
    private static Section At(ReadOnlySpan<Section> shape, float y)
    {
        for (int i = 1; i < shape.Length; i++)
        {
            if (y < shape[i].Y && i < shape.Length - 1) continue;
            Section a = shape[i - 1], b = shape[i];
            float t = Math.Clamp((y - a.Y) / (b.Y - a.Y), 0, 1);
            return new(y, float.Lerp(a.Width, b.Width, t), float.Lerp(a.Depth, b.Depth, t), float.Lerp(a.X, b.X, t), float.Lerp(a.Z, b.Z, t), a.Cut);
        }
        return shape[0];
    }
    /// <summary>A band round a limb.</summary>
    protected static void Band(MeshBuilder m, Paint paint, float y, float height, float width, float depth, float z = 0, float cut = 0.42f) =>
        m.Loft(paint, 8, 0.003f, new(y + height / 2, width, depth, 0, z, cut), new(y - height / 2, width, depth, 0, z, cut));

    protected virtual void Hips(MeshBuilder m)
    {
        float k = Width;
        m.Loft(Trousers, 8, 0.015f, new(-0.085f, 0.30f * k, 0.20f * k, 0, 0, 0.38f), new(-0.05f, 0.352f * k, 0.238f * k, 0, -0.003f, 0.35f), new(0.03f, 0.330f * k, 0.228f * k, 0, 0, 0.35f), new(0.12f, 0.30f * k, 0.21f * k, 0, 0, 0.35f));
        m.Loft(Dark, 8, 0.006f, new(0.030f, 0.352f * k, 0.250f * k, 0, 0, 0.3f), new(0.082f, 0.346f * k, 0.245f * k, 0, 0, 0.3f));
        m.Box(Accent, 0, 0.056f, 0.126f * k, 0.058f, 0.040f, 0.014f, 0.005f);
        m.Box(Dark, 0, 0.056f, 0.134f * k, 0.030f, 0.018f, 0.006f, 0.002f);
        for (int side = -1; side <= 1; side += 2) m.Box(Trousers.Lit(0.06f), side * 0.088f * k, 0.056f, 0.121f * k, 0.016f, 0.066f, 0.012f, 0.003f);
    }
    protected virtual void Chest(MeshBuilder m)
    {
        float k = Width;
        Sleeve(m, Cloth, [new(0.475f, 0.25f * k, 0.18f, 0, -0.004f, 0.4f), new(0.41f, 0.45f * k, 0.235f * k, 0, -0.004f, 0.4f), new(0.30f, 0.425f * k, 0.255f * k, 0, 0, 0.35f), new(0.12f, 0.335f * k, 0.225f * k, 0, 0, 0.35f), new(-0.03f, 0.30f * k, 0.20f * k, 0, 0, 0.35f)],
            (0.075f, 0.006f, 0.004f, 0), (0.028f, 0.008f, -0.004f, 0.002f));
        m.Loft(Dark, 10, 0.006f, new(0.44f, 0.155f, 0.15f, 0, -0.004f), new(0.52f, 0.135f, 0.135f, 0, 0.002f));
    }
    /// <summary>
    /// In a space in which heads are drawn 1.13 times their size: the face and all that is worn on it.
    /// </summary>
    protected abstract void HeadGear(MeshBuilder m);

    // Limbs are made as the right one; side is 1 for that and -1 for its mirrored twin.

    protected virtual void UpperArm(MeshBuilder m, float side)
    {
        float k = Width;
        m.Ball(Cloth, 0, -0.005f, 0, 0.164f * k, 0.168f, 0.170f * k, 10, 5);
        Sleeve(m, Cloth, [new(0.02f, 0.138f * k, 0.148f * k, 0, 0, 0.42f), new(-0.12f, 0.136f * k, 0.146f * k, 0, 0, 0.42f), new(-0.30f, 0.112f * k, 0.118f * k, 0, 0, 0.42f)],
            (-0.185f, 0.0045f, 0.002f, 0.003f), (-0.250f, 0.006f, -0.002f, -0.003f));
    }
    protected virtual void Forearm(MeshBuilder m, float side)
    {
        float k = Width;
        Sleeve(m, Cloth, [new(0.035f, 0.112f * k, 0.118f * k, 0, 0, 0.42f), new(-0.08f, 0.122f * k, 0.128f * k, 0, 0, 0.42f), new(-0.17f, 0.104f * k, 0.108f * k, 0, 0, 0.42f), new(-0.225f, 0.092f * k, 0.094f * k, 0, 0, 0.42f)],
            (-0.020f, 0.005f, 0.002f, 0.003f), (-0.110f, 0.004f, -0.002f, -0.002f));
        m.Loft(Glove, 8, 0.006f, new(-0.188f, 0.106f * k, 0.110f * k, 0, 0, 0.42f), new(-0.250f, 0.088f, 0.090f, 0, 0, 0.42f));
    }
    protected virtual void Thigh(MeshBuilder m, float side)
    {
        float k = Width;
        Sleeve(m, Trousers, [new(0.05f, 0.165f * k, 0.195f * k, 0, 0, 0.38f), new(-0.05f, 0.206f * k, 0.226f * k, 0, 0, 0.38f), new(-0.24f, 0.185f * k, 0.200f * k, 0, 0, 0.4f), new(-0.455f, 0.148f * k, 0.158f * k, 0, 0, 0.4f)],
            (-0.085f, 0.005f, 0.004f, 0.002f), (-0.335f, 0.006f, -0.003f, -0.004f), (-0.385f, 0.008f, 0.003f, -0.004f));
    }
    /// <summary>Trousers that blouse over a boot, and a pad on the knee.</summary>
    protected virtual void Shin(MeshBuilder m, float side)
    {
        float k = Width;
        Sleeve(m, Trousers, [new(0.03f, 0.144f * k, 0.152f * k, 0, 0, 0.4f), new(-0.10f, 0.160f * k, 0.176f * k, 0, -0.010f, 0.4f), new(-0.215f, 0.172f * k, 0.184f * k, 0, -0.008f, 0.4f), new(-0.255f, 0.128f * k, 0.138f * k, 0, -0.004f, 0.4f)],
            (-0.060f, 0.006f, 0.003f, -0.004f), (-0.150f, 0.006f, -0.003f, 0.002f), (-0.205f, 0.008f, 0.002f, 0));
        m.Loft(Dark, 8, 0.008f, new(-0.238f, 0.140f * k, 0.152f * k, 0, -0.006f, 0.4f), new(-0.300f, 0.136f * k, 0.150f * k, 0, -0.004f, 0.4f), new(-0.42f, 0.122f * k, 0.136f * k, 0, -0.004f, 0.4f));
        Band(m, Dark.Lit(0.10f), -0.262f, 0.022f, 0.146f * k, 0.158f * k, -0.005f);
        if (!m.Coarse) for (int i = 0; i < 3; i++) m.Box(Dark.Lit(0.22f), 0, -0.295f - i * 0.030f, 0.068f * k - i * 0.002f, 0.056f, 0.009f, 0.010f, 0.002f);
        m.Push(0, -0.005f, 0.076f * k, 0, 6);
        m.Box(Plate, 0, 0.022f, 0, 0.116f * k, 0.090f, 0.036f, 0.014f);
        m.Box(Plate.Lit(-0.10f), 0, -0.052f, -0.006f, 0.100f * k, 0.062f, 0.030f, 0.012f);
        Band(m, Dark, -0.046f, 0.018f, 0.160f * k, 0.168f * k, -0.088f * k);
        m.Pop();
    }
    protected virtual void Foot(MeshBuilder m, float side)
    {
        float k = Width;
        m.Push(Matrix4x4.CreateScale(1.14f, 1, 1.12f));
        m.Loft(Dark, 8, 0.010f, new(-0.055f, 0.112f * k, 0.17f, 0, 0, 0.35f), new(0.010f, 0.108f * k, 0.135f, 0, -0.004f, 0.4f), new(0.040f, 0.090f * k, 0.100f, 0, -0.004f, 0.4f));
        m.Plate(Dark, 0.108f * k, 0.014f, 0, (-0.06f, -0.065f), (0.165f, -0.065f), (0.178f, -0.042f), (0.150f, -0.012f), (0.06f, 0.018f), (-0.06f, 0.018f));
        m.Plate(Sole, 0.116f * k, 0.006f, 0, (-0.085f, -0.085f), (0.170f, -0.085f), (0.188f, -0.070f), (0.184f, -0.056f), (-0.085f, -0.056f));
        if (!m.Coarse)
        {
            m.Plate(Dark.Lit(0.08f), 0.112f * k, 0.010f, 0, (0.105f, -0.058f), (0.180f, -0.058f), (0.182f, -0.040f), (0.160f, -0.014f), (0.112f, 0.000f));
            for (int i = 0; i < 3; i++) m.Box(Dark.Lit(0.22f), 0, 0.014f - i * 0.011f, 0.050f + i * 0.020f, 0.050f, 0.008f, 0.009f, 0.002f);
        }
        m.Pop();
    }

    /// <summary>The right one has its finger on a trigger, the left one lies round a handguard.</summary>
    protected virtual void Hand(MeshBuilder m, float side, bool fine) => Mitten(m, side > 0 ? 0.019f : 0.026f, trigger: side > 0, fine);

    /// <summary>
    /// A right hand in its glove, closed round a bar of that radius along y; the index finger on top, the back of the
    /// hand at +x.
    /// </summary>
    protected void Mitten(MeshBuilder m, float radius, bool trigger, bool fine)
    {
        float r = radius;
        if (m.Coarse)
        {
            m.Box(Glove, r * 0.4f, -0.002f, 0, 0.085f, 0.088f, 0.085f);
            m.Bar(Glove, new(r + 0.020f, -0.006f, -0.040f), new(r + 0.026f, -0.012f, -0.094f), 0.033f, 0.034f, 6);
            return;
        }
        Vector3 A(float angle, float distance, float y) { (float sin, float cos) = SinCos(angle * Space.Radians); return new(cos * distance, y, -sin * distance); }
        for (int i = 0; i < 4; i++)
        {
            float y = 0.031f - i * 0.0212f, w = i == 3 ? 0.0195f : 0.0212f, d = r + w * 0.52f;
            if (i == 0 && trigger)
            {
                Finger(m, A(0, d + 0.004f, y), new(d - 0.001f, y + 0.002f, 0.036f), w, fine, knuckle: fine);
                Finger(m, new(d - 0.001f, y + 0.002f, 0.036f), new(d - 0.010f, y + 0.001f, 0.062f), w * 0.93f, fine, knuckle: false);
                continue;
            }
            Finger(m, A(2, d + 0.003f, y), A(-62, d + 0.002f, y), w, fine, knuckle: fine);
            Finger(m, A(-62, d + 0.002f, y), A(-128, d, y - 0.001f), w * 0.96f, fine, knuckle: fine);
            Finger(m, A(-128, d, y - 0.001f), A(-226, r * 0.82f, y - 0.002f), w * 0.98f, fine, knuckle: false);
        }
        m.Push(0, 0, 0, 8);
        m.Box(Glove, r + 0.0135f, -0.001f, -0.018f, 0.027f, 0.089f, 0.058f, 0.009f);
        m.Box(Plate, r + 0.0275f, 0.002f, -0.010f, 0.010f, 0.070f, 0.044f, 0.004f);
        if (fine) for (int i = 0; i < 3; i++) m.Box(Plate.Lit(-0.16f), r + 0.0322f, 0.024f - i * 0.022f, -0.010f, 0.004f, 0.013f, 0.034f, 0.0015f);
        m.Pop();
        m.Push(0, 0, 0, 52).Box(Glove, r + 0.013f, -0.004f, -0.016f, 0.030f, 0.080f, 0.050f, 0.010f).Pop();
        // thumb
        Finger(m, A(62, r + 0.016f, 0.012f), A(112, r + 0.014f, 0.034f), 0.026f, fine, knuckle: false);
        Finger(m, A(112, r + 0.014f, 0.034f), A(172, r + 0.011f, 0.040f), 0.0215f, fine, knuckle: fine);
        Finger(m, A(172, r + 0.011f, 0.040f), A(172, r + 0.011f, 0.040f) + new Vector3(0.004f, 0, 0.030f), 0.020f, fine, knuckle: false);
        m.Bar(Glove, new(r + 0.020f, -0.006f, -0.052f), new(r + 0.026f, -0.012f, -0.094f), 0.031f, 0.034f, 10, 0.006f);
        if (fine) m.Bar(Dark, new(r + 0.0225f, -0.0085f, -0.066f), new(r + 0.0245f, -0.0105f, -0.082f), 0.0345f, 0.0355f, 10, 0.002f);
    }
    private void Finger(MeshBuilder m, Vector3 a, Vector3 b, float width, bool fine, bool knuckle)
    {
        Vector3 way = Vector3.Normalize(b - a);
        float length = Vector3.Distance(a, b) + 0.007f;
        m.Push(MeshBuilder.Between(a - way * 0.003f, b + way * 0.004f, new Vector3(a.X + b.X, 0, a.Z + b.Z)));
        if (fine) m.Loft(Glove, 8, 0.004f, new(0, width, width, 0, 0, 0.34f), new(-length, width * 0.94f, width * 0.94f, 0, 0, 0.34f));
        else m.Loft(Glove, 6, 0, new(0, width, width), new(-length, width * 0.94f, width * 0.94f));
        if (knuckle) m.Box(Glove.Lit(-0.16f), 0, -length * 0.5f, width * 0.48f, width * 0.66f, length * 0.46f, 0.005f, 0.002f);
        m.Pop();
    }

    /// <summary>Runs from the wrist out of the picture.</summary>
    protected virtual void OwnSleeve(MeshBuilder m)
    {
        m.Loft(Glove, 10, 0.007f, new(0.024f, 0.080f, 0.078f), new(-0.012f, 0.092f, 0.090f), new(-0.030f, 0.104f, 0.102f));
        m.Loft(Glove.Lit(-0.16f), 10, 0.003f, new(-0.018f, 0.1025f, 0.1005f), new(-0.034f, 0.1085f, 0.1065f));
        Sleeve(m, Cloth, 14, [new(-0.014f, 0.088f, 0.086f), new(-0.06f, 0.102f, 0.100f), new(-0.17f, 0.122f, 0.120f), new(-0.36f, 0.146f, 0.144f), new(-0.50f, 0.150f, 0.150f)],
            (-0.052f, 0.0035f, 0.002f, 0.002f), (-0.130f, 0.0048f, -0.004f, 0.003f), (-0.168f, 0.0036f, 0.004f, -0.003f), (-0.215f, 0.0048f, 0.003f, 0.004f), (-0.262f, 0.0055f, -0.004f, -0.003f), (-0.318f, 0.0048f, 0.004f, 0.003f));
        m.Loft(Accent, 14, 0.003f, new(-0.086f, 0.1120f, 0.1100f), new(-0.104f, 0.1150f, 0.1130f));
    }

    // ---- things to wear

    /// <summary>
    /// A face in the space of the head: jaw, brow, eyes that blink, nose, mouth and ears. Figures wear their heads a
    /// little large.
    /// </summary>
    protected void Face(MeshBuilder m, Paint hair, Paint iris)
    {
        Skull(m, hair);
        if (m.Coarse) return;
        Paint shade = Skin.Lit(-0.14f);
        m.Loft(shade, 14, 0.004f, new(0.034f, 0.098f, 0.108f, 0, 0.029f), new(0.070f, 0.147f, 0.172f, 0, 0.011f));        // stubble
        m.Box(shade.Lit(-0.10f), 0, 0.0625f, 0.0925f, 0.046f, 0.007f, 0.016f, 0.002f);
        m.Box(Skin.Lit(0.05f), 0, 0.0535f, 0.0915f, 0.034f, 0.008f, 0.016f, 0.003f);
        Eyes(m, hair, iris);
        for (int side = -1; side <= 1; side += 2) m.Push(side * 0.088f, 0.115f, -0.004f, side * 14).Box(Skin, 0, 0, 0, 0.016f, 0.052f, 0.034f, 0.007f).Pop();
    }
    protected void Skull(MeshBuilder m, Paint hair)
    {
        m.Loft(Skin, 14, 0.010f, new(0.020f, 0.078f, 0.080f, 0, 0.034f), new(0.046f, 0.118f, 0.140f, 0, 0.022f), new(0.082f, 0.152f, 0.186f, 0, 0.007f), new(0.13f, 0.166f, 0.203f), new(0.20f, 0.166f, 0.207f, 0, -0.004f), new(0.255f, 0.10f, 0.13f, 0, -0.008f));
        m.Loft(hair, 14, 0.006f, new(0.060f, 0.120f, 0.130f, 0, -0.034f), new(0.095f, 0.166f, 0.190f, 0, -0.013f), new(0.20f, 0.173f, 0.206f, 0, -0.011f));
        if (m.Coarse) for (int side = -1; side <= 1; side += 2) m.Box(Ink, side * 0.037f, 0.128f, 0.093f, 0.036f, 0.022f, 0.020f);
    }
    /// <summary>
    /// With the nose between them. Lean: degrees by which the brows rise outwards. Fine: slender nose and brows.
    /// </summary>
    protected void Eyes(MeshBuilder m, Paint hair, Paint iris, float lean = 9, bool fine = false)
    {
        m.Plate(Skin.Lit(0.08f), fine ? 0.019f : 0.027f, fine ? 0.005f : 0.007f, 0, (0.085f, 0.138f), (0.104f, 0.140f), (0.124f, 0.098f), (0.119f, 0.088f), (0.085f, 0.086f));
        m.Box(Skin, 0, 0.150f, 0.092f, 0.132f, 0.016f, 0.022f, 0.007f);
        for (int side = -1; side <= 1; side += 2)
        {
            float x = side * 0.037f;
            m.Box("#F4EBD6", x, 0.124f, 0.0925f, 0.034f, 0.022f, 0.014f, 0.004f);
            m.Box(iris, x - side * 0.002f, 0.124f, 0.0975f, 0.016f, 0.020f, 0.008f, 0.003f);
            m.Box(Ink, x - side * 0.002f, 0.124f, 0.1000f, 0.009f, 0.012f, 0.006f, 0.002f);
            m.Box(new Paint("#FFFFFF", 0, 0.95f, 0), x - side * 0.002f - 0.003f, 0.1285f, 0.1025f, 0.004f, 0.004f, 0.003f, 0);
            // lids: open, but for a hint
            m.Shape("Lid" + (side > 0 ? "Right" : "Left"), new(0, -0.0165f, 0.0015f));
            m.Box(Skin.Lit(-0.06f), x, 0.1405f, 0.0965f, 0.040f, 0.011f, 0.017f, 0.003f);
            m.NoShape();
            m.Push(side * 0.038f, 0.1475f, 0.101f, 0, 0, side * lean).Box(hair, 0, 0, 0, 0.046f, fine ? 0.007f : 0.0115f, 0.014f, fine ? 0 : 0.003f).Pop();
        }
    }
    /// <summary>
    /// The front edge of a hood: an arch round the face, so deep, given by the right halves of its outer and inner
    /// edge, from below (x, y).
    /// </summary>
    protected static void Arch(MeshBuilder m, Paint paint, float z, float depth, float bevel, ReadOnlySpan<(float X, float Y)> outer, ReadOnlySpan<(float X, float Y)> inner)
    {
        var edge = new List<(float, float)>();
        for (int i = 0; i < outer.Length; i++) edge.Add(outer[i]);
        for (int i = outer.Length - 1; i >= 0; i--) if (outer[i].X > 0) edge.Add((-outer[i].X, outer[i].Y));
        for (int i = 0; i < inner.Length; i++) if (inner[i].X > 0) edge.Add((-inner[i].X, inner[i].Y));
        for (int i = inner.Length - 1; i >= 0; i--) edge.Add(inner[i]);
        m.Push(0, 0, z, 90).Plate(paint, depth, bevel, 0, [.. edge]).Pop();
    }

    /// <summary>A length of stiff cloth that hangs down, wider and further out at its hem.</summary>
    protected static void Panel(MeshBuilder m, Paint cloth, Paint hem, float width, float length, float lean = 0.02f, float wider = 1.12f, float x = 0)
    {
        Section At(float part, float more) => new(-length * part, (width * float.Lerp(1, wider, part) + more) * 1.414f, (0.016f + more) * 1.414f, x, lean * part);
        m.Loft(cloth, 4, 0.004f, At(0, 0), At(1, 0));
        m.Loft(hem, 4, 0, At(0.94f, 0.004f), At(0.985f, 0.004f));
    }
    /// <summary>
    /// Half the skirt of a coat. It hangs round the right thigh, from its front by the outside to the back, and goes
    /// with the leg.
    /// </summary>
    protected static void Skirt(MeshBuilder m, Paint cloth, Paint hem, float length, float top = 0.120f, float bottom = 0.162f)
    {
        const float side = 0.828f;      // of an octagon, to the radius within
        for (int i = 0; i < 4; i++)
        {
            float inward = i == 0 ? 0.026f : 0;
            m.Push(0, -0.015f, 0, i * 45).Push(0, 0, top);
            Panel(m, cloth.Lit(i % 2 * -0.05f), hem, top * side + inward, length, bottom - top, (bottom * side + inward) / (top * side + inward), -inward / 2);
            m.Pop().Pop();
        }
    }

    /// <summary>A bag with a flap and its button.</summary>
    protected static void Pouch(MeshBuilder m, Paint bag, Paint button, float x, float y, float z, float width = 0.072f, float height = 0.095f, float depth = 0.042f, float yaw = 0)
    {
        m.Push(x, y, z, yaw);
        m.Box(bag.Lit(-0.10f), 0, 0, 0, width, height, depth, 0.010f);
        m.Box(bag.Lit(0.08f), 0, height * 0.28f, 0.004f, width * 1.06f, height * 0.46f, depth * 1.05f, 0.008f);
        if (!m.Coarse) m.Box(button, 0, height * 0.12f, depth * 0.55f + 0.003f, width * 0.18f, height * 0.12f, 0.006f, 0);
        m.Pop();
    }

    /// <summary>A stiff vest over the chest, from that height up.</summary>
    protected void Vest(MeshBuilder m, Paint paint, float from = 0.05f)
    {
        float k = Width;
        m.Loft(paint, 8, 0.018f, new(from, 0.355f * k, 0.262f * k), new(0.20f, 0.410f * k, 0.295f * k), new(0.345f, 0.440f * k, 0.312f * k), new(0.445f, 0.330f * k, 0.262f * k, 0, 0, 0.34f));
    }
}
