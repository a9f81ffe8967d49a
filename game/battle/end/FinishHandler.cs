using GameItems;

namespace Grimwall;

/// <summary>Sends the battle's result to the server and shows the player his rewards.</summary>
public class FinishHandler
{
    private const float PATIENCE = 1;
    protected BaseBattleController? _match;

    /// <summary>Whether the player still waits in the battle's scene for his reward.</summary>
    protected bool IsAwaited => _match.IsAlive() && !BattleController.IsLeaving;

    /// <summary>Saves the result at the battle's end, so that not even a crash during the show loses it.</summary>
    public static void Keep(ComplexBattleResult result)
    {
        if (PhotonController.Instance.CurrentBattleID != 0)
            UnpaidBattles.Keep(Report(result));
    }

    private static FinishBattleRequest Report(ComplexBattleResult result) =>
        new(PhotonController.Instance.CurrentBattleID, result.WithinBounds());

    public virtual void ShowReward(ComplexBattleResult result)
    {
        ZQDebug.Log(
            $"Send to server. Part: {result.Part}, Result: {result.Result}, Place: {result.Place}",
            LogContext.Battle
        );
        _match = BattleController.Controller;
        IResponseHandler<FinishBattleResponse> request = UnpaidBattles.Send(Report(result));
        request
            .Subscribe(OnFinishBattle)
            .Otherwise(() =>
            {
                if (!IsAwaited)
                    return;
                PropManager.SendGlobalMessage(
                    Texts.Get(request.Exception is null ? "result_refused" : "result_not_sent")
                );
                BattleController.QuitBattle();
            });
        // a server that is away is asked for minutes: nobody has to wait for it
        CoroutineContainer.DelayRealtimeAction(
            PATIENCE,
            () =>
            {
                if (!request.IsDone && IsAwaited)
                    LoadingMenu.Show(BattleController.QuitBattle);
            }
        );
    }

    public void OnFinishBattle(FinishBattleResponse reply)
    {
        int levelBefore = GameParams.Level.Value;
        ServerActions.UpdateProfile(reply.ChangesProfile);
        List<GameItem> rewards = reply.ChangesProfile.GetGameItems();
        foreach (ProgressLevel level in DB.ProgressLevels.AllItems)
            if (level.Number > levelBefore && level.Number <= GameParams.Level.Value)
                RemoveLevelReward(rewards, level);
        if (UserData.PlayerProfile.TotalBattlesCount == 1)
            rewards.AddRange([new GameItems.Character("Recruit"), new GameItems.Weapon("Weapon_1")]);

        var parameters = new WindowRewardParameters(
            WindowRewardParameters.Source.Battle,
            reply.BattleReward.IsCanActivateAdsButton,
            reply.BattleReward.Exp,
            rewards
        );
        MainMenuHelper.lastBattleReward = parameters;
        if (!IsAwaited)
            return; // he has left meanwhile
        LoadingMenu.Hide();
        WindowsController.Show(WindowType.Reward, parameters);
    }

    /// <summary>Each level-up shows its own reward.</summary>
    private static void RemoveLevelReward(List<GameItem> rewards, ProgressLevel level)
    {
        if (!DB.RewardItems.TryGetValue(level.RewardId, out RewardItem[]? items))
            return;
        foreach (RewardItem item in items)
            if (rewards.FindLast(reward => reward.Type == item.Type && reward.Count == item.Count) is { } own)
                rewards.Remove(own);
    }
}
