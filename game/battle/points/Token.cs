/*
 * Runs a dropped token from its creation to its removal. SetUp, reached from the instantiation
 * data or from the owner's Initialize call, registers it for the bots and colours it for the local
 * player's side. PickUp then scores the taker and calls Destroy on all clients, where the owner
 * removes the object. The flags _isInitialized and _isTaken keep set-up and scoring from happening
 * twice on one client.
 */
namespace Grimwall;

/// <summary>
/// What the dead leave in a head hunt: taken by an enemy it confirms the kill, taken by a teammate it denies it. The
/// victim's team comes as instantiation data, so that a newcomer knows it too.
/// </summary>
public sealed class Token : NetworkComponent
{
    private const float TURN_SECONDS = 2;
    private static readonly Color Blue = new(0, 0, 1, 1);
    private static readonly Color Red = new(1, 0, 0, 1);

    [FromTemplate]
    private AudioClip _pickupSound;

    [FromTemplate]
    private Particles _particles;

    [FromTemplate]
    private MeshRenderer _tag;

    [FromTemplate]
    private Color _allyTint;

    [FromTemplate]
    private Color _enemyTint;
    private TokenGUIIndicator? _indicator;
    private int _id;
    private int _victimTeam;
    private bool _isInitialized;
    private bool _isTaken;

    protected override void OnWake()
    {
        if (NetworkView.InstantiationData is [int victimTeam])
            SetUp(victimTeam);
    }

    protected override void OnStart() => StartRoutine(Rotation());

    protected override void OnDestroy()
    {
        Events.OnMatchCompleted -= Destroy;
        Events.OnMasterClientSwitched -= TakeOver;
        // Ids start at 1, so for a token that was never set up the 0 in _id matches no entry.
        TokensAIManager.RemoveToken(_id);
        UIFollowTargetController.RemoveCreatedUIFollowObject(_indicator);
    }

    [RemoteCall]
    public void Initialize(int victimTeam)
    {
        if (NetworkView.IsCallFromOwner)
            SetUp(victimTeam);
    }

    private void SetUp(int victimTeam)
    {
        // Instantiation data and the owner's call can both arrive, and a second pass would
        // register the token and subscribe its handlers twice.
        if (_isInitialized || victimTeam is not (1 or 2))
            return;
        _isInitialized = true;
        _victimTeam = victimTeam;
        _id = TokensAIManager.AddToken(this);
        bool isAlly = victimTeam == GlobalVariables.myTeam;
        _particles.StartColor = isAlly ? Blue : Red;
        _tag.Tint = isAlly ? _allyTint : _enemyTint;
        _indicator = UIFollowTargetController.GetUIFollowObject(FollowType.Token) as TokenGUIIndicator;
        _indicator?.Init(Node, victimTeam);
        Events.OnMatchCompleted += Destroy;
        Events.OnMasterClientSwitched += TakeOver;
        if (NetworkView.IsMine)
            NetworkView.Call(nameof(Initialize), To.Others, victimTeam);
    }

    /// <summary>The last master may have gone before he could remove what was taken.</summary>
    private void TakeOver(RoomPlayer master)
    {
        if (_isTaken)
            Destroy();
    }

    private IEnumerator Rotation()
    {
        Action<float> turn = part => _tag.Node.LocalRotation = Space.Rotation(0, part * 360, 0);
        while (true)
        {
            // Each turn ends at 360 degrees, the same pose as 0, so the next one starts without a
            // jump.
            Tween.Run(this, nameof(Rotation), TURN_SECONDS, turn, Ease.Linear);
            yield return Yielders.WaitForSeconds(TURN_SECONDS);
        }
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // Only the client that owns the character acts on the touch; otherwise each client would
        // score it for its own copy.
        if (!other.IsTrigger && other.Node.GetAbove<PlayerController>() is { IsDead: false, IsMine: true } character)
            PickUp(character);
    }

    public void PickUp(PlayerController character)
    {
        if (!_isInitialized || _isTaken || !BattleController.IsBattleActive)
            return;
        // Set before the network call, so that another touch on this client in the meantime scores
        // nothing.
        _isTaken = true;
        VirtualPlayer taker = character.VirtualPlayer;
        // With a victim of team 1, a taker of team 1 gets DontLeaveMedal, while a taker of team 2
        // gets KillConfirm and also adds 1 to team 2's room property.
        bool isTeammate = taker.team == _victimTeam;
        Medal medal = (isTeammate ? BattleActivity.DontLeaveMedal : BattleActivity.KillConfirm)!;
        taker.IncreaseScore(medal.PointsCount);
        Events.PlayerScoreChanged(taker);
        if (taker.IsMyPlayer)
        {
            InterfaceSoundController.Instance?.PlaySound(_pickupSound, 1);
            InterfaceController.ShowPoints(medal);
        }
        if (!isTeammate)
            Network.Client.AddToRoomProperty(PhotonKeys.TeammatePointsKey(taker.team), 1);
        NetworkView.Call(nameof(Destroy), To.All);
    }

    /// <summary>Only the owner can remove the token; elsewhere it counts as taken until he has.</summary>
    [RemoteCall]
    public new void Destroy()
    {
        _isTaken = true;
        if (NetworkView.IsMine)
            Network.Destroy(Node);
    }
}
