namespace Ultimate.Scenaries;

/// <summary>The scenario of a device that is put down at a fixed point, without an arc.</summary>
public sealed class PredictObjectAtPoint(
    string characterName,
    UltimateComponent ultimateComponent,
    PredictObjectAtPoint.PointType pointType
) : ProjectileWithPrediction(characterName, ultimateComponent, 0)
{
    public enum PointType
    {
        Other = 0,
        MyPlayer = 1,
    }

    private readonly PointType _pointType = pointType;

    public override void Predict()
    {
        Vector3 point = _pointType == PointType.MyPlayer ? Player.Node.Position : Vector3.Zero;
        Trajectory.PredictSimplePosition(point);
        endPointObject.Position = point;
        endPointObject.Rotation = Quaternion.Identity;
        endPointObject.Active = true;
    }
}
