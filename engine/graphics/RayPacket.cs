using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// The directions of eight rays, laid out for SIMD.
internal readonly record struct RayPacket(Vector256<float> X, Vector256<float> Y, Vector256<float> Z);
