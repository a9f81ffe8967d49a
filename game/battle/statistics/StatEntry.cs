namespace Grimwall;

/// What one character did since the last report.
public sealed class StatEntry(UserCharacterStatistic request, float creationOffset)
{
    public UserCharacterStatistic Request { get; } = request;
    /// Seconds after the last report.
    public float CreationOffset { get; } = creationOffset;
}
