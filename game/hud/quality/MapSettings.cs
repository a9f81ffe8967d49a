namespace Grimwall;

/// <summary>A map's visual settings: lighting, colour grading and the spectator camera's place.</summary>
public sealed class MapSettings : Asset
{
    private const string LUT = "_LUT";

    /// <summary>The settings of the last loaded scene that has any.</summary>
    public static MapSettings? CurrentMapSettings { get; private set; }

    /// <summary>How much the characters shine here.</summary>
    public float CoefCharacterSpecular = 1;

    /// <summary>Where the spectators' camera stands when it stands still.</summary>
    public Vector3 ObserveCameraPosition;
    public Vector3 ObserveCameraRotation;

    /// <summary>A light that is attached to the local player's camera.</summary>
    public Template? WeaponLight;
    public string? MobilePostProcessingSettings;
    public Texture? LUTTexture;

    public void SetCurrent()
    {
        CurrentMapSettings = this;
        Material.SetGlobalTexture(LUT, LUTTexture);
    }
}
