/*
 * Checks that a sniper rifle given without devices carries its default scope in the player's
 * hands, in the bot's and on the model from PrefabLoader.
 */
using Xunit;

public sealed class MountTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    /// <summary>As the arsenal shows them.</summary>
    [Theory]
    [InlineData(4, "Scope_1")]
    [InlineData(9, "Scope_1")]
    [InlineData(12, "Scope_3")]
    public void ASniperRifleWithoutABoughtSightHasItsOwnScope(short rifle, string scope)
    {
        var weapon = new MainWeaponData(rifle);
        foreach (PlayerController fighter in (PlayerController[])[_yard.Me, _yard.Bot])
            fighter.WeaponController.ChangeWeapon(Slot.Primary, weapon, pickedUp: true, onComplete: null);
        Loop.Run(2);
        // Yields null when the model or its sight is absent, so a missing scope shows up in the
        // comparison instead of throwing.
        string? Sight(WeaponSimple? model) => model?.GetExtension(WeaponDeviceSlot.Sight)?.Data.Prefab;
        Assert.Equal(
            [scope, scope, scope],
            [
                Sight(_yard.Me.WeaponController.CurrentWeapon),
                Sight(_yard.Bot.WeaponController.CurrentWeapon),
                Sight(PrefabLoader.GetBonusFirearm(weapon, null)),
            ]
        );
    }
}
