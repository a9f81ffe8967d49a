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
        yard.Stand(-6, -6);
        SceneBonusController.DeleteBonus(77);
        Loop.Run(0.2f);
        Assert.Null(taker);
    }
}
