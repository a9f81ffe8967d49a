namespace Grimwall;

public enum AnisotropicFiltering { Disable = 0, Enable = 1, ForceEnable = 2 }

/// How much the scenes draw, from 0 to 3. The options decide it.
[Dormant("Only its static members are used.")]
public sealed class QualityEffectsController : Component
{
    public enum QualityLevel { Low = 0, Medium = 1, High = 2, VeryHigh = 3 }

    public static QualityLevel currentQualityLevel;
    public static AnisotropicFiltering AnisotropicFiltering { get; private set; }

    /// Else the dead just fall.
    public static bool IsRagdollCanWork => currentQualityLevel > QualityLevel.Low;

    public static AnisotropicFiltering GetDefaultAnisotropicFiltering() =>
        currentQualityLevel >= QualityLevel.High ? AnisotropicFiltering.Enable : AnisotropicFiltering.Disable;

    public static void OnSceneLoaded(bool isBattle) => AnisotropicFiltering = isBattle ? GetDefaultAnisotropicFiltering() : AnisotropicFiltering.ForceEnable;

    public static void SetSightBlur(bool state) { }
}
