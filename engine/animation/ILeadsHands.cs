namespace Engine;

/// <summary>
/// A component on an animator's node that sets the IK goals of hands and head, once per animated frame.
/// </summary>
public interface ILeadsHands
{
    void OnLeadHands();
}
