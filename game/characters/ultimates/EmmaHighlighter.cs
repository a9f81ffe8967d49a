/*
 * Switches the EmmaVisor material on and off on enemies. SetOutlineForEnemies does it for a list
 * and ties each lit enemy to its own death and destruction, so the light goes out even if nobody
 * switches it off. The two methods for teammates instead ask the enemy's material controller for a
 * timed highlight and keep no subscriptions.
 */
namespace Logic.Ulta;

/// <summary>Shows enemies through walls.</summary>
public sealed class EmmaHighlighter(float highlightTime) : Highlighter
{
    private readonly float _highlightTime = highlightTime;

    public override void SetOutlineForEnemies(List<Node> enemies, bool active)
    {
        foreach (Node enemy in enemies)
        {
            // Enemies already gone, or without a TargetableObject, are skipped both when lighting
            // and when clearing, so an old list may be passed in.
            if (enemy.Alive()?.Get<TargetableObject>() is not { } target)
                continue;
            if (!active)
            {
                RemoveHighlightOnDeath(target);
                continue;
            }
            // Every call with active set subscribes again, so a list should be cleared with active
            // false before it is lit anew.
            target.onDestroy += RemoveHighlightOnDeath;
            target.onDeath += RemoveHighlightOnDeath;
            target.Get<CharacterMaterialController>()?.EnableMaterial(EffectMaterialType.EmmaVisor);
        }
    }

    /// <summary>
    /// Serves both as the event handler and as the ordinary way to switch off. Being static, it
    /// equals the handler that was added, whichever instance added it, so the removal finds it.
    /// </summary>
    public static void RemoveHighlightOnDeath(TargetableObject enemy)
    {
        enemy.onDestroy -= RemoveHighlightOnDeath;
        enemy.onDeath -= RemoveHighlightOnDeath;
        enemy.Get<CharacterMaterialController>()?.DisableMaterial(EffectMaterialType.EmmaVisor);
    }

    public override void HighlightEnemyForTeammates(Node enemy)
    {
        if (enemy.Get<CharacterMaterialController>() is not { } materials)
            return;
        if (BattleController.TeamMode)
            materials.NetworkEnableMaterial(EffectMaterialType.EmmaVisor, _highlightTime);
        else
            materials.EnableMaterialForTimeRPC(_highlightTime, (int)EffectMaterialType.EmmaVisor);
    }

    public override void HighlightAllEnemiesForTeammates(List<Node> enemies) =>
        enemies.ForEach(HighlightEnemyForTeammates);
}
