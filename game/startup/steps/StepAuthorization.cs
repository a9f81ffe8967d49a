using Halcyon.Auth;

namespace Grimwall;

/// <summary>Signs the device in. Without it nothing else works, so it is repeated until it does.</summary>
public sealed class StepAuthorization(short id) : OfflineStep
{
    public override short ID => id;

    protected override async Task ExecuteAsyncBase()
    {
        string store = await Replies.Document(Dal.Settings.WebHost + "store");
        bool expectsProfile = await KnownStore.Confirm(store);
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
                });
            await Replies.Until(() => isDone || request.IsDone);
            if (!isDone)
                await request.Answer();
            // who quits at the question is asked again at the next start
            if (expectsProfile && request.Result is { } answer && KnownStore.IsOther(store, answer))
                await KnownStore.TellOfLostProfile();
            KnownStore.Remember(store, UserData.UserId);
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
