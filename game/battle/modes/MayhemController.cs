namespace Grimwall;

/// <summary>Free-for-all: the first player to reach the kill target wins.</summary>
public sealed class MayhemController : DM
{
    public override void SetModeResponse(BattleMode row)
    {
        base.SetModeResponse(row);
        MatchDuration = row.Duration;
        pointsForWin = row.PointCount ?? int.MaxValue;
    }

    public override void SetBattleTarget() =>
        InterfaceController.Instance?.SetBattleTarget(Texts.Format(mode.TargetLocalizationKey, mode.PointCount));
}
