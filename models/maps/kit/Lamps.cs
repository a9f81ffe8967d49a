/*
 * Builds lamps from two parts: a glowing Bulb shape that is seen, and a call to Shine that adds
 * the light itself. Street and wall lamps share Lantern and differ in their mount and reach, while
 * the pendant and the festoon call Shine on their own. Only the street lamp has a collider, for
 * its post.
 */
using System.Numerics;
using static Grimwall.Surfaces;

namespace Grimwall;

/// <summary>Lamps that shine. <c>power</c> 1 lights a platform at night; by day a third of it is a warm touch.</summary>
public static class Lamps
{
    public static readonly Vector3 Warm = new(3.4f, 2.25f, 1.05f);
    public static readonly Vector3 Cold = new(1.7f, 2.6f, 2.7f);
    public static readonly Paint Bulb = new("#FFF0C2", 0, 1, 0);
    public static readonly Paint LitWindow = new("#F7C873", 0, 0.92f, 0);

    /// <summary>A lantern on a fluted post.</summary>
    public static void StreetLamp(this MeshBuilder m, float x, float z, Paint iron, float power)
    {
        const float height = 3.7f;
        m.Push(x, 0, z).CollisionBox(Metal, 0, height / 2, 0, 0.2f, height, 0.2f);
        m.Loft(iron, 6, 0, new(0, 0.36f, 0.36f), new(0.8f, 0.28f, 0.28f), new(0.95f, 0.14f, 0.14f), new(height, 0.1f, 0.1f)).Box(iron, 0, height - 0.3f, 0, 0.7f, 0.05f, 0.05f, 0);
        // The glass reaches 0.26 below the lantern's middle, so a lift of 0.28 sets it just above
        // the post.
        m.Lantern(0, height + 0.28f, 0, iron, power, reach: 10);
        m.Pop();
    }

    /// <summary>A lantern on a bracket, on a wall that faces -z.</summary>
    public static void WallLamp(this MeshBuilder m, float x, float y, float power)
    {
        m.Box(Coats.Dark, x, y - 0.3f, -0.28f, 0.06f, 0.06f, 0.6f, 0).Bar(Coats.Dark, new(x, y - 0.7f, 0), new(x, y - 0.3f, -0.45f), 0.03f, -1, 4, 0);
        m.Lantern(x, y, -0.55f, Coats.Dark, power, reach: 7);
    }

    private static void Lantern(this MeshBuilder m, float x, float y, float z, Paint iron, float power, float reach)
    {
        m.Push(x, y, z).Loft(Bulb, 4, 0, new(-0.26f, 0.28f, 0.28f), new(0.2f, 0.5f, 0.5f)).Loft(iron, 4, 0, new(0.2f, 0.66f, 0.66f), new(0.42f, 0.12f, 0.12f));
        // At power 0 the lantern still glows but adds no light, which makes it a cheap ornament.
        if (power > 0) m.Shine(Warm * power, 0, 0, 0, reach);
        m.Pop();
    }

    /// <summary>An enamel shade that hangs <c>drop</c> metres below the point.</summary>
    public static void Pendant(this MeshBuilder m, float x, float y, float z, float drop, Vector3 light, float reach)
    {
        m.Push(x, y - drop, z).Box(Coats.Dark, 0, drop / 2, 0, 0.04f, drop, 0.04f, 0).Loft(Coats.Petrol, 10, 0, new(0, 0.8f, 0.8f), new(0.24f, 0.16f, 0.16f));
        // The light sits 5 cm below the bulb's lowest point, outside the shade and the bulb. It is
        // used as given, with no power factor.
        m.Loft(Bulb, 10, 0, new(-0.2f, 0.24f, 0.24f), new(0, 0.52f, 0.52f)).Shine(light, 0, -0.25f, 0, reach).Pop();
    }

    /// <summary>Bulbs on a sagging wire.</summary>
    public static void Festoon(this MeshBuilder m, Vector3 from, Vector3 to, float power)
    {
        float length = Vector3.Distance(from, to), sag = length * 0.06f;
        int count = (int)(length / 0.9f);
        m.Wire(from, to, sag);
        // Starts at 1 and stops before count, so both fixings stay bare: 10 m gives 10 bulbs.
        // Lines under 1.8 m get none.
        for (int i = 1; i < count && !m.Coarse; i++)
        {
            Vector3 at = Props.Sagging(from, to, sag, i / (float)count);
            m.Loft(Bulb, 4, 0, new(at.Y - 0.31f, 0.08f, 0.08f, at.X, at.Z), new(at.Y - 0.2f, 0.22f, 0.22f, at.X, at.Z), new(at.Y, 0.03f, 0.03f, at.X, at.Z));
        }
        Vector3 middle = Props.Sagging(from, to, sag, 0.5f);
        // One light at the lowest point stands for the whole string, whatever its length.
        m.Shine(Warm * power, middle.X, middle.Y - 0.2f, middle.Z, 8);
    }
}
