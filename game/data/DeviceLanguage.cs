/*
 * Maps a culture to the game's language list by the first word of its English name, with special
 * cases where that word isn't enough.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>The language of the player's operating system.</summary>
public static class DeviceLanguage
{
    /// <summary>
    /// Read once, so a later culture change goes unnoticed.
    /// </summary>
    public static EngineLanguages Current { get; } = Of(CultureInfo.CurrentUICulture);

    public static EngineLanguages Of(CultureInfo culture)
    {
        // Stops at the first neutral culture, which keeps the script: zh-TW becomes zh-Hant, not
        // zh.
        while (!culture.IsNeutralCulture && culture.Parent.Name != "")
            culture = culture.Parent;
        string name = culture.EnglishName.Split(' ')[0];
        return name switch
        {
            "Chinese" => culture.Name.Contains("Hant")
                ? EngineLanguages.ChineseTraditional
                : EngineLanguages.ChineseSimplified,
            "Hungarian" => EngineLanguages.Hugarian,
            "Croatian" or "Serbian" or "Bosnian" => EngineLanguages.SerboCroatian,
            _ => Enum.TryParse(name, out EngineLanguages language) ? language : EngineLanguages.Unknown,
        };
    }
}
