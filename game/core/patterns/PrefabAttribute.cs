namespace Grimwall;

/// <summary>The template that a component singleton comes from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PrefabAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
