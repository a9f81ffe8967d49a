namespace Grimwall;

/// <summary>Marks a method that other clients may call by name. The sender is Network.Caller.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute : Attribute;
