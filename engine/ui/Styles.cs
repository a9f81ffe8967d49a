/*
 * Holds the named styles and the palette for the controls, and falls back to an instance with
 * default colours and empty lists when loading gives null, in which case Find throws for any name.
 */
namespace Engine;

/// <summary>All UI styles and the palette, loaded from content/UI/Styles.xml.</summary>
public sealed class Styles : Asset
{
    public List<TextStyle> Texts = [];
    public List<PlateStyle> Plates = [];
    public List<ButtonStyle> Buttons = [];
    public List<SliderStyle> Sliders = [];
    public Color Accent = "#FFC931";
    public Color Ink = "#10181D";
    public Color Paper = "#F6EFE0";
    public Color Muted = "#A9B4B3";

    private static readonly Styles None = new();
    public static Styles All => Content.Load<Styles>("UI/Styles") ?? None;

    /// <summary>
    /// Names must match exactly, including case; among duplicates the first wins.
    /// </summary>
    internal static T Find<T>(List<T> styles, Func<T, string> nameOf, string name) =>
        styles.Find(s => nameOf(s) == name)
        ?? throw new FormatException(
            $"there is no {typeof(T).Name} \"{name}\"{TypeRegistry.Nearest(name, styles.Select(nameOf))}"
        );
}
