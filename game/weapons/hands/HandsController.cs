namespace Hands;

/// <summary>Controls the local player's first-person hands. Belongs on the root of the arms.</summary>
public sealed class HandsController : Component, IHandsController
{
    /// <summary>Where the eye is, seen from the arms.</summary>
    [FromTemplate]
    private Node _cameraPoint;
    private readonly HideHandsAction _hideAction = new();
    private readonly ScopeHandsAction _scopeAction = new();
    private WeaponLogic? _currentWeapon;
    private PlayerController _playerController;
    private CharacterAnimator _playerAnimator;
    private Routine? _scoping;

    /// <summary>Whether a scope transition is running, and whether its goal is the scoped state.</summary>
    private bool _isScopingProgress;
    private bool _isScoping;

    public bool IsLocked => _hideAction.IsInProgress || _isScopingProgress;

    protected override void OnWake()
    {
        Events.OnMyDeath += Interrupt;
        Events.OnMatchCompleted += Interrupt;
    }

    protected override void OnDestroy()
    {
        Events.OnMyDeath -= Interrupt;
        Events.OnMatchCompleted -= Interrupt;
    }

    public void Init(PlayerController player)
    {
        _playerController = player;
        Node.LocalPosition = -_cameraPoint.LocalPosition;
        CameraController.IsScopeEnabled = false;
        _playerAnimator = player.animator;
        _hideAction.Init(Node);
        _scopeAction.Init(player, Node.Parent!);
    }

    public void SetWeapon(WeaponLogic weapon)
    {
        _currentWeapon = weapon;
        _scopeAction.SetWeapon(weapon);
        CameraController.IsScopeEnabled = false;
        ToggleScope(false);
    }

    // ---- down and up

    public Task HideHands(float duration, CancellationToken end) => Move(true, duration, end);

    public Task ShowHands(float duration, CancellationToken end) => Move(false, duration, end);

    private async Task Move(bool hide, float duration, CancellationToken end)
    {
        _hideAction.Start(hide, duration);
        while (_hideAction.IsInProgress)
        {
            _hideAction.UpdateValues();
            await Tasks.NextFrame(end);
        }
    }

    // ---- the sight

    public void ToggleScope() => ToggleScope(!_isScoping);

    public void ToggleScope(bool state)
    {
        if (_currentWeapon is not { Reloading: false } || state == _isScoping || _hideAction.IsInProgress)
            return;
        bool scopesWhileEquipping = state && _playerController.Inventory is { EquipInProgress: true };
        if (scopesWhileEquipping)
            return;
        _isScoping = state;
        StopRoutine(_scoping); // who changes his mind starts from where the view is
        _scoping = StartRoutine(ChangeScopeMode(state));
    }

    private IEnumerator ChangeScopeMode(bool state)
    {
        CameraController.IsScopeEnabled = state;
        IHandsAction action = _scopeAction.Start(state);
        while (action.IsActive)
        {
            _isScopingProgress = true;
            action.UpdateValues();
            yield return null;
        }
        _isScopingProgress = false;
        Events.ScopeChanged(state);
        if (!state)
            yield break;
        // raised during a recoil, the sight stays on the mark until the weapon rests
        while (_playerAnimator.IsShooting)
        {
            action.UpdateValues();
            yield return null;
        }
        yield return ScopeAlign();
    }

    private IEnumerator ScopeAlign()
    {
        while (!_scopeAction.HasFullScreenSight)
        {
            if (!_playerAnimator.IsShooting) // the recoil comes back by itself
                _scopeAction.Align();
            yield return null;
        }
    }

    /// <summary>Ends whatever the hands are doing, wherever it has got to.</summary>
    private void Interrupt()
    {
        StopRoutine(_scoping);
        if (_isScoping || _isScopingProgress)
            Events.ScopeChanged(false);
        _isScopingProgress = _isScoping = false;
        if (_playerAnimator is not null)
            _playerAnimator.IsScope = _playerAnimator.StopWalking = false; // nobody aims when his next life begins
        _scopeAction.Reset();
        _hideAction.Stop();
    }

    // ---- marks of the arms' clips

    public void OnAnimationThrow() => Events.GrenadeThrow();

    public void OnMeleeHit() => Events.MeleeHit();

    public void OnUltimateEvent() => Events.OnUltimateAnimationEvent();
}
