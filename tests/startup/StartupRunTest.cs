/*
 * Leads one data folder through a chain of launches while the parent process starts, kills and
 * swaps the services. The same test method plays both parts: with OwnProcess.Task set it is the
 * child and runs Play for the named scenario, otherwise it directs the children. What one launch
 * leaves in the folder is where the next begins, so the order of the runs matters. The two sides
 * keep in step through empty signal files in that folder, and the parent awaits the children's
 * outcome with OwnProcess.Succeeds.
 */
using System.Diagnostics;
using Tests.Server;
using Xunit;

namespace Tests.Startup;

/// <summary>Tests one player's successive start-ups, each in its own process, with the services up or down.</summary>
[Trait("Lane", "Evenings")]
public sealed class StartupRunTest : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player-").FullName;
    /// <summary>
    /// Stays null in a child process. Start reads the address from here at the moment of the call,
    /// so replacing the field decides which store the next launch talks to.
    /// </summary>
    private RunningServices? _services;

    public void Dispose()
    {
        _services?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task APlayerGetsInWhateverHappens()
    {
        // A child must return here, or it would set up services and launch children of its own.
        if (OwnProcess.Task is { } task)
        {
            Play(task.Split('|'));
            return;
        }
        _services = new();
        // killed at any moment, he can start again
        foreach (int milliseconds in new[] { 900, 1500, 2300 })
        {
            using Process killed = Start("killed");
            // Three delays hit three different moments of the start. A run named "killed" can't
            // get past the scene wait in Play, whose condition is false for that name, so it is
            // still there to be killed.
            await Task.Delay(milliseconds);
            killed.Kill();
            killed.WaitForExit();
        }
        Wait.ForServices(_services.Address);
        await OwnProcess.Succeeds(Start("first"));
        await OwnProcess.Succeeds(Start("menu"));

        // the services fall over in the middle, twice
        Process shaken = Start("shaken");
        foreach (int milliseconds in new[] { 1200, 400 })
        {
            // The outages begin about 1200 ms after the launch and 400 ms after the first restart.
            // The child was given its address once, so it has to find the services there again.
            await Task.Delay(milliseconds);
            _services.Kill();
            _services.Start();
        }
        await OwnProcess.Succeeds(shaken);

        // without them he plays on, and they hear of it later
        _services.Kill();
        Process offline = Start("offline");
        // The exit check ends the wait when the child fails before it leaves its signal;
        // OwnProcess.Succeeds then deals with the failure.
        while (!offline.HasExited && !File.Exists(Path.Combine(_folder, "offline")))
            await Task.Delay(50);
        _services.Start();
        await OwnProcess.Succeeds(offline);
        await OwnProcess.Succeeds(Start("later"));

        // lost in the middle of a request, they don't keep him waiting
        Process cut = Start("cut");
        while (!cut.HasExited && !File.Exists(Path.Combine(_folder, "cut")))
            await Task.Delay(50);
        // The child is blocked at the start of a step until the signal file is gone. The kill must
        // therefore come before the deletion, or the step could still be answered.
        _services.Kill();
        File.Delete(Path.Combine(_folder, "cut"));
        await OwnProcess.Succeeds(cut);

        // he never gets another profile without a word
        RunningServices first = _services;
        // The field is replaced because Start takes the address from it. The using disposes this
        // second store, while the first, down since the "cut" run, is kept in a local and put back
        // afterwards.
        using (_services = new())
        {
            Wait.ForServices(_services.Address); // or he would rightly play offline
            await OwnProcess.Succeeds(Start("other_store"));
        }

        // back at a store that he knows he isn't asked, and what he left unsent there has waited
        _services = first;
        _services.Start();
        Wait.ForServices(_services.Address);
        await OwnProcess.Succeeds(Start("home"));
        // With the device file and its copy both gone, the next two launches are met by the
        // "profile_lost" question; the first answers no, the second yes.
        File.Delete(Path.Combine(_folder, "device"));
        File.Delete(Path.Combine(_folder, "device.copy"));
        await OwnProcess.Succeeds(Start("leaves")); // who quits at the question is asked again
        await OwnProcess.Succeeds(Start("profile_lost"));

        // a new player can't begin without them
        foreach (string file in Directory.GetFiles(_folder))
            File.Delete(file);
        // The services go down before the launch, so that a player with an empty folder meets
        // their absence from his first step.
        _services.Kill();
        Process waiting = Start("waits");
        while (!waiting.HasExited && !File.Exists(Path.Combine(_folder, "waits")))
            await Task.Delay(50);
        _services.Start();
        await OwnProcess.Succeeds(waiting);
    }

    /// <summary>
    /// The child is told to run this same test method. Its task is three parts joined by '|', which
    /// Play reads by position after splitting, so no part may contain that character.
    /// </summary>
    private Process Start(string what) =>
        OwnProcess.Start(
            $"{typeof(StartupRunTest).FullName}.{nameof(APlayerGetsInWhateverHappens)}",
            $"{what}|{_services!.Address}|{_folder}"
        );

    // ---- in a process of its own

    private const short SecondGrenade = 11;
    /// <summary>
    /// Saved during the "other_store" run, where the other profile must still show 0, and expected
    /// as the record in the "home" run.
    /// </summary>
    private const int UnsentPoints = 42;
    /// <summary>
    /// Set by Play in the child, and used there to find the signal files.
    /// </summary>
    private static string _data = "";

    private static void Play(string[] task)
    {
        string what = task[0];
        // Address and folder are set before the Startup scene is loaded, so that its steps find
        // them in place.
        Connection.CONFIG_SERVER_URL = task[1];
        _data = task[2];
        App.DataFolder = _data;
        Tasks.Enter();
        if (what is "offline" or "waits")
            LoggedErrors.Allow("Step"); // whichever step finds the services gone
        if (what == "shaken")
            LoggedErrors.Allow(""); // any request may be cut off, and each has its own words for it
        Scenes.Load("Startup");
        if (what == "waits")
            Waits();
        if (what == "cut")
            IsCutOff();
        if (what == "other_store")
            CacheChanges.CacheInsanity.Save(UnsentPoints); // still a run of the first store's profile
        if (what is "other_store" or "profile_lost")
            IsTold(what).OnYesClick();
        if (what == "leaves")
        {
            IsTold("profile_lost").OnNoClick();
            Assert.True(App.IsQuitting);
            Preferences.Save();
            return;
        }
        // "killed", "waits", "cut" and "profile_lost" have no case below: the first never gets
        // through, and the others have made their checks by now and need just a scene beyond
        // Startup.
        Until(() => what != "killed" && Scenes.Active is not ("" or "Startup"), "a first scene");
        switch (what)
        {
            case "first":
                Until(() => DB.Maps.IsBattleScene(Scenes.Active), "the first battle");
                Fight();
                break;
            case "menu" or "shaken":
                Until(() => WindowsController.IsActiveLobbyWindow, "the lobby");
                break;
            case "other_store":
                Assert.Equal(0, UserData.PlayerProfile.RecordForInsanity);
                break;
            case "home":
                Assert.Equal(UnsentPoints, UserData.PlayerProfile.RecordForInsanity);
                break;
            case "offline":
                PlaysOffline();
                break;
            case "later":
                Assert.Equal(SecondGrenade, Equipments.Grenade.ID);
                break;
        }
        // The next launch in the chain starts from what is saved here.
        Preferences.Save();
    }

    /// <summary>
    /// Steps the game loop until the condition holds. Before each check it accepts the privacy
    /// policy, refuses the ad consent and skips the intro, since these would hold up a start that
    /// nobody is watching. The message is put together after the wait, so it names the scene,
    /// window and step where the game got stuck.
    /// </summary>
    internal static void Until(Func<bool> condition, string what)
    {
        Assert.True(
            Loop.RunUntil(
                () =>
                {
                    if (WindowsController.ActiveWindow is PrivacyPolicyPanel policy)
                        policy.OnAcceptClick();
                    if (WindowsController.ActiveWindow is PopupAdConsent consent)
                        consent.OnClick(false);
                    Node.FindFirst<IntroPlayer>()?.OnSkipClick();
                    return condition();
                },
                900
            ),
            $"{what} doesn't come; {Scenes.Active}, {WindowsController.ActiveWindow}, {StartupHelper.GetStepInProgressMessage()}"
        );
    }

    /// <summary>At its pace, not at ours.</summary>
    private static void AwaitServer()
    {
        // The limit is 60 seconds of real time. Each pass moves the game by 0.05 s but sleeps for
        // 1 ms, so a limit in game time could run out long before a real server is up.
        for (
            var patience = Stopwatch.StartNew();
            !Connection.IsExist && patience.Elapsed.TotalSeconds < 60;
            Thread.Sleep(1)
        )
            Loop.Frame(0.05f);
        Assert.True(Connection.IsExist);
    }

    /// <summary>
    /// The file's existence is the whole message; the parent polls for it every 50 ms.
    /// </summary>
    private static void LeaveSignal(string what) => File.WriteAllText(Path.Combine(_data, what), "");

    /// <summary>So that he has played, and can choose between two grenades.</summary>
    private static void Fight()
    {
        long id = Answer(BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, DB.Maps.AllItems[0].Id));
        Answer(BattlesApi.Battles.StartBattle(id));
        Answer(
            BattlesApi.Battles.FinishBattle(
                new(
                    id,
                    new ComplexBattleResult
                    {
                        Result = BattleResult.Win,
                        Place = 1,
                        Part = 0.1f,
                        Medals = [],
                        WeaponStatistics = [],
                    }
                )
            )
        );
        // This purchase is what lets the "offline" run equip the second grenade and the "later"
        // run find it still equipped.
        Answer(ConsumableApi.Buy(SecondGrenade, 1, ConsumableType.Grenade));
    }

    private static T Answer<T>(IResponseHandler<T> request)
    {
        // The loop has to keep running while the request is under way. The exception is checked
        // before the result, so that a failed request shows its cause.
        Until(() => request.IsDone, "an answer");
        Assert.Null(request.Exception);
        return request.Result;
    }

    private static void PlaysOffline()
    {
        Until(() => WindowsController.IsActiveLobbyWindow, "the lobby");
        Assert.True(Offline.Settings.IsOffline);
        Assert.InRange((ServerDateTime.UTCTime - ServerClock.Now).TotalHours, -1, 1);
        Assert.True(Node.FindFirst<OfflineWidget>()!.Node.Active);
        CacheChanges.GrenadeEquip.Save(10);
        // The later choice must win: the "later" run expects 11, not 10.
        CacheChanges.GrenadeEquip.Save(SecondGrenade);
        // Given after the choices are saved, so that the services return to a player who has
        // something unsent.
        LeaveSignal("offline");
        AwaitServer();
        LosesTheServerWhileReconnecting();
        AwaitServer();
        SceneLoader.LoadScene("MainMenu"); // whoever comes back to the menu needn't ask
        // The cached grenade choice disappearing is the sign that it has been handed over.
        Until(() => !Offline.Settings.IsOffline && !CacheChanges.GrenadeEquip.IsExist, "the way back");
        Until(() => WindowsController.IsActiveLobbyWindow, "the lobby again");
        // Coming back online loads the weapons again; equal counts show that no weapon is listed
        // twice.
        Assert.Equal(DB.Weapons.UserItems.Select(row => row.WeaponId).Distinct().Count(), DB.Weapons.UserItems.Count);
    }

    /// <summary>He isn't asked to quit, but plays on without it.</summary>
    private static void LosesTheServerWhileReconnecting()
    {
        string address = Connection.CONFIG_SERVER_URL;
        // Strikes as StepUserLoad begins: with a dead address and the connection marked as gone,
        // the return fails halfway through.
        void Lose(IStartupStep step)
        {
            if (step is not StepUserLoad)
                return;
            Connection.CONFIG_SERVER_URL = FreePort.DeadAddress;
            Connection.IsExist = false;
        }
        StartupHelper.OnStepStart += Lose;
        OfflineConnection.TryConnection();
        Until(() => !Connection.IsExist && !OfflineConnection.IsReconnecting, "the way back offline");
        Until(() => WindowsController.IsActiveLobbyWindow, "the lobby, still offline");
        Assert.True(Offline.Settings.IsOffline);
        // The handler goes and the address returns before the caller waits for the server again;
        // otherwise the next attempt would be lost in the same way.
        StartupHelper.OnStepStart -= Lose;
        Connection.CONFIG_SERVER_URL = address;
    }

    private static void IsCutOff()
    {
        StartupHelper.OnStepStart += step =>
        {
            // The step can run again once the game has gone offline. Without this check it would
            // leave a second signal, which the parent never deletes, and block for a minute.
            if (step is not StepUserLoad || Offline.Settings.IsOffline)
                return;
            LeaveSignal("cut");
            Assert.True(SpinWait.SpinUntil(() => !File.Exists(Path.Combine(_data, "cut")), TimeSpan.FromMinutes(1)));
        };
        Until(() => Dal.Settings.IsAuthorized, "the sign-in");
        Wait.Until(() => UserData.PlayerProfile is not null, 5);
        Assert.True(Offline.Settings.IsOffline);
    }

    /// <summary>
    /// Waits for the question, checks that its text is the one stored under this key, and returns
    /// the window so that the caller can answer it.
    /// </summary>
    private static WindowQuestion IsTold(string message)
    {
        Until(() => WindowsController.ActiveWindow is WindowQuestion, message);
        var question = (WindowQuestion)WindowsController.ActiveWindow!;
        Assert.Equal(Texts.Get(message), question.Node.Find("Message")!.Get<Label>()!.Text);
        return question;
    }

    private static void Waits()
    {
        Until(() => WindowsController.IsWindowOpened(WindowType.Question), "the message that there is no server");
        LeaveSignal("waits");
        AwaitServer();
        // Nobody clicks here: the message has to go by itself once the parent, having seen the
        // signal, starts the services.
        Until(() => !WindowsController.IsWindowOpened(WindowType.Question), "the message to go");
        Assert.False(App.IsQuitting);
    }
}
