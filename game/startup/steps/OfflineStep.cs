namespace Grimwall;

/// A step that can do without the server.
public abstract class OfflineStep : IStartupStep
{
    public abstract short ID { get; }
    public virtual Task ExecuteAsync() => ExecuteAsyncBase();
    protected abstract Task ExecuteAsyncBase();
    protected abstract Task ExecuteAsyncOffline();
}
