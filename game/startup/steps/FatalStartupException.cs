namespace Grimwall;

/// <summary>Thrown by a step to stop start-up for good, without a retry.</summary>
public sealed class FatalStartupException(bool showErrorMessage = false) : ApplicationException
{
    public bool ShowErrorMessage { get; } = showErrorMessage;
}
