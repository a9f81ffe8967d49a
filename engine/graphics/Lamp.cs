using System.Numerics;

namespace Engine;

/// <summary>
/// A light that belongs to a map and never moves. It is baked into the scenery, so any number of them costs nothing.
/// Its light fades to nothing at <c>Reach</c> metres.
/// </summary>
public readonly record struct Lamp(Vector3 Position, Vector3 Color, float Reach)
{
    /// <summary>The light that arrives at a point, whatever stands between.</summary>
    public Vector3 At(Vector3 point)
    {
        float part = Vector3.DistanceSquared(Position, point) / (Reach * Reach);
        return part >= 1 ? default : Color * ((1 - part) * (1 - part) / (1 + 5 * part));
    }

    /// <summary>The light on a surface. Some reaches round its edge, as light from the lit ground would.</summary>
    public Vector3 On(Vector3 point, Vector3 normal)
    {
        Vector3 light = At(point);
        if (light == default)
            return light;
        return light * MathF.Max(Vector3.Dot(normal, Space.Normal(Position - point)) * 0.75f + 0.25f, 0);
    }
}
