namespace Engine;

/// <summary>A scene load in progress: read in the background, then activated between two frames.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;

    /// <summary>0 to 0.9 while the scene is read, 1 once it is active.</summary>
    public float Progress { get; internal set; }

    /// <summary>While false, the load waits at 0.9.</summary>
    public bool AllowActivation = true;
    public bool IsDone { get; internal set; }
    internal Task<Template?>? Reading;
}
