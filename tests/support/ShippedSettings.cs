using Xunit;

[assembly: AssemblyFixture(typeof(ShippedSettings))]

/// <summary>
/// Loads what the game reads once and keeps for the whole run, before any test swaps the content folder. Otherwise its
/// values would depend on which test came first.
/// </summary>
public sealed class ShippedSettings
{
    public ShippedSettings()
    {
        _ = GameSettings.Settings;
        _ = Configuration.Instance;
        _ = Texts.Has("label_yes");
    }
}
