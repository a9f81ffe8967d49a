using System.Numerics;

namespace Grimwall;

/// What a map looks like.
public sealed class MapSettings : Asset
{
    public float CoefCharacterSpecular = 1;
    public Vector3 ObserveCameraPosition, ObserveCameraRotation;
    /// Carried by the first-person weapon.
    public Template? WeaponLight;
    public Texture? LUTTexture;
}
