/*
 * Turns the scene into pictures, one camera after another. Frame gathers the cameras in order of
 * Depth, refreshes the sun's shadow map and calls Draw for those that own a picture. A camera that
 * clears only depth owns none: its solids and effects are drawn into the picture of an earlier
 * camera with the same target. Draw renders into an off-screen surface, and Finish then copies
 * that to the camera's texture or the window, where screen effects go on top. Cameras and _sun are
 * filled by Frame and read by the other methods, so those rely on Frame having run first.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Renders the world: shadow maps, then for each camera the solids from near to far, the sky and the effects.
/// </summary>
internal static class WorldRenderer
{
    /// <summary>Depths in front of this belong to the own weapon, so that it never sinks into a wall.</summary>
    public const double NearestWorld = 0.05;

    private static GraphicsDevice.Program? _sky;
    private static GraphicsDevice.Program? _finish;
    private static GraphicsDevice.Program? _roughFinish;
    private static GraphicsDevice.Program? _cutOut;
    private static GraphicsDevice.Program? _effects;
    private static GraphicsDevice.Program? _overlay;
    /// <summary>
    /// Keyed by pixel size, so cameras of equal size share a surface. That works because Draw
    /// finishes one camera's picture before the next camera starts.
    /// </summary>
    private static readonly Dictionary<(int, int), GraphicsDevice.Surface> Surfaces = [];
    private static readonly List<Camera> Cameras = [];
    private static readonly EffectBatch Batch = new();
    private static readonly List<(float Distance, EffectRenderer Effect)> SeenEffects = [];
    private static Light? _sun;

    /// <summary>Set to have every program compiled with the next picture, before it is first needed.</summary>
    public static bool WantsWarmUp;

    /// <summary>The render scale: the fraction of the window's resolution at which the world is drawn.</summary>
    public static float Scale = 1;

    /// <summary>
    /// When isCovered is true the camera list stays empty, so no shadows or world are drawn, but
    /// the frame is still begun and ended.
    /// </summary>
    public static void Frame(bool isCovered = false)
    {
        GraphicsDevice.BeginFrame();
        Cameras.Clear();
        if (!isCovered)
            foreach (Camera camera in Camera.All)
                Cameras.Add(camera);
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        if (Camera.Main is null)
            GraphicsDevice.ClearWindow(); // a camera would paint every pixel
        if (Cameras.Count > 0)
        {
            foreach (Renderer renderer in Renderer.All)
                (renderer as MeshRenderer)?.Measure();
            _sun = Light.Sun;
            // One shadow map serves all cameras of the frame. Its moving casters are picked for
            // the main camera or, without one, for the camera with the lowest Depth.
            if (_sun is not null)
                SunShadow.Draw(_sun, Camera.Main ?? Cameras[0]);
            for (int i = 0; i < Cameras.Count; i++)
                if (Cameras[i].Clear != CameraClear.Depth && !IsCovered(i))
                    Draw(i);
            GraphicsDevice.Into(0, Screen.Width, Screen.Height);
        }
        GraphicsDevice.EndFrame();
    }

    /// <summary>Frees the pictures that cameras draw into; those that are still needed are made again.</summary>
    public static void ReleaseSurfaces()
    {
        foreach (GraphicsDevice.Surface surface in Surfaces.Values)
            surface.Release();
        Surfaces.Clear();
    }

    /// <summary>Whether a later camera overwrites the same target.</summary>
    private static bool IsCovered(int index)
    {
        // The list is sorted, so later means drawn later. Of two sky cameras on the window only
        // the last is drawn; with different targets both are.
        for (int i = index + 1; i < Cameras.Count; i++)
            if (Cameras[i].Clear != CameraClear.Depth && Cameras[i].Target == Cameras[index].Target)
                return true;
        return false;
    }

    private static void Draw(int index)
    {
        Camera camera = Cameras[index];
        // Scale applies only to the window: at 0.5 a camera 1920 pixels wide is drawn 960 wide,
        // while one with a texture keeps its full size.
        float scale = camera.Target is null ? Scale : 1;
        int width = Math.Max((int)(camera.PixelWidth * scale), 1);
        int height = Math.Max((int)(camera.PixelHeight * scale), 1);
        if (!Surfaces.TryGetValue((width, height), out GraphicsDevice.Surface? surface))
        {
            // With seven sizes held, an eighth frees them all first, so that changes of window
            // size or Scale can't pile up surfaces. Earlier cameras have already copied theirs
            // out.
            if (Surfaces.Count > 6)
                ReleaseSurfaces();
            Surfaces[(width, height)] = surface = new(width, height);
        }
        GraphicsDevice.Into(surface.Buffer, width, height);
        bool warmsUp = WantsWarmUp && camera.Target is null;
        if (warmsUp)
            WarmUp(camera);
        GraphicsDevice.Depth(true, true);
        // A sky camera needs only its depth cleared, since DrawSky later fills the pixels that no
        // solid covers.
        if (camera.Clear == CameraClear.Sky)
            GraphicsDevice.ClearDepth();
        else
            GraphicsDevice.Clear(camera.Background);
        GraphicsDevice.Cull(true);

        // the own weapon first, in the front of the depth: what it hides is never shaded
        for (int i = index + 1; i < Cameras.Count; i++)
            if (IsOver(i, camera))
            {
                GraphicsDevice.DepthRange(0, NearestWorld);
                SolidPass.Draw(Cameras[i], _sun);
            }
        GraphicsDevice.DepthRange(NearestWorld, 1);
        SolidPass.Draw(camera, _sun);
        if (camera.Clear == CameraClear.Sky)
            DrawSky(camera);
        DrawEffects(camera);
        for (int i = index + 1; i < Cameras.Count; i++)
            if (IsOver(i, camera))
            {
                GraphicsDevice.DepthRange(0, NearestWorld);
                DrawEffects(Cameras[i]);
            }
        // Back to the full range, because the loop above may have left the weapon's narrow one in
        // force for whatever is drawn next.
        GraphicsDevice.DepthRange(0, 1);

        // Must come before Finish, which paints over what this leaves in the window.
        if (warmsUp)
            WarmUpOverlay();
        Finish(camera, surface);
        if (camera.Target is null)
            DrawOverlays(camera);
    }

    /// <summary>
    /// Callers look only past the base camera's index, so a depth-only camera must sort after its
    /// base to appear in the picture.
    /// </summary>
    private static bool IsOver(int index, Camera camera) =>
        Cameras[index].Clear == CameraClear.Depth && Cameras[index].Target == camera.Target;

    /// <summary>
    /// A driver compiles a program for each blending when it first draws with it, which would stall the first shot. What
    /// is drawn here is painted over in the same frame.
    /// </summary>
    private static void WarmUp(Camera camera)
    {
        WantsWarmUp = false;
        SolidPass.WarmUp(camera, _sun);
        Memory.Trim();
        DrawSky(camera);
        Batch.Begin(camera);
        Vector3 ahead = camera.Node.Position + camera.Node.Forward;
        // Two tiny sprites just ahead of the camera, one for each blending, so that the batch
        // draws with both.
        Batch.Facing(ahead, 0.01f, 0, EffectShape.Soft, Color.White, adds: false);
        Batch.Facing(ahead, 0.01f, 0, EffectShape.Soft, Color.White, adds: true);
        DrawBatch(camera);
    }

    private static void WarmUpOverlay()
    {
        GraphicsDevice.Into(0, Screen.Width, Screen.Height);
        DrawOverlay(new Material());
    }

    private static void DrawSky(Camera camera)
    {
        _sky ??= Shaders.Sky();
        Atmosphere air = Atmosphere.Current;
        // Half the view's height at distance 1. At 90 degrees it is 1, and a 1920 by 1080 picture
        // then scales right by 1.78.
        float half = MathF.Tan(camera.FieldOfView / 2 * Space.Radians);
        _sky.Use();
        _sky.Set("ahead", camera.Node.Forward);
        _sky.Set("right", camera.Node.Right * half * camera.PixelWidth / camera.PixelHeight);
        _sky.Set("up", camera.Node.Up * half);
        _sky.Set("sun", _sun is null ? Vector3.UnitY : -_sun.Node.Forward);
        _sky.Set("halo", air.Halo);
        _sky.Set("zenith", air.Zenith);
        _sky.Set("horizon", air.Horizon);
        GraphicsDevice.Blend(Blending.None);
        // Tests depth without writing it, so the sky stays behind the solids and doesn't hide the
        // effects drawn later.
        GraphicsDevice.Depth(true, false);
        GraphicsDevice.Cull(false);
        GraphicsDevice.DrawEverywhere();
        GraphicsDevice.Cull(true);
    }

    // ---- effects

    private static void DrawEffects(Camera camera)
    {
        SeenEffects.Clear();
        foreach (Renderer renderer in Renderer.All)
            if (renderer is EffectRenderer effect && camera.Sees(effect.Node.Layer))
                SeenEffects.Add((Vector3.DistanceSquared(effect.Node.Position, camera.Node.Position), effect));
        // The swapped operands put the farthest first, so nearer effects blend over farther ones:
        // squared distance 9 comes before 4. Ties go by ascending Number, because List.Sort
        // doesn't keep the order of equal items.
        SeenEffects.Sort(static (a, b) => (b.Distance, a.Effect.Number).CompareTo((a.Distance, b.Effect.Number)));
        Batch.Begin(camera);
        foreach ((_, EffectRenderer effect) in SeenEffects)
        {
            effect.SeenIn = Clock.Frames;
            effect.Draw(Batch);
        }
        // Emptied at once so that the static list doesn't keep effects alive after they are gone
        // from the scene.
        SeenEffects.Clear();
        if (!Batch.IsEmpty)
            DrawBatch(camera);
    }

    private static void DrawBatch(Camera camera)
    {
        _effects ??= Shaders.Effect();
        _effects.Use();
        _effects.Set("viewProjection", camera.View * camera.Projection);
        GraphicsDevice.Depth(true, false);
        GraphicsDevice.Cull(false);
        GraphicsDevice.KeepAlpha(true);
        Batch.Draw(_effects);
        // From here on the state is put back to what solids expect, because the next pass may not
        // set it all itself.
        GraphicsDevice.KeepAlpha(false);
        GraphicsDevice.Cull(true);
        GraphicsDevice.Depth(true, true);
        GraphicsDevice.Blend(Blending.None);
    }

    private static void Finish(Camera camera, GraphicsDevice.Surface surface)
    {
        // Only a texture can keep a see-through background. The cut-out program comes before the
        // quality choice, so such a picture is smoothed even at quality 0.
        bool cutOut = camera.Target is not null && camera.Clear == CameraClear.Color && camera.Background.A < 1;
        GraphicsDevice.Program program =
            cutOut ? _cutOut ??= Shaders.Finish(smooths: true, cutOut: true)
            : Screen.Quality > 0 ? _finish ??= Shaders.Finish(smooths: true, cutOut: false)
            : _roughFinish ??= Shaders.Finish(smooths: false, cutOut: false);
        if (camera.Target is { } target)
        {
            // Called for its effect on the target, before Buffer is read: a new render target has
            // Buffer 0, and 0 stands for the window in Into.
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
        // The size of the surface, not of the target; the two differ when Scale isn't 1.
        program.Set("size", new Vector2(surface.Width, surface.Height));
        program.Set("vignette", camera.Target is null ? 0.16f : 0f);
        GraphicsDevice.DrawEverywhere();
    }

    private static void DrawOverlays(Camera camera)
    {
        foreach (Renderer renderer in Renderer.All)
        {
            if (renderer is not ScreenEffect { SharedMaterial: { } material })
                continue;
            // Depth-only cameras never get here as the camera, so layers that only they see are
            // checked separately.
            bool isSeen = camera.Sees(renderer.Node.Layer) || IsSeenOver(renderer.Node.Layer);
            if (!isSeen)
                continue;
            renderer.SeenIn = Clock.Frames;
            DrawOverlay(material);
        }
    }

    private static void DrawOverlay(Material material)
    {
        GraphicsDevice.Program program = _overlay ??= Shaders.Overlay();
        program.Use();
        program.Set("_FXAlpha", 1f);
        program.Set("_Color", material.Color);
        // Set after the defaults above, so a material value of the same name wins. Only the X of
        // each value is used.
        foreach ((string name, Vector4 value) in material.Values)
            program.Set(name, value.X);
        program.SetTexture("_MainTex", 1, material.GetTexture("_MainTex") ?? EffectShapes.Blank);
        program.Set("_MainTexPart", material.TexturePart("_MainTex"));
        program.SetTexture("_MaskTex", 2, material.GetTexture("_MaskTex") ?? EffectShapes.Blank);
        program.Set("_MaskTexPart", material.TexturePart("_MaskTex"));
        // Leaves depth off and blending on; Draw and Finish set their own state before they draw.
        GraphicsDevice.Depth(false, false);
        GraphicsDevice.Blend(Blending.Alpha);
        GraphicsDevice.DrawEverywhere();
    }

    private static bool IsSeenOver(int layer)
    {
        foreach (Camera camera in Cameras)
            if (camera.Clear == CameraClear.Depth && camera.Sees(layer))
                return true;
        return false;
    }
}
