using GameItems;

/// <summary>
/// Shows a window with sample data over the menu. Arguments: name, language, experience before and gained.
/// </summary>
internal static class WindowGallery
{
    /// <summary>A battle that ends after some seconds, and what follows it.</summary>
    public static async void End(string mode, string language, int seconds, string map)
    {
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        Content.Load<Template>("UI/App")!.Instantiate();
        await StraightToBattle.SignIn();
        StraightToBattle.Play(Enum.Parse<BattleModeType>(mode), map);
        await Tasks.Until(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists);
        Texts.Language = language;
        Console.WriteLine("Begun");
        await Tasks.Delay(seconds * 1000);
        BattleController.FinishBattle();
        Console.WriteLine("Finished");
    }

    public static async void Show(string name, string language, int before, int won)
    {
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        Content.Load<Template>("UI/App")!.Instantiate();
        await StraightToBattle.SignIn();
        Texts.Language = language;
        Scenes.Load("MainMenu");
        await Tasks.Until(() => WindowsController.IsActiveLobbyWindow);
        Texts.Language = language;
        GameParams.Exp.Value = before + won;
        GameParams.Level.Value = DB
            .ProgressLevels.AllItems.Where(level => level.Experience <= GameParams.Exp.Value)
            .Max(level => level.Number);
        switch (name)
        {
            case "reward":
                WindowsController.Show(
                    WindowType.Reward,
                    new WindowRewardParameters(
                        WindowRewardParameters.Source.Lobby,
                        false,
                        won,
                        [
                            new SoftCurrency(420),
                            new HardCurrency(5),
                            new GameItems.Character("Recruit"),
                            new GameItems.Weapon("Weapon_1"),
                        ]
                    )
                );
                break;
            case "levels":
                WindowsController.Show(WindowType.LevelProgression, new WindowLevelProgressionParameters(won));
                break;
            case "friends":
                WindowsController.Show(WindowType.Friends);
                break;
            case "profiles":
                Node.FindFirst<PanelProgressSelect>()!
                    .Show(
                        new() { Name = "Sunny Falcon", Level = 1 },
                        new() { Name = "xX_Woodlouse_Xx_1987", Level = 14 },
                        _ => { }
                    );
                break;
            case "options":
                WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));
                break;
            case "pause":
                string[] names =
                [
                    "Tamarin",
                    "rook_ie",
                    "Okapi",
                    "Kestrel_9",
                    "Sandpiper",
                    "mirage",
                    "Bluebell",
                    "Борода_1987",
                    "xX_Woodlouse_Xx",
                    "Quince",
                ];
                BattleController.TeamMode = true;
                BattleController.currentMap = DB.Maps.AllItems[0];
                BattleController.CurrentMode = BattleModeType.TeamClassic;
                GlobalVariables.myTeam = 1;
                for (int i = 0; i < names.Length; i++)
                    Players.AddPlayer(
                        new()
                        {
                            Id = -100 - i,
                            nickname = names[i],
                            team = 1 + i % 2,
                            IsMyPlayer = i == 0,
                            kills = 14 - i,
                            deaths = i * 7 % 11,
                            score = 2210 - i * 187,
                        }
                    );
                WindowsController.Show(WindowType.Pause, new PauseParameters(27, 24));
                break;
            case "unlocks":
                WindowsController.Show(
                    WindowType.WindowUnlocks,
                    new WindowUnlocksParameters(
                        [DB.Weapons.GetItem(1)!],
                        [DB.Armors.AllItems[0]],
                        [.. DB.Devices.AllItems.Take(3)],
                        [],
                        []
                    )
                );
                break;
        }
        await Tasks.Delay(500);
        Console.WriteLine("Shown");
    }
}
