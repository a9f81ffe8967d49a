/*
 * Runs one coroutine when the menu starts. Offline, it may show a reward message, tries to connect
 * and ends. Online, it starts the background work and then goes through the popups, yielding the
 * same lobby wait before most of them, so that a step holds until the window before it has gone.
 * The last battle's flags, the battle count and a stored preference decide which popups are due.
 */
namespace Grimwall;

/// <summary>
/// The menu's entry sequence: its background work, then the windows that pop up over the lobby, one after the other.
/// </summary>
public sealed class MainMenuHelper : Component
{
    private const string SIGN_IN_PROMPT_KEY = "ShowNotifications";
    private const string NOVICE_OFFER = "novice_pack_1";
    private const float PAUSE_BEFORE_MESSAGES = 0.5f;

    public static WindowRewardParameters? lastBattleReward;

    /// <summary>True until a sequence of this launch has run to its end.</summary>
    private static bool _appOpen = true;

    protected override void OnStart() => StartRoutine(Enter());

    private IEnumerator Enter()
    {
        // a full window becomes active only after its fade; until then the lobby just seems free
        var lobby = new WaitUntil(() =>
            WindowsController.IsActiveLobbyWindow && !WindowsController.IsChanging && Overlay.Top is null
        );
        if (Offline.Settings.IsOffline)
        {
            EnterOffline();
            yield break;
        }
        DB.Weapons.CheckItemsForErrors();
        // Not awaited: the sequence goes on while the bundles load.
        StepAssetBundles.LoadOtherBundles().Forget();

        if (UserData.FirstTime)
            AnalyticsManager.LogEvent("FirstTimeStart");

        if (BattleController.LastBattleFinished && DB.Quests.UserItems.Exists(row => row.State == QuestState.Finish))
        {
            yield return lobby;
            ShowFinishedQuests();
        }

        // This step doesn't wait for the lobby. A ban makes it due on every online entry without a
        // finished battle, while the abandoned flag works once.
        if (!BattleController.LastBattleFinished && (Dal.Settings.IsBan || BattleController.LastBattleAbandoned))
            ShowInterstitial();

        if (IsSignInPromptDue)
        {
            yield return lobby;
            ShowServicesConnectNotification();
        }

        ProgressContracts.LoadData();
        // The pause comes before the wait, so a window that opens during it still holds back the
        // messages.
        yield return Yielders.WaitForSeconds(PAUSE_BEFORE_MESSAGES);

        yield return lobby;
        ServerMessageController.CheckNotifications();

        yield return lobby;
        ShowStuffByBattlesCount();

        yield return lobby;
        PopupRateApp.HandleRateApp();

        if (_appOpen)
        {
            yield return lobby;
            PopupTapjoy.Check();
        }
        // The offline branch ends before this line, so the flag stays true for a later online
        // entry.
        _appOpen = false;
    }

    /// <summary>
    /// Main missions win when both kinds are finished; without a finished main quest the daily page
    /// opens.
    /// </summary>
    private static void ShowFinishedQuests() =>
        WindowContracts.Open(
            DB.Quests.TryGetQuest(QuestType.Main, QuestState.Finish, out _)
                ? CategoryContracts.MainMissions
                : CategoryContracts.DailyMissions
        );

    private static void ShowStuffByBattlesCount()
    {
        // The counts must match exactly: 1 opens the contracts, 3 the novice offer if it is
        // running, and 0, 2 or 4 nothing. No showing is recorded, so entering again at the same
        // count repeats it.
        int battles = UserData.PlayerProfile.TotalBattlesCount;
        UserOffer? novice = OfferController.GetRunningOffers().Find(offer => offer.GetOfferName() == NOVICE_OFFER);
        if (battles == 1)
            WindowsController.Show(WindowType.Contracts);
        else if (battles == 3 && novice is not null)
            WindowsController.Show(WindowType.Offer, new ParametersOffer(novice));
    }

    private static void ShowInterstitial()
    {
        AdvertisingViewer.Instance.ShowWithoutRules(
            AdType.Skippable,
            null,
            LoadingMenu.Hide,
            AdsCallPlace.END_MATCH_CHEATERS_LEAVERS
        );
        // Cleared so that one abandoned battle doesn't bring an advert at each later entry.
        BattleController.LastBattleAbandoned = false;
    }

    /// <summary>Once for each installation, and not in a new player's first session.</summary>
    private static bool IsSignInPromptDue =>
        Dal.Settings.IsAuthorized
        && !Dal.Settings.IsFirstTime
        && !SocialService.Connected
        && Preferences.Plain.GetInt(SIGN_IN_PROMPT_KEY) != 1;

    private static void ShowServicesConnectNotification()
    {
        // Stored before the window opens, so the prompt counts as shown whatever the player does
        // with it.
        Preferences.Plain.Set(SIGN_IN_PROMPT_KEY, 1);
        string title = Texts.Get("title_connect_to_social");
        string message = Texts.Get("description_connect_to_social");
        WindowsController.Show(WindowType.Question, new ParametersQuestion(title, message, "", "", null, null, true));
    }

    private static void EnterOffline()
    {
        if (BattleController.IsInsanity && CacheChanges.CacheInsanity.IsExist)
            GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("Offline/OflineReward"));
        // Independent of the message above: a connection is tried after any offline entry.
        if (Connection.IsExist)
            OfflineConnection.TryConnection();
    }
}
