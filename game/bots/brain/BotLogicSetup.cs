using BotLogic;

namespace Grimwall;

/// The AI setup of one kind of bot: its perception and its actions.
public sealed class BotLogicSetup : Asset
{
    [FromTemplate] private Calculation[] _calculations = [];
    /// Of two that are equally good the first one is chosen.
    [FromTemplate] private BotLogic.Action[] _actions = [];
    /// Seconds between two decisions.
    [FromTemplate] private float _updateTime = 0.3f;

    public Calculation[] Calculations => _calculations;
    public BotLogic.Action[] Actions => _actions;
    public float UpdateTime => _updateTime;
}
