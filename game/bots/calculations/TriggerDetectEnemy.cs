/*
 * Finds enemies by overlapping a sphere around the bot at each update. OnEnterTrigger filters the
 * colliders and adds new enemies to a set that lasts between updates; UpdateData then prunes the
 * set and publishes the nearest as Target. It also sets TargetIsVisible, without a test of the
 * line of sight.
 */
namespace BotLogic;

/// <summary>Detects enemies near the bot by a trigger volume, whether or not they are visible.</summary>
public sealed class TriggerDetectEnemy : Calculation
{
    private static readonly int Fighters = Layers.Mask("Bot", "Player", "LocalPlayer");
    /// <summary>
    /// Shared by all bots, which works because each scan fills, reads and clears it before
    /// returning. One scan handles at most 64 colliders.
    /// </summary>
    private static readonly Collider[] Around = new Collider[64];

    [FromTemplate]
    private float _maxDistanceToEnemy = 20;
    private readonly HashSet<TargetableObject> _enemies = [];

    public override void UpdateCalculation()
    {
        int count = Physics.OverlapSphere(controller.Node.Position, _maxDistanceToEnemy, Around, Fighters);
        for (int i = 0; i < count; i++)
            OnEnterTrigger(Around[i]);
        // Drops the references, so that the static buffer doesn't keep removed colliders in
        // memory.
        Array.Clear(Around, 0, count);
        // Needed even when nobody new was found, as known enemies may have moved or died.
        UpdateData();
    }

    public void OnEnterTrigger(Collider collider)
    {
        if (!DamageColliders.IsEnemyForPlayer(collider, controller.VirtualPlayer))
            return;
        // Several colliders under one root yield the same object, which the set accepts only once.
        if (collider.Node.Root.Get<TargetableObject>() is { } enemy && _enemies.Add(enemy))
            UpdateData();
    }

    public void UpdateData()
    {
        TargetableObject? nearest = null;
        float least = float.MaxValue;
        foreach (TargetableObject enemy in _enemies)
        {
            // A dead enemy gets the largest distance, so the range test below removes him too.
            float distance = enemy.Alive() is { VirtualPlayer.IsDead: false }
                ? Vector3.DistanceSquared(enemy.Node.Position, controller.Node.Position)
                : float.MaxValue;
            if (distance > _maxDistanceToEnemy * _maxDistanceToEnemy)
                _enemies.Remove(enemy); // safe here: removing from a set doesn't end its enumeration
            else if (distance < least)
            {
                least = distance;
                nearest = enemy;
            }
        }
        if (nearest is not null)
            Variables.Target.Set(nearest);
        // With nobody near, only the flag is cleared; Target stays as it was.
        Variables.TargetIsVisible = nearest is not null;
    }
}
