using BotLogic;

namespace Grimwall;

/// <summary>The AI setup of one kind of bot: its perception and its actions.</summary>
public sealed class BotLogicSetup : Asset
{
    [FromTemplate]
    private Calculation[] _calculations = [];

    /// <summary>Of two that are equally good the first one is chosen.</summary>
    [FromTemplate]
    private BotLogic.Action[] _actions = [];

    /// <summary>Seconds between two decisions.</summary>
    [FromTemplate]
    private float _updateTime = 0.3f;

    public Calculation[] Calculations => _calculations;
    public BotLogic.Action[] Actions => _actions;
    public float UpdateTime => _updateTime;
}
