/*
 * Shows the start-up progress through static methods that StartupController and others call
 * without holding the component. OnWake stores the instance, and With passes each call on to it,
 * or drops the call when no living screen exists. Only switches between the loading bar, the error
 * and the store button, so that one of them is visible at a time.
 */
namespace Grimwall;

/// <summary>The start-up screen: shows the loading progress and errors.</summary>
public sealed class StartUpGUI : Component
{
    private const float PICTURE_INTERVAL = 0.05f;
    private static StartUpGUI? _instance;

    [FromTemplate]
    private PanelLogin _loginPanel;

    [FromTemplate]
    private Node _openStoreButton;

    [FromTemplate]
    private Node _startUnavailable;

    [FromTemplate]
    private Label _versionMessage;

    [FromTemplate]
    private Label _errorMessage;

    [FromTemplate]
    private Label _loadingMessage;

    [FromTemplate]
    private Slider _loadingBar;

    public static bool IsShown => _instance.IsAlive();

    protected override void OnWake() => _instance = this;

    protected override void OnEnable() => Screen.PictureInterval = PICTURE_INTERVAL; // what is loaded needs the machine more

    protected override void OnDisable() => Screen.PictureInterval = 0;

    protected override void OnStart() =>
        _versionMessage.Text = $"{App.Version} ({GameSettings.Settings.bundleVersion}) - {GameSettings.ServerType}";

    /// <summary>
    /// Callers needn't check whether the screen exists: without a living instance the action isn't
    /// run, and neither are its side effects, such as the analytics entry in OnStepStart.
    /// </summary>
    private static void With(Action<StartUpGUI> show)
    {
        if (_instance.IsAlive())
            show(_instance);
    }

    /// <summary>
    /// Compares nodes by reference, so null hides all three. The unavailable notice isn't among
    /// them and stays visible once it has been shown.
    /// </summary>
    private void Only(Node? shown)
    {
        _loadingBar.Node.Active = shown == _loadingBar.Node;
        _errorMessage.Node.Active = shown == _errorMessage.Node;
        _openStoreButton.Active = shown == _openStoreButton;
    }

    private void ShowStep() => _loadingMessage.Text = StartupHelper.GetStepInProgressMessage();

    public static void StartLoading(int stepsCount) =>
        With(gui =>
        {
            gui.Only(gui._loadingBar.Node);
            gui._loadingBar.MaxValue = stepsCount;
        });

    /// <summary>Says why the first step hasn't begun.</summary>
    public static void ShowWait(string reason) => With(gui => gui._loadingMessage.Text = reason);

    public static void OnStepStart(int stepID) =>
        With(gui =>
        {
            AnalyticsManager.LogLoadingStep(stepID);
            gui.ShowStep();
        });

    public static void OnStepComplete(int currentStepNum) =>
        With(gui =>
        {
            // Brings the bar back after an error, since ShowError has hidden it and the failed
            // step may succeed when repeated.
            gui.Only(gui._loadingBar.Node);
            // The value is the number of completed steps, not a step ID. IDs have gaps and would
            // not fit the maximum set in StartLoading.
            gui._loadingBar.Value = currentStepNum;
            gui.ShowStep();
        });

    public static void ShowError(string text, int currentStep) =>
        With(gui =>
        {
            // The number counts the steps completed before the failure: if the fifth step fails,
            // the text begins with 4.
            gui._errorMessage.Text = $"{currentStep} - {text}";
            gui.Only(gui._errorMessage.Node);
        });

    public static void ShowOpenStoreButton() => With(gui => gui.Only(gui._openStoreButton));

    public static void ShowUnavailableMessage() =>
        With(gui =>
        {
            gui.Only(null);
            gui._startUnavailable.Active = true;
        });

    public static void ShowLoginPanel(Action<bool> onComplete) => With(gui => gui._loginPanel.Show(onComplete));

    /// <summary>
    /// Appends to the version text, so it has to come after OnStart, which assigns the whole text.
    /// A second call would add a second ID.
    /// </summary>
    public static void OnAuthorization(string userID) => With(gui => gui._versionMessage.Text += " " + userID);

    public void OnOpenStoreClick() => GameUpdate.OpenStore();
}
