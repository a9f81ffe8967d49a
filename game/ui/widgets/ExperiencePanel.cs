/*
 * Shows a level number and a bar of experience between that level and the next. With
 * _fillByUserData set, the panel follows the player's own values through events; otherwise a
 * caller uses Show and then Experience. Both ways end in ShowExperience, which sets the bar.
 */
namespace Grimwall;

/// <summary>Shows the player's level and his experience towards the next one.</summary>
public sealed class ExperiencePanel : Component
{
    [FromTemplate]
    private bool _fillByUserData;

    [FromTemplate]
    private Label _levelNumber;

    [FromTemplate]
    private ProgressBarWithTextColored _experienceBar;
    private int _currentExp;
    private ProgressLevel _currentLevel;

    /// <summary>The next level; null at the highest.</summary>
    private ProgressLevel? _nextLevel;

    protected override void OnStart()
    {
        if (!_fillByUserData)
            return;
        GameParams.Exp.OnValueChange += OnExperience;
        GameParams.Level.OnValueChange += OnLevel;
        // The level caption holds translated text, so it is built again when the language changes.
        Texts.LanguageChanged += ShowProfile;
        ShowProfile();
    }

    protected override void OnDestroy()
    {
        if (!_fillByUserData)
            return;
        // These events outlive the panel and would go on calling it if left subscribed.
        GameParams.Exp.OnValueChange -= OnExperience;
        GameParams.Level.OnValueChange -= OnLevel;
        Texts.LanguageChanged -= ShowProfile;
    }

    private void OnExperience(int before, int now) => Experience = now;

    /// <summary>Experience alone moves the panel by one level, but a reply may bring several.</summary>
    private void OnLevel(int before, int now) => ShowProfile();

    private void ShowProfile()
    {
        ProgressLevel level = DB.ProgressLevels.GetCurrentLevelModel();
        Show(GameParams.Exp.Value, level, Above(level));
    }

    /// <summary>
    /// The lookup may answer with a level no higher than the one given, which counts as none.
    /// </summary>
    private static ProgressLevel? Above(ProgressLevel level) =>
        DB.ProgressLevels.GetLevelModel(level.Number + 1) is { } next && next.Number > level.Number ? next : null;

    /// <summary>The experience shown. Setting it advances the panel by one level at most.</summary>
    public int Experience
    {
        get => _currentExp;
        set
        {
            // Reaching the threshold exactly counts as the next level.
            if (_nextLevel is { } next && value >= next.Experience)
                Show(value, next, Above(next));
            else
                ShowExperience(value);
        }
    }

    public void Show(int experience, ProgressLevel current, ProgressLevel? next)
    {
        _currentLevel = current;
        _levelNumber.Text = $"{Texts.Get("0103")} {current.Number}";
        _nextLevel = next;
        ShowExperience(experience);
    }

    private void ShowExperience(int experience)
    {
        _currentExp = experience;
        // If the level starts at 200 and the next at 500, 350 experience stands halfway; without a
        // next level the value is set to the maximum.
        if (_nextLevel is { } next)
            _experienceBar.SetValues(experience, _currentLevel.Experience, next.Experience);
        else
            _experienceBar.SetValues(_currentLevel.Experience, 0, _currentLevel.Experience);
    }
}
