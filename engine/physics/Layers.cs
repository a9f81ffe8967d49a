namespace Engine;

/// <summary>The 32 layers that filter cameras, raycasts and collisions. A mask has one bit for each.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int IgnoreRaycast = 2;

    private static readonly string[] Names = new string[32];

    /// <summary>For each layer those that it touches: solids stop each other, triggers report each other.</summary>
    private static readonly int[] Touching = new int[32];

    public const int All = -1;

    /// <summary>The default mask of raycasts.</summary>
    public const int Hit = All & ~(1 << IgnoreRaycast);

    /// <summary>The mask of the static map: floors, walls, hills.</summary>
    public static int Map { get; set; } = 1 << Default;

    static Layers()
    {
        Array.Fill(Names, "");
        Names[Default] = "Default";
        Names[IgnoreRaycast] = "Ignore Raycast";
        Array.Fill(Touching, All);
    }

    /// <summary>Gives a layer the name by which templates and masks refer to it.</summary>
    public static void SetName(int layer, string name) => Names[layer] = name;

    public static string Name(int layer) => Names[layer];

    /// <summary>The number of the named layer, or -1 if there is none.</summary>
    public static int Number(string name) => name == "" ? -1 : Array.IndexOf(Names, name);

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
        {
            int layer = Number(name);
            if (layer < 0)
                Log.Error($"There is no layer \"{name}\"");
            else
                mask |= 1 << layer;
        }
        return mask;
    }

    public static bool Touch(int a, int b) => (Touching[a] >> b & 1) != 0;

    public static int TouchedBy(int layer) => Touching[layer];

    /// <summary>Lets a layer touch the layers of the mask and no others.</summary>
    public static void SetTouchedBy(int layer, int mask)
    {
        for (int other = 0; other < 32; other++)
            SetTouch(layer, other, (mask >> other & 1) != 0);
    }

    public static void SetTouch(int a, int b, bool touch)
    {
        Set(a, b);
        Set(b, a);
        void Set(int one, int other) =>
            Touching[one] = touch ? Touching[one] | 1 << other : Touching[one] & ~(1 << other);
    }
}
