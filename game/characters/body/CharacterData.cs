namespace CharacterPrefabSystem;

/// <summary>The display settings of one character.</summary>
public sealed class CharacterData : Asset
{
    /// <summary>How he holds his arms in the shop.</summary>
    public Vector3 LeftArmPositionShop;
    public Vector3 RightArmPositionShop;

    /// <summary>The light behind him in the menus.</summary>
    public Color Accent = "#F2A81F";

    /// <summary>The bright colour on his figure, which his ability's slot takes.</summary>
    public Color AbilityColor = "#FFC931";
}
