namespace Corvid.Protocol;

public interface ILogger
{
    void Error(string message);
    void Error(string message, params object[] values);
    void Info(string message);
    void Info(string message, params object[] values);
    void Warning(string message, params object[] values);
    void Warning(string message);
}
