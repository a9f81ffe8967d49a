namespace Grimwall;

/// <summary>Base of an adapter to a platform's game services, through which a player signs in.</summary>
public abstract class BaseSocialAdapter
{
    /// <summary>Raised when a sign-in ends, with whether it succeeded.</summary>
    public event Action<bool> OnConnect = delegate { };

    public bool Connected { get; protected set; }

    /// <summary>A secret, like the device id: whoever knows it reaches the profile.</summary>
    public abstract string AccountId { get; }
    public abstract string UserName { get; }
    public abstract Platform Platform { get; }

    public abstract void Connect();
    public abstract void Disconnect();
    public abstract void ShowNativeUI();

    protected void RaiseConnect(bool connected) => OnConnect(connected);
}

/// <summary>Signs in with the account of <see cref="GameServices"/>.</summary>
public sealed class GooglePlaySocialAdapter : BaseSocialAdapter
{
    public override string AccountId => GameServices.AccountId;
    public override string UserName => GameParams.Name.Value ?? "";
    public override Platform Platform => Platform.GooglePlayGames;

    public override void Connect()
    {
        ZQDebug.Log("Prepare for sign in...", LogContext.Social);
        Connected = false;
        GameServices.Authenticate(OnAuthenticated);
    }

    private void OnAuthenticated(bool success, string message)
    {
        ZQDebug.Log("Received message: " + message, LogContext.Social);
        Connected = success;
        if (success)
        {
            ZQDebug.Log("User successfully signed", LogContext.Social);
            AchievementsManager.OnReceivedAchievements(GameServices.Achievements);
        }
        else
            ZQDebug.LogError("User sign in failed!", LogContext.Social);
        RaiseConnect(success);
    }

    public override void Disconnect()
    {
        GameServices.SignOut();
        Connected = false;
    }

    public override void ShowNativeUI() => AchievementsPanel.Show();
}

/// <summary>For a platform on which nobody can sign in.</summary>
public sealed class GameCenterSocialAdapter : BaseSocialAdapter
{
    public override string AccountId => "";
    public override string UserName => "";
    public override Platform Platform => Platform.GameCenter;

    public override void Connect()
    {
        ZQDebug.Log("There is no sign-in on this platform", LogContext.Social);
        RaiseConnect(false);
    }

    public override void Disconnect() { }

    public override void ShowNativeUI() => throw new NotImplementedException();
}

/// <summary>For development: signs in at once, with the account of the build settings or with the device.</summary>
public sealed class DefaultSocialAdapter : BaseSocialAdapter
{
    public override string AccountId =>
        GameSettings.Settings.authorizationIdType == AuthorizationIdType.SocialId
            ? GameSettings.Settings.deviceIdField ?? ""
            : Dal.Settings.DeviceId + "_Social_Editor";
    public override string UserName => "Editor Social Account";
    public override Platform Platform => GameSettings.Settings.EditorSocialPlatform;

    public override void Connect()
    {
        ZQDebug.Log("Connecting..", LogContext.Social);
        Connected = true;
        RaiseConnect(true);
    }

    public override void Disconnect()
    {
        ZQDebug.Log("Disconnecting..", LogContext.Social);
        Connected = false;
    }

    public override void ShowNativeUI() => ZQDebug.Log("ShowNativeUI called", LogContext.Social);
}
