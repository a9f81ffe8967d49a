/*
 * Shoot only calls ShowShot, casting no ray and spending no ammo here, and IsShooting repeats the
 * flag in the player's photonSync instead of tracking input.
 */
namespace Firearm;

/// <summary>Firing for a remote player: his shots are only visual.</summary>
public sealed class PlayerClone(WeaponLogic weapon) : WeaponOwner(weapon)
{
    public override bool IsShooting => weaponLogic.Player.photonSync.Shooting;

    public override void SetActive(bool state)
    {
        if (state)
            weaponLogic.TakeInHands();
    }

    public override void SetAnimations() =>
        weaponLogic.Player.animator.SetupData(weaponLogic.VisualData, weaponLogic.Node);

    public override void Shoot() => weaponLogic.ShowShot();
}
