/*
 * Prepares a weapon's sight and picks the action that carries out a scope change. SetWeapon reads
 * the times, aim point, magnification and sight; Start switches reticle, blur, animator and weapon
 * at once, then starts the full-screen or the simple action and returns it for HandsController to
 * update each frame. Both actions share one ScopeFov and one MoveAimPointToCamera. Init has to run
 * before SetWeapon, which uses the cameras and the arms' parent.
 */
namespace Hands;

/// <summary>Runs the transition into and out of a weapon's sight.</summary>
public sealed class ScopeHandsAction
{
    /// <summary>The sight has a picture of its own.</summary>
    public bool HasFullScreenSight { get; private set; }
    private CharacterAnimator _characterAnimator;
    private PlayerCameras _playerCameras;
    private WeaponLogic _currentWeapon;
    private float _timeInScope;
    private float _timeOutScope;
    private short _idSight;

    private readonly MoveAimPointToCamera _moveAimPointToCamera = new();
    private readonly ScopeFov _scopeFov = new();
    private readonly SimpleScopeAction _simpleAction;
    private readonly ScreenScopeAction _screenAction;
    private readonly SimpleScopeAlignAction _simpleAlignAction;

    public ScopeHandsAction()
    {
        _simpleAction = new(_scopeFov, _moveAimPointToCamera);
        _screenAction = new(_simpleAction, _scopeFov);
        _simpleAlignAction = new(_moveAimPointToCamera);
    }

    public void Init(PlayerController player, Node armsParent)
    {
        _characterAnimator = player.animator;
        _playerCameras = player.camerasHandler!;
        _moveAimPointToCamera.Init(armsParent);
        _screenAction.Init(armsParent);
    }

    public void SetWeapon(WeaponLogic weapon)
    {
        _currentWeapon = weapon;
        _timeInScope = weapon.LevelData.AdsTime;
        _timeOutScope = weapon.LevelData.AdsOutTime;
        _moveAimPointToCamera.SetAimPoint(weapon.VisualData.AimPoint);
        _scopeFov.SetWeapon(_playerCameras, weapon.LevelData.Magnification);
        // Comes before the new id is stored, so that it hides the overlay of the previous weapon's
        // sight.
        Reset();
        // 0 stands for a weapon without a sight device.
        short sight = weapon.GetExtension(WeaponDeviceSlot.Sight)?.Data.Id ?? 0;
        HasFullScreenSight = SightContainer.HasSight(sight);
        // Otherwise the old id stays; Start uses it only when HasFullScreenSight is true.
        if (HasFullScreenSight)
            _idSight = sight;
    }

    /// <summary>The weapon back to where it is held from the hip.</summary>
    public void Reset()
    {
        _moveAimPointToCamera.ToDefault();
        SightContainer.SetAlpha(0);
        if (SightContainer.HasSight(_idSight))
            SightContainer.SetSightActive(_idSight, false);
    }

    public IHandsAction Start(bool state)
    {
        ReticleController.Instance?.SetScopeMode(!state);
        QualityEffectsController.SetSightBlur(state);
        _characterAnimator.IsScope = _characterAnimator.StopWalking = state;
        _currentWeapon.ToggleScope(state);
        float time = state ? _timeInScope : _timeOutScope;
        if (HasFullScreenSight)
            _screenAction.Start(state, _idSight, time);
        else
            _simpleAction.Start(state, time);
        return HasFullScreenSight ? _screenAction : _simpleAction;
    }

    public void Align() => _simpleAlignAction.UpdateValues();
}

/// <summary>Keeps the sight before the eye while the arms breathe.</summary>
public sealed class SimpleScopeAlignAction(MoveAimPointToCamera moveAimPointToCamera)
{
    private const float ALIGN_SPEED = 5;

    public void UpdateValues()
    {
        // Taking the present pose as the start each frame makes the progress a share of the
        // remaining way: a frame of 0.02 seconds covers 0.1 of the distance and, as the turn runs
        // four times as fast, 0.4 of the rotation.
        moveAimPointToCamera.StartHere();
        moveAimPointToCamera.UpdateTransformValues(Clock.Delta * ALIGN_SPEED);
    }
}
