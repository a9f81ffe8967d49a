/*
 * Shows the state that SetState is given and turns a hold into the use of the ability. OnPressDown
 * sets UltaPressed and starts PlanAndStart, which raises OnPlanningStart, waits until the flag
 * drops and raises OnStartUltimate. CancelPlanning stops that routine and raises OnPlanningCancel
 * instead. The planning can't begin before the routine in Begin has found the player and his
 * weapons. Readiness is displayed separately, in OnLateFrame, from the state that stands at the
 * end of the frame.
 */
namespace Grimwall;

/// <summary>
/// The button of the character's ultimate ability: hold to aim, release to use. It belongs on a node that stays active,
/// so that it reports the release even while the button is hidden.
/// </summary>
public sealed class UltaView : Component
{
    public enum State
    {
        Cooldown = 0,
        Ready = 1,
        Duration = 2,
    }

    private const float HINT_TIME = 2;
    private const float HINT_FADE = 1;
    private const float RECHARGING_ALPHA = 0.35f;
    private const float FLASH_TIME = 0.7f;

    [FromTemplate]
    private Image _cooldownIndicator;

    [FromTemplate]
    private Image _durationIndicator;

    [FromTemplate]
    private Image _ultaIcon;

    [FromTemplate]
    private Node _activeLight;

    [FromTemplate]
    private Label _holdLabel;

    [FromTemplate]
    private Node ultaObject;

    /// <summary>Marks the button while it is ready.</summary>
    [FromTemplate]
    private Panel _readyMark;

    /// <summary>What takes the colour of the character's ability.</summary>
    [FromTemplate]
    private List<Graphic> _accented = [];

    /// <summary>Lights up for a moment when the button becomes ready.</summary>
    [FromTemplate]
    private Graphic _readyFlash;

    [FromTemplate]
    private AudioClip _readySound;
    private State _state;
    /// <summary>
    /// The readiness last displayed; comparing it with the state makes the sound and flash play
    /// once per change, not in each frame.
    /// </summary>
    private bool _isShownReady;
    private WeaponController? _weaponController;
    private PlayerController? _myPlayer;
    private Routine? _planning;

    /// <summary>The button is held.</summary>
    public static bool UltaPressed { get; set; }
    /// <summary>
    /// The empty delegate lets the event be raised without a null check.
    /// </summary>
    public static event Action OnPlanningStart = delegate { };
    public static event Action OnStartUltimate = delegate { };

    /// <summary>The planning ended without a release.</summary>
    public static event Action OnPlanningCancel = delegate { };

    public State CurrentState => _state;
    public bool IsHidden => !ultaObject.Active;

    /// <summary>
    /// A null controller or player fails its pattern, so this is false until Begin has both.
    /// </summary>
    private bool AreHandsFree =>
        _weaponController is { Hands.IsLocked: false, ActiveSlot: not Slot.Melee }
        && _myPlayer is { IsDead: false, Inventory.EquipInProgress: false };

    public float CooldownFillAmount
    {
        // Inverted, so the indicator fills up as the value falls: 0.25 gives a fill of 0.75, and 0
        // a full one.
        set => _cooldownIndicator.Fill = 1 - value;
    }
    public float DurationFillAmount
    {
        set => _durationIndicator.Fill = value;
    }

    protected override void OnWake()
    {
        // The flag is static and would otherwise carry a hold over from an earlier instance.
        UltaPressed = false;
        Events.OnChangeCharacterMine += ChangedCharacter;
    }

    protected override void OnStart() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        _cooldownIndicator.Fill = _durationIndicator.Fill = 0;
        _holdLabel.Node.Active = false;
        SetState(State.Cooldown);
        // Called directly, because _isShownReady and the state already agree on "not ready" and
        // OnLateFrame would leave the mark untouched.
        ShowReadiness();
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        _weaponController = GlobalVariables.MyWeaponController;
        _myPlayer.CharacterEvents.onDeath += OnMyDeath;
    }

    protected override void OnDestroy()
    {
        Events.OnChangeCharacterMine -= ChangedCharacter;
        // The player is still null when the component goes before the wait in Begin has ended.
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onDeath -= OnMyDeath;
    }

    private void ChangedCharacter(short character, short head, short body)
    {
        if (BattleController.IsInsanity)
            ultaObject.Active = false;
        else if (DB.Characters.GetItem(character) is { } model)
            ShowCharacter(model.Prefab);
    }

    private void ShowCharacter(string prefab)
    {
        // A missing icon or missing character data leaves the former sprite or colours in place.
        if (PrefabLoader.GetUltaShineIcon(prefab) is { } icon)
            _ultaIcon.Sprite = icon;
        if (PrefabLoader.GetCharacterData(prefab) is not { } look)
            return;
        _readyMark.Line = look.AbilityColor;
        // Takes over the hue but keeps each graphic's own opacity.
        foreach (Graphic graphic in _accented)
            graphic.Color = look.AbilityColor.WithAlpha(graphic.Alpha);
    }

    private void OnMyDeath()
    {
        // Death ends only a running ability; a ready one stays ready.
        if (_state == State.Duration)
            SetState(State.Cooldown);
    }

    public void SetState(State state)
    {
        _durationIndicator.Node.Active = _activeLight.Active = state == State.Duration;
        _ultaIcon.Alpha = state == State.Cooldown ? RECHARGING_ALPHA : 1;
        // Completes the ring, whatever share CooldownFillAmount set last.
        if (state == State.Ready)
            _cooldownIndicator.Fill = 1;
        _state = state;
    }

    public void ResetButton() => SetState(State.Cooldown);

    public void Disable(bool state) => ultaObject.Active = !state && !BattleController.IsInsanity;

    public void OnPressDown()
    {
        if (_state != State.Ready || IsHidden || !AreHandsFree)
            return;
        UltaPressed = true;
        // Ends an earlier planning without raising OnPlanningCancel. Begin is past its wait by
        // now, since AreHandsFree needs the player it fetches.
        StopAllRoutines();
        _planning = StartRoutine(PlanAndStart());
    }

    /// <summary>
    /// Only drops the flag; PlanAndStart notices when it next resumes and then starts the ability.
    /// </summary>
    public void OnPressUp() => UltaPressed = false;

    /// <summary>Ends the planning without using the ability.</summary>
    public void CancelPlanning()
    {
        if (_planning is not { IsDone: false })
            return;
        // The routine must stop before anything resumes it with the flag down, because it would
        // take that for a release and raise OnStartUltimate.
        StopRoutine(_planning);
        UltaPressed = false;
        _holdLabel.Node.Active = false;
        OnPlanningCancel();
    }

    private IEnumerator PlanAndStart()
    {
        OnPlanningStart();
        while (UltaPressed)
            yield return null;
        _holdLabel.Node.Active = false;
        OnStartUltimate();
    }

    /// <summary>Releases the button once no touch, key or mouse button is down.</summary>
    protected override void OnFrame()
    {
        // Counts as an ordinary release, so a running planning goes on to start the ability and
        // isn't cancelled.
        if (UltaPressed && Keys.Touches.Count == 0 && !Keys.Any)
            UltaPressed = false;
    }

    /// <summary>Waits for the end of the frame, because the timers pass through "ready" on their way to other states.</summary>
    protected override void OnLateFrame()
    {
        if (_isShownReady != (_state == State.Ready))
            ShowReadiness();
    }

    private void ShowReadiness()
    {
        _isShownReady = _state == State.Ready;
        _readyMark.Node.Active = _isShownReady;
        // A hidden button records its readiness silently, and the flash isn't made up for when it
        // appears later.
        if (!_isShownReady || IsHidden)
            return;
        InterfaceSoundController.Instance?.PlaySound(_readySound, 1);
        _readyFlash.Alpha = 1;
        _readyFlash.FadeTo(0, FLASH_TIME);
    }

    public void SetActiveHoldLabel()
    {
        _holdLabel.Node.Active = true;
        // An earlier fade leaves the label at 0, so it is made opaque again. It stays for 2 s,
        // fades for 1 s and is then switched off.
        _holdLabel.Alpha = 1;
        _holdLabel
            .FadeTo(0, HINT_FADE, Ease.Linear, realTime: false, delay: HINT_TIME)
            .Then(() => _holdLabel.Node.Active = false);
    }
}
