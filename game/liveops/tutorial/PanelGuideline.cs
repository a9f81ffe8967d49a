namespace Guideline;

/// <summary>The overlay of the menu on which the tutorial's scenarios would run.</summary>
public sealed class PanelGuideline : Component
{
    private const string PREFAB_PATH = "UI/Windows/WindowGuideline";
    private const string UI_ROOT_NAME = "MainMenu";

    private static PanelGuideline? _instance;

    [FromTemplate]
    private Node _background;
    private readonly WaitRealSeconds _waitALittle = new(0.3f);
    private readonly float checkTimerDefault = 1;
    private float checkTimer;

    public static bool ScenarioInProgress { get; private set; }

    /// <summary>Null outside the menu.</summary>
    public static PanelGuideline? Instance => _instance.Alive() ?? Create();

    private static PanelGuideline? Create()
    {
        if (Node.FindRoot(UI_ROOT_NAME) is not { } menu)
            return null;
        _instance = PrefabLoader.LoadObject<Template>(PREFAB_PATH)!.Instantiate(menu).Get<PanelGuideline>()!;
        _instance._background.Active = false;
        return _instance;
    }

    public static Routine? Start(IEnumerator routine) => Instance?.StartRoutine(routine);

    /// <summary>Does nothing: the tutorial is switched off, and no route advances a profile's step.</summary>
    public void StartScenario(Scenario scenario, bool overrideScenario) { }

    public IEnumerator RunningScenario(Scenario scenario)
    {
        ScenarioInProgress = true;
        GuidelineButton.CurrentId = "";
        yield return Start(scenario.Routine());
        ScenarioInProgress = false;
        yield return _waitALittle;
        scenario.OnFinish();
    }

    /// <summary>Starts over when the button that the scenario waits for has been missing for a while.</summary>
    protected override void OnFrame()
    {
        if (!ScenarioInProgress)
            return;
        bool isPresent = GuidelineButton.GetButtonObject(GuidelineButton.CurrentId) is { ActiveInScene: true };
        checkTimer = isPresent ? 0 : checkTimer + Clock.Delta;
        if (checkTimer < checkTimerDefault)
            return;
        checkTimer = 0;
        List.ScenarioCheck(overrideScenario: true);
    }

    protected override void OnDestroy() => StopAll();

    public void StopAll()
    {
        if (!ScenarioInProgress)
            return;
        StopAllRoutines();
        GuidelineButton.all.ForEach(button => button.RemoveOutline());
        GuidelineButton.CurrentId = "";
        ScenarioInProgress = false;
    }
}
