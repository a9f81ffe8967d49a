namespace CharacterPrefabSystem;

/// <summary>Holds the references to a body's meshes.</summary>
[Dormant("No figure needs a list of its meshes.")]
public sealed class BodyPartVisual : Component
{
    private MeshRenderer[] meshes = [];

    public void FindRefs() => meshes = [.. Node.GetAllBelow<MeshRenderer>(inactive: true)];
}
