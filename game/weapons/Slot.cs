namespace Equipment;

/// What a character can have in hand. A catalog weapon's slot type counts alike.
public enum Slot : byte { Primary = 1, Secondary = 2, Melee = 3, Ulta = 4, Medkit = 5, Grenade = 6 }
