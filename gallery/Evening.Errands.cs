internal sealed partial class Evening
{
    /// <summary>
    /// Asks GoOn to double the reward at the next window that offers to go on. Errands sets it, and
    /// DoublesTheReward clears it, so it works for one window.
    /// </summary>
    private bool _doublesRewards;

    /// <summary>Uses the store, an advert, the account, the offerwall and the chat, then doubles a battle's reward.</summary>
    public static void RunErrands(string folder, string language) =>
        Begin(folder, isFirst: true, player => player.Errands(language));

    private async Task Errands(string language)
    {
        // Set before the first press, because Find looks for the translated text of a key and not
        // for the key itself.
        Preferences.Plain.Set("Language", language);
        await FirstBattle();
        await BuysAPack();
        await TakesAnAdvertsCash();
        await SignsIn();
        await IsPaidByTheOfferwall();
        await Chats();
        // Set only now, so the first battle's reward stays as it is and the second one's is
        // doubled.
        _doublesRewards = true;
        await Press("label_to_battle");
        await Fight("second");
        await Lobby();
        await IsRevived();
        await PressNamed("AchievementsTop");
        await SettledPicture("achievements-later");
        await Hand.Press("Escape");
        await SayGoodNight();
    }

    private async Task SettledPicture(string name)
    {
        // Gives a window that has just opened a second to come to rest before it is pictured.
        await Tasks.Seconds(1);
        await Picture(name);
    }

    private async Task WatchesTheAdvert(string name)
    {
        // The advert has to be seen on top before its end is awaited. An empty overlay at the
        // start would otherwise pass for an advert that is over.
        await Expect(() => Overlay.Top is AdvertPlayer, "the advert");
        await Picture(name + "-begins");
        await Tasks.Seconds(2);
        await Picture(name);
        await Expect(() => Overlay.Top is null, "the advert's end");
    }

    private async Task DoublesTheReward()
    {
        _doublesRewards = false;
        // Read before the press, so the comparison measures this reward alone. Its size depends on
        // the battle, hence "more than" and no fixed sum.
        int cash = GameParams.SoftCurrency.Value;
        await PressNamed("Double");
        await WatchesTheAdvert("double");
        await Expect(() => GameParams.SoftCurrency.Value > cash, "the doubled reward");
        await SettledPicture("doubled");
    }

    private async Task BuysAPack()
    {
        int gold = GameParams.HardCurrency.Value;
        await PressNamed("Shop");
        await PressNamed("ToCredits");
        await SettledPicture("market-cash");
        await PressNamed("ToGold");
        await SettledPicture("market-gold");
        // This pack is only looked at and cancelled, so the gold counted at the beginning still
        // holds for the next purchase, which must bring exactly 50.
        await PressNamed("gold_pack_3");
        await SettledPicture("too-dear");
        await Press("label_cancel");
        await PaysFor("gold_pack_1", () => GameParams.HardCurrency.Value == gold + 50);
        await Lobby();
    }

    private async Task PaysFor(string pack, Func<bool> isHis)
    {
        await PressNamed(pack);
        await Expect(() => Overlay.Top is StoreSheet, "the store's sheet");
        await SettledPicture($"{pack}-sheet");
        await PressNamed("Buy");
        // Waits for both: the goods have arrived and the sheet has closed. With the sheet still on
        // top, the next press would find its button covered.
        await Expect(() => isHis() && Overlay.Top is null, $"{pack} is his");
        await SettledPicture($"{pack}-bought");
    }

    /// <summary>
    /// Adds up the counts of all kinds of case, so two of one kind and one of another make 3.
    /// </summary>
    private static int CasesHeld => DB.RewardInfo.UserItems.Sum(box => box.Count);

    private async Task BuysAndOpensACase()
    {
        await PressNamed("Shop");
        await PressNamed("ToChests");
        await SettledPicture("market-cases");
        await PaysFor("usual_case_pack_1", () => CasesHeld > 0);
        await Lobby();
        // Counted after the purchase and before the opening, so that exactly one case fewer proves
        // that one was opened.
        int held = CasesHeld;
        await PressNamed("Quests");
        await PressNamed("ToStorage");
        await PressNamed("OpenCase");
        await Shown(WindowType.ChestOpened);
        await Expect(() => CasesHeld == held - 1 && Find("1006") is not null, "what the case held");
        await SettledPicture("case");
        await Press("1006");
        await Lobby();
    }

    private async Task TakesAnAdvertsCash()
    {
        int cash = GameParams.SoftCurrency.Value;
        await PressNamed("CashAdvert");
        await WatchesTheAdvert("advert");
        // The sum must fit exactly: with 500 before, only 650 will do.
        await Expect(() => GameParams.SoftCurrency.Value == cash + 150, "the advert's cash");
        await Press("label_continue");
    }

    private async Task SignsIn()
    {
        await PressNamed("GoogleNotConnect");
        await SettledPicture("sign-in");
        await Press("label_yes");
        await Expect(() => SocialService.Connected, "the sign-in");
        await Lobby(); // the menu is loaded anew, with its pop-ups
        await PressNamed("AchievementsTop");
        await SettledPicture("achievements");
        await Hand.Press("Escape");
    }

    private async Task IsPaidByTheOfferwall()
    {
        int gold = GameParams.HardCurrency.Value;
        await PressNamed("Offerwall");
        await SettledPicture("offerwall");
        await Press("offerwall_take");
        // An exact sum again, 10 more than before the offerwall was opened.
        await Expect(() => GameParams.HardCurrency.Value == gold + 10, "the offerwall's gold");
        await Hand.Press("Escape");
    }

    /// <summary>He stands still until the first wave has him, and leaves early afterwards.</summary>
    private async Task IsRevived()
    {
        // Starts the mode directly, without its card, and so needs none of the steps of
        // ChoosesMode.
        BattleStarter.StartSelectedMode(BattleModeType.Insanity);
        await Expect(() => BattleController.IsBattleActive && Me is not null, "the survival mode");
        // Unhurt isn't used here, since his death is what the revival needs.
        await Expect(() => Me is null, "his death");
        await SettledPicture("down");
        await Press("survival_revive");
        await WatchesTheAdvert("revival");
        // Being alive isn't enough: the locked cursor is awaited as well, before Escape is pressed
        // to reach the button for leaving.
        await Expect(() => Me is not null && Keys.CursorLocked, "the revival");
        await Hand.Press("Escape");
        await Press("label_leave_battle");
        await Press("label_yes");
        await Lobby();
    }

    private async Task Chats()
    {
        await Hand.Press("t");
        await Expect(() => WindowsController.ActiveWindow is WindowChat, "the chat");
        await SettledPicture("chat-empty");
        // Two messages are put in by hand, a long one and a short one, so that the picture shows
        // both lengths beside his own.
        WindowChat.instance!.SpawnLongTestMessage();
        WindowChat.instance.SpawnShortTestMessage();
        await Hand.Do("type", "Good evening, everybody");
        await Hand.Press("Return");
        // Exactly one message may be saved, his own; the two that were put in must not count among
        // them.
        await Expect(() => ChatController.Instance!.SavedMessages.Count == 1, "his message");
        await PressNamed("Dots");
        // Takes the second frame found, so at least two messages must be on show by now.
        await Hand.Click(Node.FindAll<ChatMessageFrame>()[1].Node.Rect!);
        await SettledPicture("chat");
        await Press("chat_rules");
        await SettledPicture("chat-rules");
        await Hand.Press("Escape", "Escape");
        await Lobby();
    }
}
