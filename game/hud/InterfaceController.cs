/*
 * Ties battle events to the HUD's widgets: medals, points, hit feedback, the objective text and
 * the fire button. On start it gets the current mode's controller from PrefabLoader, giving it the
 * container, and hands the result to BattleController; a routine then waits for the local player
 * before it listens to his weapon changes. Other code comes in through Instance, the static Show
 * methods or the public instance methods, while damage, match end and the auto-shooting option
 * arrive as events. The timed parts, such as the objective's fade, run as routines.
 */
namespace Grimwall;

/// <summary>The root of the battle HUD, and the static entry point to it.</summary>
public sealed class InterfaceController : Component
{
    private const float HIT_DELAY = 0.05f;

    private static InterfaceController? _instance;

    [FromTemplate]
    private FireButton _fireButton;

    [FromTemplate]
    private Rect _interfaceContainer;

    [FromTemplate]
    private AudioClip _hitSound;

    [FromTemplate]
    private Node _battleTargetContainer;

    [FromTemplate]
    private Label _battleTarget;

    [FromTemplate]
    private Graphic _targetBG;

    [FromTemplate]
    private Label _startMessage;

    [FromTemplate]
    private Node _playerPanel;

    [FromTemplate]
    private Node _activityPanel;

    [FromTemplate]
    private BattleMedalsViewer _battleMedalsViewer;

    [FromTemplate]
    private BattlePointsViewer _battlePointsViewer;

    [FromTemplate]
    private UltaView _ultaView;
    private PlayerController? _myPlayer;

    /// <summary>
    /// Searches again when the cached reference is unset or destroyed, so it also works before
    /// OnWake has run; null when no controller is found.
    /// </summary>
    public static InterfaceController? Instance =>
        _instance.Alive() ?? (_instance = Node.FindFirst<InterfaceController>());
    public UltaView UltaView => _ultaView;

    protected override void OnWake()
    {
        _instance = this;
        Events.OnSendDamage += OnSendDamage;
        Events.OnMatchCompleted += OnMatchCompleted;
        OptionController.AutoShootingStateChanged += ActivateFireButton;
    }

    protected override void OnDestroy()
    {
        // These events outlive the component: without the removal they would keep calling a
        // destroyed HUD.
        Events.OnSendDamage -= OnSendDamage;
        Events.OnMatchCompleted -= OnMatchCompleted;
        OptionController.AutoShootingStateChanged -= ActivateFireButton;
        // Null when the HUD goes away before FollowPlayer got its player.
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onWeaponChange -= OnWeaponChange;
    }

    /// <summary>Sets up the mode's interface here, because its container must be awake first.</summary>
    protected override void OnStart()
    {
        SetupBattleModeInterface();
        StartRoutine(FollowPlayer());
    }

    public void SetupBattleModeInterface()
    {
        if (PrefabLoader.GetBattleController(_interfaceContainer.Node, BattleController.CurrentMode) is not { } match)
        {
            BattleController.QuitBattle(); // a mode without rules leads nowhere
            return;
        }
        BattleController.SetupControllers(match);
    }

    private IEnumerator FollowPlayer()
    {
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        _myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        // The event reports only later changes, so the button's first state is set here from the
        // option.
        ActivateFireButton(FiresByItself);
    }

    // ---- what the battle shows through it

    /// <summary>Shows the medals and points for a kill by the local player; the list may be empty.</summary>
    public static void ShowMedal(IEnumerable<Medal> medals)
    {
        if (Instance is not { } display)
            return;
        // Copied once because two viewers read it; a lazy sequence would otherwise run twice.
        Medal[] shown = [.. medals];
        display._battleMedalsViewer.ShowMedal(shown);
        display._battlePointsViewer.ShowPointsMessageForKill(shown);
    }

    public static void ShowPoints(MedalType type) => Instance?._battlePointsViewer.ShowPointsMessage(type);

    public static void ShowPoints(Medal medal) => Instance?._battlePointsViewer.ShowPointsMessage(medal);

    public void ShowStartMessage()
    {
        _startMessage.Key = "0808";
        _startMessage.Node.Active = true;
    }

    public void ActivatePanelPlayer(bool active) => _playerPanel.Active = _activityPanel.Active = active;

    private void OnMatchCompleted() => ActivatePanelPlayer(false);

    /// <summary>Shows the mode's objective for a few seconds.</summary>
    public void SetBattleTarget(string text)
    {
        _battleTarget.Text = text;
        // An empty text only clears the label and starts no fade.
        if (text != "")
            StartRoutine(ShowTarget());
    }

    private IEnumerator ShowTarget()
    {
        _battleTargetContainer.Active = true;
        // The background's own alpha is the peak of its fade: at 0.6, a label halfway at 0.5 goes
        // with a background at 0.3.
        float full = _targetBG.Alpha;
        _targetBG.Alpha = _battleTarget.Alpha = 0;
        yield return Yielders.WaitForSeconds(1);
        for (; _battleTarget.Alpha < 1; _battleTarget.Alpha += Clock.Delta, _targetBG.Alpha += Clock.Delta * full)
            yield return null;
        yield return Yielders.WaitForSeconds(3);
        for (; _battleTarget.Alpha > 0; _battleTarget.Alpha -= Clock.Delta, _targetBG.Alpha -= Clock.Delta * full)
            yield return null;
        // Frame steps can overshoot zero, so the exact alpha is put back; the next ShowTarget
        // reads it as its peak.
        _targetBG.Alpha = full;
        _battleTargetContainer.Active = false;
    }

    // ---- hits

    private void OnSendDamage(DamageInfo damage, VirtualPlayer victim)
    {
        // The pattern also fails on a missing dealer, so damage without one gives no hit mark.
        if (damage is { SelfDamage: false, DamageDealer.IsMyPlayer: true })
            HitIndication(damage.GetterType);
    }

    public void HitIndication(GetterType type) => StartRoutine(ShowHit(type));

    private IEnumerator ShowHit(GetterType type)
    {
        yield return Yielders.WaitForSeconds(HIT_DELAY);
        ReticleController.Instance?.Hit(type);
        InterfaceSoundController.Instance?.PlaySound(_hitSound, 1);
    }

    // ---- the fire button

    private static bool FiresByItself => OptionController.Instance.Alive()?.AutoShooting ?? false;

    /// <summary>Hides the fire button when given true, and shows it when given false.</summary>
    public void ActivateFireButton(bool hidden) => _fireButton.Node.Active = !hidden;

    /// <summary>
    /// A sniper rifle keeps its button even with auto-shooting on: the condition is then false,
    /// which shows the button.
    /// </summary>
    private void OnWeaponChange(WeaponLogic weapon) =>
        ActivateFireButton(FiresByItself && weapon.ItemData.Type != WeaponType.SniperRifle);
}
