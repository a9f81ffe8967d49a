using System.Numerics;

namespace BotLogic;

/// Something a bot can decide to do. Its conditions say how good an idea it is; meanwhile one of its ways to move goes on.
public abstract class Action : Asset
{
    private const float HOPELESS = -1;

    private ConditionContainer[] _conditionContainers = [];
    private SubActionContainer[] _subActionContainers = [];

    public BotController Controller { get; private set; }
    public BotLogicController LogicController { get; private set; }
    public float LastProbability { get; protected set; }
    /// While it works nothing else is considered.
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
        (Controller, LogicController) = (controller, logicController);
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

    /// The sum of all answers; what is hopeless isn't looked at further.
    public virtual float GetConditionsProbability()
    {
        float sum = 0;
        foreach (ConditionContainer container in _conditionContainers)
        {
            sum += container.condition.GetProbability();
            if (sum < HOPELESS) break;
        }
        return LastProbability = sum;
    }

    /// Another way to move, or the same once more. Who was told to stand by the last one is free to go again.
    public void ChangeSubAction()
    {
        StopAllSubActions();
        Agent.IsStopped = false;
        if (_subActionContainers.Length > 0) _subActionContainers[Random.Shared.Next(_subActionContainers.Length)].subAction.Start();
    }
    public void StopAllSubActions() { foreach (SubActionContainer container in _subActionContainers) if (container.subAction.IsWorking) container.subAction.Stop(); }
}

/// Keeps the aim on the target, whoever that is meanwhile.
public abstract class AimingAction : Action
{
    /// Off: it looks where it goes.
    protected bool _aimToTarget = true;

    public override void Start()
    {
        base.Start();
        if (!_aimToTarget) return;
        Variables.Target.OnChange += Aim;
        Aim();
    }
    public override void Stop()
    {
        base.Stop();
        if (!_aimToTarget) return;
        Variables.Target.OnChange -= Aim;
        Controller.botAim.Setup(false, null);
    }
    private void Aim() => Controller.botAim.Setup(Variables.TargetNode is not null, Variables.TargetNode);
}
