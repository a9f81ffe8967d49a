namespace Engine;

/// A scene load in progress: read in the background, then activated between two frames.
public sealed class SceneLoad(string name)
{
    public string Name => name;
    /// 0 to 0.9 while the scene is read, 1 once it is active.
    public float Progress { get; internal set; }
    /// While false, the load waits at 0.9.
    public bool AllowActivation = true;
    public bool IsDone { get; internal set; }
    internal Task<Template?>? Reading;
}
