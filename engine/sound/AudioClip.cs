namespace Engine;

/// A sound. Its file is a recipe, which becomes samples once, on a thread of its own.
public sealed class AudioClip : Asset
{
    /// Seconds.
    public float Length = 1;

    internal short[]? Samples;
    internal int Channels => 1;
    /// Has it made ready; one that is about to be heard goes first.
    internal void Prepare(bool soon = false) { }
}
