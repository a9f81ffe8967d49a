namespace Grimwall;

/// <summary>Base of the components of a networked object.</summary>
public abstract class NetworkComponent : Component
{
    public NetworkView NetworkView => field ??= Node.GetAbove<NetworkView>()!;
}
