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
        Assert.Equal((120, false), (_yard.Bot.Health.Value, HasVeil()));
        Loop.Run(3.5f);
        Assert.Equal(100 + 20 * portions, _yard.Bot.Health.Value);

        Heal(_yard.Me);
        Assert.True(HasVeil());
        _yard.Die();
        Loop.Run(0.1f);
        Assert.False(HasVeil());
    }

    [Fact]
    public void EachLifeBringsTheGrenadesOfCatalogAndArmour()
    {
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
