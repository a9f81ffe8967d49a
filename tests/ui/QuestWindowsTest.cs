/*
 * Plays one long session of a single player against running services, from signing in to the
 * tutorial panel. The test starts itself again in a process of its own, and there Play runs the
 * steps in a fixed order. Later steps build on the player, clock and windows that earlier ones
 * left, so they cannot be moved or run alone. Most steps change the player on the server, let the
 * game load that, press buttons in the windows and compare money, rows and the active window.
 */
using Tests.Services;
using Xunit;
using static MenuScreen;

/// <summary>A player takes his rewards and offers in the shipped windows, against real services.</summary>
public sealed class QuestWindowsTest
{
    private const string Countdown = "<sprite name=\"clock\">";
    /// <summary>
    /// Set just before Play and used by Edit; it stays null in the process that only starts the
    /// other one.
    /// </summary>
    private Served _served = null!;

    [Fact]
    public async Task RewardsArePaidOnceAndPopUpsComeInTurn()
    {
        // In the process started below, Task is set and the steps are played here. Otherwise this
        // run only starts that process under the test's own name and waits for it to succeed.
        if (OwnProcess.Task is not null)
        {
            Served.While(served =>
            {
                _served = served;
                Play();
            });
            return;
        }
        await OwnProcess.Succeeds(
            OwnProcess.Start($"{nameof(QuestWindowsTest)}.{nameof(RewardsArePaidOnceAndPopUpsComeInTurn)}", "quests")
        );
    }

    private void Play()
    {
        Content.Load<Template>("UI/App")!.Instantiate();
        Fight.SignIn(_served.Address.ToString());
        Texts.Language = "English";
        TheThirdBattleBringsTheQuestAndThenTheOffer();
        AWeaponOfferIsBoughtInTheMarket();
        RowsShowTheirState();
        TheContractPaysAndMovesOn();
        ACaseOpensOnce();
        MidnightBringsNewQuests();
        TheLobbyHearsOfMidnightToo();
        TheCarouselPagesAndLetsAnEndedOfferGo();
        AnAdvertButtonCountsDown();
        TheInvitationComesOnceForACount();
        MessagesKeepToTheirFrequency();
        TheTutorialOnlyMakesItsPanel();
    }

    private void TheThirdBattleBringsTheQuestAndThenTheOffer()
    {
        // The count is set in the game and on the server alike, so that both agree on the third
        // battle.
        UserData.PlayerProfile.TotalBattlesCount = 3;
        OnServer(player =>
        {
            player.Profile.TotalBattlesCount = 3;
            player.Quests.Find(row => row.QuestId == 1)!.State = QuestState.Finish;
        });
        Events.QuitBattle();
        Settle();
        BattleController.LastBattleFinished = true;
        Scenes.Load("MainMenu");
        Loop.Run(3);

        // The contracts come first and the offer only after Escape has closed them, so the two
        // never lie over each other here.
        Assert.Equal(WindowType.Contracts, Active);
        Pays(400, "Take");
        Assert.Equal(["buy_primary", "first_battles", "rate_us"], Rows.Select(row => row.Quest.Name));
        Escape();
        Assert.Equal((WindowType.Offer, 4), (Active, Top.GetAllBelow<GameItemUI>().Count));
        Escape();
        WindowsController.Show(WindowType.Offer, new ParametersOffer(OfferController.AvailableOffers[0]));
        Assert.Equal(4, Top.GetAllBelow<GameItemUI>().Count);
        Press("BuyOffer");
        // Escape backs out of the purchase: the offer must still be there and the loading screen
        // gone.
        Escape();
        Assert.Equal((WindowType.Offer, false), (Active, LoadingMenu.IsActive));

        int cash = GameParams.SoftCurrency.Value;
        Press("BuyOffer");
        // The confirming button belongs to the overlay above the windows, so it is looked for
        // there and not in the top window.
        Shown("Buy", Overlay.Top!.Node)!.Get<Button>()!.Press();
        Settle();
        Assert.Equal((cash + 3000, false), (GameParams.SoftCurrency.Value, LoadingMenu.IsActive));
        Assert.False(WindowsController.IsWindowOpened(WindowType.Offer));
        // The only offer is bought, so the lobby has nothing left to show in a widget.
        Assert.Null(Node.FindFirst<WidgetController>());
    }

    private void AWeaponOfferIsBoughtInTheMarket()
    {
        // Edit changes the server alone; the game learns of it through the Update that follows.
        Edit(player => (player.Profile.TotalBattlesCount, player.Vouchers) = (12, 199));
        OfferController.Update();
        Settle();
        Node.FindFirst<OfferWidgetWeapon>()!.OnPointerClick(new(0));
        Settle();
        Press("BuyOffer");
        Shown("Buy", Overlay.Top!.Node)!.Get<Button>()!.Press();
        Settle();
        Assert.Equal((WindowType.Lobby, false), (Active, LoadingMenu.IsActive));
        Assert.True(DB.Weapons.IsUserHaveItem(7));
        Assert.Empty(OfferController.AvailableOffers);
    }

    private void RowsShowTheirState()
    {
        // Puts the three quests into one block, so that their places among each other depend on
        // the rest of the data.
        foreach (short id in (short[])[21, 22, 25])
            DB.Quests.GetItem(id)!.QuestBlockId = 10;
        DB.Quests.GetItem(22)!.RewardId = 2;
        OnServer(player =>
        {
            player.Quests.ForEach(row => row.State = row.QuestId > 20 ? QuestState.Sleep : row.State);
            // The four are added as 25, 22, 21, 39 but must show as 39, 21, 22, 25, so the order
            // on screen has to come from sorting.
            player.Quests.RemoveAll(row => row.QuestId is 21 or 22 or 25 or 39);
            player.Quests.Add(new() { QuestId = 25, State = QuestState.Rewarded });
            player.Quests.Add(new() { QuestId = 22 });
            player.Quests.Add(new() { QuestId = 21, State = QuestState.Finish });
            player.Quests.Add(new() { QuestId = 39 });
        });
        // 22.49 hours is 22:29:24, which leaves 1:30:36 to midnight. The spare 36 seconds keep the
        // label at "1H 30M" while the window opens.
        ServerDateTime.UTCTime = ServerDateTime.UTCTime.Date.AddHours(22.49);
        Open(CategoryContracts.DailyMissions);

        Assert.Equal([39, 21, 22, 25], Rows.Select(row => (int)row.Quest.Id));
        Assert.Equal("1H 30M", Shown("TimeLeft")!.Get<Label>()!.Text);
        // Quest 22 was given another reward above, and its row must show the chest in place of the
        // usual picture.
        Assert.Equal((true, false), (Shown("Chest", Rows[2].Node) != null, Shown("First", Rows[2].Node) != null));
        // A rewarded quest stays in the list, but faded and with the icon for unavailable ones.
        Assert.Equal(0.5f, Rows[3].Get<Group>()!.Alpha);
        Assert.Same(
            PrefabLoader.GetQuestIcon("quest_win_unavailable"),
            Shown("Icon", Rows[3].Node)!.Get<Image>()!.Sprite
        );
        Press("ToMain");
        Assert.Null(Shown("Progress", Rows[0].Node));

        UserQuest rewardedInBlock9 = new() { QuestId = 2, State = QuestState.Rewarded };
        UserQuest finishedInBlock10 = new() { QuestId = 39, State = QuestState.Finish };
        // A negative result sorts first: the finished quest goes before the rewarded one, although
        // its id is higher.
        Assert.True(new QuestStateComparer().Compare(finishedInBlock10, rewardedInBlock9) < 0);
    }

    private void TheContractPaysAndMovesOn()
    {
        OnServer(player =>
        {
            player.Contract = new() { ContractProgressId = 2, State = ContractState.WaitForTap };
            player.ContractSteps = 1;
        });
        Open(CategoryContracts.DailyMissions);
        Slider way = Shown("Way")!.Get<Slider>()!;
        Assert.Equal((2, 11), (way.Value, way.MaxValue));
        Pays(300, "TakePrize");
        // Caught while the slider is still moving from 2; after 2 more seconds it must rest on 4.
        Assert.InRange(way.Value, 2.9f, 3.4f);
        Loop.Run(2);
        Assert.Equal(4, way.Value);
        Assert.Null(Shown("TakePrize"));
    }

    private void ACaseOpensOnce()
    {
        OnServer(player => player.LootBoxes.Add(new() { RewardId = 1, Count = 2 }));
        // The game's own list of cases is set to the same two that the server now holds.
        DB.RewardInfo.RefreshUserItems([new() { RewardId = 1, Count = 2 }]);
        Open(CategoryContracts.Storage);
        int cash = GameParams.SoftCurrency.Value;
        PressTwice("OpenCase");
        // Two quick presses open one case: 600 is paid once, and the storage then counts 2 - 1 =
        // 1.
        Assert.Equal((WindowType.ChestOpened, cash + 600), (Active, GameParams.SoftCurrency.Value));
        Open(CategoryContracts.Storage);
        Assert.Equal("1", Shown("Count", Shown("Cases"))!.Get<Label>()!.Text);
    }

    private void MidnightBringsNewQuests()
    {
        // Three seconds before midnight, so the 5 seconds run below cross it with the window open.
        ServerDateTime.UTCTime = ServerDateTime.UTCTime.Date.AddDays(1).AddSeconds(-3);
        Open(CategoryContracts.DailyMissions);
        // Lets the server deal daily quests again. Edit is used instead of OnServer, so the game
        // is not told and has to ask by itself at midnight.
        Edit(player => player.DailyQuestsDealtOn = default);
        Loop.Run(5);
        Assert.Equal(5, Rows.Count(row => row.UserQuest.State == QuestState.Start));
        Assert.Equal("23H 59M", Shown("TimeLeft")!.Get<Label>()!.Text);
        Pays(250, "Take");
        WindowsController.CloseAll();
    }

    private void TheLobbyHearsOfMidnightToo()
    {
        // Quest 39 is made rewarded first, so that finding it started again proves that new quests
        // arrived.
        OnServer(player => player.Quests.Find(row => row.QuestId == 39)!.State = QuestState.Rewarded);
        Edit(player => player.DailyQuestsDealtOn = default);
        // Here the day changes with no contracts window open, so the lobby has to notice it.
        ServerDateTime.UTCTime = ServerDateTime.UTCTime.AddDays(1);
        Settle();
        Assert.Equal(QuestState.Start, DB.Quests.GetUserItem(39)!.State);
    }

    private static void TheCarouselPagesAndLetsAnEndedOfferGo()
    {
        UserOffer Ending(short id, double seconds) =>
            new() { OfferId = id, CancellationTime = ServerDateTime.UTCTime.AddSeconds(seconds) };
        int changes = 0;
        Events.OnOffersChange += () => changes++;
        // 12,000 seconds are 3 hours 20 minutes and show as "3h"; 59.5 seconds show as "59s".
        // Offer 1 appears twice, and each entry gets its own page.
        UserOffer[] offers = [Ending(1, 12_000), Ending(2, 59.5), Ending(1, 12_000)];
        OfferController.SetUserOffers(offers);
        // The same offers in another order are no change: the event is not raised again and the
        // pages stay as they were.
        OfferController.SetUserOffers([offers[1], offers[0], offers[2]]);
        Assert.Equal(1, changes);
        Node carousel = Node.FindFirst<WidgetController>()!.Node;
        Assert.Equal(
            [Countdown + "3h", Countdown + "59s", Countdown + "3h"],
            carousel.GetAllBelow<OfferWidget>().Select(page => page.Node.Find("Timer")!.Get<Label>()!.Text)
        );

        var pages = new List<float>();
        Loop.Run(1);
        // Each round notes the page, as scroll position divided by page width, and then runs 3
        // seconds, enough for one turn. At the last page the carousel goes back the way it came.
        for (int i = 0; i < 5; i++, Loop.Run(3))
            pages.Add(MathF.Round(-carousel.GetBelow<Scroll>()!.Position.X / carousel.Rect!.Width, 2));
        Assert.Equal([0, 1, 2, 1, 0], pages);

        WindowsController.Show(WindowType.Market, new ParametersMarket(CategoryMarket.Offers, 2));
        Settle();
        // One minute ends the offer of 59.5 seconds alone, and it must vanish from the carousel
        // and the open market alike.
        ServerDateTime.UTCTime = ServerDateTime.UTCTime.AddMinutes(1);
        Loop.Run(2);
        Assert.Equal((2, 2), (carousel.GetAllBelow<OfferWidget>().Count, Top.GetAllBelow<PopupOffer>().Count));
        // Four hours are more than the 3:20 of the others, so the carousel hides, while the market
        // stays open with its other goods.
        ServerDateTime.UTCTime = ServerDateTime.UTCTime.AddHours(4);
        Loop.Run(2);
        Assert.Equal((false, WindowType.Market), (carousel.Active, Active));
        Assert.NotNull(Shown("gold_pack_1"));
        WindowsController.CloseAll();
    }

    private static void AnAdvertButtonCountsDown()
    {
        Node button = Shown("CashAdvert")!;
        button.Get<AdsButton>()!.OnNextTime(ServerDateTime.UTCTime.AddSeconds(3725));
        // The times add up: 3725 seconds show as "1h", after 130 more 3595 are left and show as
        // "59m", and 3600 after that nearly all has passed, so it turns "FREE".
        foreach (var (passed, text) in new[] { (0, Countdown + "1h"), (130, Countdown + "59m"), (3600, "FREE") })
        {
            ServerDateTime.UTCTime = ServerDateTime.UTCTime.AddSeconds(passed);
            Loop.Run(1.1f);
            Assert.Equal(text, Shown("Timeout", button)!.Get<Label>()!.Text);
            Assert.Equal(text == "FREE", AdsButton.SoftAvailable);
        }
    }

    private static void TheInvitationComesOnceForACount()
    {
        var invited = new List<int>();
        foreach (int battles in new[] { 0, 3, 5, 5, 6, 9, 10, 12, 12, 24, 36 })
        {
            // A popup left from the round before would be counted as a new invitation.
            WindowsController.CloseAll();
            UserData.PlayerProfile.TotalBattlesCount = battles;
            PopupRateApp.HandleRateApp();
            if (Active == WindowType.RateApp)
                invited.Add(battles);
        }
        // The second 5 and the second 12 bring nothing, nor do counts such as 6 and 10 that lie
        // between.
        Assert.Equal([5, 9, 12, 24, 36], invited);

        var popup = (PopupRateApp)WindowsController.ActiveWindow!;
        Config.Instance!.ShopLink = ""; // no browser opens, so he is back at once
        Press("Visit");
        Assert.Equal(QuestState.Finish, Rows.Single(row => row.Quest.Name == "rate_us").UserQuest.State);
        Escape();
        // The game gets its focus back only after the popup has closed, and that must do no harm
        // to the lobby.
        popup.OnApplicationFocus(true);
        // 48 would be next after 12, 24 and 36, but a player who has visited the shop is not asked
        // again.
        UserData.PlayerProfile.TotalBattlesCount = 48;
        PopupRateApp.HandleRateApp();
        Settle();
        Assert.Equal(WindowType.Lobby, Active);
    }

    private static void MessagesKeepToTheirFrequency()
    {
        static Halcyon.Catalogs.Notification Message(
            short id,
            NotificationFrequencyType frequency,
            bool forAll = true
        ) =>
            new()
            {
                Id = id,
                FrequencyType = frequency,
                IsApplyToNewProfiles = forAll,
                TitleLocalizationKey = "0350",
                MessageLocalizationKey = "quest_reach_level_description",
                Value = 49 + id,
                ImageName = "../nothing",
                ActionType = NotificationActionType.OpenBank,
            };
        // Closes each message after reading it, until another window is on top, so the string
        // holds the texts in the order they were shown.
        static string Read()
        {
            ServerMessageController.CheckNotifications();
            string read = "";
            for (; Active == WindowType.ServerMessage; Escape())
                read += Shown("Message")!.Get<Label>()!.Text + ".";
            return read;
        }

        ServerMessageController.Notifications =
        [
            Message(1, NotificationFrequencyType.AfterStart),
            Message(2, NotificationFrequencyType.AfterBattle),
            Message(3, NotificationFrequencyType.AfterBattlePerSession),
            Message(4, NotificationFrequencyType.AfterStart, forAll: false),
            Message(5, NotificationFrequencyType.None),
        ];
        // The tuple is evaluated from left to right, so the second Read shows that nothing comes
        // twice. Messages 4 and 5 must not appear at all.
        Assert.Equal(("Reach level 50.", ""), (Read(), Read()));
        AnalyticsManager.FirstBattlePlayed = true;
        Assert.Equal(("Reach level 52.Reach level 51.", ""), (Read(), Read()));
        // One more battle makes a message due again, and its button must carry out the action,
        // which opens the bank.
        UserData.PlayerProfile.TotalBattlesCount++;
        ServerMessageController.CheckNotifications();
        Press("First");
        Assert.NotNull(Shown("gold_pack_1"));
        Escape();
        Assert.Equal(WindowType.Lobby, Active);
    }

    private static void TheTutorialOnlyMakesItsPanel()
    {
        // Step 11 makes no panel. From 10 down to 0 the count must stay at 1, so repeated checks
        // may not add a second one.
        for (int step = 11; step >= 0; step--)
        {
            UserData.PlayerProfile.GuidelineStep = (byte)step;
            Guideline.List.ScenarioCheck();
            Settle();
            Assert.Equal(step == 11 ? 0 : 1, Node.FindAll<Guideline.PanelGuideline>().Count);
        }
        Assert.Null(Shown("Background", Guideline.PanelGuideline.Instance!.Node));
        Assert.Equal((false, ""), (Guideline.PanelGuideline.ScenarioInProgress, Guideline.GuidelineButton.CurrentId));
    }

    // ---- the server

    private void Edit(Action<Backend.Player> change) => _served.Edit(playerId: 1, change);

    /// <summary>Changes the player on the server and lets the game hear of it.</summary>
    private void OnServer(Action<Backend.Player> change)
    {
        // The order matters: the game reloads what the server holds, so the change must be there
        // first, and Settle lets the answer arrive.
        Edit(change);
        QuestsApiHandler.Reload(ProgressContracts.LoadData);
        Settle();
    }

    /// <summary>Two quick presses pay once, and one Escape leaves the reward.</summary>
    private static void Pays(int cash, string button)
    {
        // Worked out before the presses, so a second payment would show: a reward of 400 paid
        // twice would end 400 too high.
        int total = GameParams.SoftCurrency.Value + cash;
        PressTwice(button);
        Assert.Equal((WindowType.Reward, total), (Active, GameParams.SoftCurrency.Value));
        Escape();
        Assert.Equal(WindowType.Contracts, Active);
    }

    // ---- the screen

    private static WindowType Active => WindowsController.ActiveWindow!.Type;
    /// <summary>
    /// Searches the top window alone, so the contracts must be in front when this is read.
    /// </summary>
    private static List<TemplateUserQuest> Rows => Top.GetAllBelow<TemplateUserQuest>();

    private static void Open(CategoryContracts tab)
    {
        // Closes what earlier steps left open, so that the contracts are opened anew with the
        // current data.
        WindowsController.CloseAll();
        WindowContracts.Open(tab);
        Settle();
    }
}
