/*
 * Scans the enemy team at each update for living players who are shooting, and targets the nearest
 * within _distance; it does nothing while a target exists.
 */
namespace BotLogic;

/// <summary>Sends a bot that has nothing else to do toward the sound of gunfire.</summary>
public sealed class HearShots : Calculation
{
    [FromTemplate]
    private float _distance = 25;

    public override void UpdateCalculation()
    {
        if (Variables.Target.Exists)
            return;
        List<TargetableObject> enemies = TeamController.GetEnemiesForTeam(controller.VirtualPlayer.team);
        TargetableObject? nearest = null;
        // Squared to match DistanceSquared: 25 gives 625, and an enemy at exactly 25 is not heard.
        float least = _distance * _distance;
        for (int i = 0; i < enemies.Count; i++)
        {
            // A null anywhere along the pattern fails the match, so such an enemy is skipped.
            if (
                enemies[i].Alive()
                is not { VirtualPlayer: { IsDead: false, PlayerController.photonSync.Shooting: true } } enemy
            )
                continue;
            float distance = Vector3.DistanceSquared(enemy.Node.Position, controller.Node.Position);
            if (distance < least)
            {
                least = distance;
                nearest = enemy;
            }
        }
        // TargetIsVisible is left alone, since a heard enemy needn't be in sight.
        if (nearest is not null)
            Variables.Target.Set(nearest);
    }
}
