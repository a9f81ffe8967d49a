/*
 * Keeps an index into a list of localisation keys and shows the text for it. An arrow press moves
 * the index through Step and Go, which clamps it and redraws, and then raises OnSwitched; Init
 * goes through Go alone, so loading a stored value raises nothing. A change of language redraws
 * the present value.
 */
namespace Grimwall;

/// <summary>An option control that steps through its values with a left and a right arrow.</summary>
public sealed class OptionSwitcher : Component
{
    [FromTemplate]
    private Button _leftButton;

    [FromTemplate]
    private Button _rightButton;

    [FromTemplate]
    private Label _valueText;

    /// <summary>The localisation keys of the values, in order.</summary>
    [FromTemplate]
    private List<string> _keys = [];

    public int CurrentState { get; private set; }
    public Action OnSwitched = delegate { };

    protected override void OnStart()
    {
        _leftButton.Click += OnLeftPress;
        _rightButton.Click += OnRightPress;
        LanguagesSettings.OnLanguageChanged += Refresh;
    }

    /// <summary>
    /// Taking away the last handler leaves null, so an empty delegate is put in its place and the
    /// event can still be called.
    /// </summary>
    protected override void OnDestroy() =>
        LanguagesSettings.OnLanguageChanged = LanguagesSettings.OnLanguageChanged - Refresh ?? delegate { };

    private void Refresh() => SetState(CurrentState);

    /// <summary>Drops the values after this index; 0 for no limit.</summary>
    public void SetLimit(int maxIndex)
    {
        // A limit of 2 on five keys keeps the first three. The cut lasts: a higher limit later
        // brings no keys back.
        if (maxIndex > 0 && maxIndex < _keys.Count)
            _keys = _keys[..(maxIndex + 1)];
    }

    public void Init(int state, int limit)
    {
        SetLimit(limit);
        Go(state);
    }

    public void Init(bool state) => Go(state ? 1 : 0);

    /// <summary>
    /// Needs at least one key, since Math.Clamp throws when the upper bound is below 0.
    /// </summary>
    private void Go(int state) => SetState(CurrentState = Math.Clamp(state, 0, _keys.Count - 1));

    /// <summary>
    /// Draws only: CurrentState stays as it was, and an index outside the keys throws.
    /// </summary>
    public void SetState(int state)
    {
        _valueText.Text = Texts.Get(_keys[state]);
        _leftButton.Interactable = state > 0;
        _rightButton.Interactable = state < _keys.Count - 1;
    }

    public void OnLeftPress() => Step(-1);

    public void OnRightPress() => Step(1);

    private void Step(int by)
    {
        Go(CurrentState + by);
        OnSwitched();
    }

    public bool GetBoolState() => CurrentState != 0;
}
