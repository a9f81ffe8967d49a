using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using static System.MathF;

namespace Engine;

/// <summary>
/// Makes solids: bevelled boxes, lofts, bars, plates, letters. Metres and degrees, y up, +z forward. Bevels take the
/// colour a little lighter, flat sides stay flat, and light runs softly over the edges. A recipe is a method that takes
/// a builder, so that the same one makes the fine and the coarse form.
/// </summary>
public sealed class MeshBuilder
{
    internal struct Corner
    {
        public Vector3 Position;
        public Vector3 Normal;
        public Vector4 Color; // the last is the shade
        public Vector2 Surface; // gloss, glow
        public Vector3 Lamplight;
        public byte Bone;
        public byte Slot;
        public Vector4 Move; // blend shape: way and number (from 1)
    }

    /// <summary>
    /// Builds a low level of detail, without bevels and with fewer sides: for shadows and distant views.
    /// </summary>
    public bool Coarse { get; init; }

    /// <summary>Builds the lowest level of detail: limbs have four sides.</summary>
    internal bool Angular { get; init; }

    /// <summary>Bevels narrower than this are left out.</summary>
    public float LeastBevel { get; set; }

    /// <summary>Solids smaller than this are left out: for the coarse forms.</summary>
    public float LeastSize { get; init; }

    /// <summary>
    /// If set, the builder collects the recipe's collision boxes here, and its occluders, and builds no visible geometry.
    /// </summary>
    public List<TouchBox>? Touches { get; init; }

    internal readonly List<Lamp> Lamps = [];
    internal readonly List<Occluder> Occluders = [];
    internal readonly List<Corner> Corners = [];
    internal readonly List<int> Indices = [];
    internal readonly List<Vector3> Rests = [];
    private readonly List<string> _bones = [];
    private readonly List<string> _shapes = [];
    private readonly Stack<Matrix4x4> _places = new();
    private Matrix4x4 _place = Matrix4x4.Identity;
    private byte _bone;
    private byte _slot;
    private Vector4 _move;

    internal Vector3 Resting(in Corner corner) =>
        Rests.Count == 0 ? corner.Position : corner.Position + Rests[corner.Bone];

    public int Triangles => Indices.Count / 3;
    public Matrix4x4 Place => _place;

    // ---- where, and to what the next solids belong

    /// <summary>Applies a transform to everything built until the matching <c>Pop</c>.</summary>
    public MeshBuilder Push(Matrix4x4 place)
    {
        _places.Push(_place);
        _place = place * _place;
        return this;
    }

    public MeshBuilder Push(float x, float y, float z, float yaw = 0, float pitch = 0, float roll = 0) =>
        Push(Matrix4x4.CreateFromQuaternion(Space.Rotation(pitch, yaw, roll)) * Matrix4x4.CreateTranslation(x, y, z));

    public MeshBuilder Pop()
    {
        _place = _places.Pop();
        return this;
    }

    /// <summary>
    /// Binds the next solids to the node of that name; they are built in its local space. <c>rest</c> is the bone's
    /// position during baking. Moving parts must lie apart there: buried faces are removed.
    /// </summary>
    public MeshBuilder Bone(string name, Vector3 rest = default)
    {
        int at = _bones.IndexOf(name);
        if (at < 0)
        {
            at = _bones.Count;
            _bones.Add(name);
            Rests.Add(rest);
        }
        if (at >= GraphicsDevice.MostBones)
            throw new InvalidOperationException($"More than {GraphicsDevice.MostBones} bones");
        _bone = (byte)at;
        return this;
    }

    /// <summary>The next solids are tinted by the renderer's material of that number (0 to 7).</summary>
    public MeshBuilder Slot(int number)
    {
        _slot = (byte)number;
        return this;
    }

    /// <summary>Adds the next solids to the named blend shape, which shifts them by <c>move</c> at weight 1.</summary>
    public MeshBuilder Shape(string name, Vector3 move)
    {
        int at = _shapes.IndexOf(name);
        if (at < 0)
        {
            at = _shapes.Count;
            _shapes.Add(name);
        }
        _move = new(Vector3.TransformNormal(move, _place), at + 1);
        return this;
    }

    public MeshBuilder NoShape()
    {
        _move = default;
        return this;
    }

    /// <summary>
    /// Adds a collision box. Its surface ("Concrete", "Metal", "Wood", "Sand") selects footsteps and impacts.
    /// </summary>
    public MeshBuilder CollisionBox(string surface, float x, float y, float z, float width, float height, float depth)
    {
        Touches?.Add(new(surface, _place, new(x, y, z), new(width, height, depth)));
        return this;
    }

    /// <summary>Adds the light of a lamp, which only scenery bakes. Its housing is a solid like any other.</summary>
    public MeshBuilder Shine(Vector3 color, float x, float y, float z, float reach)
    {
        Lamps.Add(new(Vector3.Transform(new(x, y, z), _place), color, reach));
        return this;
    }

    // ---- solids

    /// <summary>A box by its middle and size. The bevel is a sixth of the shortest side unless given.</summary>
    public MeshBuilder Box(
        Paint paint,
        float x,
        float y,
        float z,
        float width,
        float height,
        float depth,
        float bevel = -1
    )
    {
        float least = Min(Min(width, height), depth);
        float b = Bevel(Min(bevel < 0 ? least * 0.16f : bevel, least * 0.49f));
        if (Touches is not null && Occluder.Inside(_place, new(x, y, z), new(width, height, depth), b) is { } occluder)
            Occluders.Add(occluder);
        if (Touches is not null || Max(Max(width, height), depth) < LeastSize)
            return this;
        Vector3 middle = new(x, y, z),
            half = new Vector3(width, height, depth) / 2;
        Vector3 P(int sx, int sy, int sz, int axis) =>
            middle
            + new Vector3(
                sx * (half.X - (axis == 0 ? 0 : b)),
                sy * (half.Y - (axis == 1 ? 0 : b)),
                sz * (half.Z - (axis == 2 ? 0 : b))
            );
        for (int s = -1; s <= 1; s += 2)
        {
            Outward(middle, false, P(s, -1, -1, 0), P(s, 1, -1, 0), P(s, 1, 1, 0), P(s, -1, 1, 0));
            Outward(middle, false, P(-1, s, -1, 1), P(1, s, -1, 1), P(1, s, 1, 1), P(-1, s, 1, 1));
            Outward(middle, false, P(-1, -1, s, 2), P(1, -1, s, 2), P(1, 1, s, 2), P(-1, 1, s, 2));
            if (b <= 0)
                continue;
            for (int t = -1; t <= 1; t += 2)
            {
                Outward(middle, true, P(s, t, -1, 0), P(s, t, 1, 0), P(s, t, 1, 1), P(s, t, -1, 1));
                Outward(middle, true, P(s, -1, t, 0), P(s, 1, t, 0), P(s, 1, t, 2), P(s, -1, t, 2));
                Outward(middle, true, P(-1, s, t, 1), P(1, s, t, 1), P(1, s, t, 2), P(-1, s, t, 2));
                for (int u = -1; u <= 1; u += 2)
                    Outward(middle, true, P(s, t, u, 0), P(s, t, u, 1), P(s, t, u, 2));
            }
        }
        return Close(paint);
    }

    /// <summary>A single rectangle that faces -z: glass, stripes, boards on walls.</summary>
    public MeshBuilder Panel(Paint paint, float x, float y, float z, float width, float height)
    {
        if (Touches is not null || Max(width, height) < LeastSize)
            return this;
        float w = width / 2;
        float h = height / 2;
        Outward(
            new(x, y, z + 1),
            false,
            new(x - w, y - h, z),
            new(x + w, y - h, z),
            new(x + w, y + h, z),
            new(x - w, y + h, z)
        );
        return Close(paint);
    }

    /// <summary>A floor slab without sides or bottom: only its top, at height y, and the bevels round it.</summary>
    public MeshBuilder Slab(Paint paint, float x, float y, float z, float width, float depth, float bevel = 0)
    {
        if (Touches is not null || Max(width, depth) < LeastSize)
            return this;
        float b = Bevel(bevel);
        Vector3 below = new(x, y - 1, z);
        Vector3 P(float i, float j, float inset) =>
            new(x + i * (width / 2 - inset), y - (inset > 0 ? 0 : b), z + j * (depth / 2 - inset));
        Outward(below, false, P(-1, -1, b), P(1, -1, b), P(1, 1, b), P(-1, 1, b));
        for (int s = -1; s <= 1 && b > 0; s += 2)
        {
            Outward(below, true, P(s, -1, b), P(s, 1, b), P(s, 1, 0), P(s, -1, 0));
            Outward(below, true, P(-1, s, b), P(1, s, b), P(1, s, 0), P(-1, s, 0));
        }
        return Close(paint);
    }

    /// <summary>
    /// A solid lofted through cross-sections. 8 sides make a rectangle with cut corners, any other number is round.
    /// </summary>
    public MeshBuilder Loft(Paint paint, int sides, float bevel, params ReadOnlySpan<Section> sections) =>
        Skin(paint, sides, bevel, true, sections);

    /// <summary>A loft that is open at both ends: hoops and bands.</summary>
    public MeshBuilder Band(Paint paint, int sides, params ReadOnlySpan<Section> sections) =>
        Skin(paint, sides, 0, false, sections);

    private MeshBuilder Skin(Paint paint, int sides, float bevel, bool caps, ReadOnlySpan<Section> sections)
    {
        if (Touches is not null)
            return this;
        float wider = 1;
        if (Angular && sides == 8)
        {
            sides = 4;
            wider = 1.25f;
        } // as broad as the eight were
        if (Coarse && sides > 8)
            sides = sides > 12 && !Angular ? 8 : 6;
        float b = Bevel(bevel),
            size = 0;
        bool down = sections[0].Y > sections[^1].Y;
        Span<(Section Section, bool Edge)> rows = stackalloc (Section, bool)[sections.Length + 2];
        int count = 0;
        for (int i = 0; i < sections.Length; i++)
        {
            Section section = sections[down ? sections.Length - 1 - i : i];
            section = section with { Width = section.Width * wider, Depth = section.Depth * wider };
            size = Max(size, Max(section.Width, section.Depth));
            bool first = i == 0,
                last = i == sections.Length - 1;
            Section inner = section with
            {
                Width = Max(section.Width - 2 * b, 0.001f),
                Depth = Max(section.Depth - 2 * b, 0.001f),
            };
            if (b > 0 && first)
            {
                rows[count++] = (inner, false);
                rows[count++] = (section with { Y = section.Y + b }, true);
            }
            else if (b > 0 && last)
            {
                rows[count++] = (section with { Y = section.Y - b }, false);
                rows[count++] = (inner, true);
            }
            else
                rows[count++] = (section, false);
        }
        if (Max(size, Abs(sections[^1].Y - sections[0].Y)) < LeastSize)
            return this;
        Span<Vector3> lower = stackalloc Vector3[sides],
            upper = stackalloc Vector3[sides];
        Ring(rows[0].Section, lower);
        if (caps)
            Cap(lower, -1);
        for (int row = 1; row < count; row++)
        {
            Ring(rows[row].Section, upper);
            Section below = rows[row - 1].Section,
                above = rows[row].Section;
            Vector3 middle = new((below.X + above.X) / 2, 0, (below.Z + above.Z) / 2);
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides;
                Vector3 centre = (lower[i] + lower[next] + upper[next] + upper[i]) / 4;
                Outward(middle with { Y = centre.Y }, rows[row].Edge, lower[i], lower[next], upper[next], upper[i]);
            }
            upper.CopyTo(lower);
        }
        if (caps)
            Cap(lower, 1);
        return Close(paint);
    }

    private static void Ring(Section section, Span<Vector3> into)
    {
        float w = section.Width / 2,
            d = section.Depth / 2;
        if (into.Length == 8)
        {
            float cut = Min(Min(w, d) * section.Cut * 2, Min(w, d) * 0.95f);
            ReadOnlySpan<Vector2> corners =
            [
                new(w, d - cut),
                new(w - cut, d),
                new(cut - w, d),
                new(-w, d - cut),
                new(-w, cut - d),
                new(cut - w, -d),
                new(w - cut, -d),
                new(w, cut - d),
            ];
            for (int i = 0; i < 8; i++)
                into[i] = new(corners[i].X + section.X, section.Y, corners[i].Y + section.Z);
            return;
        }
        for (int i = 0; i < into.Length; i++)
        {
            (float sin, float cos) = SinCos((i + 0.5f) * 2 * PI / into.Length);
            into[i] = new(cos * w + section.X, section.Y, sin * d + section.Z);
        }
    }

    private void Cap(ReadOnlySpan<Vector3> ring, float up)
    {
        Vector3 middle = default;
        foreach (Vector3 point in ring)
            middle += point / ring.Length;
        Outward(middle - new Vector3(0, up, 0), false, ring);
    }

    /// <summary>A round bar from a to b.</summary>
    public MeshBuilder Bar(
        Paint paint,
        Vector3 a,
        Vector3 b,
        float radiusA,
        float radiusB = -1,
        int sides = 12,
        float bevel = -1
    )
    {
        if (radiusB < 0)
            radiusB = radiusA;
        if (bevel < 0)
            bevel = Min(radiusA, radiusB) * 0.25f;
        Push(Between(a, b));
        Loft(
            paint,
            sides,
            bevel,
            new(-Vector3.Distance(a, b), radiusB * 2, radiusB * 2),
            new(0, radiusA * 2, radiusA * 2)
        );
        return Pop();
    }

    /// <summary>
    /// A transform at <c>a</c> whose -y axis points to <c>b</c>, for limbs and bars. <c>front</c> is where +z should
    /// point.
    /// </summary>
    public static Matrix4x4 Between(Vector3 a, Vector3 b, Vector3? front = null)
    {
        Vector3 y = Vector3.Normalize(a - b),
            f = front ?? (Abs(y.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY);
        Vector3 x = Vector3.Normalize(Vector3.Cross(y, f)),
            z = Vector3.Cross(x, y);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, a.X, a.Y, a.Z, 1);
    }

    /// <summary>An ellipsoid by its middle and size.</summary>
    public MeshBuilder Ball(
        Paint paint,
        float x,
        float y,
        float z,
        float width,
        float height,
        float depth,
        int sides = 12,
        int rings = 5
    )
    {
        if (Coarse)
            rings = Math.Min(rings, 3);
        Span<Section> sections = stackalloc Section[rings + 1];
        for (int i = 0; i <= rings; i++)
        {
            (float sin, float cos) = SinCos((i / (float)rings - 0.5f) * PI * 0.94f);
            sections[i] = new(y + sin / Sin(PI * 0.47f) * height / 2, cos * width, cos * depth, x, z);
        }
        return Loft(paint, sides, 0, sections);
    }

    /// <summary>Extrudes a side outline of (forward, up) points into a plate of that thickness, centred on x.</summary>
    public MeshBuilder Plate(
        Paint paint,
        float thickness,
        float bevel,
        float x,
        params ReadOnlySpan<(float Forward, float Up)> outline
    )
    {
        if (Touches is not null)
            return this;
        int n = outline.Length;
        float b = Bevel(bevel),
            half = thickness / 2,
            area = 0;
        var points = new Vector2[n];
        for (int i = 0; i < n; i++)
            points[i] = new(outline[i].Forward, outline[i].Up);
        for (int i = 0; i < n; i++)
            area += Cross(points[i], points[(i + 1) % n]);
        if (area < 0)
            Array.Reverse(points);
        var inner = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            Vector2 before = Vector2.Normalize(points[i] - points[(i + n - 1) % n]),
                after = Vector2.Normalize(points[(i + 1) % n] - points[i]);
            Vector2 inward = new(-before.Y - after.Y, before.X + after.X);
            inner[i] = points[i] + inward * b * (2 / Max(inward.LengthSquared(), 0.5f));
        }
        Vector3 P(Vector2 point, float side) => new(x + side, point.Y, point.X);
        for (int i = 0; i < n; i++)
        {
            int next = (i + 1) % n;
            Face(
                false,
                P(points[i], half - b),
                P(points[next], half - b),
                P(points[next], b - half),
                P(points[i], b - half)
            );
            if (b <= 0)
                continue;
            Face(true, P(inner[i], half), P(inner[next], half), P(points[next], half - b), P(points[i], half - b));
            Face(true, P(points[i], b - half), P(points[next], b - half), P(inner[next], -half), P(inner[i], -half));
        }
        foreach ((int i, int j, int k) in Polygon.Triangles(inner))
        {
            Face(false, P(inner[k], half), P(inner[j], half), P(inner[i], half));
            Face(false, P(inner[i], -half), P(inner[j], -half), P(inner[k], -half));
        }
        return Close(paint);
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Letters of flat paint that read along +x and face -z, standing on y = 0.</summary>
    public MeshBuilder Sign(Paint paint, string text, float height)
    {
        if (Coarse || Touches is not null)
            return this;
        foreach (Vector3[] band in Lettering.Bands(text, height))
            Outward(new(0, 0, 1), false, band);
        return Close(paint);
    }

    /// <summary>The width in metres of a <c>Sign</c> with that text.</summary>
    public static float Width(string text, float height) => Lettering.Width(text, height);

    /// <summary>A thin sheet seen from both sides: cloth, leaves.</summary>
    public MeshBuilder Sheet(Paint paint, params ReadOnlySpan<Vector3> points)
    {
        if (Touches is not null)
            return this;
        Span<Vector3> back = stackalloc Vector3[points.Length];
        points.CopyTo(back);
        back.Reverse();
        Face(false, points);
        Close(paint);
        Face(false, back);
        return Close(paint);
    }

    // ---- faces of the solid in work: their points in order, so that the cross product of their edges points outwards

    private readonly List<Vector3> _points = [];
    private readonly List<(int First, int Count, bool Edge)> _faces = [];

    private float Bevel(float bevel) => Coarse || bevel < LeastBevel ? 0 : bevel;

    private void Face(bool edge, params ReadOnlySpan<Vector3> points)
    {
        _faces.Add((_points.Count, points.Length, edge));
        _points.AddRange(points);
    }

    private void Outward(Vector3 inside, bool edge, params ReadOnlySpan<Vector3> points)
    {
        Vector3 middle = default;
        foreach (Vector3 point in points)
            middle += point;
        Face(edge, points);
        if (Vector3.Dot(Area(points), middle / points.Length - inside) < 0)
            _points.Reverse(_points.Count - points.Length, points.Length);
    }

    private static Vector3 Area(ReadOnlySpan<Vector3> points)
    {
        Vector3 sum = default,
            first = points[0];
        for (int i = 1; i + 1 < points.Length; i++)
            sum += Vector3.Cross(points[i] - first, points[i + 1] - first);
        return sum / 2;
    }

    private readonly Dictionary<(int, int, int), int> _spots = [];
    private readonly List<int> _spotOf = [];
    private readonly List<int> _firstAt = [];
    private readonly List<int> _nextAt = [];

    /// <summary>
    /// Turns the pending faces into vertices. Normals are weighted by area, bevels only lightly, so flat faces stay
    /// flat and bevels become soft edges.
    /// </summary>
    private MeshBuilder Close(Paint paint, float crease = 52)
    {
        Span<Vector3> points = CollectionsMarshal.AsSpan(_points);
        bool mirrored = _place.GetDeterminant() < 0;
        float cos = Cos(crease * Space.Radians);
        for (int i = 0; i < points.Length; i++)
            points[i] = Vector3.Transform(points[i], _place);
        Span<Vector3> areas = _faces.Count <= 256 ? stackalloc Vector3[_faces.Count] : new Vector3[_faces.Count];
        for (int f = 0; f < _faces.Count; f++)
        {
            (int first, int count, _) = _faces[f];
            if (mirrored)
                points.Slice(first, count).Reverse();
            areas[f] = Area(points.Slice(first, count));
        }
        // which faces meet at a spot: one chain of (face, corner) per spot
        _spots.Clear();
        _spotOf.Clear();
        _firstAt.Clear();
        _nextAt.Clear();
        Span<int> faceOf = points.Length <= 1024 ? stackalloc int[points.Length] : new int[points.Length];
        for (int f = 0; f < _faces.Count; f++)
        for (int i = _faces[f].First; i < _faces[f].First + _faces[f].Count; i++)
        {
            (int, int, int) key = (
                (int)Round(points[i].X * 8000),
                (int)Round(points[i].Y * 8000),
                (int)Round(points[i].Z * 8000)
            );
            if (!_spots.TryGetValue(key, out int spot))
            {
                _spots[key] = spot = _firstAt.Count;
                _firstAt.Add(-1);
            }
            _spotOf.Add(spot);
            _nextAt.Add(_firstAt[spot]);
            _firstAt[spot] = i;
            faceOf[i] = f;
        }
        Vector4 flats = new(paint.Color.R, paint.Color.G, paint.Color.B, 1),
            edges = Vector4.Lerp(flats, Vector4.One, paint.Edge);
        Span<int> corners = points.Length <= 1024 ? stackalloc int[points.Length] : new int[points.Length];
        for (int f = 0; f < _faces.Count; f++)
        {
            (int first, int count, bool edge) = _faces[f];
            float size = areas[f].Length();
            if (size < 1e-10f)
                continue;
            Vector3 flat = areas[f] / size;
            for (int i = first; i < first + count; i++)
            {
                Vector3 sum = default;
                for (int other = _firstAt[_spotOf[i]]; other >= 0; other = _nextAt[other])
                {
                    Vector3 area = areas[faceOf[other]];
                    float length = area.Length();
                    if (length > 1e-10f && Vector3.Dot(area / length, flat) > cos)
                        sum += area * (_faces[faceOf[other]].Edge ? 0.15f : 1);
                }
                Vector3 normal = sum.LengthSquared() > 1e-20f ? Vector3.Normalize(sum) : flat;
                corners[i] = -1;
                for (int other = _firstAt[_spotOf[i]]; other >= 0; other = _nextAt[other]) // share a corner made before
                {
                    bool isMade = other < i && faceOf[other] <= f && corners[other] >= 0;
                    if (!isMade || _faces[faceOf[other]].Edge != edge)
                        continue;
                    bool hasSameNormal = Vector3.DistanceSquared(Corners[corners[other]].Normal, normal) < 0.0004f;
                    if (hasSameNormal)
                    {
                        corners[i] = corners[other];
                        break;
                    }
                }
                if (corners[i] >= 0)
                    continue;
                corners[i] = Corners.Count;
                Corners.Add(
                    new()
                    {
                        Position = points[i],
                        Normal = normal,
                        Color = edge ? edges : flats,
                        Surface = new(paint.Gloss, paint.Glow),
                        Bone = _bone,
                        Slot = paint.Slot > 0 ? paint.Slot : _slot,
                        Move = _move,
                    }
                );
            }
            for (int i = 2; i < count; i++)
            {
                Indices.Add(corners[first]);
                Indices.Add(corners[first + i - 1]);
                Indices.Add(corners[first + i]);
            }
        }
        _points.Clear();
        _faces.Clear();
        return this;
    }

    // ---- the result

    internal bool IsBroken { get; private set; }

    /// <summary>Runs a recipe. If it throws, logs its file and line and builds a striped placeholder box.</summary>
    public MeshBuilder Cook(string name, Action<MeshBuilder> recipe)
    {
        try
        {
            recipe(this);
        }
        catch (Exception failure)
        {
            StackFrame? place = Array.Find(
                new StackTrace(failure, true).GetFrames(),
                f => f.GetFileName() is { } file && Path.GetFileName(file) != "MeshBuilder.cs"
            );
            Log.Error(
                $"{Path.GetFileName(place?.GetFileName())}({place?.GetFileLineNumber()}): \"{name}\" can't be made: {failure.Message}"
            );
            IsBroken = true;
            _place = Matrix4x4.Identity;
            _places.Clear();
            _points.Clear();
            _faces.Clear();
            for (int i = 0; i < 5 && Touches is null; i++)
                Box(i % 2 == 0 ? "#F0B429" : "#333E45", 0, 0.1f + i * 0.2f, 0, 1, 0.2f, 1, 0);
        }
        return this;
    }

    public Mesh Build(string name = "")
    {
        var vertices = new Vertex[Corners.Count];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = Pack(Corners[i]);
        return new Mesh
        {
            Name = name,
            IsBroken = IsBroken,
            Vertices = vertices,
            Indices = [.. Indices],
            Bones = [.. _bones],
            Shapes = [.. _shapes],
            Moves = _shapes.Count == 0 ? null : [.. Corners.Select(c => c.Move)],
        }.Measure();
    }

    internal static Vertex Pack(in Corner corner) =>
        new()
        {
            Position = corner.Position,
            NormalX = (sbyte)Round(corner.Normal.X * 127),
            NormalY = (sbyte)Round(corner.Normal.Y * 127),
            NormalZ = (sbyte)Round(corner.Normal.Z * 127),
            Red = Byte(corner.Color.X),
            Green = Byte(corner.Color.Y),
            Blue = Byte(corner.Color.Z),
            Shade = Byte(corner.Color.W),
            Gloss = Byte(corner.Surface.X),
            Glow = Byte(corner.Surface.Y),
            Bone = corner.Bone,
            Slot = corner.Slot,
            LampRed = Byte(Sqrt(corner.Lamplight.X / Lamplight.Brightest)),
            LampGreen = Byte(Sqrt(corner.Lamplight.Y / Lamplight.Brightest)),
            LampBlue = Byte(Sqrt(corner.Lamplight.Z / Lamplight.Brightest)),
        };

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);

    /// <summary>
    /// Builds a recipe's mesh with all levels of detail and baked ambient occlusion. It is cached on disk by
    /// <c>name</c>, so two recipes, or one in two colours, need two names. <c>reach</c> is the occlusion radius in
    /// metres (figures 0.22, weapons 0.07).
    /// </summary>
    public static Mesh Make(string name, Action<MeshBuilder> recipe, float reach = 0.22f, int rays = 40) =>
        MeshCache.Get(
            name,
            recipe.Method.Module,
            () =>
            {
                var fine = new MeshBuilder();
                var coarse = new MeshBuilder { Coarse = true };
                fine.Cook(name, recipe);
                coarse.Cook(name, recipe);
                var distant = new MeshBuilder
                {
                    Coarse = true,
                    Angular = true,
                    LeastSize = reach / 3,
                };
                distant.Cook(name, recipe);
                if (!App.IsHeadless)
                {
                    var solids = new Bvh(fine);
                    AmbientOcclusion.DropBuried(fine, solids, 2);
                    // corners that lie under straps and pouches mustn't darken the wide faces round them
                    AmbientOcclusion.Bake(fine, solids, reach, rays, 1.1f, least: 0.38f);
                    AmbientOcclusion.Bake(coarse, solids, reach, rays, 1.1f, least: 0.38f);
                    AmbientOcclusion.Bake(distant, solids, reach, rays, 1.1f, least: 0.38f);
                }
                Mesh mesh = fine.Build(name);
                mesh.Coarse = coarse.Build(name);
                mesh.Coarse.Coarse = distant.Build(name);
                return [mesh];
            }
        )[0];
}
