namespace Engine;

/// <summary>A component that can prepare slow resources before its template is instantiated.</summary>
public interface IPreloads
{
    /// <summary>Prepares the resources. Called on any thread, on a temporary instance without a node.</summary>
    void Preload();
}
