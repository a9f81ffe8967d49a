/*
 * Resizes a rectangle through the sizes of its template, passing them through TweenerBase as
 * vectors with a Z of 0.
 */
namespace Grimwall;

[Dormant("No window resizes a rectangle with a tweener.")]
public sealed class RectSizeTweener : TweenerBase
{
    [FromTemplate]
    private Vector2[] _sizes = [Vector2.Zero, Vector2.Zero];

    public override void StartForward(Action? onFinish = null) => RunForward(Points, SetSize, onFinish);

    public override void StartBackward(Action? onFinish = null) => RunBackward(Points, SetSize, onFinish);

    /// <summary>
    /// Builds a new array on each read, so a run keeps the sizes it started with.
    /// </summary>
    private Vector3[] Points => [.. _sizes.Select(size => new Vector3(size, 0))];

    private void SetSize(Vector3 size) => Node.Rect!.Size = new(size.X, size.Y);
}
