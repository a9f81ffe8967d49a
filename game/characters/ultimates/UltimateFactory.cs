using Equipment.Items;

namespace Logic.Ulta;

/// Not built yet: creates the parts of a character's ultimate.
public sealed class UltimateFactory
{
    /// Not built yet: the item held for the ultimate. Always null.
    public Item? CreateUltaEquipment(PlayerController player) => null;
}
