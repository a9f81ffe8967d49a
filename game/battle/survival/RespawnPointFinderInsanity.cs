/*
 * Hands survival bots their spawn points in order: SortRespawnPoints ranks the inherited
 * respawnPoints by average squared distance to the bots' enemies and resets the index, and
 * FindRespawn then gives them out one by one. Once they are used up, and for other teams, the
 * choice is random.
 */
namespace Grimwall;

/// <summary>Sends each wave's bots to the spawn points farthest from the player.</summary>
public sealed class RespawnPointFinderInsanity : RespawnPointFinderBase
{
    private int _curRespawnIndex;

    public RespawnPointFinderInsanity(List<Node> all)
        : base(all) => (BattleController.Controller as InsanityController)?.SetRespawnPointFinder(this);

    public override RespawnPoint FindRespawn(int team) =>
        team == InsanityController.BOTS_TEAM && _curRespawnIndex < respawnPoints.Count
            ? respawnPoints[_curRespawnIndex++]
            : respawnPoints.GetRandomElement();

    public void SortRespawnPoints()
    {
        _curRespawnIndex = 0;
        List<TargetableObject> targets = TeamController
            .GetEnemiesForTeam(InsanityController.BOTS_TEAM)
            .FindAll(target => target.IsValid());
        // Without enemies the old order stays, but the index has already started over.
        if (targets.Count == 0)
            return;
        RespawnPoint[] sorted = [.. respawnPoints.OrderByDescending(point => GetAverageSqrDistance(point, targets))];
        respawnPoints.Clear();
        respawnPoints.AddRange(sorted);
    }

    /// <summary>
    /// The targets must not be empty, because Average throws then. Distances of 3 and 5 give (9 +
    /// 25) / 2 = 17.
    /// </summary>
    public static float GetAverageSqrDistance(RespawnPoint point, List<TargetableObject> targets) =>
        targets.Average(target => Vector3.DistanceSquared(point.Transform.Position, target.Node.Position));
}
