namespace Grimwall;

/// <summary>One character's statistics since the last report to the server.</summary>
public sealed class StatEntry(UserCharacterStatistic request, float creationOffset)
{
    public UserCharacterStatistic Request { get; } = request;

    /// <summary>Seconds after the last report.</summary>
    public float CreationOffset { get; } = creationOffset;
}
