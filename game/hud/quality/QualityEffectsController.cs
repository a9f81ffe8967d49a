namespace Grimwall;

public enum AnisotropicFiltering
{
    Disable = 0,
    Enable = 1,
    ForceEnable = 2,
}

/// <summary>Holds the graphics quality level (0 to 3) chosen in the options.</summary>
[Dormant("Only its static members are used.")]
public sealed class QualityEffectsController : Component
{
    public enum QualityLevel
    {
        Low = 0,
        Medium = 1,
        High = 2,
        VeryHigh = 3,
    }

    public static QualityLevel currentQualityLevel;
    public static AnisotropicFiltering AnisotropicFiltering { get; private set; }

    /// <summary>Whether deaths use ragdolls; on low quality they don't.</summary>
    public static bool IsRagdollCanWork => currentQualityLevel > QualityLevel.Low;

    public static AnisotropicFiltering GetDefaultAnisotropicFiltering() =>
        currentQualityLevel >= QualityLevel.High ? AnisotropicFiltering.Enable : AnisotropicFiltering.Disable;

    public static void OnSceneLoaded(bool isBattle) =>
        AnisotropicFiltering = isBattle ? GetDefaultAnisotropicFiltering() : AnisotropicFiltering.ForceEnable;

    /// <summary>Called when the scope is raised or lowered; does nothing on purpose.</summary>
    public static void SetSightBlur(bool state) { }
}
