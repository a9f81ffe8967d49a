using GameItems;

namespace Grimwall;

/// <summary>Sends the battle's result to the server and shows the player his rewards.</summary>
public class FinishHandler
{
    private const float PATIENCE = 1;
    protected BaseBattleController? _match;

    public virtual void ShowReward(ComplexBattleResult result)
    {
        ZQDebug.Log(
            $"Send to server. Part: {result.Part}, Result: {result.Result}, Place: {result.Place}",
            LogContext.Battle
        );
        _match = BattleController.Controller;
        IResponseHandler<FinishBattleResponse> request = BattlesApi.Battles.FinishBattle(
            new(PhotonController.Instance.CurrentBattleID, result)
        );
        request
            .Subscribe(OnFinishBattle)
            .Otherwise(() =>
            {
                if (!_match.IsAlive())
                    return;
                PropManager.SendGlobalMessage(Texts.Get("result_not_sent"), 4);
                BattleController.QuitBattle();
            });
        // a server that is away is asked for minutes: nobody has to wait for it
        CoroutineContainer.DelayRealtimeAction(
            PATIENCE,
            () =>
            {
                if (!request.IsDone && _match.IsAlive())
                    LoadingMenu.Show(BattleController.QuitBattle);
            }
        );
    }

    public void OnFinishBattle(FinishBattleResponse reply)
    {
        int levelBefore = GameParams.Level.Value;
        ServerActions.UpdateProfile(reply.ChangesProfile);
        List<GameItem> rewards = reply.ChangesProfile.GetGameItems();
        // the level-up shows its own
        bool levelledUp = reply.ChangesProfile.User.Level != levelBefore;
        if (
            levelledUp
            && DB.ProgressLevels.TryGetCutLevelModel(out ProgressLevel level)
            && DB.RewardItems.TryGetValue(level.RewardId, out RewardItem[]? own)
        )
            foreach (RewardItem item in own)
                rewards.RemoveAll(reward => reward.Type == item.Type && reward.Count == item.Count);
        if (UserData.PlayerProfile.TotalBattlesCount == 1)
            rewards.AddRange([new GameItems.Character("Recruit"), new GameItems.Weapon("Weapon_1")]);

        var parameters = new WindowRewardParameters(
            WindowRewardParameters.Source.Battle,
            reply.BattleReward.IsCanActivateAdsButton,
            reply.BattleReward.Exp,
            rewards
        );
        MainMenuHelper.lastBattleReward = parameters;
        if (!_match.IsAlive())
            return; // he has left meanwhile
        LoadingMenu.Hide();
        if (WindowsController.Exists(WindowType.Reward))
            WindowsController.Show(WindowType.Reward, parameters);
        else
            BattleController.QuitBattle();
    }
}
