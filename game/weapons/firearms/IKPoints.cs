namespace Grimwall;

/// <summary>Where the left hand holds a weapon.</summary>
public sealed class IKPoints
{
    public Node? LeftHandIKPoint;
    public Node? LeftHandIKPointWoman;
}
