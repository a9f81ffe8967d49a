/*
 * Takes the API client's messages; Settings.Init installs the implementation.
 */
namespace Dal.Core;

public interface IInnerLogger
{
    void Information(string message);
    void Error(string message);
}
