namespace Grimwall;

/// <summary>Describes one heal: an instant amount and a series of ticks.</summary>
public readonly struct HealInfo(
    float instantAmount,
    float tickAmount,
    float tickDuration,
    int ticksCount,
    bool overheal
)
{
    public float InstantAmount { get; } = instantAmount;
    public float TickAmount { get; } = tickAmount;

    /// <summary>Seconds before each tick.</summary>
    public float TickDuration { get; } = tickDuration;
    public int TicksCount { get; } = ticksCount;

    /// <summary>The instant part may go above the maximum.</summary>
    public bool Overheal { get; } = overheal;
}
