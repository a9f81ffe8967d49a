using BotLogic;

namespace Grimwall;

/// <summary>One condition in the view of a bot's brain, with its last answer.</summary>
public sealed class BotLogicConditionSlotInfo : Component
{
    [FromTemplate]
    private Image _conditionFill;

    [FromTemplate]
    private Label _conditionName;

    [FromTemplate]
    private Label _conditionProbability;
    private Condition _condition;

    public void Init(Condition condition)
    {
        _condition = condition;
        _conditionName.Text = condition.Name;
    }

    protected override void OnFrame() =>
        BotLogicSlotInfo.ShowScore(_conditionFill, _conditionProbability, _condition.LastProbability);
}
