/*
 * Describes how a text looks, and lets a plain string stand where a style is expected: the
 * implicit conversion and both parsing methods end in the same lookup by Name in Styles.All.Texts.
 */
namespace Engine;

/// <summary>A named text style: size, weight, spacing and colours.</summary>
public sealed class TextStyle : IParsable<TextStyle>
{
    public string Name = "";
    public float Size = 15;
    public float Spacing;
    public Weight Weight = Weight.Medium;
    public Color Color = Color.White;
    public Color Shadow;
    public bool Capitals;

    public static implicit operator TextStyle(string name) => Parse(name);

    public static TextStyle Parse(string name, IFormatProvider? format = null) =>
        Styles.Find(Styles.All.Texts, s => s.Name, name);

    /// <summary>
    /// A null name is looked up as an empty one, and the result is true whatever the lookup gave.
    /// </summary>
    public static bool TryParse(string? name, IFormatProvider? format, out TextStyle style)
    {
        style = Parse(name ?? "");
        return true;
    }
}
