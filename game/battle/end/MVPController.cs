namespace Grimwall;

/// The best players of the match on their stands.
public sealed class MVPController : Component
{
    private const float CAMERA_FOV_START = 40, CAMERA_FOV_END = 55, CAMERA_FOV_TIME = 2;

    private static MVPController? _instance;

    private Camera _mvpCamera;

    protected override void OnWake()
    {
        _instance = _instance.Alive() ?? this;
        Node.Active = false;
    }

    public static Node? GetPlayerPoint(int index) => null;
    public static Camera? GetCamera() => _instance.Alive()?._mvpCamera;
    public static void Show() { }
}
