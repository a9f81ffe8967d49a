/*
 * Draws one index on start and sets each figure active or inactive by it; an empty list leaves
 * nothing to do.
 */
namespace CharacterPrefabSystem;

/// <summary>Shows one of several figures.</summary>
[Dormant("No scene shows a figure chosen at random.")]
public sealed class RandomCharacter : Component
{
    [FromTemplate]
    private Node[] _characters = [];

    protected override void OnStart()
    {
        int chosen = Dice.Shared.Next(_characters.Length);
        for (int i = 0; i < _characters.Length; i++)
            _characters[i].Active = i == chosen;
    }
}
