using System.Numerics;

namespace Engine;

/// <summary>
/// The sun's two shadow maps: one of static geometry, drawn once, and a small one of moving objects near the camera,
/// drawn every frame.
/// </summary>
internal static class SunShadow
{
    private const int StillSize = 3072;
    private const int MovingSize = 1024;
    private const float Above = 30; // metres towards the sun in which things may fly

    /// <summary>Set when static geometry has changed, so that its shadow map is drawn again.</summary>
    public static bool Stale = true;

    private static GraphicsDevice.ShadowMap? _still;
    private static GraphicsDevice.ShadowMap? _moving;
    private static GraphicsDevice.Program? _stillProgram;
    private static GraphicsDevice.Program? _movingProgram;
    private static Quaternion _sun;
    private static Matrix4x4 _view;
    private static Matrix4x4 _stillMatrix;
    private static Vector3 _middle;
    private static Vector3 _size;
    private static Vector4 _part;

    /// <summary>The bounding spheres of this frame's moving shadow casters.</summary>
    private static readonly List<(Vector3 Middle, float Radius)> Casters = [];
    private static Vector3 _way;

    public static void Draw(Light sun, Vector3 eye, Vector3 ahead)
    {
        _still ??= new(StillSize);
        _moving ??= new(MovingSize);
        _stillProgram ??= Shaders.Shadow(moving: false);
        _movingProgram ??= Shaders.Shadow(moving: true);
        GraphicsDevice.Blend(Blending.None);
        GraphicsDevice.Depth(true, true);
        if (Stale || sun.Node.Rotation != _sun)
            DrawStill(sun);
        DrawMoving(sun, eye, ahead);
    }

    private static void DrawStill(Light sun)
    {
        Stale = false;
        _sun = sun.Node.Rotation;
        // turned so that the yard fills the map best
        Vector3 min = new(-20);
        Vector3 max = new(20);
        float least = float.MaxValue;
        for (int turn = 0; turn < 90; turn += 3)
        {
            Matrix4x4 view = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(_sun * Space.Rotation(0, 0, turn)));
            Vector3 low = new(float.MaxValue);
            Vector3 high = new(float.MinValue);
            foreach (Renderer renderer in Renderer.All)
                if (Bounds(renderer) is { } box)
                    for (int i = 0; i < 8; i++)
                    {
                        Vector3 corner = Vector3.Transform(
                            new(
                                (i & 1) > 0 ? box.Max.X : box.Min.X,
                                (i & 2) > 0 ? box.Max.Y : box.Min.Y,
                                (i & 4) > 0 ? box.Max.Z : box.Min.Z
                            ),
                            view
                        );
                        low = Vector3.Min(low, corner);
                        high = Vector3.Max(high, corner);
                    }
            float area = low.X > high.X ? 0 : (high.X - low.X) * (high.Y - low.Y);
            if (area >= least)
                continue;
            least = area;
            _view = view;
            if (area > 0)
            {
                min = low;
                max = high;
            }
        }
        _middle = (min + max) / 2;
        _size = max - min;
        _stillMatrix =
            _view
            * Matrix4x4.CreateTranslation(-_middle.X, -_middle.Y, Above - min.Z)
            * GraphicsDevice.Parallel(_size.X, _size.Y, 0, _size.Z + Above);
        GraphicsDevice.Into(_still!.Buffer, StillSize, StillSize);
        GraphicsDevice.Clear(Color.White);
        _stillProgram!.Use();
        _stillProgram.Set("viewProjection", _stillMatrix);
        foreach (Renderer renderer in Renderer.All)
            if (renderer is Scenery { Shadow: { } mesh })
                GraphicsDevice.Draw(mesh);
        _movingProgram!.Use();
        _movingProgram.Set("viewProjection", _stillMatrix);
        foreach (Renderer renderer in Renderer.All)
            if (renderer is MeshRenderer { Still: true, CastsShadow: true, Mesh: { } mesh } still)
            {
                _movingProgram.Set("bones", still.Rows());
                GraphicsDevice.Draw(mesh.Coarse ?? mesh);
            }
    }

    private static (Vector3 Min, Vector3 Max)? Bounds(Renderer renderer) =>
        renderer switch
        {
            Scenery { Shadow: not null } scenery => (scenery.Min, scenery.Max),
            MeshRenderer { Still: true, Mesh: not null } still => (
                still.Middle - new Vector3(still.Radius),
                still.Middle + new Vector3(still.Radius)
            ),
            _ => null,
        };

    private static void DrawMoving(Light sun, Vector3 eye, Vector3 ahead)
    {
        float reach = sun.ShadowReach * (Screen.Quality + 1) / 4,
            texel = reach * 2 / MovingSize;
        Vector3 at = Vector3.Transform(eye + ahead * reach * 0.75f, _view);
        // whole steps, or edges would swim
        at = new(MathF.Round(at.X / texel) * texel, MathF.Round(at.Y / texel) * texel, 0);
        Matrix4x4 matrix =
            _view
            * Matrix4x4.CreateTranslation(-at.X, -at.Y, Above - (_middle.Z - _size.Z / 2))
            * GraphicsDevice.Parallel(reach * 2, reach * 2, 0, _size.Z + Above);
        float scaleX = _size.X / (reach * 2),
            scaleY = _size.Y / (reach * 2);
        _part = new(
            scaleX,
            scaleY,
            0.5f + (_middle.X - at.X) / (reach * 2) - scaleX / 2,
            0.5f + (_middle.Y - at.Y) / (reach * 2) - scaleY / 2
        );
        GraphicsDevice.Into(_moving!.Buffer, MovingSize, MovingSize);
        GraphicsDevice.Clear(Color.White);
        _movingProgram!.Use();
        _movingProgram.Set("viewProjection", matrix);
        var seen = new Frustum(matrix);
        Casters.Clear();
        _way = sun.Node.Forward;
        if (Screen.Quality == 0)
            return;
        foreach (Renderer renderer in Renderer.All)
            if (
                renderer is MeshRenderer { Still: false, CastsShadow: true, Mesh: { } mesh } moving
                && seen.Sees(moving.Middle, moving.Radius)
            )
            {
                _movingProgram.Set("bones", moving.Rows());
                GraphicsDevice.Draw(mesh.Coarsest);
                Casters.Add((moving.Middle, moving.Radius));
            }
    }

    /// <summary>Whether a moving object's shadow can fall into the given bounds.</summary>
    public static bool Reaches(Vector3 min, Vector3 max)
    {
        foreach ((Vector3 middle, float radius) in Casters)
        {
            // along the light, as far as it takes to fall below the box
            Vector3 low = min - new Vector3(radius) - middle,
                high = max + new Vector3(radius) - middle,
                a = low / _way,
                b = high / _way;
            Vector3 near = Vector3.Min(a, b),
                far = Vector3.Max(a, b);
            if (MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0)) <= MathF.Min(MathF.Min(far.X, far.Y), far.Z))
                return true;
        }
        return false;
    }

    public static void Give(GraphicsDevice.Program program)
    {
        program.Set("sunlight", _stillMatrix);
        program.Set("movingPart", _part);
        program.Set("texel", 0.9f / StillSize);
        program.Set("bias", new Vector2(0.05f, 0.05f) / (_size.Z + Above));
        program.SetTexture("stillShadow", 10, _still!.Texture);
        program.SetTexture("movingShadow", 11, _moving!.Texture);
    }
}
