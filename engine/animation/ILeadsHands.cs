using System.Numerics;

namespace Engine;

/// A component on an animator's node that sets the IK goals of hands and head, once per animated frame.
public interface ILeadsHands
{
    void OnLeadHands();
}
