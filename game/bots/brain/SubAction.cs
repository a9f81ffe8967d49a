namespace BotLogic;

/// <summary>Base of the movement patterns that run during a bot's action. Each is replaced after a while.</summary>
public abstract class SubAction : Asset
{
    protected const string WORK_TIME = "fromToWorkTime";
    private static readonly string[] Nothing = [];
    private static readonly string[] OnlyWorkTime = [WORK_TIME];

    /// <summary>The names of the parameters read from the container, in the order of its values.</summary>
    public virtual string[] Vector2VariableNames => OnlyWorkTime;
    public virtual string[] StringVariableNames => Nothing;
    public virtual string[] FloatVariableNames => Nothing;
    public virtual string[] BoolVariableNames => Nothing;

    public bool IsWorking { get; private set; }
    protected BotController controller;
    protected Action action;
    protected SubActionContainer subActionContainer;

    /// <summary>Seconds.</summary>
    protected Vector2 fromToWorkTime;
    private Routine? _waiting;
    private float _timer;

    protected BotLogicController Brain => action.LogicController;
    protected BotLogicVariables Variables => Brain.LogicVariables;
    protected Vector3 Position => controller.Node.Position;

    public virtual void Init(Action action, SubActionContainer container)
    {
        this.action = action;
        controller = action.Controller;
        subActionContainer = container;
        fromToWorkTime = container.GetVector2Variable(WORK_TIME);
    }

    public virtual void Start()
    {
        IsWorking = true;
        _waiting = Brain.StartRoutine(Work());
    }

    public virtual void Stop()
    {
        IsWorking = false;
        _waiting?.Stop();
    }

    /// <summary>Takes at least one frame, so that a sub-action can't restart itself in an endless loop.</summary>
    private IEnumerator Work()
    {
        float time = fromToWorkTime.RandomBetween();
        _timer = 0;
        do
        {
            _timer += Clock.Delta;
            yield return null;
        } while (_timer < time);
        action.ChangeSubAction();
    }
}
