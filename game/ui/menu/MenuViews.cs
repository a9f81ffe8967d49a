using System.Numerics;

namespace Grimwall;

/// The background objects that are shown behind one window.
public sealed class BackgroundState
{
    public WindowType WindowType;
    public List<Node> ObjectsForActivate = [];
}

/// Switches the menu's background with the active window; windows without their own use the default.
[Dormant("Not built yet: the sets behind the arsenal's windows.")]
public sealed class BackgroundController : Component
{
    private List<Node> _default = [];
    private List<BackgroundState> _states = [];

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;
    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

    private void OnWindowActive(WindowBase? window)
    {
        if (window is null || window.Settings.Popup) return;
        BackgroundState? state = _states.Find(state => state.WindowType == window.Type);
        foreach (BackgroundState other in _states) foreach (Node thing in other.ObjectsForActivate) thing.Active = false;
        foreach (Node thing in _default) thing.Active = state is null;
        if (state is not null) foreach (Node thing in state.ObjectsForActivate) thing.Active = true;
    }
}

/// The menu camera's position, rotation and field of view for one window.
public sealed class CameraState
{
    public WindowType WindowType;
    public Vector3 Position, Rotation;
    public float FOV = 60;
}

/// Moves the menu camera and shows the models that belong to the active window.
public sealed class MainMenuCameraController : Component
{
    private Camera _camera;
    private List<CameraState> _states = [];
    private CameraState? _currentState;

    protected override void OnEnable() => Events.OnWindowActive += OnWindowActive;
    protected override void OnDisable() => Events.OnWindowActive -= OnWindowActive;

    private void OnWindowActive(WindowBase? window)
    {
        if (window is null || window.Settings.Popup) return;
        if (ShopModels.IsExist)
        {
            ShopModels.Character.Node.Active = window.Type is WindowType.Lobby or WindowType.Customize or WindowType.CharacterShop;
            ShopModels.Weapon.Node.Active = window.Type == WindowType.CustomizeWeapon;
            ShopModels.Other.Node.Active = window.Type is WindowType.CustomizeMedkit or WindowType.CustomizeGrenade;
        }
        _currentState = _states.Find(state => state.WindowType == window.Type);
        if (_currentState is null) return;
        (Node.LocalPosition, Node.LocalEuler, _camera.FieldOfView) = (_currentState.Position, _currentState.Rotation, _currentState.FOV);
    }
}

/// Shifts the camera slightly with the pointer, for a parallax effect.
public sealed class LeansWithPointer : Component
{
    /// The camera's shift in metres when the pointer is at the edge of the screen.
    private Vector2 _reach = new(0.22f, 0.06f);
    private float _distance = 6.6f;
    private Vector2 _lean;

    protected override void OnFrame()
    {
        Vector2 wanted = Vector2.Clamp(Keys.Pointer / new Vector2(Screen.Width, Screen.Height) * 2 - Vector2.One, -Vector2.One, Vector2.One);
        _lean += (wanted - _lean) * (1 - MathF.Exp(-Clock.RealDelta * 2.5f));
        Vector2 at = _lean * _reach;
        Node.LocalPosition = new(at, 0);
        Node.LocalEuler = new Vector3(MathF.Atan(at.Y / _distance), -MathF.Atan(at.X / _distance), 0) / Space.Radians;
    }
}
