namespace Grimwall;

/// <summary>Holds the run's adapter to the game services and hands its account to the server client.</summary>
public static class SocialService
{
    public static BaseSocialAdapter Adapter => field ??= GetInstance();
    public static bool Connected => Adapter.Connected;

    /// <summary>Desktops have the game's own services. Build settings that name an account sign in with that one.</summary>
    private static BaseSocialAdapter GetInstance() =>
        OperatingSystem.IsIOS() ? new GameCenterSocialAdapter()
        : GameSettings.Settings.authorizationIdType == AuthorizationIdType.SocialId ? new DefaultSocialAdapter()
        : new GooglePlaySocialAdapter();

    /// <summary>Makes later sign-ins identify the player by his game services account.</summary>
    public static void SetSocialAccountId()
    {
        if (!Connected)
            return;
        Dal.Settings.SetAccount(Adapter.AccountId, Adapter.Platform);
        ZQDebug.Log($"DAL Social account set: Platform {Adapter.Platform}", LogContext.Social);
    }
}
