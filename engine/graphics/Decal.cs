using System.Numerics;

namespace Engine;

/// <summary>A mark on a surface, such as a bullet hole. Its node's forward axis is the surface normal.</summary>
public sealed class Decal : EffectRenderer
{
    public EffectShape Shape = EffectShape.Hole;
    public float Size = 0.1f;
    public Color Color = Color.White;

    /// <summary>Whether the decal gets a random rotation each time it is enabled.</summary>
    public bool Turned = true;
    private float _angle;

    protected override void OnEnable()
    {
        base.OnEnable();
        _angle = Turned ? Dice.Shared.NextSingle() * MathF.Tau : 0;
    }

    internal override void Draw(EffectBatch batch)
    {
        Vector3 at = Node.Position;
        if (Vector3.DistanceSquared(at, batch.Eye) > 30 * 30 && Size < 0.3f)
            return;
        (float sin, float cos) = MathF.SinCos(_angle);
        Vector3 right = Node.Right,
            up = Node.Up,
            x = (right * cos + up * sin) * (Size / 2),
            y = (up * cos - right * sin) * (Size / 2);
        at += Node.Forward * 0.006f;
        batch.Quad(at - x + y, at + x + y, at + x - y, at - x - y, Shape, Color);
    }
}
