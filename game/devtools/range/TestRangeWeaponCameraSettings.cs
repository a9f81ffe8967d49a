/*
 * Waits until the sway component exists below the local player, then shows its numbers in rows
 * whose callbacks write edits straight to it. Init starts the search as a coroutine, FindSway
 * polls and ends by calling Fill once, and Release stops a search that is still running.
 */
namespace Grimwall;

/// <summary>Tunes how the held weapon lags behind the view.</summary>
public sealed class TestRangeWeaponCameraSettings : TestRangeSettings
{
    private const float SEARCH_INTERVAL = 0.5f;

    private Routine? _search;

    public override string GetName => "WeaponCamera";

    public override void Init(TestRangeTemplatedWindow window)
    {
        templatedWindow = window;
        _search = CoroutineContainer.Start(FindSway());
    }

    public override void Release()
    {
        // Without this, a search that outlives the settings would still call Fill after they were
        // released.
        _search?.Stop();
        _search = null;
        base.Release();
    }

    /// <summary>The sway comes with the first-person arms, some time after the player.</summary>
    private IEnumerator FindSway()
    {
        LateFollowWeaponCamera? sway = null;
        while (sway is null)
        {
            yield return Yielders.WaitForSeconds(SEARCH_INTERVAL);
            // A missing or dead player gives null, and the search goes on. Switched-off nodes are
            // searched too.
            sway = GlobalVariables.myPlayer.Alive()?.GetBelow<LateFollowWeaponCamera>(inactive: true);
        }
        Fill(sway);
    }

    private void Fill(LateFollowWeaponCamera sway)
    {
        ShowCaption("Скорость отклонения позиции");
        ShowValue("Speed Pos", sway.SpeedPos, value => sway.SpeedPos = value);
        ShowCaption("Скорость отклонения вращения");
        ShowValue("Speed Rot", sway.SpeedRot, value => sway.SpeedRot = value);
        ShowCaption("Дальность отклонения позиции");
        ShowValue("Clamp Pos", sway.ClampPos, value => sway.ClampPos = value);
        ShowCaption("Дальность отклонения вращения");
        ShowValue("Clamp Rot", sway.ClampRot, sway.SetClampRotation);
        ShowCaption("Множитель отклонений в прицеле");
        ShowValue("Scope Coef", sway.ScopeCoef, value => sway.ScopeCoef = value);
    }
}
