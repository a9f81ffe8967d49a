namespace Halcyon.BattlePass;

public enum StageState : byte
{
    None = 0,
    RewardsNotOpened = 1,
    RewardsOpenedAndNotReceived = 2,
    OrdinaryRewardReceived = 3,
    PremiumRewardReceived = 4,
    AllRewardsReceived = 5,
}

public class UserBattlePassStage : UserEntity, IEntity
{
    public short StageId { get; set; }
    public StageState State { get; set; }
}

public class TakeFreeBattlePassPointsResponse
{
    public DateTime NextTime { get; set; }
    public ChangesProfileResponse ChangesProfile { get; set; }
}
