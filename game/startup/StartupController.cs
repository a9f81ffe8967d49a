/*
 * Drives the whole start-up. OnStart counts the steps, subscribes to StartupHelper's static events
 * and starts LoadAsync, which runs the init, main, property and late steps one after another and
 * then opens the first scene. The event handlers turn step reports into progress and errors on
 * StartUpGUI. LoadAsync itself touches no instance state; the counters serve only the display.
 */
namespace Grimwall;

/// <summary>Runs the start-up steps in order, then loads the first scene.</summary>
public sealed class StartupController : Component
{
    private const float SecondsOfCause = 8;

    private int _currentStepNum;
    private int _stepsCount;

    /// <summary>
    /// Each enumeration builds new step objects. OnStart enumerates once merely to count and
    /// LoadAsync again to execute, so a step's constructor should do no work of its own.
    /// </summary>
    private static IEnumerable<IStartupStep> InitSteps()
    {
        yield return new StepDebugConsoleInit(0);
        yield return new StepConnectionCheck(1);
        yield return new StepConfigLoading(2);
        yield return new StartupAvailableStep(3);
        yield return new StepVersionCheck(4);
        yield return new StepServerSetup(6);
        yield return new StepGetServerTime(7);
        yield return new StepCatalogsLoadHashAllSetup(8);
        yield return new StepCatalogsLoadAllSetup(9);
        yield return new StepCatalogsInitSetup(10);
    }

    private static IEnumerable<IStartupStep> MainSteps()
    {
        yield return new PhoneNotificationsStep(11);
        yield return new StepSocialConnect(12);
        yield return new StepAuthorization(13);
        yield return new StepCorvidInit(14);
        // Authorization also builds this step with ID 15, when the player changes account; keep
        // the two numbers equal.
        yield return new StepUserLoad(15);
        yield return new StepAdsInit(16);
        yield return new StepAnalyticsInit(17);
        yield return new StepEnginePurchaseInit(18);
        yield return new StepPhotonTypesRegister(19);
        yield return new StepPrivacyPolicy(20);
        yield return new StepAppTrackingTransparency(21);
        yield return new StepAdConsent(22);
        yield return new StepAssetBundles(23);
    }

    private static IEnumerable<IStartupStep> LateSteps()
    {
        yield return new StepOfflineCache(36);
    }

    protected override void OnStart()
    {
        // The lists here give 10 + 13 + 1 steps, to which UserData's property steps are added. A
        // list left out would let the progress run past the bar's maximum.
        _stepsCount = InitSteps().Concat(MainSteps()).Concat(UserData.PropertiesSteps()).Concat(LateSteps()).Count();
        StartUpGUI.StartLoading(_stepsCount);
        // Subscribed before LoadAsync begins, so that the first step is reported too.
        StartupHelper.OnStepStart += OnStepStart;
        StartupHelper.OnStepComplete += OnStepComplete;
        StartupHelper.OnStepError += OnStepError;
        StartupHelper.OnStepFatalError += OnStepFatalError;
        LoadAsync().Forget();
    }

    protected override void OnDestroy()
    {
        // The events are static: without this they would keep the destroyed controller alive and
        // go on calling it.
        StartupHelper.OnStepStart -= OnStepStart;
        StartupHelper.OnStepComplete -= OnStepComplete;
        StartupHelper.OnStepError -= OnStepError;
        StartupHelper.OnStepFatalError -= OnStepFatalError;
    }

    private static async Task LoadAsync()
    {
        // Has to be read before the main steps, because StepAuthorization saves the user ID and
        // every start would then look like a later one.
        bool isFirstStart = CacheData.LoadDataFromPrefs("UserId") == "";
        // Ends early for services of another build, so that the player is told why he waits. The
        // await of Ready below then does the real waiting and passes on its failure.
        await Tasks.Until(() => LocalServices.Ready.IsCompleted || LocalServices.AreOfAnotherBuild);
        if (!LocalServices.Ready.IsCompleted)
            StartUpGUI.ShowWait(Texts.Get("other_build_wait"));
        await LocalServices.Ready;
        foreach (IStartupStep step in InitSteps())
            await StartupHelper.Execute(step);
        // Runs on a worker thread beside the main steps, so the preloading doesn't delay them.
        Task models = Task.Run(() => Prepare(isFirstStart));
        foreach (IStartupStep step in MainSteps())
            await StartupHelper.Execute(step);
        await UserData.LoadPropsAsync();
        foreach (IStartupStep step in LateSteps())
            await StartupHelper.Execute(step);
        // A later start waits for the preloaded menu. A first start goes on without waiting for
        // the preloading to end.
        if (!isFirstStart)
            await models;
        if (Offline.Settings.IsOffline && NoServer.Notice is { } notice)
            PropManager.SendGlobalMessage(notice, SecondsOfCause);
        MainMenuLoader.SelectAndLoadFirstScene();
    }

    /// <summary>
    /// Preloads the menu and the default character; on a first start also the map of the first battle.
    /// </summary>
    private static void Prepare(bool isFirstStart)
    {
        ShopCharacter.Preload("Recruit", "Weapon_1");
        if (isFirstStart)
            Content.Load<Template>("Scenes/" + Storage.Scene.ASSAULT)?.Preload();
        Content.Load<Template>("Scenes/" + Storage.Scene.MAIN_MENU)?.Preload();
    }

    private void OnStepStart(IStartupStep step) => StartUpGUI.OnStepStart(step.ID);

    private void OnStepComplete(IStartupStep step, double milliseconds)
    {
        // Increments first, so the first completed step shows 1 and the last one fills the bar.
        StartUpGUI.OnStepComplete(++_currentStepNum);
        ZQDebug.Log(
            $"OnStepSuccess {_currentStepNum}/{_stepsCount} - {StartupHelper.GetName(step)} in {milliseconds} ms",
            LogContext.Startup
        );
    }

    private void OnStepError(IStartupStep step, string message) =>
        StartUpGUI.ShowError($"Error on step:{StartupHelper.GetName(step)} - {message}", _currentStepNum);

    private void OnStepFatalError(IStartupStep step, string message)
    {
        // An empty message leaves the screen as it is.
        if (message != "")
            StartUpGUI.ShowError($"Fatal error on step:{StartupHelper.GetName(step)} - {message}", _currentStepNum);
    }
}
