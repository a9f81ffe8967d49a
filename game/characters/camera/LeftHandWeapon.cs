/*
 * Copies the weapon point's position and rotation onto this node in each late frame while that
 * point is alive and active in the scene; otherwise the node stays where it was last put.
 */
namespace CharacterPrefabSystem;

/// <summary>Keeps the second weapon of a pair at the left hand.</summary>
[Dormant("No figure carries a second weapon in its left hand.")]
public sealed class LeftHandWeapon : Component
{
    [FromTemplate]
    private Node? _leftWeaponPoint;
    public Node? LeftWeaponPoint
    {
        set => _leftWeaponPoint = value;
    }

    /// <summary>
    /// A point set before the start is kept, and the search by name only fills a gap.
    /// </summary>
    protected override void OnStart() => _leftWeaponPoint ??= PropManager.FindTransform(Node.Root, "WeaponPointLeft");

    protected override void OnLateFrame()
    {
        if (_leftWeaponPoint.Alive() is { ActiveInScene: true } point)
        {
            Node.Position = point.Position;
            Node.Rotation = point.Rotation;
        }
    }
}
