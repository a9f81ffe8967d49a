namespace BotLogic;

/// <summary>Base of a bot's senses and memory; runs at intervals and updates the bot's variables.</summary>
public abstract class Calculation : Asset
{
    /// <summary>Seconds between two runs.</summary>
    public float updateTime = 0.5f;
    protected BotController controller;
    protected BotLogicController logicController;
    private float _timer;

    protected BotLogicVariables Variables => logicController.LogicVariables;

    public virtual void Init(BotController controller, BotLogicController logicController)
    {
        this.controller = controller;
        this.logicController = logicController;
    }

    public virtual void UpdateCalculation() { }

    public virtual void OnDestroy() { }

    public void Frame()
    {
        _timer += Clock.Delta;
        if (_timer <= updateTime)
            return;
        _timer = 0;
        UpdateCalculation();
    }
}
