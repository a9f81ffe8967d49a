/*
 * Passes the player's answer to whoever called Show: the result of connecting, or false if he goes
 * on without. Complete ends the round but leaves the panel visible; Hide is a separate call.
 */
namespace Grimwall;

/// <summary>Offers to sign in once more, or to go on without.</summary>
public sealed class PanelLogin : Component
{
    [FromTemplate]
    private Node _panel;
    private Action<bool> OnComplete = delegate { };

    public void Show(Action<bool> onComplete)
    {
        _panel.Active = true;
        OnComplete += onComplete;
    }

    public void Hide() => _panel.Active = false;

    public void OnLoginClick()
    {
        SocialService.Adapter.OnConnect += OnConnect;
        SocialService.Adapter.Connect();
    }

    public void OnConnect(bool connected)
    {
        SocialService.Adapter.OnConnect -= OnConnect;
        SocialService.SetSocialAccountId();
        Complete(connected);
    }

    public void OnContinueClick()
    {
        Preferences.Plain.Set(StepSocialConnect.KEY_SKIP_SOCIAL, 1);
        Complete(false);
    }

    public void Complete(bool connected)
    {
        // The callbacks are taken out before they run, so one that calls Show again registers for
        // the next round and isn't erased.
        Action<bool> complete = OnComplete;
        OnComplete = delegate { };
        complete(connected);
    }
}
