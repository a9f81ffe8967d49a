namespace Dal.Core;

public static class InnerLogger
{
    /// <summary>The API client's logger, set when its settings are initialised.</summary>
    public static IInnerLogger Log { get; set; } = null!;
}
