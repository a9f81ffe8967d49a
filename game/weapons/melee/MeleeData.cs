namespace Grimwall;

public sealed class MeleeData
{
    public short ID;
    public float Damage;

    /// <summary>Everybody has the same knife; its harm grows with his own health.</summary>
    public static MeleeData GetData(int id, float maxHealth) => new() { ID = 1, Damage = maxHealth * 0.6f };
}
