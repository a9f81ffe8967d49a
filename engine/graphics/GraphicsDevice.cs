using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Wraps the graphics library for world rendering. Only this class converts from the game's left-handed space: the
/// projection looks along +z, and the winding of triangles is flipped on upload.
/// </summary>
internal static unsafe class GraphicsDevice
{
    public const int MostBones = 32;
    public static int DrawCalls;
    public static int Triangles;

    private static readonly List<(uint Array, uint Vertices, uint Indices, uint Moves, int Count)> Meshes = [default];
    private static readonly ConcurrentQueue<Action> Released = new();

    /// <summary>Initialises the device. Call it once, after the window has opened.</summary>
    public static void Start()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // the software renderer frees and takes back megabytes in every frame: keep them
        mallopt(-1, 512 << 20);
        mallopt(-2, 64 << 20);
        mallopt(-3, 256 << 20);
    }

    [DllImport("libc")]
    private static extern int mallopt(int what, int value);

    public static void BeginFrame()
    {
        DrawCalls = 0;
        Triangles = 0;
        Rlgl.DrawRenderBatchActive();
        while (Released.TryDequeue(out Action? release))
            release();
    }

    /// <summary>Restores the render state that the UI expects.</summary>
    public static void EndFrame()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        DepthRange(0, 1);
        Blend(Blending.Alpha);
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    // ---- space

    public static Matrix4x4 Projection(Camera camera)
    {
        float aspect = camera.PixelWidth / camera.PixelHeight,
            n = camera.Near,
            f = camera.Far;
        if (camera.Height > 0)
            return Parallel(camera.Height * aspect, camera.Height, n, f);
        float scale = 1 / MathF.Tan(camera.FieldOfView / 2 * Space.Radians);
        return new(scale / aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (f + n) / (f - n), 1, 0, 0, -2 * f * n / (f - n), 0);
    }

    public static Matrix4x4 Parallel(float width, float height, float near, float far) =>
        new(2 / width, 0, 0, 0, 0, 2 / height, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    // ---- meshes

    public static void Draw(Mesh mesh, int copies = 1)
    {
        if (mesh.Handle == 0)
            Upload(mesh);
        (uint array, _, _, _, int count) = Meshes[mesh.Handle];
        if (count == 0)
            return;
        Rlgl.EnableVertexArray(array);
        if (copies == 1)
            glDrawElements(Triangle, count, UInt, 0);
        else
            glDrawElementsInstanced(Triangle, count, UInt, 0, copies);
        DrawCalls++;
        Triangles += count / 3 * copies;
    }

    private static void Upload(Mesh mesh)
    {
        uint array = Rlgl.LoadVertexArray(),
            vertices,
            indices,
            moves = 0;
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* data = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(data, mesh.Vertices.Length * sizeof(Vertex), false);
        Attribute(0, 3, Float, false, sizeof(Vertex), 0);
        Attribute(1, 4, Byte, true, sizeof(Vertex), 12);
        Attribute(2, 4, UByte, true, sizeof(Vertex), 16);
        Attribute(3, 4, UByte, false, sizeof(Vertex), 20);
        Attribute(5, 3, UByte, true, sizeof(Vertex), 24);
        if (mesh.Moves is { } shapes)
        {
            fixed (Vector4* data = shapes)
                moves = Rlgl.LoadVertexBuffer(data, shapes.Length * sizeof(Vector4), false);
            Attribute(4, 4, Float, false, sizeof(Vector4), 0);
        }
        int[] turned = new int[mesh.Indices.Length];
        for (int i = 0; i < turned.Length; i += 3)
        {
            turned[i] = mesh.Indices[i];
            turned[i + 1] = mesh.Indices[i + 2];
            turned[i + 2] = mesh.Indices[i + 1];
        }
        fixed (int* data = turned)
            indices = Rlgl.LoadVertexBufferElement(data, turned.Length * sizeof(int), false);
        Rlgl.DisableVertexArray();
        mesh.Handle = Meshes.Count;
        Meshes.Add((array, vertices, indices, moves, turned.Length));
    }

    private static void Attribute(uint index, int size, int type, bool normal, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normal, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>Queues a mesh's buffers for release. Thread-safe, because finalisers call it.</summary>
    public static void Release(int handle) =>
        Released.Enqueue(() =>
        {
            (uint array, uint vertices, uint indices, uint moves, _) = Meshes[handle];
            Meshes[handle] = default;
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(vertices);
            Rlgl.UnloadVertexBuffer(indices);
            if (moves != 0)
                Rlgl.UnloadVertexBuffer(moves);
        });

    /// <summary>Draws quads that are rebuilt every frame: particles, trails, pictures.</summary>
    public static void Draw(ReadOnlySpan<EffectVertex> quads)
    {
        if (quads.Length == 0)
            return;
        if (_quadArray == 0)
        {
            _quadArray = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_quadArray);
            _quadVertices = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * sizeof(EffectVertex), true);
            Attribute(0, 3, Float, false, sizeof(EffectVertex), 0);
            Attribute(1, 2, Float, false, sizeof(EffectVertex), 12);
            Attribute(2, 4, UByte, true, sizeof(EffectVertex), 20);
            int[] indices = new int[MostQuads * 6];
            for (int i = 0; i < MostQuads; i++)
            for (int j = 0; j < 6; j++)
                indices[i * 6 + j] =
                    i * 4
                    + (
                        j < 3 ? j
                        : j == 3 ? 0
                        : j - 2
                    );
            fixed (int* data = indices)
                Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(int), false);
        }
        Rlgl.EnableVertexArray(_quadArray);
        for (int from = 0; from < quads.Length; from += MostQuads * 4)
        {
            ReadOnlySpan<EffectVertex> part = quads.Slice(from, Math.Min(quads.Length - from, MostQuads * 4));
            fixed (EffectVertex* data = part)
                Rlgl.UpdateVertexBuffer(_quadVertices, data, part.Length * sizeof(EffectVertex), 0);
            glDrawElements(Triangle, part.Length / 4 * 6, UInt, 0);
            DrawCalls++;
            Triangles += part.Length / 2;
        }
    }

    private const int MostQuads = 4096;
    private static uint _quadArray;
    private static uint _quadVertices;
    private static uint _screenArray;

    /// <summary>Draws a full-screen triangle; its vertices run from -1 to 3.</summary>
    public static void DrawEverywhere()
    {
        if (_screenArray == 0)
        {
            _screenArray = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_screenArray);
            float* corners = stackalloc float[6] { -1, -1, 3, -1, -1, 3 };
            Rlgl.LoadVertexBuffer(corners, 24, false);
            Attribute(0, 2, Float, false, 8, 0);
        }
        Rlgl.EnableVertexArray(_screenArray);
        Rlgl.DrawVertexArray(0, 3);
        DrawCalls++;
    }

    // ---- shaders

    public sealed class Program
    {
        public readonly uint Id;
        private readonly Dictionary<string, int> _places = [];

        public Program(string vertex, string fragment)
        {
            fixed (
                byte* v = Encoding.UTF8.GetBytes(vertex + '\0'),
                    f = Encoding.UTF8.GetBytes(fragment + '\0')
            )
                Id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
            if (Id == 0 || Id == Rlgl.GetShaderIdDefault())
                throw new InvalidDataException("A shader can't be compiled; the lines above say why");
        }

        private int Place(string name)
        {
            if (_places.TryGetValue(name, out int place))
                return place;
            fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'))
                place = Rlgl.GetLocationUniform(Id, (sbyte*)text);
            return _places[name] = place;
        }

        public void Use() => Rlgl.EnableShader(Id);

        // all of these speak to the shader in use
        public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);

        public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);

        public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);

        public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

        public void Set(string name, Color value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

        public void Set(string name, ReadOnlySpan<Vector4> values)
        {
            fixed (Vector4* data = values)
                Set(name, data, ShaderUniformDataType.Vec4, values.Length);
        }

        public void Set(string name, ReadOnlySpan<float> values)
        {
            fixed (float* data = values)
                Set(name, data, ShaderUniformDataType.Float, values.Length);
        }

        public void Set(string name, Matrix4x4 value)
        {
            if (Place(name) is >= 0 and var place)
                Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
        }

        private void Set(string name, void* value, ShaderUniformDataType type, int count)
        {
            if (Place(name) is >= 0 and var place)
                Rlgl.SetUniform(place, value, (int)type, count);
        }

        public void SetTexture(string name, int slot, uint texture)
        {
            if (Place(name) is not (>= 0 and var place))
                return;
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.EnableTexture(texture);
            Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
            Rlgl.ActiveTextureSlot(0);
        }

        public void SetTexture(string name, int slot, Texture texture) => SetTexture(name, slot, Handle(texture));
    }

    // ---- textures and what is drawn into

    public static uint Handle(Texture texture)
    {
        if (texture.Handle != 0)
            return (uint)texture.Handle;
        if (texture.IsTarget)
        {
            var surface = new Surface(texture.Width, texture.Height);
            texture.Handle = (int)surface.Texture;
            texture.Buffer = (int)surface.Buffer;
            texture.DepthBuffer = (int)surface.Depth;
            return surface.Texture;
        }
        fixed (byte* pixels = texture.Pixels)
            texture.Handle = (int)
                Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        texture.Pixels = null;
        Filter((uint)texture.Handle, texture.Smooth);
        return (uint)texture.Handle;
    }

    public static void Release(Texture texture)
    {
        uint handle = (uint)texture.Handle;
        uint buffer = (uint)texture.Buffer;
        uint depth = (uint)texture.DepthBuffer;
        Released.Enqueue(() =>
        {
            if (buffer != 0)
                Rlgl.UnloadFramebuffer(buffer);
            if (depth != 0)
                Rlgl.UnloadTexture(depth);
            Rlgl.UnloadTexture(handle);
        });
    }

    public static void Filter(uint texture, bool smooth)
    {
        glBindTexture(Texture2D, texture);
        glTexParameteri(Texture2D, 0x2801, smooth ? 0x2601 : 0x2600);
        glTexParameteri(Texture2D, 0x2800, smooth ? 0x2601 : 0x2600);
        glTexParameteri(Texture2D, 0x2802, 0x812F); // clamped to the edge
        glTexParameteri(Texture2D, 0x2803, 0x812F);
        glBindTexture(Texture2D, 0);
    }

    /// <summary>Uploads a texture with repeat wrapping and mipmaps, and returns its handle.</summary>
    public static uint Tiling(Texture texture)
    {
        if (texture.Handle != 0)
            return (uint)texture.Handle;
        uint handle = Handle(texture);
        int levels;
        Rlgl.GenTextureMipmaps(handle, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        glBindTexture(Texture2D, handle);
        glTexParameteri(Texture2D, 0x2801, 0x2701); // the nearest smaller form, smoothed
        glTexParameteri(Texture2D, 0x2802, 0x2901);
        glTexParameteri(Texture2D, 0x2803, 0x2901);
        glBindTexture(Texture2D, 0);
        return handle;
    }

    /// <summary>A render target with a colour texture and a depth buffer.</summary>
    public sealed class Surface
    {
        public readonly int Width;
        public readonly int Height;
        public readonly uint Buffer;
        public readonly uint Texture;
        public readonly uint Depth;

        public Surface(int width, int height)
        {
            Width = width;
            Height = height;
            Buffer = Rlgl.LoadFramebuffer();
            Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Depth = Rlgl.LoadTextureDepth(width, height, true);
            Rlgl.FramebufferAttach(
                Buffer,
                Texture,
                FramebufferAttachType.ColorChannel0,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            Rlgl.FramebufferAttach(
                Buffer,
                Depth,
                FramebufferAttachType.Depth,
                FramebufferAttachTextureType.Renderbuffer,
                0
            );
            Filter(Texture, true);
        }

        public void Release()
        {
            Rlgl.UnloadFramebuffer(Buffer);
            Rlgl.UnloadTexture(Texture);
        }
    }

    /// <summary>A depth-only render target for the sun's shadows.</summary>
    public sealed class ShadowMap
    {
        public readonly int Size;
        public readonly uint Buffer;
        public readonly uint Texture;

        public ShadowMap(int size)
        {
            Size = size;
            Buffer = Rlgl.LoadFramebuffer();
            Texture = Rlgl.LoadTextureDepth(size, size, false);
            Rlgl.FramebufferAttach(
                Buffer,
                Texture,
                FramebufferAttachType.Depth,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            Filter(Texture, true);
            glBindTexture(Texture2D, Texture);
            glTexParameteri(Texture2D, 0x884C, 0x884E); // a look-up compares, and mixes four of the answers
            glTexParameteri(Texture2D, 0x884D, 0x203);
            glBindTexture(Texture2D, 0);
        }

        public void Release()
        {
            Rlgl.UnloadFramebuffer(Buffer);
            Rlgl.UnloadTexture(Texture);
        }
    }

    /// <summary>Binds a framebuffer and sets the viewport. Buffer 0 is the screen.</summary>
    public static void Into(uint buffer, int width, int height)
    {
        if (buffer == 0)
            Rlgl.DisableFramebuffer();
        else
            Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, width, height);
    }

    public static void Clear(Color color)
    {
        Raylib_cs.Color bytes = color;
        Rlgl.ClearColor(bytes.R, bytes.G, bytes.B, bytes.A);
        Rlgl.ClearScreenBuffers();
        Rlgl.ClearColor(0, 0, 0, 255);
    }

    // ---- how

    public static void Depth(bool test, bool write)
    {
        if (test)
            Rlgl.EnableDepthTest();
        else
            Rlgl.DisableDepthTest();
        if (write)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
    }

    public static void DepthRange(double near, double far) => glDepthRange(near, far);

    public static void Cull(bool back)
    {
        if (back)
            Rlgl.EnableBackfaceCulling();
        else
            Rlgl.DisableBackfaceCulling();
    }

    /// <summary>
    /// Sets the blend mode. The target's alpha holds luminance for anti-aliasing: guard it with <c>KeepAlpha</c>.
    /// </summary>
    public static void Blend(Blending blending)
    {
        if (blending == Blending.None)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        // the library sets its mode only when it thinks that it is another
        glBlendFunc(0x302, blending == Blending.Add ? 1 : 0x303);
    }

    public static void KeepAlpha(bool keep) => Rlgl.ColorMask(true, true, true, !keep);

    private const int Texture2D = 0xDE1;
    private const int Triangle = 4;
    private const int UInt = 0x1405;
    private const int Float = 0x1406;
    private const int Byte = 0x1400;
    private const int UByte = 0x1401;
    private const string Library = "libGL.so.1";

    static GraphicsDevice() =>
        NativeLibrary.SetDllImportResolver(
            typeof(GraphicsDevice).Assembly,
            static (name, assembly, path) =>
                name != Library
                    ? 0
                    : NativeLibrary.Load(
                        OperatingSystem.IsWindows() ? "opengl32"
                            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
                            : Library,
                        assembly,
                        path
                    )
        );

    [DllImport(Library)]
    private static extern void glDrawElements(int mode, int count, int type, nint offset);

    [DllImport(Library)]
    private static extern void glDrawElementsInstanced(int mode, int count, int type, nint offset, int copies);

    [DllImport(Library)]
    private static extern void glBindTexture(int target, uint texture);

    [DllImport(Library)]
    private static extern void glTexParameteri(int target, int name, int value);

    [DllImport(Library)]
    private static extern void glDepthRange(double near, double far);

    [DllImport(Library)]
    private static extern void glBlendFunc(int source, int target);
}
