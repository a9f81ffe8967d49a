/*
 * Checks how the option controllers pick, keep and announce settings. Start builds a fresh node
 * with both controllers and runs a frame; calling it again stands for another launch, because the
 * preferences outlive the node. Those preferences are shared state, so the keys are deleted before
 * and after each test.
 */
using Xunit;

namespace Tests.Startup;

public sealed class OptionsTests : IDisposable
{
    private static readonly string[] Keys =
    [
        "EffectsQuality",
        "LimitedEffectsQuality",
        "Sensitivity",
        "Resolution",
        "SoundsF",
    ];

    public OptionsTests()
    {
        Tasks.Enter();
        Forget();
    }

    public void Dispose()
    {
        Forget();
        // These values are static and would carry over into whichever test runs next in the
        // process.
        Screen.RenderScale = 1;
        Screen.Quality = 3;
        Texts.Language = "English";
    }

    private static void Forget()
    {
        foreach (string key in Keys)
            Preferences.Protected.Delete(key);
        Preferences.Plain.Delete("Language");
    }

    private static OptionController Start()
    {
        var app = new Node("app");
        app.Add<DefaultOptionsController>();
        OptionController options = app.Add<OptionController>();
        Loop.Frame(0.02f);
        return options;
    }

    [Theory]
    [InlineData(3000, 2)]
    [InlineData(900, 0)]
    [InlineData(8000, 3)]
    public void MemoryDecidesTheFirstQuality(int megabytes, int level) =>
        Assert.Equal(level, OptionController.QualityFor(megabytes));

    [Fact]
    public void DefaultsFillOnlyWhatIsMissing()
    {
        // With Sensitivity alone stored, the other three values must come from the defaults.
        Preferences.Protected.Set("Sensitivity", 0.9f);
        OptionController options = Start();
        Assert.Equal(
            (0.9f, 1f, false, false),
            (options.Sensitivity, options.soundsF, options.AutoShooting, options.autoAim)
        );
        options.Sensitivity = 0.3f;
        options.SetPrefs();
        Assert.Equal(0.3f, Start().Sensitivity);
    }

    [Theory]
    [InlineData(0, 787, 442)]
    [InlineData(1, 1344, 756)]
    [InlineData(2, 1920, 1080)]
    public void TheWorldShrinksOnceNotAtEveryStart(int resolution, int width, int height)
    {
        Preferences.Protected.Set("Resolution", resolution);
        // Two starts show whether the scale is set or multiplied again: at resolution 1 the factor
        // 0.7 gives 1344 by 756, while 0.7 * 0.7 would give 940 by 529.
        Start();
        Start();
        Assert.Equal((width, height), ((int)(1920 * Screen.RenderScale), (int)(1080 * Screen.RenderScale)));
    }

    [Fact]
    public void AChosenQualityStaysAndIsTold()
    {
        Start();
        // Read before the change, so the last comparison shows that choosing level 0 leaves the
        // limit alone, even after another start.
        int limit = OptionController.LimitedEffectsQuality,
            heard = -1;
        void RecordChange(int level) => heard = level;
        Events.OnChangeEffectsQuality += RecordChange;
        OptionController.ApplyQuality(0);
        Assert.Equal((0, false), (heard, QualityEffectsController.IsRagdollCanWork));
        Assert.Equal((0, limit), (Start().EffectsQuality, OptionController.LimitedEffectsQuality));
        Events.OnChangeEffectsQuality -= RecordChange;
    }
}
