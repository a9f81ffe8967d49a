namespace Grimwall;

/// <summary>Not built yet: in-app purchases. Start-up only marks the store as ready to initialise.</summary>
public static class EnginePurchaser
{
    public static bool readyToInitialize;
}
