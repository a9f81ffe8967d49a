using System.Numerics;

namespace Grimwall;

[Dormant("No window resizes a rectangle with a tweener.")]
public sealed class RectSizeTweener : TweenerBase
{
    private Vector2[] _sizes = [Vector2.Zero, Vector2.Zero];

    public override void StartForward(Action? onFinish = null) => RunForward(Points, Put, onFinish);
    public override void StartBackward(Action? onFinish = null) => RunBackward(Points, Put, onFinish);
    private Vector3[] Points => [.. _sizes.Select(size => new Vector3(size, 0))];
    private void Put(Vector3 size) => Node.Rect!.Size = new(size.X, size.Y);
}
