namespace BotLogic;

/// <summary>Bot action: hides for a while when hurt or when the clip is empty.</summary>
public sealed class TakeCover : Action
{
    private const float ARRIVED = 1;
    private const float LONGEST_WAY = 5;
    private const float FOUND_OUT = 0.5f;

    /// <summary>Ranges in seconds: the stay in cover, and the cooldown after it.</summary>
    [FromTemplate]
    private Vector2 _stayFromTo = new(2, 4);

    [FromTemplate]
    private Vector2 _restFromTo = new(5, 9);
    private Routine? _working;
    private double _readyAt;

    public override float GetConditionsProbability() =>
        IsWorking || Clock.Time >= _readyAt ? base.GetConditionsProbability() : LastProbability = 0;

    public override void Start()
    {
        base.Start();
        _working = Controller.StartRoutine(Hide());
    }

    public override void Stop()
    {
        _working?.Stop();
        _readyAt = Clock.Time + _restFromTo.RandomBetween();
        Controller.botAim.Setup(false, null);
        base.Stop();
    }

    private IEnumerator Hide()
    {
        if (
            Variables.Target.Entity.Alive() is not { } enemy
            || !OnMapCoverManager.TryGetCoverFrom(Position, enemy, out Node? cover)
            || !Agent.SetDestination(cover!.Position)
        )
        {
            Stop();
            yield break;
        }
        Controller.WeaponController.Reload(false);
        for (float left = LONGEST_WAY; left > 0 && SqrDistance(cover) > ARRIVED * ARRIVED; left -= Clock.Delta)
            yield return null;
        // from here on it waits for whoever comes round the corner
        Controller.WeaponController.Reload(false);
        float seen = 0;
        for (float left = _stayFromTo.RandomBetween(); left > 0 && seen < FOUND_OUT; left -= Clock.Delta)
        {
            Controller.botAim.Setup(Variables.TargetNode is not null, Variables.TargetNode);
            if (Variables.TargetIsVisible)
                seen += Clock.Delta;
            yield return null;
        }
        Stop();
    }
}
