using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using static System.MathF;

namespace Engine;

/// A collision box that a recipe declares, with its surface type and transform.
public readonly record struct TouchBox(string Surface, Matrix4x4 Place, Vector3 Middle, Vector3 Size);
