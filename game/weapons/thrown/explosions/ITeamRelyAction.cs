namespace Grimwall;

/// <summary>An explosion's effect that needs to know the thrower's team beforehand.</summary>
public interface ITeamRelyAction
{
    void SetOwnerView(VirtualPlayer? owner);
}
