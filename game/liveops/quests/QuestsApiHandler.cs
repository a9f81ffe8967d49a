using GameItems;

namespace Grimwall;

/// <summary>
/// Asks the server for the rewards of quests, cases and the contract, one at a time. A reply changes the profile even
/// when the menu that asked has gone; only the callback is dropped then.
/// </summary>
public static class QuestsApiHandler
{
    public static bool IsWaiting { get; private set; }

    public static bool IsOnline => Dal.Settings.IsAuthorized && !Offline.Settings.IsOffline;

    /// <summary>Fetches the quests anew, which also brings those of a new day.</summary>
    public static void Reload(Action? done = null)
    {
        if (!IsOnline)
            return;
        QuestsApi
            .GetAll()
            .Subscribe(rows =>
            {
                ServerActions.ChangeQuestsRelations([.. rows]);
                done?.Invoke();
            });
    }

    public static void TakeReward(Quest quest, Action<List<GameItem>> onSuccess) =>
        Ask(() => QuestsApi.TakeReward(quest.Id), onSuccess);

    public static void GetLootBox(short id, short rewardId, Action<LootBoxType, List<GameItem>> onSuccess) =>
        Ask(
            () => LootBoxApi.Open(rewardId),
            items => onSuccess(DB.RewardInfo.GetItem(id)?.LootType ?? LootBoxType.Simple, items)
        );

    public static void ContractTakeReward(int contractNumber, Action onSuccess) =>
        Ask(
            () => QuestsApi.Contract.ContractTakeReward((byte)contractNumber),
            items =>
            {
                WindowsController.Show(WindowType.Reward, new WindowRewardParameters(items));
                onSuccess();
            }
        );

    public static void CompleteSimpleQuest(short questId, Action onSuccess) =>
        Ask(() => QuestsApi.CompleteSimpleQuest(questId), _ => onSuccess());

    private static void Ask(Func<IResponseHandler<ChangesProfileResponse>> send, Action<List<GameItem>> onSuccess)
    {
        if (!Checkout.IsReachable)
        {
            SayFailure("quests_need_server");
            return;
        }
        if (IsWaiting)
            return;
        IsWaiting = true;
        WindowBase? asker = WindowsController.ActiveWindow;
        send()
            .TellIfLate()
            .Subscribe(reply =>
            {
                IsWaiting = false;
                ServerActions.UpdateProfile(reply);
                if (asker.IsAlive())
                    onSuccess(reply.GetGameItems());
            })
            .Otherwise(() =>
            {
                IsWaiting = false;
                SayFailure("quests_request_failed");
                // a refusal means that the window shows something outdated
                Reload(ProgressContracts.LoadData);
            });
    }

    private static void SayFailure(string key) => GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(key));
}
