namespace Grimwall;

/// <summary>Marks a method that other clients may call by name. The sender is Network.Caller.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute : Attribute
{
    /// <summary>The call builds models: its sender is charged as for an object.</summary>
    public bool Builds { get; init; }
}
