/*
 * Drives the static WindowsController with small made-up templates and compares the visible
 * windows, the close events and the fader's state with literal values. The constructor writes the
 * settings and templates first, then instantiates the Windows template that needs them. A test
 * shows or closes windows, lets time pass with Loop.Run where a change takes time, and reads
 * Visible. Closed gathers the close events in _heard, which starts empty for each test because
 * xUnit builds a new instance every time.
 */
using Xunit;

/// <summary>Tests the window manager with a few plain windows.</summary>
public sealed class WindowsTests : IDisposable
{
    private readonly OwnContent _content = new();
    private readonly Group _fader;
    /// <summary>
    /// Each closing appends the type and " closed " with a trailing space, so one string proves
    /// both the order and the number of closings.
    /// </summary>
    private string _heard = "";

    public WindowsTests()
    {
        // The attributes carry the tests: GroupInvite and SearchBattle share LayerGroup 3, so one
        // replaces the other, while Question is a popup without a group and can stay open beside
        // them. Lobby is the base window that remains after CloseAll.
        _content.Write(
            "UI/Windows/Settings/AllWindowsSettings",
            """
            <AllWindowsSettings><Settings>
              <SingleWindowSettings WindowType="Lobby" Prefab="Lobby" OnlySingle="true" IsBase="true"/>
              <SingleWindowSettings WindowType="TeamBattle" Prefab="Team" OnlySingle="true"/>
              <SingleWindowSettings WindowType="GroupInvite" Prefab="Invite" OnlySingle="true" Popup="true" LayerGroup="3"/>
              <SingleWindowSettings WindowType="SearchBattle" Prefab="Search" OnlySingle="true" Popup="true" LayerGroup="3"/>
              <SingleWindowSettings WindowType="Question" Prefab="Question" Popup="true"/>
            </Settings></AllWindowsSettings>
            """
        );
        _content.Write("Lobby", "<WindowLobby><Canvas/></WindowLobby>");
        _content.Write("Team", "<WindowTeamBattle><Canvas/></WindowTeamBattle>");
        _content.Write("Invite", "<WindowGroupInvite><Canvas/></WindowGroupInvite>");
        _content.Write("Search", "<WindowSearchBattle><Canvas/></WindowSearchBattle>");
        // Ok and Yes share OnYesClick. Yes and No sit together under Both, so a plain message can
        // hide the pair by one node.
        _content.Write(
            "Question",
            """
            <WindowQuestion _title="@Title" _message="@Message" _yesText="@Yes" _noText="@No" _okButton="@Ok" _questionButtons="@Both">
              <Canvas/> <Label Name="Title"/> <Label Name="Message"/> <Button Name="Ok" Click="OnYesClick"/>
              <Rect Name="Both"><Button Name="Yes" Text="Y" Click="OnYesClick"/> <Button Name="No" Text="N" Click="OnNoClick"/></Rect>
            </WindowQuestion>
            """
        );
        // The single node Any serves for several header references at once, as no test looks at
        // the header. The fader starts clear and not blocking, the state to which it must return
        // after a change.
        _content.Write(
            "Windows",
            """
            <Rect Name="Windows">
              <WindowsController _container="@Windows" _fader="@Fader"/> <WindowsContainerWithHeader _content="@Content" _header="@Header"/>
              <Rect Name="Content"/>
              <Rect Name="Header"><WindowsHeader _marker="@Marker" _blocker="@Any" _backButton="@Any" _currency="@Any" _tabsObject="@Any"/><Rect Name="Marker"/><Rect Name="Any"/></Rect>
              <Rect Name="Fader"><Group Alpha="0" Blocks="false"/><WindowsFader _canvasGroup="@Fader"/></Rect>
            </Rect>
            """
        );
        Node windows = Content.Load<Template>("Windows")!.Instantiate();
        _fader = windows.Find("Fader")!.Get<Group>()!;
        Events.OnWindowClose += Closed;
    }

    public void Dispose()
    {
        // The event is static, so a handler left on it would keep this instance alive and still be
        // called in later tests.
        Events.OnWindowClose -= Closed;
        _content.Dispose();
    }

    private void Closed(WindowBase window) => _heard += $"{window.Type} closed ";

    /// <summary>
    /// Names are sorted by alphabet and not by layer: Question opened before GroupInvite still
    /// reads "GroupInvite Question". A window that exists but has its canvas disabled is left out,
    /// and no visible window gives "".
    /// </summary>
    private static string Visible =>
        string.Join(
            ' ',
            Node.FindAll<WindowBase>().Where(w => w.Canvas.Enabled).Select(w => w.Type.ToString()).Order()
        );

    private static void Open(params WindowType[] types)
    {
        foreach (WindowType type in types)
        {
            // A full window is still unseen after 0.02 s and shows by 0.12 s, so 0.3 s after each
            // Show is enough for it to appear.
            WindowsController.Show(type);
            Loop.Run(0.3f);
        }
    }

    /// <summary>
    /// Takes the actual value first and swaps the two for Assert.Equal. Both sides arrive boxed, so
    /// tuples need the same element types, which is why an alpha is compared with 0f.
    /// </summary>
    private static void Expect(object actual, object expected) => Assert.Equal(expected, actual);

    [Fact]
    public void APopupLeavesTheWindowBelowItAndTheFullOneInSight()
    {
        Open(WindowType.Lobby, WindowType.TeamBattle);
        Expect(Visible, "TeamBattle");
        Open(WindowType.Question);
        Expect(Visible, "Question TeamBattle");
        Open(WindowType.GroupInvite);
        Expect(Visible, "GroupInvite Question TeamBattle");
        // Lobby was hidden by TeamBattle. CloseAll spares it as the base window and shows it again
        // at once, with no frame in between.
        WindowsController.CloseAll();
        Expect((Visible, WindowsController.IsActiveLobbyWindow), ("Lobby", true));
    }

    [Fact]
    public void AFullWindowChangesInTheDark()
    {
        WindowsController.Show(WindowType.TeamBattle);
        // At 0.02 s the fader blocks and no window is visible; by 0.12 s the new window stands and
        // the blocking has ended. The alpha is read only 0.3 s later, when the fade is over.
        Loop.Run(0.02f);
        Expect((Visible, _fader.Blocks), ("", true));
        Loop.Run(0.1f);
        Expect((Visible, _fader.Blocks), ("TeamBattle", false));
        Loop.Run(0.3f);
        Expect(_fader.Alpha, 0f);
    }

    [Fact]
    public void ClosingAndShowingInOneGoHappensInOrderAndGetsLightAgain()
    {
        Open(WindowType.TeamBattle);
        // Both requests come before any frame runs. The single close event proves that the closing
        // was not dropped, and the clear fader that the second change did not leave the screen
        // dark.
        WindowsController.Close(WindowType.TeamBattle);
        WindowsController.Show(WindowType.TeamBattle);
        Loop.Run(0.5f);
        Expect((Visible, _heard, _fader.Alpha, _fader.Blocks), ("TeamBattle", "TeamBattle closed ", 0f, false));
    }

    [Fact]
    public void WindowsOfOneGroupTakeEachOthersPlace()
    {
        Open(WindowType.TeamBattle, WindowType.GroupInvite, WindowType.SearchBattle);
        // GroupInvite gave way to SearchBattle without a close event, and closing SearchBattle
        // below does not bring it back.
        Expect((Visible, _heard), ("SearchBattle TeamBattle", ""));
        WindowsController.Close(WindowType.SearchBattle);
        Expect(Visible, "TeamBattle");
    }

    [Fact]
    public void WrongParametersLeaveNoTrace()
    {
        Open(WindowType.Lobby);
        // Show has to cope with the unfit parameter itself, since an exception would end the test
        // here. The window must be neither visible nor counted as opened.
        WindowsController.Show(WindowType.GroupInvite, 5);
        Expect((Visible, WindowsController.IsWindowOpened(WindowType.GroupInvite)), ("Lobby", false));
    }

    [Fact]
    public void AQuestionIsAnsweredOnce()
    {
        // Every way out except Yes counts as a No. A callback that ran twice would give "no no "
        // and fail the comparison, and each round must end with no window so that the next starts
        // alike.
        foreach (
            (Action answer, string expected) in new (Action, string)[]
            {
                (() => Press("Yes"), "yes "),
                (() => Press("No"), "no "),
                (() => Back(), "no "),
                (WindowsController.CloseAll, "no "),
                (() => WindowsController.Close(WindowType.Question), "no "),
            }
        )
        {
            string answers = "";
            WindowQuestion.ShowQuestion("Leave the battle?", "Exit", () => answers += "yes ", () => answers += "no ");
            answer();
            Loop.Run(0.1f);
            Expect((answers, Visible), (expected, ""));
        }
    }

    /// <summary>
    /// Searches the active window alone, so a question must already be on top; with no active
    /// window or no such button the call throws.
    /// </summary>
    private static void Press(string button) =>
        WindowsController.ActiveWindow!.Node.Find(button)!.Get<Button>()!.Press();

    /// <summary>
    /// Runs frames both after the press and after the release, so that a second Back in the same
    /// test counts as a new press.
    /// </summary>
    private static void Back()
    {
        Keys.Press(Key.Back);
        Loop.Run(0.04f);
        Keys.Release(Key.Back);
        Loop.Run(0.04f);
    }

    [Fact]
    public void ABackKeyPressedWhileTheSceneLoadedClosesNothing()
    {
        Keys.Press(Key.Back);
        Loop.Run(0.04f);
        // The key stays down while the old controller goes and a new one comes. Its release must
        // not close the question, but the full press and release in Back must.
        Node.FindAll<WindowsController>().Single().Node.Destroy();
        Content.Load<Template>("Windows")!.Instantiate();
        Open(WindowType.Question);
        Keys.Release(Key.Back);
        Loop.Run(0.04f);
        Expect(Visible, "Question");
        Back();
        Expect(Visible, "");
    }

    [Fact]
    public void AQuestionFromAYesStaysOpen()
    {
        string answers = "";
        WindowQuestion.ShowQuestion(
            "",
            "",
            () => WindowQuestion.ShowQuestion("Sure?", "", () => answers += "sure ", () => answers += "not sure ")
        );
        // The callback opens the second question while the first is still being answered. Closing
        // the first must not take the new one with it, so the next Press finds the second
        // question's Yes.
        Press("Yes");
        Expect((answers, Visible), ("", "Question"));
        Press("Yes");
        Expect((answers, Visible), ("sure ", ""));
    }

    [Fact]
    public void OwnButtonTextsLastForOneQuestion()
    {
        WindowQuestion.ShowQuestion("", "", yesText: "Fight", noText: "Flee");
        Node window = WindowsController.ActiveWindow!.Node;
        Expect((window.Find("Yes")!.Get<Button>()!.Text, window.Find("Ok")!.Active), ("Fight", false));
        // Fills the same window again without own button texts, so a leftover "Fight" would show.
        // IsMessage swaps the Yes and No pair for the single Ok.
        window.Get<WindowQuestion>()!.ShowWithParameters(new("", "", "", "", null, null, IsMessage: true));
        Expect(
            (
                window.Find("Yes")!.Get<Button>()!.Text == "Fight",
                window.Find("Ok")!.Active,
                window.Find("Both")!.Active
            ),
            (false, true, false)
        );
    }

    [Fact]
    public void TheWayBackFromTheLobbyAsksFirst()
    {
        Open(WindowType.Lobby);
        Back();
        Expect(Visible, "Lobby Question");
        // The second Back answers the question with No: it closes, the lobby stays and the
        // application does not quit.
        Back();
        Expect((Visible, App.IsQuitting), ("Lobby", false));
    }
}
