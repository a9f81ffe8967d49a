/*
 * Loads the real MainMenu scene for a filled user and checks the money counters, mode locks,
 * friends tabs, pop-ups and the turning figure. The constructor returns only when the lobby window
 * is active and has had half a second more, so tests start from a settled menu. They change game
 * values or send input, step the loop and read the nodes by name. Dispose destroys the roots that
 * are not persistent, and tests that alter shared catalog or settings values restore them
 * themselves.
 */
using Tests.Data;
using Xunit;

/// <summary>Tests the shipped menu with a player of level 4.</summary>
public sealed class LobbyTests : IDisposable
{
    public LobbyTests()
    {
        Tasks.Enter();
        GameData.Fill(
            new User
            {
                Name = "Wren",
                Level = 4,
                SoftCurrencyCount = 100,
                HardCurrencyCount = 500,
            }
        );
        Scenes.Load("MainMenu");
        Assert.True(Loop.RunUntil(() => WindowsController.IsActiveLobbyWindow, 20));
        Loop.Run(0.5f);
    }

    public void Dispose()
    {
        // Copied first, because destroying a root changes the collection being walked.
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.Destroy();
        Loop.Frame(0);
    }

    private static Node Named(string name) =>
        Node.Roots.Select(root => root.Find(name)).First(found => found is not null)!;

    private static string Text(string label) => Named(label).Get<Label>()!.Text;

    [Fact]
    public void MoneyOfOneMomentComesAsOneAmountAndIsCountedToItsEnd()
    {
        // No frame runs between these, so the three changes must show as one: 180 - 100 = +80.
        GameParams.SoftCurrency.Value = 150;
        GameParams.SoftCurrency.Value = 170;
        GameParams.SoftCurrency.Value = 180;
        GameParams.HardCurrency.Value = 250;
        var seen = new List<string>();
        // 200 frames of 0.02 give the counter 4 seconds; seen keeps a text only when it differs
        // from the one before.
        for (int i = 0; i < 200; i++)
        {
            Loop.Frame(0.02f);
            if (seen.LastOrDefault() != Text("HardValue"))
                seen.Add(Text("HardValue"));
        }
        Assert.Equal(("+80", "180", "-250"), (Text("SoftChange"), Text("SoftValue"), Text("HardChange")));
        Assert.Equal(["500", "488", "476"], seen[..3]);
        // The count goes down by 12 a step, and the last one goes from 272 straight to 250, so it
        // ends on the exact amount.
        Assert.Equal(["284", "272", "250"], seen[^3..]);
    }

    [Fact]
    public void AModeOpensWithItsLevelOrForADeveloper()
    {
        BattleMode mode = DB.BattleModes.GetItem((short)BattleModeType.TeamClassic)!;
        // The mode and the settings are shared with other tests, hence the copies here and the
        // finally below.
        byte level = mode.UnlockLevel;
        byte role = Dal.Settings.Role;
        try
        {
            // One level above the user's 4, so this mode must be locked.
            mode.UnlockLevel = 5;
            WindowsController.Show(WindowType.GameModeSelect);
            Loop.Run(0.3f);
            List<LockMode> ways = WindowsController.ActiveWindow!.Node.GetAllBelow<LockMode>();
            bool[] Open() => [.. ways.Select(way => way.Get<Button>()!.Interactable)];
            // the three buttons, then the team modes' cards
            Assert.Equal([false, true, true, false], Open()[..4]);
            Assert.False(Open()[^1]);
            Assert.True(ShopModels.Character.Node.Active); // a pop-up leaves the room as it is
            Dal.Settings.Role = 1;
            CheatWindow.NoRoomFilter.Value = true;
            // No frame is run after the filter changes, so the buttons must answer to it at once.
            Assert.All(Open(), Assert.True);
        }
        finally
        {
            mode.UnlockLevel = level;
            CheatWindow.NoRoomFilter.Value = false;
            Dal.Settings.Role = role;
        }
    }

    [Fact]
    public void TheFriendsWindowOpensOnTheTabAskedForAndOnTheFriendsTheNextTime()
    {
        string OpenPanel()
        {
            Loop.Run(1);
            Node window = WindowsController.ActiveWindow!.Node;
            // Single also proves that the other two panels are closed.
            return ((string[])["Friends", "Invites", "Find"]).Single(panel => window.Find(panel)!.Active);
        }
        WindowsController.Show(WindowType.Friends, new ParametersFriends(CategoryFriends.Invites));
        Assert.Equal("Invites", OpenPanel());
        WindowsController.CloseAll();
        // Opened without parameters, the window must not remember the tab of last time.
        WindowsController.Show(WindowType.Friends);
        Assert.Equal("Friends", OpenPanel());
    }

    /// <summary>A window that is still fading in is not active yet, and the lobby seems free.</summary>
    [Fact]
    public void NothingPopsUpOverAWindowThatIsJustOpening()
    {
        UserData.PlayerProfile.TotalBattlesCount = 1;
        Scenes.Load("MainMenu");
        // The condition also held in the lobby loaded by the constructor, so a frame goes by
        // before it is asked again.
        Loop.Frame(0.02f);
        Assert.True(Loop.RunUntil(() => WindowsController.IsActiveLobbyWindow, 20));
        // Opens and closes a window over and over for 2 seconds, so that the lobby seems free for
        // moments only; the contracts may not use such a gap.
        for (int frame = 0; frame < 100; frame++)
        {
            if (WindowsController.ActiveWindow!.Type == WindowType.Customize)
                WindowsController.CloseAll();
            if (WindowsController.IsActiveLobbyWindow && !WindowsController.IsChanging)
                WindowsController.Show(WindowType.Customize);
            Loop.Frame(0.02f);
            Assert.False(WindowsController.IsWindowOpened(WindowType.Contracts));
        }
        Loop.Run(1);
        WindowsController.CloseAll();
        Loop.Run(1);
        // Once the lobby has really been free for a second, the contracts that were held back do
        // come.
        Assert.Equal(WindowType.Contracts, WindowsController.ActiveWindow!.Type);
    }

    [Fact]
    public void TheFigureTurnsWithTheMouseAndStaysSo()
    {
        Node table = Named("Table");
        // Brings a negative angle into 0 to 360 before rounding: -184 becomes 176.
        float Yaw() => MathF.Round((table.LocalEuler.Y + 360) % 360);
        void Do(Action input)
        {
            input();
            Loop.Frame(0.02f);
            Loop.Frame(0.02f);
        }
        // Puts the pointer in a known place before the press, so the drag covers 100 to the right.
        Do(() => Keys.MoveTo(new(600, 400)));
        Do(() => Keys.PressMouse());
        Do(() => Keys.MoveTo(new(650, 400)));
        Do(() => Keys.MoveTo(new(700, 380)));
        Assert.Equal(176, Yaw());
        Do(() => Keys.ReleaseMouse());
        // With the button released, even a move of 500 may not turn the table.
        Do(() => Keys.MoveTo(new(200, 400)));
        Assert.Equal(176, Yaw());
    }
}
