using System.Numerics;

namespace Engine;

/// A component that can prepare slow resources before its template is instantiated.
public interface IPreloads
{
    /// Prepares the resources. Called on any thread, on a temporary instance without a node.
    void Preload();
}
