using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Bakes the light of a recipe's lamps into its vertices, with soft shadows.</summary>
internal static class Lamplight
{
    /// <summary>The most light that a vertex can hold. The shader of solids knows the same figure.</summary>
    public const float Brightest = 6;

    /// <summary>A lamp shines from a ball of this radius, within which its own housing casts no shadow.</summary>
    public const float Bulb = 0.45f;

    /// <summary>The part of its light that reaches what a lamp cannot see, as light from the lit ground would.</summary>
    public const float InShadow = 0.2f;

    private static readonly RayPacket Corners = new(
        Vector256.Create(1f, -1, 1, -1, 1, -1, 1, -1) * (Bulb * 0.6f),
        Vector256.Create(1f, 1, -1, -1, 1, 1, -1, -1) * (Bulb * 0.2f),
        Vector256.Create(1f, 1, 1, 1, -1, -1, -1, -1) * (Bulb * 0.6f)
    );

    /// <summary>Edges longer than <c>shortest</c> are split where a pool of light needs more vertices.</summary>
    public static void Bake(MeshBuilder solid, Bvh around, float shortest)
    {
        Lamp[] lamps = [.. solid.Lamps];
        if (lamps.Length == 0)
            return;
        Light(solid, around, lamps, 0);
        for (int pass = 0; pass < 4; pass++)
        {
            int done = solid.Corners.Count;
            if (!AmbientOcclusion.Cut(solid, IsUneven))
                return;
            Light(solid, around, lamps, done);
        }

        bool IsUneven(in MeshBuilder.Corner a, in MeshBuilder.Corner b)
        {
            float length = Vector3.Distance(a.Position, b.Position);
            if (length < shortest)
                return false;
            if (MathF.Abs(Seen(a.Lamplight) - Seen(b.Lamplight)) > 0.3f)
                return true;
            if (length < shortest * 1.5f)
                return false;
            // a pool may lie between two dark ends
            Vector3 middle = (a.Position + b.Position) / 2;
            Vector3 atEnds = default;
            Vector3 between = default;
            foreach (Lamp lamp in lamps)
            {
                float reach = lamp.Reach + length / 2;
                if (Vector3.DistanceSquared(lamp.Position, middle) > reach * reach)
                    continue;
                atEnds += (lamp.On(a.Position, a.Normal) + lamp.On(b.Position, b.Normal)) / 2;
                between += lamp.On(middle, (a.Normal + b.Normal) / 2);
            }
            return MathF.Abs(Seen(between) - Seen(atEnds)) > 0.1f;
        }
    }

    /// <summary>How bright a light looks on a surface that the sky already lights a little.</summary>
    private static float Seen(Vector3 light) => MathF.Sqrt(0.3f + (light.X + light.Y + light.Z) / 3);

    private static void Light(MeshBuilder solid, Bvh around, Lamp[] lamps, int from)
    {
        Vector3[] inward = AmbientOcclusion.Inward(solid);
        Parallel.For(
            from,
            solid.Corners.Count,
            i =>
            {
                ref MeshBuilder.Corner corner = ref CollectionsMarshal.AsSpan(solid.Corners)[i];
                Vector3 start = corner.Position + Space.Normal(inward[i]) * 0.05f + corner.Normal * 0.2f;
                corner.Lamplight = default;
                foreach (Lamp lamp in lamps)
                {
                    Vector3 light = lamp.On(corner.Position, corner.Normal);
                    if (light.LengthSquared() > 0.0004f)
                        corner.Lamplight += light * float.Lerp(InShadow, 1, PartSeen(lamp, start, around));
                }
            }
        );
    }

    private static float PartSeen(Lamp lamp, Vector3 from, Bvh around)
    {
        Vector3 way = lamp.Position - from;
        float reach = 1 - Bulb / way.Length();
        if (reach <= 0)
            return 1;
        var rays = new RayPacket(
            Corners.X + Vector256.Create(way.X),
            Corners.Y + Vector256.Create(way.Y),
            Corners.Z + Vector256.Create(way.Z)
        );
        Vector256<float> free = Vector256.GreaterThanOrEqual(
            around.Hit(from, rays, reach, backs: false),
            Vector256.Create(reach)
        );
        return BitOperations.PopCount(free.ExtractMostSignificantBits()) / 8f;
    }
}
