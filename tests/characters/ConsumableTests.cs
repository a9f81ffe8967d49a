/*
 * Tests what medkits and grenades do in battle and what they take from the player's stock. The
 * tests change catalog entries that outlive a single test, so the constructor notes the shipped
 * values and Dispose puts them back before the Yard goes. Each test sets its values first, equips
 * or starts the item, and then lets Loop run until the effects can be read.
 */
using Equipment.Items;
using Xunit;

public sealed class ConsumableTests : IDisposable
{
    private readonly Yard _yard = new(stock: 12);
    private readonly ArmorLevel _armour = DB.Armors.GetCurrentArmorLevel();
    private readonly Grenade _grenade = DB.Grenades.GetItem(10)!;
    private readonly (float, int, int) _shipped;

    public ConsumableTests() => _shipped = (_armour.ReplenishSpeed, _armour.ExtraGrenade, _grenade.BattleCount);

    public void Dispose()
    {
        (_armour.ReplenishSpeed, _armour.ExtraGrenade, _grenade.BattleCount) = _shipped;
        _yard.Dispose();
    }

    /// <summary>
    /// The 60 points come in portions of 20, the first at once, which gives 120. Three portions end
    /// at 160; a speed of 50 makes six of them in the same time, ending at 220.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(50, 6)]
    public void AMedkitHealsInPortionsUntilDeath(int replenishSpeed, int portions)
    {
        _yard.ShowHud();
        _armour.ReplenishSpeed = replenishSpeed;
        var medkit = new MedKit
        {
            HealAmount = 60,
            HealInterval = 1,
            Duration = TimeSpan.FromSeconds(3),
        };
        bool HasVeil() => ScreenEffectsManager.Instance!.IsEffectActive(EffectType.Healing);
        void Heal(PlayerController patient)
        {
            var logic = new Node("medkit").Add<Logic.Medkits.SimpleMedkitLogic>();
            logic.Init(patient, medkit);
            patient.Health.Set(100);
            logic.Heal();
        }

        Heal(_yard.Bot);
        // The bot's healing must not put a veil on the local player's screen.
        Assert.Equal((120, false), (_yard.Bot.Health.Value, HasVeil()));
        Loop.Run(3.5f);
        Assert.Equal(100 + 20 * portions, _yard.Bot.Health.Value);

        Heal(_yard.Me);
        Assert.True(HasVeil());
        _yard.Die();
        Loop.Run(0.1f);
        Assert.False(HasVeil());
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public void AMedkitIsAskedForAndSpentOnlyForWhatItMends(short medkit, bool mendsArmour)
    {
        PlayerController me = _yard.Me;
        Graphic icon = _yard.ShowHud().Node.Root.Find("MedkitIcon")!.Get<Graphic>()!;
        var stock = new UserConsumable { ConsumableId = medkit, Count = 5 };
        DB.MedKits.UserItems.RemoveAll(row => row.ConsumableId == medkit);
        DB.MedKits.UserItems.Add(stock);
        me.WeaponController.Init(new(new(1), new(18), 0, 10, medkit, Slot.Primary));
        // The damage that the kit can't mend comes first, so the stock must still be 5, and only
        // the second pass brings it to 4.
        foreach (bool isArmourBroken in (bool[])[!mendsArmour, mendsArmour])
        {
            Events.Replay();
            Loop.Run(3);
            // Takes either the whole armour or the health down to exactly 100, so that any mending
            // shows as more than 0 or more than 100. The health hit is marked isClear to pass by
            // the armour.
            float damage = isArmourBroken ? me.DamageResister.Armor : me.Health - 100;
            me.GetDamage(
                new(damage, DamageType.Common, default, GetterType.Common, _yard.Bot.VirtualPlayer.Id, 1, 0)
                {
                    isClear = !isArmourBroken,
                }
            );
            Loop.Run(0.2f);
            bool isAskedFor = icon.Color != Color.White;
            bool helps = isArmourBroken == mendsArmour;
            // Kit 3 is used without a key when it helps; pressing H as well would blur whether it
            // acted by itself.
            bool isInjectedByItself = medkit == 3 && helps;
            if (!isInjectedByItself)
                Yard.Press(Key.H);
            Loop.Run(2);
            Assert.Equal((helps, helps ? 4 : 5), (isAskedFor, stock.Count));
            bool isMended = isArmourBroken ? me.DamageResister.Armor > 0 : me.Health > 100;
            Assert.Equal(helps, isMended);
        }
    }

    [Fact]
    public void EachLifeBringsTheGrenadesOfCatalogAndArmour()
    {
        // Three from the catalog and one from the armour make four. A throw leaves 3 in hand and
        // takes the stock from 12 to 11; the next life brings 4 again.
        _grenade.BattleCount = 3;
        _armour.ExtraGrenade = 1;
        _yard.Me.WeaponController.Init(PlayerWeaponData.GetDataOfEquippedWeapon());
        var grenades = (HandsItem)_yard.Me.Inventory!.GetItem(Slot.Grenade)!;
        Events.Replay();
        Loop.Run(2);
        Yard.Press(Key.G);
        Loop.Run(2);
        Assert.Equal((3, 11), (grenades.Amount, DB.Grenades.GetUserItem(10)!.Count));
        Events.Replay();
        Assert.Equal(4, grenades.Amount);
    }
}
