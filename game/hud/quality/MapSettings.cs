using System.Numerics;

namespace Grimwall;

/// What a map looks like.
public sealed class MapSettings : Asset
{
    private const string LUT = "_LUT";

    /// Of the last scene that has any.
    public static MapSettings? CurrentMapSettings { get; private set; }

    /// How much the characters shine here.
    public float CoefCharacterSpecular = 1;
    /// Where the spectators' camera stands when it stands still.
    public Vector3 ObserveCameraPosition, ObserveCameraRotation;
    /// Lies under the local player's camera.
    public Template? WeaponLight;
    public string? MobilePostProcessingSettings;
    public Texture? LUTTexture;

    public void SetCurrent()
    {
        CurrentMapSettings = this;
        Material.SetGlobalTexture(LUT, LUTTexture);
    }
}
