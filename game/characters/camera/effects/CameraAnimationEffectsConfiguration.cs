namespace CharacterPrefabSystem;

/// <summary>The list of camera effects and their settings.</summary>
public sealed class CameraAnimationEffectsConfiguration : ConfigBase
{
    public CameraEffectBase[] effects = [];
}
