using System.Numerics;

namespace Grimwall;

public static class VectorExtender
{
    public static Vector3 SetMagnitude(this Vector3 vector, float length) => Space.Normal(vector) * length;
}
