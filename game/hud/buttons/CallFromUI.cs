namespace Grimwall;

/// <summary>Marks a method that a UI template calls, not code.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallFromUI : Attribute;
