namespace Grimwall;

/// <summary>The menu camera's position, rotation and field of view for one window.</summary>
public sealed class CameraState
{
    public WindowType WindowType;
    public Vector3 Position;
    public Vector3 Rotation;
    public float FOV = 60;

    /// <summary>Whether the camera leans with the pointer.</summary>
    public bool Leans = true;
}

/// <summary>Moves the menu camera and shows the models that belong to the full window.</summary>
public sealed class MainMenuCameraController : Component
{
    [FromTemplate]
    private Camera _camera;

    [FromTemplate]
    private List<CameraState> _states = [];
    private CameraState? _currentState;
    private Vector2 _fittedTo;

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;

    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

    protected override void OnFrame()
    {
        if (_fittedTo != UiSystem.Size)
            FitScreen();
    }

    /// <summary>
    /// A screen taller than the standard shows more above and below, as the interface does. What stands between the
    /// panels stays between them.
    /// </summary>
    private void FitScreen()
    {
        _fittedTo = UiSystem.Size;
        if (_currentState is null)
            return;
        float standard = MathF.Tan(_currentState.FOV / 2 * Space.Radians);
        float fitted = standard * UiSystem.Size.Y / UiSystem.StandardHeight;
        _camera.FieldOfView = MathF.Atan(fitted) * 2 / Space.Radians;
    }

    private void OnWindowActive(WindowBase? active)
    {
        if (WindowsController.FullWindow is not { } window)
            return;
        if (ShopModels.IsExist)
        {
            ShopModels.Character.Node.Active =
                window.Type is WindowType.Lobby or WindowType.Customize or WindowType.CharacterShop;
            ShopModels.Weapon.Node.Active = window.Type == WindowType.CustomizeWeapon;
            ShopModels.Other.Node.Active = window.Type is WindowType.CustomizeMedkit or WindowType.CustomizeGrenade;
        }
        if (_states.Find(state => state.WindowType == window.Type) is not { } state)
            return;
        _currentState = state;
        Node.LocalPosition = _currentState.Position;
        Node.LocalEuler = _currentState.Rotation;
        FitScreen();
        _camera.Get<LeansWithPointer>()?.Enabled = _currentState.Leans;
    }
}
