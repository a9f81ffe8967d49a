using System.Numerics;

namespace Engine;

/// <summary>
/// Draws what one camera sees of meshes and scenery: the opaque from near to far, so that what is hidden is never
/// shaded, then the see-through from far to near.
/// </summary>
internal static class SolidPass
{
    /// <summary>The far end of the depths into which things that show through walls are squeezed.</summary>
    private const double FarthestThroughWalls = 0.4;

    /// <summary>Metres within which the steps of a shadow's edge would show with one look-up.</summary>
    private const float NearShadows = 8;

    /// <summary>A sun that is dimmer than this is a moon, in whose light those steps don't show.</summary>
    private const float Moonlight = 1;

    private static readonly Dictionary<SolidFeatures, GraphicsDevice.Program> Programs = [];

    /// <summary>The programs that already have this camera's uniforms.</summary>
    private static readonly HashSet<SolidFeatures> Prepared = [];

    /// <summary>Renderers and scenery cells, with their squared distance. Cells take their turn by their middle, and renderers by
    /// their front, so that a figure comes before the cell in which it stands.</summary>
    private static readonly List<(float Turn, float Distance, object Item)> Seen = [];
    private static readonly Vector4[] Tints = new Vector4[8];

    private static readonly OcclusionBuffer Occlusion = new();

    /// <summary>The filled buffer, or null where this camera draws what is hidden too.</summary>
    private static OcclusionBuffer? _occlusion;
    private static Camera _camera = null!;
    private static Matrix4x4 _matrix;
    private static Light? _sun;
    private static Light? _lampA;
    private static Light? _lampB;

    /// <summary>The camera's zoom, for choosing the level of detail: 1 is normal, less is zoomed in.</summary>
    private static float _lens;

    public static void Draw(Camera camera, Light? sun)
    {
        Begin(camera, sun);
        FindSeen();
        foreach ((_, float distance, object item) in Seen)
            if (item is Mesh cell)
                DrawCell(cell, distance);
            else if (item is MeshRenderer solid && !IsGlass(solid))
                DrawOpaque(solid, distance);
        SetSeeThrough(true);
        for (int i = Seen.Count - 1; i >= 0; i--)
            if (Seen[i].Item is MeshRenderer solid && IsGlass(solid))
                Draw(solid, Seen[i].Distance, Math.Min(solid.Tint.A * (solid.SharedMaterial?.Color.A ?? 1), 0.999f));
        SetSeeThrough(false);
        Seen.Clear();
    }

    /// <summary>Uploads the scene's meshes, and draws once with each program and blending.</summary>
    public static void WarmUp(Camera camera, Light? sun)
    {
        foreach (Renderer renderer in Renderer.All)
            if (renderer is Scenery scenery)
                foreach (Mesh cell in scenery.Cells)
                    UploadEveryForm(cell);
            else if (renderer is MeshRenderer solid)
                UploadEveryForm(solid.Mesh);
        Begin(camera, sun);
        DrawSpeck(ForCell(0, isLit: true), camera);
        foreach (float distance in (float[])[0, float.MaxValue])
        {
            DrawSpeck(ForCell(distance, isLit: false), camera);
            DrawSpeck(ForMoving(distance, opacity: 1), camera);
        }
        SetSeeThrough(true);
        DrawSpeck(ForMoving(0, opacity: 0.5f), camera);
        SetSeeThrough(false);
    }

    private static void UploadEveryForm(Mesh? mesh)
    {
        for (; mesh is not null; mesh = mesh.Coarse)
            GraphicsDevice.Upload(mesh);
    }

    private static void DrawSpeck(SolidFeatures features, Camera camera)
    {
        Vector3 ahead = camera.Node.Position + camera.Node.Forward;
        Vector3[] corners = [ahead, ahead + camera.Node.Up * 0.02f, ahead + camera.Node.Right * 0.02f];
        Vector4[] unmoved = [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ];
        Vertex[] vertices = [.. corners.Select(corner => new Vertex { Position = corner })];
        Use(features).Set("bones", unmoved);
        GraphicsDevice.Draw(new Mesh { Vertices = vertices, Indices = [0, 1, 2] }, _matrix, unmoved);
    }

    private static void Begin(Camera camera, Light? sun)
    {
        _camera = camera;
        _sun = sun;
        _matrix = camera.View * camera.Projection;
        _lens = camera.Height > 0 ? 0 : MathF.Tan(camera.FieldOfView / 2 * Space.Radians) / 0.55f;
        _occlusion = null;
        Prepared.Clear();
        FindLamps(camera.Node.Position);
        SetSeeThrough(false);
    }

    private static void SetSeeThrough(bool isSeeThrough)
    {
        GraphicsDevice.Blend(isSeeThrough ? Blending.Alpha : Blending.None);
        GraphicsDevice.KeepAlpha(isSeeThrough);
        GraphicsDevice.Depth(test: true, write: !isSeeThrough);
    }

    // ---- what is seen

    private static void FindSeen()
    {
        var frustum = new Frustum(_matrix);
        Vector3 eye = _camera.Node.Position;
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer is not Scenery scenery || !_camera.Sees(scenery.Node.Layer))
                continue;
            if (GraphicsDevice.IsSoftware && _camera.Height == 0)
            {
                Occlusion.Fill(_camera, scenery.Occluders);
                _occlusion = Occlusion;
            }
            foreach (Mesh cell in scenery.Cells)
            {
                if (!frustum.Sees(cell.Min, cell.Max))
                    continue;
                float distance = Vector3.DistanceSquared(Vector3.Clamp(eye, cell.Min, cell.Max), eye);
                Seen.Add((Vector3.Distance((cell.Min + cell.Max) / 2, eye), distance, Scenery.At(cell, distance)));
            }
        }
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer is not MeshRenderer { Mesh: not null } solid || !_camera.Sees(solid.Node.Layer))
                continue;
            if (!frustum.Sees(solid.Middle, solid.Radius))
                continue;
            solid.SeenIn = Clock.Frames;
            float distance = Vector3.DistanceSquared(solid.Middle, eye);
            Seen.Add((MathF.Sqrt(distance) - solid.Radius, distance, solid));
        }
        Seen.Sort(static (a, b) => a.Turn.CompareTo(b.Turn));
    }

    private static bool IsGlass(MeshRenderer solid) =>
        solid.Tint.A < 1
        || solid.SharedMaterial is { } material && (material.Shader == "Glass" || material.Color.A < 1);

    // ---- drawing

    /// <summary>
    /// Each set of features takes time to compile and memory to keep, so the rare cases (a flash, glass) have one for
    /// every distance.
    /// </summary>
    private static SolidFeatures ForCell(float distance, bool isLit) =>
        (Screen.Quality > 0 ? SolidFeatures.Brush : 0)
        | (isLit ? SolidFeatures.Lamps | SolidFeatures.Near : ShadowsAt(distance));

    private static SolidFeatures ForMoving(float distance, float opacity) =>
        SolidFeatures.Moving | ShadowsAt(opacity < 1 ? float.MaxValue : distance);

    /// <summary>How shadows are looked up at that squared distance.</summary>
    private static SolidFeatures ShadowsAt(float distance)
    {
        bool isHarsh = _sun?.Color.Length() > Moonlight && !SunShadow.IsFine;
        bool showsSteps = isHarsh && MathF.Sqrt(distance) * _lens < NearShadows;
        bool isNear = !GraphicsDevice.IsSoftware || (Screen.Quality > 1 && showsSteps);
        return isNear ? SolidFeatures.Near : 0;
    }

    private static void DrawCell(Mesh cell, float distance)
    {
        Use(ForCell(distance, Reaches(_lampA, cell) || Reaches(_lampB, cell)));
        GraphicsDevice.Draw(cell, _matrix, [], _occlusion);
    }

    private static void DrawOpaque(MeshRenderer solid, float distance)
    {
        bool showsThroughWalls = solid.IsSeenThroughWalls && _camera.Clear != CameraClear.Depth;
        if (showsThroughWalls)
            GraphicsDevice.DepthRange(WorldRenderer.NearestWorld, FarthestThroughWalls);
        Draw(solid, distance, opacity: 1);
        if (showsThroughWalls)
            GraphicsDevice.DepthRange(WorldRenderer.NearestWorld, 1);
    }

    private static void Draw(MeshRenderer solid, float distance, float opacity)
    {
        GraphicsDevice.Program program = Use(ForMoving(distance, opacity));
        for (int slot = 0; slot < Tints.Length; slot++)
        {
            Color tint = solid.Tint * SlotColor(solid.SharedMaterials, slot);
            Tints[slot] = new(tint.R, tint.G, tint.B, tint.A);
        }
        program.Set("tints", Tints);
        program.Set("rimColor", solid.Rim);
        program.Set("opacity", opacity);
        program.Set("lamplight", solid.Lamplight());
        program.Set("bones", solid.Rows());
        if (solid.Mesh!.Moves is not null)
            program.Set("shapes", solid.Weights);
        Mesh form = Form(solid.Mesh, MathF.Sqrt(distance) * _lens / MathF.Max(solid.Radius, 0.9f));
        GraphicsDevice.Draw(form, _matrix, solid.Rows(), solid.IsSeenThroughWalls ? null : _occlusion);
    }

    private static Color SlotColor(Material[] materials, int slot) =>
        materials.Length switch
        {
            0 => Color.White,
            1 => materials[0].Coat(slot),
            _ => materials[Math.Min(slot, materials.Length - 1)].Color,
        };

    /// <summary>
    /// Picks the level of detail; <c>away</c> is distance over size. A figure turns coarse at 9 m, and coarser at 25.
    /// </summary>
    private static Mesh Form(Mesh mesh, float away) =>
        away > 18 ? mesh.Coarsest
        : away > 6.5f && mesh.Coarse is { } coarse ? coarse
        : mesh;

    private static GraphicsDevice.Program Use(SolidFeatures features)
    {
        if (!Programs.TryGetValue(features, out GraphicsDevice.Program? program))
            Programs[features] = program = SolidShader.Compile(features);
        program.Use();
        if (!Prepared.Add(features))
            return program;
        Atmosphere air = Atmosphere.Current;
        program.Set("viewProjection", _matrix);
        program.Set("eye", _camera.Node.Position);
        program.Set("skyLight", air.SkyLight);
        program.Set("groundLight", air.GroundLight);
        program.Set("bounceLight", air.BounceLight);
        program.Set("horizon", air.Horizon);
        program.Set("fog", _camera.Height > 0 ? 0 : air.Fog);
        program.Set("sun", -_sun?.Node.Forward ?? Vector3.UnitY);
        program.Set("sunColor", _sun?.Color ?? Vector3.Zero);
        program.Set("lampA", PlaceOf(_lampA));
        program.Set("lampB", PlaceOf(_lampB));
        program.Set("lampAColor", _lampA?.Color ?? Vector3.Zero);
        program.Set("lampBColor", _lampB?.Color ?? Vector3.Zero);
        SunShadow.Give(program);
        if ((features & SolidFeatures.Brush) != 0)
            program.SetTexture("brush", 12, Brushwork.Handle);
        return program;
    }

    // ---- the two moving lights

    /// <summary>A lamp's position, and the scale of distances at which it has a third left at its range.</summary>
    private static Vector4 PlaceOf(Light? lamp) =>
        lamp is null ? new(0, 1000, 0, 1) : new(lamp.Node.Position, MathF.Sqrt(2) / lamp.Range);

    private static bool Reaches(Light? lamp, Mesh cell) =>
        lamp is { LightsScenery: true }
        && Vector3.DistanceSquared(Vector3.Clamp(lamp.Node.Position, cell.Min, cell.Max), lamp.Node.Position)
            < 49 * lamp.Range * lamp.Range;

    private static void FindLamps(Vector3 eye)
    {
        _lampA = null;
        _lampB = null;
        float best = 0.02f,
            second = 0.02f;
        foreach (Light light in Light.All)
        {
            if (light.Kind != LightKind.Point)
                continue;
            float strength =
                light.Color.Length() * light.Range / (1 + Vector3.DistanceSquared(light.Node.Position, eye) * 0.05f);
            if (strength > best)
            {
                _lampB = _lampA;
                second = best;
                _lampA = light;
                best = strength;
            }
            else if (strength > second)
            {
                _lampB = light;
                second = strength;
            }
        }
    }
}
