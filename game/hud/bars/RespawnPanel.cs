/*
 * Runs the death screen from StartRespawn to the replay. StartRespawn points ObserveCamera at the
 * local player, shows the killer and, if a respawn is due, starts RespawnTimer, whose end calls
 * OnTimerOver to replay and hide the panel; CancelRespawn stops it early. Meanwhile
 * OnNextPlayerClick steps through the other players, and when the watched one disconnects the view
 * moves on by itself. SetPlayerInfo serves both the killer and spectated players, told apart by
 * _killerID.
 */
namespace Grimwall;

/// <summary>The death screen: shows the killer and the respawn countdown, and lets the player spectate.</summary>
public class RespawnPanel : Component
{
    private const string BattleRespawnSecondsKey = "BattleRespawnSeconds";

    [FromTemplate]
    private Label _timer;

    /// <summary>Null where no killer is shown, like its mark.</summary>
    [FromTemplate]
    private PlayerInfoPanel? _killerInfo;

    /// <summary>Shown when the displayed player is the killer, not just one being spectated.</summary>
    [FromTemplate]
    private Node? _killerMark;

    [FromTemplate]
    protected Canvas _canvas;
    /// <summary>
    /// Where GetNextPlayer goes on at its next call; kept between clicks.
    /// </summary>
    private int _playerIndex;
    private int _killerID;

    protected override void OnStart()
    {
        Events.OnPlayerDisconnected += CheckDisconnectedPlayer;
        _canvas.Enabled = false;
    }

    protected override void OnDestroy() => Events.OnPlayerDisconnected -= CheckDisconnectedPlayer;

    public virtual void StartRespawn(VirtualPlayer? killer, bool needRespawn)
    {
        ObserveCamera.Instance?.SetTarget(GlobalVariables.myPlayer); // also who falls after the whistle sees himself
        if (!BattleController.IsBattleActive)
            return;
        _canvas.Enabled = true;
        // Set before SetPlayerInfo, which compares it to decide on the killer's mark.
        _killerID = killer?.Id ?? 0;
        SetPlayerInfo(killer);
        // A missing setting gives 0 seconds, and the timer then goes on to OnTimerOver after a
        // single frame.
        if (needRespawn)
            StartRoutine(RespawnTimer(DB.Config.GetValue(BattleRespawnSecondsKey, 0)));
    }

    public IEnumerator RespawnTimer(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            // 75 seconds reads 01:15.
            _timer.Text = $"{seconds / 60:00}:{seconds % 60:00}";
            yield return Yielders.WaitForSeconds(1);
        }
        yield return null; // without a countdown, the death that brought us here comes to its end first
        OnTimerOver();
    }

    protected virtual void OnTimerOver()
    {
        Events.Replay();
        HidePanel();
    }

    public void CancelRespawn()
    {
        // Stops the countdown, which would otherwise still trigger the replay.
        StopAllRoutines();
        HidePanel();
    }

    public void HidePanel() => _canvas.Enabled = false;

    // ---- watching others

    public void OnNextPlayerClick()
    {
        if (_canvas.Enabled)
            FollowNextPlayer();
    }

    public void FollowNextPlayer()
    {
        // A copy, so that removing the local player leaves the shared collection alone.
        List<VirtualPlayer> others = [.. Players.CurrentPlayers];
        if (VirtualPlayer.GetMyVirtualPlayer() is { } me)
            others.Remove(me);
        if (GetNextPlayer(others) is { } next)
            FollowPlayer(next);
        else
            ObserveCamera.Instance?.BecomeStatic();
    }

    private VirtualPlayer? GetNextPlayer(List<VirtualPlayer> players)
    {
        // Walks the list in a circle and skips players without a body or parked at
        // disablePosition. With three players and index 2 it tries the third, then wraps to the
        // first. The cap of 20 ends the search when nobody qualifies.
        for (int tries = 0; tries < 20 && players.Count > 0; tries++)
        {
            if (_playerIndex >= players.Count)
                _playerIndex = 0;
            VirtualPlayer player = players[_playerIndex++];
            if (
                player.PlayerGameObject.Alive() is { } body
                && !Space.Same(body.Position, CharacterBase.disablePosition)
            )
                return player;
        }
        return null;
    }

    public void FollowPlayer(VirtualPlayer target)
    {
        if (target.PlayerGameObject.Alive() is not { } body)
        {
            ObserveCamera.Instance?.BecomeStatic();
            return;
        }
        ObserveCamera.Instance?.SetTarget(body);
        SetPlayerInfo(target);
    }

    private void CheckDisconnectedPlayer(VirtualPlayer? player)
    {
        // The watched node is recognised by its name, such as Player7 for id 7, so player nodes
        // must keep that form.
        if (player is not null && ObserveCamera.Instance?.Target.Alive()?.Name == $"Player{player.Id}")
            FollowNextPlayer();
    }

    protected virtual void SetPlayerInfo(VirtualPlayer? player)
    {
        // who dies by his own hand is shown no killer
        PlayerController? body = player is { IsMyPlayer: false } ? player.PlayerController.Alive() : null;
        _killerInfo!.Node.Active = body is not null;
        if (body is null)
            return;
        _killerMark!.Active = _killerID == player!.Id;
        _killerInfo.SetTarget(body.objectTarget, body.WeaponController.CurrentWeaponData, _killerID == player.Id);
    }
}
