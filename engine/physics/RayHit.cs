using System.Numerics;

namespace Engine;

/// <summary>The result of a raycast, line cast or sphere cast.</summary>
public struct RayHit
{
    public Vector3 Point;

    /// <summary>The surface normal at the hit point.</summary>
    public Vector3 Normal;

    /// <summary>Where the cast went, normalised.</summary>
    public Vector3 Direction;
    public float Distance;
    public Collider Collider;
    public readonly Node Node => Collider.Node;
}
