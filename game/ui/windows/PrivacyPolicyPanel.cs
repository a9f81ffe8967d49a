namespace Grimwall;

/// <summary>Asks the player to accept the terms and the privacy policy; start-up waits until he has.</summary>
public sealed class PrivacyPolicyPanel : WindowBase
{
    [FromTemplate]
    private Node _panel;

    [FromTemplate]
    private Node _acceptButton;

    [FromTemplate]
    private Node _acceptButtonOff;

    [FromTemplate]
    private Node _acceptIcon;

    [FromTemplate]
    private Node _acceptIconOff;

    /// <summary>Whether the player has accepted since the game started.</summary>
    public static bool Accepted { get; private set; }
    public override WindowType Type => WindowType.PrivacyPolicy;

    public override void Show()
    {
        base.Show();
        Switch(false);
        _panel.Active = true;
        AnalyticsManager.LogEvent("PrivacyOpen");
        OnAcceptSwitch();
    }

    public void OnAcceptSwitch() => Switch(!_acceptButton.Active);

    private void Switch(bool on)
    {
        _acceptButton.Active = on;
        _acceptIcon.Active = on;
        _acceptButtonOff.Active = !on;
        _acceptIconOff.Active = !on;
    }

    private static bool IsRussian => DeviceLanguage.Current == EngineLanguages.Russian;

    public void OnTermsClick() =>
        WebPage.Open(IsRussian ? Config.Instance?.TermsOfServiceRu : Config.Instance?.TermsOfService);

    public void OnPolicyClick() =>
        WebPage.Open(IsRussian ? Config.Instance?.PrivacyPolicyRu : Config.Instance?.PrivacyPolicy);

    public void OnAcceptClick()
    {
        _panel.Active = false;
        AnalyticsManager.LogEvent("PrivacyAccept");
        Accepted = true;
    }

    /// <summary>Ignores the back key: the player must accept.</summary>
    public override void BackBehaviour() { }
}
