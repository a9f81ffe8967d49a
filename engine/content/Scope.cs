namespace Engine;

/// <summary>The scope of one template file's node names. A file that inserts another sees the names of both.</summary>
internal sealed class Scope(Scope? outer)
{
    public readonly Scope? Outer = outer;

    public bool IsWithin(Scope other) => Outer is not null && (Outer == other || Outer.IsWithin(other));
}
