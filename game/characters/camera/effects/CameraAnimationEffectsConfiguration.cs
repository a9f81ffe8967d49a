using System.Numerics;

namespace CharacterPrefabSystem;

/// The list of camera effects and their settings.
public sealed class CameraAnimationEffectsConfiguration : ConfigBase
{
    public CameraEffectBase[] effects = [];
}
