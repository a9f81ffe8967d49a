/*
 * Writes the slider's value into a label on waking and at each change, so 0.256 reads "26 %".
 */
namespace Grimwall;

/// <summary>Shows a slider's value as a percentage.</summary>
public sealed class SliderPercent : Component
{
    [FromTemplate]
    private Label _percent;

    protected override void OnWake()
    {
        Slider slider = Get<Slider>()!;
        slider.Changed += Show;
        Show(slider.Value);
    }

    private void Show(float value) => _percent.Text = $"{value * 100:0} %";
}
