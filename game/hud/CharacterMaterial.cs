namespace Grimwall;

/// A part of a character whose material changes.
public class CharacterMaterial : Component;
