namespace Cobalt.Battles;

public class FinishBattleResponse
{
    public ChangesProfileResponse ChangesProfile { get; set; }
    public BattleRewardResponse BattleReward { get; set; }
}
