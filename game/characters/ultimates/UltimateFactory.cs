using Equipment.Items;

namespace Logic.Ulta;

/// <summary>Not built yet: creates the parts of a character's ultimate.</summary>
public sealed class UltimateFactory
{
    /// <summary>Not built yet: the item held for the ultimate. Always null.</summary>
    public Item? CreateUltaEquipment(PlayerController player) => null;
}
