using Equipment.Items;
using Xunit;

public sealed class ConsumableTests
{
    [Theory]
    [InlineData(0, 3)]
    [InlineData(50, 6)]
    public void AMedkitHealsInPortionsUntilDeath(int replenishSpeed, int portions)
    {
        using var yard = new Yard();
        yard.ShowHud();
        DB.Armors.GetCurrentArmorLevel().ReplenishSpeed = replenishSpeed;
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

        Heal(yard.Bot);
        Assert.Equal((120, false), (yard.Bot.Health.Value, HasVeil()));
        Loop.Run(3.5f);
        Assert.Equal(100 + 20 * portions, yard.Bot.Health.Value);

        Heal(yard.Me);
        Assert.True(HasVeil());
        yard.Die();
        Loop.Run(0.1f);
        Assert.False(HasVeil());
    }

    [Fact]
    public void EachLifeBringsTheGrenadesOfCatalogAndArmour()
    {
        using var yard = new Yard(stock: 12);
        DB.Grenades.GetItem(10)!.BattleCount = 3;
        DB.Armors.GetCurrentArmorLevel().ExtraGrenade = 1;
        yard.Me.WeaponController.Init(PlayerWeaponData.GetDataOfEquippedWeapon());
        var grenades = (HandsItem)yard.Me.Inventory!.GetItem(Slot.Grenade)!;
        Events.Replay();
        Loop.Run(2);
        Yard.Press(Key.G);
        Loop.Run(2);
        Assert.Equal((3, 11), (grenades.Amount, DB.Grenades.GetUserItem(10)!.Count));
        Events.Replay();
        Assert.Equal(4, grenades.Amount);
    }
}
