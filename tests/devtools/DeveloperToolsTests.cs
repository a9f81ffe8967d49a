/*
 * Drives the running app through its nodes, keys and labels, as a developer uses the cheat window
 * and the test range. Each test but WithTwoAnchorsTheThirdBotTakesTheFirst hands its body to Play,
 * which runs it in a new process after starting the services, loading the app and signing in. The
 * app moves on when its loop is run, so a result that takes frames is awaited with Until or
 * Loop.Run before it is checked. Enter and Leave frame a stay in a room, and the small helpers at
 * the end find nodes by name and act on them. State set by one step stays for the next within the
 * same process.
 */
using System.Globalization;
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Uses the developers' window and the test range as shipped, each test in a process of its own.</summary>
[Trait("Lane", "Evenings")]
public sealed class DeveloperToolsTests
{
    /// <summary>
    /// Looked up on each use, so after a change of room or weapon these give the current one and
    /// not a stale object.
    /// </summary>
    private static PlayerController Player => GlobalVariables.MyPlayerController!;
    private static WeaponLogic Held => Player.WeaponController.CurrentWeapon!;
    /// <summary>
    /// Reads the label through its field name, so renaming _message breaks these tests at run time
    /// and not in the build.
    /// </summary>
    private static string Toast => GlobalMessage.instance!.GetFieldValue<Label>("_message")!.Text;
    private static string[] ShotLogs => Directory.GetFiles(App.DataFolder, "*(*.txt");

    [Fact]
    public Task TheWindowChangesTheProfileAndReportsRefusals() =>
        Play(
            nameof(TheWindowChangesTheProfileAndReportsRefusals),
            services =>
            {
                OpenMenu();
                Press("OpenCheats");
                Confirm("Cash", "100");
                Until(() => Text("SoftValue") == "100");
                Confirm("Level", "5");
                Until(() => GameParams.Level.Value == 5);
                Assert.Equal("2150", Field("Experience").Text);
                Assert.EndsWith(" 5", Node.FindFirst<WindowLobby>()!.Node.Find("Level")!.Get<Label>()!.Text);
                Confirm("Level", "2");
                Until(() => Toast == "Level lowered to 2. Restart game now");
                // Each of the three texts is refused for its own reason: a level of 41, a quest
                // number of 40000 and a text that is no number.
                foreach (var (row, text) in new[] { ("Level", "41"), ("Quest", "40000"), ("Gold", "abc") })
                {
                    // Clears the last message, so that the one read below belongs to this attempt.
                    PropManager.SendGlobalMessage("", 1);
                    Confirm(row, text);
                    Loop.Run(0.5f);
                    Assert.StartsWith("Enter a whole number", Toast);
                }
                // 30000 passes the check that stopped 40000, so the answer with 7002 comes from
                // further on than the window's own check.
                Confirm("Quest", "30000");
                Until(() => Toast.Contains("7002"));
                Press("UpdateDaily");
                Until(() => Toast == "UpdateDaily success. Restart game now");

                // Choosing stores the server's name under srv. Resetting removes the key, and the
                // list goes back to its first option.
                Named("Servers").Get<DropDown>()!.Selected = 1;
                Press("ChooseServer");
                Assert.Equal("Second", Preferences.Protected.GetText("srv"));
                Press("ResetServer");
                Assert.False(Preferences.Protected.Has("srv"));
                Assert.Equal("First", Named("Servers").Get<DropDown>()!.OptionText);

                // A mark in the plain preferences. It must outlive a refused reset and be gone
                // after one that succeeds.
                Preferences.Plain.Set("kept", true);
                // Takes the developer's right away on the server while the window stays open, so
                // the refusals below come from the server.
                services.NameDevelopers("");
                Press("ResetAccount");
                Until(() => Toast.Contains("11 NotAuthorized"));
                Assert.True(Preferences.Plain.Has("kept"));
                // The refusal expected next has the same text as the one on show. Without this the
                // wait would end at once on the old message.
                PropManager.SendGlobalMessage("", 1);
                Confirm("Cash", "7");
                Until(() => Toast.Contains("11 NotAuthorized"));
                services.NameDevelopers("1");
                Press("ResetAccount");
                Until(() => Toast == "Account deleted! Leave game now");
                Assert.False(Preferences.Plain.Has("kept"));

                // Nobody listens at this address, so the setup step has to give up on the stored
                // server and fall back to First.
                GameSettings.Settings.developerA = FreePort.NextAddress();
                Preferences.Protected.Set("srv", "DeveloperA");
                Task setup = new StepServerSetup(6).ExecuteAsync();
                // Keeps the loop turning while the step is under way instead of blocking on the
                // task.
                Until(() => setup.IsCompleted);
                Assert.Equal(services.Address, Dal.Settings.WebHost);
                Assert.Equal("Server DeveloperA does not answer. Using First", Toast);
            }
        );

    [Fact]
    public Task TheSwitchesAndTheDrawerAreOnlyForDevelopers() =>
        Play(
            nameof(TheSwitchesAndTheDrawerAreOnlyForDevelopers),
            _ =>
            {
                OpenMenu();
                Press("OpenCheats");
                Named("NoFilters").Get<Toggle>()!.Press();
                Named("BotsStand").Get<Toggle>()!.Press();
                Assert.True(CheatWindow.FastConnect);
                StraightToBattle.Play(BattleModeType.Mayhem);
                Until(() => Bots.Count > 0 && !LoadingMenu.IsActive);
                Loop.Run(1);
                // The places are compared exactly, without a tolerance, so the bots may not drift
                // at all in the time between the two readings.
                Vector3[] places = BotPlaces();
                Loop.Run(4);
                Assert.Equal(places, BotPlaces());

                // The switches are still on here. Losing the role must be enough to end their
                // effect and to hide the drawer.
                Dal.Settings.Role = 0;
                Leave();
                Assert.False(CheatWindow.FastConnect || CheatWindow.BotsStandStill() || Named("Developers").Active);
            }
        );

    [Fact]
    public Task BothMapsHaveTheirTargetsAndTheNextBattleIsANormalOne() =>
        Play(
            nameof(BothMapsHaveTheirTargetsAndTheNextBattleIsANormalOne),
            services =>
            {
                // Both ranges are visited in the same process before the ordinary battle, so a
                // setting that a range leaves behind would show in the checks that follow.
                Visit(PhotonController.Instance.CreateTestRoom);
                Visit(PhotonController.Instance.CreateTestMapRoom);

                BattleStarter.StartSelectedMode(BattleModeType.TeamClassic);
                Until(() => BattleController.IsBattleActive && !LoadingMenu.IsActive && Keys.CursorLocked);
                Assert.Equal(12, Held.LevelData.AmmoInClip);
                Assert.False(DisconnectAFK.IsDisabled);
                // A connection lost in mid-battle must lead back to the main menu without any call
                // to Leave.
                Network.Client.Disconnect();
                Until(() => Scenes.Active == "MainMenu");
            }
        );

    /// <summary>
    /// Enters a range, tries its bots, fields, grenades and keys, and leaves for the menu. The
    /// order matters: the bots are checked before and after a death, and the player's life is
    /// measured after the grenade is thrown and done with.
    /// </summary>
    private static void Visit(Action enter)
    {
        Enter(enter);
        Vector3[] anchors = [.. TestRangeObjects.BotSpawns.Select(anchor => anchor.Position)];
        AssertBotsStandAt(anchors);
        Assert.Equal("Speed 0", Text("Speed"));
        PlayerController bot = Bots[0].PlayerController!;
        // Enough damage to kill in one blow. The bot must come back at its own anchor, which the
        // second check of the places shows.
        Hit(Bots[0], Me, 100_000);
        Until(() => bot.IsDead);
        Until(() => !bot.IsDead);
        Loop.Run(1);
        AssertBotsStandAt(anchors);

        // The fraction is cut off, giving 12, and the texts that are no finite number must leave
        // that 12 as it is.
        Field("AmmoInClip").Text = "12.7";
        foreach (string noNumber in new[] { "-", "NaN", "Infinity", "" })
            Field("AmmoInClip").Text = noNumber;
        Assert.Equal(12, Held.LevelData.AmmoInClip);

        // A throw lowers the counter of the range to 998 but must not touch the stock in the
        // player's profile.
        UserConsumable grenades = DB.Grenades.GetUserItem(Equipments.Grenade.ID!.Value)!;
        int stock = grenades.Count;
        Tap(Key.G);
        Until(() => Text("Grenades") == "998");
        Assert.Equal(stock, grenades.Count);
        Loop.Run(6);

        // Health and armour are summed, so the 100 lost to a press of J is found however the two
        // share it.
        float Life() => Player.Health.Value + Player.DamageResister.Armor.Value;
        float life = Life();
        Tap(Key.F1);
        Assert.False(Keys.CursorLocked);
        // With the cursor free and a text field in focus, J is typing and must not hurt the
        // player.
        Field("AmmoMax").Focus();
        Tap(Key.J);
        Assert.Equal(life, Life());
        Tap(Key.F1);
        Assert.True(Keys.CursorLocked);
        Tap(Key.J);
        Assert.Equal(life - 100, Life(), 1.0);
        // At most 30 more presses, so the test fails instead of looping for ever if the player
        // can't die.
        for (int i = 0; i < 30 && !Player.IsDead; i++)
            Tap(Key.J);
        Assert.True(Player.IsDead);
        Until(() => !Player.IsDead);

        // In the range Escape opens no window. The pause window comes with Tab after F1.
        Tap(Key.Escape);
        Assert.False(WindowsController.IsOpenAny);
        Tap(Key.F1);
        Tap(Key.Tab);
        Until(() => WindowsController.IsWindowOpened(WindowType.Pause));
        Leave();
    }

    /// <summary>
    /// Runs in the test process itself, without Play. The finder hands out the anchors in turn and
    /// begins again when they run out, so the third of three bots gets the first of two anchors.
    /// </summary>
    [Fact]
    public void WithTwoAnchorsTheThirdBotTakesTheFirst()
    {
        Node[] anchors = [new("First"), new("Second")];
        foreach (Node anchor in anchors)
            TestRangeObjects.BotSpawns.Enqueue(anchor);
        var finder = new RespawnPointFinderTestRange();
        Node[] taken = [.. Enumerable.Range(0, 3).Select(_ => finder.FindRespawn(100).Transform)];
        // The queue is static. It is emptied before the assertion, so a failure leaves no anchors
        // behind for other code in this process.
        TestRangeObjects.BotSpawns.Clear();
        Assert.Equal([anchors[0], anchors[1], anchors[0]], taken);
    }

    private static Vector3[] BotPlaces() => [.. Bots.Select(bot => bot.PlayerController!.Node.Position)];

    /// <summary>
    /// Compares pair by pair and also checks the number, so each bot has to stand within 0.3 of the
    /// anchor with its own index, not just near some anchor.
    /// </summary>
    private static void AssertBotsStandAt(Vector3[] anchors) =>
        Assert.Equal(anchors, BotPlaces(), (anchor, place) => Vector3.Distance(anchor, place) < 0.3f);

    [Fact]
    public Task RowsFollowSwitchesAndWeaponsAndSurviveAnyNumber() =>
        Play(
            nameof(RowsFollowSwitchesAndWeaponsAndSurviveAnyNumber),
            _ =>
            {
                Enter(PhotonController.Instance.CreateTestMapRoom);
                List<TestRangeSettingTemplate> Rows() =>
                    Named("RangePanel").GetAllBelow<TestRangeSettingTemplate>(inactive: true);
                // Counts hidden rows too, so the total stays the same while a switch hides some of
                // them.
                int count = Rows().Count;
                // The first press hides six rows and the second brings them back, which the count
                // after the change of weapon relies on.
                Named("PlayerAutoaim").GetBelow<Toggle>()!.Press();
                Assert.Equal(6, Rows().Count(row => !row.Node.Active));
                Named("PlayerAutoaim").GetBelow<Toggle>()!.Press();
                Take(Key.Two, Slot.Secondary);
                Assert.Equal($"{Held.LevelData.AmmoInClip}", Field("AmmoInClip").Text);
                Assert.Equal(count, Rows().Count(row => row.Node.Active));

                Curve curve = CrossPlatformMoveController.instance!.curve;
                // The times 0.25 and then 3 are typed for the first point, yet its key must end at
                // time 0 with the value 0.5 kept.
                Field("Point 0 time").Text = "0.25";
                Field("Point 0 value").Text = "0.5";
                Field("Point 0 time").Text = "3";
                Assert.Equal((0, 0.5f), curve.GetKey(0));

                short weapon = DB.Weapons.AllItems.Last(row => row.Slot == SlotType.WeaponPrimary).Id;
                // An odd id goes first, so the real one has to work after it. The bots then take
                // that weapon without a new entry to the range.
                Field("TEST_WEAPON").Text = "9999";
                Field("TEST_WEAPON").Text = $"{weapon}";
                Until(() =>
                    Bots.All(bot => bot.PlayerController!.WeaponController.CurrentWeapon?.ItemData.Id == weapon)
                );

                Take(Key.One, Slot.Primary);
                foreach (TextInput field in Named("RangePanel").GetAllBelow<TextInput>().Where(field => field.Enabled))
                {
                    string usual = field.Text;
                    // Each odd value is put to use by refilling and firing, since a bad number may
                    // do no harm until a shot reads it.
                    foreach (string odd in new[] { "-1", "0", "99999" })
                    {
                        field.Text = odd;
                        Press("Refill");
                        Fire();
                    }
                    // The usual text goes back before the next field's turn, so an error belongs
                    // to the field whose row is named in the failure.
                    field.Text = usual;
                    Assert.True(Log.Errors == 0, field.Node.Parent!.Name);
                }
            }
        );

    [Fact]
    public Task TheAimIsPulledToATargetAsStronglyAsTheRowsSay() =>
        Play(
            nameof(TheAimIsPulledToATargetAsStronglyAsTheRowsSay),
            _ =>
            {
                Enter(PhotonController.Instance.CreateTestMapRoom);
                OptionController.Instance!.autoAim = true;
                // With no magnitude the aim may not move. With 1 it must turn by at least 1 degree
                // and at most 6, from a start 5 degrees to the side.
                Assert.Equal(0, DegreesPulled("0"), 0.01);
                Assert.InRange(DegreesPulled("1"), 1, 6);
            }
        );

    private static float DegreesPulled(string magnitude)
    {
        // Minimum and maximum are set alike, so the strength of the pull is the same wherever the
        // result would fall between them.
        Field("MIN_RESULT_MAGNITUDE").Text = magnitude;
        Field("MAX_RESULT_MAGNITUDE").Text = magnitude;
        CameraController.SetRotation(new(5, 5, 0));
        float pulled = 0;
        for (int i = 0; i < 60; i++)
        {
            Loop.Frame(Clock.FixedStep);
            // The camera starts at 5 in Y, so a pull towards 0 turns it by negative amounts.
            // Subtracting them makes the sum positive.
            pulled -= CameraController.LastRotate.Y;
        }
        return pulled;
    }

    [Fact]
    public Task AWeaponEquippedInThePanelComesIntoTheHandsWithOneSpareClip() =>
        Play(
            nameof(AWeaponEquippedInThePanelComesIntoTheHandsWithOneSpareClip),
            _ =>
            {
                // The server sets level and money directly, and the wait below holds the test back
                // until both have arrived, so the purchase isn't refused for want of either.
                foreach (var (name, value) in new[] { ("Level", 40), ("SoftCurrencyCount", 1_000_000) })
                    AdminsApi.SetUserFieldInt(name, value).Subscribe(ServerActions.UpdateProfile);
                Until(() => GameParams.Level.Value == 40 && GameParams.SoftCurrency.Value >= 1_000_000);
                Enter(PhotonController.Instance.CreateTestMapRoom);
                ElementWeapon other = Named("GunShop").GetAllBelow<ElementWeapon>()[1];
                other.Get<Button>()!.Press();
                Press("BuyWeapon");
                Until(() => Named("EquipWeapon").Active);
                Named("EquipWeapon").Find("Equip")!.Get<Button>()!.Press();
                // Equipping must change the weapon in the player's hands during the stay, without
                // leaving the room.
                Until(() => Player.WeaponController.CurrentWeapon?.ItemData == other.Item);
                Loop.Run(2);
                Assert.Equal(Held.LevelData.AmmoInClip, (int)Held.Ammo.Total);
                // The row's node bears a Russian label as its name, with the colon and the space
                // after it. The lookup needs both.
                Assert.Equal(Held.Node.Name, Field("Название: ").Text);
            }
        );

    [Fact]
    public Task ShotsAreCountedAndLoggedWeaponByWeapon() =>
        Play(
            nameof(ShotsAreCountedAndLoggedWeaponByWeapon),
            _ =>
            {
                Enter(PhotonController.Instance.CreateTestMapRoom);
                CultureInfo.CurrentCulture = CultureInfo.InvariantCulture; // its dates have slashes
                StepUpToBot();
                Take(Key.Two, Slot.Secondary);
                Fire();
                Take(Key.One, Slot.Primary);
                // These shots are fired with logging off, so no file may appear. They are counted
                // all the same and stand in the log written later.
                for (int i = 0; i < 3; i++)
                    FireAtBot();
                Assert.Empty(ShotLogs);

                Named("Logging").Get<Toggle>()!.Press();
                // Putting the primary away writes its log. The shot at the sky that follows
                // belongs to the secondary and isn't in it.
                Take(Key.Two, Slot.Secondary);
                CameraController.SetRotation(new(-60, 0, 0));
                Fire();
                string[] lines = File.ReadAllLines(Assert.Single(ShotLogs));
                Assert.Equal("Shots total: 3, accuracy 100%", lines[0]);
                Assert.Equal(3, lines.Count(line => line.Contains("] Shot: damage ")));
                // Shots of both weapons: one with the secondary, three with the primary and one
                // more with the secondary.
                Assert.Equal("5", Text("Shots"));

                // two rounds within one frame, as on a slow machine
                AimAtChest();
                Loop.Run(1);
                // Calls Shoot directly, because Tap runs the loop after each press and would put
                // the two rounds in different frames.
                Held.Owner.Shoot();
                Held.Owner.Shoot();
                Loop.Run(0.1f);

                Leave();
                // Leaving writes the log of the weapon in hand. It was counted anew when last
                // taken up: one miss at the sky and two hits make 3 shots, and 2 of 3 is 67%.
                Assert.Contains(ShotLogs, log => File.ReadAllText(log).StartsWith("Shots total: 3, accuracy 67%"));
            }
        );

    /// <summary>So close that no spread carries a shot past him.</summary>
    private static void StepUpToBot()
    {
        Vector3 bot = BotPlaces().MinBy(place => Vector3.Distance(place, Player.Node.Position));
        Player.Node.Position = bot - Vector3.UnitZ * 1.3f;
    }

    /// <summary>
    /// Faces along Z, where StepUpToBot has left the bot, and tilts to his chest.
    /// </summary>
    private static void AimAtChest() => CameraController.SetRotation(new(20, 0, 0));

    /// <summary>
    /// Aims anew before each shot, so a camera moved by the last one can't spoil the next.
    /// </summary>
    private static void FireAtBot()
    {
        AimAtChest();
        Loop.Run(0.1f);
        Fire();
        Loop.Run(1);
    }

    private static void Fire() => Tap(Key.MouseLeft);

    /// <summary>
    /// Waits until the change is complete and the slot is the one asked for, since a shot fired
    /// during the change could come from the wrong weapon or not at all. While there is no
    /// inventory the pattern is false and the wait goes on.
    /// </summary>
    private static void Take(Key key, Slot slot)
    {
        Tap(key);
        Until(() => Player.Inventory is { EquipInProgress: false } items && items.ActiveSlot == slot);
        Loop.Run(1);
    }

    /// <summary>
    /// Runs twice for one test. In the test runner OwnProcess.Task is null, so it starts a process
    /// for the named test and awaits its success. There the same test method calls Play again, and
    /// with the task set the body is played. The name must therefore be that of the calling method.
    /// </summary>
    private static async Task Play(string test, Action<RunningServices> play)
    {
        if (OwnProcess.Task is not null)
        {
            using var services = new RunningServices();
            // Comes before the sign-in, so the user already counts as a developer when the profile
            // is fetched.
            services.NameDevelopers("1");
            Content.Load<Template>("UI/App")!.Instantiate();
            SignIn(services.Address);
            play(services);
            return;
        }
        await OwnProcess.Succeeds(OwnProcess.Start($"{nameof(DeveloperToolsTests)}.{test}", "developer"));
    }

    private static void OpenMenu()
    {
        Scenes.Load("MainMenu");
        Until(() => WindowsController.IsActiveLobbyWindow);
    }

    /// <summary>
    /// Waits for the range's own controller, its three bots and a locked cursor, so callers can
    /// index Bots and press keys at once.
    /// </summary>
    private static void Enter(Action createRoom)
    {
        createRoom();
        Until(() => BattleController.Controller is TestRangeController && Bots.Count == 3 && Keys.CursorLocked);
        Loop.Run(4); // nobody can be hurt at first
    }

    private static void Leave()
    {
        BattleController.QuitBattle();
        Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);
    }

    /// <summary>
    /// Runs the loop until the condition holds or the limit of 60 is reached, and then fails the
    /// test.
    /// </summary>
    private static void Until(Func<bool> condition) => Assert.True(Loop.RunUntil(condition, 60), "that doesn't come");

    /// <summary>
    /// The active window is searched first, so its node wins over one of the same name elsewhere.
    /// The result is null if no root has the name, and the caller then fails on it.
    /// </summary>
    private static Node Named(string name) =>
        WindowsController.ActiveWindow?.Node.Find(name)
        ?? Node.Roots.Select(root => root.Find(name)).First(found => found is not null)!;

    private static string Text(string label) => Named(label).Get<Label>()!.Text;

    private static TextInput Field(string row) => Named(row).GetBelow<TextInput>()!;

    private static void Press(string button) => Named(button).Get<Button>()!.Press();

    private static void Confirm(string row, string text)
    {
        Field(row).Text = text;
        Named(row).GetBelow<Button>()!.Press();
    }

    /// <summary>
    /// The key goes down and up before a frame is run, so the app must notice a press as short as
    /// that. The time after it keeps two taps apart.
    /// </summary>
    private static void Tap(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
        Loop.Run(0.14f);
    }
}
