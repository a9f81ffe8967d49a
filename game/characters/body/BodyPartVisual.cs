namespace CharacterPrefabSystem;

/// Holds the references to a body's meshes.
[Dormant("No figure needs a list of its meshes.")]
public sealed class BodyPartVisual : Component
{
    private MeshRenderer[] meshes = [];

    public void FindRefs() => meshes = [.. Node.GetAllBelow<MeshRenderer>(inactive: true)];
}
