using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// Base class of nodes and components. A destroyed entity compares equal to null.
public abstract class Entity
{
    internal bool Destroyed;

    public static bool operator ==(Entity? a, Entity? b) =>
        ReferenceEquals(a, b) || ((a is null || a.Destroyed) && (b is null || b.Destroyed));
    public static bool operator !=(Entity? a, Entity? b) => !(a == b);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class EntityExtensions
{
    /// The entity, or null once it is destroyed. For `?.`, `??` and patterns, which bypass the `==` operator.
    public static T? Alive<T>(this T? entity) where T : Entity => entity is { Destroyed: false } ? entity : null;
    public static bool IsAlive([NotNullWhen(true)] this Entity? entity) => entity is { Destroyed: false };
}
