/*
 * Adds up look input, recoil and aim assistance as angles in degrees and writes them to the
 * rotated node once a frame. Begin prepares the input adapter and sensitivities, then waits for
 * the local player before it allows control; without control OnFrame reports no rotation. The
 * static methods reach the view through one living instance, which OnWake sets from the local
 * player's copy, and do nothing without it. The stored angles lead: whatever turns the node
 * directly must also update them, or the next frame overwrites it.
 */
namespace CharacterPrefabSystem;

/// <summary>Turns the local player's view from mouse or touch input and aim assistance.</summary>
public sealed class CameraController : NetworkComponent
{
    private const float MAX_X = 80;
    private const float MIN_X = -80;
    private const float SCOPE_SENCE_COEFF = 0.5f;

    private static CameraController? _instance;
    private static CameraController? Instance => _instance.Alive();

    /// <summary>The screen size against which touch input is scaled.</summary>
    public static Vector2 CurrentResolution { get; private set; } = new(Screen.Width, Screen.Height);
    public static bool IsCanControl;

    /// <summary>Aims through the sight.</summary>
    public static bool IsScopeEnabled;

    /// <summary>His weapon fires.</summary>
    public static bool IsShooting;

    /// <summary>Of this frame, in degrees: pitch, yaw, roll.</summary>
    public static Vector3 LastRotate { get; private set; }

    /// <summary>Response curves from input to rotation: horizontal and vertical.</summary>
    private Curve _sensetivityModifyX = new((-1000, -1000), (0, 0), (1000, 1000));
    private Curve _sensetivityModifyY = new((-1000, -1000), (0, 0), (1000, 1000));

    [FromTemplate]
    private Node _transformToRotate;
    private float _sensitivityModifier;
    private float _sensitivityScopeModifier;
    private float _weaponScopeCoeff = SCOPE_SENCE_COEFF;
    private float _coeffVertical;
    private float _coeffHorizontal;
    private PlayerController? _myPlayer;
    private readonly PlayerAutoaim _playerAutoaim = new();
    private CameraRotate? _playerInputAdapter;
    private Vector3 _playerInput;
    private Vector3 _transformToRotateLocalEulerAngles;

    /// <summary>With the angles of the spawn point.</summary>
    public static void SetRotation(Vector3 angles)
    {
        if (Instance is { } view)
            view._transformToRotate.LocalEuler = view._transformToRotateLocalEulerAngles = Upright(angles);
    }

    /// <summary>Recoil.</summary>
    public static void AddRotation(Vector3 angles)
    {
        // Changes the stored angles alone; the next OnFrame with control clamps them and turns the
        // node.
        if (Instance is { } view)
            view._transformToRotateLocalEulerAngles += angles;
    }

    public static void SetRotationOnDeath(Vector3 direction)
    {
        if (Instance is not { } view)
            return;
        if (direction != Vector3.Zero)
            view._transformToRotate.Forward = direction;
        // Read back from the node, so that the next frame goes on from the new direction. A zero
        // direction has no heading and leaves the node as it was.
        view._transformToRotateLocalEulerAngles = Upright(view._transformToRotate.LocalEuler);
    }

    /// <summary>Makes the pitch signed: 350 degrees become -10, so that clamping works.</summary>
    private static Vector3 Upright(Vector3 angles) => angles.X > 180 ? angles with { X = angles.X - 360 } : angles;

    public static bool TryGetCamera([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Camera? camera)
    {
        camera = GlobalVariables.myPlayerExists ? GlobalVariables.MyPlayerController?.PlayerCamera.Alive() : null;
        return camera is not null;
    }

    public static bool TryGetAimSource([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Node? source)
    {
        source = Instance?._transformToRotate;
        return source is not null;
    }

    public static void UpdateResolution()
    {
        CurrentResolution = new(Screen.Width, Screen.Height);
        AutoaimTools.AimPoint = CurrentResolution / 2;
    }

    /// <summary>Remote players' copies have this component too; only the local player's is active.</summary>
    protected override void OnWake()
    {
        if (NetworkView.IsMine)
            _instance = Instance ?? this;
        else
            Enabled = false;
    }

    protected override void OnStart() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        Events.OnChangeControl += UpdateResolution;
        UpdateResolution();
        _sensitivityModifier = OptionController.SensitivityModifier;
        _sensitivityScopeModifier = OptionController.SensitivityScopeModifier;
        _transformToRotateLocalEulerAngles = Upright(_transformToRotate.LocalEuler);
        _playerInputAdapter =
            OperatingSystem.IsAndroid() || OperatingSystem.IsIOS()
                ? new MobileCameraRotate()
                : new DesktopCameraRotate();
        _coeffVertical = DB.Config.GetValue("SenseCoeffVertical", 1.33f);
        _coeffHorizontal = DB.Config.GetValue("SenseCoeffHorizontal", 1.33f);
        yield return Yielders.WaitMainPlayer;
        // Set before OnWeaponChange is called below, which without control falls back to the
        // default factor.
        IsCanControl = true;
        _myPlayer = GlobalVariables.MyPlayerController;
        if (_myPlayer is null)
            yield break;
        _myPlayer.CharacterEvents.onWeaponChange += OnWeaponChange;
        // The event reports later changes only, so the weapon already in hand is applied here.
        if (_myPlayer.WeaponController.CurrentWeapon is { } weapon)
            OnWeaponChange(weapon);
    }

    protected override void OnDisable()
    {
        // Remote copies are disabled too, and must not free the local player's cursor.
        if (ReferenceEquals(_instance, this))
            Keys.CursorLocked = false;
    }

    protected override void OnDestroy()
    {
        // The event outlives this component, so the handler has to go; removing one that was not
        // yet added does no harm.
        Events.OnChangeControl -= UpdateResolution;
        if (_myPlayer?.CharacterEvents is { } events)
            events.onWeaponChange -= OnWeaponChange;
        // The flags below are static, so a remote player's copy must leave them alone.
        if (!ReferenceEquals(_instance, this))
            return;
        IsCanControl = IsScopeEnabled = IsShooting = false;
    }

    /// <summary>
    /// The factor follows the weapon's magnification, and is 0.5 without control or level data.
    /// </summary>
    public void OnWeaponChange(WeaponLogic weapon) =>
        _weaponScopeCoeff =
            IsCanControl && weapon?.LevelData is { } level
                ? DB.SenseFactors.GetSenseByMagnification(level.Magnification)
                : SCOPE_SENCE_COEFF;

    protected override void OnFrame()
    {
        // Cleared before the early return below, so no earlier frame's value lasts while control
        // is off.
        AutoaimTools.IsAvailableTargetsActually = false;
        if (CurrentResolution != new Vector2(Screen.Width, Screen.Height))
            UpdateResolution();
        // once the match is over there are things to click
        if (_playerInputAdapter is DesktopCameraRotate)
            Keys.CursorLocked = IsCanControl && IsPlayerActive && !HasThingsToClick;
        if (!IsCanControl || _playerInputAdapter is null)
        {
            LastRotate = Vector3.Zero;
            return;
        }
        _playerInput = _playerInputAdapter.DoRotate();
        // Gain scales the input before the curves, sense scales their result. Through a scope the
        // weapon's factor joins in: at 0.5, with the other settings at 1, the view turns half as
        // fast as without the scope.
        float gain = _playerInputAdapter.GetAimSensitivity(),
            sense = IsScopeEnabled
                ? _weaponScopeCoeff
                    * (OptionController.Instance.Alive()?.SensitivityScope ?? 1)
                    * _sensitivityScopeModifier
                : (OptionController.Instance.Alive()?.Sensitivity ?? 1) * _sensitivityModifier;
        // The input's X is pitch and so takes the vertical curve. Aim assistance is added after
        // the scaling, so sense does not multiply it.
        LastRotate =
            new Vector3(
                _sensetivityModifyY.At(_playerInput.X * gain) * _coeffVertical,
                _sensetivityModifyX.At(_playerInput.Y * gain) * _coeffHorizontal,
                0
            ) * sense
            + AutoAim();

        // A reference, so the changes below reach the field itself and not a copy.
        ref Vector3 angles = ref _transformToRotateLocalEulerAngles;
        angles += LastRotate;
        angles.X = Math.Clamp(angles.X, MIN_X, MAX_X);
        // Keeps the yaw within half a turn either way: 190 becomes -170, the same heading.
        angles.Y = MathF.IEEERemainder(angles.Y, 360);
        _transformToRotate.LocalRotation = Space.Rotation(angles);
        // Roll is shown for one frame and then dropped, so that roll from recoil does not pile up.
        angles.Z = 0;
    }

    private Vector3 AutoAim() => IsAutoAimActive ? _playerAutoaim.CalculateAutoAim(_playerInput) : Vector3.Zero;

    private bool IsPlayerActive => _myPlayer is { } me && !me.isDisable;

    /// <summary>
    /// Each of these frees the cursor in OnFrame, and with the cursor free the mouse no longer
    /// turns the view.
    /// </summary>
    private bool HasThingsToClick =>
        AwaitsRevival
        || WindowsController.IsOpenAny
        || Overlay.Top is not null
        || BattleController.Controller is { NeedsMouse: true };

    /// <summary>A dead player of the survival mode has buttons to press.</summary>
    private bool AwaitsRevival => BattleController.IsInsanity && _myPlayer is { IsDead: true };
    /// <summary>
    /// A missing or dead player, or one busy with an explosive, gets no aim assistance.
    /// </summary>
    private bool IsPlayerAiming =>
        _myPlayer.Alive() is { IsDead: false } player && !player.WeaponController.ExplosiveInAction;
    private bool IsAutoAimActive =>
        OptionController.Instance.Alive() is { autoAim: true } && IsPlayerAiming && !WindowsController.IsOpenAny;
}
