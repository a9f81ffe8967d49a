namespace CharacterPrefabSystem;

/// <summary>A camera effect that adds an offset to the view in every frame.</summary>
public interface ICameraEffectUpdated
{
    bool IsWorking { get; }
    TransformValues UpdateValues(TransformValues values);
}
