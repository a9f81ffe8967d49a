namespace CharacterPrefabSystem;

/// <summary>The abilities of a kind of character. An ability's index identifies it over the network.</summary>
public sealed class AbilitiesSetup : Asset
{
    public AbilitiesBase[] _abilities = [];
}
