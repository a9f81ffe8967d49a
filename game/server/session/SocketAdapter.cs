using System.Collections;
using Corvid.Protocol;
using Corvid.Protocol.Operations;

namespace Corvid.Client.Mediator;

/// One connection to the session service, as its client sees it.
public abstract class SocketAdapter
{
    public const float ConnectTimeout = 5;

    private volatile string? _error;
    private volatile bool _isConnected;

    public Uri CurrentURL { get; }
    /// The last error, or null. It is never cleared.
    public virtual string? Error { get => _error; set => _error = value; }
    public bool IsConnected { get => _isConnected; protected set => _isConnected = value; }

    protected SocketAdapter(Uri url)
    {
        if (url.Scheme is not ("ws" or "wss")) throw new ArgumentException("Unsupported protocol: " + url.Scheme);
        CurrentURL = url;
    }

    /// On a connection that isn't open it only sets <see cref="Error"/>.
    public abstract void Send(byte[] buffer);
    /// Takes the oldest received frame; null when there is none.
    public abstract byte[]? Recv();
    public abstract void Close();
    /// Ends once it is connected or has failed.
    public abstract IEnumerator Connect();
}
