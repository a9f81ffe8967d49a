/*
 * Keeps a list of trees and ticks them in turn from a single routine, with a pause after each
 * round. CheckBehaviorTree reaches the instance that woke last and does nothing when none is
 * alive. Each call that adds or removes a tree starts the round again from the first one.
 */
namespace BotTrees;

/// <summary>Ticks the trees that this client drives, one a frame, so that each thinks about twice a second.</summary>
[Dormant("No bot of a battle is driven by a behaviour tree.")]
public sealed class BehaviorTreeTickManager : Component
{
    private const float FRAMES_A_SECOND = 50;
    private const float LONGEST_PAUSE = 99;

    private static BehaviorTreeTickManager? _instance;
    private readonly float _minTickTime = 0.5f;
    private readonly List<BehaviorTree> _activeTrees = [];

    protected override void OnWake() => _instance = this;

    public static void CheckBehaviorTree(bool isOurs, BehaviorTree tree) => _instance.Alive()?.CheckTree(isOurs, tree);

    public void CheckTree(bool isOurs, BehaviorTree tree)
    {
        if (isOurs)
            AddTree(tree);
        else
            RemoveTree(tree);
    }

    public void AddTree(BehaviorTree tree)
    {
        if (!_activeTrees.Contains(tree))
            _activeTrees.Add(tree);
        Restart();
    }

    public void RemoveTree(BehaviorTree tree)
    {
        _activeTrees.Remove(tree);
        Restart();
    }

    /// <summary>
    /// Stops the old routine first, or two loops would tick the same trees.
    /// </summary>
    private void Restart()
    {
        StopAllRoutines();
        if (_activeTrees.Count > 0)
            StartRoutine(TickTrees());
    }

    private IEnumerator TickTrees()
    {
        // What a round leaves of half a second at 50 frames a second: 10 trees take 0.2, so 0.3
        // remain; from 25 trees on there is no pause. It is worked out once per routine, so a
        // change of the list needs a restart.
        float pause = Math.Clamp(_minTickTime - _activeTrees.Count / FRAMES_A_SECOND, 0, LONGEST_PAUSE);
        while (true)
        {
            for (int i = 0; i < _activeTrees.Count; i++)
            {
                _activeTrees[i].Tick();
                yield return null;
            }
            if (pause > 0)
                yield return Yielders.WaitForSeconds(pause);
        }
    }
}
