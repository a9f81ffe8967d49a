/*
 * Scores a team match by kills, with each team's points held in a room property. The killer's own
 * client adds the point for a player and OnBotKill adds it for a bot, so a kill isn't added twice.
 * SetModeResponse takes the duration and the target from the mode's row.
 */
namespace Grimwall;

/// <summary>Team deathmatch: the first team to reach the kill target wins.</summary>
public sealed class DeathMatchController : TDM
{
    public override void SetModeResponse(BattleMode row)
    {
        base.SetModeResponse(row);
        MatchDuration = row.Duration;
        // A mode without a kill count gets a target no match can reach.
        pointsForWin = row.KillCount ?? int.MaxValue;
    }

    public override void SetBattleTarget() =>
        InterfaceController.Instance?.SetBattleTarget(Texts.Format(mode.TargetLocalizationKey, mode.KillCount));

    public override void OnMyPlayerKill(VirtualPlayer target, DamageInfo dInfo)
    {
        base.OnMyPlayerKill(target, dInfo);
        // The base method's early return doesn't stop this one, so the check is repeated.
        if (IsActive)
            Network.Client.AddToRoomProperty(MyPointsKey, 1);
    }

    public override void OnBotKill(VirtualPlayer target, DamageInfo dInfo)
    {
        base.OnBotKill(target, dInfo);
        if (IsActive && dInfo.DamageDealer is { } killer)
            Network.Client.AddToRoomProperty(PhotonKeys.TeammatePointsKey(killer.team), 1);
    }
}
