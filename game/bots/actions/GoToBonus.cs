/*
 * Fetch looks for a weapon while none is chosen, heads for it and listens for its pickup. The
 * handler then either stops the action or clears the choice, so that the next pass searches again.
 * If the search finds nothing, the action stops itself.
 */
namespace BotLogic;

/// <summary>Bot action: fetches the nearest dropped weapon. Bots ignore ammunition boxes.</summary>
public sealed class GoToBonus : Action
{
    [FromTemplate]
    private float _updateInterval = 0.5f;
    private Routine? _working;
    private Node? _bonus;
    private SceneBonus? _listensTo;
    private bool _bonusExists;

    public override void Start()
    {
        base.Start();
        Reset();
        _working = Controller.StartRoutine(Fetch());
    }

    public override void Stop()
    {
        _working?.Stop();
        Reset();
        base.Stop();
    }

    /// <summary>
    /// Start and Stop both pass through here, so the handler never outlives the run that attached
    /// it.
    /// </summary>
    public void Reset()
    {
        if (_listensTo is not null)
            _listensTo.onPickUp -= OnPickUp;
        _listensTo = null;
        _bonus = null;
        _bonusExists = false;
    }

    private IEnumerator Fetch()
    {
        while (true)
        {
            if (!_bonusExists && FindBonus())
                Agent.SetDestination(_bonus!.Position);
            // FindBonus may just have called Stop, which clears IsWorking, so the loop must end
            // here.
            if (!IsWorking)
                yield break;
            yield return Yielders.WaitForSeconds(_updateInterval);
        }
    }

    public bool FindBonus()
    {
        if (Nearest(Position) is { } bonus)
        {
            SetBonus(bonus);
            return true;
        }
        Stop();
        return false;
    }

    /// <summary>
    /// Returns null if no live weapon pickup exists; of two equally near ones the first in
    /// iteration order wins.
    /// </summary>
    public static SceneBonus? Nearest(Vector3 from)
    {
        SceneBonus? nearest = null;
        float least = float.MaxValue;
        foreach (SceneBonus bonus in SceneBonusController.AllBonuses.Values)
        {
            if (!bonus.IsAlive() || bonus.BonusInfo.Type != BonusType.Weapon)
                continue;
            float distance = Vector3.DistanceSquared(bonus.Node.Position, from);
            if (distance < least)
            {
                least = distance;
                nearest = bonus;
            }
        }
        return nearest;
    }

    /// <summary>
    /// Expects no current choice, since overwriting _listensTo would lose the reference that Reset
    /// needs to detach the handler.
    /// </summary>
    public void SetBonus(SceneBonus bonus)
    {
        _listensTo = bonus;
        _bonus = bonus.Node;
        _bonusExists = true;
        bonus.onPickUp += OnPickUp;
    }

    /// <summary>Looks for another pickup when somebody else took this one first.</summary>
    public void OnPickUp(PlayerController? character)
    {
        // A null character counts as somebody else, so the search goes on.
        if (character.Alive()?.VirtualPlayer.Id == Controller.VirtualPlayer.Id)
            Stop();
        else
            Reset();
    }
}
