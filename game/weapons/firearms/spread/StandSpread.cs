/*
 * Gives each ray from the hip its own random deviation and shows the spread on the reticle, while
 * _hiddenSpreadCoeff, which shrinks on misses and returns to 1 on a hit or after the burst, is
 * left out of that display.
 */
namespace Firearm;

/// <summary>
/// The spread from the hip. Repeated misses at an enemy tighten it, without the crosshair showing it.
/// </summary>
public sealed class StandSpread(WeaponLogic weapon) : Spread(weapon)
{
    private readonly float _spreadMissReduce = DB.ProgressLevels.GetCurrentLevelModel()?.SpreadMissReduce ?? 0;
    private float _hiddenSpreadCoeff = 1;

    public override float ValueInDegrees => valueInDegrees;
    /// <summary>
    /// DirectionCoeff itself stays free of the hidden factor, so the ring of a shotgun does not
    /// tighten.
    /// </summary>
    public override Vector3 DeviatedDirection => Space.RandomInBall() * (DirectionCoeff * _hiddenSpreadCoeff);

    public override void OnLateFrame()
    {
        base.OnLateFrame();
        if (FirstShot)
            _hiddenSpreadCoeff = 1;
        ReticleController.Instance?.SetSize(ValueInDegrees);
    }

    public override void IncreaseOnShot()
    {
        base.IncreaseOnShot();
        ReticleController.Instance?.SetSize(valueInDegrees);
    }

    /// <summary>
    /// With a reduction of 0.25, four misses bring it to 0, which is dead centre.
    /// </summary>
    public override void OnMiss() => _hiddenSpreadCoeff = Math.Clamp(_hiddenSpreadCoeff - _spreadMissReduce, 0, 1);

    public override void OnHit() => _hiddenSpreadCoeff = 1;
}
