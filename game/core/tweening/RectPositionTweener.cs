/*
 * Slides a rectangle's anchored position through the points of its template, using the timing and
 * segment logic of TweenerBase.
 */
namespace Grimwall;

public sealed class RectPositionTweener : TweenerBase
{
    [FromTemplate]
    private Vector3[] _positions = [Vector3.Zero, Vector3.Zero];

    public override void StartForward(Action? onFinish = null) => RunForward(_positions, SetPosition, onFinish);

    public override void StartBackward(Action? onFinish = null) => RunBackward(_positions, SetPosition, onFinish);

    /// <summary>
    /// Z is dropped. The node must have a rectangle.
    /// </summary>
    private void SetPosition(Vector3 position) => Node.Rect!.AnchoredPosition = new(position.X, position.Y);
}
