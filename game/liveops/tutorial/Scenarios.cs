/*
 * Spells out the lessons, each as a Routine that yields steps from MainGuidelineScenario one after
 * another. They first check the player's state, such as battles, level, owned items or a quest's
 * state, and then lead from button to button by tag. A lesson that runs through usually closes
 * with Finish, while an early exit leaves it out. Yielding _emptyResult instead holds the lesson
 * in place for good.
 */
namespace Guideline;

public class GettingLootbox(int id, int needBattles) : MainGuidelineScenario(id)
{
    protected readonly int _needBattles = needBattles;
    private ChangesProfileResponse? _response;

    public override IEnumerator Routine()
    {
        // With two battles needed and one played, the lesson leads to the fight and then stays on
        // the endless wait, so GetLootbox is not reached in this run. With none needed the block
        // is skipped.
        if (Battles < _needBattles)
        {
            yield return Click("Fight");
            yield return _emptyResult;
        }
        yield return GetLootbox(ID);
    }

    /// <summary>Leads to a box that the server has sent. Nothing asks the server for one.</summary>
    protected IEnumerator GetLootbox(int boxId)
    {
        yield return new WaitUntil(() => _response is not null);
        if (GlobalVariables.ShowLevelUpWindow)
            yield return Click("LevelUp");
        // In debug settings the lesson does not wait for the button that ends a match.
        if (!GameSettings.Settings.isDebug)
            yield return Click("EndMatchContinue");
        yield return Click("LootboxGet");
    }
}

public sealed class SelectLootboxForCharacter(int id, int needBattles) : GettingLootbox(id, needBattles)
{
    private static readonly (string Character, int Box)[] _boxes = [("Healer", 13), ("Emma", 14), ("Assault", 15)];

    public override IEnumerator Routine()
    {
        // Only outlines the button without waiting for a press; the wait below ends once enough
        // battles are counted.
        if (Battles < _needBattles)
            yield return CoroutineContainer.Start(GetButton("Fight"));
        yield return new WaitUntil(() => Battles >= _needBattles);
        // Boxes follow the table's order: a player with Healer and Assault is led to box 13 and
        // then to 15.
        foreach (var (character, box) in _boxes)
            if (OwnsCharacter(character))
                yield return CoroutineContainer.Start(GetLootbox(box));
        yield return CoroutineContainer.Start(Finish());
    }
}

public sealed class CloseAllGoToBattle(int id) : MainGuidelineScenario(id)
{
    public override IEnumerator Routine()
    {
        // Closes the windows and outlines the fight button, but does not wait for its press.
        yield return CoroutineContainer.Start(ToBattle());
        yield return CoroutineContainer.Start(Finish());
    }
}

public sealed class EquipDeviceOnWeapon(int id) : MainGuidelineScenario(id)
{
    public const string WEAPON = "Weapon_7";
    public const string DEVICE = "Weapon_7_Skin_5";
    public const string PAGE = "Skins";

    /// <summary>
    /// Static, so that UpgradeSmgAndChangeSmgSkin can read it without an instance of this lesson.
    /// </summary>
    public static short QuestID { get; set; }

    public override IEnumerator Routine()
    {
        yield return Run(Finish());
    }
}

public sealed class UpgradeSmgAndChangeSmgSkin(int id) : MainGuidelineScenario(id)
{
    public const string WEAPON = "Weapon_7";
    public const string DEVICE = "Laser_1";
    public const string PAGE = "LaserMods";

    private short _questID;

    public override IEnumerator Routine()
    {
        // Each reward step ends at once if its quest is not in Finish. The first stays in the
        // quest book, so the second need not open it again, and only the second leads back to the
        // lobby.
        yield return Run(GetQuestReward(EquipDeviceOnWeapon.QuestID, nextToLobby: false));
        yield return Run(GetQuestReward(_questID, nextToLobby: true));
        yield return Run(Finish());
        // Closes the windows itself, so the lesson ends in the lobby even when both rewards were
        // passed over.
        yield return Run(ToBattle());
    }
}

public sealed class BuyAndUpgradeArmor(int id) : MainGuidelineScenario(id)
{
    private const short ARMOR = 1;
    private const string ARMOR_str = "armor_1";

    private short _questID;

    /// <summary>
    /// Asks the DB each time, so the repeated checks in Routine notice a purchase made along the
    /// way.
    /// </summary>
    private static bool OwnsArmor => DB.Armors.IsUserHaveItem(ARMOR);

    public override IEnumerator Routine()
    {
        if (!OwnsArmor)
        {
            yield return Run(GetMainQuestButton(_questID));
            yield return Click("ArmorCategory");
            yield return Click(ARMOR_str);
        }
        if (!OwnsArmor)
        {
            ArmorLevel level = DB.Armors.GetItem(ARMOR)!.Levels[0];
            // Worked out before the press, as a purchase would change the balance that is checked.
            // A missing price value counts as 0, and the shop is kept from opening.
            bool canPay = Price.CheckCanBuy(new(level.Price, level.PriceValue ?? 0), openShopIfNot: false, null);
            yield return Click("BuyArmor");
            // A player who cannot pay is still led to the button, but the lesson ends there
            // without Finish.
            if (!canPay)
                yield break;
            ReturnToLobby();
        }
        if (!OwnsArmor)
            yield break;
        yield return Run(GetQuestReward(_questID, nextToLobby: true));
        yield return Run(Finish());
    }
}

public sealed class PlaySingleModeMatch(int id) : MainGuidelineScenario(id)
{
    private const short QUEST_ID = 1;
    private const int LEVEL = 4;

    public override IEnumerator Routine()
    {
        // At level 3 the player is sent to fight and the lesson waits without end; from level 4 on
        // it goes to the quest.
        if (GameParams.Level.Value < LEVEL)
        {
            yield return Click("Fight");
            yield return _emptyResult;
        }
        if (GetQuestState(QUEST_ID) == QuestState.Finish)
        {
            yield return Run(GetQuestReward(QUEST_ID, nextToLobby: true));
            yield return Run(Finish());
        }
        else
        {
            // While the quest is unfinished the lesson only leads to the match and ends without
            // Finish.
            yield return Run(GetMainQuestButton(QUEST_ID));
            yield return Click("StartDM");
        }
    }
}

public sealed class BuySomeOperators(int id) : MainGuidelineScenario(id)
{
    private short _questID;
    private bool _charPurchased;

    /// <summary>
    /// Exactly one character means that none has been bought yet. Routine checks it before the
    /// purchase steps to see if they are needed, and after them to see if they worked.
    /// </summary>
    private static bool HasOneCharacter => DB.Characters.UserItems.Count == 1;

    public override IEnumerator Routine()
    {
        if (HasOneCharacter)
            yield return LeadToPurchase();
        if (HasOneCharacter)
            yield break;
        yield return Run(GetQuestReward(_questID, nextToLobby: true));
        yield return Run(Finish());
    }

    private IEnumerator LeadToPurchase()
    {
        yield return Click("MainArsenal");
        // Does nothing when no control with this tag is registered.
        GuidelineButton.GetButtonObject("ArsenalSelector")?.Active = false;
        // Each step outlines its button and leaves the earlier outlines on, so all three blink,
        // and the last one, Healer, ends up as the current id.
        yield return Run(GetButton("Emma"));
        yield return Run(GetButton("Assault"));
        yield return Run(GetButton("Healer"));
        yield return Run(ClickButton("Healer", "Emma", "Assault"));
        yield return Run(GetButton("BuyOperator"));
        Events.onCharacterPurchased += OnPurchased;
        yield return new WaitUntil(() => _charPurchased);
        // Removing the only handler yields null, hence the null-forgiving mark. Unsubscribing
        // keeps later purchases from reaching this lesson.
        Events.onCharacterPurchased = (Events.onCharacterPurchased - OnPurchased)!;
    }

    private void OnPurchased(short characterId) => _charPurchased = true;
}

/// <summary>
/// Inherits the base Routine, which waits for a single frame.
/// </summary>
public sealed class CreateArmorMod(int id) : MainGuidelineScenario(id);

public sealed class EmptyScenario(int id) : MainGuidelineScenario(id)
{
    public override IEnumerator Routine()
    {
        yield return Run(Finish());
    }
}

public sealed class GetSomeDailyQuestReward(int id) : MainGuidelineScenario(id)
{
    public override IEnumerator Routine()
    {
        // Without a daily quest whose reward waits there is nothing to show, and the lesson ends
        // without Finish.
        if (!DB.Quests.TryGetQuest(QuestType.Daily, QuestState.Finish, out Quest? quest))
            yield break;
        yield return Click("Contracts");
        yield return Click($"{quest.Id}");
        yield return Run(Finish());
    }
}

public sealed class SelectOperatorAndChangeSkin(int id) : MainGuidelineScenario(id)
{
    /// <summary>
    /// The order decides, as the last owned character wins: a player with Emma and Healer is shown
    /// Healer's weapon and skin.
    /// </summary>
    private static readonly (string Character, string Weapon, string Skin)[] _choices =
    [
        ("Emma", "Weapon_4", "Weapon_4_Skin_3"),
        ("Assault", "Weapon_1", "Weapon_1_Skin_3"),
        ("Healer", "Weapon_7", "Weapon_7_Skin_3"),
    ];

    private string? _weapon;
    private string? _char;
    private string? _skin;

    public override IEnumerator Routine()
    {
        // When none is owned this gives a tuple of nulls, which the check of _char below catches.
        var chosen = _choices.LastOrDefault(choice => OwnsCharacter(choice.Character));
        _char = chosen.Character;
        _weapon = chosen.Weapon;
        _skin = chosen.Skin;
        if (_char is not null)
        {
            yield return Click("MainArsenal");
            // Each pass waits until the button exists and outlines it, without waiting for a
            // press.
            foreach (string button in new[] { _weapon, "Skins", _skin, "EquipMod" })
                yield return CoroutineContainer.Start(GetButton(button));
        }
        ReturnToLobby();
        yield return CoroutineContainer.Start(Finish());
        yield return CoroutineContainer.Start(ToBattle());
    }
}
