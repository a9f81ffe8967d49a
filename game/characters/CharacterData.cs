namespace Grimwall;

/// A character's own settings.
public sealed class CharacterData : Asset;
