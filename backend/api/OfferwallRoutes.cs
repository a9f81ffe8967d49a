/*
 * Measures offerwall tasks from the player's current state and pays gold for those that can be
 * taken. Both routes go through Measure, so the listing and the check before payment use the same
 * figures.
 */
namespace Backend;

/// <summary>The routes of the offerwall: a few tasks that the services can verify, each paid once.</summary>
public static class OfferwallRoutes
{
    private const int WinsWanted = 10;

    public static object GetTasks(Call call) =>
        Array.ConvertAll(Enum.GetValues<OfferwallGoal>(), goal => Measure(call, goal));

    public static object Take(Call call)
    {
        OfferwallTask task = Measure(call, call.Member<OfferwallGoal>("goal"));
        if (!task.CanBeTaken)
            throw new Refusal(ErrorCode.RewardNotFound);
        // Once the goal is in OfferwallPaid, later calls of Measure build its task as paid
        // already.
        call.Player.OfferwallPaid.Add(task.Goal);
        call.Changes.ChangeCurrency(0, task.Gold, PropertySource.Offers);
        return call.Changes.Reply;
    }

    private static OfferwallTask Measure(Call call, OfferwallGoal goal)
    {
        Player player = call.Player;
        // A yes-or-no goal counts 0 or 1 of 1. Wins are capped, so 14 wins read as 10 of 10.
        var (progress, target) = goal switch
        {
            OfferwallGoal.ChooseName => (player.Profile.IsChangedName ? 1 : 0, 1),
            OfferwallGoal.SignIn => (player.HasAccount ? 1 : 0, 1),
            _ => (Math.Min(player.Profile.WinBattlesCount, WinsWanted), WinsWanted),
        };
        return new(
            goal,
            progress,
            target,
            call.Catalogs.Number("OfferwallTaskGold"),
            player.OfferwallPaid.Contains(goal)
        );
    }
}
