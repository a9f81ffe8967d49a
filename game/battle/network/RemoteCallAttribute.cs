using System.Reflection;

namespace Grimwall;

/// Marks a method that other clients may call by name. The sender is Network.Caller.
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute : Attribute;
