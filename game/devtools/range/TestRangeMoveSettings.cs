/*
 * Gives each key of the move controller's curve a caption and two rows, one for its time and one
 * for its value. Edits go through TryMoveKey to that curve.
 */
namespace Grimwall;

/// <summary>Tunes the curve that maps the touch stick's deflection to speed.</summary>
public sealed class TestRangeMoveSettings : TestRangeSettings
{
    public override string GetName => "Move";

    protected override void FillTable()
    {
        // Without a live move controller or a curve, the window gets no rows at all.
        if (CrossPlatformMoveController.instance.Alive()?.curve is not { } curve)
            return;
        ShowCaption(Texts.Get("range_stick_only"));
        for (int i = 0; i < curve.KeyCount; i++)
            FillKey(curve, i);
    }

    private void FillKey(Curve curve, int index)
    {
        (float time, float value) = curve.GetKey(index);
        ShowCaption($"------------------- POINT {index} -------------------");
        ShowValue($"Point {index} time", time, edited => curve.TryMoveKey(index, edited, value));
        ShowValue($"Point {index} value", value, edited => curve.TryMoveKey(index, time, edited));
    }
}
