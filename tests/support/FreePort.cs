using System.Net;
using System.Net.Sockets;

/// <summary>
/// Ports that stay a test's own while its server starts or restarts, also when several runs share a machine. They lie
/// below those that the system hands to any socket that asks.
/// </summary>
internal static class FreePort
{
    private const int First = 10_000;
    private const int Count = 5000;

    /// <summary>Holds its port for the whole run and never listens on it.</summary>
    private static readonly Socket _deadEnd = BindTcp(0);

    /// <summary>Whoever holds the UDP port <see cref="Count"/> above a port has claimed that port.</summary>
    private static readonly List<UdpClient> _claims = [];

    /// <summary>An HTTP address that refuses every connection.</summary>
    public static string DeadAddress => $"http://{_deadEnd.LocalEndPoint}/";

    /// <summary>An HTTP address for a server that the test starts.</summary>
    public static string NextAddress() => $"http://127.0.0.1:{Next()}/";

    /// <summary>A port that is free for TCP and UDP: the services use one number for requests and rooms.</summary>
    public static int Next()
    {
        for (int attempt = 1; ; attempt++)
        {
            int port = First + Random.Shared.Next(Count);
            try
            {
                _claims.Add(BindUdp(port + Count));
                BindTcp(port).Dispose();
                BindUdp(port).Dispose();
                return port;
            }
            catch (SocketException) when (attempt < 100) { }
        }
    }

    private static UdpClient BindUdp(int port) => new(new IPEndPoint(IPAddress.Loopback, port));

    private static Socket BindTcp(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        return socket;
    }
}
