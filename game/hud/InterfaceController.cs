namespace Grimwall;

/// The root of the battle display, and the way to it.
public sealed class InterfaceController : Component
{
    private static InterfaceController? _instance;
    private UltaView? _ultaView;
    private Rect _interfaceContainer;

    public static InterfaceController? Instance => _instance.Alive() ?? (_instance = Node.FindFirst<InterfaceController>());
    public UltaView? UltaView => _ultaView;

    protected override void OnWake() => _instance = this;
    /// By then the place for the match is awake.
    protected override void OnStart() => SetupBattleModeInterface();
    public void SetupBattleModeInterface()
    {
        if (PrefabLoader.GetBattleController(_interfaceContainer.Node, BattleController.CurrentMode) is { } match) BattleController.SetupControllers(match);
    }

    public static void ShowMedal(IEnumerable<Medal> medals) { }
    public static void ShowPoints(MedalType type) { }
    public static void ShowPoints(Medal medal) { }
    public void ShowStartMessage() { }
    public void SetBattleTarget(string text) { }
    public void ActivatePanelPlayer(bool active) { }
    /// True hides it.
    public void ActivateFireButton(bool hidden) { }
}
