using System.Net;
using System.Net.Sockets;

/// <summary>
/// Plays a new player's first session with mouse and keyboard: questions, a battle, its reward, the lobby and another
/// battle. A second start checks that all was saved. Each step saves a screenshot in the folder.
/// </summary>
internal sealed partial class Evening(string folder)
{
    private const int SecondsOfABattle = 30;
    private const int EmptyPicture = 20_000;
    private const float Patience = 120;
    private const float PixelsADegree = 3.75f;
    private int _pictures;

    public static void Begin(string folder, bool isFirst) =>
        Begin(folder, isFirst, player => isFirst ? player.FirstEvening() : player.NextMorning());

    /// <summary>After the first battle, starts each of the modes by its card and plays it to its reward.</summary>
    public static void TryModes(string folder, BattleModeType[] modes) =>
        Begin(folder, isFirst: true, player => player.EveningOfModes(modes));

    private static async void Begin(string folder, bool isFirst, Func<Evening, Task> script)
    {
        Environment.ExitCode = 1;
        folder = Path.GetFullPath(folder);
        App.DataFolder = Path.Combine(folder, "player");
        string address = Path.Combine(folder, "services.txt");
        if (isFirst)
        {
            if (Directory.Exists(App.DataFolder))
                Directory.Delete(App.DataFolder, recursive: true);
            Directory.CreateDirectory(folder);
            File.WriteAllText(address, FreeAddress());
        }
        Connection.CONFIG_SERVER_URL = File.ReadAllText(address);
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        var player = new Evening(folder);
        try
        {
            Scenes.Load("Startup");
            await script(player);
        }
        catch (Exception failure)
        {
            Console.WriteLine($"FAILED: {failure.Message}");
            Screen.TakePicture(Path.Combine(folder, "failed.png"));
            await Tasks.Seconds(2);
            App.Quit();
        }
    }

    private static string FreeAddress()
    {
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
        await Tasks.Seconds(6);
        await Picture("story");
        await Press("intro_skip");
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
            BattleMode mode = DB.BattleModes.GetItem((short)type)!;
            mode.UnlockLevel = 1;
            await Press("mode_random_title");
            await Press(mode.IsCommandMode ? "mode_tab_team" : "mode_tab_solo");
            await Picture($"{type}-card");
            await Press(mode.TitleLocalizationKey);
            await Fight($"{type}");
            if (BattleController.CurrentMode != type)
                throw new InvalidOperationException($"the card of {type} starts {BattleController.CurrentMode}");
            await Lobby();
        }
        await SayGoodNight();
    }

    private async Task FirstEvening()
    {
        await FirstBattle();
        await Press("label_to_battle");
        await Fight("second");
        await Lobby();
        if (Statistics.TotalBattlesPlayed != 2)
            throw new InvalidOperationException($"{Statistics.TotalBattlesPlayed} battles are counted");
        File.WriteAllText(Path.Combine(folder, "things.txt"), Things());
        await SayGoodNight();
    }

    private async Task NextMorning()
    {
        _pictures = 50;
        await Press("label_understood"); // the hint that he can sign in
        await Lobby();
        string before = File.ReadAllText(Path.Combine(folder, "things.txt"));
        if (Things() != before)
            throw new InvalidOperationException($"he had {before} and finds {Things()}");
        await SayGoodNight();
    }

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

    /// <summary>Leaves whatever pops up over the lobby, until nothing more comes.</summary>
    private async Task Lobby()
    {
        await Expect(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive, "the menu");
        await Expect(
            async () =>
            {
                await Tasks.Seconds(2);
                if (IsLobbyShown && Find("label_to_battle") is not null)
                    return true;
                await Hand.Press("Escape");
                return false;
            },
            "the lobby"
        );
        await Picture("lobby");
    }

    private async Task SayGoodNight()
    {
        await Hand.Press("Escape");
        await Expect(() => Find("label_yes") is not null, "the question whether to go");
        await Picture("good-night");
        Environment.ExitCode = 0;
        Console.WriteLine("PASSED");
        await Hand.Click(Find("label_yes")!);
        await Tasks.Seconds(20);
        Environment.ExitCode = 1;
        throw new InvalidOperationException("the game doesn't end");
    }

    // ---- a battle

    private static PlayerController? Me => GlobalVariables.MyPlayerController is { IsDead: false } me ? me : null;

    private async Task Fight(string name, Func<Task>? first = null)
    {
        await Tasks.Until(() => DB.BattleModes.AllItems.Count > 0);
        foreach (BattleMode mode in DB.BattleModes.AllItems)
            mode.Duration = TimeSpan.FromSeconds(SecondsOfABattle);
        await Expect(() => BattleController.IsBattleActive && Me is not null && !LoadingMenu.IsActive, "the battle");
        await Picture(name + "-begins");
        await (first?.Invoke() ?? Task.CompletedTask);
        await Walks();
        await Shoots();
        await Pauses(name);
        for (int shot = 0; BattleController.IsBattleActive; shot++)
        {
            await Hunt();
            if (shot == 12)
                await Picture(name);
        }
        await Tasks.Seconds(2);
        await Picture(name + "-is-over");
        await Tasks.Seconds(5);
        await Picture(name + "-best-players");
        await GoOn(name);
    }

    /// <summary>He may be hit meanwhile; then he tries again.</summary>
    private static async Task Walks()
    {
        await Expect(
            async () =>
            {
                if (Me is not { } me)
                    return false;
                Vector3 from = me.Node.Position;
                await Hand.Do("keydown", "w", "sleep", "0.7", "keyup", "w");
                return Vector3.Distance(from, me.Node.Position) > 0.5f;
            },
            "he walks"
        );
    }

    private static async Task Shoots()
    {
        await Expect(
            async () =>
            {
                if (Me is null || !GlobalVariables.TryGetMyCurrentWeapon(out WeaponLogic? weapon))
                    return false;
                int before = weapon.Ammo.InClip;
                await Hand.Do("mousedown", "1", "sleep", "0.4", "mouseup", "1");
                return weapon.Ammo.InClip < before;
            },
            "he shoots"
        );
    }

    private async Task Pauses(string name)
    {
        await Hand.Press("Escape");
        await Expect(() => WindowsController.IsOpenAny, "the pause");
        await Picture(name + "-pause");
        await Hand.Press("Escape");
        await Expect(() => !WindowsController.IsOpenAny, "the battle goes on");
    }

    /// <summary>Turns to the nearest enemy in sight and fires; walks on when there is none.</summary>
    private static async Task Hunt()
    {
        if (Me is not { } me)
        {
            await Tasks.Seconds(0.3f);
            return;
        }
        Node eye = me.PlayerCamera.Node;
        bool IsInSight(Node other) =>
            Vector3.Distance(other.Position, eye.Position) < 45
            && !Physics.Line(eye.Position, other.Position + Vector3.UnitY * 1.3f, Layers.Map);
        Node? enemy = TeamController
            .GetEnemiesForTeam(me.VirtualPlayer.team)
            .Where(one => one.VirtualPlayer is { IsDead: false } && IsInSight(one.Node))
            .MinBy(one => Vector3.Distance(one.Node.Position, eye.Position))
            ?.Node;
        if (enemy is null)
        {
            await Hand.Turn(new(Random.Shared.Next(-300, 300), 0));
            await Hand.Do("keydown", "w", "sleep", "0.5", "keyup", "w");
            return;
        }
        Vector3 now = eye.Euler,
            wanted = Space.Euler(Space.LookRotation(enemy.Position + Vector3.UnitY * 1.2f - eye.Position));
        await Hand.Turn(
            new Vector2(MathF.IEEERemainder(wanted.Y - now.Y, 360), -MathF.IEEERemainder(wanted.X - now.X, 360))
                * PixelsADegree
        );
        await Hand.Do("mousedown", "1", "sleep", "0.3", "mouseup", "1");
    }

    /// <summary>Reads whatever windows come after a battle, until the menu is there.</summary>
    private async Task GoOn(string name)
    {
        double end = Clock.RealTime + Patience;
        while (Scenes.Active != "MainMenu")
        {
            if (Clock.RealTime > end)
                throw new InvalidOperationException(
                    $"there is no way on from {WindowsController.ActiveWindow?.ToString() ?? Scenes.Active}"
                );
            if (Find("label_continue") is { } button)
            {
                await Tasks.Seconds(1.5f);
                await Picture($"{name}-{WindowsController.ActiveWindow?.Type}");
                if (_doublesRewards)
                    await DoublesTheReward();
                if (button.IsAlive())
                    await Hand.Click(button);
            }
            await Tasks.Seconds(0.5f);
        }
    }

    // ---- what he sees and does

    /// <summary>What shows this text, if nothing covers it.</summary>
    private static Rect? Find(string key)
    {
        string text = Texts.Get(key);
        static bool IsSameBranch(Rect a, Rect b) => a == b || a.Node.IsBelow(b.Node) || b.Node.IsBelow(a.Node);
        bool Reachable(Rect rect) => UiSystem.At(Hand.At(rect)) is { } top && IsSameBranch(top, rect);
        return Node.FindAll<Button>().Find(button => button.Text == text && button.Interactable && Reachable(button))
                as Rect
            ?? Node.FindAll<Label>().Find(label => label.Text == text && Reachable(label));
    }

    private async Task Press(string key)
    {
        await Expect(() => Find(key) is not null, $"\"{Texts.Get(key)}\"");
        await Hand.Click(Find(key)!);
    }

    private static Task Expect(Func<bool> condition, string what) => Expect(() => Task.FromResult(condition()), what);

    private static async Task Expect(Func<Task<bool>> condition, string what)
    {
        for (double end = Clock.RealTime + Patience; !await condition(); await Tasks.NextFrame())
            if (Clock.RealTime > end)
                throw new InvalidOperationException($"{what}: that doesn't come");
        Console.WriteLine($"ok: {what}");
    }

    private async Task Picture(string name)
    {
        string path = Path.Combine(folder, $"{++_pictures:00}-{name}.png");
        File.Delete(path);
        Screen.TakePicture(path);
        await Tasks.Until(() => File.Exists(path));
        if (new FileInfo(path) is not { Exists: true, Length: > EmptyPicture })
            throw new InvalidOperationException($"the picture \"{name}\" is empty");
        if (Log.Errors > 0)
            throw new InvalidOperationException($"the log has {Log.Errors} errors by \"{name}\"");
    }
}
