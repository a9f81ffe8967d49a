using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// The result of a raycast, line cast or sphere cast.
public struct RayHit
{
    public Vector3 Point;
    /// The surface normal at the hit point.
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;
    public readonly Node Node => Collider.Node;
}
