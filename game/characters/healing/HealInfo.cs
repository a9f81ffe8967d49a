namespace Grimwall;

/// Describes one heal: an instant amount and a series of ticks.
public readonly struct HealInfo(float instantAmount, float tickAmount, float tickDuration, int ticksCount, bool overheal)
{
    public float InstantAmount { get; } = instantAmount;
    public float TickAmount { get; } = tickAmount;
    /// Seconds before each tick.
    public float TickDuration { get; } = tickDuration;
    public int TicksCount { get; } = ticksCount;
    /// The instant part may go above the maximum.
    public bool Overheal { get; } = overheal;
}
