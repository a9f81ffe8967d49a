namespace Grimwall;

/// <summary>Detects minimised games by pinging: a player who doesn't answer counts as minimised.</summary>
public abstract class MinimizeDetector(PlayerController player)
{
    protected readonly PlayerController myPlayer = player;

    public abstract void Update();
}

/// <summary>The local player's detector: pings all other players and answers their pings.</summary>
public sealed class MinimizeDetectorOriginal(PlayerController player) : MinimizeDetector(player)
{
    private const float PING_INTERVAL = 1;
    private const float ANSWER_INTERVAL = 0.5f;
    private double _next;
    private double _nextAnswer;

    public override void Update()
    {
        if (Clock.RealTime < _next)
            return;
        _next = Clock.RealTime + PING_INTERVAL;
        foreach (VirtualPlayer player in Players.CurrentPlayers)
        {
            if (player.PlayerType == PlayerType.Bot || !player.IsObjectTaken)
                continue;
            if (player.PlayerGameObject.Alive()?.Get<NetworkView>() is not { IsMine: false } view)
                continue;
            view.Call(nameof(PlayerController.CheckAppActivity), To.Owner);
        }
    }

    /// <summary>An answer goes to everybody, so one serves all who have just asked.</summary>
    public void Respond()
    {
        if (Clock.RealTime < _nextAnswer)
            return;
        _nextAnswer = Clock.RealTime + ANSWER_INTERVAL;
        myPlayer.NetworkView.Call(nameof(PlayerController.ConfirmAppActivity), To.Others);
    }
}

/// <summary>The detector on a remote player's copy.</summary>
public sealed class MinimizeDetectorClone(PlayerController player) : MinimizeDetector(player)
{
    private const float RESPONSE_TIME = 2;
    private float _timer;

    public override void Update()
    {
        _timer += Clock.RealDelta;
        if (_timer > RESPONSE_TIME)
            myPlayer.IsAppMinimized.Value = true;
    }

    public void Confirm()
    {
        _timer = 0;
        myPlayer.IsAppMinimized.Value = false;
    }
}
