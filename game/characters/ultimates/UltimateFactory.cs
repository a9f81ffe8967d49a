using Equipment.Items;

namespace Logic.Ulta;

/// Makes what belongs to a character's ability. None has one yet.
public sealed class UltimateFactory
{
    /// What he holds for it.
    public Item? CreateUltaEquipment(PlayerController player) => null;
}
