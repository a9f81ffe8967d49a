namespace Grimwall;

/// <summary>Logs an analytics event once the player has walked 30 metres in a battle.</summary>
public sealed class BattleUserActiveHelper
{
    private const float DISTANCE = 30;

    private Vector3? _lastPosition;
    private float _walked;
    private bool _sent;

    public void Check(Vector3 movement)
    {
        if (_sent || movement == Vector3.Zero || GlobalVariables.myPlayer is not { } player)
            return;
        _walked += Vector3.Distance(player.Position, _lastPosition ?? player.Position);
        _lastPosition = player.Position;
        if (_walked < DISTANCE)
            return;
        _sent = true;
        AnalyticsManager.LogFirstMatches("BattleUserActive");
    }
}
