namespace Grimwall;

/// <summary>
/// The game's layers, besides the engine's own <see cref="Layers.Default"/> and <see cref="Layers.IgnoreRaycast"/>.
/// </summary>
public static class GameLayers
{
    public const int TransparentFX = 1;
    public const int Interface = 5;
    public const int Player = 8;
    public const int Bot = 9;
    public const int Terrain = 10;
    public const int Ground = 11;
    public const int BotDamagableObjects = 12;
    public const int Ragdoll = 13;
    public const int AimObstacle = 14;
    public const int BotAimObstacle = 15;
    public const int Scope = 16;
    public const int CharactersAndWeapons = 17;
    public const int Arms = 18;
    public const int HeadHuntToken = 19;
    public const int ModelInInterface = 20;
    public const int LocalPlayer = 24;
    public const int DamagableObjects = 26;

    /// <summary>Triggers that notice only other characters, and so needn't be tested against the map.</summary>
    public const int Sensor = 27;

    /// <summary>Tells the engine the layers' names, which of them are the map, and what touches what.</summary>
    internal static void Register()
    {
        foreach (var field in typeof(GameLayers).GetFields())
            Layers.SetName((int)field.GetRawConstantValue()!, field.Name);
        Layers.Map = 1 << Layers.Default | 1 << Terrain | 1 << Ground;
        Layers.SetTouchedBy(Ragdoll, Layers.Map);
        Layers.SetTouchedBy(Sensor, 1 << Player | 1 << Bot);
    }
}
