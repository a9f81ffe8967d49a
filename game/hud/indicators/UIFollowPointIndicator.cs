/*
 * Init ties the badge to one capture point: it sets the inherited target, active flag and height,
 * and hands the badge's own picture to the point's change callback.
 */
namespace Grimwall;

/// <summary>The badge that floats over a capture point.</summary>
public sealed class UIFollowPointIndicator : UIFollowTarget
{
    private const float CAPTURE_POINT_OFFSET_Y = 1.3f;

    [FromTemplate]
    private PointIndicator _pointIndicatorCurrent;

    public void Init(PointIndicator indicator, Node target)
    {
        Target = target;
        isActive = true;
        offsetY = CAPTURE_POINT_OFFSET_Y;
        indicator.SetOnChange(_pointIndicatorCurrent);
    }
}
