/*
 * Shows one language as a button and, when chosen, makes it the game's language; OnClick goes
 * through LanguagesSettings.SelectFlag, which unselects the other buttons before it calls Select.
 */
namespace Grimwall;

/// <summary>The button of one language in the language selector.</summary>
public sealed class Flag : Component
{
    private string _languageName = "";
    private IChanger _colorChanger;
    private Button _button;

    public void Init(string code, string name)
    {
        _colorChanger = Get<IChanger>()!;
        _button = Get<Button>()!;
        _languageName = name;
        _button.Key = name == "" ? "" : "language_" + code;
        _colorChanger.Change(name == Texts.Language);
    }

    public void OnClick() => Node.GetAbove<LanguagesSettings>()!.SelectFlag(this);

    public void Select()
    {
        _button.Enabled = false;
        _colorChanger.Change(true);
        // The language must be set before ChangeLanguage is raised, or listeners would still read
        // the old one.
        Texts.Language = _languageName;
        Preferences.Plain.Set("Language", _languageName);
        Events.ChangeLanguage();
    }

    public void Unselect()
    {
        _button.Enabled = true;
        _colorChanger.Change(false);
    }
}
