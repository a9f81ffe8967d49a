/*
 * Decides the scoped deviation one shot ahead. While the scope is enabled, IncreaseOnShot makes
 * SightPoint draw a random offset, store it and move the dot by it; DeviatedDirection returns it
 * until the next shot or the end of the burst. OnLateFrame then clears the dot and the shot
 * counter. The subclasses change only the size of the offset, through ValueInDegrees.
 */
namespace Firearm;

/// <summary>The spread while scoped. The sight's dot shows in advance where the next shot will go.</summary>
public class ScopeSpread(WeaponLogic weapon) : Spread(weapon)
{
    private const float INC_STEP = 0.05f;
    private const float MAX_SHOT_NUMBER_COEFF = 1;

    protected readonly float scopeCoeff = weapon.LevelData.AdsSpread;
    private readonly SightPoint _sightPoint = new();
    private int _shotCounter;

    /// <summary>Long fire strays more and more.</summary>
    public float ShotNumberCoeff => Math.Min(_shotCounter * INC_STEP, MAX_SHOT_NUMBER_COEFF);
    public override float ValueInDegrees => FirstShot ? 0 : valueInDegrees * scopeCoeff * ShotNumberCoeff;
    public override Vector3 DeviatedDirection => _sightPoint.NextShotDirection;

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        _sightPoint.Reset(continuousShotTimer);
        if (FirstShot)
            _shotCounter = 0;
    }

    /// <summary>
    /// The counter rises last, so with the base ValueInDegrees the first shot of a burst moves the
    /// dot by 0, the second uses a coefficient of 0.05, and the 21st reaches the full 1.
    /// </summary>
    public override void IncreaseOnShot()
    {
        base.IncreaseOnShot();
        _sightPoint.OnShot(ValueInDegrees);
        _shotCounter++;
    }
}

public sealed class ShotgunScopeSpread(WeaponLogic weapon) : ScopeSpread(weapon)
{
    /// <summary>
    /// No exemption for the first shot and no growth with the counter: pellets scatter from the
    /// start.
    /// </summary>
    public override float ValueInDegrees => valueInDegrees * scopeCoeff;
}

public sealed class SniperScopeSpread(WeaponLogic weapon) : ScopeSpread(weapon)
{
    public override float ValueInDegrees => 0;
}

public sealed class SightPoint
{
    private bool _canReset;
    private bool _idle = true;
    public Vector3 NextShotDirection { get; private set; }

    public void OnShot(float spread)
    {
        if (!CameraController.IsScopeEnabled)
            return;
        _canReset = true;
        _idle = false;
        Vector3 offset = Space.RandomInBall() * spread;
        NextShotDirection = offset * Spread.ONE_DEGREE_VECTOR_MAGNITUDE;
        SightPointController.Instance?.Move(offset);
    }

    public void Reset(float timeLeft)
    {
        if (timeLeft > 0 || !_canReset || _idle)
            return;
        // Once per burst; the next OnShot allows it again.
        _canReset = false;
        NextShotDirection = Vector3.Zero;
        SightPointController.Instance?.Reset();
    }
}
