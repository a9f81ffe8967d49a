using System.Numerics;

namespace CharacterPrefabSystem;

/// The display settings of one character.
public sealed class CharacterData : Asset
{
    /// How he holds his arms in the shop.
    public Vector3 LeftArmPositionShop;
    public Vector3 RightArmPositionShop;
    /// The light behind him in the menus.
    public Color Accent = "#F2A81F";
}
