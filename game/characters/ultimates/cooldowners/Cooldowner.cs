/*
 * Drives the base class's two timers with coroutines, one step a frame; Start picks which count
 * runs.
 */
namespace Ultimate.Cooldowners;

/// <summary>The timers of an ultimate that runs for a while and then recharges.</summary>
public sealed class Cooldowner(string characterName) : CooldownerBase(characterName)
{
    public enum State
    {
        Ready = 0,
        Duration = 1,
        Cooldown = 2,
    }

    public override void StartCooldown() => Start(State.Cooldown);

    public override void StartDuration() => Start(State.Duration);

    /// <summary>
    /// A cooldown asked for while one is running begins anew: the timer is refilled, the running
    /// count goes on from there, and the second coroutine leaves at its guard.
    /// </summary>
    public void Start(State state)
    {
        Cooldown.ToMin();
        Cooldown.Plus(state == State.Cooldown ? Cooldown.Max : Duration.Max);
        if (state == State.Duration)
            CoroutineContainer.Start(CountDuration());
        else if (state == State.Cooldown)
            CoroutineContainer.Start(CountCooldown());
    }

    private IEnumerator CountDuration()
    {
        while (!Duration.IsMin)
        {
            Duration.Minus(Clock.Delta);
            yield return null;
        }
        Duration.ToMax();
    }
}
