using System.Collections;

namespace Grimwall;

/// Marks a method that a UI template calls, not code.
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallFromUI : Attribute;
