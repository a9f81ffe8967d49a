/*
 * Plays a battle in two child processes that meet in one room, and checks what each game sees of
 * the other. The parent process starts the services; the children run the same test method again,
 * where OwnProcess.Task tells them their part and the address. Both parts enter through Join and
 * then keep step through Say and AwaitWord, so their words must match in text and order, or one
 * side waits until Patience runs out. Live keeps the game running during these waits. The test of
 * false rooms needs a single child, because a bare RoomClient plays the stranger there.
 */
using System.Runtime.CompilerServices;
using Tests.Server;
using Xunit;
using static Fight;

/// <summary>Tests a battle between two players, each in a separate process.</summary>
[Trait("Lane", "Battles")]
public sealed class TwoPlayersTest
{
    /// <summary>A busy machine needs a while; whoever is ready goes on at once.</summary>
    private const double Patience = 90;

    [Fact]
    public Task TheyMeetFightAndOneGoesOnAlone() => Play(First, Second);

    [Fact]
    public Task AHealerMendsHisFriendAndHisAbilitiesOutlastTheMaster() => Play(Wounded, Healer);

    [Fact]
    public Task PoisonTakesItsShareOfTheVictimsOwnHealth() => Play(Veteran, Beginner);

    [Fact]
    public Task WhoIsKilledWhileHisGameIsSilentDiesOnceForEverybody() => Play(Sleeper, Killer);

    [Fact]
    public Task TheTagOfADeadBotOutlastsTheMaster() => Play(Hunter, Collector);

    /// <summary>Runs each part in a process of its own. The second one begins when the first says that he may.</summary>
    private static async Task Play(Action<string> opener, Action<string> joiner, [CallerMemberName] string test = "")
    {
        // In a child the task is two words, the part and the address, and the list pattern matches
        // exactly two. A part other than "first" plays the joiner.
        if (OwnProcess.Task?.Split(' ') is [var part, var address])
        {
            (part == "first" ? opener : joiner)(address);
            return;
        }
        // A child whose task has another shape stops here, so that it never starts services and
        // children of its own.
        if (OwnProcess.Task is not null)
            return;
        using var services = new RunningServices();
        // The compiler fills in the calling test's name, so the children are pointed at the very
        // method that called Play and come back to the branch above.
        await OwnProcess.BothSucceed($"{nameof(TwoPlayersTest)}.{test}", services.Address);
    }

    /// <summary>A stranger opens rooms that can't be what they say. Nobody fights in them for nothing.</summary>
    [Fact]
    public async Task WhoMeetsAFalseRoomIsToldAndGoesBack()
    {
        // With one child there is no part to name, so the whole task is the address.
        if (OwnProcess.Task is { } address)
        {
            MeetFalseRooms(address);
            return;
        }
        using var services = new RunningServices();
        await OwnProcess.Succeeds(
            OwnProcess.Start(
                $"{nameof(TwoPlayersTest)}.{nameof(WhoMeetsAFalseRoomIsToldAndGoesBack)}",
                services.Address
            )
        );
    }

    private static void MeetFalseRooms(string address)
    {
        SignIn(address);
        Content.Load<Template>("UI/App")!.Instantiate();
        UserData.PlayerProfile.TotalBattlesCount = 1;
        // A battle that the server really knows is needed, so that the later lies are wrong in one
        // thing only: the mode, the map or the start time.
        IResponseHandler<long> request = BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, 1);
        Loop.RunUntil(() => request.IsDone, 30);
        long battle = request.Result;
        const BattleModeType team = BattleModeType.TeamClassic;
        // An id that the server is taken not to have given out, unlike the one just created.
        const long unknown = 987_654;
        (long Battle, BattleModeType Mode, string Map, double Age)[] lies =
        [
            (0, team, "Assault", 0),
            (unknown, team, "Assault", 0),
            (battle, BattleModeType.Insanity, "Assault", 0),
            (battle, BattleModeType.Test, "Assault", 0),
            (battle, team, "MainMenu", 0),
            (battle, team, "Assault", -1e6),
            (battle, team, "Assault", 500),
        ];
        foreach (var lie in lies)
        {
            var liar = new RoomClient(Records.RoomProperties.Room, Records.RoomProperties.Player)
            {
                Port = new Uri(address).Port,
            };
            liar.Connect(GameSettings.Settings.PhotonIDFinal);
            // The liar is a second client beside the game's own, so he is pumped by hand within
            // the condition. A plain Live would run the game but leave him deaf.
            bool Hears(Func<bool> condition) =>
                Live(
                    () =>
                    {
                        liar.Pump();
                        return condition();
                    },
                    Patience
                );
            // The clock must have arrived too, because the room's start time is reckoned from it.
            Assert.True(Hears(() => liar.State == RoomState.InLobby && liar.Time > 0));
            liar.CreateRoom(
                "",
                new()
                {
                    Properties = new()
                    {
                        [PhotonKeys.ROOM_ID] = lie.Battle,
                        [PhotonKeys.ROOM_MODE] = (short)lie.Mode,
                        [PhotonKeys.ROOM_MAP] = lie.Map,
                        [PhotonKeys.ROOM_LEVEL] = (byte)1,
                        [PhotonTimer.ROOM_START_TIME] = liar.Time - lie.Age,
                    },
                    LobbyProperties = [PhotonKeys.ROOM_MODE, PhotonKeys.ROOM_LEVEL],
                }
            );
            Assert.True(Hears(() => liar.InRoom));
            BattleStarter.StartRandomBattle();
            // The player has to be seen entering first. Otherwise the next check, which wants an
            // empty room and the menu, could pass before he ever came.
            Assert.True(Hears(() => liar.Others.Count == 1), $"nobody falls for {lie}");
            Assert.True(
                Hears(() => liar.Others.Count == 0 && Scenes.Active == "MainMenu" && !LoadingMenu.IsActive),
                $"he stays in {lie}"
            );
            Assert.Equal(Texts.Get("battle_not_started"), GlobalMessage.instance!.Node.GetBelow<Label>()!.Text);
            bool isRefusedByServer = lie.Battle is 0 or unknown; // which may take others
            // Both flags are expected to be equal: a room with battle 0 or the unknown id stays
            // open and visible, while one with the real battle is closed and hidden.
            Assert.Equal((isRefusedByServer, isRefusedByServer), (liar.Room!.IsOpen, liar.Room.IsVisible));

            // After the last lie the room is opened again by hand while the liar still sits in it.
            // The player must land in a room without others, which shows that he doesn't return to
            // the one he has just left.
            if (lie == lies[^1])
            {
                liar.SetRoomVisible(true);
                liar.SetRoomOpen(true);
                BattleStarter.StartRandomBattle();
                Assert.True(Hears(() => Network.Client.InRoom));
                Assert.Empty(Network.Client.Others);
            }
            liar.Disconnect();
        }
    }

    /// <summary>
    /// Find gives null while no other player is listed, despite the exclamation mark. Callers
    /// therefore wait with a pattern such as "Other is { IsObjectTaken: true }", which is simply
    /// false for null, before they use his members.
    /// </summary>
    private static VirtualPlayer Other =>
        Players.CurrentPlayers.Find(player => player is { PlayerType: PlayerType.Player, IsMyPlayer: false })!;

    /// <summary>Only who has a battle behind him meets others.</summary>
    private static void Join(
        string address,
        string character = "Recruit",
        int? team = null,
        int level = 1,
        short armour = 1,
        BattleModeType mode = BattleModeType.TeamClassic
    )
    {
        SignIn(address);
        GameParams.Level.Value = level;
        // A new account may lack the armour that the test wants, so it is added to his belongings
        // before he is dressed in it.
        if (!DB.Armors.TryGetUserItem(armour, out _))
            DB.Armors.UserItems.Add(DB.Armors.GetNewRelation(DB.Armors.GetItem(armour)!));
        Equipments.UpdateEquipment(
            new()
            {
                CharacterId = DB.Characters.GetItemByName(character)!.Id,
                ArmorId = armour,
                PrimaryWeaponId = 1,
                SecondaryWeaponId = 18,
                GrenadeId = 10,
                MedKitId = 2,
            }
        );
        LetBotsStand();
        UserData.PlayerProfile.TotalBattlesCount = 1;
        BattleStarter.StartSelectedMapAndMode("Assault", mode); // not every map holds ten
        Assert.True(Live(() => Network.Client.InRoom, Patience), "there is no room");
        // The team can be set only once he is in a room, as it is a property of the player there.
        // The inner assignment gives the same number to the local variable, so the two can't
        // differ.
        if (team is { } wanted)
            PropManager.SetPlayerProp(
                Network.Client.LocalPlayer,
                PhotonKeys.PLAYER_TEAM,
                GlobalVariables.myTeam = wanted
            );
        // Being in the room isn't enough: the parts use MyPlayerController straight after Join, so
        // it must exist and be alive by then.
        Assert.True(
            Live(
                () =>
                    BattleController.IsBattleActive
                    && GlobalVariables.myPlayerExists
                    && !GlobalVariables.MyPlayerController!.IsDead,
                Patience
            ),
            "the battle doesn't begin"
        );
    }

    /// <summary>Lets the other process go on. The word travels as this player's name.</summary>
    private static void Say(string word) => Network.Client.SetName(word);

    private static void AwaitWord(string word) =>
        Assert.True(Live(() => Network.Client.Others.Any(one => one.Name == word), Patience), $"\"{word}\" isn't said");

    /// <summary>
    /// The opener and first master. He kills one bot before the joiner comes and the joiner
    /// afterwards, then leaves the room to him.
    /// </summary>
    private static void First(string address)
    {
        Join(address);
        Assert.True(
            Live(() => Network.Client.Room is { IsOpen: true } && Bots.Count == 9, Patience),
            "the room doesn't fill"
        );
        // This is the first of his two kills. Second later expects one kill and one death among
        // the eight bots left, so the count has to reach somebody who wasn't there when it
        // happened.
        Hit(Bots.FindLast(bot => !bot.IsAlly)!, Me, 10_000);
        // A condition that never holds just lets the game run for the given time, here so that the
        // kill is settled before the joiner is let in.
        Live(() => false, 1);
        Console.WriteLine("The room is open");
        Assert.True(Live(() => Other is { IsObjectTaken: true }, Patience), "nobody comes");
        AwaitWord("counted");
        GlobalVariables.MyWeaponController!.StartShooting();
        AwaitWord("shots seen");
        // The bot made one kill, so the count of 2 means that the joiner has died. He is hit about
        // once a second, and an eleventh hit fails the test.
        for (int hits = 0; !Live(() => Me.kills == 2, 1); hits++)
        {
            Assert.InRange(hits, 0, 9);
            Hit(Other, Me, 600); // nobody is hurt in his first moments
        }
        GlobalVariables.MyWeaponController.SwitchSlot();
        AwaitWord("pistol seen");
        BattleController.QuitBattle();
        Assert.True(Live(() => Scenes.Active == "MainMenu", Patience), "there is no way back to the menu");
    }

    /// <summary>
    /// The joiner, who checks the state he finds, watches the opener's shots, kill and change of
    /// weapon, and then takes over as master.
    /// </summary>
    private static void Second(string address)
    {
        Join(address);
        Assert.True(
            Live(() => Players.CurrentPlayers.Count == 10 && Bots.Count == 8, Patience),
            $"{Players.CurrentPlayers.Count} fighters, {Bots.Count} of them bots"
        );
        // Five on his side, himself included, and the opener's kill of a bot from before he
        // joined.
        Assert.Equal(
            (5, 1, 1),
            (Players.CurrentPlayers.Count(player => player.IsAlly), (int)Other.kills, Bots.Sum(bot => (int)bot.deaths))
        );
        Assert.NotEqual(Other.team, Me.team);
        // The ids are kept in order, to be compared once the master has gone.
        int[] bots = [.. Bots.Select(bot => bot.Id).Order()];
        Say("counted");

        WeaponController his = Other.PlayerController!.WeaponController;
        Assert.True(
            Live(() => his is { TimeFromLastShot: 0, CurrentWeapon.ItemData.Slot: SlotType.WeaponPrimary }, Patience),
            "his shots aren't seen"
        );
        Say("shots seen");
        Assert.True(Live(() => Me.deaths == 1, Patience), "he isn't hit");
        Assert.True(
            Live(() => Other.kills == 2 && PropManager.GetRoomProp<int>(PhotonKeys.KILL_COUNT) == 2, Patience),
            "his killer's count doesn't come"
        );
        Assert.True(
            Live(() => his.CurrentWeapon?.ItemData.Slot == SlotType.WeaponSecondary, Patience),
            "his pistol isn't seen"
        );
        Say("pistol seen");

        // Eight bots and two players made ten. When the opener leaves, a ninth bot has to fill his
        // place.
        Assert.True(Live(() => Network.Client.IsMaster && Bots.Count == 9, Patience), "nobody leads the room");
        // The intersection equals the old list only if all eight earlier bots are still there; the
        // newcomer drops out of it.
        Assert.Equal(bots, Bots.Select(bot => bot.Id).Intersect(bots).Order());
        // A new master must not set up these objects a second time beside the ones already in the
        // scene.
        Assert.Equal(
            (1, 1, 1),
            (
                Node.FindAll<BattlePoolBots>().Count,
                Node.FindAll<SceneBonusController>().Count,
                Node.FindAll<BattleEvents>().Count
            )
        );
        // The victim is an enemy that the lost master had created, not the bot that has just
        // filled the gap.
        VirtualPlayer bot = Bots.Find(bot => !bot.IsAlly && bot.Id == bots.First(id => id == bot.Id))!;
        Assert.True(Live(() => !bot.PlayerController!.CanNotChangeHealth, Patience));
        Hit(bot, Me, 10_000);
        Assert.True(Live(() => Me.kills == 1 && bot.IsDead, Patience), "a bot of the lost master can't be killed");
        Assert.True(Live(() => !bot.IsDead, Patience), "it doesn't come back");
        Assert.True(BattleController.IsBattleActive);
    }

    /// <summary>
    /// Cuts the waiting time to its least and then goes through the button, as a player would.
    /// Waiting until the button leaves Ready proves that the press was taken.
    /// </summary>
    private static void UseAbility()
    {
        UltaView button = InterfaceController.Instance!.UltaView;
        GlobalVariables.MyPlayerController!.ultimate.UltimateScenario.Cooldowner.Cooldown.ToMin();
        Assert.True(Live(() => button.CurrentState == UltaView.State.Ready, Patience), "it doesn't charge");
        button.OnPressDown();
        Assert.True(Live(() => button.CurrentState != UltaView.State.Ready, Patience), "it doesn't start");
    }

    /// <summary>The master, who has put up a shield, and leaves once he is healed and sees a cloud.</summary>
    private static void Wounded(string address)
    {
        Join(address, team: 1);
        PlayerController me = GlobalVariables.MyPlayerController!;
        Assert.True(Live(() => Network.Client.Room is { IsOpen: true } && !me.CanNotChangeHealth, Patience));
        UseAbility();
        Assert.True(Live(() => ForceShield.MineShield is not null, Patience), "no shield is put up");
        Live(() => false, 1);
        Console.WriteLine("The room is open");
        Assert.True(Live(() => me.Health.IsOverhealed, Patience), "he isn't healed");
        // Healer's smoke has to have hurt an enemy bot before the master goes, or there would be
        // no running poison to hand over.
        Assert.True(
            Live(() => Bots.Exists(bot => bot is { IsAlly: false, PlayerController.Health.CanHeal: true }), Patience)
        );
        BattleController.QuitBattle();
        Assert.True(Live(() => Scenes.Active == "MainMenu", Patience), "there is no way back to the menu");
    }

    private static void Healer(string address)
    {
        Join(address, "Healer", team: 1);
        PlayerController me = GlobalVariables.MyPlayerController!;
        Assert.True(
            Live(() => Other is { IsObjectTaken: true } && Bots.Count == 8 && !me.CanNotChangeHealth, Patience)
        );
        PlayerController friend = Other.PlayerController!;
        Node shield = Node.FindFirst<ForceShield>()!.Node;
        // The shield was put up before this process joined, so its place and its collider must
        // have been brought over. The margin of 0.3 allows for uneven ground.
        Assert.True(
            Live(() => shield.Get<Collider>()!.Enabled && shield.Position.Y < friend.Node.Position.Y + 0.3f, Patience),
            "the shield that was there before him doesn't stand on the floor"
        );

        // First the other player, whose health is kept in another process, then a bot. More than
        // 110 percent can't be reached by filling up lost health alone.
        foreach (PlayerController ally in (PlayerController[])[friend, Bots.Find(bot => bot.IsAlly)!.PlayerController!])
        {
            me.Node.Position = ally.Node.Position;
            UseAbility();
            Assert.True(
                Live(() => ally.photonSync.HealthPercent.Value > 110, Patience),
                $"{ally} isn't healed at home"
            );
            // The old sphere must be gone before the next round, so that it can't heal the second
            // ally in place of a new one.
            Assert.True(Live(() => Node.FindFirst<HealerSphere>() is null, Patience), "the sphere stays");
        }

        // Viper is passed over as a victim, because the poison has to show on him and kill him.
        short immune = DB.Characters.GetItemByName("Viper")!.Id;
        PlayerController enemy = Bots.Find(bot => !bot.IsAlly && bot.Character != immune)!.PlayerController!;
        Vector3 feet = enemy.Node.Position + new Vector3(0, 0.1f, 0);
        PrefabLoader.CreateGrenadeObject(SmokeGrenade.GetGrenadeModel(), feet, Quaternion.Identity, 1);
        me.Node.Position = feet + Vector3.UnitX;
        // His ability is exchanged for Emma's on the spot, without a new character, so that a
        // second effect is on the enemy when the master leaves.
        me.ultimate.CharacterChanged(DB.Characters.GetItemByName("Emma")!.Id, 0, 0);
        me.ultimate.UltimateScenario.OnPlanningModeStart();
        bool IsShown(EffectMaterialType type) => enemy.materialController.MaterialsPriority[type].active;
        Assert.True(Live(() => Network.Client.IsMaster, Patience), "the master doesn't leave");
        // Checked as soon as he is master, so both effects must have lived through the change
        // without a gap.
        Assert.True(IsShown(EffectMaterialType.EmmaVisor) && IsShown(EffectMaterialType.ViperDamage));
        Assert.True(Live(() => !shield.IsAlive(), Patience), "the shield outlasts its owner");
        // More than one kill is allowed, since the cloud may reach others besides the chosen
        // enemy.
        Assert.True(Live(() => Me.kills > 0 && enemy.IsDead, Patience), "the poison ends with the master");
        Assert.True(Live(() => Node.FindFirst<SmokeGrenade>() is null && !enemy.IsDead, Patience));
        Assert.True(
            Live(() => !IsShown(EffectMaterialType.EmmaVisor) && !IsShown(EffectMaterialType.ViperDamage), Patience)
        );
    }

    /// <summary>
    /// The number is cut to a whole one on both sides, so that the names can be compared as text.
    /// </summary>
    private static string MyHealth => $"{(int)GlobalVariables.MyPlayerController!.Health.MaximumHP} health";

    /// <summary>
    /// Strong in level and armour, so that his greatest health differs from the victim's. He throws
    /// the smoke and stays in the room until the other has finished counting.
    /// </summary>
    private static void Veteran(string address)
    {
        Join(address, "Viper", team: 1, level: 40, armour: 6);
        Say(MyHealth);
        Console.WriteLine("The room is open");
        AwaitWord("ready");
        Vector3 feet = Other.PlayerController!.Node.Position + new Vector3(0, 0.1f, 0);
        PrefabLoader.CreateGrenadeObject(SmokeGrenade.GetGrenadeModel(), feet, Quaternion.Identity, 1);
        Assert.True(Live(() => Network.Client.Others.Count == 0, Patience), "the other one stays");
    }

    private static void Beginner(string address)
    {
        Join(address, team: 2);
        PlayerController me = GlobalVariables.MyPlayerController!;
        var hits = new List<int>();
        me.CharacterEvents.onGetDamage += hit => hits.Add((int)hit.damage);
        Assert.True(Live(() => Other is { IsObjectTaken: true } && !me.CanNotChangeHealth, Patience));
        // The name holds what the veteran reckons at home; the copy of him here must arrive at the
        // same health.
        Assert.Equal(Other.nickname, $"{(int)Other.PlayerController!.Health.MaximumHP} health");
        // If both had the same health, the test couldn't tell whose share the poison takes.
        Assert.NotEqual(Other.nickname, MyHealth);
        Say("ready");
        Assert.True(Live(() => hits.Count > 2, Patience), "the poison doesn't reach him");
        // The share is the victim's greatest health divided by the parameter, without the
        // fraction: 1000 and 30 would give 33.
        int tick = (int)(me.Health.MaximumHP / DB.Characters.GetParameter("Viper", "SmokeDamageInFog"));
        // All hits must be equal to this one tick, so damage from any other source would fail the
        // test as well.
        Assert.Equal([tick], hits.Distinct());
    }

    /// <summary>The master, who doesn't run a frame until he has been killed and stands at a respawn point.</summary>
    private static void Sleeper(string address)
    {
        Join(address, team: 1);
        PlayerController me = GlobalVariables.MyPlayerController!;
        Console.WriteLine("The room is open");
        AwaitWord("ready");
        Say("asleep");
        // No frame runs in this loop, so nothing from the network is handled. A word couldn't wake
        // him, which is why a file does.
        while (!File.Exists(AlarmClock(address)))
            Thread.Sleep(20);
        Live(() => false, 1);
        // The report travels as his name, and Killer waits for this exact text.
        Say(
            $"{Me.deaths} death by {Players.GetPlayer(Me.lastKillerId)?.nickname}, now {(me.IsDead ? "dead" : "alive")}"
        );
        Assert.True(Live(() => Network.Client.Others.Count == 0, Patience), "the other one stays");
    }

    /// <summary>
    /// Both processes reckon the same path from the port they share, and runs on other ports get
    /// files of their own.
    /// </summary>
    private static string AlarmClock(string address) =>
        Path.Combine(Path.GetTempPath(), $"alarm-{new Uri(address).Port}");

    private static void Killer(string address)
    {
        Join(address, team: 2);
        Assert.True(Live(() => Other is { IsObjectTaken: true }, Patience));
        PlayerController copy = Other.PlayerController!;
        Assert.True(Live(() => !copy.CanNotChangeHealth, Patience));
        Live(() => false, 2); // until he can be hurt at home too
        Say("ready");
        AwaitWord("asleep");
        Hit(Other, Me, 10_000); // he hears of it when he has been dead for long
        Assert.True(Live(() => copy.IsAppMinimized.Value, Patience));
        // A small hit must not kill him, nor must the deadly one sent before he was known to be
        // silent. Half a second without a death shows it.
        Hit(Other, Me, 100);
        Assert.False(Live(() => copy.IsDead, 0.5));
        // Two deadly hits in a row must still count as one kill and one death.
        Hit(Other, Me, 10_000);
        Hit(Other, Me, 10_000);
        Assert.True(Live(() => copy.IsDead && Me.kills == 1 && Other.deaths == 1, Patience), "he doesn't die");
        Assert.True(Live(() => !copy.IsDead, Patience), "he doesn't come back");
        Vector3 place = copy.Node.Position;
        File.WriteAllText(AlarmClock(address), "");
        Assert.True(Live(() => !copy.IsAppMinimized.Value, Patience), "he doesn't wake");
        // Only removed once he is awake, as he looks for it every 20 milliseconds and could miss a
        // file that vanished sooner.
        File.Delete(AlarmClock(address));
        // The killer is called "ready" because that was the last word he said.
        AwaitWord("1 death by ready, now alive");
        Assert.Equal((1, 1, false), ((int)Me.kills, (int)Other.deaths, copy.IsDead));
        // Having heard of all the hits at once, he must not die or rise again, which would put him
        // elsewhere.
        Assert.InRange(Vector3.Distance(place, copy.Node.Position), 0, 1);
    }

    private static void Hunter(string address)
    {
        Join(address, team: 1, mode: BattleModeType.KillConfirm);
        VirtualPlayer? victim = null;
        // The search also stores what it finds, so victim is set whenever this returns true.
        // Through the && below it isn't run until the room is open.
        bool IsThereAVictim() =>
            (victim = Bots.Find(bot => bot is { IsAlly: false, PlayerController.CanNotChangeHealth: false }))
                is not null;
        Assert.True(Live(() => Network.Client.Room is { IsOpen: true } && IsThereAVictim(), Patience));
        Hit(victim!, Me, 10_000);
        Assert.True(Live(() => Node.FindFirst<Token>() is not null, Patience), "no tag falls");
        Live(() => false, 1);
        Console.WriteLine("The room is open");
        AwaitWord("seen");
        BattleController.QuitBattle();
        Assert.True(Live(() => Scenes.Active == "MainMenu", Patience), "there is no way back to the menu");
    }

    private static void Collector(string address)
    {
        Join(address, team: 1, mode: BattleModeType.KillConfirm);
        Assert.True(Live(() => Node.FindFirst<Token>() is not null, Patience), "the tag isn't seen");
        Say("seen");
        Assert.True(Live(() => Network.Client.IsMaster && Bots.Count == 9, Patience), "nobody leads the room");
        Token tag = Assert.Single(Node.FindAll<Token>());
        Me.PlayerGameObject!.Position = tag.Node.Position;
        Assert.True(Live(() => !tag.IsAlive(), Patience), "the tag can't be taken");
        // The kill and the taken tag together make one point, so the kill alone brings none in
        // this mode.
        Assert.Equal(1, PropManager.GetRoomProp<int>(PhotonKeys.MyTeamPointsKey));
    }
}
