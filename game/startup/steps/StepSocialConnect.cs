/*
 * Turns the social service's callbacks into a step that can be awaited: ExecuteAsyncBase starts
 * the connection and polls _isSocialComplete, which the handlers set. Success sets it directly,
 * while a failure leads to the login panel or, if that can't be shown, ends the wait.
 */
namespace Grimwall;

/// <summary>Signs in to the game services, for players who once did so.</summary>
public sealed class StepSocialConnect(short id) : OfflineStep
{
    public const string KEY_SKIP_SOCIAL = "SkipSocial";
    public const string KEY_SOCIAL_CONNECTED = "SocialConnected";
    private const int COOLDOWN_AFTER_SUCCESS = 2500;
    private bool _isSocialComplete;

    public override short ID => id;

    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;

    protected override async Task ExecuteAsyncBase()
    {
        // Only a stored 1 leads to a connection; any other value ends the step as a success.
        if (Preferences.Plain.GetInt(KEY_SOCIAL_CONNECTED) != 1)
        {
            ZQDebug.Log("User decided to use social services", LogContext.Startup);
            return;
        }
        if (SocialService.Connected)
        {
            ZQDebug.Log("Step social connect already connected", LogContext.Startup);
            SocialService.SetSocialAccountId();
            return;
        }
        ZQDebug.Log("Step social connect connecting..", LogContext.Startup);
        // Reset for a repeated run, where an old true would end the wait at once.
        _isSocialComplete = false;
        // Subscribed before Connect, so a result raised during that call isn't missed.
        SocialService.Adapter.OnConnect += OnConnect;
        SocialService.Adapter.Connect();
        await Tasks.Until(() => _isSocialComplete);
        await Tasks.Delay(COOLDOWN_AFTER_SUCCESS);
    }

    private void OnConnect(bool isConnected)
    {
        // One result is expected per attempt, so the handler removes itself.
        SocialService.Adapter.OnConnect -= OnConnect;
        SocialService.SetSocialAccountId();
        if (isConnected)
            _isSocialComplete = true;
        else
            OnConnectionResult();
    }

    private void OnConnectionResult()
    {
        // Without the panel nothing else would set the flag, so it is set here.
        if (Preferences.Plain.GetInt(KEY_SKIP_SOCIAL) != 1 && StartUpGUI.IsShown)
            StartUpGUI.ShowLoginPanel(OnLoginComplete);
        else
            _isSocialComplete = true;
    }

    private void OnLoginComplete(bool isConnected)
    {
        _isSocialComplete = true;
        if (!isConnected)
            OnConnectionResult();
    }
}
