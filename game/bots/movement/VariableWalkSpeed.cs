/*
 * Lets a bot's walk factor drift towards one random target after another. Init reads the two
 * ranges, Start launches the Vary routine, which sets the factor each frame, and Stop ends the
 * routine and puts the factor back to 1.
 */
namespace BotLogic;

/// <summary>Bot movement: varies the walking speed.</summary>
public sealed class VariableWalkSpeed : SubAction
{
    private static readonly string[] Ranges = [WORK_TIME, "_speedCoeffFromTo", "_changeTimeFromTo"];
    private Vector2 _speedCoeffFromTo;
    private Vector2 _changeTimeFromTo;
    private BotMovementTranslator? _translator;
    private Routine? _workingCoroutine;

    public override string[] Vector2VariableNames => Ranges;

    public override void Init(Action action, SubActionContainer container)
    {
        base.Init(action, container);
        _speedCoeffFromTo = container.GetVector2Variable(Ranges[1]);
        _changeTimeFromTo = container.GetVector2Variable(Ranges[2]);
        _translator = controller.movement as BotMovementTranslator;
    }

    public override void Start()
    {
        base.Start();
        _workingCoroutine = Brain.StartRoutine(Vary());
    }

    public override void Stop()
    {
        base.Stop();
        // Vary has no end of its own and would overwrite the 1 on the next frame.
        _workingCoroutine?.Stop();
        _translator?.SetWalkMod(1);
    }

    private IEnumerator Vary()
    {
        float now = 1;
        while (true)
        {
            // At least one fixed step: with a time of 0 the inner loop would never yield, and the
            // outer one would hang the game.
            float time = Math.Max(_changeTimeFromTo.RandomBetween(), Clock.FixedStep),
                target = _speedCoeffFromTo.RandomBetween();
            for (float elapsed = 0; elapsed < time; elapsed += Clock.Delta)
            {
                // Closes a share of the gap that remains, so it slows down and ends short of the
                // target: with a time of 2 and a delta of 0.5, a gap of 1 shrinks to 0.75, 0.56,
                // 0.42 and 0.32.
                now += (target - now) * Math.Clamp(Clock.Delta / time, 0, 1);
                _translator?.SetWalkMod(now);
                yield return null;
            }
        }
    }
}
