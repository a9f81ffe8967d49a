using System.Numerics;

namespace CharacterPrefabSystem;

/// A camera effect that adds an offset to the view in every frame.
public interface ICameraEffectUpdated
{
    bool IsWorking { get; }
    TransformValues UpdateValues(TransformValues values);
}
