namespace Engine;

/// <summary>
/// A named button style: plate and text, with an optional second look for <c>Button.Chosen</c>. The hover, pressed and
/// disabled looks are derived from it.
/// </summary>
public sealed class ButtonStyle : IParsable<ButtonStyle>
{
    public string Name = "";
    public string Plate = "";
    public string ChosenPlate = "";
    public string Text = "";
    public Color Color = Color.White;
    public Color ChosenColor = Color.Black;
    public float Height = 44;
    public float Padding = 20;
    public float Icon = 22;
    public float Gap = 10;
    public Anchor Align = Anchor.Center;

    /// <summary>Whether this is a default button, which Enter presses while no control shows the focus.</summary>
    public bool LeadsOn;

    private PlateStyle? _plate;
    private PlateStyle? _chosenPlate;
    private TextStyle? _text;

    internal PlateStyle PlateFor(bool chosen) =>
        chosen && ChosenPlate != ""
            ? _chosenPlate ??= PlateStyle.Parse(ChosenPlate)
            : _plate ??= Plate == "" ? new PlateStyle { Color = Engine.Color.Clear } : PlateStyle.Parse(Plate);

    internal TextStyle Letters => _text ??= Text == "" ? new TextStyle() : TextStyle.Parse(Text);

    public static implicit operator ButtonStyle(string name) => Parse(name);

    public static ButtonStyle Parse(string name, IFormatProvider? format = null) =>
        Styles.Find(Styles.All.Buttons, s => s.Name, name);

    public static bool TryParse(string? name, IFormatProvider? format, out ButtonStyle style)
    {
        style = Parse(name ?? "");
        return true;
    }
}
