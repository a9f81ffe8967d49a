/*
 * Slides a panel between two positions from the template. The static flag picks the end: OnWake
 * places the panel there at once, and a click flips the flag and moves it.
 */
namespace Grimwall;

/// <summary>A drawer at the screen's edge. Whether it is open outlasts the scene.</summary>
public sealed class CheatMovePanel : Component
{
    private const float MOVE_TIME = 0.4f;

    private static bool _opened;

    [FromTemplate]
    private Rect _panel;

    [FromTemplate]
    private Vector3 _openedPos;

    [FromTemplate]
    private Vector3 _closedPos;

    private Vector3 EndPosition => _opened ? _openedPos : _closedPos;

    protected override void OnWake() => Place(EndPosition);

    public void OnButtonClick()
    {
        // Has to be read before the flip, after which EndPosition is the target.
        Vector3 from = EndPosition;
        _opened = !_opened;
        StopAllRoutines();
        this.TweenVector3(0, MOVE_TIME, from, EndPosition, smooth: true, Place);
    }

    private void Place(Vector3 position) => _panel.AnchoredPosition = new(position.X, position.Y);
}
