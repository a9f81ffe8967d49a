/*
 * Splits the pellets once, in the constructor, and casts them in CalculateRays. Centre pellets
 * take the current spread's own deviation, cut to a third. The others get one sector each from
 * GetEdgeOffset, scaled to the spread's radius, so the ring is evenly filled although each place
 * in it is random.
 */
namespace Firearm;

/// <summary>
/// Firing for the local player's shotgun: a few pellets near the centre, the rest in sectors of a ring.
/// </summary>
public sealed class ShotgunPlayer : Player
{
    private const float CENTER_HITS_PERCENTAGE = 0.25f;
    private const float RADIUS_THIRD = 1 / 3f;
    private const float BOTTOM_RADIUS_LIMIT = 0.8f;
    private const float UPPER_RADIUS_LIMIT = 1;

    private readonly int _centerHits;
    private readonly int _edgeHits;

    /// <summary>Shares of a full turn.</summary>
    private readonly float _oneSectorAngle;
    private readonly float _oneSectorAngleQuarter;

    public ShotgunPlayer(WeaponLogic weapon)
        : base(weapon)
    {
        int pellets = weapon.LevelData.ShotBulletsCount;
        // The cast rounds down: 8 pellets give 2 in the centre and 6 on the ring, 3 give none and
        // 3.
        _centerHits = (int)(pellets * CENTER_HITS_PERCENTAGE);
        _edgeHits = pellets - _centerHits;
        _oneSectorAngle = 1f / Math.Max(_edgeHits, 1);
        _oneSectorAngleQuarter = _oneSectorAngle * 0.25f;
    }

    protected override void CalculateRays(Vector3 origin, Vector3 direction, Vector3 start)
    {
        for (int i = 0; i < _centerHits; i++)
            Cast(origin, direction + Spread.Current.DeviatedDirection * RADIUS_THIRD, start);
        float radius = Spread.Current.DirectionCoeff;
        for (int i = 0; i < _edgeHits; i++)
            Cast(origin, direction + GetEdgeOffset(i) * radius, start);
    }

    internal Vector3 GetEdgeOffset(int sector)
    {
        // A quarter of the sector stays free on both sides to keep neighbours apart: with 6
        // sectors, number 0 uses 15 to 45 degrees of its 0 to 60.
        float turn = Between(
            _oneSectorAngle * sector + _oneSectorAngleQuarter,
            _oneSectorAngle * (sector + 1) - _oneSectorAngleQuarter
        );
        (float sin, float cos) = MathF.SinCos(turn * TWO_PI);
        return Vector3.Transform(
            new Vector3(cos, sin, 0) * Between(BOTTOM_RADIUS_LIMIT, UPPER_RADIUS_LIMIT),
            firePoint.Rotation
        );

        static float Between(float min, float max) => min + (max - min) * Dice.Shared.NextSingle();
    }
}
