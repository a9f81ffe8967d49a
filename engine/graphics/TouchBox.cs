using System.Numerics;

namespace Engine;

/// <summary>A collision box that a recipe declares, with its surface type and transform.</summary>
public readonly record struct TouchBox(string Surface, Matrix4x4 Place, Vector3 Middle, Vector3 Size);
