using System.Collections;
using System.Numerics;

namespace BotLogic;

/// Fires in bursts.
public sealed class FirearmAttack : AimingAction
{
    /// Seconds: despite their names the first is how long a burst lasts, the second how long the rest after it.
    private Vector2 _pauseFromTo, _shootingFromTo;
    /// Degrees that its aim may be off. From 180 on it fires at random, walls included.
    private float _aimedWithin = 180;
    private Routine? _coroutine;

    public override void Start()
    {
        base.Start();
        if (Missing() is { } what)
        {
            Log.Error($"FirearmAttack Start {what} is null");
            return;
        }
        if (Controller.WeaponController.CurrentWeapon!.Ammo.Total == 0) Controller.WeaponController.SwitchSlot();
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
        : weapon.Ammo is null ? "wc.CurrentWeapon.Ammo" : null;

    private bool IsOnTarget => _aimedWithin >= 180 || (Variables.TargetIsVisible && Controller.botAim.AngleOff <= _aimedWithin && !IsWallAhead);
    /// Its aim lags behind, and what it would hit stands nearer to itself than to the enemy.
    private bool IsWallAhead => Variables.TargetNode is { } target
        && Physics.Ray(Controller.PlayerCamera.Node.Position, Controller.PlayerCamera.Node.Forward, Vector3.Distance(Position, target.Position) / 2, Layers.Map);

    private IEnumerator Fire()
    {
        while (true)
        {
            while (!IsOnTarget) yield return null;
            Controller.WeaponController.StartShooting();
            for (float left = _pauseFromTo.RandomBetween(); left > 0 && IsOnTarget; left -= Clock.Delta) yield return null;
            Controller.WeaponController.StopShooting();
            for (float left = _shootingFromTo.RandomBetween(); left > 0; left -= Clock.Delta) yield return null;
            yield return null;
        }
    }
}
