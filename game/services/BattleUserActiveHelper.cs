/*
 * Adds up the distance the local player covers while giving movement input, and logs one event
 * once it reaches 30 units.
 */
using System.Numerics;

namespace Grimwall;

/// Notices when a new player has found out how to walk.
public sealed class BattleUserActiveHelper
{
    private const float DISTANCE = 30;

    private Vector3? _lastPosition;
    private float _walked;
    private bool _sent;

    public void Check(Vector3 movement)
    {
        if (_sent || movement == Vector3.Zero || GlobalVariables.myPlayer is not { } player) return;
        // The first call adds zero, as there is no earlier position to measure from.
        _walked += Vector3.Distance(player.Position, _lastPosition ?? player.Position);
        _lastPosition = player.Position;
        if (_walked < DISTANCE) return;
        _sent = true;
        AnalyticsManager.LogFirstMatches("BattleUserActive");
    }
}
