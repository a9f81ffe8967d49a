namespace CharacterPrefabSystem;

/// <summary>Finds the characters within a sphere, without allocating.</summary>
public sealed class CharacterFinder
{
    private const int _playersLayers = 1 << GameLayers.Bot | 1 << GameLayers.Player | 1 << GameLayers.LocalPlayer;

    private readonly Collider[] _taggedColliders = new Collider[DamageColliders.FULL_ROOM];
    private readonly List<PlayerController> _taggedPlayers = [];

    /// <summary>The living characters, each once. The list is valid until the next call.</summary>
    public List<PlayerController> FindLiving(Vector3 centre, float radius)
    {
        _taggedPlayers.Clear();
        int count = Physics.OverlapSphere(centre, radius, _taggedColliders, _playersLayers);
        for (int i = 0; i < count; i++)
        {
            PlayerController? character = _taggedColliders[i].Node.Root.Get<PlayerController>();
            if (character is { IsDead: false } && !_taggedPlayers.Contains(character))
                _taggedPlayers.Add(character);
        }
        Array.Clear(_taggedColliders, 0, count);
        return _taggedPlayers;
    }
}
