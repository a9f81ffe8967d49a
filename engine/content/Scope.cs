using System.Xml;

namespace Engine;

/// The scope of one template file's node names. A file that inserts another sees the names of both.
internal sealed class Scope(Scope? outer)
{
    public readonly Scope? Outer = outer;
}
