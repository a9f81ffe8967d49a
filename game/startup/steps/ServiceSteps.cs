/*
 * Starts the services around the game and asks for the player's consents. Steps derived from
 * ServiceStep supply only Begin, which runs synchronously; an exception from it reaches
 * StartupHelper, which repeats the step. The two consent steps show a window instead and poll a
 * static flag until the player is done. Both read UserData.PlayerProfile, so the profile has to be
 * loaded before them.
 */
using Grimwall.Scripts.SessionsCorvid;

namespace Grimwall;

public sealed class StepDebugConsoleInit(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        if (GameSettings.Settings.isDebug)
            DebugConsole.Begin();
        return Task.CompletedTask;
    }
}

public sealed class PhoneNotificationsStep(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync()
    {
        PhoneNotificationsManager.Initialize();
        return Task.CompletedTask;
    }
}

/// <summary>Starts a service that needs the server.</summary>
public abstract class ServiceStep(short id) : OfflineStep
{
    public override short ID => id;
    protected abstract void Begin();

    protected override Task ExecuteAsyncBase()
    {
        Begin();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Completes at once without calling Begin, since the service needs the server.
    /// </summary>
    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
}

public sealed class StepCorvidInit(short id) : ServiceStep(id)
{
    protected override void Begin() => SessionController.Instance!.Init();
}

public sealed class StepAdsInit(short id) : ServiceStep(id)
{
    protected override void Begin() => AdvertisingViewer.Instance.Init();
}

public sealed class StepAnalyticsInit(short id) : ServiceStep(id)
{
    protected override void Begin()
    {
        // A status other than null means that the analytics can't run. It is only logged, so the
        // step still succeeds and the game starts without them.
        if (AnalyticsLog.CheckDependencies() is { } status)
            Log.Error("The analytics are not available: " + status);
        else
            AnalyticsManager.Init();
    }
}

public sealed class StepEnginePurchaseInit(short id) : ServiceStep(id)
{
    /// <summary>
    /// Only sets the flag; no initialisation is awaited here.
    /// </summary>
    protected override void Begin() => EnginePurchaser.readyToInitialize = true;
}

public sealed class StepPrivacyPolicy(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        // Returning counts as success, so a missing profile is logged but doesn't make
        // StartupHelper repeat the step.
        if (UserData.PlayerProfile is not { } profile)
        {
            Log.Error("PlayerProfile is null!");
            return;
        }
        if (profile.PrivacyPolicyAccepted)
            return;
        WindowsController.Show(WindowType.PrivacyPolicy);
        // There is no time limit: the step lasts until the player accepts, and only then is the
        // server told.
        await Tasks.Until(() => PrivacyPolicyPanel.Accepted);
        UserApi.AcceptPrivacyPolicy();
    }

    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
}

/// <summary>The tracking permission step. Does nothing, because a desktop has no such prompt.</summary>
public sealed class StepAppTrackingTransparency(short id) : IStartupStep
{
    public short ID => id;

    public Task ExecuteAsync() => Task.CompletedTask;
}

public sealed class StepAdConsent(short id) : IStartupStep
{
    private const string PREFS_DONE = "AdConsentWindowDone";
    public short ID => id;

    public async Task ExecuteAsync()
    {
        // Either record is enough to skip the window. The stored flag is looked at first, so the
        // profile isn't read when it is set.
        if (Preferences.Protected.GetBool(PREFS_DONE) || UserData.PlayerProfile.AdsConsent)
            return;
        WindowsController.Show(WindowType.AdConsent);
        await Tasks.Until(() => PopupAdConsent.Ready);
        // Written only when the window is done, so a player who quits while it is open can be
        // asked again at the next start.
        Preferences.Protected.Set(PREFS_DONE, true);
    }
}
