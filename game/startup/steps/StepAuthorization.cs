using Halcyon.Auth;

namespace Grimwall;

/// <summary>Signs the device in. Without it nothing else works, so it is repeated until it does.</summary>
public sealed class StepAuthorization(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        bool isDone = false;
        void OnComplete() => isDone = true; // the player may be choosing another account
        Authorization.OnComplete += OnComplete;
        Authorization.OnCancel += OnComplete;
        try
        {
            IResponseHandler<AuthResponse> request = AuthApi
                .Authorize()
                .Subscribe(answer =>
                {
                    Log.Info($"<color=orange>User {answer.UserId} is authorized</color>");
                    StartUpGUI.OnAuthorization(answer.UserId.ToString());
                    CacheData.SaveDataToPrefs("UserId", answer.UserId.ToString());
                });
            await Tasks.Until(() => isDone || request.IsDone);
            if (!isDone)
                await request.Answer();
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
