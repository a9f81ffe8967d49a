namespace DamageSystem;

/// <summary>Records who damaged a character in this life and by how much, for awarding assists.</summary>
public sealed class AssistInfo
{
    /// <summary>The time of each dealer's last non-lethal hit.</summary>
    public Dictionary<int, DateTime> Time { get; } = [];

    /// <summary>Per cent of his health that each dealer took.</summary>
    public Dictionary<int, double> DamageShare { get; set; } = [];
    public List<(int Dealer, double Percent)> All { get; } = [];

    public void UpdateAssistDamage(int dealer, double percent)
    {
        DamageShare[dealer] = DamageShare.GetValueOrDefault(dealer) + percent;
        All.Add((dealer, percent));
    }

    public void UpdateAssistTimers(int dealer) => Time[dealer] = Clock.Now;

    public void ReplaceDamageShare(Dictionary<int, double> damageShare) => DamageShare = damageShare;

    public void ResetOnDeath()
    {
        Time.Clear();
        DamageShare.Clear();
        All.Clear();
    }
}
