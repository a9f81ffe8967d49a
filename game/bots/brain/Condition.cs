namespace BotLogic;

/// <summary>Base of the conditions, each of which scores one aspect of a bot's situation.</summary>
public abstract class Condition : Asset
{
    protected const string FALSE_PROBABILITY = "_falseProbabilityFromTo";
    protected const string TRUE_PROBABILITY = "_trueProbabilityFromTo";
    private static readonly string[] Nothing = [];
    private static readonly string[] BothRanges = [FALSE_PROBABILITY, TRUE_PROBABILITY];

    /// <summary>The names of the parameters read from the container, in the order of its values.</summary>
    public virtual string[] Vector2VariableNames => BothRanges;
    public virtual string[] StringVariableNames => Nothing;
    public virtual string[] FloatVariableNames => Nothing;

    public float LastProbability { get; protected set; }
    protected BotController controller;
    protected BotLogicController logicController;
    protected Action action;
    protected ConditionContainer conditionContainer;

    /// <summary>Randomised once for each bot, so that bots decide differently.</summary>
    protected float falseProbability;
    protected float trueProbability;

    public new string Name => GetType().Name;
    protected BotLogicVariables Variables => logicController.LogicVariables;

    public virtual void Init(
        BotController controller,
        BotLogicController logicController,
        Action action,
        ConditionContainer container
    )
    {
        this.controller = controller;
        this.logicController = logicController;
        this.action = action;
        conditionContainer = container;
        falseProbability = container.GetVector2Variable(FALSE_PROBABILITY).RandomBetween();
        trueProbability = container.GetVector2Variable(TRUE_PROBABILITY).RandomBetween();
    }

    public abstract float GetProbability();

    protected float Answer(bool holds) => holds ? trueProbability : falseProbability;

    protected float Record(bool holds) => LastProbability = Answer(holds);
}
