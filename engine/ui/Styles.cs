namespace Engine;

/// A named text style: size, weight, spacing and colours.
public sealed class TextStyle : IParsable<TextStyle>
{
    public string Name = "";
    public float Size = 15, Spacing;
    public Weight Weight = Weight.Medium;
    public Color Color = Color.White, Shadow;
    public bool Capitals;

    public static implicit operator TextStyle(string name) => Parse(name);
    public static TextStyle Parse(string name, IFormatProvider? format = null) => Styles.Find(Styles.All.Texts, s => s.Name, name);
    public static bool TryParse(string? name, IFormatProvider? format, out TextStyle style) { style = Parse(name ?? ""); return true; }
}

/// A named background style for a card, a button or a window.
public sealed class PlateStyle : IParsable<PlateStyle>
{
    public string Name = "";
    public Color Color = Color.White, Line;
    public Color? Bottom;
    public float Cut, LineWidth = 1;
    public bool CutBoth;

    public static implicit operator PlateStyle(string name) => Parse(name);
    public static PlateStyle Parse(string name, IFormatProvider? format = null) => Styles.Find(Styles.All.Plates, s => s.Name, name);
    public static bool TryParse(string? name, IFormatProvider? format, out PlateStyle style) { style = Parse(name ?? ""); return true; }
}

/// A named button style: plate and text, with an optional second look for `Button.Chosen`.
/// The hover, pressed and disabled looks are derived from it.
public sealed class ButtonStyle : IParsable<ButtonStyle>
{
    public string Name = "", Plate = "", ChosenPlate = "", Text = "";
    public Color Color = Color.White, ChosenColor = Color.Black;
    public float Height = 44, Padding = 20, Icon = 22, Gap = 10;
    public Anchor Align = Anchor.Center;
    /// Whether this is a default button, which Enter presses while no control shows the focus.
    public bool LeadsOn;

    private PlateStyle? _plate, _chosenPlate;
    private TextStyle? _text;
    internal PlateStyle PlateFor(bool chosen) => chosen && ChosenPlate != "" ? _chosenPlate ??= PlateStyle.Parse(ChosenPlate) : _plate ??= Plate == "" ? new PlateStyle { Color = Engine.Color.Clear } : PlateStyle.Parse(Plate);
    internal TextStyle Letters => _text ??= Text == "" ? new TextStyle() : TextStyle.Parse(Text);

    public static implicit operator ButtonStyle(string name) => Parse(name);
    public static ButtonStyle Parse(string name, IFormatProvider? format = null) => Styles.Find(Styles.All.Buttons, s => s.Name, name);
    public static bool TryParse(string? name, IFormatProvider? format, out ButtonStyle style) { style = Parse(name ?? ""); return true; }
}

/// A named slider style: a bar with an optional handle for dragging and optional segments.
public sealed class SliderStyle : IParsable<SliderStyle>
{
    public string Name = "";
    public Color Track = "#F6EFE02A", Fill = Color.White;
    public float Height = 8, Thickness = 8, Handle, PartGap = 2, Cut;
    public int Parts;
    /// Whether the slider is drawn as an on/off switch.
    public bool IsSwitch;

    public static implicit operator SliderStyle(string name) => Parse(name);
    public static SliderStyle Parse(string name, IFormatProvider? format = null) => Styles.Find(Styles.All.Sliders, s => s.Name, name);
    public static bool TryParse(string? name, IFormatProvider? format, out SliderStyle style) { style = Parse(name ?? ""); return true; }
}

/// All UI styles and the palette, loaded from content/UI/Styles.xml.
public sealed class Styles : Asset
{
    public List<TextStyle> Texts = [];
    public List<PlateStyle> Plates = [];
    public List<ButtonStyle> Buttons = [];
    public List<SliderStyle> Sliders = [];
    public Color Accent = "#FFC931", Ink = "#10181D", Paper = "#F6EFE0", Muted = "#A9B4B3";

    private static readonly Styles None = new();
    public static Styles All => Content.Load<Styles>("UI/Styles") ?? None;

    internal static T Find<T>(List<T> styles, Func<T, string> nameOf, string name) =>
        styles.Find(s => nameOf(s) == name) ?? throw new FormatException($"there is no {typeof(T).Name} \"{name}\"{TypeRegistry.Nearest(name, styles.Select(nameOf))}");
}
