/*
 * Turns shapes, sprites and letters into textured quads with premultiplied vertex colours. Begin
 * must come first: it picks the mesh to fill and sets the position, axes, clip and alpha that all
 * later calls share. Each drawing method works in the element's own pixels, with y upwards; At
 * moves its points to the screen, Pack applies the alpha, and Quad cuts the result to the clip and
 * adds it to the mesh. Quads keep the order of the calls. Polygons pass through Inset and Band as
 * well, which give them soft edges one pixel wide.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Builds the quads of one UI element. Lengths are in pixels from its lower left corner, which is pixel-aligned.
/// </summary>
public sealed class Brush
{
    internal readonly Quads Frame = new();
    private Quads _mesh = null!;
    /// <summary>
    /// The corner and the two axes are in screen pixels, as is the clip, so clipping happens after
    /// At has placed a point.
    /// </summary>
    private Vector2 _corner;
    private Vector2 _right;
    private Vector2 _up;
    private Box _clip;
    private float _alpha;

    public Vector2 Size { get; private set; }

    /// <summary>Pixels per UI unit.</summary>
    public float Scale { get; private set; }

    internal void Begin(Graphic on, Quads mesh, Box clip, float alpha, float sink)
    {
        _mesh = mesh;
        _clip = clip;
        _alpha = alpha;
        mesh.Clear();
        Node node = on.Node;
        float scale = UiSystem.Scale;
        Vector3 scaled = node.Scale;
        // The pivot is a fraction of the size, so this is the lower left corner as seen from the
        // node's origin. A positive sink then lowers the element on the screen, in pixels.
        Vector2 low = -on.Pivot * on.Size;
        Vector3 corner = node.ToWorld(new(low, 0)) * scale - new Vector3(0, sink, 0);
        _corner = new(corner.X, corner.Y);
        Size = on.Size * new Vector2(scaled.X, scaled.Y) * scale;
        Scale = scale * scaled.Y;
        Quaternion turn = node.Rotation;
        if (turn.IsIdentity && scaled.X > 0 && scaled.Y > 0)
        {
            // Both corners are rounded and the size is taken from them, instead of rounding the
            // size itself. Elements that share an edge therefore meet on the same pixel. A corner
            // at 10.4 with a size of 20.3 ends at 30.7, which gives 10 to 31 and a size of 21.
            Vector2 high = Round(_corner + Size);
            _corner = Round(_corner);
            Size = high - _corner;
            _right = Vector2.UnitX;
            _up = Vector2.UnitY;
        }
        else
        {
            // A turned or mirrored element keeps its exact corner and size, as rounding would make
            // it jitter or bend while it turns. Its axes are flattened to x and y.
            Vector3 right = Vector3.Transform(Vector3.UnitX, turn),
                up = Vector3.Transform(Vector3.UnitY, turn);
            _right = new(right.X, right.Y);
            _up = new(up.X, up.Y);
        }
    }

    /// <summary>Cuts off what lies outside until <see cref="Widen"/>. For upright elements.</summary>
    internal Box Narrow(float x, float y, float width, float height)
    {
        // The new clip is the overlap with the old one, so nested calls can only shrink it. The
        // caller keeps the returned box and hands it to Widen. The offsets are added without the
        // axes, hence the limit to upright elements.
        Box before = _clip;
        _clip = _clip.And(new(_corner + new Vector2(x, y), _corner + new Vector2(x + width, y + height)));
        return before;
    }

    internal void Widen(Box before) => _clip = before;

    private static Vector2 Round(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));

    private uint Pack(Color c)
    {
        // Colours are multiplied by their alpha, as the atlas pictures are. Red is in the lowest
        // byte and alpha in the highest; white at half alpha gives 128 in all four. The clamp
        // keeps a channel above 1 from spilling into the next byte.
        float a = c.A * _alpha;
        return Byte(c.R * a) | Byte(c.G * a) << 8 | Byte(c.B * a) << 16 | Byte(a) << 24;
        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    private UiVertex At(float x, float y, float u, float v, uint color)
    {
        Vector2 p = _corner + _right * x + _up * y;
        return new()
        {
            X = p.X,
            Y = p.Y,
            U = u,
            V = v,
            Color = color,
        };
    }

    // ---- pieces

    private void Quad(uint texture, UiVertex a, UiVertex b, UiVertex c, UiVertex d)
    {
        // Clipping is done here on the vertices, not by the graphics device, so elements with
        // different clips need no change of state between them. A quad inside the clip is copied
        // as it is, one outside is dropped, and only one that crosses a side is cut.
        Span<UiVertex> corners = [a, b, c, d];
        bool inside = true;
        float minX = a.X,
            maxX = a.X,
            minY = a.Y,
            maxY = a.Y;
        foreach (ref UiVertex v in corners)
        {
            bool isClipped = v.X < _clip.Min.X || v.Y < _clip.Min.Y || v.X > _clip.Max.X || v.Y > _clip.Max.Y;
            if (isClipped)
                inside = false;
            minX = Math.Min(minX, v.X);
            maxX = Math.Max(maxX, v.X);
            minY = Math.Min(minY, v.Y);
            maxY = Math.Max(maxY, v.Y);
        }
        if (inside)
        {
            corners.CopyTo(_mesh.Add(texture, 4));
            return;
        }
        bool isWhollyOutside = maxX <= _clip.Min.X || maxY <= _clip.Min.Y || minX >= _clip.Max.X || minY >= _clip.Max.Y;
        if (isWhollyOutside)
            return;
        // cut along the four sides, then fan out what is left
        Span<UiVertex> one = stackalloc UiVertex[10],
            two = stackalloc UiVertex[10];
        // Each cut reads one buffer and writes the other, so after four cuts the result is back in
        // the first. A convex quad gains at most one corner per cut, eight in all, which fits into
        // ten.
        corners.CopyTo(one);
        int count = Cut(one, 4, two, 1, 0, -_clip.Min.X);
        count = Cut(two, count, one, -1, 0, _clip.Max.X);
        count = Cut(one, count, two, 0, 1, -_clip.Min.Y);
        count = Cut(two, count, one, 0, -1, _clip.Max.Y);
        // Every quad takes two triangles of the fan around corner 0. Five corners give 0 1 2 3 and
        // then 0 3 4 4, where the repeated corner makes a triangle. With fewer than three corners
        // left, nothing is added.
        for (int i = 1; i + 1 < count; i += 2)
        {
            Span<UiVertex> quad = _mesh.Add(texture, 4);
            quad[0] = one[0];
            quad[1] = one[i];
            quad[2] = one[i + 1];
            quad[3] = one[Math.Min(i + 2, count - 1)];
        }
    }

    /// <summary>Keeps what lies where nx x + ny y + d is not negative.</summary>
    private static int Cut(Span<UiVertex> from, int count, Span<UiVertex> to, float nx, float ny, float d)
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            ref UiVertex a = ref from[i],
                b = ref from[(i + 1) % count];
            // These are the signed distances of both ends from the line. Where the signs differ, a
            // new corner goes on the crossing: distances of 3 and -1 put it at 3 / 4 of the way.
            // The divisor can't be zero there, since only one of the two is negative.
            float da = nx * a.X + ny * a.Y + d,
                db = nx * b.X + ny * b.Y + d;
            if (da >= 0)
                to[kept++] = a;
            if (da >= 0 != db >= 0)
                to[kept++] = Mix(a, b, da / (da - db));
        }
        return kept;
    }

    /// <summary>
    /// Texture coordinates and colour are mixed along with the position, so a cut picture is
    /// cropped and not squeezed.
    /// </summary>
    private static UiVertex Mix(in UiVertex a, in UiVertex b, float t) =>
        new()
        {
            X = a.X + (b.X - a.X) * t,
            Y = a.Y + (b.Y - a.Y) * t,
            U = a.U + (b.U - a.U) * t,
            V = a.V + (b.V - a.V) * t,
            Color = Mix(a.Color, b.Color, t),
        };

    private static uint Mix(uint a, uint b, float t)
    {
        // Equal colours, the usual case in a plain fill, skip the work. Otherwise each byte is
        // mixed by itself and rounded, so no channel carries into another.
        if (a == b)
            return a;
        uint mixed = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255,
                to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * t + 0.5f) << shift;
        }
        return mixed;
    }

    // ---- shapes

    public void Fill(float x, float y, float width, float height, Color color) =>
        Fill(x, y, width, height, color, color);

    public void Fill(float x, float y, float width, float height, Color bottom, Color top)
    {
        bool isTransparent = bottom.A <= 0 && top.A <= 0;
        if (width <= 0 || height <= 0 || isTransparent)
            return;
        AtlasRegion white = Atlas.White;
        uint low = Pack(bottom),
            high = Pack(top);
        Quad(
            white.Texture,
            At(x, y, white.U, white.V, low),
            At(x + width, y, white.U, white.V, low),
            At(x + width, y + height, white.U, white.V, high),
            At(x, y + height, white.U, white.V, high)
        );
    }

    /// <summary>
    /// Fills a convex polygon, given anticlockwise. The gradient runs from the element's bottom to its top.
    /// </summary>
    public void Shape(ReadOnlySpan<Vector2> corners, Color bottom, Color top)
    {
        if (bottom.A <= 0 && top.A <= 0)
            return;
        // The inner polygon is drawn solid, and a band around it fades to nothing at the outer
        // one. They lie half a pixel to either side of the true edge. Neighbouring corners must
        // differ, because Inset normalises the way between them.
        Span<Vector2> inner = stackalloc Vector2[corners.Length],
            outer = stackalloc Vector2[corners.Length];
        Inset(corners, inner, 0.5f, 0);
        Inset(corners, outer, -0.5f, 0);
        AtlasRegion white = Atlas.White;
        UiVertex first = Point(inner[0], bottom, top);
        for (int i = 1; i + 1 < inner.Length; i += 2)
            Quad(
                white.Texture,
                first,
                Point(inner[i], bottom, top),
                Point(inner[i + 1], bottom, top),
                Point(inner[Math.Min(i + 2, inner.Length - 1)], bottom, top)
            );
        Band(inner, outer, bottom, top, 1, 0);
    }

    /// <summary>Draws a straight line with square ends.</summary>
    public void Stroke(Vector2 from, Vector2 to, float width, Color color)
    {
        // Half the width is added at both ends and to both sides. A line from (0, 0) to (10, 0)
        // with width 2 covers (-1, -1) to (11, 1). The corners are listed anticlockwise, as Shape
        // needs, and the two points must not be equal.
        Vector2 along = Vector2.Normalize(to - from) * width / 2,
            side = new(-along.Y, along.X);
        from = from - along;
        to = to + along;
        Shape([from - side, to - side, to + side, from + side], color, color);
    }

    /// <summary>Draws a polygon's outline on the inside of its edges.</summary>
    public void Outline(ReadOnlySpan<Vector2> corners, float width, Color color)
    {
        if (color.A <= 0)
            return;
        Span<Vector2> a = stackalloc Vector2[corners.Length],
            b = stackalloc Vector2[corners.Length];
        // Three bands lie side by side: a fade in, the solid line and a fade out. With width 2
        // they run from -0.5 to 0.5, to 1.5 and to 2.5 pixels inwards. Sharp edges use 0 and the
        // full width instead, which leaves both fades without area. The two buffers take turns, so
        // each is refilled only after the band that needed it is drawn.
        Inset(corners, a, -0.5f, 0);
        Inset(corners, b, 0.5f, 0);
        Band(a, b, color, color, 0, 1);
        Inset(corners, a, width - 0.5f, width);
        Band(b, a, color, color, 1, 1);
        Inset(corners, b, width + 0.5f, width);
        Band(a, b, color, color, 1, 0);
    }

    private void Band(
        ReadOnlySpan<Vector2> one,
        ReadOnlySpan<Vector2> two,
        Color bottom,
        Color top,
        float alphaOne,
        float alphaTwo
    )
    {
        // Both rings have the same number of corners, and corner i of one belongs to corner i of
        // the other. Each ring gets its own alpha, and the vertices blend between them.
        Color b1 = bottom with { A = bottom.A * alphaOne },
            t1 = top with { A = top.A * alphaOne },
            b2 = bottom with { A = bottom.A * alphaTwo },
            t2 = top with { A = top.A * alphaTwo };
        for (int i = 0; i < one.Length; i++)
        {
            int j = (i + 1) % one.Length;
            // These are the quad's diagonals, whose cross product is twice its area. It is about
            // zero along a sharp edge, where both rings coincide.
            Vector2 across = two[j] - one[i],
                back = two[i] - one[j];
            if (MathF.Abs(across.X * back.Y - across.Y * back.X) < 0.01f)
                continue; // nothing between them
            Quad(
                Atlas.White.Texture,
                Point(one[i], b1, t1),
                Point(one[j], b1, t1),
                Point(two[j], b2, t2),
                Point(two[i], b2, t2)
            );
        }
    }

    private UiVertex Point(Vector2 p, Color bottom, Color top)
    {
        // The height is at least 1 in the division, which avoids dividing by zero, and the clamp
        // covers corners that a soft edge has pushed outside the element.
        Color color = bottom == top ? bottom : Color.Mix(bottom, top, Math.Clamp(p.Y / Math.Max(Size.Y, 1), 0, 1));
        return At(p.X, p.Y, Atlas.White.U, Atlas.White.V, Pack(color));
    }

    /// <summary>
    /// Moves every edge inwards. Those along whole pixels are sharp by themselves, the others need a soft one.
    /// </summary>
    private void Inset(ReadOnlySpan<Vector2> corners, Span<Vector2> into, float soft, float sharp)
    {
        (Vector2 Side, float By) before = Edge(corners[^1], corners[0]);
        for (int i = 0; i < corners.Length; i++)
        {
            (Vector2 Side, float By) after = Edge(corners[i], corners[(i + 1) % corners.Length]);
            // A corner goes to where its two moved edges cross. If the left edge moves by 1 and
            // the bottom by 2, the corner at (0, 0) lands on (1, 2). Where the edges are almost in
            // line, that division would blow up, so the corner just moves straight along the
            // normal.
            float turn = before.Side.X * after.Side.Y - before.Side.Y * after.Side.X;
            into[i] =
                corners[i]
                + (
                    MathF.Abs(turn) < 0.05f
                        ? before.Side * before.By
                        : new Vector2(
                            before.By * after.Side.Y - after.By * before.Side.Y,
                            after.By * before.Side.X - before.By * after.Side.X
                        ) / turn
                );
            before = after;
        }
        (Vector2, float) Edge(Vector2 from, Vector2 to)
        {
            // Turning the direction to the left gives the inward normal, which is why corners must
            // run anticlockwise; a negative distance moves outwards. An edge is sharp if it is
            // level or upright and on a whole pixel, in an element that isn't turned.
            Vector2 way = Vector2.Normalize(to - from);
            bool isSharp = _right == Vector2.UnitX && (IsOnPixelEdge(from.X, to.X) || IsOnPixelEdge(from.Y, to.Y));
            return (new(-way.Y, way.X), isSharp ? sharp : soft);
        }
        static bool IsOnPixelEdge(float from, float to) => from == to && float.IsInteger(from);
    }

    // ---- pictures

    public void Picture(
        Sprite sprite,
        float x,
        float y,
        float width,
        float height,
        Color color,
        bool flat = false,
        Box? part = null
    )
    {
        // The atlas draws at whole pixel sizes, while the quad keeps the exact width and height.
        int w = (int)MathF.Round(width),
            h = (int)MathF.Round(height);
        if (w <= 0 || h <= 0 || color.A <= 0)
            return;
        AtlasRegion piece = Find(sprite, w, h, flat);
        // The whole sprite is looked up even if only a part is shown, so a changing part needs no
        // new picture. The part counts y upwards but V grows downwards, hence the 1 minus. The
        // lower half, 0 to 0.5 in y, takes V from the middle to V2.
        if (part is { } p) // fractions of the whole
        {
            piece = piece with
            {
                U = piece.U + (piece.U2 - piece.U) * p.Min.X,
                U2 = piece.U + (piece.U2 - piece.U) * p.Max.X,
                V = piece.V + (piece.V2 - piece.V) * (1 - p.Max.Y),
                V2 = piece.V + (piece.V2 - piece.V) * (1 - p.Min.Y),
            };
            x = x + width * p.Min.X;
            y = y + height * p.Min.Y;
            width = width * p.Size.X;
            height = height * p.Size.Y;
        }
        Picture(piece, x, y, width, height, color);
    }

    /// <summary>
    /// A sprite with a texture uses all of it, whatever the size or flat asked for; others are
    /// drawn into the atlas. Render targets swap V and V2, as their rows are stored the other way
    /// up.
    /// </summary>
    private static AtlasRegion Find(Sprite sprite, int w, int h, bool flat) =>
        sprite.Texture is not { } texture
            ? Atlas.Picture(sprite, w, h, flat)
            : new(
                GraphicsDevice.Handle(texture),
                0,
                texture.IsTarget ? 1 : 0,
                1,
                texture.IsTarget ? 0 : 1,
                0,
                0,
                texture.Width,
                texture.Height
            );

    private void Picture(AtlasRegion piece, float x, float y, float width, float height, Color color)
    {
        // The bottom corners take V2 and the top ones V, because the texture's rows run downwards.
        uint c = Pack(color);
        Quad(
            piece.Texture,
            At(x, y, piece.U, piece.V2, c),
            At(x + width, y, piece.U2, piece.V2, c),
            At(x + width, y + height, piece.U2, piece.V, c),
            At(x, y + height, piece.U, piece.V, c)
        );
    }

    /// <summary>Draws a nine-slice sprite: the corners keep their size, the sides and the middle stretch.</summary>
    public void Sliced(Sprite sprite, float x, float y, float width, float height, Color color)
    {
        Edges cut = sprite.Slice;
        // This is the sprite's natural size in pixels, independent of the area to fill, so the
        // corners come out unstretched. A sprite 30 wide with slices of 10 at scale 2 has w = 60;
        // over a width of 200 its columns start at 0, 20 and 180.
        int w = (int)MathF.Round(sprite.Size.X * Scale),
            h = (int)MathF.Round(sprite.Size.Y * Scale);
        AtlasRegion all = Find(sprite, w, h, false);
        ReadOnlySpan<float> u = [0, cut.Left / sprite.Size.X, 1 - cut.Right / sprite.Size.X, 1],
            v = [0, cut.Bottom / sprite.Size.Y, 1 - cut.Top / sprite.Size.Y, 1];
        ReadOnlySpan<float> xs = [x, x + u[1] * w, x + width - (1 - u[2]) * w, x + width],
            ys = [y, y + v[1] * h, y + height - (1 - v[2]) * h, y + height];
        for (int i = 0; i < 3; i++)
        for (int j = 0; j < 3; j++)
            if (xs[i + 1] > xs[i] && ys[j + 1] > ys[j])
                Picture(
                    all with
                    {
                        U = all.U + (all.U2 - all.U) * u[i],
                        U2 = all.U + (all.U2 - all.U) * u[i + 1],
                        V = all.V2 + (all.V - all.V2) * v[j + 1],
                        V2 = all.V2 + (all.V - all.V2) * v[j],
                    },
                    xs[i],
                    ys[j],
                    xs[i + 1] - xs[i],
                    ys[j + 1] - ys[j],
                    color
                );
    }

    /// <summary>Draws a radial fill of a sprite, clockwise from the top. A null sprite draws plain colour.</summary>
    public void Pie(Sprite? sprite, float amount, Color color)
    {
        if (amount <= 0)
            return;
        AtlasRegion piece = sprite is null ? Atlas.White : Find(sprite, (int)Size.X, (int)Size.Y, false);
        uint c = Pack(color);
        Vector2 middle = Size / 2;
        UiVertex At2(float turn)
        {
            (float sin, float cos) = MathF.SinCos(turn * MathF.Tau);
            // Lengthens the direction until it meets the border of the unit square. A turn of 0 is
            // the middle of the top; at 0.125 sine and cosine are equal, and the point is the top
            // right corner.
            float reach = 1 / Math.Max(MathF.Abs(sin), MathF.Abs(cos)); // to the edge of the square
            float fx = 0.5f + sin * reach / 2,
                fy = 0.5f + cos * reach / 2;
            return At(
                fx * Size.X,
                fy * Size.Y,
                piece.U + (piece.U2 - piece.U) * fx,
                piece.V2 + (piece.V - piece.V2) * fy,
                c
            );
        }
        UiVertex centre = At(middle.X, middle.Y, (piece.U + piece.U2) / 2, (piece.V + piece.V2) / 2, c);
        for (float from = 0; from < amount; )
        {
            // The square's corners lie at odd eighths of a turn. Stopping at every eighth keeps
            // the outer side of each triangle on one straight edge: 0.3 is drawn as 0 to 0.125, to
            // 0.25, to 0.3. The small addition keeps rounding from finding the same eighth twice.
            float to = Math.Min(amount, (MathF.Floor(from * 8 + 0.001f) + 1) / 8); // stops at each corner
            Quad(piece.Texture, centre, At2(from), At2(to), At2(to));
            from = to;
        }
    }

    // ---- letters

    /// <summary>Draws one glyph with its origin at a point on the baseline.</summary>
    internal void Glyph(char c, Weight weight, float size, float x, float y, Color color)
    {
        // The picture is placed on a whole pixel to stay crisp, and the rest of x picks one of
        // four shifted versions. An x of 12.8 gives pixel 12 and quarter 3.
        float whole = MathF.Floor(x),
            rest = x - whole;
        int quarter = (int)(rest * 4);
        AtlasRegion piece = Atlas.Glyph(c, weight, size, quarter);
        if (piece.Width == 0)
            return;
        // Top counts downwards from the baseline while y counts upwards. With the baseline at 20,
        // Top -11 and Height 14, the lower edge is at 20 + 11 - 14 = 17. The atlas has no vertical
        // shifts, so y is rounded.
        Picture(piece, whole + piece.Left, MathF.Round(y) - piece.Top - piece.Height, piece.Width, piece.Height, color);
    }
}
