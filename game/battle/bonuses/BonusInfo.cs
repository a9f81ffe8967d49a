namespace Grimwall;

/// <summary>Describes a pickup, so that every client can create the same one.</summary>
public class BonusInfo
{
    /// <summary>Null for an ammunition box.</summary>
    public MainWeaponData? WeaponData { get; init; }
    public BonusType Type { get; init; }

    /// <summary>When the pickup expires, by the room's clock.</summary>
    public double DeathTime { get; init; }
    public float X { get; init; }
    public float Y { get; init; }
    public float Z { get; init; }
    public int Id { get; init; }
    public Vector3 Position => new(X, Y, Z);

    internal BonusInfo() { }

    public BonusInfo(MainWeaponData? weaponData, Vector3 position, BonusType type, float lifetime, int id)
    {
        WeaponData = weaponData;
        Type = type;
        Id = id;
        X = position.X;
        Y = position.Y;
        Z = position.Z;
        DeathTime = Network.Client.Time + lifetime;
    }
}
