/*
 * Plays a fixed table of lines one after another: PlayScenes runs one Scene per entry, which sets
 * the text's key, fades it in and waits for the line's end. The end times are running sums in
 * _until, so OnStart must set it before it starts the routine.
 */
namespace Grimwall;

/// <summary>Shows the intro's subtitles.</summary>
public sealed class IntroSubtitles : Component
{
    private static readonly (string Key, float Seconds)[] Lines =
    [
        ("Intro_shot_1_text_1", 5),
        ("Intro_shot_1_text_2", 5),
        ("Intro_shot_2_text_1", 4),
        ("Intro_shot_2_text_2", 5),
        ("Intro_shot_3_text_1", 7),
        ("Intro_shot_3_text_2", 4),
        ("Intro_shot_4_text_1", 7),
        ("Intro_shot_4_text_2", 3),
        ("Intro_shot_5_text_1", 5),
        ("Intro_shot_5_text_2", 5),
        ("Intro_shot_6_text_1", 6),
        ("Intro_shot_6_text_2", 3),
        ("Intro_shot_7_text_1", 7),
        ("Intro_shot_7_text_2", 5),
        ("Intro_shot_8_text_1", 3),
        ("Intro_shot_8_text_2", 5),
        ("Intro_shot_9_text_1", 5),
        ("Intro_shot_9_text_2", 5),
    ];
    private const float APPEARS = 0.35f;

    [FromTemplate]
    private Label _text;

    /// <summary>
    /// When the current line ends. Counted from the intro's start, so that slow frames don't add drift.
    /// </summary>
    private double _until;

    protected override void OnStart()
    {
        _until = Clock.Time;
        StartRoutine(PlayScenes());
    }

    private IEnumerator PlayScenes()
    {
        foreach ((string key, float seconds) in Lines)
            yield return Scene(key, seconds);
    }

    private IEnumerator Scene(string localization, float time)
    {
        _text.Key = localization;
        _text.Alpha = 0;
        _text.FadeTo(1, APPEARS);
        // Adds to the planned end, not to the present time: from a start at 10 the first two lines
        // end at 15 and 20, even if the first wait is left at 15.03.
        _until += time;
        while (Clock.Time < _until)
            yield return null;
    }
}
