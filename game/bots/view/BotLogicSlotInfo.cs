/*
 * Shows an action's score as a bar and a number, refreshed each frame, with a colour that tells
 * whether the action is working. The rows of its conditions exist only while the list is open:
 * ShowConditions makes them and HideConditions destroys them. Init must come before the first
 * frame, because OnFrame reads the action unchecked.
 */
using BotLogic;

namespace Grimwall;

/// <summary>One action in the view of a bot's brain: its score, and on request the answers of its conditions.</summary>
public sealed class BotLogicSlotInfo : Component
{
    [FromTemplate]
    private Template _conditionSlot;

    [FromTemplate]
    private Column _conditionGrid;

    [FromTemplate]
    private Node _conditionContainer;

    [FromTemplate]
    private Image _fillSprite;

    [FromTemplate]
    private Label _labelPercent;

    [FromTemplate]
    private Label _labelName;

    [FromTemplate]
    private Color _workingColor;

    [FromTemplate]
    private Color _disabledColor;
    private BotLogic.Action _action;
    private bool _conditionsShowed;

    public void Init(BotLogic.Action action)
    {
        _action = action;
        _labelName.Text = action.Name;
        HideConditions();
    }

    protected override void OnFrame()
    {
        ShowScore(_fillSprite, _labelPercent, _action.LastProbability);
        _fillSprite.Color = _action.IsWorking ? _workingColor : _disabledColor;
    }

    /// <summary>
    /// Also serves the condition rows. Only the bar is limited to 0 to 1: a score of 1.5 fills it
    /// and still reads 1.5, while 0.333 reads 0.33, with a point in any language.
    /// </summary>
    internal static void ShowScore(Image bar, Label number, float score)
    {
        bar.Fill = Math.Clamp(score, 0, 1);
        number.Text = FormattableString.Invariant($"{score:0.##}");
    }

    public void ButtonSwitchConditions()
    {
        if (_conditionsShowed)
            HideConditions();
        else
            ShowConditions();
    }

    /// <summary>
    /// Expects a closed list: it adds rows without removing those already there.
    /// </summary>
    public void ShowConditions()
    {
        _conditionsShowed = true;
        foreach (ConditionContainer container in _action.ConditionContainers)
        {
            Node row = PropManager.InstantiateGO(_conditionSlot, _conditionGrid.Node)!;
            row.Get<BotLogicConditionSlotInfo>()!.Init(container.condition);
        }
        _conditionContainer.Active = true;
    }

    /// <summary>
    /// Init calls this too, so a slot starts closed and empty.
    /// </summary>
    public void HideConditions()
    {
        _conditionsShowed = false;
        _conditionGrid.Node.DestroyAllChildren();
        _conditionContainer.Active = false;
    }
}
