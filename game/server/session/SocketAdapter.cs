namespace Corvid.Client.Mediator;

/// <summary>One connection to the session service, as its client sees it.</summary>
public abstract class SocketAdapter
{
    public const float ConnectTimeout = 5;

    private volatile string? _error;
    private volatile bool _isConnected;

    public Uri CurrentURL { get; }

    /// <summary>The last error, or null. It is never cleared.</summary>
    public virtual string? Error
    {
        get => _error;
        set => _error = value;
    }
    public bool IsConnected
    {
        get => _isConnected;
        protected set => _isConnected = value;
    }

    protected SocketAdapter(Uri url)
    {
        if (url.Scheme is not ("ws" or "wss"))
            throw new ArgumentException("Unsupported protocol: " + url.Scheme);
        CurrentURL = url;
    }

    /// <summary>On a connection that isn't open it only sets <see cref="Error"/>.</summary>
    public abstract void Send(byte[] buffer);

    /// <summary>Takes the oldest received frame; null when there is none.</summary>
    public abstract byte[]? Recv();
    public abstract void Close();

    /// <summary>Ends once it is connected or has failed.</summary>
    public abstract IEnumerator Connect();
}
