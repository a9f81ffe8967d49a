/*
 * Draws meshes, effect quads and full-screen passes, and owns the buffers, textures, shader
 * programs and render targets they need. After Start, a frame runs from BeginFrame through Into,
 * the state setters, Program.Use with its Set calls and the draw calls to EndFrame. Meshes and
 * textures are uploaded when first needed and keep a handle, where 0 means not yet. Release for
 * either only queues the work, and BeginFrame does it on the thread that draws. With a software
 * renderer, most of the work changes in Draw: a mesh's culler picks its triangles anew for each
 * call.
 */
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
    /// <summary>
    /// Both counters start again at BeginFrame, so they hold the numbers of the current frame.
    /// </summary>
    public static int DrawCalls;
    public static int Triangles;

    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>A software renderer's threads start only at a flush, and each flush costs time too.</summary>
    private const int TrianglesToFlush = 1500;

    /// <summary>
    /// Parts of renderer names, matched with regard to case.
    /// </summary>
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "Software", "Basic Render"];
    /// <summary>
    /// A mesh's handle is its index here. The empty first entry takes index 0, which stands for a
    /// mesh that isn't uploaded. Entries are only added or emptied, so a handle stays valid and
    /// isn't given out again.
    /// </summary>
    private static readonly List<(uint Array, uint Vertices, uint Indices, uint Moves)> Meshes = [default];
    /// <summary>
    /// Filled from any thread and emptied by BeginFrame, because OpenGL calls must run where the
    /// context is current.
    /// </summary>
    private static readonly ConcurrentQueue<Action> Released = new();
    /// <summary>
    /// Size of the current target in pixels, set by Into and handed to the cullers.
    /// </summary>
    private static Vector2 _targetSize;
    /// <summary>
    /// Triangles drawn since the last flush or change of target; counted only with a software
    /// renderer.
    /// </summary>
    private static int _unflushed;

    /// <summary>Initialises the device. Call it once, after the window has opened.</summary>
    public static void Start()
    {
        // A null pointer gives an empty name, which counts as a graphics card.
        string renderer = Marshal.PtrToStringUTF8(Gl.GetString(Gl.RendererName)) ?? "";
        IsSoftware = SoftwareRenderers.Any(renderer.Contains);
    }

    public static void BeginFrame()
    {
        DrawCalls = 0;
        Triangles = 0;
        // Draws what the library itself has still queued, before a release below can delete a
        // texture which that needs.
        Rlgl.DrawRenderBatchActive();
        while (Released.TryDequeue(out Action? release))
            release();
    }

    /// <summary>Restores the render state that the UI expects.</summary>
    public static void EndFrame()
    {
        // World drawing goes past the library's own batching, so whatever it left bound must be
        // let go before the UI draws.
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
        // A camera with a height above 0 sees in parallel; any other has a perspective.
        if (camera.Height > 0)
            return Parallel(camera.Height * aspect, camera.Height, n, f);
        // At a field of view of 90 degrees this is 1: a point as far up as it is away lands on the
        // upper edge.
        float scale = 1 / MathF.Tan(camera.FieldOfView / 2 * Space.Radians);
        // For a point as a row, w becomes its z, so what lies ahead has a positive w. Depth runs
        // from -1 to 1: z = n gives -n / n = -1 and z = f gives f / f = 1.
        return new(scale / aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (f + n) / (f - n), 1, 0, 0, -2 * f * n / (f - n), 0);
    }

    /// <summary>
    /// Here w stays 1, so size doesn't change with distance. With a width of 20, x = 10 lands on 1,
    /// and near and far land on -1 and 1.
    /// </summary>
    public static Matrix4x4 Parallel(float width, float height, float near, float far) =>
        new(2 / width, 0, 0, 0, 0, 2 / height, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    // ---- meshes

    /// <summary>
    /// Draws a mesh with the program in use, which already has <c>viewProjection</c> and the bones' <c>rows</c>.
    /// </summary>
    public static void Draw(
        Mesh mesh,
        in Matrix4x4 viewProjection,
        ReadOnlySpan<Vector4> rows,
        OcclusionBuffer? occlusion = null
    )
    {
        // An empty mesh is never uploaded, so it has no entry to draw from.
        if (mesh.Indices.Length == 0)
            return;
        Upload(mesh);
        // Must come before UseIndices, which binds its index buffer to the vertex array that is
        // enabled.
        Rlgl.EnableVertexArray(Meshes[mesh.Handle].Array);
        int count = mesh.Indices.Length;
        // Without a culler the vertex array already holds the mesh's own index buffer and all of
        // it is drawn.
        if (mesh.Culler is { } culler)
            count = UseIndices(culler.Cull(viewProjection, rows, _targetSize, occlusion));
        if (count == 0)
            return;
        Gl.DrawElements(Gl.Triangles, count, Gl.UnsignedInt, 0);
        DrawCalls++;
        Triangles += count / 3;
        if (IsSoftware)
            KeepRasteriserBusy(count / 3);
    }

    /// <summary>
    /// One index buffer that all culled meshes share: each draw overwrites it from the start. Its
    /// room is counted in indices.
    /// </summary>
    private static uint _scratchIndices;
    private static int _scratchRoom;

    private static int UseIndices(ReadOnlySpan<int> indices)
    {
        // Grows by half more than is needed, so that slightly larger meshes don't replace it
        // again: 1000 indices make room for 1500.
        if (indices.Length > _scratchRoom)
        {
            Rlgl.UnloadVertexBuffer(_scratchIndices);
            _scratchRoom = indices.Length * 3 / 2;
            _scratchIndices = Rlgl.LoadVertexBufferElement(null, _scratchRoom * sizeof(int), true);
        }
        // The update also binds the buffer to the mesh's vertex array. With nothing to draw it is
        // skipped, and Draw stops at the count of 0.
        if (indices.Length > 0)
            fixed (int* data = indices)
                Rlgl.UpdateVertexBufferElements(_scratchIndices, data, indices.Length * sizeof(int), 0);
        return indices.Length;
    }

    /// <summary>
    /// Adds up triangles over several draws and flushes at the limit: after three meshes of 600 the
    /// sum is 1800, so the third one flushes and the count returns to 0.
    /// </summary>
    private static void KeepRasteriserBusy(int triangles)
    {
        _unflushed += triangles;
        if (_unflushed < TrianglesToFlush)
            return;
        Gl.Flush();
        _unflushed = 0;
    }

    /// <summary>Makes a mesh ready to draw, unless it is.</summary>
    public static void Upload(Mesh mesh)
    {
        // Calling this again costs nothing, so Draw does it each time.
        if (mesh.Handle != 0 || mesh.Indices.Length == 0)
            return;
        uint array = Rlgl.LoadVertexArray();
        uint vertices;
        uint indices = 0;
        uint moves = 0;
        // The vertex array records the attributes and the index buffer that are set while it is
        // enabled, so it comes first.
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* data = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(data, mesh.Vertices.Length * sizeof(Vertex), false);
        // Offsets and types must match the fields of Vertex, and the first number the attribute's
        // location in the shaders. Attribute 3 isn't normalised, so its bytes arrive as 0 to 255
        // instead of 0 to 1.
        Attribute(0, 3, Gl.Float, false, sizeof(Vertex), 0);
        Attribute(1, 4, Gl.Byte, true, sizeof(Vertex), 12);
        Attribute(2, 4, Gl.UnsignedByte, true, sizeof(Vertex), 16);
        Attribute(3, 4, Gl.UnsignedByte, false, sizeof(Vertex), 20);
        Attribute(5, 3, Gl.UnsignedByte, true, sizeof(Vertex), 24);
        if (mesh.Moves is { } shapes)
        {
            // Loading leaves this second buffer bound, so the attribute after it reads from here,
            // with one Vector4 for each vertex.
            fixed (Vector4* data = shapes)
                moves = Rlgl.LoadVertexBuffer(data, shapes.Length * sizeof(Vector4), false);
            Attribute(4, 4, Gl.Float, false, sizeof(Vector4), 0);
        }
        // A culled mesh gets its indices at each draw and needs no buffer of its own, so indices
        // stays 0. The culler is made before the vertices may be dropped below.
        if (IsSoftware && !mesh.IsSeldomDrawn)
            mesh.Culler = new(mesh);
        else
            indices = UploadIndices(mesh);
        Rlgl.DisableVertexArray();
        // Frees the copy in memory. The indices stay, because Draw reads their count.
        if (mesh.IsOnlyDrawn)
            mesh.Vertices = [];
        // The index that the entry added next will get.
        mesh.Handle = Meshes.Count;
        Meshes.Add((array, vertices, indices, moves));
    }

    /// <summary>
    /// Swaps the second and third corner of each triangle, so 0, 1, 2 becomes 0, 2, 1, in a copy
    /// that leaves the mesh as it was. The number of indices must be a multiple of 3.
    /// </summary>
    private static uint UploadIndices(Mesh mesh)
    {
        int[] turned = new int[mesh.Indices.Length];
        for (int i = 0; i < turned.Length; i += 3)
        {
            turned[i] = mesh.Indices[i];
            turned[i + 1] = mesh.Indices[i + 2];
            turned[i + 2] = mesh.Indices[i + 1];
        }
        fixed (int* data = turned)
            return Rlgl.LoadVertexBufferElement(data, turned.Length * sizeof(int), false);
    }

    /// <summary>
    /// Describes the vertex buffer bound at this moment, so call it right after loading that
    /// buffer. Stride and offset are in bytes; normal scales whole numbers to 0 to 1, or -1 to 1 if
    /// they are signed.
    /// </summary>
    private static void Attribute(uint index, int size, int type, bool normal, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normal, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    /// <summary>Queues a mesh's buffers for release. Thread-safe, because finalisers call it.</summary>
    public static void Release(int handle) =>
        Released.Enqueue(() =>
        {
            (uint array, uint vertices, uint indices, uint moves) = Meshes[handle];
            // The entry is emptied, not removed, because the other handles are positions in this
            // list.
            Meshes[handle] = default;
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(vertices);
            // This is 0 for a culled mesh, and OpenGL ignores 0 when it deletes buffers.
            Rlgl.UnloadVertexBuffer(indices);
            if (moves != 0)
                Rlgl.UnloadVertexBuffer(moves);
        });

    /// <summary>Uploads the quads that are rebuilt every frame: particles, trails, marks.</summary>
    public static void UploadQuads(ReadOnlySpan<EffectVertex> vertices)
    {
        // A quad has four vertices, so half their number is room for twice the quads: 8192
        // vertices are 2048 quads and make room for 4096.
        if (vertices.Length > _quadRoom * 4)
            MakeRoomForQuads(Math.Max(1024, vertices.Length / 2));
        // Stays enabled for the DrawQuads calls that follow; drawing a mesh in between would
        // replace it.
        Rlgl.EnableVertexArray(_quadArray);
        fixed (EffectVertex* data = vertices)
            Rlgl.UpdateVertexBuffer(_quadVertices, data, vertices.Length * sizeof(EffectVertex), 0);
    }

    /// <summary>Draws a range of the quads that were just uploaded.</summary>
    public static void DrawQuads(int first, int count)
    {
        // Counts in quads: first 3 and count 2 draw 12 indices from byte 72 on.
        Gl.DrawElements(Gl.Triangles, count * 6, Gl.UnsignedInt, first * 6 * sizeof(int));
        DrawCalls++;
        Triangles += count * 2;
    }

    /// <summary>
    /// Replaces both buffers by larger ones and loses the old contents, so the vertices are
    /// uploaded after it. The vertex array is kept and gets the new buffers.
    /// </summary>
    private static void MakeRoomForQuads(int quads)
    {
        if (_quadArray == 0)
            _quadArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_quadArray);
        Rlgl.UnloadVertexBuffer(_quadVertices);
        Rlgl.UnloadVertexBuffer(_quadIndices);
        _quadRoom = quads;
        _quadVertices = Rlgl.LoadVertexBuffer(null, quads * 4 * sizeof(EffectVertex), true);
        // Stride and offsets must match EffectVertex: 12 bytes of position, 8 of picture
        // coordinates and 4 of colour.
        Attribute(0, 3, Gl.Float, false, sizeof(EffectVertex), 0);
        Attribute(1, 2, Gl.Float, false, sizeof(EffectVertex), 12);
        Attribute(2, 4, Gl.UnsignedByte, true, sizeof(EffectVertex), 20);
        ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
        int[] indices = new int[quads * 6];
        // The indices are the same for whatever quads are uploaded, so they are written only here.
        // Index 8 belongs to quad 1: 8 / 6 * 4 + corners[2] = 4 + 2 = 6.
        for (int i = 0; i < indices.Length; i++)
            indices[i] = i / 6 * 4 + corners[i % 6];
        fixed (int* data = indices)
            _quadIndices = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(int), false);
    }

    /// <summary>
    /// Counted in quads, not in vertices.
    /// </summary>
    private static int _quadRoom;
    private static uint _quadArray;
    private static uint _quadVertices;
    private static uint _quadIndices;
    private static uint _screenArray;

    /// <summary>Draws a full-screen triangle; its vertices run from -1 to 3.</summary>
    public static void DrawEverywhere()
    {
        if (_screenArray == 0)
        {
            _screenArray = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_screenArray);
            // The corners (-1, -1), (3, -1) and (-1, 3) enclose the whole screen from -1 to 1;
            // what sticks out is clipped. A single triangle has no diagonal where two would meet.
            float* corners = stackalloc float[6] { -1, -1, 3, -1, -1, 3 };
            Rlgl.LoadVertexBuffer(corners, 24, false);
            Attribute(0, 2, Gl.Float, false, 8, 0);
        }
        Rlgl.EnableVertexArray(_screenArray);
        Rlgl.DrawVertexArray(0, 3);
        DrawCalls++;
    }

    // ---- shaders

    public sealed class Program
    {
        public readonly uint Id;
        /// <summary>
        /// Remembers -1 too, so a name that the shader doesn't have is looked up only once.
        /// </summary>
        private readonly Dictionary<string, int> _places = [];

        public Program(string vertex, string fragment)
        {
            // The library reads text up to a zero byte, so one is added to each source.
            fixed (
                byte* v = Encoding.UTF8.GetBytes(vertex + '\0'),
                    f = Encoding.UTF8.GetBytes(fragment + '\0')
            )
                Id = Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
            // The library can answer a failure with its default shader, so that counts as one too.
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
            // The game multiplies points as rows and the library as columns, so the matrix is
            // turned over on its way.
            if (Place(name) is >= 0 and var place)
                Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
        }

        /// <summary>
        /// Skips names that the shader lacks, so the same code can set values for shaders that use
        /// only some of them.
        /// </summary>
        private void Set(string name, void* value, ShaderUniformDataType type, int count)
        {
            if (Place(name) is >= 0 and var place)
                Rlgl.SetUniform(place, value, (int)type, count);
        }

        public void SetTexture(string name, int slot, uint texture)
        {
            if (Place(name) is not (>= 0 and var place))
                return;
            // The texture goes into the slot and the uniform gets the slot's number. Slot 0 is
            // made active again because other code here binds textures without choosing a slot.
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
        // Uploads at the first call and returns the stored handle from then on.
        if (texture.Handle != 0)
            return (uint)texture.Handle;
        if (texture.IsTarget)
        {
            // The surface object itself is dropped: the texture keeps the two ids that Release
            // needs.
            var surface = new Surface(texture.Width, texture.Height);
            texture.Handle = (int)surface.Texture;
            texture.Buffer = (int)surface.Buffer;
            return surface.Texture;
        }
        fixed (byte* pixels = texture.Pixels)
            texture.Handle = (int)
                Rlgl.LoadTexture(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        // Frees the copy in memory, so changes to the pixels must be made before this first call.
        texture.Pixels = null;
        Filter((uint)texture.Handle, texture.Smooth);
        return (uint)texture.Handle;
    }

    public static void Release(Texture texture)
    {
        // Copies the ids, so that the queued action doesn't hold on to the texture object.
        uint handle = (uint)texture.Handle;
        uint buffer = (uint)texture.Buffer;
        Released.Enqueue(() =>
        {
            if (buffer != 0)
                Rlgl.UnloadFramebuffer(buffer); // and its depth buffer with it
            Rlgl.UnloadTexture(handle);
        });
    }

    /// <summary>
    /// Sets filtering and clamps the edges, then leaves no texture bound in the active slot, so
    /// further settings need a new bind.
    /// </summary>
    public static void Filter(uint texture, bool smooth)
    {
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        Gl.BindTexture(Gl.Texture2D, 0);
    }

    /// <summary>Uploads a texture with repeat wrapping and mipmaps, and returns its handle.</summary>
    public static uint Tiling(Texture texture)
    {
        // A texture that already has a handle keeps its settings, so whichever of Tiling and
        // Handle comes first decides how it wraps.
        if (texture.Handle != 0)
            return (uint)texture.Handle;
        uint handle = Handle(texture);
        int levels;
        // Comes after Handle, whose filter clamps the edges and ignores mipmaps; the settings
        // below replace that. The filter for enlarging stays as it was.
        Rlgl.GenTextureMipmaps(handle, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Gl.BindTexture(Gl.Texture2D, handle);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmapLinear);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, Gl.Repeat);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, Gl.Repeat);
        Gl.BindTexture(Gl.Texture2D, 0);
        return handle;
    }

    /// <summary>Makes a depth texture. Without a stated size a driver may choose 16 bits, too coarse for a world.</summary>
    private static uint DepthTexture(int width, int height, int storedAs, int type)
    {
        // Leaves the new texture bound, with its contents undefined until something is drawn or
        // cleared.
        Gl.GenTextures(1, out uint texture);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(Gl.Texture2D, 0, storedAs, width, height, 0, Gl.DepthComponent, type, 0);
        return texture;
    }

    /// <summary>Logs an error if the driver won't draw into the framebuffer.</summary>
    private static void RequireComplete(uint buffer)
    {
        // Only logs, so the game goes on without that target.
        if (!Rlgl.FramebufferComplete(buffer))
            Log.Error("The graphics driver refuses a framebuffer, so a part of the picture is missing");
    }

    /// <summary>A render target with a colour texture and a depth buffer.</summary>
    public sealed class Surface
    {
        public readonly int Width;
        public readonly int Height;
        public readonly uint Buffer;
        public readonly uint Texture;
        /// <summary>
        /// Belongs to the framebuffer, which takes it along when it is unloaded.
        /// </summary>
        public readonly uint Depth;

        public Surface(int width, int height)
        {
            Width = width;
            Height = height;
            Buffer = Rlgl.LoadFramebuffer();
            Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
            Depth = DepthTexture(width, height, Gl.DepthComponent24, Gl.UnsignedInt);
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
                FramebufferAttachTextureType.Texture2D,
                0
            );
            // Colours may be mixed when the picture is scaled, but depth is read texel by texel.
            Filter(Texture, true);
            Filter(Depth, false);
            RequireComplete(Buffer);
        }

        /// <summary>
        /// Works at once and not through the queue, so call it on the thread that draws.
        /// </summary>
        public void Release()
        {
            Rlgl.UnloadFramebuffer(Buffer);
            Rlgl.UnloadTexture(Texture);
        }
    }

    /// <summary>A depth-only render target for the sun's shadows.</summary>
    public sealed class ShadowMap
    {
        public readonly int Width;
        public readonly int Height;
        public readonly uint Buffer;
        public readonly uint Texture;

        public ShadowMap(int width, int height)
        {
            Width = width;
            Height = height;
            Buffer = Rlgl.LoadFramebuffer();
            // The type must suit the storage: 16 bits go with unsigned shorts, as 24 bits go with
            // unsigned ints above.
            Texture = DepthTexture(width, height, Gl.DepthComponent16, Gl.UnsignedShort);
            Gl.BindTexture(Gl.Texture2D, Texture);
            // a look-up compares, and mixes four of the answers
            Gl.TexParameter(Gl.Texture2D, Gl.CompareMode, Gl.CompareToTexture);
            // A look-up passes where the given depth is at most the stored one.
            Gl.TexParameter(Gl.Texture2D, Gl.CompareFunction, Gl.LessOrEqual);
            Rlgl.FramebufferAttach(
                Buffer,
                Texture,
                FramebufferAttachType.Depth,
                FramebufferAttachTextureType.Texture2D,
                0
            );
            // Unbinds the texture, so the comparison had to be set before.
            Filter(Texture, true);
            // without colours to draw and read, a framebuffer must say so, or strict drivers refuse it
            Rlgl.EnableFramebuffer(Buffer);
            Gl.DrawBuffer(Gl.None);
            Gl.ReadBuffer(Gl.None);
            RequireComplete(Buffer);
        }

        /// <summary>Copies a rectangle of texels, given by its lower left corner, to another map.</summary>
        public void CopyTo(ShadowMap other, (int X, int Y) from, (int X, int Y) to, (int X, int Y) size)
        {
            // Both maps have the same depth format, which a copy of depth requires. The two
            // bindings stay changed afterwards, so call Into before drawing again.
            Rlgl.BindFramebuffer(Gl.ReadFramebuffer, Buffer);
            Rlgl.BindFramebuffer(Gl.DrawFramebuffer, other.Buffer);
            Gl.BlitFramebuffer(
                from.X,
                from.Y,
                from.X + size.X,
                from.Y + size.Y,
                to.X,
                to.Y,
                to.X + size.X,
                to.Y + size.Y,
                Gl.DepthBufferBit
            );
        }

        public void Release()
        {
            Rlgl.UnloadFramebuffer(Buffer); // and its depth texture with it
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
        // Cullers need the size of what is drawn into, so every change of target should go through
        // here.
        _targetSize = new(width, height);
        _unflushed = 0;
    }

    /// <summary>
    /// Works only while writing depth is on, as after Depth with write set.
    /// </summary>
    public static void ClearDepth() => Gl.Clear(Gl.DepthBufferBit);

    /// <summary>Leaves the window's depth buffer alone: nothing uses it, and untouched it takes no memory.</summary>
    public static void ClearWindow() => Gl.Clear(Gl.ColorBufferBit);

    public static void Clear(Color color)
    {
        Raylib_cs.Color bytes = color;
        Rlgl.ClearColor(bytes.R, bytes.G, bytes.B, bytes.A);
        // Clears colour and depth, unlike the two methods above.
        Rlgl.ClearScreenBuffers();
        // Puts back opaque black, which ClearWindow then clears with.
        Rlgl.ClearColor(0, 0, 0, 255);
    }

    // ---- how

    public static void Depth(bool test, bool write)
    {
        // OpenGL writes no depth while the test is off, so write has an effect only together with
        // test.
        if (test)
            Rlgl.EnableDepthTest();
        else
            Rlgl.DisableDepthTest();
        if (write)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
    }

    public static void DepthRange(double near, double far) => Gl.DepthRange(near, far);

    /// <summary>
    /// Which side is the back follows from the winding that UploadIndices turns.
    /// </summary>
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
        // Add keeps all of the target and Alpha fades it: white with alpha 0.5 over 0.4 gives 0.9
        // with Add and 0.7 with Alpha.
        Rlgl.SetBlendMode(BlendMode.Alpha);
        // the library sets its mode only when it thinks that it is another
        Gl.BlendFunc(Gl.SourceAlpha, blending == Blending.Add ? Gl.One : Gl.OneMinusSourceAlpha);
    }

    /// <summary>
    /// The mask lasts until the next call and holds for clears too, so alpha can be cleared only
    /// after a call with false.
    /// </summary>
    public static void KeepAlpha(bool keep) => Rlgl.ColorMask(true, true, true, !keep);
}
