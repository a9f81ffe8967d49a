/*
 * Checks the numbers, bars and badges that the shop windows show, using local game data and a user
 * at level 1. Two tests ask WeaponDPS directly. Three load the main menu, open a window, let the
 * loop run half a second and look at what is on screen, and the last plays one template by itself.
 * Preferences and scene roots outlive a test, so the constructor clears the first and Dispose
 * destroys the roots that are not persistent.
 */
using System.Reflection;
using Tests.Data;
using Xunit;

/// <summary>The arsenal's figures and badges, as far as they need no server.</summary>
public sealed class ShopFiguresTests : IDisposable
{
    public ShopFiguresTests()
    {
        Tasks.Enter();
        GameData.Fill(new User { Name = "Ann", Level = 1 });
        // Badge marks and their counts are kept here, so leftovers of an earlier test would spoil
        // the counts expected below.
        Preferences.Protected.DeleteAll();
    }

    public void Dispose()
    {
        // The loop walks a copy, since destroying a root can change the collection under it.
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.Destroy();
        Loop.Frame(0);
    }

    private static Node Top => WindowsController.ActiveWindow!.Node;

    private static void EnterMenu()
    {
        Scenes.Load("MainMenu");
        Wait.Until(() => WindowsController.IsActiveLobbyWindow, 20);
    }

    [Fact]
    public void BurstsCountTheirPausesAndEveryBarHasAnEnd()
    {
        var bursts = new WeaponLevel
        {
            WeaponId = 5,
            ShotsPerBurst = 3,
            FireRate = 0.1f,
            Burst = 0.3f,
        };
        // Three shots take 3 × 0.1 s and the pause 0.3 s, so 3 shots in 0.6 s make 300 a minute.
        Assert.Equal(300, WeaponDPS.CalculateFireRate(bursts), 0.01f);
        WeaponShopParameters highest = WeaponDPS.HighestShopParams;
        Assert.Equal(2149, MathF.Round(highest.Damage));
        // The range rules out zero, infinity and NaN, any of which would leave a bar without a
        // usable end.
        Assert.All(
            [highest.Accuracy, highest.Distance, highest.FireRate, highest.Mobility, highest.Control],
            figure => Assert.InRange(figure, 1, 10_000)
        );
    }

    [Fact]
    public void EveryAttachmentButASightOrPaintMovesAFigure()
    {
        foreach (Weapon weapon in DB.Weapons.AllItems)
        foreach (Device device in DB.Devices.GetWeaponDevices(weapon.Id))
            if (device.Slot is not (WeaponDeviceSlot.Sight or WeaponDeviceSlot.Skin))
                Assert.True(
                    Accuracy(weapon, [device]) > Accuracy(weapon, []),
                    $"{device.Name} moves no figure of {weapon.Name}"
                );

        static float Accuracy(Weapon weapon, List<Device> devices)
        {
            WeaponShopParameters figures = WeaponDPS.GetWeaponShopParameters(weapon.Levels[0], devices);
            // Rounded to whole percent, so a device whose gain stays below what a player can read
            // fails the test.
            return MathF.Round(WeaponDPS.TransformParamsToPercent(figures).Accuracy);
        }
    }

    [Fact]
    public void TheWorkbenchIsBackBehindThePopUpThatWasOverIt()
    {
        EnterMenu();
        WindowCustomize.Open(SlotType.WeaponPrimary);
        Loop.Run(0.5f);
        WindowQuestion.ShowQuestion("", "", () => { });
        // The character shop covers the question, which itself lies over the customize window.
        // Going back one step must therefore restore the question and also the workbench beneath
        // it.
        WindowsController.Show(WindowType.CharacterShop);
        Loop.Run(0.5f);
        Assert.Null(Node.FindFirst<Workbench>());
        WindowsController.ActiveWindow!.BackBehaviour();
        Loop.Run(0.5f);
        Assert.Equal(WindowType.Question, WindowsController.ActiveWindow!.Type);
        Assert.NotNull(Node.FindFirst<Workbench>());
    }

    [Fact]
    public void SuppliesShowTheirFiguresInWholeNumbers()
    {
        string Bar(string name) => Top.Find(name)!.Find("Value")!.Get<Label>()!.Text;
        EnterMenu();
        WindowCustomize.Open(SlotType.Grenade);
        Loop.Run(0.5f);
        Assert.Equal("1100", Bar("First"));
        WindowCustomize.Open(SlotType.MedKit);
        Loop.Run(0.5f);
        // 12.9 seconds must read 12: the figure is cut, not rounded to 13.
        Top.GetBelow<MedkitInfoPanel>()!
            .SetMedkit(
                new()
                {
                    Id = 2,
                    Icon = "Medkit_Simple",
                    Duration = TimeSpan.FromSeconds(12.9),
                }
            );
        Assert.Equal("12", Bar("Second"));
    }

    [Fact]
    public void ALevelMarksItsItemsOnceAndTheSelectionClearsThem()
    {
        static int Count(NotificationType section) =>
            Preferences.Protected.GetInt(NotificationManager.GetSectionKey(section));
        // The delegate is taken from its private static field to announce a level without playing
        // up to it. It is null, and the call throws, while nobody has subscribed.
        var announce =
            (Action<int>)
                typeof(WindowLevelProgression)
                    .GetField("OnLevelUp", BindingFlags.Static | BindingFlags.NonPublic)!
                    .GetValue(null)!;
        // Level 5 comes twice, and its items must not be counted again.
        foreach (int level in new[] { 5, 5, 10 })
            announce(level);
        Assert.True(Preferences.Protected.Has("7PrimaryWeaponNotification"));
        Assert.Equal((1, 2), (Count(NotificationType.SMG), Count(NotificationType.SecondaryWeapon)));

        EnterMenu();
        WindowsController.Show(
            WindowType.CustomizeWeapon,
            new ParametersCustomizeWeapon(SlotType.WeaponPrimary, WeaponType.SMG, 0)
        );
        Loop.Run(0.5f);
        Image onTab = Top.Find("Submachines")!.GetBelow<Image>()!;
        Image onRow = Top.Find("Weapon_7")!.Find("RowBadge")!.Get<Image>()!;
        Assert.Equal((true, true), (onTab.Enabled, onRow.Enabled));
        // The one counted submachine gun is the one pressed, so its row, its tab and the stored
        // count clear together.
        Top.Find("Weapon_7")!.Get<Button>()!.Press();
        Assert.Equal((false, false, 0), (onTab.Enabled, onRow.Enabled, Count(NotificationType.SMG)));
    }

    [Fact]
    public void AnIncomeIsCountedWithRisingPitch()
    {
        CurrencyIncome income = Content.Load<Template>("UI/Gallery/Income")!.Instantiate().GetBelow<CurrencyIncome>()!;
        CurrencyLabel label = income.Node.GetBelow<CurrencyLabel>()!;
        income.SetIncome(new(ItemType.SoftCurrency, 20));
        income.StartRoutine(income.Transfer());
        Loop.Run(1.8f);
        // After 1.8 s the count must be close to 20 but not there, and it has 0.7 s more to
        // arrive.
        Assert.InRange(label.Value, 14, 19);
        Wait.Until(() => label.Value == 20, 0.7f);
        Assert.Equal(1.5f, income.Get<AudioSource>()!.Pitch, 0.001f);
    }
}
