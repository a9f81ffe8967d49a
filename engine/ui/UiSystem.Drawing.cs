/*
 * Turns the active UI nodes into one list of quads and draws it. When Changed is set, Draw has
 * Collect walk the sorted roots and add each graphic's quads to Brush.Frame, and Upload copies
 * them to the vertex buffer; otherwise the last frame's quads are used again. Show then draws them
 * run by run, with one texture for each run. Open must come before both, as it makes the shader,
 * the vertex array and the index buffer.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

public static partial class UiSystem
{
    private const int MostQuads = 16383; // that a 16-bit index reaches
    /// <summary>
    /// Maps pixels to the range from -1 to 1, with y 0 at the bottom edge: on a screen 800 wide, x
    /// 200 becomes -0.5.
    /// </summary>
    private const string VertexCode = """
        #version 330
        in vec2 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor;
        uniform vec2 screen; out vec2 uv; out vec4 color;
        void main() { uv = vertexTexCoord; color = vertexColor; gl_Position = vec4(vertexPosition / screen * 2.0 - 1.0, 0.0, 1.0); }
        """;
    private const string FragmentCode = """
        #version 330
        in vec2 uv; in vec4 color; uniform sampler2D texture0; out vec4 result;
        void main() { result = texture(texture0, uv) * color; }
        """;

    private static readonly Brush Brush = new();
    private static GraphicsDevice.Program? _program;
    /// <summary>
    /// Counted in vertices, not bytes; 0 until the first upload.
    /// </summary>
    private static int _room;
    private static uint _array;
    private static uint _vertices;
    private static uint _indices;

    internal static void Draw()
    {
        if (_array == 0)
            Open();
        if (Changed)
        {
            Atlas.Tidy();
            SortRoots();
            // Cleared before collecting, so a change reported while elements draw themselves stays
            // set and leads to another rebuild on the next call.
            Changed = false;
            Brush.Frame.Clear();
            var screen = new Box(Vector2.Zero, new(Screen.Width, Screen.Height));
            foreach (Rect root in Roots)
                if (root.Node.ActiveInScene)
                    Collect(root.Node, screen, 1, 0, true);
            Upload();
        }
        Show();
    }

    /// <summary>
    /// Adds a node before its children, so children cover their parent. The parameters are copies:
    /// what a node changes in them holds for its own branch and not for its siblings, and an early
    /// return drops the whole branch.
    /// </summary>
    private static void Collect(Node node, Box clip, float alpha, float sink, bool usable)
    {
        if (node.Rect is { } rect)
        {
            if (rect.Canvas is { Enabled: false })
                return;
            if (rect.Group is { Enabled: true } group)
            {
                // Nested groups multiply, so 0.5 within 0.5 gives 0.25, and a single group that
                // isn't interactable makes all controls below it unusable.
                alpha *= group.Alpha;
                usable &= group.Interactable;
            }
            if (alpha <= 0)
                return;
            var control = rect as Control;
            if (control is not null)
            {
                control.SetGroups(usable);
                sink += control.Sink;
            }
            // A control is drawn even when it isn't enabled; other graphics are left out then.
            if (rect is Graphic graphic && (graphic.Enabled || control is not null))
            {
                Quads mesh = graphic.Drawn(Brush, clip, alpha, MathF.Round(sink * Scale));
                if (mesh.Count > 0)
                    Brush.Frame.Add(mesh);
            }
            // Narrowed only after the rect has drawn itself, so its own graphic is cut by its
            // ancestors alone.
            if (rect.Clips)
                clip = clip.And(PixelBounds(rect));
            if (clip.IsEmpty)
                return;
        }
        IReadOnlyList<Node> children = node.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].ActiveInScene)
                Collect(children[i], clip, alpha, sink, usable);
    }

    private static Box PixelBounds(Rect rect)
    {
        Box box = rect.Bounds;
        return new(
            new(MathF.Round(box.Min.X * Scale), MathF.Round(box.Min.Y * Scale)),
            new(MathF.Round(box.Max.X * Scale), MathF.Round(box.Max.Y * Scale))
        );
    }

    private static unsafe void Open()
    {
        _program = new(VertexCode, FragmentCode);
        ushort[] indices = new ushort[MostQuads * 6];
        for (int i = 0; i < MostQuads; i++)
        {
            // Two triangles share a diagonal: quad 1 gets 4, 5, 6 and 4, 6, 7. The last quad ends
            // at 65531, which still fits a ushort.
            indices[i * 6] = (ushort)(i * 4);
            indices[i * 6 + 1] = (ushort)(i * 4 + 1);
            indices[i * 6 + 2] = (ushort)(i * 4 + 2);
            indices[i * 6 + 3] = (ushort)(i * 4);
            indices[i * 6 + 4] = (ushort)(i * 4 + 2);
            indices[i * 6 + 5] = (ushort)(i * 4 + 3);
        }
        _array = Rlgl.LoadVertexArray();
        // OpenGL stores the index buffer in the vertex array bound at the time, so the array must
        // be enabled before the buffer is loaded. Show then needs to enable only the array.
        Rlgl.EnableVertexArray(_array);
        fixed (ushort* first = indices)
            _indices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    private static unsafe void Upload()
    {
        Quads frame = Brush.Frame;
        if (frame.Count > _room)
        {
            if (_vertices != 0)
                Rlgl.UnloadVertexBuffer(_vertices);
            // Takes the length of the whole vertex array and not just the used count, so a
            // slightly larger frame needs no new buffer.
            _room = Math.Max(8192, frame.Vertices.Length);
            _vertices = Rlgl.LoadVertexBuffer(null, _room * sizeof(UiVertex), true);
        }
        if (frame.Count > 0)
            fixed (UiVertex* first = frame.Vertices)
                Rlgl.UpdateVertexBuffer(_vertices, first, frame.Count * sizeof(UiVertex), 0);
    }

    private static unsafe void Show()
    {
        Quads frame = Brush.Frame;
        if (frame.Count == 0)
            return;
        // Raylib queues its own drawing; flushing it first keeps it beneath the UI and out of the
        // state set below.
        Rlgl.DrawRenderBatchActive();
        // The order of the quads alone decides what covers what.
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        _program!.Use();
        _program.Set("screen", new Vector2(Screen.Width, Screen.Height));
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableVertexBuffer(_vertices);
        // Carries over from run to run, because each run begins at the vertex where the one before
        // ended.
        int start = 0;
        for (int i = 0; i < frame.RunCount; i++)
        {
            Rlgl.EnableTexture(frame.Runs[i].Texture);
            // Splits a run that 16-bit indices can't reach: 40000 quads are drawn as 16383, 16383
            // and 7234.
            for (; start < frame.Runs[i].End; start = Math.Min(frame.Runs[i].End, start + MostQuads * 4))
            {
                // The indices begin at 0 in each call, so the attributes are moved to the part's
                // first vertex instead.
                Part(0, 2, Float, false, start, 0);
                Part(1, 2, Float, false, start, 8);
                // Normalised, so a byte of 255 reaches the shader as 1.
                Part(3, 4, UnsignedByte, true, start, 16);
                Rlgl.DrawVertexArrayElements(0, Math.Min(frame.Runs[i].End - start, MostQuads * 4) / 4 * 6, null);
            }
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        // Gives back the blending and culling that raylib's later drawing expects.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    /// <summary>Places are those that the graphics library gives to the names in the shader.</summary>
    private static unsafe void Part(uint place, int numbers, int type, bool normal, int start, int offset)
    {
        // The offset is in bytes: whole vertices up to start, then the field's place within a
        // vertex.
        Rlgl.SetVertexAttribute(place, numbers, type, normal, sizeof(UiVertex), start * sizeof(UiVertex) + offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
