/*
 * Builds the grid of language buttons and keeps the chosen one selected. MainTabOptions calls Init
 * from its OnStart; a second call would add the buttons again. A click reaches SelectFlag through
 * Flag.OnClick.
 */
namespace Grimwall;

public sealed class LocalizationElements
{
    public string LanguageCode = "";

    /// <summary>The language's name in the localisation tables.</summary>
    public string LanguageName = "";
}

/// <summary>The language selector: creates a button for each language.</summary>
public sealed class LanguagesSettings : Component
{
    public static Action OnLanguageChanged = delegate { };

    [FromTemplate]
    private List<LocalizationElements> _localizationElements = [];

    [FromTemplate]
    private Flag _flagTemplate;

    [FromTemplate]
    private Rect _grid;
    private readonly List<Flag> _flags = [];

    public void Init()
    {
        _flagTemplate.Node.Active = false;
        foreach (LocalizationElements language in _localizationElements)
        {
            Flag flag = _flagTemplate.Node.Copy(_grid.Node).Get<Flag>()!;
            // The copy comes from the switched-off template, so it must be switched on.
            flag.Node.Active = true;
            flag.Init(language.LanguageCode, language.LanguageName);
            _flags.Add(flag);
            // This Select also stores the language and raises Events.ChangeLanguage, though not
            // OnLanguageChanged.
            if (language.LanguageName == Texts.Language)
                flag.Select();
        }
    }

    public void SelectFlag(Flag flag)
    {
        foreach (Flag other in _flags)
            other.Unselect();
        flag.Select();
        OnLanguageChanged();
    }
}
