/*
 * Plays seeded random battles to check that the controls never get stuck. The test starts itself
 * again in a process of its own, and there Play takes each playable character through several
 * battles. In each bout Fumble presses keys and buttons at random, LetGo releases them and closes
 * what is open, and Prove demands that he can shoot, change weapons and aim. All waiting goes
 * through Until, which runs the game loop and, when time runs out, fails with the steps gathered
 * in _story.
 */
using Tests.Server;
using Xunit;

/// <summary>
/// A player with random hands: he presses any keys, often two at once, and any buttons of the windows that they open, in
/// battle after battle. Whenever he lets go of everything, he can fight again within seconds. Each TEST_SEED plays
/// battles of its own.
/// </summary>
[Trait("Lane", "Battles")]
public sealed class RandomHandsTest
{
    /// <summary>
    /// A battle that isn't cut short has 8 bouts of 12 steps, so a character goes through up to 4 *
    /// 96 = 384 random steps, besides those after a match's end.
    /// </summary>
    private const int BattlesOfACharacter = 4;
    private const int BoutsOfABattle = 8;
    private const int StepsOfABout = 12;
    private const float SecondsToRise = 8;
    private const float SecondsToManage = 4;

    /// <summary>
    /// LetGo releases exactly these keys, so whatever Touch may press has to come from this list.
    /// Commands without a key are left out.
    /// </summary>
    private static readonly Key[] _keys =
    [
        .. Enum.GetValues<Command>().Select(KeyMap.Of).Where(key => key != Key.None),
    ];

    /// <summary>What he has done in this battle.</summary>
    private readonly List<string> _story = [];

    [Fact]
    public async Task WheneverHeLetsGoHeCanFight()
    {
        // The first run finds no task, starts this same test as a child process and only waits for
        // its success. The child has a task and goes on to the battles below.
        if (OwnProcess.Task is null)
        {
            await OwnProcess.Succeeds(
                OwnProcess.Start($"{nameof(RandomHandsTest)}.{nameof(WheneverHeLetsGoHeCanFight)}", "battles")
            );
            return;
        }
        using var services = new RunningServices();
        Content.Load<Template>("UI/App")!.Instantiate();
        Fight.SignIn(services.Address);
        Fight.LetBotsStand();
        for (int i = 0; i < BattlesOfACharacter; i++)
            foreach (Character character in DB.Characters.AllItems.Where(character => character.Playable))
                Play(character);
    }

    private static Random Chance => Dice.Shared;
    private static PlayerController Me => GlobalVariables.MyPlayerController!;
    private static WeaponController Weapons => Me.WeaponController;
    /// <summary>
    /// A battle that is being left already counts as away, so nobody asks him to fight while the
    /// scene is on its way out.
    /// </summary>
    private static bool IsAway => Scenes.Active == "MainMenu" || BattleController.IsLeaving;
    private static bool IsInBattle => BattleController.IsBattleActive && !IsAway;
    private static bool IsFighting => IsInBattle && !Me.IsDead;

    private void Play(Character character)
    {
        Equip(character);
        BattleMode mode = Any(DB.BattleModes.AllItems);
        // Only maps that list the mode are drawn. Each mode needs at least one, because Any throws
        // on an empty choice.
        BattleMap map = Any(DB.Maps.Playable.Where(map => map.GetBattleModes().Contains(mode.Type)));
        // A failure prints the whole story, so it must hold this battle alone.
        _story.Clear();
        Tell($"{character.Name} in {mode.Type} on {map.Name}:");
        if (mode.Type == BattleModeType.Insanity)
            PhotonController.Instance.CreateOfflineRoom(map, mode.Type);
        else
            StraightToBattle.Play(mode.Type, map.Name);
        Until(() => IsInBattle && GlobalVariables.myPlayerExists && Fight.Me.IsObjectTaken, 30, "comes into no battle");
        for (int bout = 0; bout < BoutsOfABattle && IsInBattle; bout++)
        {
            Fumble(StepsOfABout);
            LetGo();
            // LetGo runs the loop, and the battle may have ended meanwhile.
            if (IsInBattle)
                Prove();
        }
        // Half of the battles that are still on get finished here, and 0 to 11 more steps fall
        // into the ending, where keys and buttons must do no harm either.
        if (IsInBattle && Chance.Next(2) == 0)
        {
            Tell("the match ends");
            BattleController.FinishBattle();
            Fumble(Chance.Next(StepsOfABout));
            LetGo();
        }
        // One of the buttons may have taken him out already, and then there is nothing left to
        // quit.
        if (!IsAway)
            BattleController.QuitBattle();
        Until(() => Scenes.Active == "MainMenu", 30, "can't leave");
    }

    private static void Equip(Character character)
    {
        Grenade grenade = Any(DB.Grenades.AllItems);
        MedKit medkit = Any(DB.MedKits.AllItems);
        Equipments.UpdateEquipment(
            new()
            {
                CharacterId = character.Id,
                ArmorId = 1,
                PrimaryWeaponId = AnyWeapon(SlotType.WeaponPrimary),
                SecondaryWeaponId = AnyWeapon(SlotType.WeaponSecondary),
                GrenadeId = grenade.Id,
                MedKitId = medkit.Id,
            }
        );
        DB.Grenades.RefreshUserItems([new() { ConsumableId = grenade.Id, Count = 100 }]);
        DB.MedKits.RefreshUserItems([new() { ConsumableId = medkit.Id, Count = 100 }]);

        static short AnyWeapon(SlotType slot) => Any(DB.Weapons.AllItems.Where(weapon => weapon.Slot == slot)).Id;
    }

    // ---- what his hands do

    private void Fumble(int steps)
    {
        for (int i = 0; i < steps && !IsAway; i++)
        {
            if (IsInBattle)
                Suffer();
            // The upper bound is exclusive, so this gives one or two keys.
            for (int hands = Chance.Next(1, 3); hands > 0; hands--)
                Touch(Any(_keys));
            if (WindowsController.ActiveWindow is { } window)
                PressAButton(window);
            // The product of two even draws averages 0.25 seconds, so a bout of 12 steps takes
            // about 3 seconds.
            float wait = Chance.NextSingle() * Chance.NextSingle(); // mostly short
            Tell($"{wait:0.00}");
            Loop.Run(wait);
        }
    }

    /// <summary>His ability is always charged, and now and then somebody hides it from him or kills him.</summary>
    private void Suffer()
    {
        Me.ultimate.UltimateScenario.Cooldowner.Cooldown.ToMin();
        // Of 80 equally likely fates, 0 silences him and 1 or 2 kill him, the latter only if there
        // is a bot to be the killer.
        int fate = Chance.Next(80);
        if (fate == 0)
        {
            Tell("(silenced)");
            Me.ultimate.UltimateScenario.Disable(1);
        }
        else if (fate <= 2 && Fight.Bots is [var killer, ..])
        {
            Tell("(killed)");
            Fight.Hit(Fight.Me, killer, 10_000);
        }
    }

    private void Touch(Key key)
    {
        bool holds = Chance.Next(2) == 0;
        Tell(holds ? $"{key}.." : $"{key}");
        // A key may still be held from an earlier step. Letting it go first makes this a new
        // press.
        Keys.Release(key);
        Keys.Press(key);
        if (!holds)
            Keys.Release(key);
    }

    private void PressAButton(WindowBase window)
    {
        List<Button> buttons = window.Node.GetAllBelow<Button>().FindAll(button => button.Interactable);
        if (buttons.Count == 0)
            return;
        Button button = Any(buttons);
        Tell($"[{window.Type}: {button.Node.Parent!.Name} {button.Node.Name}]");
        button.Press();
    }

    private void LetGo()
    {
        Tell("lets go.");
        foreach (Key key in _keys)
            Keys.Release(key);
        Loop.Run(0.5f);
        // Closes one layer every half second and ends only when no window or overlay is left or
        // the battle is over.
        for (; IsInBattle && (WindowsController.IsOpenAny || Overlay.Top is not null); Loop.Run(0.5f))
            if (WindowsController.ActiveWindow is PopupAdConsent question)
                question.OnClick(false); // it has no way back
            else
                Yard.Press(Key.Back);
    }

    // ---- whether he can fight

    private void Prove()
    {
        // In the survival mode a dead player gets through the checks below unproved, since Manages
        // accepts anything once he isn't fighting.
        if (!BattleController.IsInsanity) // there the dead stay dead
            Until(() => !IsInBattle || !Me.IsDead, SecondsToRise, "doesn't rise");
        Manages(() => IsFree, "has no free hands");
        CameraController.SetRotation(new(-80, 0, 0)); // up there nobody draws automatic fire
        Fire();
        // IsFighting comes first so that the weapons aren't read after the battle is gone. In that
        // case the choice doesn't matter.
        Slot other = IsFighting && Weapons.ActiveSlot == Slot.Primary ? Slot.Secondary : Slot.Primary;
        Yard.Press(other == Slot.Primary ? Key.One : Key.Two);
        Manages(() => Weapons.ActiveSlot == other && IsFree, "can't change his weapon");
        Fire();
        Keys.Press(Key.MouseRight);
        Manages(() => CameraController.IsScopeEnabled && IsFree, "can't aim");
        Keys.Release(Key.MouseRight);
        Manages(() => !CameraController.IsScopeEnabled && IsFree, "can't stop aiming");
    }

    /// <summary>
    /// Free hands hold a primary or secondary weapon, with no lock, no explosive in action and no
    /// change of equipment under way.
    /// </summary>
    private static bool IsFree =>
        Weapons is { Hands.IsLocked: false, ExplosiveInAction: false, ActiveSlot: Slot.Primary or Slot.Secondary }
        && Me.Inventory is { EquipInProgress: false };

    private void Fire()
    {
        if (!IsFighting)
            return;
        AmmoBase ammo = Weapons.CurrentWeapon!.Ammo;
        // Filled up before the clip is read, so that a lower count afterwards can only come from
        // firing.
        ammo.SetTotal(100);
        int rounds = ammo.InClip;
        Keys.Press(Key.MouseLeft);
        Manages(() => ammo.InClip < rounds, "can't fire");
        Keys.Release(Key.MouseLeft);
        Loop.Run(0.1f);
    }

    /// <summary>Only death or the match's end excuses him.</summary>
    private void Manages(Func<bool> condition, string trouble) =>
        Until(() => !IsFighting || condition(), SecondsToManage, trouble);

    /// <summary>
    /// The list is made once because the choice may be a lazy query, which would otherwise run
    /// again for the count and for the item.
    /// </summary>
    private static T Any<T>(IEnumerable<T> choice)
    {
        List<T> all = [.. choice];
        return all[Chance.Next(all.Count)];
    }

    private void Tell(string step) => _story.Add(step);

    private void Until(Func<bool> condition, float seconds, string trouble)
    {
        if (!Loop.RunUntil(condition, seconds))
            Assert.Fail($"He {trouble}. {string.Join(' ', _story)}");
    }
}
