namespace Grimwall;

/// <summary>Base of an adapter to a platform's game services, through which a player signs in.</summary>
public abstract class BaseSocialAdapter
{
    /// <summary>Raised when a sign-in ends, with whether it succeeded.</summary>
    public event Action<bool> OnConnect = delegate { };

    public bool Connected { get; protected set; }
    public abstract string AccountId { get; }
    public abstract string UserName { get; }
    public abstract Platform Platform { get; }

    public abstract void Connect();
    public abstract void Disconnect();
    public abstract void ShowNativeUI();

    protected void RaiseConnect(bool connected) => OnConnect(connected);
}

/// <summary>For platforms without game services: signs in with the device itself.</summary>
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

public static class SocialService
{
    public static BaseSocialAdapter Adapter => field ??= new DefaultSocialAdapter();
    public static bool Connected => Adapter.Connected;

    /// <summary>Makes later sign-ins identify the player by his game services account.</summary>
    public static void SetSocialAccountId()
    {
        if (!Connected)
            return;
        Dal.Settings.SetAccount(Adapter.AccountId, Adapter.Platform);
        ZQDebug.Log($"DAL Social account set: Platform {Adapter.Platform}", LogContext.Social);
    }
}
