/*
 * Plays through the windows a user meets around a battle by pressing keys and buttons, then reads
 * the result from labels, focus and the active window. The constructor fills the game data, adds
 * the two option controllers and instantiates the windows; Dispose puts back the static state and
 * destroys both nodes. Tests open a window through WindowsController, let the loop run so that it
 * can appear, and look at whichever window is then on top. Because the players, the language and
 * the active window are static, a test that changes them relies on Dispose or on its own last
 * lines to undo it.
 */
using GameItems;
using Tests.Data;
using Xunit;

/// <summary>Tests the shipped windows that appear during and after a battle.</summary>
public sealed class BetweenBattlesTests : IDisposable
{
    private readonly Node _windows;
    private readonly Node _app = new("app");

    public BetweenBattlesTests()
    {
        Tasks.Enter();
        // English comes last because the tests compare English labels; passing through Russian
        // makes that second assignment a real change whatever was set before.
        foreach (string language in new[] { "Russian", "English" })
            Texts.Language = language; // read anew, from the game's own content
        // The progress tests count on these numbers: with 400 experience, a gain of 100 makes the
        // road start at 300.
        GameData.Fill(
            new User
            {
                Name = "Ann",
                Level = 2,
                Exp = 400,
            }
        );
        _app.Add<DefaultOptionsController>();
        _app.Add<OptionController>();
        _windows = Content.Load<Template>("UI/Windows/Windows")!.Instantiate();
        Loop.Run(0.1f);
    }

    public void Dispose()
    {
        // Player lists, team mode and language are static and would otherwise carry over into the
        // next test.
        Players.ClearLists();
        BattleController.TeamMode = false;
        Texts.Language = "English";
        _windows.Destroy();
        _app.Destroy();
        Loop.Frame(0);
    }

    /// <summary>
    /// Looked up afresh at each use, so it follows the window that is active now; with none open it
    /// throws.
    /// </summary>
    private static Node Top => WindowsController.ActiveWindow!.Node;

    private static string Text(string label) => Top.Find(label)!.Get<Label>()!.Text;

    /// <summary>
    /// Press and release both come before the loop runs, and the 0.1 lets the window react, so
    /// callers can assert straight away.
    /// </summary>
    private static void Press(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
        Loop.Run(0.1f);
    }

    [Fact]
    public void EnterAnswersTheWindowOnTopAlone()
    {
        // Collects the answers in the order they come, so one string shows both who answered and
        // when.
        string answers = "";
        WindowQuestion.ShowQuestion("below", "", () => answers += "yes below ", () => answers += "no below ");
        Loop.Run(0.1f);
        Press(Key.Left);
        Press(Key.Left); // to the "no" of the first one, which must not hear the next Enter
        WindowQuestion.ShowQuestion("above", "", () => answers += "yes above ", () => answers += "no above ");
        Loop.Run(0.1f);
        // The upper question answers "yes" without any arrow. Had the lower one heard this Enter
        // too, "no below" would already be in the string.
        Press(Key.Enter);
        Press(Key.Left);
        Press(Key.Left);
        Press(Key.Enter);
        Assert.Equal("yes above no below ", answers);
    }

    [Fact]
    public void WithoutAMainButtonEnterWaitsForTheArrows()
    {
        string answers = "";
        WindowQuestion.ShowQuestion("below", "", () => answers += "yes ", () => answers += "no ");
        Loop.Run(0.1f);
        Press(Key.Left);
        // The options cover a question that still waits for its answer, so an Enter that slipped
        // through would show up in answers.
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));
        Loop.Run(0.1f);
        Control? before = UiSystem.Focused;
        Press(Key.Enter);
        Press(Key.Enter);
        // Neither Enter may move the focus or answer the covered question; the Down that follows
        // shows that the arrows do work here.
        Assert.Equal((before, ""), (UiSystem.Focused, answers));
        Press(Key.Down);
        Assert.NotEqual(before, UiSystem.Focused);
    }

    [Fact]
    public void ARewardFromTheMenusOnlyCloses()
    {
        // No battle is named as the source, and the window then offers Continue without Double.
        WindowsController.Show(WindowType.Reward, new WindowRewardParameters([new SoftCurrency(5)]));
        Loop.Run(0.1f);
        Assert.Equal((false, true), (Top.Find("Double")!.Active, Top.Find("Continue")!.Active));
        Press(Key.Enter);
        Assert.False(WindowsController.IsOpenAny);
    }

    [Fact]
    public void TheRoadFillsToTheNewLevelShowsItAndGoesOn()
    {
        string levels = "";
        // A named function, so that the same handler can be taken off the static event again.
        // Levels are joined as text: a second announcement of level 2 would give "22".
        void RecordChange(int level) => levels += level;
        WindowLevelProgression.OnLevelUp += RecordChange;
        WindowsController.Show(
            WindowType.Reward,
            new WindowRewardParameters(WindowRewardParameters.Source.Battle, false, 100, [new SoftCurrency(5)])
        );
        Loop.Run(0.1f);
        // No frame passes between the two calls, so the second comes before the first has had time
        // to play out.
        WindowsController.ActiveWindow!.BackBehaviour();
        WindowsController.ActiveWindow.BackBehaviour(); // somebody in a hurry gets no second road
        Loop.Run(0.1f);
        WindowLevelProgression.OnLevelUp -= RecordChange;
        // The text still shows the start of the road, 400 - 100 = 300, though level 2 has been
        // announced already.
        Assert.Equal(
            (WindowType.LevelProgression, "2", "300"),
            (WindowsController.ActiveWindow!.Type, levels, Text("ProgressText"))
        );

        Node panel = Top.Find("LevelUp")!;
        Button goOn = Top.Find("Continue")!.Get<Button>()!;
        Loop.Run(1.1f); // the new part blinks twice, then half a level a second
        Assert.Equal((false, false), (panel.Active, goOn.Interactable));
        Loop.Run(0.4f);
        // The text stands at 350 while the level panel is up, and Continue is checked again only
        // once Back has closed the panel and the rest up to 400 has filled.
        Assert.Equal((true, "350", "2"), (panel.Active, Text("ProgressText"), Text("LevelNumber")));
        Press(Key.Back);
        Loop.Run(1.3f);
        Assert.Equal((false, true, "400"), (panel.Active, goOn.Interactable, Text("ProgressText")));
    }

    [Fact]
    public void EachLevelThatABattleCrossesIsAnnounced()
    {
        GameParams.Level.Value = 3;
        // The whole experience is passed as the gain, so the road starts at 0 and crosses levels 2
        // and 3. The level is set first because GetCurrentLevelModel takes no argument to tell it
        // which one is meant.
        GameParams.Exp.Value = DB.ProgressLevels.GetCurrentLevelModel().Experience;
        WindowsController.Show(WindowType.LevelProgression, new WindowLevelProgressionParameters(GameParams.Exp.Value));
        Loop.Run(0.1f);
        foreach (string level in (string[])["2", "3"])
        {
            // Waits for the panel instead of a fixed time, since the stretches of road between
            // levels need not be equally long; 5 is the limit.
            Wait.Until(() => Top.Find("LevelUp")!.Active, 5);
            Assert.Equal((level, false), (Text("LevelNumber"), Top.Find("Continue")!.Get<Button>()!.Interactable));
            Press(Key.Back);
        }
        // The experience is just what level 3 asks for, so no road is left after its panel and
        // Continue is free at once.
        Assert.True(Top.Find("Continue")!.Get<Button>()!.Interactable);
    }

    [Fact]
    public void ANewLevelLeadsToWhatItUnlocksAndOnToTheArsenalAndBack()
    {
        // The gain of 100 takes the user from 300 to 400 and so into level 2, which is why a
        // weapon unlocked at 2 is expected.
        var unlocked = DB.Weapons.AllItems.First(weapon => weapon.UnlockLevel == 2);
        WindowsController.Show(WindowType.LevelProgression, new WindowLevelProgressionParameters(100));
        Loop.Run(0.1f);
        Wait.Until(() => Top.Find("LevelUp")!.Active, 5);
        Top.Find("Unlocks")!.Get<Button>()!.Press();
        // No frame is run after the press, so the window of unlocks must be on top and filled in
        // by then.
        Assert.Equal(Texts.Get(unlocked.Prefab + "Title"), Text("WideName"));

        Top.Find("Shop")!.Get<Button>()!.Press();
        Loop.Run(0.5f);
        Assert.Equal(unlocked, Assert.IsType<WindowCustomizeWeapon>(WindowsController.ActiveWindow).SelectedItem!.Item);
        // The first Back leaves the arsenal and the second the unlocks; the level panel underneath
        // must have stayed open.
        Press(Key.Back);
        Loop.Run(0.5f);
        Press(Key.Back);
        Assert.True(Top.Find("LevelUp")!.Active);
    }

    [Fact]
    public void ANewArmourLeadsToTheArmours()
    {
        WindowsController.Show(
            WindowType.WindowUnlocks,
            new WindowUnlocksParameters([], [DB.Armors.AllItems[1]], [], [], [])
        );
        Loop.Run(0.1f);
        Top.Find("Shop")!.Get<Button>()!.Press();
        Loop.Run(0.5f);
        Assert.Equal(WindowType.CustomizeArmor, WindowsController.ActiveWindow!.Type);
    }

    [Fact]
    public void TheOptionsMarkTheSectionThatWasPressedOrScrolledTo()
    {
        WindowsController.Show(WindowType.Options, new ParametersOptions());
        Loop.Run(1);
        TabsScrolling page = Top.GetBelow<TabsScrolling>()!;
        // The marked tab is the one whose button is disabled. Single also fails when no tab or
        // more than one is marked.
        TabOptions Marked() => page.Tabs.Single(tab => !tab.Button.Enabled);
        // Hidden tabs are passed over. Going backwards ends on the first one shown, and the
        // scrolling below starts from there.
        foreach (TabOptions tab in page.Tabs.Where(tab => tab.Node.Active).Reverse())
        {
            page.SetPage(tab);
            Loop.Run(1);
            Assert.Equal(tab, Marked());
        }
        Scroll scroll = page.Get<Scroll>()!;
        TabOptions graphics = page.Tabs.Single(tab => tab.Category == CategoryOptions.Graphics);
        // The position is set directly, without SetPage, and 20 beyond the exact start of the
        // section, so the mark has to follow from where the page stands.
        scroll.Position = scroll.PositionOf(graphics.Rect) + new Vector2(0, 20); // as wheel and bar do
        Loop.Run(0.1f);
        Assert.Equal(graphics, Marked());
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void APanelMovedInTheEditorStandsThereInBattle(int width, int height)
    {
        Screen.Resize(width, height);
        WindowsController.Show(WindowType.EditControl);
        Loop.Run(0.5f);
        var editor = (ButtonsPositionController)WindowsController.ActiveWindow!;
        // The weapon panel must keep 24 from the right edge at both screen widths, so its place
        // has to come from that edge.
        Assert.Equal(Top.Rect!.Bounds.Max.X - 24, Top.Find("WeaponPanel")!.Rect!.Bounds.Max.X, 0.1f);

        Top.Find("Medkit")!.LocalPosition = new(-150, 200, 0);
        Top.Find("Medkit")!.Get<CharacterPrefabSystem.ButtonEvent>()!.OnClick();
        editor.SaveButtons();
        var hud = new Node("hud").Add<Rect>();
        // This is a fresh panel from the battle's own template, which the test never moves; the
        // place it takes can only come from what the editor saved.
        Node panel = Content.Load<Template>("UI/Battle/Consumables")!.Instantiate(hud.Node).Find("Medkit")!;
        hud.RebuildLayout();
        Vector3 inBattle = panel.LocalPosition;
        float size = panel.LocalScale.X;
        // Place and size were read above so that the saved layout and the screen can be put back
        // before the asserts, which may throw.
        editor.ResetPosition();
        Screen.Resize(1280, 720);
        Assert.Equal(0, Vector3.Distance(new(-150, 200, 0), inBattle), 0.1f);
        Assert.Equal(1.15f, size, 0.001f);
    }

    [Fact]
    public void TheEditorRefusesPlacesThatAreTaken()
    {
        WindowsController.Show(WindowType.EditControl);
        Loop.Run(0.5f);
        var editor = (ButtonsPositionController)WindowsController.ActiveWindow!;
        Rect medkit = Top.Find("Medkit")!.Rect!;
        // The starting places must be free, or the refusals checked below would prove nothing.
        foreach (string panel in new[] { "Ability", "Grenade", "Medkit", "WeaponPanel" })
            Assert.False(editor.IsButtonOverlap(Top.Find(panel)!.Rect!), $"{panel} begins on a taken place");
        foreach (string taken in new[] { "Grenade", "Health", "Dialog" })
        {
            medkit.ScreenPosition = Top.Find(taken)!.Rect!.ScreenPosition;
            Assert.True(editor.IsButtonOverlap(medkit), $"it may lie on {taken}");
        }
    }

    [Fact]
    public void TheBoardRanksAnewOnceForAllThatHappensInAMoment()
    {
        // Scores and leavers are mixed on purpose: "gone" has the highest score, 90, but must rank
        // last because he left, and the tie at 10 keeps "low" before "low too".
        BattleController.TeamMode = true;
        foreach (
            (string name, int score, bool left) in new[]
            {
                ("gone", 90, true),
                ("low", 10, false),
                ("high", 80, false),
                ("low too", 10, false),
            }
        )
            Players.AddPlayer(
                new()
                {
                    Id = -name.Length,
                    nickname = name,
                    score = score,
                    isLeave = left,
                }
            );
        WindowsController.Show(WindowType.Pause, new PauseParameters(0, 0));
        Assert.Equal("high, low, low too, gone", Ranking);

        // This player is "low", who must rise above the 80 of "high".
        Players.CurrentPlayers[1].score = 100;
        // Five rounds of 0.02 make 0.1 in all, too short for the board to change its order; the
        // 0.3 afterwards is enough.
        for (int kill = 0; kill < 5; kill++)
        {
            Events.OnBotDisconnected(null);
            Events.PlayerPropertiesChange([]);
            Loop.Run(0.02f);
        }
        Assert.Equal("high, low, low too, gone", Ranking);
        Loop.Run(0.3f);
        Assert.Equal("low, high, low too, gone", Ranking);
        Events.MatchCompleted();
        Assert.False(WindowsController.IsOpenAny);
    }

    /// <summary>
    /// Read from the rows as they stand in the window, so it tests the order on screen and not that
    /// of the player list.
    /// </summary>
    private static string Ranking =>
        string.Join(
            ", ",
            Top.GetAllBelow<UserScoreTemplate>().Select(row => row.Node.Find("Nickname")!.Get<Label>()!.Text)
        );

    [Fact]
    public void TheOptionsNameTheKeysInThePlayersLanguage()
    {
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Keys));
        Loop.Run(0.1f);
        // Joins the labels of one hint, keys first and action last, as in "W A S D Walk". Being a
        // function, it reads the labels again after the language has changed.
        List<string> Lines() =>
            [
                .. Top.GetAllBelow<KeyHint>()
                    .Select(hint => string.Join(" ", hint.Node.GetAllBelow<Label>().Select(label => label.Text))),
            ];
        Assert.Contains("W A S D Walk", Lines());
        Assert.Contains("1 2 Change weapon", Lines());
        Texts.Language = "Russian";
        Loop.Run(0.1f);
        Assert.Contains("Пробел Прыгнуть", Lines());
    }

    [Fact]
    public void OptionsHoldWhenTheirWindowCloses()
    {
        OptionController options = OptionController.Instance!;
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));
        Loop.Run(0.1f);
        // 0.05 is less than the option takes; 0.1 is what arrives in the end.
        Top.Find("Sense")!.Get<Slider>()!.Value = 0.05f;
        OptionSwitcher fire = Top.Find("AutoFire")!.Get<OptionSwitcher>()!;
        fire.OnRightPress();
        Assert.Equal("On", fire.Node.Find("Value")!.Get<Label>()!.Text);
        Top.Find("Languages")!.Children[^1].Get<Button>()!.Press();
        // The language takes effect and is stored at once, and the switcher already on screen is
        // translated with it.
        Assert.Equal(
            ("Вкл.", "Russian"),
            (fire.Node.Find("Value")!.Get<Label>()!.Text, Preferences.Plain.GetText("Language", ""))
        );
        // The switcher shows "On", yet the controller keeps the old value until Back closes the
        // window.
        Assert.False(options.AutoShooting);
        Press(Key.Back);
        Assert.Equal((0.1f, true), (options.Sensitivity, options.AutoShooting));
        Assert.Equal(0.1f, Preferences.Protected.GetFloat("Sensitivity"));
        // Preferences outlive the window, so the test deletes the keys it caused to be written.
        foreach (string key in new[] { "Sensitivity", "AutoFire" })
            Preferences.Protected.Delete(key);
        Preferences.Plain.Delete("Language");
    }
}
