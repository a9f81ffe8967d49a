namespace Grimwall;

/// The template that a component singleton comes from.
[AttributeUsage(AttributeTargets.Class)]
public sealed class PrefabAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
