namespace Engine;

/// Typed data in a file, shared by all who load it.
public abstract class Asset
{
    public string Name { get; internal set; } = "";
    public virtual Asset Clone() => (Asset)MemberwiseClone();
}

/// Anything by its path: loaded bundles first, then the folder content/. The same path gives the same object.
/// From any thread.
public static class Content
{
    /// None when there is nothing of that kind at the path.
    public static T? Load<T>(string path) where T : class => null;
    public static bool Exists<T>(string path) where T : class => false;
}
