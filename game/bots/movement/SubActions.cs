/*
 * Two sub-actions of a bot. One sends the navigation agent to the sub-action's position as it
 * starts; the other changes the walk factor for as long as it runs.
 */
namespace BotLogic;

public sealed class Stand : SubAction
{
    public override void Start()
    {
        base.Start();
        controller.agent.SetDestination(Position);
    }
}

public sealed class WalkSpeed : SubAction
{
    private static readonly string[] Floats = ["_speedCoeff"];
    private float _speedCoeff = 1;
    private BotMovementTranslator? _translator;

    public override string[] FloatVariableNames => Floats;

    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        _speedCoeff = container.GetFloatVariable(Floats[0]);
        // Null when the movement is of another type; Start and Stop then leave the walk alone.
        _translator = controller.movement as BotMovementTranslator;
    }

    public override void Start()
    {
        base.Start();
        _translator?.SetWalkMod(_speedCoeff);
    }

    public override void Stop()
    {
        base.Stop();
        // Back to 1, or the changed pace would outlast this sub-action.
        _translator?.SetWalkMod(1);
    }
}
