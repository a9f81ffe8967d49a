namespace BotLogic;

/// <summary>
/// Base of the bots' actions. Its conditions score it; while it runs, one of its sub-actions moves the bot.
/// </summary>
public abstract class Action : Asset
{
    private const float HOPELESS = -1;

    [FromTemplate]
    private ConditionContainer[] _conditionContainers = [];

    [FromTemplate]
    private SubActionContainer[] _subActionContainers = [];

    public BotController Controller { get; private set; }
    public BotLogicController LogicController { get; private set; }
    public float LastProbability { get; protected set; }

    /// <summary>While true, the bot doesn't switch to another action.</summary>
    public bool Locked { get; protected set; }
    public bool IsWorking { get; private set; }

    public new string Name => GetType().Name;
    public ConditionContainer[] ConditionContainers => _conditionContainers;

    protected BotLogicVariables Variables => LogicController.LogicVariables;
    protected NavAgent Agent => Controller.agent;
    protected Vector3 Position => Controller.Node.Position;

    protected float SqrDistance(Node other) => Vector3.DistanceSquared(Position, other.Position);

    public void Init(BotController controller, BotLogicController logicController)
    {
        Controller = controller;
        LogicController = logicController;
        foreach (ConditionContainer container in _conditionContainers)
        {
            container.condition = (Condition)container.condition.Clone();
            container.Init(controller, logicController, this);
        }
        foreach (SubActionContainer container in _subActionContainers)
        {
            container.subAction = (SubAction)container.subAction.Clone();
            container.subAction.Init(this, container);
        }
    }

    public virtual void Start()
    {
        IsWorking = true;
        ChangeSubAction();
    }

    public virtual void Stop()
    {
        IsWorking = false;
        StopAllSubActions();
        LogicController.Alive()?.OnActionStoppedItself();
    }

    /// <summary>The action's score: the sum of its conditions. Stops early when the action is ruled out.</summary>
    public virtual float GetConditionsProbability()
    {
        float sum = 0;
        foreach (ConditionContainer container in _conditionContainers)
        {
            sum += container.condition.GetProbability();
            if (sum < HOPELESS)
                break;
        }
        return LastProbability = sum;
    }

    /// <summary>
    /// Picks the next sub-action, possibly the same one, and releases a bot that the last one stopped.
    /// </summary>
    public void ChangeSubAction()
    {
        StopAllSubActions();
        Agent.IsStopped = false;
        if (_subActionContainers.Length > 0)
            _subActionContainers[Dice.Shared.Next(_subActionContainers.Length)].subAction.Start();
    }

    public void StopAllSubActions()
    {
        foreach (SubActionContainer container in _subActionContainers)
            if (container.subAction.IsWorking)
                container.subAction.Stop();
    }
}

/// <summary>Base of the actions that keep aiming at the bot's current target.</summary>
public abstract class AimingAction : Action
{
    /// <summary>If false, the bot looks where it is going.</summary>
    [FromTemplate]
    protected bool _aimToTarget = true;

    public override void Start()
    {
        base.Start();
        if (!_aimToTarget)
            return;
        Variables.Target.OnChange += Aim;
        Aim();
    }

    public override void Stop()
    {
        base.Stop();
        if (!_aimToTarget)
            return;
        Variables.Target.OnChange -= Aim;
        Controller.botAim.Setup(false, null);
    }

    private void Aim() => Controller.botAim.Setup(Variables.TargetNode is not null, Variables.TargetNode);
}
