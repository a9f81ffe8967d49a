internal sealed partial class Evening
{
    /// <summary>
    /// These numbers are the keys of rows in the game's tables. Wren has to stay a constant,
    /// because CarriesTheFittedWeapon uses it in a pattern.
    /// </summary>
    private const short Wren = 2;
    private const short Laser = 11;
    private const short SecondArmor = 2;

    /// <summary>
    /// Fights until he can pay for a weapon, fills his loadout in the arsenal and takes it into battle. The battles that
    /// pay for the rest are only reported to the server. The next morning checks that all was saved.
    /// </summary>
    public static void GoShopping(string folder) => Begin(folder, isFirst: true, player => player.Shopping());

    private async Task Shopping()
    {
        await FirstBattle();
        // Fights on until his level unlocks the weapon. If the first battle was enough, there is
        // no round at all.
        while (GameParams.Level.Value < DB.Weapons.GetItem(Wren)!.UnlockLevel)
        {
            await Press("label_to_battle");
            await Fight("for-the-money");
            await Lobby();
        }
        await BuysAWeapon();
        await ComesBackFromBattles(9);
        await Lobby();
        await UpgradesAndFitsIt();
        await BuysArmourAndGrenades();
        await BuysACharacter();
        await Press("label_to_battle");
        // Both checks run before he walks and shoots, while he is still protected.
        await Fight("equipped", CarriesTheFittedWeapon, UsesWhatHeBought);
        await Lobby();
        // Written last, after the purchases and the battle, so that the next morning compares with
        // the final state.
        File.WriteAllText(Path.Combine(folder, "things.txt"), Things());
        await SayGoodNight();
    }

    /// <summary>
    /// The condition must not hold before the press, or it would prove nothing; callers therefore
    /// compare with a level, a count or an item that he doesn't have yet.
    /// </summary>
    private async Task Buys(string button, Func<bool> isHis, string what)
    {
        await SettledPicture($"{what}-for-sale");
        await PressNamed(button);
        await Expect(isHis, $"the {what} is his");
        await Picture($"{what}-bought");
    }

    private async Task BuysAWeapon()
    {
        await PressNamed("Primary");
        await PressNamed("Submachines");
        await Buys("BuyWeapon", () => DB.Weapons.IsUserHaveItem(Wren), "weapon");
        // Buying and equipping are separate steps for weapons and armour, and each is awaited by
        // itself.
        await PressNamed("Equip");
        await Expect(() => Equipments.Weapons.IsWeaponEquipped(Wren), "the weapon is equipped");
        await Hand.Press("Escape");
        await Lobby();
    }

    private async Task UpgradesAndFitsIt()
    {
        await PressNamed("Arsenal");
        await SettledPicture("arsenal");
        await PressNamed("Primary");
        await PressNamed("UpgradeWeapon");
        await Buys("Confirm", () => DB.Weapons.GetUserItemLevelNum(Wren) == 2, "rank");
        await PressNamed("LaserSlot");
        // The button bears the device's own name, so it is looked up in the table by the number.
        await PressNamed(DB.Devices.GetItem(Laser)!.Name);
        await Buys("BuyDevice", () => DB.Devices.IsEquipped(Wren, Laser), "laser");
        await PressNamed("TargetIndicator_empty");
        await SettledPicture("loss");
        await Hand.Press("Escape");
        await Tasks.Seconds(1);
        Vector2 middle = new Vector2(Screen.Width, Screen.Height) / 2;
        await Hand.Drag(middle, middle + new Vector2(200, 0));
        await SettledPicture("turned");
        await Hand.Press("Escape");
    }

    private async Task BuysArmourAndGrenades()
    {
        await PressNamed("Armor");
        await PressNamed("armor_2");
        await Buys("Buy", () => DB.Armors.IsUserHaveItem(SecondArmor), "armour");
        await PressNamed("Equip");
        await Expect(() => Equipments.Armor.IsEquiped(SecondArmor), "the armour is equipped");
        await Hand.Press("Escape");

        await PressNamed("Grenade");
        // Counted before the purchase; any increase will do, so the size of the stock on sale
        // doesn't matter.
        int held = GrenadesHeld;
        await PressNamed("More");
        await Buys("Buy", () => GrenadesHeld > held, "stock");
        await Hand.Press("Escape");
    }

    private async Task BuysACharacter()
    {
        await PressNamed("Operatives");
        await PressNamed("Assault");
        // There is no press to equip here: the character must be the current one as soon as he is
        // bought.
        await Buys("Buy", () => Equipments.Character.GetModel()!.Name == "Assault", "character");
        await Hand.Press("Escape");
        await Lobby();
    }

    /// <summary>
    /// Counts only the kind of grenade that is equipped now, so a change of kind between two
    /// readings would spoil a comparison.
    /// </summary>
    private static int GrenadesHeld => DB.Grenades.GetAmount(Equipments.Grenade.GetModel()!.Id);

    /// <summary>
    /// Reads the weapon in his hands during the battle and not the saved loadout, so it fails if
    /// rank or laser don't get that far. TryGetMyCurrentWeapon comes first, as the rest needs a
    /// weapon.
    /// </summary>
    private static Task CarriesTheFittedWeapon() =>
        Expect(
            () =>
                GlobalVariables.TryGetMyCurrentWeapon(out WeaponLogic? weapon)
                && weapon.LevelData is { WeaponId: Wren, Number: 2 }
                && weapon.GetDevice(WeaponDeviceSlot.TargetIndicator)?.Data.Id == Laser,
            "he carries the weapon that he fitted"
        );

    private static async Task UsesWhatHeBought()
    {
        await Expect(
            () =>
                Me?.characterLoader.Character?.Name == "Assault"
                && DB.Armors.GetCurrentArmorLevel().ArmorId == SecondArmor,
            "he wears what he bought"
        );
        int held = GrenadesHeld;
        // The key is pressed again until the stock falls, so a press that came too early does no
        // harm.
        await Repeat(() => Hand.Press("g"), () => GrenadesHeld < held, "he throws a grenade");
    }
}
