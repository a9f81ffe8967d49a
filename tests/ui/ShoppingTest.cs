/*
 * Plays one long shopping story in a process of its own, with the server running beside the
 * client. The test method starts that process, where it runs again and calls Shop. The steps of
 * Shop are not independent: cash, level, owned items, equipment and sometimes the open window pass
 * from one to the next, so moving a step changes the numbers expected later. The client's state is
 * read from GameParams, DB and the screen, the server's from its database through Saved, and Pays
 * holds the two balances against each other.
 */
using Tests.Services;
using Xunit;
using static MenuScreen;

/// <summary>A new player shops in the shipped windows, against real services, and takes it all into battle.</summary>
public sealed class ShoppingTest
{
    /// <summary>
    /// Ids from the catalogue; weapons 1 and 2 are the rows Weapon_1 and Weapon_2.
    /// </summary>
    private const short Tern = 1;
    private const short Wren = 2;
    private const short Starling = 18;
    private const short Laser = 11;
    private const short Puffin = 10;
    private const short AutoInjector = 3;
    private Served _served = null!;

    [Fact]
    public async Task WhatIsBoughtIsPaidOnceAndTakenIntoBattle()
    {
        // A task is set only in the started process, which plays the story and returns. Without
        // that return it would go on to start a further process, and so on. The name handed over
        // is built with nameof, so it follows a renaming.
        if (OwnProcess.Task is not null)
        {
            Served.While(served =>
            {
                _served = served;
                Shop();
            });
            return;
        }
        await OwnProcess.Succeeds(
            OwnProcess.Start($"{nameof(ShoppingTest)}.{nameof(WhatIsBoughtIsPaidOnceAndTakenIntoBattle)}", "shop")
        );
    }

    private void Shop()
    {
        Content.Load<Template>("UI/App")!.Instantiate();
        Fight.SignIn(_served.Address.ToString());
        // Several assertions compare literal English text, such as "Level 26 needed".
        Texts.Language = "English";
        EnterMenu();
        WhatCannotBeHadSaysWhy();
        // Level 4 is what the first weapon upgrade asks for, and the 5000 pays for the purchases
        // up to the promo code.
        Become(level: 4, cash: 5000);
        ARefusalGivesTheButtonsBack();
        APreviewedLaserGoesWithEscapeAndABoughtOneStays();
        TwoPressesUpgradeOnce();
        AReplyFindsItsItem();
        PacksAreCounted();
        ALostConnectionDelaysAPurchaseAndNoMore();
        ANewMedkitTakesTheMedkitsPlace();
        ACharacterUnlocksTheNext();
        ShardsPay();
        WhatIsEquippedOfflineArrivesLater();
        ACodeOpensTheRewardOnce();
        ANameIsSentWithoutSpareBlanks();
        ASilentServerLeavesNoDeadButton();
        TheBattleGivesWhatTheShopPromised();
        EveryItemCanBeLookedAt();
        AChestShowsItsItemsWhenOpenAndGivesTheLightBack();
    }

    // ---- what the player does

    private void WhatCannotBeHadSaysWhy()
    {
        // Both values are one short: the upgrade opens at level 4, and Weapon_2 costs 500.
        Become(level: 3, cash: 499);
        Press("Primary");
        Assert.EndsWith(" 100", Text("Power"));
        Assert.Equal("81 54 29 63 61 91", Bars("Damage", "Accuracy", "Distance", "FireRate", "Mobility", "Control"));
        Assert.Equal(("at level 4", false), (Text("UpgradeWeapon", "Price"), CanPress("UpgradeWeapon")));
        Press("Weapon_11");
        Assert.Equal(("Level 26 needed", false), (Text("WeaponLocked", "Why"), CanPress("BuyWeapon")));
        Press("Submachines", "Weapon_2");
        // The toast is read straight after the press, and Checkout is not busy, so the refusal
        // comes from the client without a purchase under way.
        Shown("BuyWeapon")!.Get<Button>()!.Press();
        Assert.Equal((Texts.Get("not_enough_cash"), false), (Toast, Checkout.IsBusy));
        Settle();
    }

    private void ARefusalGivesTheButtonsBack()
    {
        // Only the server's balance drops to zero. The client still believes in its 5000 and lets
        // each button be pressed, so the refusal has to come from the server.
        OnServer(player => player.Profile.SoftCurrencyCount = 0);
        string[][] ways =
        [
            ["Primary", "Submachines", "Weapon_2", "BuyWeapon"],
            ["Primary", "UpgradeWeapon", "Confirm"],
            ["Primary", "LaserSlot", "Laser_1", "BuyDevice"],
            ["Armor", "armor_2", "Buy"],
            ["Armor", "UpgradeArmor", "Confirm"],
            ["Grenade", "Buy"],
            ["Medkit", "Buy"],
        ];
        foreach (string[] way in ways)
        {
            Open(WindowType.Customize);
            Press(way);
            // The last name of each way is the button that buys; it must be usable again after the
            // refusal.
            Assert.True(CanPress(way[^1]), string.Join(", ", way));
            Assert.Equal(Texts.Get("shop_purchase_failed"), Toast);
        }
        Open(WindowType.CharacterShop);
        Press("Assault", "Buy");
        Assert.Equal((true, "Recruit"), (CanPress("Buy"), Equipments.Character.GetModel()!.Name));
        Assert.Equal((5000, false), (GameParams.SoftCurrency.Value, DB.Devices.IsEquipped(Tern, Laser)));
        // Puts the server's cash back, since the next steps really pay.
        Become(level: 4, cash: 5000);
    }

    private void APreviewedLaserGoesWithEscapeAndABoughtOneStays()
    {
        static string OnModel() =>
            ShopModels.Weapon.WeaponLogic!.GetDevice(WeaponDeviceSlot.TargetIndicator)!.Data.Prefab;
        Open(WindowType.Customize);
        Press("Strip", "LaserSlot");
        Assert.Equal("TargetIndicator_empty", Top.GetBelow<ElementDevice>()!.Item.Name);
        Assert.NotNull(Shown("Equipped"));
        // Moving the selection down only previews Laser_1: the bar shows 54 turning into 59 and
        // the model wears it. Escape has to undo both.
        Keys.Press(Key.Down);
        Keys.Release(Key.Down);
        Settle();
        Assert.Equal(("54 <sprite name=\"right\">59", "Laser_1"), (Bars("Accuracy"), OnModel()));
        Escape();
        Assert.Equal(("54", "no_device", "Tern-4"), (Bars("Accuracy"), OnModel(), Text("ItemTitle")));

        Press("LaserSlot", "Laser_1");
        Pays(250, () => Press("BuyDevice"));
        // Equipping the empty entry first clears the saved slot, so the laser found on the model
        // afterwards comes from the second Equip.
        Press("TargetIndicator_empty", "Equip");
        Assert.Null(Saved.Weapon(Tern)!.GetDeviceId(WeaponDeviceSlot.TargetIndicator));
        Press("Laser_1", "Equip");
        Escape();
        Assert.Equal(("59", "Laser_1"), (Bars("Accuracy"), OnModel()));
        // A device is owned per weapon: the laser bought for Tern does not count for Starling.
        Assert.False(DB.Devices.IsUserHaveItem(Starling, Laser));
    }

    private void TwoPressesUpgradeOnce()
    {
        Press("UpgradeWeapon");
        // The second press must find nothing to buy; charged twice, the balance would be 500 lower
        // and Pays would fail.
        Pays(250, () => PressTwice("Confirm"));
        Assert.Equal("2", Text("ItemRank", "Number"));
        Assert.EndsWith(" 108", Text("Power"));

        Open(WindowType.Customize);
        Press("Armor");
        Assert.Equal(("Rank 1", "1"), (Text("armor_1", "RowRank"), Text("ItemRank", "Number")));
        Assert.Null(Shown("ExtraGrenade"));
        Press("UpgradeArmor");
        Pays(250, () => PressTwice("Confirm"));
        Assert.Equal("320", Bars("Capacity"));
        Assert.EndsWith(" 320", Text("armor_1", "RowFigure"));
    }

    private void AReplyFindsItsItem()
    {
        Open(WindowType.Customize);
        Press("Primary", "Submachines", "Weapon_2");
        // The player moves to the Rifles tab after pressing Buy. The purchase must still be booked
        // for Weapon_2, while the title stays with the rifle now selected.
        Pays(
            500,
            () =>
            {
                Shown("BuyWeapon")!.Get<Button>()!.Press();
                Press("Rifles");
            }
        );
        Assert.Equal("Tern-4", Text("ItemTitle"));
        Press("Submachines", "Weapon_2", "Equip");
        Escape();
        Assert.Equal(Wren, ShopModels.Character.Node.GetBelow<WeaponSimple>()!.ItemData.Id);
        Assert.Equal(Wren, Saved.Loadout.PrimaryWeaponId);

        Press("Medkit");
        // Here the whole window is destroyed and the menu loaded anew after the press, so the
        // medkits must be counted without the window that ordered them.
        Pays(
            40,
            () =>
            {
                Shown("Buy")!.Get<Button>()!.Press();
                Top.Destroy();
                EnterMenu();
            }
        );
        Assert.Equal(35, DB.MedKits.GetAmount(2));
    }

    private void PacksAreCounted()
    {
        // Two presses on More make three packs of 5 at 40 each, so 15 grenades for 120. Afterwards
        // the choice is back at one pack, and a quick second press must not buy that one too.
        Press("Grenade", "More", "More");
        Assert.Equal("Buy X15", Text("Buy", "Caption"));
        Pays(
            120,
            () =>
            {
                Button buy = Shown("Buy")!.Get<Button>()!;
                buy.Press();
                Wait.Until(() => !Checkout.IsBusy, 5);
                Press("Buy"); // the second half of a double click
            }
        );
        Assert.Equal(("45", "Buy X5", 45), (Text("Amount"), Text("Buy", "Caption"), Saved.Consumable(Puffin)!.Count));
        for (int i = 0; i < 120; i++)
            Shown("More")!.Get<Button>()!.Press();
        // More stops at the first count the player cannot pay, and at 99 at the latest. With 3590
        // left of the 5000, 3590 / 40 gives 89, plus 1 is 90, well below the 120 presses.
        Assert.Equal(
            Math.Min(99, GameParams.SoftCurrency.Value / 40 + 1),
            Top.GetBelow<GrenadeShopButton>()!.PackCount
        );
        Press("Grenade_EMP");
        Assert.Equal(("Level 9 needed", false, false), (Text("Why"), CanPress("Buy"), CanPress("Equip")));
    }

    private void ALostConnectionDelaysAPurchaseAndNoMore()
    {
        LoggedErrors.Allow("Fail to async connect");
        string host = Dal.Settings.WebHost;
        // The client is sent to a free port, where nothing answers, so the purchase stays pending.
        // No cash may move yet, and looking at another grenade and back must not free the button.
        Dal.Settings.WebHost = FreePort.NextAddress();
        Pays(0, () => Press("Grenade_Frag", "Buy", "Grenade_EMP", "Grenade_Frag", "Buy"));
        Assert.Equal((false, Texts.Get("shop_waiting")), (CanPress("Buy"), Text("Note")));
        Dal.Settings.WebHost = host;
        // With the old host back, the pending purchase goes through by itself. The price is 40,
        // one pack, although Buy was pressed twice.
        Pays(40, () => Wait.Until(() => !Checkout.IsBusy, 10));
        Assert.True(CanPress("Buy"));
    }

    private void ANewMedkitTakesTheMedkitsPlace()
    {
        // The level is raised for this step only and set back at its end; passing the current cash
        // keeps the balance as it is.
        Become(level: 7, GameParams.SoftCurrency.Value);
        Open(WindowType.Customize);
        Press("Medkit", "Medkit_Auto");
        Pays(70, () => Press("Buy"));
        Press("Equip");
        // Medkit and grenade are compared together, so a medkit put into the grenade's place would
        // show.
        Assert.Equal((AutoInjector, Puffin), (Saved.Loadout.MedKitId, Saved.Loadout.GrenadeId));
        Assert.Equal((AutoInjector, Puffin), (Equipments.MedKit.ID, Equipments.Grenade.ID));
        Become(level: 4, GameParams.SoftCurrency.Value);
    }

    private void ACharacterUnlocksTheNext()
    {
        Open(WindowType.CharacterShop);
        Press("Healer");
        Assert.Equal(("2 characters needed", "Healer"), (Text("Why"), Figure));
        Press("Assault");
        // With Recruit and Assault the player has the two characters that Healer asks for, so its
        // lock fades to an alpha of 0.
        Pays(900, () => PressTwice("Buy"));
        Assert.Equal(0, Shown("Healer")!.Find("Lock")!.Get<Image>()!.Alpha);

        // Customizing Recruit shows him only for the time being. Each way out, by Escape, by
        // opening the lobby or by closing all windows from the armor card, must bring back
        // Assault, who is equipped.
        Action[] waysOut =
        [
            Escape,
            () => Open(WindowType.Lobby),
            () =>
            {
                Press("Armor");
                WindowsController.CloseAll();
            },
        ];
        foreach (Action leave in waysOut)
        {
            Open(WindowType.CharacterShop);
            Press("Recruit", "Customize");
            Assert.Equal((WindowType.Customize, "Recruit"), (WindowsController.ActiveWindow!.Type, Figure));
            leave();
            Assert.Equal((true, "Assault"), (WindowsController.IsActiveLobbyWindow, Figure));
        }
    }

    private void ShardsPay()
    {
        // Makes a new object on each call, so client and server, which share this process, do not
        // count down the same one.
        static UserShard Shards() =>
            new()
            {
                ItemType = ItemType.Armor,
                ItemId = 2,
                Count = 12,
            };
        // Client and server hold separate catalogues, and both need the new price of 10 shards. Of
        // 12 shards 2 remain, and no cash is spent.
        foreach (Armor armor in new[] { DB.Armors.GetItem(2)!, _served.Service<Backend.Catalogs>().All.Armors[2] })
        {
            armor.Levels[0].Price = ItemType.Shards;
            armor.Levels[0].PriceValue = 10;
        }
        OnServer(player => player.Shards.Add(Shards()));
        GameParams.ShardsCurrency.Add(Shards());
        Open(WindowType.Customize);
        Press("Armor", "armor_2");
        Pays(0, () => Press("Buy"));
        Assert.Equal((2, true), (GameParams.GetShardsCount(ItemType.Armor, 2), CanPress("Equip")));
    }

    private void WhatIsEquippedOfflineArrivesLater()
    {
        Offline.Settings.Enter();
        Connection.IsExist = false;
        // Relies on the step before, which leaves armor_2 open and bought. Offline, the choice
        // stays on the client: the server still has armor 1 and Wren until CheckAndSendToDB
        // delivers both changes. Tern, equipped here, is the weapon the battle expects.
        Press("Equip");
        Assert.Equal((false, Texts.Get("shop_needs_server")), (CanPress("UpgradeArmor"), Text("Note")));
        Open(WindowType.Customize);
        Press("Primary", "Rifles", "Weapon_1", "Equip");
        Assert.Equal(((short?)1, (short?)Wren), (Saved.Loadout.ArmorId, Saved.Loadout.PrimaryWeaponId));

        Offline.Settings.Leave();
        Connection.IsExist = true;
        Task sending = CacheChanges.CheckAndSendToDB();
        Wait.Until(() => sending.IsCompleted, 10);
        Assert.Equal(((short?)2, (short?)Tern), (Saved.Loadout.ArmorId, Saved.Loadout.PrimaryWeaponId));
    }

    private void ACodeOpensTheRewardOnce()
    {
        // The file is written while the server is already running, so the code must be accepted
        // without a restart. It is typed in small letters, so case must not matter.
        File.WriteAllText(Path.Combine(_served.Data, "promo-codes.txt"), "WELCOME 241");
        Open(WindowType.Lobby);
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Promo));
        Settle();
        TextInput field = Shown("Code")!.Get<TextInput>()!;
        void Send()
        {
            field.Focus();
            field.Text = "welcome";
            field.Submit!(field.Text);
            Settle();
        }
        // A negative price is an income: the balance has to rise by 150 on both sides.
        Pays(-150, Send);
        Assert.Equal(WindowType.Reward, WindowsController.ActiveWindow!.Type);
        Assert.False(UiSystem.IsTyping);
        Escape();
        Pays(0, Send);
        Assert.Equal((Texts.Get("promokode_error"), ""), (Toast, field.Text));
    }

    private void ANameIsSentWithoutSpareBlanks()
    {
        Open(WindowType.NicknameChange);
        TextInput field = Top.GetBelow<TextInput>()!;
        var window = (PopupNicknameChange)WindowsController.ActiveWindow!;
        // Blanks alone are refused and leave the window usable for the second try. There the outer
        // blanks go and the inner three become one.
        foreach (var (typed, answer) in new[] { ("   ", "nickname_refused"), ("  Ann   Lee ", "0800") })
        {
            field.Text = typed;
            window.OnChangeClick();
            Settle();
            Assert.Equal(Texts.Get(answer), Toast);
        }
        Assert.Equal("Ann Lee", Saved.Profile.Name);
    }

    private static void ASilentServerLeavesNoDeadButton()
    {
        Open(WindowType.NicknameChange);
        Top.GetBelow<TextInput>()!.Text = "Patient";
        var window = (PopupNicknameChange)WindowsController.ActiveWindow!;
        Connection.IsExist = false;
        window.OnChangeClick();
        Assert.Equal(Texts.Get("server_needed"), Toast);
        Offline.Settings.Leave();
        Connection.IsExist = true;

        Dal.Transport.CustomTransport transport = Dal.Transport.WebController.PostTransporter!;
        Action? send = null;
        // Requests are collected instead of sent, which looks to the client like a server that
        // does not answer. The lambda calls the saved transport, not the property, so running them
        // later does not collect them again.
        Dal.Transport.WebController.PostTransporter = (task, reply, fail) => send += () => transport(task, reply, fail);
        window.OnChangeClick();
        Loop.Run(2.5f);
        Assert.Equal(Texts.Get("server_late"), Toast);

        Dal.Transport.WebController.PostTransporter = transport;
        // The held request goes out after the player was told it is late, and its answer must
        // still change the name.
        send!();
        Wait.Until(() => GameParams.Name.Value == "Patient", 10);
        Settle();
    }

    private void TheBattleGivesWhatTheShopPromised()
    {
        StraightToBattle.Play(BattleModeType.TeamClassic);
        Wait.Until(() => BattleController.IsBattleActive && GlobalVariables.TryGetMyCurrentWeapon(out _), 30);
        GlobalVariables.TryGetMyCurrentWeapon(out WeaponLogic? weapon);
        // Rank 2 from the earlier upgrade gives the power of 108. The laser lowers the spread from
        // 0.5 to 0.45 on the weapon in hand only; the level in DB must keep its 0.5.
        Assert.Equal((Tern, 108), (weapon!.ItemData.Id, weapon.LevelData.Power));
        Assert.Equal(0.45f, weapon.LevelData.StandSpreadMin, 0.001f);
        Assert.Equal(0.5f, DB.Weapons.GetUserItemLevel(Tern).StandSpreadMin);
        Assert.Equal("Assault", GlobalVariables.MyPlayerController!.characterLoader.Character!.Name);
        // Tern is at rank 2, so ranks 1, 2 and 3 are worse, equal and better.
        Assert.Equal(
            [WeaponDPS.WorseColor, WeaponDPS.NormalColor, WeaponDPS.BetterColor],
            Enumerable.Range(1, 3).Select(rank => WeaponDPS.GetColor(new([], Tern, rank)))
        );

        // the arsenal shows the time played, also if the battle has brought no kill and no death
        Loop.Run(3);
        Node.FindFirst<BattleStatistics>()!.Send();
        Wait.Until(() => Saved.Statistic(Saved.Loadout.CharacterId).SecondsPlayed >= 3, 5);

        // after a battle the unlocks window leads here, where there is no showroom
        WindowCustomize.Open(SlotType.WeaponPrimary);
        Settle();
        Press("LaserSlot", "Laser_2");
        Assert.NotNull(Shown("WithoutShowroom"));
        WindowsController.CloseAll();
        BattleController.QuitBattle();
        Wait.Until(() => Scenes.Active == "MainMenu" && WindowsController.IsOpenAny && !LoadingMenu.IsActive, 40);
    }

    /// <summary>In both languages: no text, picture or model may be missing.</summary>
    private static void EveryItemCanBeLookedAt()
    {
        Loop.Run(2);
        // Weapons the player lacks are added first, so each is looked at as an owned one.
        foreach (Weapon weapon in DB.Weapons.AllItems.Where(weapon => !DB.Weapons.IsUserHaveItem(weapon)))
            DB.Weapons.AddUserItem(weapon, PropertySource.Undefined);
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            foreach (Weapon weapon in DB.Weapons.AllItems)
            {
                WindowsController.Show(WindowType.CustomizeWeapon, ParametersCustomizeWeapon.Of(weapon));
                Settle();
                LookAt([weapon]);
                foreach (DeviceTypeButton slot in Top.GetAllBelow<DeviceTypeButton>())
                {
                    Press(slot.Node.Name);
                    LookAt(DB.Devices.GetWeaponDevices(weapon.Id, slot.Slot, withEmpty: true));
                }
            }
            foreach (
                var (card, items) in new (string, IEnumerable<CatalogBase>)[]
                {
                    ("Armor", DB.Armors.AllItems),
                    ("Grenade", DB.Grenades.AllItems),
                    ("Medkit", DB.MedKits.AllItems),
                }
            )
            {
                Open(WindowType.Customize);
                Press(card);
                LookAt(items);
            }
            Open(WindowType.CharacterShop);
            LookAt(DB.Characters.AllItems.Where(character => character.Playable));
        }

        // Works on the window in front, so the caller must have opened the one that lists these
        // items. Labels without a key hold no text to look up and are skipped; every image needs a
        // sprite.
        static void LookAt(IEnumerable<CatalogBase> items)
        {
            foreach (CatalogBase item in items)
            {
                Shown(item.Name)!.Get<Button>()!.Press();
                Assert.All(
                    Top.GetAllBelow<Label>().Where(label => label.Key != ""),
                    label => Assert.True(Texts.Has(label.Key), label.Key)
                );
                Assert.All(
                    Top.GetAllBelow<Image>(),
                    image => Assert.True(image.Sprite is not null, $"{item.Name}: {image.Node}")
                );
            }
        }
    }

    private static void AChestShowsItsItemsWhenOpenAndGivesTheLightBack()
    {
        Open(WindowType.Lobby);
        Light sun = Light.Sun!;
        Vector3 sky = Atmosphere.Current.SkyLight;
        // The chest is closed early, then after it has opened, then early again. After 1 s there
        // is neither a Take button nor an item, after 2.5 s both. Sun and sky must return each
        // time, and Single fails if an animation is left over from the round before.
        foreach (bool waits in new[] { false, true, false })
        {
            WindowsController.Show(
                WindowType.ChestOpened,
                new ChestOpenedParams([new GameItems.SoftCurrency(5)], "", LootBoxType.BattlePass)
            );
            Loop.Run(waits ? 2.5f : 1);
            Assert.Equal("Simple", Node.FindAll<ChestOpenAnimation>().Single().Node.Name);
            Assert.Equal(
                (waits, waits ? 1 : 0, false),
                (Top.Find("Take")!.Active, Top.GetAllBelow<GameItemUI>().Count, sun.Enabled)
            );
            WindowsController.ActiveWindow!.BackBehaviour();
            Wait.Until(() => !WindowsController.IsWindowOpened(WindowType.ChestOpened), 1);
            Assert.Equal((sun, sky), (Light.Sun, Atmosphere.Current.SkyLight));
        }
    }

    // ---- the server's side

    private Backend.Database Database => _served.Service<Backend.Database>();
    /// <summary>
    /// Asks the database again on each read, so a change has to be made on one result and that same
    /// object saved, as OnServer does.
    /// </summary>
    private Backend.Player Saved => Database.Player(1)!;

    private void OnServer(Action<Backend.Player> change)
    {
        Backend.Player player = Saved;
        change(player);
        Database.Write(() => Database.Save(player));
    }

    /// <summary>
    /// Sets both sides, since the client does not learn of a change made directly in the database.
    /// </summary>
    private void Become(byte level, int cash)
    {
        OnServer(player => (player.Profile.Level, player.Profile.SoftCurrencyCount) = (level, cash));
        GameParams.Level.Value = level;
        GameParams.SoftCurrency.Value = cash;
    }

    /// <summary>
    /// The expected balance is taken before the action runs, and the action itself must wait for
    /// the server's answer. Zero means that nothing may be charged.
    /// </summary>
    private void Pays(int cash, Action buy)
    {
        int left = GameParams.SoftCurrency.Value - cash;
        buy();
        Assert.Equal((left, left), (GameParams.SoftCurrency.Value, Saved.Profile.SoftCurrencyCount));
    }

    // ---- the screen

    private static string Toast => GlobalMessage.instance!.Node.GetBelow<Label>()!.Text;
    /// <summary>
    /// Single also fails when a previous figure was left standing beside the new one.
    /// </summary>
    private static string Figure => ShopModels.Character.Node.Find("Figure")!.Children.Single().Name;

    private static string Text(string label) => Shown(label)!.Get<Label>()!.Text;

    private static string Text(string within, string label) => Shown(label, Shown(within))!.Get<Label>()!.Text;

    private static string Bars(params string[] names) => string.Join(' ', names.Select(name => Text(name, "Value")));

    /// <summary>
    /// Also false when the button is not shown at all.
    /// </summary>
    private static bool CanPress(string name) => Shown(name)?.Get<Button>() is { CanBeUsed: true };

    private static void EnterMenu()
    {
        Scenes.Load("MainMenu");
        Loop.Run(2);
        Open(WindowType.Lobby);
    }

    private static void Open(WindowType type)
    {
        // Closing everything first keeps windows of earlier steps from lying beneath the new one.
        WindowsController.CloseAll();
        WindowsController.Show(type);
        Settle();
    }
}
