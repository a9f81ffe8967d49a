using Grimwall.Scripts.SessionsCorvid;
using Halcyon.Auth;

namespace Grimwall;

/// <summary>Binds the player to an account of the game services, from the main menu. Each attempt has one outcome.</summary>
public static class Authorization
{
    /// <summary>Raised when the account's profile and all that it owns have been loaded.</summary>
    public static event Action OnComplete = delegate { };
    public static event Action OnCancel = delegate { };

    /// <summary>Looks up the account's profile. If it has another one, the player chooses which to keep.</summary>
    public static void CheckSocialAccount(PanelProgressSelect progressSelect) => LookUpAccount(progressSelect).Forget();

    private static async Task LookUpAccount(PanelProgressSelect progressSelect)
    {
        IResponseHandler<ShortUserResponse> social = AuthApi.GetUserInfo(
            SocialService.Adapter.AccountId,
            SocialService.Adapter.Platform
        );
        if (await LoadingMenu.WaitFor(social))
            WaitForSocialAccount(progressSelect, social.Result);
        else
            Fail();
    }

    public static void WaitForSocialAccount(PanelProgressSelect progressSelect, ShortUserResponse social)
    {
        var local = new ShortUserResponse
        {
            UserId = UserData.UserId,
            Name = GameParams.Name.Value,
            Level = (byte)GameParams.Level.Value,
        };
        if (social.UserId is null || social.UserId == local.UserId)
        {
            Log.Info("AUTH:. Profiles are equal or no existing social. Re-authorize with current social");
            OnAccountChosenAsync(true).Forget();
            return;
        }
        Log.Info("AUTH:. Profiles are not equal. Show progress select window");
        progressSelect.Show(local, social, chosen => OnAccountChosenAsync(chosen).Forget());
    }

    /// <summary>Keeping the local profile signs out, or the next start would take the account's.</summary>
    public static async Task OnAccountChosenAsync(bool needAuthorization)
    {
        if (!needAuthorization)
        {
            Cancel();
            return;
        }
        LoadingMenu.Show();
        SocialService.SetSocialAccountId();
        // the request can't be given up, so it isn't sent to services that were lost while the player chose
        if (!Connection.IsExist || !await AuthorizeAsync())
        {
            Fail();
            return;
        }
        // the token is the account's now, so there is no way back: the step is repeated until the profile is there
        await StartupHelper.Execute(new StepUserLoad(15));
        await UserData.LoadPropsAsync();
        FollowProfile();
        OnComplete();
    }

    /// <summary>Returns whether the server accepted the account.</summary>
    public static async Task<bool> AuthorizeAsync()
    {
        IResponseHandler<AuthResponse> request = AuthApi.Authorize();
        await Tasks.Until(() => request.IsDone);
        return request is { Exception: null, Error: ErrorCode.NotError };
    }

    /// <summary>Tells the services that began with the device's profile which one plays now.</summary>
    private static void FollowProfile()
    {
        KnownStore.RememberPlayer(UserData.UserId);
        AnalyticsLog.UserId = UserData.UserId.ToString();
        AdvertisingViewer.Instance.Init();
        SessionController.RestartService();
        VoucherStore.RefreshBalance();
    }

    private static void Fail()
    {
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("cant_connect_social"));
        Cancel();
    }

    private static void Cancel()
    {
        SocialService.Adapter.Disconnect();
        OnCancel();
    }
}
