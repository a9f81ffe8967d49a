/*
 * StartupHelper awaits ExecuteAsync: returning means success, throwing a retry or stop.
 */
namespace Grimwall;

public interface IStartupStep
{
    short ID { get; }
    Task ExecuteAsync();
}
