using System.Collections;
using System.Numerics;

namespace Grimwall;

public sealed class MeleeData
{
    public short ID;
    public float Damage;

    /// Everybody has the same knife; its harm grows with his own health.
    public static MeleeData GetData(int id, float maxHealth) => new() { ID = 1, Damage = maxHealth * 0.6f };
}
