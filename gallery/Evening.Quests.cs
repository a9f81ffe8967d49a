internal sealed partial class Evening
{
    /// <summary>
    /// Takes quests' rewards and a contract's prize, and buys an offer. The battles that lead there are
    /// only reported to the server, not fought.
    /// </summary>
    public static void RunQuests(string folder, string language) =>
        Begin(folder, isFirst: true, player => player.QuestsAndOffers(language));

    private async Task QuestsAndOffers(string language)
    {
        Preferences.Plain.Set("Language", language);
        await Press("label_continue");
        await Press("ad_consent_no");
        // He goes no further than the story. The first battle isn't played; the reported one below
        // brings him to the menu instead.
        await Expect(() => Find("intro_skip") is not null, "the story");
        await ComesBackFromBattles(1);
        await Lobby();
        await PressNamed("NearestQuest");
        await SettledPicture("first-quests");
        await PressNamed("ToStorage");
        await SettledPicture("no-cases");
        await Hand.Press("Escape");

        // Together with the one before, this makes three battles, after which the contracts are
        // expected to open by themselves. The nine further down make twelve, after which the
        // request for a rating is expected too.
        await ComesBackFromBattles(2);
        await Shown(WindowType.Contracts);
        await Takes("Take");
        await PressNamed("ToDaily");
        await SettledPicture("daily");
        await Takes("Take");
        await Takes("TakePrize");
        await Press("0946");
        await WatchesTheAdvert("advert");
        await Press("label_continue");
        await SettledPicture("taken");
        await Hand.Press("Escape");
        // Opens by itself once the contracts are closed, so the order of these windows is part of
        // what is tested.
        await Shown(WindowType.Offer);
        await Hand.Press("Escape");

        await ComesBackFromBattles(9);
        await Shown(WindowType.Contracts);
        await Hand.Press("Escape");
        await Shown(WindowType.RateApp);
        await Hand.Press("Escape");
        await PagesThroughTheOffers();
        await BuysAnOfferAndLooksAtCases();
        // Shown by hand, as nothing in this evening makes the server send such a message.
        ServerMessageWindow.Show(
            new()
            {
                TitleLocalizationKey = "notification_quests_title",
                MessageLocalizationKey = "notification_quests_text",
                HasCancellationButton = true,
            }
        );
        await Shown(WindowType.ServerMessage);
        await Hand.Press("Escape");
        await SayGoodNight();
    }

    /// <summary>The first of the main quests is the same for everybody, unlike the daily ones.</summary>
    private async Task TakesTheFirstQuestsReward()
    {
        await PressNamed("Quests");
        await PressNamed("ToMain");
        await SettledPicture("main-quests");
        await Takes("Take");
        await Lobby();
    }

    /// <summary>
    /// Reports the battles one after another, each as a win, then loads the menu anew so that it
    /// opens as after a real battle. It returns when the new menu exists; callers still have to
    /// wait for its windows.
    /// </summary>
    private static async Task ComesBackFromBattles(int count)
    {
        var result = new ComplexBattleResult
        {
            Result = BattleResult.Win,
            Place = 2,
            Part = 0.2f,
            WeaponStatistics =
            [
                new()
                {
                    WeaponId = 1,
                    Kills = 7,
                    Damage = 2900,
                },
            ],
        };
        for (int i = 0; i < count; i++)
        {
            // The three calls depend on each other: the first gives the number that the other two
            // need, so each answer is awaited before the next is sent.
            long battle = await Answer(BattlesApi.Battles.CreateBattle(BattleModeType.TeamClassic, 1));
            await Answer(BattlesApi.Battles.StartBattle(battle));
            FinishBattleResponse reply = await Answer(BattlesApi.Battles.FinishBattle(new(battle, result)));
            // Takes over what the reply changes in the profile, which is how experience and money
            // reach the game without a battle.
            ServerActions.UpdateProfile(reply.ChangesProfile);
        }
        // Set before the scene is loaded, so the new menu finds it from its first moment.
        BattleController.LastBattleFinished = true;
        // The old menu may linger for some frames and would pass for the new one, so the two are
        // told apart by identity. Coming from the story there is none, and any menu will do.
        MainMenuHelper? menuBefore = Node.FindFirst<MainMenuHelper>();
        SceneLoader.LoadScene(Storage.Scene.MAIN_MENU);
        await Expect(() => Node.FindFirst<MainMenuHelper>() is { } menu && menu != menuBefore, "the menu anew");

        static async Task<T> Answer<T>(IResponseHandler<T> request)
        {
            // Gives up after 120 seconds or on an error. The error is read only once the request
            // is done, and the result only when there was no error.
            if (!await Comes(() => request.IsDone, Patience) || request.Error != ErrorCode.NotError)
                throw new InvalidOperationException($"the services don't take a battle: {request.Error}");
            return request.Result!;
        }
    }

    private async Task Shown(WindowType type)
    {
        // The window may be active while the loading screen still covers it, so both are checked
        // before the picture.
        await Expect(() => WindowsController.ActiveWindow?.Type == type && !LoadingMenu.IsActive, $"the window {type}");
        await SettledPicture($"{type}");
    }

    private static async Task Takes(string button)
    {
        // The cash from before the press is the measure, so this suits rewards that contain cash;
        // one without it would run into the time limit.
        int cash = GameParams.SoftCurrency.Value;
        await PressNamed(button);
        await Expect(() => GameParams.SoftCurrency.Value > cash, "the reward");
        await Press("label_continue");
    }

    private async Task PagesThroughTheOffers()
    {
        await SettledPicture("carousel");
        Node carousel = Node.FindFirst<WidgetController>()!.Node;
        Label caption = carousel.Find("Caption")!.Get<Label>()!;
        // Seeing the second page and then the first shows that the pages turn by themselves and
        // start over. It also lets the drags begin just after a turn, with the page's full time
        // ahead.
        await Expect(() => caption.Text == Texts.Get("swift_pack_1"), "the second page");
        await Expect(() => caption.Text == Texts.Get("novice_pack_1"), "the first page");
        Vector2 from = Hand.At(carousel.Rect!, 0.9f);
        // A short drag must spring back and a longer one must turn the page. On a screen 1000
        // pixels wide, 150 pixels leave the first page and 250 lead to the second.
        foreach (var (share, page) in new[] { (0.15f, "novice_pack_1"), (0.25f, "swift_pack_1") })
        {
            await Hand.Drag(from, from - new Vector2(Screen.Width * share, 0));
            if (caption.Text != Texts.Get(page))
                throw new InvalidOperationException($"a drag of {share:P0} leads to {caption.Text}");
        }
        await Tasks.Seconds(0.6f);
        await Hand.Click(carousel.Rect!);
        await Shown(WindowType.Market);
        await Hand.Press("Escape");
    }

    private async Task BuysAnOfferAndLooksAtCases()
    {
        await Expect(() => IsLobbyShown && !WindowsController.IsChanging, "the lobby");
        // Takes the first offer without a weapon. At least one must be there, or the next line has
        // nothing to show.
        UserOffer offer = OfferController.AvailableOffers.Find(held => !held.HasWeapon())!;
        WindowsController.Show(WindowType.Offer, new ParametersOffer(offer));
        await PressNamed("BuyOffer");
        await SettledPicture("sheet");
        await Hand.Press("Return");
        // One offer must be left after the purchase, so this step counts on exactly two being
        // available before it.
        await Expect(() => OfferController.AvailableOffers.Count == 1 && Overlay.Top is null, "the bought offer");
        await SettledPicture("bought");
        await Lobby();

        // the contract's case lies two days ahead, so these are pretended
        DB.RewardInfo.RefreshUserItems([new() { RewardId = 1, Count = 2 }, new() { RewardId = 3, Count = 1 }]);
        await PressNamed("Quests");
        await PressNamed("ToStorage");
        await SettledPicture("cases");
        await Hand.Press("Escape");
    }
}
