using System.Reflection;

namespace Grimwall;

/// Base of the components of a networked object.
public abstract class NetworkComponent : Component
{
    public NetworkView NetworkView => field ??= Node.GetAbove<NetworkView>()!;
}
