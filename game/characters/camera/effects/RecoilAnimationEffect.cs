/*
 * Kicks the player's view through CameraController.AddRotation, so UpdateValues hands its values
 * back unchanged. The static StartEffect gathers a weapon's figures into Data; the other enters
 * Recoil, and Turn leads on through RecoilBack and Compensation. RecoilBack returns some or all of
 * this shot's kick before the next shot is due, and Compensation returns what is left of all
 * shots. _accumulated is kept when a new shot restarts the effect, so the kicks of a burst add up.
 */
namespace CharacterPrefabSystem;

/// <summary>Camera effect: recoil, which turns the view up and aside and lets it return.</summary>
public sealed class RecoilAnimationEffect : CameraEffectBase, ICameraEffectUpdated
{
    /// <summary>Kicks in arc minutes, times in seconds.</summary>
    public sealed record Data(
        float recoilTime,
        float fireRate,
        float viewkickPitchMin,
        float viewkickPitchMax,
        float viewkickYawMin,
        float viewkickYawMax,
        float viewkickMaxSqr,
        float centerspeedBetweenFireRate,
        float centerspeedAfterFireRate,
        float scopeCoeff
    ) : IData;

    /// <summary>
    /// The order matters, because Turn reaches the next phase by adding one.
    /// </summary>
    private enum Direction
    {
        Recoil = 0,
        RecoilBack = 1,
        Compensation = 2,
    }

    private const float MINUTES_IN_ANGLE = 60;
    /// <summary>
    /// Divides both centre speeds: a speed of 10 brings the view back by 2 degrees a second.
    /// </summary>
    private const float RECOIL_TIME_COEFF = 5;

    public Curve RecoilCurve = new((0, 0), (0.5f, 0.8f), (1, 1));
    public Curve RecoilBackCurve = new((0, 0), (1, 1));
    public Curve CompensationCurve = new((0, 0), (0.5f, 0.7f), (1, 1));

    private Data _data;
    private Direction _phase;
    private Curve _curve;
    private float _timer;
    private float _duration;
    private float _lastCurve;

    /// <summary>What this shot turned, what is still turned by all of them, and where this phase leads.</summary>
    private Vector3 _kick;
    private Vector3 _accumulated;
    private Vector3 _direction;

    public static void StartEffect(WeaponLogic weapon)
    {
        Weapon item = weapon.ItemData;
        WeaponLevel level = weapon.LevelData;
        weapon.Player.CameraEffects.StartEffect(
            CameraAnimationType.RECOIL,
            new Data(
                item.ViewKickTime,
                level.FireRate,
                item.ViewKickPitchMin,
                item.ViewKickPitchMax,
                item.ViewKickYawMin,
                item.ViewKickYawMax,
                item.ViewKickMax,
                item.CenterSpeed,
                item.CenterSpeedViewKick,
                item.ViewKickScope
            )
        );
    }

    public override void Reset()
    {
        base.Reset();
        // After a reset there is no earlier kick left to return.
        _accumulated = default;
    }

    public override void StartEffect(IData? data)
    {
        if (data is not Data start)
            return;
        _data = start;
        Enter(Direction.Recoil);
        base.StartEffect(data);
        // The first part of the kick is applied with the shot itself instead of waiting for the
        // next update.
        Turn();
    }

    private void Enter(Direction phase)
    {
        _phase = phase;
        _timer = 0;
        _lastCurve = 0;
        switch (phase)
        {
            case Direction.Recoil:
                float up = Between(_data.viewkickPitchMin, _data.viewkickPitchMax),
                    aside = Between(_data.viewkickYawMin, _data.viewkickYawMax);
                // The limit is a square, so 25 stands for 5 degrees. Past it the view climbs no
                // further, but the sideways kick stays.
                if (up > 0 && _accumulated.LengthSquared() > _data.viewkickMaxSqr)
                    up = 0;
                // Up is a negative pitch. _kick keeps the whole turn, because RecoilBack measures
                // its way back by it.
                _direction = _kick =
                    new Vector3(-up, aside, 0) * (CameraController.IsScopeEnabled ? _data.scopeCoeff : 1);
                _curve = RecoilCurve;
                _duration = _data.recoilTime;
                break;
            case Direction.RecoilBack:
                float left = _data.fireRate - _data.recoilTime,
                    length = _kick.Length(),
                    speed = _data.centerspeedBetweenFireRate;
                // If the kick lasts as long as the gap between shots, no time is left for this
                // phase. The nested call has then set everything up, so nothing here may overwrite
                // it.
                if (left <= 0)
                {
                    Enter(Direction.Compensation);
                    return;
                }
                // At speed 10 with 0.1 seconds left, 0.2 degrees can come back. A kick of 0.5
                // returns 0.2 of itself in the full 0.1 seconds; a kick of 0.1 returns whole in
                // 0.05.
                float back = speed * left / RECOIL_TIME_COEFF;
                bool comesAllTheWay = back > length;
                _curve = RecoilBackCurve;
                _direction = comesAllTheWay ? -_kick : -Space.Normal(_kick) * back;
                _duration = comesAllTheWay ? length / speed * RECOIL_TIME_COEFF : left;
                break;
            case Direction.Compensation:
                _curve = CompensationCurve;
                _direction = -_accumulated;
                // Two degrees at speed 20 take 2 / 20 * 5 = 0.5 seconds. A speed of zero or less
                // gives 0, which the floor below raises to one fixed step, so the view returns
                // almost at once.
                _duration =
                    _data.centerspeedAfterFireRate > 0
                        ? _accumulated.Length() / _data.centerspeedAfterFireRate * RECOIL_TIME_COEFF
                        : 0;
                break;
        }
        // Turn divides by the duration, so it mustn't be zero.
        _duration = Math.Max(_duration, Clock.FixedStep);

        // A minimum of 30 and a maximum of 90 with a draw of 0.5 give 60 arc minutes, which is 1
        // degree.
        static float Between(float min, float max) => (min + (max - min) * Dice.Shared.NextSingle()) / MINUTES_IN_ANGLE;
    }

    public TransformValues UpdateValues(TransformValues values)
    {
        // what the player has pulled back himself needn't come back
        Vector3 own = CameraController.LastRotate;
        // A negative product means the player turns against the kick. His turn is cut to the
        // length of _accumulated, so a hard pull can't build up a debt on the other side: against
        // (-2, 0, 0), a turn of (5, 0, 0) counts as (2, 0, 0) and leaves zero.
        if (Vector3.Dot(own, _accumulated) < 0)
            _accumulated += own.Length() > _accumulated.Length() ? Space.Normal(own) * _accumulated.Length() : own;
        Turn();
        return values;
    }

    private void Turn()
    {
        _timer = Math.Min(_timer + Clock.Delta, _duration);
        float curve = _curve.At(_timer / _duration);
        // Only the curve's progress since the last call is turned, so the parts add up to
        // _direction when the curve ends at 1.
        Vector3 turn = _direction * (curve - _lastCurve);
        _lastCurve = curve;
        CameraController.AddRotation(turn);
        _accumulated += turn;
        if (_timer < _duration)
            return;
        if (_phase == Direction.Compensation)
            StopEffect();
        else
            Enter(_phase + 1);
    }
}
