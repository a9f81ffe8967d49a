using System.Numerics;

namespace Grimwall;

/// An explosion's effect that needs to know the thrower's team beforehand.
public interface ITeamRelyAction
{
    void SetOwnerView(VirtualPlayer? owner);
}
