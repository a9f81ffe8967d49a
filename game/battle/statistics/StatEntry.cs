namespace Grimwall;

/// One character's statistics since the last report to the server.
public sealed class StatEntry(UserCharacterStatistic request, float creationOffset)
{
    public UserCharacterStatistic Request { get; } = request;
    /// Seconds after the last report.
    public float CreationOffset { get; } = creationOffset;
}
