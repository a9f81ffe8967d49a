using System.Numerics;

namespace Engine;

/// <summary>
/// The sun's shadow map. What stands still is drawn into it once. What moves is drawn into it every frame, after the
/// rectangle under it has been stashed; the next frame puts the rectangle back.
/// </summary>
internal static class SunShadow
{
    private const int MostTexels = 6_400_000;
    private const int StashSize = 1024;

    /// <summary>Metres. A small room gets a small map, not a finer one.</summary>
    private const float FinestTexel = 0.016f;

    /// <summary>Metres round the origin that have shadows where nothing stands still.</summary>
    private const float StageRadius = 9;

    /// <summary>Metres towards the sun in which things may fly.</summary>
    private const float Above = 30;

    /// <summary>Texels by which a surface must lie behind a caster to be in its shadow.</summary>
    private const float Bias = 1.4f;

    /// <summary>Texels by which a surface is lifted along its normal for the look-up, or it would shade itself.</summary>
    private const float Lift = 2;

    private static readonly Vector4[] Unmoved = [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ];

    /// <summary>Set when static geometry has changed, so that its shadow is drawn again.</summary>
    public static bool Stale = true;

    private static GraphicsDevice.ShadowMap? _map;
    private static GraphicsDevice.ShadowMap? _stash;
    private static GraphicsDevice.Program? _program;
    private static Quaternion _sun;
    private static Matrix4x4 _matrix;

    /// <summary>The metres that the map covers, across the light and along it.</summary>
    private static Vector3 _extent;

    /// <summary>The side of a texel in metres.</summary>
    private static float _texel = FinestTexel;
    private static float _ground;

    private static readonly List<MeshRenderer> Casters = [];
    private static readonly List<(
        MeshRenderer Caster,
        (int X, int Y) InMap,
        (int X, int Y) InStash,
        (int X, int Y) Size
    )> Stashed = [];

    /// <summary>Whether the texels are so small that one look-up gives smooth edges, as in a small room.</summary>
    public static bool IsFine => _texel <= FinestTexel;

    public static void Draw(Light sun, Camera camera)
    {
        _stash ??= new(StashSize, StashSize);
        _program ??= Shaders.Shadow();
        _program.Use();
        GraphicsDevice.Blend(Blending.None);
        GraphicsDevice.Depth(true, true);
        GraphicsDevice.Cull(true);
        foreach (var (_, inMap, inStash, size) in Stashed)
            _stash.CopyTo(_map!, inStash, inMap, size);
        Stashed.Clear();
        if (Stale || sun.Node.Rotation != _sun)
            DrawStill(sun);
        FindCasters(sun, camera);
        StashUnderCasters();
        GraphicsDevice.Into(_map!.Buffer, _map.Width, _map.Height);
        foreach (var (caster, _, _, _) in Stashed)
            Cast(caster.Mesh!.Coarsest, caster.Rows());
    }

    private static void Cast(Mesh mesh, ReadOnlySpan<Vector4> rows)
    {
        _program!.Set("bones", rows);
        GraphicsDevice.Draw(mesh, _matrix, rows);
    }

    private static void DrawStill(Light sun)
    {
        Stale = false;
        _sun = sun.Node.Rotation;
        Fit();
        _texel = MathF.Max(MathF.Sqrt(_extent.X * _extent.Y / MostTexels), FinestTexel);
        // no smaller than the stash, so that every stashed rectangle fits in
        int width = Math.Max((int)(_extent.X / _texel), StashSize);
        int height = Math.Max((int)(_extent.Y / _texel), StashSize);
        if (_map?.Width != width || _map.Height != height)
        {
            _map?.Release();
            _map = new(width, height);
        }
        GraphicsDevice.Into(_map.Buffer, width, height);
        GraphicsDevice.ClearDepth();
        _program!.Set("viewProjection", _matrix);
        foreach (Renderer renderer in Renderer.All)
            if (renderer is Scenery { Shadow: { } scenery })
                Cast(scenery, Unmoved);
            else if (renderer is MeshRenderer { Still: true, CastsShadow: true, Mesh: { } mesh } still)
                Cast(mesh.Coarse ?? mesh, still.Rows());
    }

    /// <summary>Lays the map round all that stands still.</summary>
    private static void Fit()
    {
        _ground = 0;
        foreach (Renderer renderer in Renderer.All)
            _ground = MathF.Min(_ground, Bounds(renderer)?.Min.Y ?? 0);
        Matrix4x4 best = default;
        // turned so that the yard fills the map best
        Vector3 min = new(-StageRadius);
        Vector3 max = new(StageRadius);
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
            best = view;
            if (area > 0)
            {
                min = low;
                max = high;
            }
        }
        Vector3 middle = (min + max) / 2;
        _extent = max - min + new Vector3(0, 0, Above);
        _matrix =
            best
            * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, Above - min.Z)
            * GraphicsDevice.Parallel(_extent.X, _extent.Y, 0, _extent.Z);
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

    /// <summary>Picks this frame's moving casters, the largest first.</summary>
    private static void FindCasters(Light sun, Camera camera)
    {
        Casters.Clear();
        if (Screen.Quality == 0)
            return;
        float reach = sun.ShadowReach * (Screen.Quality + 1) / 4;
        Vector3 focus = camera.Node.Position + camera.Node.Forward * reach * 0.75f;
        var view = new Frustum(camera.View * camera.Projection);
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer is not MeshRenderer { Still: false, CastsShadow: true, Mesh: not null } caster)
                continue;
            bool isNear = Vector3.Distance(caster.Middle, focus) < reach * 1.25f + caster.Radius;
            if (isNear && ShadowCanShow(caster, sun.Node.Forward, view))
                Casters.Add(caster);
        }
        Casters.Sort(static (a, b) => b.Radius.CompareTo(a.Radius));
    }

    /// <summary>Fills the stash row by row. Casters for which it has no room, the smallest, cast no shadow.</summary>
    private static void StashUnderCasters()
    {
        Vector2 texelsAMetre = new Vector2(_map!.Width, _map.Height) / new Vector2(_extent.X, _extent.Y);
        (int X, int Y) free = default;
        int rowHeight = 0;
        foreach (MeshRenderer caster in Casters)
        {
            Vector2 texels = 2 * caster.Radius * texelsAMetre;
            (int X, int Y) size = ((int)texels.X + 4, (int)texels.Y + 4);
            if (size.X > StashSize)
                continue;
            if (free.X + size.X > StashSize)
            {
                free = (0, free.Y + rowHeight);
                rowHeight = 0;
            }
            if (free.Y + size.Y > StashSize)
                continue;
            (int, int) inMap = CornerUnder(caster, size);
            _map.CopyTo(_stash!, inMap, free, size);
            Stashed.Add((caster, inMap, free, size));
            free.X += size.X;
            rowHeight = Math.Max(rowHeight, size.Y);
        }
    }

    /// <summary>Whether the view holds any of the way from the caster along the light to the ground.</summary>
    private static bool ShadowCanShow(MeshRenderer caster, Vector3 light, in Frustum view)
    {
        float length = MathF.Max(caster.Middle.Y - _ground, 0) / MathF.Max(-light.Y, 0.1f);
        return view.Sees(caster.Middle + light * length / 2, caster.Radius + length / 2);
    }

    private static (int X, int Y) CornerUnder(MeshRenderer caster, (int X, int Y) size)
    {
        Vector3 middle = (Vector3.Transform(caster.Middle, _matrix) + Vector3.One) / 2;
        int left = Math.Clamp((int)(middle.X * _map!.Width) - size.X / 2, 0, _map.Width - size.X);
        int bottom = Math.Clamp((int)(middle.Y * _map.Height) - size.Y / 2, 0, _map.Height - size.Y);
        return (left, bottom);
    }

    public static void Give(GraphicsDevice.Program program)
    {
        program.Set("sunlight", _matrix);
        program.Set("shadowBias", Bias * _texel / MathF.Max(_extent.Z, Above));
        program.Set("shadowLift", Lift * _texel);
        program.Set("shadowTexel", 1f / (_map?.Width ?? StashSize));
        program.SetTexture("shadow", 10, _map?.Texture ?? 0);
    }
}
