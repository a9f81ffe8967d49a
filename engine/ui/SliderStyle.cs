namespace Engine;

/// <summary>A named slider style: a bar with an optional handle for dragging and optional segments.</summary>
public sealed class SliderStyle : IParsable<SliderStyle>
{
    public string Name = "";
    public Color Track = "#F6EFE02A";
    public Color Fill = Color.White;
    public float Height = 8;
    public float Thickness = 8;
    public float Handle;
    public float PartGap = 2;
    public float Cut;
    public int Parts;

    /// <summary>Whether the slider is drawn as an on/off switch.</summary>
    public bool IsSwitch;

    public static implicit operator SliderStyle(string name) => Parse(name);

    public static SliderStyle Parse(string name, IFormatProvider? format = null) =>
        Styles.Find(Styles.All.Sliders, s => s.Name, name);

    public static bool TryParse(string? name, IFormatProvider? format, out SliderStyle style)
    {
        style = Parse(name ?? "");
        return true;
    }
}
