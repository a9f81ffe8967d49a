namespace Halcyon.Users;

public class UserBase
{
    public int Exp { get; set; }
    public byte Level { get; set; }
    public string Name { get; set; }
    public int SoftCurrencyCount { get; set; }
    public int HardCurrencyCount { get; set; }
    public bool IsChangedName { get; set; }
    public int MatchPoints { get; set; }
    public int WinBattlesCount { get; set; }
    public int FailBattlesCount { get; set; }
    public int TotalBattlesCount { get; set; }
    public bool AdsConsent { get; set; }

    /// <summary>Counts the sessions.</summary>
    public int EnterNumber { get; set; }
    public bool PrivacyPolicyAccepted { get; set; }
    public byte GuidelineStep { get; set; }
    public DateTime CreationDate { get; set; }
    public DateTime LastEventTime { get; set; }
    public DateTime LastAdWatched { get; set; }
    public DateTime? LastBattlePassPurchaseTime { get; set; }
    public int BattlePassPoints { get; set; }
    public DateTime LastFreeBattlePassPointsReceivingTime { get; set; }
    public int WinIn10Matches { get; set; }
    public int RecordForInsanity { get; set; }
    public DateTime LastEnter { get; set; }
}

/// <summary>The player's profile as the server holds it.</summary>
public class User : UserBase, IEntity;
