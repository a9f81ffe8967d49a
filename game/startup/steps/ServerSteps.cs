using Halcyon.Auth;
using Grimwall.Scripts.Zent;

namespace Grimwall;

/// Waits up to 4 seconds for the server to answer. Start-up goes on either way.
public sealed class StepConnectionCheck(short id) : IStartupStep
{
    private const float MAX_TIME_FOR_CONNECTION = 4;
    private float _timer;

    public short ID => id;
    public async Task ExecuteAsync()
    {
        _timer = 0;
        Task check = Connection.StartConnectionCheck();
        while (!check.IsCompletedSuccessfully)
        {
            await Tasks.NextFrame();
            _timer += Clock.Delta;
            if (_timer <= MAX_TIME_FOR_CONNECTION) continue;
            Connection.IsExist = false;
            return;
        }
    }
}

public sealed class StepServerSetup(short id) : IStartupStep
{
    public short ID => id;
    public Task ExecuteAsync()
    {
        Dal.Settings.Init(Language.English, GameSettings.Settings.store, App.Version, new InnerDalLogger(), GameSettings.ConnectionString, GameSettings.GetDeviceId(), TransferController.PostTransportEngine);
        return Task.CompletedTask;
    }
}

public sealed class StepGetServerTime(short id) : IStartupStep
{
    public short ID => id;
    public Task ExecuteAsync()
    {
        ServerDateTime.GetServerTime();
        return Task.CompletedTask;
    }
}

/// Signs in to the game services, for players who once did so.
public sealed class StepSocialConnect(short id) : OfflineStep
{
    public const string KEY_SKIP_SOCIAL = "SkipSocial", KEY_SOCIAL_CONNECTED = "SocialConnected";
    private const int COOLDOWN_AFTER_SUCCESS = 2500;
    private bool _isSocialComplete;

    public override short ID => id;
    protected override Task ExecuteAsyncOffline() => Task.CompletedTask;
    protected override async Task ExecuteAsyncBase()
    {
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
        _isSocialComplete = false;
        SocialService.Adapter.OnConnect += OnConnect;
        SocialService.Adapter.Connect();
        await Tasks.Until(() => _isSocialComplete);
        await Tasks.Delay(COOLDOWN_AFTER_SUCCESS);
    }
    private void OnConnect(bool isConnected)
    {
        SocialService.Adapter.OnConnect -= OnConnect;
        SocialService.SetSocialAccountId();
        if (isConnected) _isSocialComplete = true; else OnConnectionResult();
    }
    private void OnConnectionResult()
    {
        if (Preferences.Plain.GetInt(KEY_SKIP_SOCIAL) != 1 && StartUpGUI.IsShown) StartUpGUI.ShowLoginPanel(OnLoginComplete);
        else _isSocialComplete = true;
    }
    private void OnLoginComplete(bool isConnected)
    {
        _isSocialComplete = true;
        if (!isConnected) OnConnectionResult();
    }
}

/// Signs the device in. Without it nothing else works, so it is repeated until it does.
public sealed class StepAuthorization(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        bool isDone = false;
        void OnComplete() => isDone = true;     // the player may be choosing another account
        Authorization.OnComplete += OnComplete;
        Authorization.OnCancel += OnComplete;
        try
        {
            IResponseHandler<AuthResponse> request = AuthApi.Authorize().Subscribe(answer =>
            {
                Log.Info($"<color=orange>User {answer.UserId} is authorized</color>");
                StartUpGUI.OnAuthorization(answer.UserId.ToString());
                CacheData.SaveDataToPrefs("UserId", answer.UserId.ToString());
            });
            await Tasks.Until(() => isDone || request.IsDone);
            if (!isDone) await request.Answer();
        }
        finally
        {
            Authorization.OnComplete -= OnComplete;
            Authorization.OnCancel -= OnComplete;
        }
    }
    protected override Task ExecuteAsyncOffline()
    {
        StartUpGUI.OnAuthorization(UserData.UserId.ToString());
        return Task.CompletedTask;
    }
}
