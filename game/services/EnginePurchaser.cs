namespace Grimwall;

/// The store. It waits until start-up lets it begin.
public static class EnginePurchaser
{
    public static bool readyToInitialize;
}
