/*
 * Holds the colours, outline and corner cuts that Panel.Style copies into a panel, and finds a
 * style by name among Styles.All.Plates, so that code can assign a plain string where a style is
 * expected.
 */
namespace Engine;

/// <summary>A named background style for a card, a button or a window.</summary>
public sealed class PlateStyle : IParsable<PlateStyle>
{
    public string Name = "";
    public Color Color = Color.White;
    public Color Line;
    public Color? Bottom;
    public float Cut;
    public float LineWidth = 1;
    public bool CutBoth;

    public static implicit operator PlateStyle(string name) => Parse(name);

    public static PlateStyle Parse(string name, IFormatProvider? format = null) =>
        Styles.Find(Styles.All.Plates, s => s.Name, name);

    public static bool TryParse(string? name, IFormatProvider? format, out PlateStyle style)
    {
        style = Parse(name ?? "");
        return true;
    }
}
