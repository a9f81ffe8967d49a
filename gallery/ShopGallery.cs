using System.Diagnostics;
using GameItem = GameItems.GameItem;

/// <summary>
/// Walks through the arsenal's windows and saves a picture of each, or of every item in the catalogs. The player's
/// level and possessions are pretended: the server hears of none of it.
/// </summary>
internal sealed class ShopGallery(string folder)
{
    private const byte Level = 9;
    private int _pictures;

    public static async void Show(string what, string folder, string language)
    {
        LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
        Content.Load<Template>("UI/App")!.Instantiate();
        await StraightToBattle.SignIn();
        GameParams.Level.Value = Level;
        Scenes.Load("MainMenu");
        await Tasks.Until(() => WindowsController.IsActiveLobbyWindow);
        Texts.Language = language;
        await Tasks.Seconds(2);
        Directory.CreateDirectory(folder);
        var gallery = new ShopGallery(folder);
        await (
            what switch
            {
                "items" => gallery.Items(),
                "chests" => gallery.Chests(),
                _ => gallery.Windows(),
            }
        );
        Console.WriteLine($"Shown with {Log.Errors} errors");
        App.Quit();
    }

    private static Node Top => WindowsController.ActiveWindow!.Node;

    private async Task Windows()
    {
        await Picture("lobby");
        await Open(() => WindowsController.Show(WindowType.Customize));
        await Open(() => WindowsController.Show(WindowType.CharacterShop));
        await Press("Healer");
        await Press("Info");
        WindowsController.ActiveWindow!.BackBehaviour();
        await Open(() => WindowCustomize.Open(SlotType.WeaponPrimary));
        await Press("Weapon_11");
        await Press("Weapon_1", picture: false);
        await Press("LaserSlot", picture: false);
        await Press("Laser_1");
        await Press("PaintSlot", picture: false);
        await Press("Weapon_1_Skin_2");
        await Press("PaintSlot", picture: false);
        await Open(() => Top.Find("UpgradeWeapon")!.Get<Button>()!.Press());
        WindowsController.CloseAll();
        await Open(() => WindowCustomize.Open(SlotType.WeaponSecondary));
        await Open(() => WindowCustomize.Open(SlotType.Armor));
        await Open(() => Top.Find("UpgradeArmor")!.Get<Button>()!.Press());
        WindowsController.ActiveWindow!.BackBehaviour();
        await Press("armor_6");
        await Open(() => WindowCustomize.Open(SlotType.Grenade));
        await Open(() => WindowCustomize.Open(SlotType.MedKit));
        Offline.Settings.Enter();
        Connection.IsExist = false;
        await Press("Medkit_Auto");
    }

    private async Task Items()
    {
        foreach (Weapon weapon in DB.Weapons.AllItems)
        {
            if (!DB.Weapons.IsUserHaveItem(weapon))
                DB.Weapons.AddUserItem(weapon, PropertySource.Undefined);
            await Open(() => WindowsController.Show(WindowType.CustomizeWeapon, ParametersCustomizeWeapon.Of(weapon)));
            // each device once, on the first weapon that it fits
            IEnumerable<Device> devices = DB
                .Devices.GetWeaponDevices(weapon.Id)
                .Where(device => device.Weapons[0].WeaponId == weapon.Id);
            foreach (IGrouping<WeaponDeviceSlot, Device> slot in devices.GroupBy(device => device.Slot))
            {
                await Press(
                    Top.GetAllBelow<DeviceTypeButton>().Find(button => button.Slot == slot.Key)!.Node.Name,
                    picture: false
                );
                foreach (Device device in slot)
                    await Press(device.Name);
            }
        }
        await Each(() => WindowCustomize.Open(SlotType.Armor), DB.Armors.AllItems);
        await Each(() => WindowCustomize.Open(SlotType.Grenade), DB.Grenades.AllItems);
        await Each(() => WindowCustomize.Open(SlotType.MedKit), DB.MedKits.AllItems);
        await Each(
            () => WindowsController.Show(WindowType.CharacterShop),
            DB.Characters.AllItems.Where(character => character.Playable)
        );
    }

    private async Task Chests()
    {
        CurrencyIncome income = Content.Load<Template>("UI/Gallery/Income")!.Instantiate().GetBelow<CurrencyIncome>()!;
        income.SetIncome(new(ItemType.SoftCurrency, 20));
        income.StartRoutine(income.Transfer());
        await Tasks.Seconds(2.5f);
        await Picture("income");
        income.Node.Root.Destroy();
        foreach (Reward box in DB.RewardInfo.AllItems.Where(reward => reward.LootType is not null))
        {
            List<GameItem> items =
            [
                .. DB.RewardItems[box.Id].Select(item => GameItem.Get(item.Type, item.ItemId ?? 0, item.Count ?? 1)!),
            ];
            await Open(() =>
                WindowsController.Show(WindowType.ChestOpened, new ChestOpenedParams(items, "", box.LootType!.Value))
            );
            await Tasks.Seconds(0.6f);
            await Picture("opens");
            await Tasks.Seconds(1.5f);
            await Picture("open");
        }
    }

    private async Task Each(Action open, IEnumerable<CatalogBase> items)
    {
        open();
        await Tasks.Seconds(0.5f);
        foreach (CatalogBase item in items)
            await Press(item.Name);
    }

    /// <summary>Also prints the longest frame, which is the one that builds the window.</summary>
    private async Task Open(Action open)
    {
        var watch = Stopwatch.StartNew();
        open();
        long longest = 0;
        for (int frame = 0; frame < 8; frame++)
        {
            await Tasks.NextFrame();
            longest = Math.Max(longest, watch.ElapsedMilliseconds);
            watch.Restart();
        }
        await Tasks.Frames(5);
        Console.WriteLine(
            $"{WindowsController.ActiveWindow!.Type}: longest frame {longest} ms, then {watch.ElapsedMilliseconds / 5} ms each"
        );
        await Picture($"{WindowsController.ActiveWindow.Type}");
    }

    private async Task Press(string button, bool picture = true)
    {
        Top.GetAllBelow<Button>().Find(found => found.Node.Name == button)!.Press();
        await Tasks.Seconds(0.5f);
        if (picture)
            await Picture(button);
    }

    private async Task Picture(string name)
    {
        string path = Path.Combine(folder, $"{++_pictures:00}-{name}.png");
        File.Delete(path);
        Screen.TakePicture(path);
        await Tasks.Until(() => File.Exists(path));
    }
}
