namespace Engine;

/// <summary>A position in a content file, for error messages.</summary>
internal readonly record struct Place(string File, int Line, int Column)
{
    public override string ToString() => $"{File}({Line},{Column})";
}
