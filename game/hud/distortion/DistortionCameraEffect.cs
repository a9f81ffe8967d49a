namespace Grimwall;

/// <summary>While active, draws the scene small and now and then into the texture that distortions sample.</summary>
public sealed class DistortionCameraEffect : Component
{
    public const string GRAB_TEXTURE = "_GrabTextureMobile";

    private static DistortionCameraEffect? _instance;
    private readonly float _textureScale = 0.2f;
    private readonly float _timeBetweenRender = 0.04f;
    private Camera? _renderTextureCamera;

    /// <summary>Made on demand; it goes with its scene.</summary>
    public static DistortionCameraEffect Instance =>
        _instance = _instance.Alive() ?? new Node("RenderTextureCamera").Add<DistortionCameraEffect>();

    public static void Activate(bool state)
    {
        // an activator that ends with its scene must not make a camera for the next one
        if (state || _instance.IsAlive())
            Instance.Node.Active = state;
    }

    protected override void OnEnable() => StartRoutine(Render());

    protected override void OnDisable() => _renderTextureCamera.Alive()?.Enabled = false;

    private IEnumerator Render()
    {
        while (Camera.Main is null)
            yield return null;
        Init();
        while (true)
        {
            yield return Yielders.WaitForSeconds(_timeBetweenRender);
            if (Camera.Main is not { } main)
                continue;
            SetRenderCameraPos(main);
            _renderTextureCamera!.Enabled = true;
            yield return Yielders.EndOfFrame;
            _renderTextureCamera.Enabled = false;
        }
    }

    /// <summary>Makes the camera and its texture, once there is a main camera to copy.</summary>
    public void Init()
    {
        if (_renderTextureCamera is not null || Camera.Main is not { } main)
            return;
        var texture = new Texture(Scaled(Screen.Width), Scaled(Screen.Height));
        _renderTextureCamera = Node.Add<Camera>(camera =>
        {
            camera.Enabled = false;
            camera.Near = main.Near;
            camera.Far = main.Far;
            camera.Height = main.Height;
            camera.Mask = main.Mask;
            camera.Clear = main.Clear;
            camera.Background = main.Background;
            camera.Depth = main.Depth + 1;
            camera.Target = texture;
        });
        Material.SetGlobalTexture(GRAB_TEXTURE, texture);
    }

    private int Scaled(int pixels) => (int)MathF.Round(_textureScale * pixels, MidpointRounding.ToEven);

    public void SetRenderCameraPos(Camera mainCamera)
    {
        Node.Position = mainCamera.Node.Position;
        Node.Rotation = mainCamera.Node.Rotation;
        _renderTextureCamera!.FieldOfView = mainCamera.FieldOfView;
    }
}
