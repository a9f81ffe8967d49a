namespace Grimwall;

/// A combatant's current streaks, on which medals are based.
public sealed class ActivityStat
{
    /// Kills in this life.
    public ObscuredInt killingStreak;
    /// Deaths since the last kill.
    public ObscuredInt deathStreak;
    /// Kills in quick succession.
    public ObscuredInt killingSpree;
    public ObscuredInt heals;
    public ObscuredInt grenades;
    public DateTime lastKillTime;
    public DateTime lastWeaponSwitchTime;

    public void UpdateOnKill()
    {
        killingStreak++;
        deathStreak = 0;
        killingSpree = (Clock.Now - lastKillTime).TotalSeconds <= BattleActivity.TIME_INTERVAL ? killingSpree + 1 : 1;
        lastKillTime = Clock.Now;
    }
    public void UpdateOnDeath()
    {
        killingStreak = 0;
        deathStreak++;
    }
    public void UpdateOnWeaponSwitch() => lastWeaponSwitchTime = Clock.Now;

    public void ResetChains() { killingStreak = 0; killingSpree = 0; lastKillTime = DateTime.MinValue; }
}
