using System.Numerics;

namespace Grimwall;

/// A map's visual settings: lighting, colour grading and the spectator camera's place.
public sealed class MapSettings : Asset
{
    private const string LUT = "_LUT";

    /// The settings of the last loaded scene that has any.
    public static MapSettings? CurrentMapSettings { get; private set; }

    /// How much the characters shine here.
    public float CoefCharacterSpecular = 1;
    /// Where the spectators' camera stands when it stands still.
    public Vector3 ObserveCameraPosition;
    public Vector3 ObserveCameraRotation;
    /// A light that is attached to the local player's camera.
    public Template? WeaponLight;
    public string? MobilePostProcessingSettings;
    public Texture? LUTTexture;

    public void SetCurrent()
    {
        CurrentMapSettings = this;
        Material.SetGlobalTexture(LUT, LUTTexture);
    }
}
