namespace Grimwall;

/// <summary>Moves a decoration to the left, in a loop.</summary>
[Dormant("Nothing scrolls by in the menu's room.")]
public sealed class MovingObject : Component
{
    [FromTemplate]
    private Vector3 _startPoint;

    [FromTemplate]
    private Vector3 _resetPoint;

    /// <summary>Local units a frame.</summary>
    [FromTemplate]
    private float _speed;

    protected override void OnFrame()
    {
        if (Node.LocalPosition.X <= _resetPoint.X)
            Node.LocalPosition = _startPoint;
        Node.LocalPosition -= new Vector3(_speed, 0, 0);
    }
}
