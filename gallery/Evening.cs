/*
 * Drives the game from outside like a player and judges it by what is on the screen and in its
 * state. Begin prepares the folder, the data and the local services, loads the first scene and
 * awaits one script; a script is a row of steps, and the steps are built on Press, Clicks, Picture
 * and finally Expect, which polls until a condition holds. A step that fails throws, and Begin
 * turns that into a report, a picture and an exit code of 1. Only SayGoodNight sets the code to 0,
 * so every script has to end with it. The second start needs the folder that the first one left.
 */
using System.Net;
using System.Net.Sockets;

/// <summary>
/// Plays a new player's first session with mouse and keyboard: questions, a battle, a quest, purchases, a case, an
/// advert, another battle and a survival wave. A second start checks that all was saved. Each step saves a screenshot
/// in the folder. No step may rely on luck or on a quick machine: it waits for a state, on the game's own clock.
/// </summary>
internal sealed partial class Evening(string folder)
{
    /// <summary>
    /// In bytes: a picture file that isn't larger than this counts as empty and is taken again.
    /// </summary>
    private const int EmptyPicture = 20_000;
    /// <summary>
    /// The longest that a step waits, in seconds of Clock.RealTime.
    /// </summary>
    private const float Patience = 120;
    /// <summary>
    /// Holds the first error that the game logs. Expect looks at it in each round, so an error
    /// stops the evening at the step in which it came up.
    /// </summary>
    private static string? _firstError;
    private int _pictures;

    public static void Begin(string folder, bool isFirst) =>
        Begin(folder, isFirst, player => isFirst ? player.FirstEvening() : player.NextMorning());

    /// <summary>After the first battle, starts each of the modes by its card and plays it to its reward.</summary>
    public static void TryModes(string folder, BattleModeType[] modes) =>
        Begin(folder, isFirst: true, player => player.EveningOfModes(modes));

    /// <summary>
    /// The caller can't await this, so failures of the script are caught here and end the game.
    /// </summary>
    private static async void Begin(string folder, bool isFirst, Func<Evening, Task> script)
    {
        // Failure is assumed from the start, so a game that ends early for whatever reason doesn't
        // pass.
        Environment.ExitCode = 1;
        folder = Path.GetFullPath(folder);
        App.DataFolder = Path.Combine(folder, "player");
        string address = Path.Combine(folder, "services.txt");
        if (isFirst)
        {
            // A first evening needs a player without a past, so what an earlier run left is
            // deleted. The second start skips this, as it is there to read that data.
            if (Directory.Exists(App.DataFolder))
                Directory.Delete(App.DataFolder, recursive: true);
            Directory.CreateDirectory(folder);
            File.WriteAllText(address, FreeAddress());
        }
        // Both starts read the address from the file, so the second one finds the services under
        // the same address as the first.
        Connection.CONFIG_SERVER_URL = File.ReadAllText(address);
        // Keeps the first error only: lines of other levels assign null to what is still null, and
        // once a line is held, later ones are ignored.
        Log.Written += (level, line) => _firstError ??= level == LogLevel.Error ? line : null;
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        var player = new Evening(folder);
        try
        {
            Scenes.Load("Startup");
            await script(player);
        }
        catch (Exception failure)
        {
            string picture = Path.Combine(folder, "failed.png");
            Console.WriteLine($"FAILED in {Scenes.Active}, window {WindowsController.ActiveWindow?.Type}, {picture}");
            Console.WriteLine($"FAILED: {Reason(failure).ReplaceLineEndings(" | ")}");
            Screen.TakePicture(picture);
            // Leaves time for the picture to be written before the game quits.
            await Tasks.Seconds(2);
            App.Quit();
        }
    }

    /// <summary>A missed step speaks for itself; anything else needs its place in the code.</summary>
    private static string Reason(Exception failure) =>
        failure is InvalidOperationException ? failure.Message : failure.ToString();

    private static string FreeAddress()
    {
        // Port 0 lets the system choose a free one. The listener is closed on return, which frees
        // the port for the services that start on it shortly after.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
    }

    private async Task FirstBattle()
    {
        await Expect(() => Find("label_continue") is not null, "the questions of the first start");
        await Picture("rules");
        await Press("label_continue");
        await Press("ad_consent_no");
        await Expect(() => Find("intro_skip") is not null, "the story");
        // Has to come before the story is skipped, because the battle that follows is dealt from
        // these tables.
        TakeLuckOutOfBattles();
        await Tasks.Seconds(2);
        await Picture("story");
        await Press("intro_skip");
        // Without a screen the page with the keys isn't awaited, and the battle is expected
        // straight away.
        if (!App.IsHeadless)
        {
            await Expect(() => LoadingMenu.IsPlayerReading, "the keys");
            await Picture("keys");
            await Press("0090");
        }
        await Fight("first");
        await Lobby();
    }

    private async Task EveningOfModes(BattleModeType[] modes)
    {
        await FirstBattle();
        foreach (BattleModeType type in modes)
        {
            await ChoosesMode(type);
            await Fight($"{type}");
            // Read after the battle, to show that the card led to its own mode and not to another.
            if (BattleController.CurrentMode != type)
                throw new InvalidOperationException($"the card of {type} starts {BattleController.CurrentMode}");
            await Lobby();
        }
        await SayGoodNight();
    }

    private async Task ChoosesMode(BattleModeType type)
    {
        BattleMode mode = DB.BattleModes.GetItem((short)type)!;
        // Unlocks the mode for a beginner, so its card can be pressed at any level.
        mode.UnlockLevel = 1;
        await Press("mode_random_title");
        if (!mode.IsCommandMode)
            await Press("mode_tab_solo");
        await Picture($"{type}-card");
        await Press(mode.TitleLocalizationKey);
    }

    private async Task FirstEvening()
    {
        const int reported = 9;
        await FirstBattle();
        await ComesBackFromBattles(reported);
        await Lobby();
        await TakesTheFirstQuestsReward();
        await BuysAWeapon();
        await UpgradesAndFitsIt();
        await Lobby();
        await BuysAPack();
        await BuysAndOpensACase();
        await TakesAnAdvertsCash();
        await Lobby();
        await Press("label_to_battle");
        await Fight("second", CarriesTheFittedWeapon, UsesHisAbility);
        await Lobby();
        await SurvivesAWave();
        // Nine were reported and three played, the first, the second and the survival run, so 12
        // are expected.
        if (Statistics.TotalBattlesPlayed != reported + 3)
            throw new InvalidOperationException($"{Statistics.TotalBattlesPlayed} battles are counted");
        File.WriteAllText(Path.Combine(folder, "things.txt"), Things());
        await SayGoodNight();
    }

    private async Task NextMorning()
    {
        // Numbers from 51 on, because both starts save into one folder and the first evening's
        // pictures begin at 01.
        _pictures = 50;
        await Press("label_understood"); // the hint that he can sign in
        await Lobby();
        string before = File.ReadAllText(Path.Combine(folder, "things.txt"));
        // The two states are compared as text, so any difference in a value or in the order of a
        // list counts.
        if (Things() != before)
            throw new InvalidOperationException($"he had {before} and finds {Things()}");
        await SayGoodNight();
    }

    /// <summary>
    /// The lists are sorted, since the same things in another order would otherwise look like a
    /// loss. Both starts must use this same form for the comparison to work.
    /// </summary>
    private static string Things() =>
        Json.Write(
            new
            {
                Name = GameParams.Name.Value,
                Battles = Statistics.TotalBattlesPlayed,
                Level = GameParams.Level.Value,
                Exp = GameParams.Exp.Value,
                Soft = GameParams.SoftCurrency.Value,
                Hard = GameParams.HardCurrency.Value,
                Points = GameParams.MatchMakingPoints.Value,
                Weapons = DB.Weapons.UserItems.Select(row => (row.WeaponId, row.Level).ToString()).Order(),
                Primary = Equipments.Weapons.Primary.GetModel()!.Name,
                Mounted = DB.Devices.GetEquippedDevices(Wren).Select(device => device.Name).Order(),
                Armor = Equipments.Armor.GetModel()?.Name,
                Character = Equipments.Character.GetModel()!.Name,
                Grenades = GrenadesHeld,
            }
        );

    private static bool IsLobbyShown =>
        Scenes.Active == "MainMenu" && WindowsController.IsActiveLobbyWindow && !LoadingMenu.IsActive;

    private static bool IsLobbyFree => IsLobbyShown && !WindowsController.IsChanging && Overlay.Top is null;

    /// <summary>Leaves whatever pops up over the lobby, until nothing more comes.</summary>
    private async Task Lobby()
    {
        await Expect(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive, "the menu");
        await Expect(
            async () =>
            {
                // The lobby counts as reached when it stays free for a whole second, as pop-ups
                // may follow one another with a gap.
                if (!await Comes(() => !IsLobbyFree, seconds: 1))
                    return true;
                // Something is in the way, but perhaps only a window that is just closing. Escape
                // is pressed only if the lobby doesn't come free within another second, because in
                // a free lobby it would ask whether to quit.
                if (!await Comes(() => IsLobbyFree, seconds: 1))
                    await Hand.Press("Escape");
                return false;
            },
            "the lobby"
        );
        await Picture("lobby");
    }

    private async Task SayGoodNight()
    {
        await Repeat(() => Hand.Press("Escape"), () => Find("label_yes") is not null, "the question whether to go");
        await Picture("good-night");
        // Set before the press, because the game may end before any later line runs. If it is
        // still there after 20 seconds, the code goes back to 1 and the exception reaches Begin.
        Environment.ExitCode = 0;
        Console.WriteLine("PASSED");
        await Press("label_yes");
        await Tasks.Seconds(20);
        Environment.ExitCode = 1;
        throw new InvalidOperationException("the game doesn't end");
    }

    // ---- what he sees and does

    /// <summary>What shows this text, if nothing covers it.</summary>
    private static Rect? Find(string key)
    {
        string text = Texts.Get(key);
        static bool IsSameBranch(Rect a, Rect b) => a == b || a.Node.IsBelow(b.Node) || b.Node.IsBelow(a.Node);
        // The topmost thing at the spot may be the text itself, the button around it or something
        // inside it. All of these lie on one branch; a window that covers the text lies on
        // another.
        bool Reachable(Rect rect) => UiSystem.At(Hand.At(rect)) is { } top && IsSameBranch(top, rect);
        // Buttons go first, so a text that stands both on a button and in a label leads to the one
        // that can be pressed.
        return Node.FindAll<Button>().Find(button => button.Text == text && button.Interactable && Reachable(button))
                as Rect
            ?? Node.FindAll<Label>().Find(label => label.Text == text && Reachable(label));
    }

    /// <summary>
    /// Stricter than Find: the button itself must be on top at that spot, not merely something on
    /// its branch.
    /// </summary>
    private static Button? FindNamed(string name) =>
        Node.FindAll<Button>()
            .Find(button => button.Node.Name == name && button.Interactable && UiSystem.At(Hand.At(button)) == button);

    private static Task Press(string key) => Expect(() => Clicks(() => Find(key)), $"\"{Texts.Get(key)}\"");

    private static Task PressNamed(string name) => Expect(() => Clicks(() => FindNamed(name)), $"the button {name}");

    /// <summary>False if it isn't there, still moves, or was covered before the click reached it.</summary>
    private static async Task<bool> Clicks(Func<Rect?> find)
    {
        if (WindowsController.IsChanging || find() is not { } target)
            return false;
        Vector2 place = Hand.At(target);
        await Tasks.Frames(2);
        // Two frames later it must be the same target within 2 pixels, otherwise the click could
        // land beside something that still moves.
        if (find() != target || Vector2.Distance(Hand.At(target), place) > 2)
            return false;
        // A label is often part of a button, which then has to hear the click. If there is no
        // button above it, nobody can confirm the click and it counts as heard.
        Button? button = target as Button ?? target.Node.GetAbove<Button>();
        bool isHeard = button is null;
        void Hear() => isHeard = true;

        button?.Click += Hear;
        await Hand.Click(place);
        await Comes(() => isHeard, seconds: 1);
        // Taken off again, so that repeated tries don't leave handlers behind on the button.
        button?.Click -= Hear;
        return isHeard;
    }

    /// <summary>Tries again while nothing comes of it, as a player does whose hands were busy.</summary>
    private static Task Repeat(Func<Task> attempt, Func<bool> isDone, string what) =>
        Expect(
            async () =>
            {
                await attempt();
                return await Comes(isDone, seconds: 3);
            },
            what
        );

    private static async Task<bool> Comes(Func<bool> condition, float seconds)
    {
        // The condition is checked before the time, so one that already holds succeeds at once,
        // and one that comes true in the last frame still counts. The time is Clock.RealTime, not
        // the Clock.Time of the battle.
        for (double end = Clock.RealTime + seconds; !condition(); await Tasks.NextFrame())
            if (Clock.RealTime > end)
                return false;
        return true;
    }

    private static Task Expect(Func<bool> condition, string what) => Expect(() => Task.FromResult(condition()), what);

    private static async Task Expect(Func<Task<bool>> condition, string what)
    {
        // The limit is looked at only between two checks. A condition that itself waits, such as a
        // whole round of hunting, is finished first and may go past the 120 seconds.
        for (double end = Clock.RealTime + Patience; !await condition(); await Tasks.NextFrame())
        {
            RequireNoError(what);
            if (Clock.RealTime > end)
                throw new InvalidOperationException($"{what}: that doesn't come");
        }
        // Checked after success too, so a step doesn't pass if the game logged an error on the
        // way.
        RequireNoError(what);
        Console.WriteLine($"ok: {what}");
    }

    private static void RequireNoError(string step)
    {
        if (_firstError is not null)
            throw new InvalidOperationException($"{step}: the game has logged an error: {_firstError}");
    }

    /// <summary>A fade or a bare wall makes an empty picture too, so he looks again.</summary>
    private async Task Picture(string name)
    {
        // The number is taken once per call, so further tries overwrite the same file and the
        // numbers follow the order of the steps.
        string path = Path.Combine(folder, $"{++_pictures:00}-{name}.png");
        await Expect(
            async () =>
            {
                // The old file must go first, or its existence would pass for the new picture,
                // which may be written some frames later.
                File.Delete(path);
                Screen.TakePicture(path);
                return await Comes(() => File.Exists(path), Patience) && new FileInfo(path).Length > EmptyPicture;
            },
            $"the picture \"{name}\""
        );
    }
}
