using System.Numerics;

namespace Engine;

/// A picture in the world, upright on its node and seen from both sides; forward points into it.
[Dormant("No scene stands a picture in the world.")]
public sealed class PictureRenderer : EffectRenderer
{
    public Texture? Picture;
    /// Metres.
    public Vector2 Size = Vector2.One;
    public Color Color = Color.White;
    public bool FacesCamera;

    internal override void Draw(EffectBatch batch)
    {
        if ((Picture ?? SharedMaterial?.GetTexture("_MainTex")) is not { } picture) return;
        Vector3 scale = Node.Scale / 2, at = Node.Position;
        Vector3 x = (FacesCamera ? batch.Right : Node.Right) * Size.X * scale.X, y = (FacesCamera ? batch.Up : Node.Up) * Size.Y * scale.Y;
        Vector4 part = new(0, 0, 1, 1);
        if (SharedMaterial is { } material && material.Has("_Count")) part = new(MathF.Floor(material.GetFloat("_Count")) / 10, 0, 0.1f, 1);       // one of ten digits side by side
        Color color = Color * (SharedMaterial?.Color ?? Color.White);
        batch.Quad(at - x + y, at + x + y, at + x - y, at - x - y, picture, part, color, color);
    }
}

/// A mark on a surface, such as a bullet hole. Its node's forward axis is the surface normal.
public sealed class Decal : EffectRenderer
{
    public EffectShape Shape = EffectShape.Hole;
    public float Size = 0.1f;
    public Color Color = Color.White;
    /// Whether the decal gets a random rotation each time it is enabled.
    public bool Turned = true;
    private float _angle;

    protected override void OnEnable() { base.OnEnable(); _angle = Turned ? Random.Shared.NextSingle() * MathF.Tau : 0; }

    internal override void Draw(EffectBatch batch)
    {
        Vector3 at = Node.Position;
        if (Vector3.DistanceSquared(at, batch.Eye) > 30 * 30 && Size < 0.3f) return;
        (float sin, float cos) = MathF.SinCos(_angle);
        Vector3 right = Node.Right, up = Node.Up, x = (right * cos + up * sin) * (Size / 2), y = (up * cos - right * sin) * (Size / 2);
        at += Node.Forward * 0.006f;
        batch.Quad(at - x + y, at + x + y, at + x - y, at - x - y, Shape, Color);
    }
}

/// A full-screen overlay on the world: its material's "_MainTex", masked by "_MaskTex", at opacity "_FXAlpha".
public sealed class ScreenEffect : Renderer
{
    internal static readonly string[] Pictures = ["_MainTex", "_MaskTex"];
}
