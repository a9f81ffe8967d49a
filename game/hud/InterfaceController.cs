namespace Grimwall;

/// The battle's HUD.
public sealed class InterfaceController : Component
{
    private static InterfaceController? _instance;
    public static InterfaceController? Instance => _instance.Alive() ?? (_instance = Node.FindFirst<InterfaceController>());

    public void ShowStartMessage() { }
}
