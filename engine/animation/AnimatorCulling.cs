namespace Engine;

public enum AnimatorCulling
{
    /// <summary>Animates whether the figure is visible or not.</summary>
    Always,

    /// <summary>Skips posing while the figure is off screen; states and events still run.</summary>
    Completely,
}
