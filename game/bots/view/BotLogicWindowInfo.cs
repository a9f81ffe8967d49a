namespace Grimwall;

/// <summary>A developer's indicator that shows a bot's brain at work: one row for each of its actions.</summary>
public sealed class BotLogicWindowInfo : UIFollowTarget
{
    private const float Y_OFFSET = 2.75f;

    [FromTemplate]
    private Template _slot;

    [FromTemplate]
    private Column _grid;
    private BotLogicController _logicController;

    public void Init(Node bot)
    {
        Target = bot;
        isActive = true;
        offsetY = Y_OFFSET;
        _logicController = bot.Get<BotLogicController>()!;
        foreach (BotLogic.Action action in _logicController.LogicSetup.Actions)
            PropManager.InstantiateGO(_slot, _grid.Node)!.Get<BotLogicSlotInfo>()!.Init(action);
    }

    /// <summary>The pool hands the view out again for another bot.</summary>
    public override void OnPushBackPool() => _grid.Node.DestroyAllChildren();
}
