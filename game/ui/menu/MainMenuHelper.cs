namespace Grimwall;

/// What the menu sees to whenever it opens, and what it has to know of the last battle.
public sealed class MainMenuHelper : Component
{
    public static WindowRewardParameters? lastBattleReward;

    protected override void OnStart()
    {
        if (!Offline.Settings.IsOffline) StepAssetBundles.LoadOtherBundles().Forget();
        else if (Connection.IsExist) OfflineConnection.TryConnection();
    }
}
