using Halcyon.Auth;

namespace Grimwall;

/// <summary>Binds the player to an account of the game services, from the main menu.</summary>
public static class Authorization
{
    public static event Action OnComplete = delegate { };
    public static event Action OnCancel = delegate { };

    /// <summary>Looks up the account's profile. If it has another one, the player chooses which to keep.</summary>
    public static void CheckSocialAccount(PanelProgressSelect progressSelect) =>
        AuthApi
            .GetUserInfo(SocialService.Adapter.AccountId, SocialService.Adapter.Platform)
            .Subscribe(social => WaitForSocialAccount(progressSelect, social))
            .Catch(_ => OnCancel());

    public static void WaitForSocialAccount(PanelProgressSelect progressSelect, ShortUserResponse social)
    {
        var local = new ShortUserResponse
        {
            UserId = UserData.UserId,
            Name = UserData.PlayerProfile.Name,
            Level = UserData.PlayerProfile.Level,
        };
        if (social.UserId is null || social.UserId == local.UserId)
        {
            Log.Info("AUTH:. Profiles are equal or no existing social. Re-authorize with current social");
            OnAccountChosenAsync(true).Forget();
            return;
        }
        Log.Info("AUTH:. Profiles are not equal. Show progress select window");
        LoadingMenu.Hide();
        progressSelect.Show(local, social, chosen => OnAccountChosenAsync(chosen).Forget());
    }

    public static async Task OnAccountChosenAsync(bool needAuthorization)
    {
        if (needAuthorization)
        {
            SocialService.SetSocialAccountId();
            await AuthorizeAsync();
            await UserData.LoadUserAsync();
            await UserData.LoadPropsAsync();
        }
        OnComplete();
    }

    public static async Task AuthorizeAsync()
    {
        IResponseHandler<AuthResponse> request = AuthApi.Authorize();
        await Tasks.Until(() => request.IsDone);
        if (request.Exception is null && request.Error == ErrorCode.NotError)
            OnComplete();
        else
            OnCancel();
    }
}

/// <summary>Lets the player choose between the local profile and the one bound to his account.</summary>
[Dormant("Not built yet: linking an account, and the choice between two profiles.")]
public sealed class PanelProgressSelect : Component
{
    private Node _panel;
    private PanelProfile _social;
    private PanelProfile _local;
    private Action<bool>? _callback;

    public void Show(ShortUserResponse localAccount, ShortUserResponse socialAccount, Action<bool> callback)
    {
        _panel.Active = true;
        _local.Account = localAccount;
        _social.Account = socialAccount;
        _callback = callback;
    }

    public void OnSocialClick() => Complete(true);

    public void OnLocalClick() => Complete(false);

    public void Complete(bool needAuthorization)
    {
        _callback?.Invoke(needAuthorization);
        _panel.Active = false;
    }
}

[Dormant("Not built yet: linking an account, and the choice between two profiles.")]
public sealed class PanelProfile : Component
{
    private Label _level;
    private Label _name;
    private ShortUserResponse _profile;

    public ShortUserResponse Account
    {
        get => _profile;
        set
        {
            _profile = value;
            _name.Text = Texts.Plain(value.Name ?? "");
            _level.Text = $"{Texts.Get("0400")} {value.Level}";
        }
    }
}
