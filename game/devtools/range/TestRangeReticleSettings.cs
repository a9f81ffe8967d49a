/*
 * Fills a window from the reticle that ReticleController currently holds, with one group for hit
 * markers and one for kill markers. Each row shows the normal marker's value and writes an edit to
 * both the normal and the critical marker. A change of weapon fills the table again.
 */
namespace Grimwall;

/// <summary>Tunes the hit and kill markers of the held weapon's reticle.</summary>
public sealed class TestRangeReticleSettings : TestRangeSettings
{
    public override string GetName => "Reticle";

    /// <summary>
    /// The rows' callbacks hold the markers of the reticle they were built from, so a new weapon
    /// needs new rows.
    /// </summary>
    protected override void OnWeaponChange(WeaponLogic weapon) => FillTable();

    protected override void FillTable()
    {
        // With no current reticle, no rows are added.
        if (ReticleController.Instance?.Current is not { } reticle)
            return;
        FillHit(reticle.hit, reticle.hitCritical);
        FillKill(reticle.kill, reticle.killCritical);
    }

    private void FillHit(ReticleHitGUI hit, ReticleHitGUI critical)
    {
        ShowCaption("Hit Indicator");
        // The critical marker's own value isn't shown and is lost at the first edit: with 10 for
        // normal and 15 for critical the row shows 10, and typing 8 makes both 8.
        ShowValue("HitStartPos", hit.StartPos, value => hit.StartPos = critical.StartPos = value);
        ShowValue("HitMaxPos", hit.MaxPos, value => hit.MaxPos = critical.MaxPos = value);
        ShowValue(
            "HitMoveSpeedCoeff",
            hit.MoveSpeedCoeff,
            value => hit.MoveSpeedCoeff = critical.MoveSpeedCoeff = value
        );
        ShowValue(
            "HitDisableSpeedCoeff",
            hit.DisableSpeedCoeff,
            value => hit.DisableSpeedCoeff = critical.DisableSpeedCoeff = value
        );
    }

    /// <summary>
    /// Pairs the two markers as FillHit does, with an extra size animation and three delays, which
    /// the titles give in milliseconds.
    /// </summary>
    private void FillKill(ReticleKillGUI kill, ReticleKillGUI critical)
    {
        ShowCaption("Kill Indicator");
        ShowValue("KillStartPos", kill.StartPos, value => kill.StartPos = critical.StartPos = value);
        ShowValue("KillMaxPos", kill.MaxPos, value => kill.MaxPos = critical.MaxPos = value);
        ShowValue(
            "KillMoveSpeedCoeff",
            kill.MoveSpeedCoeff,
            value => kill.MoveSpeedCoeff = critical.MoveSpeedCoeff = value
        );
        ShowValue(
            "KillSizeSpeedCoeff",
            kill.SizeSpeedCoeff,
            value => kill.SizeSpeedCoeff = critical.SizeSpeedCoeff = value
        );
        ShowValue(
            "KillDisableSpeedCoeff",
            kill.DisableSpeedCoeff,
            value => kill.DisableSpeedCoeff = critical.DisableSpeedCoeff = value
        );
        ShowValue("KillMoveDelay (ms)", kill.MoveDelay, value => kill.MoveDelay = critical.MoveDelay = value);
        ShowValue("KillSizeDelay (ms)", kill.SizeDelay, value => kill.SizeDelay = critical.SizeDelay = value);
        ShowValue(
            "KillDisableDelay (ms)",
            kill.DisableDelay,
            value => kill.DisableDelay = critical.DisableDelay = value
        );
    }
}
