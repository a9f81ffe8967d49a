/*
 * Declares OpenGL constants and imports under one library name, which the resolver turns into the
 * system's own library at run time. The static constructor registers that resolver before the
 * first import is called. The calls act on the current OpenGL context, so they belong on the
 * thread that draws, after the window has opened.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The few calls of OpenGL that the graphics library doesn't pass on. Only those of OpenGL 1.1 may be imported from the
/// system's library: Windows has no later ones there.
/// </summary>
internal static class Gl
{
    public const int None = 0;
    public const int Texture2D = 0xDE1;
    public const int Triangles = 4;

    /// <summary>
    /// Types of the numbers in vertex attributes, indices and depth texels.
    /// </summary>
    public const int Byte = 0x1400;
    public const int UnsignedByte = 0x1401;
    public const int UnsignedShort = 0x1403;
    public const int UnsignedInt = 0x1405;
    public const int Float = 0x1406;

    public const int MagFilter = 0x2800;
    public const int MinFilter = 0x2801;
    public const int WrapS = 0x2802;
    public const int WrapT = 0x2803;
    public const int CompareMode = 0x884C;
    public const int CompareFunction = 0x884D;

    public const int Nearest = 0x2600;
    public const int Linear = 0x2601;
    public const int LinearMipmapLinear = 0x2703;
    public const int Repeat = 0x2901;
    public const int ClampToEdge = 0x812F;
    /// <summary>
    /// With this mode a shader's look-up in a depth texture returns the result of a comparison
    /// instead of the depth.
    /// </summary>
    public const int CompareToTexture = 0x884E;
    public const int LessOrEqual = 0x203;

    public const int DepthComponent = 0x1902;
    public const int DepthComponent16 = 0x81A5;
    public const int DepthComponent24 = 0x81A6;
    public const int ColorBufferBit = 0x4000;
    public const int DepthBufferBit = 0x100;
    public const uint ReadFramebuffer = 0x8CA8;
    public const uint DrawFramebuffer = 0x8CA9;

    public const int One = 1;
    public const int SourceAlpha = 0x302;
    public const int OneMinusSourceAlpha = 0x303;
    public const int RendererName = 0x1F01;

    /// <summary>
    /// Serves both as the key that the resolver looks for and as the library's file name on Linux.
    /// </summary>
    private const string Library = "libGL.so.1";

    /// <summary>
    /// Returning 0 leaves any other library, such as the graphics library below, to the usual
    /// search. An assembly can have only one such resolver: setting a second throws.
    /// </summary>
    static Gl() =>
        NativeLibrary.SetDllImportResolver(
            typeof(Gl).Assembly,
            static (name, assembly, path) => name == Library ? NativeLibrary.Load(SystemLibrary, assembly, path) : 0
        );

    private static string SystemLibrary =>
        OperatingSystem.IsWindows() ? "opengl32"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : Library;

    /// <summary>
    /// While an index buffer is bound, the offset counts bytes into it and isn't a pointer to
    /// memory.
    /// </summary>
    [DllImport(Library, EntryPoint = "glDrawElements")]
    public static extern void DrawElements(int mode, int count, int type, nint offset);

    [DllImport(Library, EntryPoint = "glBindTexture")]
    public static extern void BindTexture(int target, uint texture);

    [DllImport(Library, EntryPoint = "glGenTextures")]
    public static extern void GenTextures(int count, out uint texture);

    /// <summary>
    /// A pixels argument of 0 reserves the storage without filling it.
    /// </summary>
    [DllImport(Library, EntryPoint = "glTexImage2D")]
    public static extern void TexImage2D(
        int target,
        int level,
        int storedAs,
        int width,
        int height,
        int border,
        int format,
        int type,
        nint pixels
    );

    [DllImport(Library, EntryPoint = "glTexParameteri")]
    public static extern void TexParameter(int target, int name, int value);

    [DllImport(Library, EntryPoint = "glDepthRange")]
    public static extern void DepthRange(double near, double far);

    [DllImport(Library, EntryPoint = "glBlendFunc")]
    public static extern void BlendFunc(int source, int target);

    [DllImport(Library, EntryPoint = "glDrawBuffer")]
    public static extern void DrawBuffer(int buffer);

    [DllImport(Library, EntryPoint = "glReadBuffer")]
    public static extern void ReadBuffer(int buffer);

    /// <summary>
    /// Obeys the write masks: depth isn't cleared while writing depth is off.
    /// </summary>
    [DllImport(Library, EntryPoint = "glClear")]
    public static extern void Clear(int buffers);

    /// <summary>
    /// Sends the queued commands on their way without waiting until they are done.
    /// </summary>
    [DllImport(Library, EntryPoint = "glFlush")]
    public static extern void Flush();

    /// <summary>
    /// Returns a pointer to text that belongs to the driver and ends with a zero byte; it must not
    /// be freed.
    /// </summary>
    [DllImport(Library, EntryPoint = "glGetString")]
    public static extern nint GetString(int name);

    /// <summary>The graphics library has this one, but its C# binding lacks the parameters.</summary>
    [DllImport(Raylib_cs.Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    public static extern void BlitFramebuffer(
        int fromLeft,
        int fromBottom,
        int fromRight,
        int fromTop,
        int toLeft,
        int toBottom,
        int toRight,
        int toTop,
        int buffers
    );
}
