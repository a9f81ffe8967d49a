using System.Numerics;

namespace Engine;

/// <summary>
/// Renders the world: shadow maps, then for each camera the solids from near to far, the sky and the effects.
/// </summary>
internal static class WorldRenderer
{
    private static readonly GraphicsDevice.Program?[] Solids = new GraphicsDevice.Program?[8];

    /// <summary>One bit for each solid shader that already has this camera's uniforms.</summary>
    private static int _ready;
    private static GraphicsDevice.Program? _sky;
    private static GraphicsDevice.Program? _finish;
    private static GraphicsDevice.Program? _cutOut;
    private static GraphicsDevice.Program? _effects;
    private static GraphicsDevice.Program? _overlay;
    private static readonly Dictionary<(int, int), GraphicsDevice.Surface> Surfaces = [];
    private static readonly List<Camera> Cameras = [];
    private static readonly EffectBatch Batch = new();
    private static readonly Vector4[] Tints = new Vector4[8];

    private static (float Distance, object Item)[] _seen = new (float, object)[256];
    private static int _seenCount;

    /// <summary>The camera's zoom, for choosing the level of detail: 1 is normal, less is zoomed in.</summary>
    private static float _lens;
    private static Light? _sun;
    private static Light? _lampA;
    private static Light? _lampB;

    /// <summary>The render scale: the fraction of the window's resolution at which the world is drawn.</summary>
    public static float Scale = 1;

    public static void Frame()
    {
        GraphicsDevice.BeginFrame();
        Cameras.Clear();
        foreach (Camera camera in Camera.All)
            Cameras.Add(camera);
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        if (Cameras.Count > 0)
        {
            foreach (Renderer renderer in Renderer.All)
                (renderer as MeshRenderer)?.Measure();
            _sun = Light.Sun;
            Camera main = Camera.Main ?? Cameras[0];
            if (_sun is not null)
                SunShadow.Draw(_sun, main.Node.Position, main.Node.Forward);
            for (int i = 0; i < Cameras.Count; i++)
                if (Cameras[i].Clear != CameraClear.Depth && !IsCovered(i))
                    Draw(i);
        }
        GraphicsDevice.EndFrame();
    }

    /// <summary>Whether a later camera overwrites the same target.</summary>
    private static bool IsCovered(int index)
    {
        for (int i = index + 1; i < Cameras.Count; i++)
            if (Cameras[i].Clear != CameraClear.Depth && Cameras[i].Target == Cameras[index].Target)
                return true;
        return false;
    }

    private static void Draw(int index)
    {
        Camera camera = Cameras[index];
        float scale = camera.Target is null ? Scale : 1;
        int width = Math.Max((int)(camera.PixelWidth * scale), 1);
        int height = Math.Max((int)(camera.PixelHeight * scale), 1);
        if (!Surfaces.TryGetValue((width, height), out GraphicsDevice.Surface? surface))
        {
            if (Surfaces.Count > 6)
            {
                foreach (GraphicsDevice.Surface old in Surfaces.Values)
                    old.Release();
                Surfaces.Clear();
            }
            Surfaces[(width, height)] = surface = new(width, height);
        }
        GraphicsDevice.Into(surface.Buffer, width, height);
        GraphicsDevice.Clear(camera.Clear == CameraClear.Color ? camera.Background : Color.Black);
        GraphicsDevice.Cull(true);

        // the own weapon first, in the front of the depth: what it hides is never shaded
        for (int i = index + 1; i < Cameras.Count; i++)
            if (IsOver(i, camera))
            {
                GraphicsDevice.DepthRange(0, 0.05);
                DrawSolids(Cameras[i]);
            }
        GraphicsDevice.DepthRange(0.05, 1);
        DrawSolids(camera);
        if (camera.Clear == CameraClear.Sky)
            DrawSky(camera);
        DrawEffects(camera);
        for (int i = index + 1; i < Cameras.Count; i++)
            if (IsOver(i, camera))
            {
                GraphicsDevice.DepthRange(0, 0.05);
                DrawEffects(Cameras[i]);
            }
        GraphicsDevice.DepthRange(0, 1);

        Finish(camera, surface);
        if (camera.Target is null)
            DrawOverlays(camera);
    }

    private static bool IsOver(int index, Camera camera) =>
        Cameras[index].Clear == CameraClear.Depth && Cameras[index].Target == camera.Target;

    // ---- solids

    private static void See(float distance, object item)
    {
        if (_seenCount == _seen.Length)
            Array.Resize(ref _seen, _seenCount * 2);
        _seen[_seenCount++] = (distance, item);
    }

    private static void DrawSolids(Camera camera)
    {
        Matrix4x4 matrix = camera.View * camera.Projection;
        var frustum = new Frustum(matrix);
        Vector3 eye = camera.Node.Position;
        _lens = camera.Height > 0 ? 0 : MathF.Tan(camera.FieldOfView / 2 * Space.Radians) / 0.55f;
        _seenCount = 0;
        Occluder[] blinds = [];
        if (camera.Clear != CameraClear.Depth)
            foreach (Renderer renderer in Renderer.All)
                if (renderer is Scenery scenery && camera.Sees(renderer.Node.Layer))
                    blinds = scenery.Blinds;
        foreach (Renderer renderer in Renderer.All)
        {
            if (!camera.Sees(renderer.Node.Layer))
                continue;
            if (renderer is MeshRenderer { Mesh: not null } solid)
            {
                if (!frustum.Sees(solid.Middle, solid.Radius))
                    continue;
                solid.SeenIn = Clock.Frames; // it moves on and casts its shadow even behind a wall
                if (!solid.IsSeenThroughWalls && IsHidden(solid, eye, blinds))
                    continue;
                See(Vector3.DistanceSquared(solid.Middle, eye), solid);
            }
            else if (renderer is Scenery scenery)
                foreach (Mesh cell in scenery.Cells)
                    if (frustum.Sees(cell.Min, cell.Max))
                    {
                        float distance = Vector3.DistanceSquared(Vector3.Clamp(eye, cell.Min, cell.Max), eye);
                        See(distance, Scenery.At(cell, distance));
                    }
        }
        if (_seenCount == 0)
            return;
        _seen.AsSpan(0, _seenCount).Sort(static (a, b) => a.Distance.CompareTo(b.Distance));

        FindLamps(eye);
        GraphicsDevice.Blend(Blending.None);
        GraphicsDevice.Depth(true, true);
        _ready = 0;
        bool lamps = _lampA is not null;
        GraphicsDevice.Program moving = Begin(true, lamps, true, camera, matrix);
        for (int i = 0; i < _seenCount; i++)
        {
            if (_seen[i].Item is not MeshRenderer solid || IsGlass(solid))
                continue;
            if (solid.IsSeenThroughWalls && camera.Clear != CameraClear.Depth)
                DrawThroughWalls(moving, solid, _seen[i].Distance);
            else
                Draw(moving, solid, _seen[i].Distance, Gather(i, solid));
        }
        for (int i = 0; i < _seenCount; i++)
        {
            if (_seen[i].Item is not Mesh cell)
                continue;
            Begin(
                false,
                Reaches(_lampA, cell) || Reaches(_lampB, cell),
                SunShadow.Reaches(cell.Min, cell.Max),
                camera,
                matrix
            );
            GraphicsDevice.Draw(cell);
        }
        bool any = false;
        for (int i = _seenCount - 1; i >= 0; i--)
        {
            if (_seen[i].Item is not MeshRenderer solid || !IsGlass(solid))
                continue;
            if (!any)
            {
                any = true;
                moving.Use();
                GraphicsDevice.Blend(Blending.Alpha);
                GraphicsDevice.KeepAlpha(true);
                GraphicsDevice.Depth(true, false);
            }
            moving.Set("opacity", Math.Min(solid.Tint.A * (solid.SharedMaterial?.Color.A ?? 1), 0.999f));
            Draw(moving, solid, _seen[i].Distance, solid.Rows());
        }
        if (any)
        {
            moving.Set("opacity", 1f);
            GraphicsDevice.KeepAlpha(false);
            GraphicsDevice.Blend(Blending.None);
            GraphicsDevice.Depth(true, true);
        }
    }

    /// <summary>Squeezes the solid into depths that lie behind the own weapon and before all of the world.</summary>
    private static void DrawThroughWalls(GraphicsDevice.Program program, MeshRenderer solid, float distance)
    {
        GraphicsDevice.DepthRange(0.05, 0.4);
        Draw(program, solid, distance, solid.Rows());
        GraphicsDevice.DepthRange(0.05, 1);
    }

    private static bool IsHidden(MeshRenderer solid, Vector3 eye, Occluder[] blinds)
    {
        var reach = new Vector3(solid.Radius);
        foreach (ref readonly Occluder blind in blinds.AsSpan())
            if (blind.Hides(eye, solid.Middle - reach, solid.Middle + reach))
                return true;
        return false;
    }

    private static bool IsGlass(MeshRenderer solid) =>
        solid.Tint.A < 1
        || solid.SharedMaterial is { } material && (material.Shader == "Glass" || material.Color.A < 1);

    private static readonly object Drawn = new();
    private static readonly Vector4[] Places = new Vector4[3 * GraphicsDevice.MostBones];

    private static bool LookAlike(MeshRenderer a, MeshRenderer b) =>
        a.Mesh == b.Mesh
        && a.IsSeenThroughWalls == b.IsSeenThroughWalls
        && a.Tint == b.Tint
        && a.Rim == b.Rim
        && a.SharedMaterials == b.SharedMaterials
        && a.Lamplight == b.Lamplight;

    /// <summary>
    /// Collects the transforms of this renderer and of later ones that look the same, for one instanced draw.
    /// </summary>
    private static ReadOnlySpan<Vector4> Gather(int first, MeshRenderer solid)
    {
        ReadOnlySpan<Vector4> place = solid.Rows();
        if (solid.Mesh!.Bones.Length > 0 || solid.Mesh.Moves is not null)
            return place;
        int count = 3;
        for (int i = first + 1; i < _seenCount && count < Places.Length; i++)
        {
            if (_seen[i].Item is not MeshRenderer other || !LookAlike(other, solid))
                continue;
            if (count == 3)
                place.CopyTo(Places);
            other.Rows().CopyTo(Places.AsSpan(count));
            count += 3;
            _seen[i].Item = Drawn;
        }
        return count == 3 ? place : Places.AsSpan(0, count);
    }

    /// <summary>
    /// Picks the level of detail; <c>away</c> is distance over size. A figure turns coarse at 9 m, and coarser at 25.
    /// </summary>
    private static Mesh Form(Mesh mesh, float away) =>
        away > 18 ? mesh.Coarsest
        : away > 6.5f && mesh.Coarse is { } coarse ? coarse
        : mesh;

    private static void Draw(
        GraphicsDevice.Program program,
        MeshRenderer solid,
        float distance,
        ReadOnlySpan<Vector4> places
    )
    {
        Mesh mesh = solid.Mesh!;
        for (int i = 0; i < Tints.Length; i++)
        {
            Material[] materials = solid.SharedMaterials;
            Color tint =
                materials.Length == 0
                    ? solid.Tint
                    : solid.Tint
                        * (
                            materials.Length == 1
                                ? materials[0].Coat(i)
                                : materials[Math.Min(i, materials.Length - 1)].Color
                        );
            Tints[i] = new(tint.R, tint.G, tint.B, tint.A);
        }
        program.Set("tints", Tints);
        program.Set("rim", solid.Rim);
        program.Set("lamplight", solid.Lamplight);
        program.Set("bones", places);
        if (mesh.Moves is not null)
            program.Set("shapes", solid.Weights);
        GraphicsDevice.Draw(
            Form(mesh, MathF.Sqrt(distance) * _lens / MathF.Max(solid.Radius, 0.9f)),
            mesh.Bones.Length == 0 ? places.Length / 3 : 1
        );
    }

    private static GraphicsDevice.Program Begin(bool moves, bool lamps, bool shadows, Camera camera, Matrix4x4 matrix)
    {
        int kind = (moves ? 4 : 0) + (lamps ? 2 : 0) + (shadows ? 1 : 0);
        GraphicsDevice.Program program = Solids[kind] ??= Shaders.Solid(moves, lamps, shadows);
        program.Use();
        if ((_ready >> kind & 1) != 0)
            return program;
        _ready |= 1 << kind;
        Atmosphere air = Atmosphere.Current;
        program.Set("viewProjection", matrix);
        program.Set("eye", camera.Node.Position);
        program.Set("skyLight", air.SkyLight);
        program.Set("groundLight", air.GroundLight);
        program.Set("bounceLight", air.BounceLight);
        program.Set("horizon", air.Horizon);
        program.Set("fog", camera.Height > 0 ? 0 : air.Fog);
        program.Set("opacity", 1f);
        if (!moves)
            program.SetTexture("brush", 12, GraphicsDevice.Tiling(Brushwork.Sheet));
        if (_sun is not null)
        {
            program.Set("sun", -_sun.Node.Forward);
            program.Set("sunColor", _sun.Color);
            SunShadow.Give(program);
        }
        else
            program.Set("sunColor", Vector3.Zero);
        if (lamps)
        {
            Give(program, "lampA", _lampA);
            Give(program, "lampB", _lampB);
        }
        return program;
    }

    private static void Give(GraphicsDevice.Program program, string name, Light? lamp)
    {
        program.Set(
            name,
            lamp is null ? new(0, 0, 0, 1) : new Vector4(lamp.Node.Position, 2 / (lamp.Range * lamp.Range))
        );
        program.Set(name == "lampA" ? "lampAColor" : "lampBColor", lamp?.Color ?? Vector3.Zero);
    }

    private static bool Reaches(Light? lamp, Mesh cell) =>
        lamp is not null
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

    private static void DrawSky(Camera camera)
    {
        _sky ??= Shaders.Sky();
        Atmosphere air = Atmosphere.Current;
        float half = MathF.Tan(camera.FieldOfView / 2 * Space.Radians);
        _sky.Use();
        _sky.Set("ahead", camera.Node.Forward);
        _sky.Set("right", camera.Node.Right * half * camera.PixelWidth / camera.PixelHeight);
        _sky.Set("up", camera.Node.Up * half);
        _sky.Set("sun", _sun is null ? Vector3.UnitY : -_sun.Node.Forward);
        _sky.Set("halo", air.Halo);
        _sky.Set("zenith", air.Zenith);
        _sky.Set("horizon", air.Horizon);
        GraphicsDevice.Cull(false);
        GraphicsDevice.DrawEverywhere();
        GraphicsDevice.Cull(true);
    }

    // ---- effects

    private static void DrawEffects(Camera camera)
    {
        _seenCount = 0;
        foreach (Renderer renderer in Renderer.All)
            if (renderer is EffectRenderer effect && camera.Sees(effect.Node.Layer))
                See(-Vector3.DistanceSquared(effect.Node.Position, camera.Node.Position), effect);
        if (_seenCount == 0)
            return;
        _seen.AsSpan(0, _seenCount).Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        Batch.Begin(camera);
        for (int i = 0; i < _seenCount; i++)
        {
            var effect = (EffectRenderer)_seen[i].Item;
            effect.SeenIn = Clock.Frames;
            effect.Draw(Batch);
        }
        if (Batch.IsEmpty)
            return;
        _effects ??= Shaders.Effect();
        _effects.Use();
        _effects.Set("viewProjection", camera.View * camera.Projection);
        GraphicsDevice.Depth(true, false);
        GraphicsDevice.Cull(false);
        GraphicsDevice.KeepAlpha(true);
        Batch.Draw(_effects);
        GraphicsDevice.KeepAlpha(false);
        GraphicsDevice.Cull(true);
        GraphicsDevice.Depth(true, true);
        GraphicsDevice.Blend(Blending.None);
    }

    private static void Finish(Camera camera, GraphicsDevice.Surface surface)
    {
        bool cutOut = camera.Target is not null && camera.Clear == CameraClear.Color && camera.Background.A < 1;
        GraphicsDevice.Program program = cutOut ? _cutOut ??= Shaders.Finish(true) : _finish ??= Shaders.Finish(false);
        if (camera.Target is { } target)
        {
            GraphicsDevice.Handle(target);
            GraphicsDevice.Into((uint)target.Buffer, target.Width, target.Height);
        }
        else
            GraphicsDevice.Into(0, Screen.Width, Screen.Height);
        GraphicsDevice.Depth(false, false);
        GraphicsDevice.Blend(Blending.None);
        GraphicsDevice.Cull(false);
        program.Use();
        program.SetTexture("picture", 9, surface.Texture);
        program.Set("size", new Vector2(surface.Width, surface.Height));
        program.Set("vignette", camera.Target is null ? 0.16f : 0f);
        GraphicsDevice.DrawEverywhere();
        if (camera.Target is not null)
            GraphicsDevice.Into(0, Screen.Width, Screen.Height);
    }

    private static void DrawOverlays(Camera camera)
    {
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer is not ScreenEffect { SharedMaterial: { } material })
                continue;
            bool isSeen = camera.Sees(renderer.Node.Layer) || IsSeenOver(renderer.Node.Layer);
            if (!isSeen)
                continue;
            renderer.SeenIn = Clock.Frames;
            GraphicsDevice.Program program = _overlay ??= Shaders.Overlay();
            program.Use();
            program.Set("_FXAlpha", 1f);
            program.Set("_Color", material.Color);
            foreach ((string name, Vector4 value) in material.Values)
                program.Set(name, value.X);
            int slot = 1;
            foreach (string name in ScreenEffect.Pictures)
            {
                program.SetTexture(name, slot++, material.GetTexture(name) ?? EffectShapes.Blank);
                program.Set(name + "Part", material.TexturePart(name));
            }
            GraphicsDevice.Blend(Blending.Alpha);
            GraphicsDevice.DrawEverywhere();
        }
    }

    private static bool IsSeenOver(int layer)
    {
        foreach (Camera camera in Cameras)
            if (camera.Clear == CameraClear.Depth && camera.Sees(layer))
                return true;
        return false;
    }
}
