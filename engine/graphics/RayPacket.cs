using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The directions of eight rays, laid out for SIMD.</summary>
internal readonly record struct RayPacket(Vector256<float> X, Vector256<float> Y, Vector256<float> Z);
