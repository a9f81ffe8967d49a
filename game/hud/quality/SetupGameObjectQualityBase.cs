using Level = Grimwall.QualityEffectsController.QualityLevel;

namespace Grimwall;

/// <summary>Base of components that adapt their object to the quality level each time it is enabled.</summary>
public abstract class SetupGameObjectQualityBase : Component
{
    protected static Level Current => QualityEffectsController.currentQualityLevel;

    protected override void OnEnable() { }
}
