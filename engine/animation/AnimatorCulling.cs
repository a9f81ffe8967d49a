using System.Numerics;

namespace Engine;

public enum AnimatorCulling
{
    /// Animates whether the figure is visible or not.
    Always,
    /// Skips posing while the figure is off screen; states and events still run.
    Completely,
}
