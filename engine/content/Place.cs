using System.Xml;

namespace Engine;

/// A position in a content file, for error messages.
internal readonly record struct Place(string File, int Line, int Column)
{
    public override string ToString() => $"{File}({Line},{Column})";
}
