namespace Engine;

/// <summary>Base class of nodes and components. A destroyed entity compares equal to null.</summary>
public abstract class Entity
{
    internal bool Destroyed;

    public static bool operator ==(Entity? a, Entity? b) =>
        ReferenceEquals(a, b) || ((a is null || a.Destroyed) && (b is null || b.Destroyed));

    public static bool operator !=(Entity? a, Entity? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
