namespace Medals;

/// <summary>A rule that may award a medal for a kill.</summary>
public interface IMedal
{
    Medal? GetMedal(ActivityStat stats, DamageInfo dInfo);
}

/// <summary>Awarded for kills in quick succession.</summary>
public sealed class KillingSpree : IMedal
{
    private const int THRESHOLD = 2;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        stats.killingSpree < THRESHOLD
            ? null
            : BattleActivity.Find((MedalType)Math.Min(stats.killingSpree - 1, (int)MedalType.OneManArmyTag));
}

/// <summary>Awarded for the room's first kill.</summary>
public sealed class FirstBlood : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        PropManager.GetRoomProp<int>(PhotonKeys.KILL_COUNT) > 1
            ? null
            : BattleActivity.Find(MedalType.FirstBloodKillTag);
}

/// <summary>Awarded for killing a player with his own weapon, which then loses its owner.</summary>
public sealed class BadKarma : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        if (dInfo.WeaponOwnerId != dInfo.VictimPlayerId || dInfo.DamageDealer is not { } killer)
            return null;
        killer.PlayerController.Alive()?.WeaponController.CurrentWeapon.Alive()?.ResetOwner();
        return BattleActivity.Find(MedalType.BadKarmaTag);
    }
}

/// <summary>Awarded for several kills with one explosion. Its state is shared by all players.</summary>
public sealed class Subversion : IMedal
{
    private const double THRESHOLD = 1;
    private DateTime _lastAwardTime;
    private DateTime _lastGrenadeKillTime;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        if (dInfo.DamageType != DamageType.Explosion)
            return null;
        DateTime now = Clock.Now;
        if ((now - _lastGrenadeKillTime).TotalSeconds > THRESHOLD || (now - _lastAwardTime).TotalSeconds < THRESHOLD)
        {
            _lastGrenadeKillTime = now;
            return null;
        }
        _lastAwardTime = now;
        return BattleActivity.Find(MedalType.SubversionTag);
    }
}

/// <summary>Awarded for a number of kills in one life.</summary>
public sealed class KillingStreak : IMedal
{
    private const int THRESHOLD = 3;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        (int)stats.killingStreak switch
        {
            THRESHOLD => BattleActivity.Find(MedalType.DestroyerTag),
            5 => BattleActivity.Find(MedalType.AnyPriceTag),
            10 => BattleActivity.Find(MedalType.BloodthirstyTag),
            15 => BattleActivity.Find(MedalType.VeteranTag),
            20 => BattleActivity.Find(MedalType.MercilessTag),
            25 => BattleActivity.Find(MedalType.BerserkTag),
            >= 30 => BattleActivity.Find(MedalType.DeathItselfTag),
            _ => null,
        };
}

/// <summary>Awarded for a long-range kill.</summary>
public sealed class EagleEye : IMedal
{
    private const float THRESHOLD = 30;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        dInfo.Distance < THRESHOLD ? null : BattleActivity.Find(MedalType.EagleEyeTag);
}

public sealed class Melee : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        dInfo.DamageType == DamageType.Melee ? BattleActivity.Find(MedalType.MeleeTag) : null;
}

/// <summary>Awarded for killing one's own last killer, once for each death.</summary>
public sealed class Retribution : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        if (dInfo.DamageDealer is not { } killer || killer.lastKillerId != dInfo.VictimPlayerId)
            return null;
        killer.lastKillerId = int.MinValue;
        return BattleActivity.Find(MedalType.RetributionTag);
    }
}

/// <summary>Awarded for a kill just after switching weapons.</summary>
public sealed class HandSleight : IMedal
{
    private const double THRESHOLD = 2;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        (Clock.Now - stats.lastWeaponSwitchTime).TotalSeconds > THRESHOLD
            ? null
            : BattleActivity.Find(MedalType.SleightHandTag);
}

/// <summary>Awarded for killing a player with a high score in his current life.</summary>
public sealed class Saboteur : IMedal
{
    private const int THRESHOLD = 500;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        Players.GetPlayer(dInfo.VictimPlayerId) is { } victim && victim.oneLifeScore >= THRESHOLD
            ? BattleActivity.Find(MedalType.SaboteurTag)
            : null;
}

public sealed class Headshot : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        dInfo.GetterType == GetterType.Head ? BattleActivity.Find(MedalType.HeadshotTag) : null;
}

/// <summary>Awarded for killing an enemy who has just killed a teammate.</summary>
public sealed class Revenge : IMedal
{
    private const long THRESHOLD = 20_000_000;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        if (!BattleController.TeamMode || dInfo.DamageDealer is not { } killer)
            return null;
        if (Players.GetPlayer(dInfo.VictimPlayerId) is not { } victim)
            return null;
        if (victim.lastVictimId == 0)
            return null;
        if (Players.GetPlayer(victim.lastVictimId) is not { } friend || friend.team != killer.team)
            return null;
        return Network.Ticks - victim.lastKillTimeTicks > THRESHOLD ? null : BattleActivity.Find(MedalType.RevengeTag);
    }
}

/// <summary>Awarded for killing an enemy who was just hurting another player.</summary>
public sealed class Savior : IMedal
{
    private const long THRESHOLD = 20_000_000;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        if (!BattleController.TeamMode || dInfo.DamageDealer is not { } killer)
            return null;
        if (Players.GetPlayer(dInfo.VictimPlayerId) is not { } victim)
            return null;
        if (victim.lastDamagedId == killer.Id || Network.Ticks - victim.lastDamageDealtTimeTicks > THRESHOLD)
            return null;
        return BattleActivity.Find(MedalType.SaviourTag);
    }
}

/// <summary>Awarded for a kill made with very little health left.</summary>
public sealed class Survivor : IMedal
{
    private const float THRESHOLD = 25;

    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo) =>
        dInfo.DamageDealer?.PlayerController.Alive() is { Health: { } health } && health.HealthPointPercent < THRESHOLD
            ? BattleActivity.Find(MedalType.SurvivorTag)
            : null;
}

/// <summary>Awarded for killing the sole leader of the ranking.</summary>
public sealed class KingSlayer : IMedal
{
    public Medal? GetMedal(ActivityStat stats, DamageInfo dInfo)
    {
        int best = 0,
            leader = 0;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
        {
            if (player.score > best)
            {
                best = player.score;
                leader = player.Id;
            }
            else if (player.score == best)
                leader = 0;
        }
        return leader != 0 && leader == dInfo.VictimPlayerId ? BattleActivity.Find(MedalType.KingSlayerTag) : null;
    }
}
