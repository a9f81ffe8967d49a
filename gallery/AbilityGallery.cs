/// <summary>
/// Films abilities, grenades and medkits in real battles, one battle for each. A second gallery that watches the same
/// folder joins each battle as the user's enemy and films what he sees and suffers.
/// </summary>
internal sealed class AbilityGallery(string folder, bool watches)
{
    /// <summary>
    /// In Film the two stand 7.5 units apart along Z and 1 along X, and their cameras are turned
    /// about half a circle from each other. Move one place and the other, with both rotations, has
    /// to follow.
    /// </summary>
    private static readonly Vector3 UsersPlace = new(-9, 0.05f, -19);
    private static readonly Vector3 WatchersPlace = new(-8, 0.05f, -11.5f);
    /// <summary>
    /// Seconds of game time after TakePictures begins. They must ascend, since a moment already
    /// past is taken without waiting. Press holds its key for at least a second, so the user's
    /// pictures at 0.3 and 0.8 come before the release.
    /// </summary>
    private static readonly float[] Moments = [0.3f, 0.8f, 1.25f, 1.5f, 1.8f, 2.3f, 2.8f, 3.6f, 4.6f, 5.2f, 7, 10.6f];
    private static readonly float[] GrenadeMoments =
    [
        0.45f,
        0.6f,
        1.4f,
        2.6f,
        3.2f,
        3.9f,
        4,
        4.15f,
        4.3f,
        4.6f,
        5.2f,
        7,
    ];
    private static readonly float[] MedkitMoments = [0.6f, 0.9f, 1.2f, 2.4f];

    /// <summary>
    /// Looked up at each use, because every battle brings its own player. Valid only after Film has
    /// waited for myPlayerExists.
    /// </summary>
    private static PlayerController Me => GlobalVariables.MyPlayerController!;

    /// <summary>The names are those of characters, grenades and medkits.</summary>
    public static async Task Play(string[] names, string folder, string role)
    {
        Directory.CreateDirectory(folder);
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        Content.Load<Template>("UI/App")!.Instantiate();
        await StraightToBattle.SignIn();
        Content.Load<BotLogicSetup>("Bots/Simple")!.Become(Content.Load<BotLogicSetup>("Bots/TestRange")!);
        var gallery = new AbilityGallery(folder, watches: role == "watch");
        // One battle at a time. The user and the watcher need the same names, because each waits
        // for marker files that carry the name.
        foreach (string name in names)
            await gallery.Film(name, isAlone: role == "alone");
        Console.WriteLine($"Done with {Log.Errors} errors");
    }

    /// <summary>
    /// The two galleries keep step through marker files. The user enters a battle and says "open",
    /// the watcher starts his own and says "come", and the user says "begin" just before the key
    /// goes down, so that both count their moments from nearly the same time.
    /// </summary>
    private async Task Film(string name, bool isAlone)
    {
        if (watches)
            await Heard(name, "open");
        // The watcher keeps the default key and his equipment, as he never reaches Press.
        Key key = watches ? default : Equip(name);
        UserData.PlayerProfile.TotalBattlesCount = 1;
        BattleStarter.StartSelectedMapAndMode("Assault", BattleModeType.TeamClassic);
        await Tasks.Until(() => BattleController.IsBattleActive && GlobalVariables.myPlayerExists && !Me.IsDead);
        await Tasks.Seconds(2.5f);
        Me.Node.Position = watches ? WatchersPlace : UsersPlace;
        CameraController.SetRotation(watches ? new(4, 196, 0) : new(key == Key.G ? 12 : 3, 0, 0));
        if (watches)
        {
            Say(name, "come");
            await Heard(name, "begin");
        }
        else
        {
            // Said only now that the user is in the battle, so that the watcher finds one to join.
            // A gallery that plays alone says it too, but waits for no answer.
            Say(name, "open");
            if (!isAlone)
                await Heard(name, "come");
            HideEnemies();
            Me.ultimate.UltimateScenario.Cooldowner.Cooldown.ToMin();
            // A medkit is filmed on a wounded player, so the hit lands before the key is pressed.
            if (key == Key.H)
                Me.damageGetterPlayer.TakeDamage(OwnHit(), default);
            await Tasks.Seconds(1);
            Say(name, "begin");
            // Not awaited: the key is held while the pictures are taken. Waiting for it here would
            // miss the first second.
            Press(key).Forget();
        }
        await TakePictures(name);
        BattleController.QuitBattle();
        // The next name starts a battle from the main menu, so this one has to be left completely
        // first.
        await Tasks.Until(() => Scenes.Active == "MainMenu" && !LoadingMenu.IsActive);
        await Tasks.Seconds(1);
    }

    /// <summary>
    /// The damage grows with the armor: at an armor of 100 it is 600.
    /// </summary>
    private static DamageInfo OwnHit() =>
        new(Me.DamageResister.Armor + 500, DamageType.Common, default, default, Me.VirtualPlayer.Id, 1, 0, true);

    /// <summary>
    /// Looks the name up as a grenade, a medkit and a character, and fills each place without a
    /// match with a fixed item. The key follows from the match: G for a grenade, H for a medkit,
    /// otherwise Q. A name found nowhere therefore plays character 1 with Q.
    /// </summary>
    private static Key Equip(string name)
    {
        Grenade? grenade = DB.Grenades.GetItemByName(name);
        MedKit? medkit = DB.MedKits.GetItemByName(name);
        Equipments.UpdateEquipment(
            new()
            {
                CharacterId = DB.Characters.GetItemByName(name)?.Id ?? 1,
                ArmorId = 1,
                PrimaryWeaponId = 1,
                SecondaryWeaponId = 18,
                GrenadeId = grenade?.Id ?? 10,
                MedKitId = medkit?.Id ?? 2,
            }
        );
        DB.Grenades.RefreshUserItems([new() { ConsumableId = grenade?.Id ?? 10, Count = 9 }]);
        DB.MedKits.RefreshUserItems([new() { ConsumableId = medkit?.Id ?? 2, Count = 9 }]);
        return grenade is not null ? Key.G
            : medkit is not null ? Key.H
            : Key.Q;
    }

    /// <summary>Held by the game's clock, which a busy machine slows, so that the pictures show the aiming.</summary>
    private static async Task Press(Key key)
    {
        await Hand.Do("keydown", Letter(key));
        await Tasks.Seconds(1);
        await Hand.Do("keyup", Letter(key));
    }

    private static string Letter(Key key) => key.ToString().ToLowerInvariant();

    /// <summary>Puts two enemy bots behind walls, for who sees through them.</summary>
    private static void HideEnemies()
    {
        // The battle must hold at least two enemy bots by now, or the indexing below throws.
        BotController[] enemies = [.. Node.FindAll<BotController>().Where(bot => !bot.VirtualPlayer.IsAlly)];
        enemies[0].WarpNavMeshAgent(new(-17, 0, -6));
        enemies[1].WarpNavMeshAgent(new(-16, 0, 14));
    }

    private async Task TakePictures(string name)
    {
        double begin = Clock.Time;
        // The start of the name picks the moments, while Equip goes by the database. An item whose
        // name lacks the prefix is filmed at the moments for abilities.
        float[] moments =
            name.StartsWith("Medkit") ? MedkitMoments
            : name.StartsWith("Grenade") ? GrenadeMoments
            : Moments;
        for (int i = 0; i < moments.Length; i++)
        {
            // Measured from the common beginning, so a late picture does not delay those after it.
            await Tasks.Until(() => Clock.Time >= begin + moments[i]);
            Screen.TakePicture(Path.Combine(folder, $"{name}-{(watches ? "seen" : "own")}-{i:00}.png"));
            // Screen remembers a single path. Without a frame in between, the next request could
            // replace this one before it is drawn.
            await Tasks.Frames(1);
        }
    }

    /// <summary>
    /// The file is empty because its existence is the whole message. It stays in the folder, and
    /// Heard returns at once for a word already said.
    /// </summary>
    private void Say(string name, string word) => File.WriteAllText(Path.Combine(folder, $"{name}.{word}"), "");

    private Task Heard(string name, string word) =>
        Tasks.Until(() => File.Exists(Path.Combine(folder, $"{name}.{word}")));
}
