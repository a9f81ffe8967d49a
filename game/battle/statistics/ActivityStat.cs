namespace Grimwall;

/// <summary>A combatant's current streaks, on which medals are based.</summary>
public sealed class ActivityStat
{
    /// <summary>Kills in this life.</summary>
    public ObscuredInt killingStreak;

    /// <summary>Deaths since the last kill.</summary>
    public ObscuredInt deathStreak;

    /// <summary>Kills in quick succession.</summary>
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

    public void ResetChains()
    {
        killingStreak = 0;
        killingSpree = 0;
        lastKillTime = DateTime.MinValue;
    }
}
