using System.Numerics;

namespace CharacterPrefabSystem;

/// A character's own settings.
public sealed class CharacterData : Asset
{
    /// How he holds his arms in the shop.
    public Vector3 LeftArmPositionShop, RightArmPositionShop;
}
