/*
 * Blinks until the player is signed in and the stored flag says that the profile is linked; then
 * the button hides itself. After the player's consent, ConnectToSocial signs in if need be and
 * BeginAuthorization starts the account check, which answers through static events. Cancelling
 * only takes the spinner down. Completion stores the flag, catches up the achievements, fetches
 * the quests and reloads the main menu.
 */
namespace Grimwall;

/// <summary>The lobby's blinking button that links the profile to an account of the game services.</summary>
public sealed class PlayServicesConnector : Component
{
    [FromTemplate]
    private Graphic _outlineSource;
    private readonly Vector3 _outlineSize = new(1.03f, 1.1f, 1);
    private Routine? _blinkingRoutine;
    private PanelProgressSelect? _progressSelect;

    private static bool IsLinked => Preferences.Plain.GetInt(StepSocialConnect.KEY_SOCIAL_CONNECTED) != 0;

    protected override void OnEnable()
    {
        if (SocialService.Connected && IsLinked)
        {
            CatchUpWithLevel();
            Node.Active = false;
            return;
        }
        _outlineSource.Node.LocalScale = _outlineSize;
        _outlineSource.Node.Active = true;
        _blinkingRoutine = StartRoutine(Blink());
    }

    protected override void OnDisable() => StopBlinking();

    /// <summary>
    /// The events are static and would go on calling a destroyed button. OnDisable leaves them
    /// bound, so an answer still arrives while the button is merely hidden.
    /// </summary>
    protected override void OnDestroy() => Unbind();

    private IEnumerator Blink()
    {
        while (true)
        {
            // A triangle wave that repeats whenever the time grows by 1: time 0 gives alpha 0,
            // 0.25 gives 0.5, 0.5 gives 1 and 0.75 gives 0.5 again.
            _outlineSource.Alpha = 1 - MathF.Abs((float)(Clock.Time * 2 % 2) - 1);
            yield return null;
        }
    }

    private void StopBlinking()
    {
        StopRoutine(_blinkingRoutine);
        _outlineSource.Node.Active = false;
    }

    public void OnConnectClick() =>
        WindowQuestion.ShowQuestion(Texts.Get("connect_play_services_question"), Texts.Get("0457"), ConnectToSocial);

    public void ConnectToSocial()
    {
        // Three cases: not signed in, signed in and linked, and signed in but not yet linked,
        // which skips straight to the authorization.
        if (!SocialService.Connected)
        {
            LoadingMenu.Show();
            ZQDebug.Log("PlayServicesConnector. Connect to social..", LogContext.Social);
            SocialService.Adapter.OnConnect += OnConnect;
            SocialService.Adapter.Connect();
        }
        else if (IsLinked)
        {
            PropManager.SendGlobalMessage(Texts.Get("already_connected_social"));
            ZQDebug.Log("PlayServicesConnector. Already connected", LogContext.Social);
        }
        else
            BeginAuthorization();
    }

    private void OnConnect(bool result)
    {
        // Each attempt subscribes anew, so a handler left behind would run twice at the next one.
        SocialService.Adapter.OnConnect -= OnConnect;
        ZQDebug.Log($"PlayServicesConnector. OnConnect. result:{result}", LogContext.Social);
        if (result)
        {
            BeginAuthorization();
            return;
        }
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("cant_connect_social"));
        LoadingMenu.Hide();
    }

    private void BeginAuthorization()
    {
        _progressSelect ??= Node.FindFirst<PanelProgressSelect>()!;
        // Bound before the check starts, so that no answer is missed; whichever of the two comes
        // first removes both.
        Authorization.OnComplete += OnAuthorizationDone;
        Authorization.OnCancel += OnAuthorizationCancel;
        Authorization.CheckSocialAccount(_progressSelect);
    }

    private void Unbind()
    {
        Authorization.OnComplete -= OnAuthorizationDone;
        Authorization.OnCancel -= OnAuthorizationCancel;
    }

    private void OnAuthorizationCancel()
    {
        Unbind();
        LoadingMenu.Hide();
    }

    /// <summary>The authorization has loaded the profile and all that it owns, its quests too.</summary>
    private void OnAuthorizationDone()
    {
        Unbind();
        // OnEnable reads this flag, so the button stays hidden after the menu has been reloaded,
        // as long as the player is signed in.
        Preferences.Plain.Set(StepSocialConnect.KEY_SOCIAL_CONNECTED, 1);
        CatchUpWithLevel();
        LoadingMenu.Show();
        Node.Active = false;
        // The menu is reloaded even when the quests can't be fetched, which also takes down the
        // spinner.
        QuestsApi.GetAll().Subscribe(QuestUpdated).Otherwise(ReloadMenu);
    }

    /// <summary>Levels are also reached before the account is linked, and on other computers with the same account.</summary>
    private static void CatchUpWithLevel()
    {
        GameServices.CatchUpWithLevel(GameParams.Level.Value);
        AchievementsManager.OnReceivedAchievements(GameServices.Achievements);
    }

    private static void QuestUpdated(UserQuest[] relations)
    {
        ServerActions.ChangeQuestsRelations([.. relations]);
        Guideline.List.ScenarioCheck();
        ReloadMenu();
    }

    private static void ReloadMenu()
    {
        LoadingMenu.Hide();
        SceneLoader.LoadScene(Storage.Scene.MAIN_MENU);
    }
}
