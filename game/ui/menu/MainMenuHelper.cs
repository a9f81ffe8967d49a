namespace Grimwall;

/// <summary>
/// Loads the remaining bundles or reconnects when the menu opens, and holds the last battle's reward.
/// </summary>
public sealed class MainMenuHelper : Component
{
    public static WindowRewardParameters? lastBattleReward;

    protected override void OnStart()
    {
        if (!Offline.Settings.IsOffline)
            StepAssetBundles.LoadOtherBundles().Forget();
        else if (Connection.IsExist)
            OfflineConnection.TryConnection();
    }
}
