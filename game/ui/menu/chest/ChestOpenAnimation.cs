/*
 * Drives the chest's opening from the clip that starts whenever the component is enabled. The
 * clip's calls play sounds and particles and recolour the glows, and Opened makes the window list
 * the rewards, so these methods must keep the names the clip calls.
 */
namespace Grimwall;

/// <summary>A glow and the colours through which it passes when the chest opens.</summary>
public sealed class FlareData
{
    public Decal Flare;
    public Color StartColor;
    public Color MidleColor;
    public Color FinishColor;
}

/// <summary>Plays the chest's clip, which calls <c>FallDown</c>, <c>Open</c> and <c>Opened</c>.</summary>
public sealed class ChestOpenAnimation : Component
{
    private const string CLIP = "open";
    private const float FLASH = 0.15f;
    private const float AFTERGLOW = 1;

    [FromTemplate]
    private List<Particles> _fallDownParticles = [];

    [FromTemplate]
    private List<Particles> _openParticles = [];

    [FromTemplate]
    private FlareData[] _flare = [];

    [FromTemplate]
    private ChestOpenedWindow _mainWindow;

    protected override void OnEnable()
    {
        // The last opening left the glows in their final colour; put them back before the clip
        // plays again.
        foreach (FlareData data in _flare)
            data.Flare.Color = data.StartColor;
        ClipPlayer player = Get<ClipPlayer>()!;
        player.Stop();
        player.Play(CLIP);
    }

    public void FallDown()
    {
        UiSystem.PlaySound("Thud");
        foreach (Particles particles in _fallDownParticles)
            particles.Play();
    }

    public void Open()
    {
        UiSystem.PlaySound("Reward");
        foreach (Particles particles in _openParticles)
            particles.Play();
        foreach (FlareData data in _flare)
        {
            void Paint(Color color) => data.Flare.Color = color;
            // Fade is handed to the flash as a callback: 0.15 from StartColor to MidleColor, then
            // 1 more to FinishColor. Its colour argument goes unused, as both ends of the second
            // tween are fixed.
            void Fade(Color _) => this.TweenColor(0, AFTERGLOW, data.MidleColor, data.FinishColor, smooth: true, Paint);
            this.TweenColor(0, FLASH, data.StartColor, data.MidleColor, smooth: false, Paint, Fade);
        }
    }

    public void Opened() => _mainWindow.ShowRewards();
}
