using BotLogic;

namespace Grimwall;

/// <summary>
/// A bot's utility AI: scores its actions and runs the best one. Active only on the controlling client.
/// </summary>
public sealed class BotLogicController : NetworkComponent
{
    /// <summary>In the order of BuildType.</summary>
    [FromTemplate]
    private List<BotLogicSetup> _allBuilds = [];
    private BotLogicSetup _build;
    private BotController _controller;
    private float _timer;
    private bool _notInitialized = true;

    public BotLogicVariables LogicVariables { get; } = new();
    public BotLogicSetup LogicSetup => _build;

    protected override void OnWake() => LogicVariables.Listen();

    protected override void OnDestroy()
    {
        LogicVariables.StopListening();
        if (_notInitialized)
            return;
        foreach (Calculation calculation in _build.Calculations)
            calculation.OnDestroy();
    }

    /// <summary>Gives the bot its own copy of the setup, with its own random weights.</summary>
    public void Init(BotController bot)
    {
        _controller = bot;
        _build = (BotLogicSetup)_allBuilds[(int)SelectBuild()].Clone();
        BotLogic.Action[] actions = _build.Actions;
        for (int i = 0; i < actions.Length; i++)
        {
            actions[i] = (BotLogic.Action)actions[i].Clone();
            actions[i].Init(bot, this);
        }
        Calculation[] calculations = _build.Calculations;
        for (int i = 0; i < calculations.Length; i++)
        {
            calculations[i] = (Calculation)calculations[i].Clone();
            calculations[i].Init(bot, this);
        }
        if (bot.agent.IsRunning)
            bot.agent.IsStopped = false;
        _notInitialized = false;
    }

    private static BuildType SelectBuild() =>
        BattleController.CurrentMode == BattleModeType.Test || CheatWindow.BotsStandStill() ? BuildType.TestRange
        : BattleController.IsInsanity ? BuildType.Insanity
        : BuildType.Simple;

    /// <summary>What the combatant has in mind if he is another bot of this one's team, else null.</summary>
    public BotLogicVariables? VariablesOfTeammate(VirtualPlayer player) =>
        player != _controller.VirtualPlayer && player.team == _controller.VirtualPlayer.team
            ? (player.PlayerController as BotController)?.logicController.LogicVariables
            : null;

    /// <summary>Resumes the AI after a respawn.</summary>
    public void Enable() => Enabled = true;

    /// <summary>Stops the AI, on death or while the bot is inactive.</summary>
    public void Disable()
    {
        Enabled = false;
        if (!_notInitialized)
            StopAllActions();
        LogicVariables.Clear();
    }

    protected override void OnFrame()
    {
        if (_notInitialized || !NetworkView.IsMine)
            return;
        foreach (Calculation calculation in _build.Calculations)
            calculation.Frame();
        _timer += Clock.Delta;
        if (_timer <= _build.UpdateTime)
            return;
        _timer = 0;
        UpdateActiveAction();
    }

    /// <summary>Switches to the best-scoring action; keeps the current one if none scores.</summary>
    public void UpdateActiveAction()
    {
        BotLogic.Action? best = null;
        float most = 0;
        foreach (BotLogic.Action action in _build.Actions)
        {
            if (action is { IsWorking: true, Locked: true })
                return;
            float probability = action.GetConditionsProbability();
            if (probability > most)
            {
                most = probability;
                best = action;
            }
        }
        if (best is null or { IsWorking: true })
            return;
        StopAllActions();
        best.Start();
    }

    public void StopAllActions()
    {
        foreach (BotLogic.Action action in _build.Actions)
            if (action.IsWorking)
                action.Stop();
    }

    /// <summary>Forces a new decision in the next frame.</summary>
    public void OnActionStoppedItself() => _timer = float.MaxValue;
}
