namespace Grimwall;

/// The root of the battle display, and the way to it.
public sealed class InterfaceController : Component
{
    private static InterfaceController? _instance;
    private UltaView _ultaView;

    public static InterfaceController? Instance => _instance.Alive() ?? (_instance = Node.FindFirst<InterfaceController>());
    public UltaView UltaView => _ultaView;

    public static void ShowMedal(IEnumerable<Medal> medals) { }
    public static void ShowPoints(MedalType type) { }
    public static void ShowPoints(Medal medal) { }
    public void ShowStartMessage() { }
    public void SetBattleTarget(string text) { }
    public void ActivatePanelPlayer(bool active) { }
    /// True hides it.
    public void ActivateFireButton(bool hidden) { }
}
