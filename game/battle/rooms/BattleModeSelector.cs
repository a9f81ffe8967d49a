/*
 * Labels a menu button with the texts of the mode set in its template and starts that mode on a
 * click. OnWake looks the mode up in DB, and the texts are filled again when the language changes.
 * If DB lacks the mode, the texts stay empty and the notification is skipped.
 */
namespace Grimwall;

/// <summary>A button that starts one mode.</summary>
public sealed class BattleModeSelector : Component
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _description;

    [FromTemplate]
    private ItemNotificationGUI? _notification;

    [FromTemplate]
    private BattleModeType _modeType;
    private BattleMode? _battleMode;

    protected override void OnWake()
    {
        Texts.LanguageChanged += SetTitle;
        _battleMode = DB.BattleModes.AllItems.Find(mode => mode.Type == _modeType);
        SetTitle();
    }

    protected override void OnEnable()
    {
        if (_battleMode is not null)
            _notification.Alive()?.Init(_battleMode);
    }

    protected override void OnDestroy() => Texts.LanguageChanged -= SetTitle;

    public void SetTitle()
    {
        _title.Text = _battleMode is null ? "" : Texts.Get(_battleMode.TitleLocalizationKey);
        _description.Text = GetDescription();
    }

    /// <summary>
    /// The text's number is the kill target or, for a mode without one, the point target.
    /// </summary>
    public string GetDescription() =>
        _battleMode is null
            ? ""
            : Texts.Format(_battleMode.TargetLocalizationKey, _battleMode.KillCount ?? _battleMode.PointCount);

    public void OnClick()
    {
        if (_battleMode is not null)
            _notification.Alive()?.SetViewed(_battleMode);
        BattleStarter.StartSelectedMode(_modeType);
    }
}
