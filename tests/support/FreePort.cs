using System.Net;
using System.Net.Sockets;

/// <summary>Ports chosen by the system, so that several runs of the tests can share a machine.</summary>
internal static class FreePort
{
    /// <summary>Holds its port for the whole run and never listens on it.</summary>
    private static readonly Socket _deadEnd = BindTcp();

    /// <summary>An HTTP address that refuses every connection.</summary>
    public static string DeadAddress => $"http://{_deadEnd.LocalEndPoint}/";

    /// <summary>An HTTP address for a server that the test starts.</summary>
    public static string NextAddress() => $"http://127.0.0.1:{Next()}/";

    /// <summary>A port that is free for TCP and UDP: the services use one number for requests and rooms.</summary>
    public static int Next()
    {
        for (int attempt = 1; ; attempt++)
        {
            using Socket tcp = BindTcp();
            int port = ((IPEndPoint)tcp.LocalEndPoint!).Port;
            try
            {
                using var udp = new UdpClient(port);
                return port;
            }
            catch (SocketException) when (attempt < 20) { }
        }
    }

    private static Socket BindTcp()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }
}
