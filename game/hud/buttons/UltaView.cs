namespace Grimwall;

/// <summary>The button of the character's ultimate ability: hold to aim, release to use.</summary>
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
    private State _state;
    private WeaponController? _weaponController;
    private PlayerController? _myPlayer;

    /// <summary>The button is held.</summary>
    public static bool UltaPressed { get; set; }
    public static event Action OnPlanningStart = delegate { };
    public static event Action OnStartUltimate = delegate { };

    public float CooldownFillAmount
    {
        set => _cooldownIndicator.Fill = 1 - value;
    }
    public float DurationFillAmount
    {
        set => _durationIndicator.Fill = value;
    }

    protected override void OnWake()
    {
        UltaPressed = false;
        Events.OnChangeCharacterMine += ChangedCharacter;
    }

    protected override void OnStart() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        _cooldownIndicator.Fill = _durationIndicator.Fill = 0;
        _holdLabel.Node.Active = false;
        SetState(State.Cooldown);
        yield return Yielders.WaitMainPlayer;
        _myPlayer = GlobalVariables.MyPlayerController!;
        _weaponController = GlobalVariables.MyWeaponController;
        _myPlayer.CharacterEvents.onDeath += OnMyDeath;
    }

    protected override void OnDestroy()
    {
        Events.OnChangeCharacterMine -= ChangedCharacter;
        if (_myPlayer is not null)
            _myPlayer.CharacterEvents.onDeath -= OnMyDeath;
    }

    private void ChangedCharacter(short character, short head, short body)
    {
        if (BattleController.IsInsanity)
            ultaObject.Active = false;
        else if (
            DB.Characters.GetItem(character) is { } model
            && PrefabLoader.GetUltaShineIcon(model.Prefab) is { } icon
        )
            _ultaIcon.Sprite = icon;
    }

    private void OnMyDeath()
    {
        if (_state == State.Duration)
            SetState(State.Cooldown);
    }

    public void SetState(State state)
    {
        _durationIndicator.Node.Active = _activeLight.Active = state == State.Duration;
        if (state == State.Ready)
            _cooldownIndicator.Fill = 1;
        _state = state;
    }

    public void ResetButton() => SetState(State.Cooldown);

    public void Disable(bool state) => ultaObject.Active = !state;

    public void OnPressDown()
    {
        if (_state != State.Ready || _weaponController is not { Hands.IsLocked: false, ActiveSlot: not Slot.Melee })
            return;
        UltaPressed = true;
        StopAllRoutines();
        StartRoutine(PlanAndStart());
    }

    public void OnPressUp() => UltaPressed = false;

    private static IEnumerator PlanAndStart()
    {
        OnPlanningStart();
        while (UltaPressed)
            yield return null;
        OnStartUltimate();
    }

    /// <summary>Releases the button once no touch, key or mouse button is down.</summary>
    protected override void OnFrame()
    {
        if (UltaPressed && Keys.Touches.Count == 0 && !Keys.Any)
            UltaPressed = false;
    }

    public void SetActiveHoldLabel()
    {
        _holdLabel.Node.Active = true;
        _holdLabel.Alpha = 1;
        _holdLabel
            .FadeTo(0, HINT_FADE, Ease.Linear, realTime: false, delay: HINT_TIME)
            .Then(() => _holdLabel.Node.Active = false);
    }
}
