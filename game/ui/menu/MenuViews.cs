using System.Numerics;

namespace Grimwall;

/// What stands behind one window.
public sealed class BackgroundState
{
    public WindowType WindowType;
    public List<Node> ObjectsForActivate = [];
}

/// Changes the set with the window in front; windows without one of their own share the usual one.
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

/// From where one looks at the room behind one window.
public sealed class CameraState
{
    public WindowType WindowType;
    public Vector3 Position, Rotation;
    public float FOV = 60;
}

/// Shows of the room what belongs to the window in front.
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

/// The view gives way a little to the pointer: that gives the room its depth.
public sealed class LeansWithPointer : Component
{
    /// Metres at the edge of the screen, and how far away the point is that stays where it is.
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
