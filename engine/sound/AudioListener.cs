namespace Engine;

/// <summary>
/// The point from which sounds are heard. Of several listeners, the one enabled last is used. When all are disabled,
/// sounds are heard muffled from the last one's position.
/// </summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> On = [];
    internal static AudioListener? Last;
    internal static AudioListener? Current => On.Count > 0 ? On[^1] : null;

    protected override void OnEnable()
    {
        On.Add(this);
        Last = this;
    }

    protected override void OnDisable() => On.Remove(this);
}
