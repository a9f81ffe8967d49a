namespace BotLogic;

/// <summary>Bot action: fires at the target in bursts.</summary>
public sealed class FirearmAttack : AimingAction
{
    /// <summary>
    /// Seconds: despite their names the first is how long a burst lasts, the second how long the rest after it.
    /// </summary>
    [FromTemplate]
    private Vector2 _pauseFromTo;

    [FromTemplate]
    private Vector2 _shootingFromTo;

    /// <summary>Degrees by which the aim may be off when firing. At 180 or more the bot fires even at walls.</summary>
    [FromTemplate]
    private float _aimedWithin = 180;
    private Routine? _coroutine;

    public override float GetConditionsProbability() => CanFire ? base.GetConditionsProbability() : LastProbability = 0;

    public override void Start()
    {
        base.Start();
        if (Missing() is { } what)
        {
            Log.Error($"FirearmAttack Start {what} is null");
            return;
        }
        if (Controller.WeaponController.CurrentWeapon!.Ammo.Total == 0 && IsOtherWeaponLoaded)
            Controller.WeaponController.SwitchSlot();
        _coroutine = LogicController.StartRoutine(Fire());
    }

    public override void Stop()
    {
        _coroutine?.Stop();
        _coroutine = null;
        base.Stop();
        Controller.WeaponController.Alive()?.StopShooting();
    }

    private string? Missing() =>
        Controller.WeaponController.Alive() is not { } hands ? "wc"
        : hands.CurrentWeapon is not { } weapon ? "wc.CurrentWeapon"
        : weapon.Ammo is null ? "wc.CurrentWeapon.Ammo"
        : null;

    /// <summary>False without a round in either firearm, and while the hands hold none.</summary>
    private bool CanFire =>
        Controller.WeaponController.Alive() is { CurrentWeapon: not null } hands
        && (hands.IsPrimaryHaveAmmo() || hands.IsSecondaryHaveAmmo());
    private bool IsWeaponEmpty => Controller.WeaponController.CurrentWeapon is { Ammo.Empty: true };
    private bool IsOtherWeaponLoaded =>
        Controller.WeaponController.ActiveSlot == Slot.Primary
            ? Controller.WeaponController.IsSecondaryHaveAmmo()
            : Controller.WeaponController.IsPrimaryHaveAmmo();
    private bool IsOnTarget => _aimedWithin >= 180 || HasClearShot;
    private bool HasClearShot =>
        Variables.TargetIsVisible && Controller.botAim.AngleOff <= _aimedWithin && !IsWallAhead;

    /// <summary>
    /// True if a shot would hit the map less than halfway to the target, as happens when the aim lags.
    /// </summary>
    private bool IsWallAhead =>
        Variables.TargetNode is { } target
        && Physics.Ray(
            Controller.PlayerCamera.Node.Position,
            Controller.PlayerCamera.Node.Forward,
            Vector3.Distance(Position, target.Position) / 2,
            Layers.Map
        );

    private IEnumerator Fire()
    {
        while (true)
        {
            if (IsWeaponEmpty && IsOtherWeaponLoaded)
                Controller.WeaponController.SwitchSlot();
            while (!IsOnTarget)
                yield return null;
            Controller.WeaponController.StartShooting();
            for (
                float left = _pauseFromTo.RandomBetween();
                left > 0 && IsOnTarget && !IsWeaponEmpty;
                left -= Clock.Delta
            )
                yield return null;
            Controller.WeaponController.StopShooting();
            for (float left = _shootingFromTo.RandomBetween(); left > 0; left -= Clock.Delta)
                yield return null;
            yield return null;
        }
    }
}
