using Engine;
using Grimwall;
using Xunit;

[assembly: AssemblyFixture(typeof(ShippedSettings))]

/// Loads what the game reads once and keeps for the whole run, before any test swaps the content folder.
/// Otherwise its values would depend on which test came first.
public sealed class ShippedSettings
{
    public ShippedSettings()
    {
        _ = GameSettings.Settings;
        _ = Configuration.Instance;
        _ = Texts.Has("label_yes");
    }
}
