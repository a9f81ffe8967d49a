/*
 * Adds up the path walked between calls and logs once; nothing is reset, so a new battle needs a
 * new instance.
 */
namespace Grimwall;

/// <summary>Logs an analytics event once the player has walked 30 metres in a battle.</summary>
public sealed class BattleUserActiveHelper
{
    private const float ANALYTICS_EVENT_DISTANCE = 30;

    private Vector3? _lastPlayerPosition;
    private float _fullDistance;
    private bool _eventDone;

    public void Check(Vector3 movement)
    {
        if (_eventDone || movement == Vector3.Zero || GlobalVariables.myPlayer is not { } player)
            return;
        // The first call has no earlier position and adds 0; walking 15 metres out and back counts
        // as 30.
        _fullDistance += Vector3.Distance(player.Position, _lastPlayerPosition ?? player.Position);
        _lastPlayerPosition = player.Position;
        if (_fullDistance < ANALYTICS_EVENT_DISTANCE)
            return;
        _eventDone = true;
        AnalyticsManager.LogFirstMatches("BattleUserActive");
    }
}
