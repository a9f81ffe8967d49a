/*
 * Reports to analytics when the application is paused in a battle scene.
 */
namespace Grimwall;

public sealed class ApplicationPause : Component
{
    protected override void OnPause(bool paused)
    {
        if (paused && DB.Maps.IsBattleScene(Scenes.Active))
            AnalyticsManager.BattleLeaveTimer("Close");
    }
}
