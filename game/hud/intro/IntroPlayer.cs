using System.Collections;

namespace Grimwall;

/// Plays the intro cinematic for a new player, then starts his first battle.
public sealed class IntroPlayer : Component
{
    private Film _source;
    private Node _cinematic, _skipButton;
    private bool _isOver;

    protected override void OnStart()
    {
        _source.Prepared += OnPrepareComplete;
        _source.Prepare();
    }
    protected override void OnDestroy()
    {
        _source.Prepared -= OnPrepareComplete;
        _source.Finished -= OnClipFinish;
    }
    public void OnPrepareComplete(Film film)
    {
        film.Finished += OnClipFinish;
        film.Play();
    }
    public void OnClipFinish(Film film) => OnFinish(false);
    public void OnSkipClick()
    {
        _skipButton.Active = false;
        OnFinish(true);
    }

    public void OnFinish(bool skipped)
    {
        if (_isOver) return;
        _isOver = true;
        StopAllRoutines();
        _cinematic.Active = false;
        _source.Node.Active = false;
        if (!skipped) AnalyticsManager.LogEvent("PromoDone");
        BattleStarter.StartRandomBattle();
    }
}

/// The intro's skip button.
public sealed class SkipCinematic : Component
{
    private const string WATCH_FROM_SETTINGS = "WatchFromSettings";
    private IntroPlayer _loader;

    public void OnSkipClick()
    {
        if (Preferences.Plain.GetInt(WATCH_FROM_SETTINGS) == 1) Preferences.Plain.Set(WATCH_FROM_SETTINGS, 0);
        else AnalyticsManager.LogEvent("PromoSkip");
        _loader.OnFinish(true);
        Node.Active = false;
    }
}

/// Shows the intro's subtitles.
public sealed class IntroSubtitles : Component
{
    private static readonly (string Key, float Seconds)[] Lines =
    [
        ("Intro_shot_1_text_1", 5), ("Intro_shot_1_text_2", 5), ("Intro_shot_2_text_1", 4), ("Intro_shot_2_text_2", 5), ("Intro_shot_3_text_1", 7), ("Intro_shot_3_text_2", 4),
        ("Intro_shot_4_text_1", 7), ("Intro_shot_4_text_2", 3), ("Intro_shot_5_text_1", 5), ("Intro_shot_5_text_2", 5), ("Intro_shot_6_text_1", 6), ("Intro_shot_6_text_2", 3),
        ("Intro_shot_7_text_1", 7), ("Intro_shot_7_text_2", 5), ("Intro_shot_8_text_1", 3), ("Intro_shot_8_text_2", 5), ("Intro_shot_9_text_1", 5), ("Intro_shot_9_text_2", 5),
    ];
    private const float APPEARS = 0.35f;
    private Label _text;
    /// When the current line ends. Counted from the intro's start, so that slow frames don't add drift.
    private double _until;

    protected override void OnStart()
    {
        _until = Clock.Time;
        StartRoutine(PlayScenes());
    }
    private IEnumerator PlayScenes()
    {
        foreach ((string key, float seconds) in Lines) yield return Scene(key, seconds);
    }
    private IEnumerator Scene(string localization, float time)
    {
        _text.Key = localization;
        _text.Alpha = 0;
        _text.FadeTo(1, APPEARS);
        _until += time;
        while (Clock.Time < _until) yield return null;
    }
}

/// A character in the intro. It is left out when its model doesn't exist.
public sealed class IntroFigure : ShopCharacter
{
    private string _name = "Recruit", _weapon = "Weapon_1";

    protected override void OnEnable()
    {
        if (Content.Exists<Template>(PrefabLoader.CHARACTER_ROOT + _name)) SetCharacter(DB.Characters.GetItemByName(_name));
    }
    public override void ResetModelWeapon()
    {
        if (DB.Weapons.GetItemByName(_weapon) is { } weapon) SetWeapon(weapon);
        StartAnimation();
    }
}
