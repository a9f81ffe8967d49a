namespace Grimwall;

/// Nobody plays before he has agreed to it.
public sealed class PrivacyPolicyPanel : WindowBase
{
    private Node _panel, _acceptButton, _acceptButtonOff, _acceptIcon, _acceptIconOff;

    /// In this run.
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
        (_acceptButton.Active, _acceptIcon.Active) = (on, on);
        (_acceptButtonOff.Active, _acceptIconOff.Active) = (!on, !on);
    }

    private static bool IsRussian => DeviceLanguage.Current == EngineLanguages.Russian;
    public void OnTermsClick() => Open(IsRussian ? Config.Instance?.TermsOfServiceRu : Config.Instance?.TermsOfService);
    public void OnPolicyClick() => Open(IsRussian ? Config.Instance?.PrivacyPolicyRu : Config.Instance?.PrivacyPolicy);
    private static void Open(string? address) => Machine.OpenLink(address ?? "");

    public void OnAcceptClick()
    {
        _panel.Active = false;
        AnalyticsManager.LogEvent("PrivacyAccept");
        Accepted = true;
    }
    public override void BackBehaviour() { }
}
