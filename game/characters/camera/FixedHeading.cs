namespace CharacterPrefabSystem;

/// <summary>Keeps the camera's parent node from turning with the body, because the body follows the camera.</summary>
public sealed class FixedHeading : Component
{
    [FromTemplate]
    private Node _node;

    protected override void OnFrame() => _node.Rotation = Quaternion.Identity;

    protected override void OnLateFrame() => _node.Rotation = Quaternion.Identity;
}
