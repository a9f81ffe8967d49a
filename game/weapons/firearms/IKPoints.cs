namespace Grimwall;

/// Where the left hand holds a weapon.
public sealed class IKPoints
{
    public Node? LeftHandIKPoint;
    public Node? LeftHandIKPointWoman;
}
