/*
 * Each outer test starts Play in a child process through OwnProcess, handing over a script name,
 * the address of the services and a data folder; Play brings the game to the lobby and then runs
 * the private static method of that name. Both sides share the test's temporary folder: the game
 * writes empty files called kill, revive and died there, and the outer side acts on them and
 * deletes them. Folder and services last for a whole test, so scripts started one after another
 * find what the earlier ones saved, and their order and expected amounts depend on that.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text.Json.Nodes;
using Tests.Server;
using Xunit;

namespace Tests.Services;

/// <summary>Plays the store, the adverts, the chat and the sign-in in whole games, each in a process of its own.</summary>
[Trait("Lane", "Evenings")]
public sealed class ServicesRunTest : IDisposable
{
    /// <summary>
    /// Has a subfolder for each player and, beside them, the signal files; xUnit makes a new
    /// instance for each test, so no test sees another's.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("players-").FullName;
    private RunningServices? _services;

    public void Dispose()
    {
        _services?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public Task PurchasesAndAdvertsPayOnceAndLeaveNoOverlay() => EndsDespiteOutages(Start(nameof(Shops), "ann"));

    [Fact]
    public Task AdvertsThatLoseTheServicesPayOnceWhenTheyAreBack() =>
        EndsDespiteOutages(Start(nameof(LosesTheServicesWhileWatching), "ann"));

    [Fact]
    public async Task AKilledGameKeepsWhatWasPaidAndNothingElse()
    {
        string[] evenings =
        [
            nameof(DiesAtTheSheet),
            nameof(DiesBeforeTheReceipt),
            nameof(DiesInAnAdvert),
            nameof(DiesBeforeTheAdvertsCash),
        ];
        foreach (string evening in evenings)
        {
            // A killed process can't report success, so only its end is awaited. The died file
            // proves that the script got as far as Die, and taking it away makes the next evening
            // write its own.
            string output = await OwnProcess.OutputOf(Start(evening, "ann"));
            Assert.True(TakeSignal("died"), output);
        }
        await OwnProcess.Succeeds(Start(nameof(FindsAllPaidOnce), "ann"));
    }

    [Fact]
    public Task TheAnalyticsHoldWhatHappenedAndNothingSecret() => OwnProcess.Succeeds(Start(nameof(IsMeasured), "ann"));

    /// <summary>
    /// Both must run at once: Asks waits for the answer and Answers for the question, so one after
    /// the other the first would run out of patience.
    /// </summary>
    [Fact]
    public Task TwoGamesReadEachOtherAndASpammerIsLocked() =>
        Task.WhenAll(
            OwnProcess.Succeeds(Start(nameof(Asks), "ann")),
            OwnProcess.Succeeds(Start(nameof(Answers), "ben"))
        );

    [Fact]
    public async Task ACopiedAccountFileOffersItsProfileAndEitherAnswerHolds()
    {
        // Ann's account file is put into Ben's folder before his first start, so he begins as a
        // user of his own, 2, with the sign-in of user 1 beside it. StaysLocal comes first because
        // it leaves him unconnected, so that TakesTheAccounts can be asked again; the last two
        // evenings rely on that second answer.
        await OwnProcess.Succeeds(Start(nameof(Links), "ann"));
        Directory.CreateDirectory(Path.Combine(_folder, "ben"));
        File.Copy(Path.Combine(_folder, "ann", "account"), Path.Combine(_folder, "ben", "account"));
        string[] evenings = [nameof(StaysLocal), nameof(TakesTheAccounts), nameof(IsAnn), nameof(HasRisenElsewhere)];
        foreach (string evening in evenings)
            await OwnProcess.Succeeds(Start(evening, "ben"));
    }

    /// <summary>
    /// The three parts are joined by '|' and split again in Play. One that held a '|' itself would
    /// give four parts, and Play would return without playing anything.
    /// </summary>
    private Process Start(string script, string player) =>
        OwnProcess.Start(
            $"{typeof(ServicesRunTest).FullName}.{nameof(Play)}",
            $"{script}|{(_services ??= new()).Address}|{Path.Combine(_folder, player)}"
        );

    private bool TakeSignal(string name)
    {
        string path = Path.Combine(_folder, name);
        if (!File.Exists(path))
            return false;
        File.Delete(path);
        return true;
    }

    /// <summary>Kills the services and starts them again whenever the game asks for it.</summary>
    private async Task EndsDespiteOutages(Process game)
    {
        Task end = OwnProcess.Succeeds(game);
        for (; !end.IsCompleted; await Task.Delay(50))
        {
            // The file goes only after the services are down, because its disappearance is what
            // KillServices in the game waits for.
            if (File.Exists(Path.Combine(_folder, "kill")))
            {
                _services!.Kill();
                TakeSignal("kill");
            }
            if (TakeSignal("revive"))
                _services!.Start();
        }
        await end;
    }

    // ---- in a process of its own

    [Fact(Explicit = true)]
    public void Play()
    {
        if (OwnProcess.Task?.Split('|') is not [var script, var address, var data])
            return;
        Connection.CONFIG_SERVER_URL = address;
        App.DataFolder = data;
        Tasks.Enter();
        Wait.ForServices(address);
        Scenes.Load("Startup");
        EnterLobby();
        // A delegate lets a failed assertion through as it is, where Invoke would wrap it in a
        // TargetInvocationException. The scripts must be static and take no parameters.
        typeof(ServicesRunTest)
            .GetMethod(script, BindingFlags.Static | BindingFlags.NonPublic)!
            .CreateDelegate<Action>()();
        // A game that dies in its script doesn't get here, so the next evening finds only what had
        // been saved by then.
        Preferences.Save();
    }

    /// <summary>Answers the questions of the start and goes past the first battle.</summary>
    private static void EnterLobby()
    {
        // The condition also does the work: whenever it is asked, it accepts the question that is
        // open and, as soon as there is a profile, sets its battle count to 2.
        Wait.Until(
            () =>
            {
                (WindowsController.ActiveWindow as PrivacyPolicyPanel)?.OnAcceptClick();
                (WindowsController.ActiveWindow as PopupAdConsent)?.OnClick(true);
                UserData.PlayerProfile?.TotalBattlesCount = 2;
                return Scenes.Active == "MainMenu";
            },
            900
        );
        Loop.Run(2);
        if (WindowsController.ActiveWindow is WindowQuestion)
            Press(Key.Enter); // the hint about signing in
        Assert.True(WindowsController.IsActiveLobbyWindow);
    }

    /// <summary>Waits at the pace of the real clock, for what another process does.</summary>
    private static void Await(Func<bool> condition)
    {
        // Each turn plays a frame of 0.02 and sleeps 10 ms, for up to 120 seconds of real time.
        // The condition is asked once more after the loop, so it has to stay true and shouldn't
        // change anything.
        for (var patience = Stopwatch.StartNew(); !condition() && patience.Elapsed.TotalSeconds < 120; Thread.Sleep(10))
            Loop.Frame(0.02f);
        Assert.True(condition());
    }

    private static string SignalPath(string name) => Path.Combine(App.DataFolder, "..", name);

    private static void Signal(string name) => File.WriteAllText(SignalPath(name), "");

    /// <summary>
    /// Returns when the outer side has deleted the file, which is after the services have stopped.
    /// No frame is played while it waits, so the script decides what the game does first without
    /// them.
    /// </summary>
    private static void KillServices()
    {
        Signal("kill");
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(SignalPath("kill")), 60_000));
    }

    private static void Die()
    {
        Signal("died");
        Process.GetCurrentProcess().Kill();
    }

    private static void Press(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
        Loop.Run(0.6f);
    }

    private static Vector2 Middle(Rect rect) => (rect.Bounds.Min + rect.Bounds.Max) / 2 * UiSystem.Scale;

    /// <summary>
    /// Single fails unless exactly one button of this name is the topmost thing at its own middle,
    /// so a covered one can't be clicked and a hidden duplicate doesn't matter.
    /// </summary>
    private static Button Reachable(string name) =>
        Node.FindAll<Button>().Single(button => button.Node.Name == name && UiSystem.At(Middle(button)) == button);

    private static void Click(string name)
    {
        Keys.MoveTo(Middle(Reachable(name)));
        Keys.PressMouse();
        Keys.ReleaseMouse();
        Loop.Run(0.6f);
    }

    private static string TextOf(Node node, string label) => node.Find(label)!.Get<Label>()!.Text;

    private static void AssertNothingCovers() => Assert.Equal((null, false), (Overlay.Top, LoadingMenu.IsActive));

    // ---- the store and the adverts

    private static void Shops()
    {
        WatchesAdverts();
        Buys();
        LosesTheServicesWhilePaying();

        string outcome = "";
        AdvertisingViewer.Instance.Show(
            AdType.Skippable,
            AdsEvent.ChestOpened,
            () => outcome += "skipped",
            null,
            default
        );
        Loop.Run(0.3f);
        Assert.Equal("skipped", outcome);
        AssertNothingCovers();
        IsInvited();
    }

    private static void WatchesAdverts()
    {
        string heard = "";
        AdvertisingViewer.OnRewardedAdEnd += () => heard += "end ";
        void Show(AdType type, AdsEvent adEvent)
        {
            AdvertisingViewer.Instance.Show(type, adEvent, () => heard += "success ", () => heard += "close ", default);
            Loop.Run(0.3f);
        }
        int cash = GameParams.SoftCurrency.Value;

        Show(AdType.Rewarded, AdsEvent.SimpleSoft);
        Press(Key.Back);
        Assert.Equal(("close end ", cash), (heard, GameParams.SoftCurrency.Value));
        Assert.True(WindowsController.IsActiveLobbyWindow);
        AssertNothingCovers();
        LoadingMenu.Show(); // a later one, which the advert's timer must leave alone
        Loop.Run(5);
        Assert.True(LoadingMenu.IsActive);

        heard = "";
        Show(AdType.Rewarded, AdsEvent.SimpleSoft);
        Loop.Run(AdvertPlayer.LENGTH);
        Assert.IsType<WindowReward>(WindowsController.ActiveWindow);
        Press(Key.Enter);
        // Asked again at once; heard covers both requests, and one success with 150 more cash
        // shows that the second has paid nothing.
        Show(AdType.Rewarded, AdsEvent.SimpleSoft);
        Assert.Equal(("success end close ", cash + 150), (heard, GameParams.SoftCurrency.Value));
        AssertNothingCovers();

        heard = "";
        var onDemand = new EngineAdAdapter();
        onDemand.ShowRewarded(() => heard += "success ", () => heard += "close ", default);
        Press(Key.Back);
        Assert.Equal("close ", heard);

        heard = "";
        // Back does nothing while the advert is locked; after LOCKED it can be closed, and that
        // counts as a success.
        onDemand.ShowSkipped(() => heard += "success ", () => heard += "close ", default);
        Press(Key.Back);
        Assert.IsType<AdvertPlayer>(Overlay.Top);
        Loop.Run(AdvertPlayer.LOCKED);
        Click("Close");
        Assert.Equal("success ", heard);
        AssertNothingCovers();
    }

    private static void Buys()
    {
        string heard = "";
        Events.OnPurchaseStart += _ => heard += "start ";
        Events.OnPurchaseEnd += _ => heard += "end ";
        void Purchase(string id) =>
            PurchaseController.Purchase(id, _ => heard += "success ", _ => heard += "fail ", _ => heard += "cancel ");
        int gold = GameParams.HardCurrency.Value;

        // The unknown pack gives start, end and fail. The next one starts and stays open, so the
        // third is refused with a bare fail, and Back ends the second with end and fail. Giving up
        // counts as fail; cancel isn't heard.
        Purchase("no_pack");
        Purchase("gold_pack_1");
        Purchase("cash_pack_1");
        Press(Key.Back);
        Assert.Equal("start end fail start fail end fail ", heard);

        Click("Shop");
        Node large = Reachable("gold_pack_3").Node;
        Assert.EndsWith("> 320", TextOf(large, "Amount"));
        Assert.EndsWith("> 280+40", TextOf(large, "Extra"));
        Click("gold_pack_3");
        Assert.False(Reachable("Buy").Interactable);
        Click("Cancel");

        heard = "";
        Button pack = Reachable("gold_pack_1");
        pack.Press();
        pack.Press();
        Loop.Run(0.2f);
        Click("Buy"); // too soon to be meant for the sheet
        Press(Key.Enter);
        Assert.Empty(UserData.Purchases);
        Click("Buy");
        // 50 gold for 99 of the 200 vouchers. Success isn't heard because the shop's button
        // doesn't go through the local Purchase.
        Assert.Equal(("start end ", gold + 50, 101), (heard, GameParams.HardCurrency.Value, VoucherStore.Balance));
        Assert.Single(UserData.Purchases);
        AssertNothingCovers();
    }

    private static void LosesTheServicesWhilePaying()
    {
        int gold = GameParams.HardCurrency.Value;
        Click("gold_pack_1");
        KillServices();
        // Bought while the services are gone, the purchase stays open after Back and is finished
        // once they return. The second request must neither leave the loading menu up nor buy
        // again: 101 vouchers less 99 are 2, and gold rises by 50 only once.
        Click("Buy");
        Press(Key.Back);
        AssertNothingCovers();
        LoadingMenu.Show(); // as an offer's button does, when it is pressed again meanwhile
        PurchaseController.Purchase("gold_pack_1");
        AssertNothingCovers();
        Signal("revive");
        Await(() => UserData.Purchases.Count == 2 && Connection.IsExist);
        Assert.Equal((gold + 50, 2), (GameParams.HardCurrency.Value, VoucherStore.Balance));
        Offline.Settings.Leave();
        Press(Key.Back);
    }

    private static void IsInvited()
    {
        bool InSession(int session)
        {
            UserData.PlayerProfile.EnterNumber = session;
            PopupTapjoy.Check();
            bool isShown = WindowsController.ActiveWindow is PopupTapjoy;
            WindowsController.CloseAll();
            return isShown;
        }
        DB.Config.GetItemByName(PopupTapjoy.ENABLED_KEY)!.Value = "1";
        // Even when enabled, nothing is shown while FirstTime is set, though 3 is one of the
        // sessions that show it afterwards; of the sessions 1 to 7 these are 3 and 6.
        Assert.False(InSession(3));
        UserData.FirstTime = false;
        Assert.Equal([3, 6], Enumerable.Range(1, 7).Where(InSession));
    }

    // ---- lost services

    private static void AskForCash(Action? onClose = null)
    {
        AdvertisingViewer.Instance.Show(AdType.Rewarded, AdsEvent.SimpleSoft, null, onClose, default);
        Loop.Run(0.3f);
    }

    /// <summary>Brings the services back and leaves offline mode as the lobby's button does.</summary>
    private static void ReviveServices(Func<bool> until)
    {
        Signal("revive");
        // The caller's condition has to hold before offline mode is left, so a payment it waits
        // for must arrive without that step.
        Await(() => Connection.IsExist && until());
        OfflineConnection.TryConnection();
        Await(() => !Offline.Settings.IsOffline && AdvertisingViewer.Instance.AdTypeAvailable(AdType.Rewarded));
        Loop.Run(6); // whatever was still being retried has arrived
    }

    /// <summary>
    /// Compares the game's own count with a profile freshly asked from the services, so money paid
    /// on one side only, or twice, is noticed.
    /// </summary>
    private static void AssertCash(int cash) =>
        Assert.Equal((cash, cash), (GameParams.SoftCurrency.Value, Answer(UserApi.GetUserProfile()).SoftCurrencyCount));

    private static T Answer<T>(IResponseHandler<T> request)
    {
        Await(() => request.IsDone);
        return request.Result;
    }

    private static void LosesTheServicesWhileWatching()
    {
        // Read once for the first two adverts: reaching exactly 150 more after the second also
        // shows that the cancelled one paid nothing.
        int cash = GameParams.SoftCurrency.Value;

        // before the advert: he gives up waiting, and the late answer starts none
        int closed = 0;
        KillServices();
        AskForCash(() => closed++);
        Click("Cancel");
        AssertNothingCovers();
        ReviveServices(() => true);
        AssertNothingCovers();
        Assert.Equal(1, closed);

        // in its middle
        AskForCash();
        KillServices();
        Loop.Run(AdvertPlayer.LENGTH);
        AssertNothingCovers();
        ReviveServices(() => GameParams.SoftCurrency.Value > cash);
        AssertCash(cash + 150);

        // in the one that doubles a battle's reward, whose window he leaves before they are back
        FightTwoBattles();
        // From here on the balance may rise by just one more reward, the doubled part, and leaving
        // the window early must not lose it.
        cash = GameParams.SoftCurrency.Value;
        int reward = MainMenuHelper.lastBattleReward!.rewards.Single(item => item.Type == ItemType.SoftCurrency).Count;
        Click("Double");
        KillServices();
        Loop.Run(AdvertPlayer.LENGTH);
        AssertNothingCovers();
        GoOnUntil(() => Scenes.Active == "MainMenu");
        ReviveServices(() => GameParams.SoftCurrency.Value > cash);
        AssertCash(cash + reward);
        AssertNothingCovers();
    }

    /// <summary>Up to the second battle's reward window, since the first pays no cash.</summary>
    private static void FightTwoBattles()
    {
        long first = Answer(BattlesApi.Battles.CreateBattle(BattleModeType.Mayhem, DB.Maps.AllItems[0].Id));
        Answer(BattlesApi.Battles.StartBattle(first));
        ServerActions.UpdateProfile(Answer(BattlesApi.Battles.FinishBattle(new(first, new()))).ChangesProfile);
        DB.BattleModes.GetItem((short)BattleModeType.Mayhem)!.Duration = TimeSpan.FromSeconds(3);
        StraightToBattle.Play(BattleModeType.Mayhem);
        Wait.Until(() => BattleController.Controller is { IsFinished: true }, 120);
        GoOnUntil(() => WindowsController.ActiveWindow is WindowReward);
    }

    private static void GoOnUntil(Func<bool> condition)
    {
        for (int presses = 0; presses < 40 && !condition(); presses++)
        {
            Press(Key.Enter);
            Loop.Run(1);
        }
        Assert.True(condition());
    }

    // ---- a killed game; each evening begins with what the one before has left

    private static void AssertHolds(int cash, int gold, int vouchers, int purchases)
    {
        Await(() => VoucherStore.Balance is not null);
        Assert.Equal(
            (cash, gold, vouchers, purchases),
            (
                GameParams.SoftCurrency.Value,
                GameParams.HardCurrency.Value,
                VoucherStore.Balance,
                UserData.Purchases.Count
            )
        );
        AssertNothingCovers();
    }

    private static void OpenTheSheet()
    {
        PurchaseController.Purchase("gold_pack_1");
        Loop.Run(1);
        Assert.IsType<StoreSheet>(Overlay.Top);
    }

    private static void DiesAtTheSheet()
    {
        AssertHolds(cash: 500, gold: 5, vouchers: 200, purchases: 0);
        OpenTheSheet();
        Die();
    }

    /// <summary>
    /// The services book the purchase while the game dies at their reply: the next evening begins
    /// with 5 + 50 gold, 200 - 99 vouchers and one purchase.
    /// </summary>
    private static void DiesBeforeTheReceipt()
    {
        AssertHolds(cash: 500, gold: 5, vouchers: 200, purchases: 0);
        OpenTheSheet();
        DieAtTheReplyTo(RoutePath.Store.Buy);
        Click("Buy");
    }

    /// <summary>
    /// Dies 1 short of the end, so the advert isn't paid and cash is still 500 the next evening.
    /// </summary>
    private static void DiesInAnAdvert()
    {
        AssertHolds(cash: 500, gold: 55, vouchers: 101, purchases: 1);
        AskForCash();
        Loop.Run(AdvertPlayer.LENGTH - 1);
        Assert.IsType<AdvertPlayer>(Overlay.Top);
        Die();
    }

    private static void DiesBeforeTheAdvertsCash()
    {
        AssertHolds(cash: 500, gold: 55, vouchers: 101, purchases: 1);
        DieAtTheReplyTo(RoutePath.Ads.WatchAd);
        AskForCash();
        Loop.Run(AdvertPlayer.LENGTH + 1);
    }

    /// <summary>
    /// A new request straight after the paid advert opens nothing and adds nothing: 500 and the 150
    /// from the evening before are 650.
    /// </summary>
    private static void FindsAllPaidOnce()
    {
        AskForCash();
        AssertHolds(cash: 650, gold: 55, vouchers: 101, purchases: 1);
    }

    /// <summary>The services have done what was asked, and the game never learns of it.</summary>
    private static void DieAtTheReplyTo(string route)
    {
        // Kept in a variable because the replacement calls it; reading the property there would
        // call the replacement itself without end. The request is sent as usual, and only the
        // successful reply on this route is exchanged for Die.
        var transport = Dal.Transport.WebController.PostTransporter!;
        Dal.Transport.WebController.PostTransporter = (task, onReply, onFail) =>
            transport(task, task.Address == route ? (_, _) => Die() : onReply, onFail);
    }

    // ---- the analytics

    private static JsonNode[] Logged() =>
        [.. File.ReadLines(AnalyticsLog.FilePath).Select(line => JsonNode.Parse(line)!)];

    /// <summary>
    /// Valid while lines are only appended to the same file: the number of lines before the action
    /// marks where its own begin.
    /// </summary>
    private static string[] EventsOf(Action what)
    {
        int before = Logged().Length;
        what();
        return [.. Logged()[before..].Select(line => (string)line["event"]!)];
    }

    private static void IsMeasured()
    {
        string[] start =
        [
            "UserAcc",
            "GameStart",
            "PlayDay",
            "DayNumber",
            "PlayingDay",
            "Loading_18",
            "PrivacyAccept",
            "FirstTimeStart",
        ];
        // Intersect takes from the log, in its order and once each, the names that are in start,
        // so other events and repeats don't matter but a missing or misplaced one does.
        Assert.Equal(start, Logged().Select(line => (string)line["event"]!).Intersect(start));
        Assert.Equal(["FirstSession"], EventsOf(() => Loop.Run(60)));
        // Times go down to a step of 30 below them, and a full step still counts to the one
        // before: 30 gives 0, 31 gives 30, 300 gives 270. Above 300 the result stays 300.
        Assert.Equal(
            [0, 0, 30, 270, 300, 300],
            new long[] { 0, 30, 31, 300, 301, 5000 }.Select(AnalyticsManager.RoundingTime)
        );

        User profile = UserData.PlayerProfile;
        for (profile.TotalBattlesCount = 0; profile.TotalBattlesCount < 4; profile.TotalBattlesCount++)
            AnalyticsManager.LeaveBattle();
        Assert.Equal(
            ["BattleExit1", "BattleExit2", "BattleExit3"],
            Logged()[^3..].Select(line => (string)line["event"]!)
        );

        profile.TotalBattlesCount = 0;
        void Finish(BattleResult result) =>
            AnalyticsManager.FinishBattle("Yard", BattleModeType.Mayhem, new() { Result = result });
        Finish(BattleResult.Win);
        Finish(BattleResult.Lose);
        Assert.Equal("EndMatch_1", (string)Logged()[^1]["event"]!);
        // A win and then a loss, so the losing streak is 1. Parameter writes = for texts and # for
        // integers.
        Assert.Equal(
            "EndType=Lose PlayerLVL=1 DayNumberPlayer#0 PlayingDayPlayer#1 PayingUser=No LoseStreak=1 EndType=Lose",
            string.Join(' ', Logged()[^1]["parameters"]!.AsArray().Select(Parameter))
        );

        Dal.Settings.IsBan = true;
        BattleController.BattleMode = DB.BattleModes.AllItems[0];
        Preferences.Plain.Delete("number_of_days_in_the_game");
        // Init gives the first two names, the next three calls and LvlUp give one each, and Finish
        // adds none here.
        string[] direct = EventsOf(() =>
        {
            AnalyticsManager.Init();
            AnalyticsManager.LeaveBattle();
            AnalyticsManager.BattleLeaveTimer("End");
            AnalyticsManager.FirstMatchTime();
            Finish(BattleResult.Win);
            AnalyticsManager.LvlUp();
        });
        Assert.Equal(["DayNumber", "PlayingDay", "BattleExit", "LeaveTime", "FirstMatchTime", "LVLUp"], direct);
        Assert.DoesNotContain(Dal.Settings.Token, File.ReadAllText(AnalyticsLog.FilePath));
        Assert.DoesNotContain(Dal.Settings.DeviceId, File.ReadAllText(AnalyticsLog.FilePath));

        for (int i = 0; i < 30; i++)
            AnalyticsLog.Write("Long", ("", new string('a', 100_000)));
        FileInfo[] files = new DirectoryInfo(App.DataFolder).GetFiles("analytics*");
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(file.Length, 1, AnalyticsLog.LargestFile));
    }

    private static string Parameter(JsonNode? one) =>
        one!["text"] is { } text ? $"{one["name"]}={text}" : $"{one["name"]}#{one["integer"]}";

    // ---- the chat

    private static TextInput ChatInput => WindowChat.instance!.Node.GetBelow<TextInput>()!;

    private static string[] ChatRows() =>
        [.. WindowChat.instance!.Node.GetAllBelow<ChatMessageFrame>().Select(row => TextOf(row.Node, "Text"))];

    private static void Say(string text)
    {
        Keys.Type(text);
        Press(Key.Enter);
    }

    private static void OpenChat()
    {
        bool hasHistory = false;
        // Subscribed before Initialize, so the event can't be missed; the scripts look at the rows
        // only after it.
        ChatController.Instance!.OnHistoryCleared += () => hasHistory = true;
        ChatController.Instance.Initialize();
        Press(Key.T);
        Await(() => hasHistory);
    }

    private static void Answers()
    {
        OpenChat();
        Await(() => ChatRows().Contains("Anybody here?"));
        Say("<color=#f00>Yes");
        Await(() => ChatRows().Contains("Yes"));
    }

    private static void Asks()
    {
        OpenChat();
        Say("Anybody here?");
        Await(() => ChatRows() is ["Anybody here?", "Yes"]);

        // minimising cuts the connection, and the history that comes again isn't doubled
        App.Pause(true);
        // Not sent while paused: the text stays in the input and is emptied by hand, or the next
        // one would be typed behind it.
        Say("Lost");
        Assert.Equal("Lost", ChatInput.Text);
        ChatInput.Text = "";
        ServerDateTime.UTCTime -= TimeSpan.FromHours(1); // it has stood still for so long
        App.Pause(false);
        Await(() => Math.Abs((ServerDateTime.UTCTime - ServerClock.Now).TotalMinutes) < 1);

        // nor does a game count the hours in which the computer sleeps
        ServerDateTime.UTCTime -= TimeSpan.FromHours(8);
        Clock.Begin += TimeSpan.FromHours(8);
        Await(() => Math.Abs((ServerDateTime.UTCTime - ServerClock.Now).TotalMinutes) < 1);
        // Another language empties the rows; going back must bring the history once, and without
        // Lost.
        Texts.Language = "Russian";
        Await(() => ChatRows() is []);
        Texts.Language = "English";
        Await(() => ChatRows() is ["Anybody here?", "Yes"]);

        Button send = Reachable("Send");
        for (int burst = 0; burst < 2; burst++)
        {
            // Waits until the messages before no longer count. Four in a burst are allowed; the
            // fifth is still sent but locks the button.
            Loop.Run(ChatSpamFilter.CHECK_SPAM_TIME + 1);
            for (int i = 0; i < 4; i++)
                Say("again");
            Assert.True(send.Interactable);
        }
        Say("the fifth");
        var countdown = new List<string>();
        Wait.Until(
            () =>
            {
                countdown.Add(TextOf(WindowChat.instance!.Node, "Ban"));
                return countdown[^1] == "10";
            },
            11
        );
        // Closing the chat and opening it again must not lift the lock.
        Press(Key.Back);
        WindowsController.Show(WindowType.Chat);
        Say("locked");
        Assert.False(send.Interactable);
        Wait.Until(() => send.Interactable, 11);
        Assert.Equal(("20", "1"), (countdown[0], TextOf(WindowChat.instance!.Node, "Ban")));
        // The fifth message is the last to arrive; the one typed during the lock doesn't follow
        // it.
        Await(() => ChatRows()[^1] == "the fifth");
    }

    // ---- the account

    private static void SignIn()
    {
        Click("GoogleNotConnect");
        Click("Yes");
    }

    private static void Links()
    {
        SignIn();
        Loop.Run(3);
        Click("AchievementsTop");
        Assert.IsType<AchievementsPanel>(Overlay.Top);
        AchievementsManager.OnReceivedAchievements(GameServices.Achievements); // as a second sign-in does
        ServerActions.ChangeProgress([new() { Level = 1 }, new() { Level = 1 }]);
        AchievementsManager.AdWasWatched();
        Assert.Equal([2, 3, 3, 3, 3, 3, 3, 3, 3, 1], GameServices.Achievements.Select(one => one.Steps));
        Assert.EndsWith(Texts.Get("achievement_level_3"), TextOf(GlobalMessage.instance!.Node, "Message"));
        Assert.Equal(1, UserData.UserId);
    }

    /// <summary>
    /// Needs a game that is still user 2 and not signed in, which is also how StaysLocal must leave
    /// it. The button below the node called Local or Social makes the choice.
    /// </summary>
    private static void Chooses(string profile)
    {
        Assert.Equal((2, false), (UserData.UserId, SocialService.Connected));
        SignIn();
        Assert.IsType<PanelProgressSelect>(Overlay.Top).Node.Find(profile)!.GetBelow<Button>()!.Press();
        Loop.Run(3);
        AssertNothingCovers();
    }

    private static void StaysLocal()
    {
        Chooses("Local");
        Assert.Equal((2, false), (UserData.UserId, SocialService.Connected));
    }

    private static void TakesTheAccounts()
    {
        Chooses("Social");
        // Checked here at once and again as an evening of its own, which shows that the choice
        // outlives a restart.
        IsAnn();
    }

    private static void IsAnn()
    {
        Assert.Equal((1, true), (UserData.UserId, SocialService.Connected));
        Assert.Equal(2, GameServices.Achievements.Count(one => one.Completed));
    }

    private static void HasRisenElsewhere()
    {
        // The level is raised directly, without ServerActions.ChangeProgress; loading the lobby
        // has to catch up, which completes a third achievement.
        GameParams.Level.Value = 4;
        Scenes.Load("MainMenu");
        Loop.Run(1);
        Assert.Equal(3, GameServices.Achievements.Count(one => one.Completed));
    }
}
