/*
 * Adds the buildings that close in a yard, and the scenery behind them, to a MeshBuilder as
 * extension methods. Hall, Store, House and Silos build at the current origin, so the caller
 * pushes position and turn first and pops afterwards. Each gives its whole front one plain
 * collision box 12 m high, taller than the walls drawn, and then adds detail that doesn't affect
 * movement. WaterTower takes its own position, and Horizon surrounds the map's centre; neither
 * adds a collision box. Lengths are divided into bays or towers, with at least one for a short
 * building.
 */
namespace Grimwall;

/// <summary>Recipes for the houses round the yards. Each runs along x, with its front at z = 0 facing -z.</summary>
public static class YardHouses
{
    /// <summary>Long hall: painted foot, pilasters, saw-tooth roof, shutters.</summary>
    public static void Hall(this MeshBuilder m, float length, Paint wall, Paint foot, Paint roof, params ReadOnlySpan<string> gates)
    {
        const float height = 6.6f;
        // Rounds to the nearest whole number of bays about 5 m wide, then stretches them to fit:
        // 25 gives five of 5 m, 13 gives three of 4.33 m. The minimum of one avoids a division by
        // zero for short halls.
        int bays = Math.Max((int)MathF.Round(length / 5), 1);
        float bay = length / bays;
        m.CollisionBox("Concrete", 0, 6, 2, length, 12, 4);
        m.Box(wall, 0, height / 2, 4, length, height, 8, 0.06f).Box(foot, 0, 0.7f, -0.04f, length, 1.6f, 0.12f, 0.03f).Box(Coats.Cream, 0, 1.56f, -0.07f, length, 0.12f, 0.16f, 0.03f).Box(Coats.Cream, 0, height + 0.02f, -0.1f, length + 0.3f, 0.34f, 0.7f, 0.08f);
        // Runs once more than there are bays, since a row of bays needs a pilaster at both ends;
        // the break skips the fittings after the last one.
        for (int i = 0; i <= bays; i++)
        {
            float x = -length / 2 + i * bay;
            m.Box(Coats.Cream.Lit(i % 2 * -0.03f), x, height / 2, -0.08f, 0.62f, height - 0.1f, 0.34f, 0.05f).Box(foot.Lit(-0.1f), x, 0.7f, -0.1f, 0.68f, 1.6f, 0.4f, 0.04f);
            if (i == bays) break;
            float middle = x + bay / 2;
            // The quarter turn makes the profile run along the hall and its ridge from front to
            // back. One tooth per bay, steep on one side and sloping on the other, gives the
            // saw-tooth line.
            m.Push(middle, height + 0.1f, 4, 90).Plate(roof.Lit(i % 3 * 0.04f - 0.04f), 8, 0.05f, 0, (-bay / 2 + 0.05f, 0), (bay / 2 - 0.05f, 0), (bay / 2 - 0.05f, 0.25f), (-bay / 2 + 0.2f, 2.1f), (-bay / 2 + 0.05f, 2.1f)).Pop();
            // Bays beyond the given list count as empty and get a window, while names beyond the
            // last bay are ignored. The word "door" is reserved; any other text becomes a gate's
            // lettering.
            string gate = i < gates.Length ? gates[i] : "";
            if (gate == "door") m.Door(middle, Coats.Petrol);
            else if (gate != "") m.Gate(middle, Coats.Ochre, gate);
            else m.Window(middle, 3.1f, 2.1f, 1.7f);
            m.Window(middle, 5.45f, 2.1f, 0.8f);
        }
    }

    /// <summary>Low store with awnings and a sign.</summary>
    public static void Store(this MeshBuilder m, float length, Paint wall, Paint cloth, string sign)
    {
        const float height = 4.6f;
        m.CollisionBox("Concrete", 0, 6, 2, length, 12, 4);
        m.Box(wall, 0, height / 2, 3, length, height, 6, 0.08f).Box(Coats.Cream, 0, height + 0.05f, 2.9f, length + 0.4f, 0.34f, 6.4f, 0.08f).Box(Coats.Clay.Lit(-0.05f), 0, 0.5f, -0.03f, length, 1.2f, 0.12f, 0.03f);
        // Window and awning share the same x, one third of the length from the middle, so 18 m
        // puts them at -6 and 6 with the door and sign between.
        float third = length / 3;
        m.Window(-third, 2.2f, 2.4f, 1.5f);
        m.Window(third, 2.2f, 2.4f, 1.5f);
        m.Awning(-third, 3.6f, 3.7f, cloth);
        m.Awning(third, 3.6f, 3.7f, cloth);
        m.Door(0, Coats.Petrol);
        m.Box(Coats.Petrol, 0, 3.75f, -0.08f, 4.2f, 1, 0.14f, 0.04f).Push(-MeshBuilder.Width(sign, 0.6f) / 2, 3.46f, -0.165f).Sign(Coats.Line, sign, 0.6f).Pop();
        for (int i = 0; i < 2; i++) m.Box(Coats.Steel, -third + i * 3.2f, height + 0.75f, 2.5f + i, 1.4f, 1.1f, 1.2f, 0.06f).Box(Coats.Dark, -third + i * 3.2f, height + 0.75f, 1.88f + i, 1.1f, 0.8f, 0.06f, 0);
    }

    /// <summary>Dwelling of three floors, shutters and a tiled roof.</summary>
    public static void House(this MeshBuilder m, float length, Paint wall, Paint roof)
    {
        const float height = 8.4f;
        m.CollisionBox("Concrete", 0, 6, 2, length, 12, 4);
        m.Box(wall, 0, height / 2, 3.5f, length, height, 7, 0.08f).Box(Coats.Cream, 0, 3.3f, -0.06f, length, 0.22f, 0.2f, 0.04f).Box(wall.Lit(-0.18f), 0, 0.45f, -0.03f, length, 1.1f, 0.12f, 0.03f);
        m.Push(0, height, 3.5f).Plate(roof, length + 0.8f, 0.08f, 0, (-4.2f, 0), (4.2f, 0), (4.2f, 0.25f), (0, 2.5f), (-4.2f, 0.25f)).Pop();
        // Cuts down instead of rounding, so bays never get narrower than 3.6 m unless the house
        // itself is. A length of 18 gives five bays with the door at x = 0; 9 gives two of 4.5 m,
        // and the door, in bay 1, sits off centre at 2.25.
        int bays = Math.Max((int)(length / 3.6f), 1);
        for (int i = 0; i < bays; i++)
        {
            float x = (i + 0.5f - bays / 2f) * length / bays;
            if (i == bays / 2) m.Door(x, Coats.Ochre); else m.Window(x, 1.95f, 1.3f, 1.3f);
            m.Window(x, 4.7f, 1.3f, 1.5f, shutters: true);
            m.Window(x, 7.1f, 1.1f, 0.9f);
        }
        // The balcony takes up two fifths of the front and hangs outside the collision box, so it
        // is for show. Its nine bars are spread evenly from end to end, 0.9 apart on an 18 m
        // house.
        m.Box(Coats.Wood, 0, 3.75f, -0.7f, length * 0.4f, 0.12f, 1.3f, 0.03f);
        m.Push(0, 3.8f, -1.3f).Box(Coats.Dark, 0, 1, 0, length * 0.4f, 0.06f, 0.06f, 0);
        for (int i = 0; i <= 8; i++) m.Box(Coats.Dark, length * (i / 8f - 0.5f) * 0.4f, 0.5f, 0, 0.04f, 1, 0.04f, 0);
        m.Pop();
    }

    /// <summary>Storage towers behind a wall that carries a name.</summary>
    public static void Silos(this MeshBuilder m, float length, Paint band, string name)
    {
        // The collision covers just the front wall, 1 m deep; the towers stand behind it.
        m.CollisionBox("Concrete", 0, 6, 0.5f, length, 12, 1);
        m.Box(Coats.Plaster, 0, 1.7f, 0.5f, length, 3.4f, 1, 0.08f).Box(Coats.Cream, 0, 3.5f, 0.5f, length + 0.2f, 0.28f, 1.4f, 0.06f).Box(Coats.Petrol, 0, 0.45f, -0.03f, length, 1.1f, 0.12f, 0.03f);
        m.Push(-MeshBuilder.Width(name, 1.25f) / 2, 1.5f, -0.02f).Sign(Coats.Petrol, name, 1.25f).Pop();
        // Towers keep a fixed spacing of 6.4, a little more than their width, so they don't touch.
        // A length of 27 gives four, at -9.6, -3.2, 3.2 and 9.6, with the remainder left free at
        // the ends.
        int count = Math.Max((int)(length / 6.4f), 1);
        for (int i = 0; i < count; i++)
        {
            m.Push((i + 0.5f - count / 2f) * 6.4f, 0, 4.6f);
            m.Loft(Coats.Cream.Lit(i * -0.02f), 18, 0, new(0, 5.7f, 5.7f), new(8.2f, 5.7f, 5.7f)).Loft(Coats.Sage.Lit(-0.1f), 18, 0.06f, new(8.2f, 6, 6), new(8.5f, 6, 6));
            m.Loft(Coats.Sage, 18, 0, new(8.5f, 5.6f, 5.6f), new(9.8f, 2.2f, 2.2f), new(10.2f, 1.2f, 1.2f)).Band(i % 2 == 1 ? Coats.Sage : band, 18, new(4.75f, 5.78f, 5.78f), new(6.45f, 5.78f, 5.78f));
            m.Box(Coats.Dark, 0, 4.3f, -2.95f, 0.5f, 8.2f, 0.06f, 0);
            m.Pop();
        }
    }

    /// <summary>
    /// Four legs stand on the diagonals and lean in from 3.4 m to 2 m off the axis. They end at
    /// 11.5, above the tank's lower edge at 10.9, so their tips are hidden inside it.
    /// </summary>
    public static void WaterTower(this MeshBuilder m, float x, float z)
    {
        m.Push(x, 0, z);
        for (int i = 0; i < 4; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            m.Bar(Coats.Slate, new(cos * 3.4f, 0, sin * 3.4f), new(cos * 2, 11.5f, sin * 2), 0.24f, 0.2f, 8);
        }
        m.Loft(Coats.Slate, 16, 0.05f, new(5.4f, 5.5f, 5.5f), new(5.65f, 5.5f, 5.5f));
        m.Loft(Coats.Ochre, 20, 0.1f, new(10.9f, 3.4f, 3.4f), new(12.2f, 6.6f, 6.6f), new(15.8f, 6.6f, 6.6f), new(17.6f, 2.4f, 2.4f), new(18.2f, 0.8f, 0.8f));
        m.Loft(Coats.Cream, 20, 0.04f, new(13.2f, 6.75f, 6.75f), new(14.6f, 6.75f, 6.75f)).Pop();
    }

    /// <summary>Roofs, hills and clouds beyond the walls.</summary>
    public static void Horizon(this MeshBuilder m)
    {
        var random = new Random(3);
        for (int i = 0; i < 44; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 44);
            // Houses stand 62 to 80 m out, stretched by 1.15 along x because the yard is longer
            // that way. The fixed seed keeps the skyline the same at each build.
            float far = 62 + random.NextSingle() * 18, height = 4 + random.NextSingle() * 7;
            m.Push(sin * far * 1.15f, 0, cos * far, i * 360f / 44).Box(i % 3 == 0 ? Coats.Clay.Lit(0.15f) : i % 3 == 1 ? Coats.Plaster : Coats.Sand, 0, height / 2, 0, 7.5f, height, 6, 0);
            if (i % 2 == 0) m.Box(Coats.Clay, 0, height + 0.3f, 0, 8, 0.6f, 6.4f, 0);
            m.Pop();
        }
        for (int i = 0; i < 14; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 14);
            // The product is taken before the remainder, so hill sizes vary between 30 and 46
            // without a random draw: i = 4 gives 20 % 17 = 3, hence 33.
            m.Ball(new Paint(i % 2 == 0 ? "#8FA183" : "#A3AE8B", 0, 0, 0), sin * 150, -4, cos * 150, 66, 30 + i * 5 % 17, 44, 12, 5);
        }
        m.Clouds(new Paint("#FFF6E6", 0, 0.42f, 0));
    }
}
