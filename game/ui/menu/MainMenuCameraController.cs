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

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;

    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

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
        _currentState = _states.Find(state => state.WindowType == window.Type);
        if (_currentState is null)
            return;
        Node.LocalPosition = _currentState.Position;
        Node.LocalEuler = _currentState.Rotation;
        _camera.FieldOfView = _currentState.FOV;
        _camera.Get<LeansWithPointer>()?.Enabled = _currentState.Leans;
    }
}
