namespace Grimwall;

/// <summary>A button that starts one mode.</summary>
[Dormant("Not built yet: the cards of the modes in the mode window.")]
public sealed class BattleModeSelector : Component
{
    private Label _title;
    private Label _description;
    private ItemNotificationGUI? _notification;
    private BattleModeType _modeType;
    private BattleMode? _battleMode;

    protected override void OnWake()
    {
        Texts.LanguageChanged += SetTitle;
        _battleMode = DB.BattleModes.AllItems.Find(mode => mode.Type == _modeType);
        if (_battleMode is not null)
            _notification.Alive()?.Init(_battleMode);
        SetTitle();
    }

    protected override void OnDestroy() => Texts.LanguageChanged -= SetTitle;

    public void SetTitle()
    {
        _title.Text = _battleMode is null ? "" : Texts.Get(_battleMode.TitleLocalizationKey);
        _description.Text = GetDescription();
    }

    public string GetDescription() =>
        _battleMode?.Type switch
        {
            null => "",
            BattleModeType.Mayhem => Texts.Format(_battleMode.TargetLocalizationKey, _battleMode.PointCount),
            BattleModeType.TeamClassic => Texts.Format(_battleMode.TargetLocalizationKey, _battleMode.KillCount),
            _ => Texts.Get(_battleMode.TargetLocalizationKey),
        };

    public void OnClick()
    {
        if (_battleMode is not null)
            _notification.Alive()?.SetViewed(_battleMode);
        BattleStarter.StartSelectedMode(_modeType);
    }
}
