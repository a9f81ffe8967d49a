namespace Cobalt.Battles;

/// <summary>One player in one battle.</summary>
public class UserBattleInfo : UserEntity, IEntity
{
    public long BattleId { get; set; }
    public BattleInfo Battle { get; set; }
    public PlayerBattleState State { get; set; }
    public BattleResult Result { get; set; }
    public bool IsRewardMultiplied { get; set; }
    public byte Place { get; set; }
    public float Part { get; set; }
    public bool IsDoubleReward { get; set; }
    public int HardCurrencyReward { get; set; }
    public int SoftCurrencyReward { get; set; }
    public int Exp { get; set; }
}
