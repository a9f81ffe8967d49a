namespace Engine;

/// The 32 layers that filter cameras, raycasts and collisions. A mask has one bit for each.
public static class Layers
{
    public const int Default = 0, TransparentFX = 1, IgnoreRaycast = 2, Interface = 5, Player = 8, Bot = 9, Terrain = 10, Ground = 11,
        BotDamagableObjects = 12, Ragdoll = 13, AimObstacle = 14, BotAimObstacle = 15, Scope = 16, CharactersAndWeapons = 17, Arms = 18,
        HeadHuntToken = 19, ModelInInterface = 20, LocalPlayer = 24, DamagableObjects = 26;

    private static readonly string[] Names = new string[32];
    /// For each layer those that it touches: solids stop each other, triggers report each other.
    private static readonly int[] Touching = new int[32];

    public const int All = -1;
    /// The default mask of raycasts.
    public const int Hit = All & ~(1 << IgnoreRaycast);
    /// The mask of the static map: floors, walls, hills.
    public const int Map = 1 << Default | 1 << Terrain | 1 << Ground;

    static Layers()
    {
        Array.Fill(Names, "");
        foreach (var field in typeof(Layers).GetFields())
            if (field.GetRawConstantValue() is int number && field.Name is not (nameof(All) or nameof(Hit) or nameof(Map))) Names[number] = field.Name;
        Names[IgnoreRaycast] = "Ignore Raycast";
        Array.Fill(Touching, All);
        for (int layer = 0; layer < 32; layer++) SetTouch(Ragdoll, layer, (Map >> layer & 1) != 0);
    }

    public static string Name(int layer) => Names[layer];
    /// The number of the named layer, or -1 if there is none.
    public static int Number(string name) => name == "" ? -1 : Array.IndexOf(Names, name);
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
        {
            int layer = Number(name);
            if (layer < 0) Log.Error($"There is no layer \"{name}\""); else mask |= 1 << layer;
        }
        return mask;
    }

    public static bool Touch(int a, int b) => (Touching[a] >> b & 1) != 0;
    public static int TouchedBy(int layer) => Touching[layer];
    public static void SetTouch(int a, int b, bool touch)
    {
        Set(a, b);
        Set(b, a);
        void Set(int one, int other) => Touching[one] = touch ? Touching[one] | 1 << other : Touching[one] & ~(1 << other);
    }
}
