/*
 * Fills the protected preferences with default options for keys that aren't there yet. OnWake goes
 * through the list, skips stored keys, so a player's choice survives, and parses the text by its
 * type. OptionController.GetPrefs reads the same keys, so both must agree on name and type.
 */
using System.Globalization;

namespace Grimwall;

public enum PrefsType
{
    BOOL = 0,
    FLOAT = 1,
    INT = 2,
}

/// <summary>An option's preference key, type and default value.</summary>
public sealed record DefaultOptionController(string prefsKey, PrefsType prefsType, string prefsValue);

/// <summary>Writes the options that are missing, before anything reads them.</summary>
public sealed class DefaultOptionsController : Component
{
    // with mouse and keyboard everybody aims and fires himself
    private readonly List<DefaultOptionController> _prefs =
    [
        new("Resolution", PrefsType.INT, "2"),
        new("Sensitivity", PrefsType.FLOAT, "0.5"),
        new("SensitivityScope", PrefsType.FLOAT, "0.4"),
        new("SoundsF", PrefsType.FLOAT, "1"),
        new("AutoFire", PrefsType.BOOL, "False"),
        new("Vibrate", PrefsType.BOOL, "False"),
        new("HideJoystick", PrefsType.BOOL, "True"),
        new("AudioChat", PrefsType.BOOL, "True"),
        new("SettingsMusic", PrefsType.BOOL, "True"),
        new("AutoAim", PrefsType.BOOL, "False"),
        new("GlobalChat", PrefsType.INT, "1"),
        new("EcoBattary", PrefsType.BOOL, "False"),
    ];

    protected override void OnWake()
    {
        PreferenceStore store = Preferences.Protected;
        // EffectsQuality must stay out of the list: OptionController takes its absence as the sign
        // to choose a level from the machine's memory.
        foreach ((string key, PrefsType type, string value) in _prefs)
        {
            if (store.Has(key))
                continue;
            // Numbers are parsed with the invariant culture, because one that writes decimals with
            // a comma could read 0.5 as 5.
            if (type == PrefsType.BOOL)
                store.Set(key, bool.Parse(value));
            else if (type == PrefsType.FLOAT)
                store.Set(key, float.Parse(value, CultureInfo.InvariantCulture));
            else
                store.Set(key, int.Parse(value, CultureInfo.InvariantCulture));
        }
    }
}
