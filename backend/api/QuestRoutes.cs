/*
 * Pays out quests and contract positions, and finishes the quests that the game itself reports as
 * done. Each payment first checks the stored state, then moves it on, so that a repeated request
 * for the same quest is refused.
 */
namespace Backend;

/// <summary>The routes that finish simple quests and pay for quests and the contract.</summary>
public static class QuestRoutes
{
    /// <summary>The id by which the game reports a watched advert, and the daily quest that waits for one.</summary>
    private const short AdvertWatched = 3;
    private const short DailyAdvert = 39;

    public static object TakeReward(Call call)
    {
        short id = call.Short("questId");
        if (
            call.Quests.Row(id) is not { State: QuestState.Finish } row
            || call.Catalogs.All.Quests.GetValueOrDefault(id) is not { RewardId: short reward } quest
        )
            throw new Refusal(ErrorCode.RewardNotFound);
        row.State = QuestState.Rewarded;
        row.RewardedTime = call.Now;
        call.Changes.GiveReward(reward, PropertySource.Quest);
        // A follower that already has a row keeps its progress. CatalogCheck makes sure that the
        // next id exists before this lookup.
        if (quest.NextQuestId is short next && call.Quests.Row(next) == null)
            call.Quests.Start(call.Catalogs.All.Quests[next]);
        return call.Changes.Reply;
    }

    public static object SimpleAction(Call call)
    {
        short id = call.Short("questId");
        // A report with id 3 finishes quest 39; other ids are passed on as they are.
        call.Quests.FinishSimple(id == AdvertWatched ? DailyAdvert : id);
        return call.Changes.Reply;
    }

    public static object TakeContractReward(Call call)
    {
        ContractProgress position = call.Quests.ContractPosition;
        if (call.Int("contractNumber") != position.Number || call.Player.Contract.State != ContractState.WaitForTap)
            throw new Refusal(ErrorCode.RewardNotFound);
        // A position without a reward is left all the same.
        if (position.RewardId is short prize)
            call.Changes.GiveReward(prize, PropertySource.Quest);
        call.Quests.LeaveContractPosition();
        return call.Changes.Reply;
    }
}
