/*
 * Poses the arms of a third-person character for its weapon and shows its shots by spawning one
 * trail for each bullet in the level data, starting at the fire point.
 */
namespace Firearm;

/// <summary>Firearm behaviour shared by all characters seen in third person.</summary>
internal static class SeenFromOutside
{
    public static void TakeInHands(this WeaponLogic weapon)
    {
        weapon.Player.WeaponController.StartVerAimAngle = weapon.VisualData.AnimationData?.VerAimAngle ?? 0;
        // Without a live IK handler Character is not read; with one, the character must already be
        // loaded.
        weapon
            .Player.animator.iKHandler.Alive()
            ?.SetArmsTarget(1, weapon.VisualData.BattleIKPoints, weapon.Player.characterLoader.Character!.Name);
    }

    public static void ShowShot(this WeaponLogic weapon)
    {
        weapon.Player.animator.PlayShootState(2);
        for (int i = 0; i < weapon.LevelData.ShotBulletsCount; i++)
            weapon.SpawnTrail(
                weapon.VisualData.FirePoint.Position,
                Vector3.Zero,
                weapon.Player.photonSync.SightDirectionCurrent
            );
    }
}
