/*
 * Lays weapons before combatants in a Yard and checks who takes them. Both tests create the
 * scene's bonus controller over the network, let some frames run, place a bonus under an id
 * through CallBonusCreating and look at AllBonuses or the pick-up event afterwards.
 */
using Xunit;

public sealed class BonusTests
{
    [Fact]
    public void TheDeadLeaveTheWeaponThatLayBeforeThem()
    {
        using var yard = new Yard();
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        Loop.Run(0.2f);
        yard.Stand(3, 3);
        SceneBonusController.Instance!.CallBonusCreating(new(new(2), yard.Me.Node.Position, BonusType.Weapon, 20, 77));
        Loop.Run(0.3f);
        PlayerController? taker = null;
        SceneBonusController.AllBonuses[77].onPickUp += player => taker = player;

        yard.Me.VirtualPlayer.IsDead = true;
        // He is dead before he moves off, so neither leaving the weapon nor its deletion may pass
        // for a pick-up.
        yard.Stand(-6, -6);
        SceneBonusController.DeleteBonus(77);
        Loop.Run(0.2f);
        Assert.Null(taker);
    }

    [Fact]
    public void AnEmptyBotThatTakesAWeaponLikeItsOwnCanFireAgain()
    {
        using var yard = new Yard();
        Network.InstantiateRoomObject("SceneBonusController", default, Quaternion.Identity);
        Loop.Run(0.2f);
        (int InClip, int Total) Rounds() =>
            (yard.Bot.Inventory!.PrimaryLogic!.Ammo.InClip, yard.Bot.Inventory.PrimaryLogic.Ammo.Total);
        (int, int) full = Rounds();
        yard.Bot.Inventory!.PrimaryLogic!.Ammo.SetTotal(0);
        MainWeaponData like = yard.Bot.WeaponController.CurrentWeaponData.Primary;
        SceneBonusController.Instance!.CallBonusCreating(
            new(like, yard.Bot.Node.Position, BonusType.Weapon, lifetime: 20, id: 78)
        );
        // Two seconds are far less than the lifetime of 20, so an empty list means that the bot
        // took the weapon, not that it ran out.
        Loop.Run(2);
        Assert.Empty(SceneBonusController.AllBonuses);
        Assert.Equal(full, Rounds());
    }
}
