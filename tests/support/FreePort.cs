using System.Net;
using System.Net.Sockets;

/// Ports chosen by the system, so that several runs of the tests can share a machine.
internal static class FreePort
{
    /// Holds its port for the whole run and never listens on it.
    private static readonly Socket _deadEnd = BindTcp();

    /// An HTTP address that refuses every connection.
    public static string DeadAddress => $"http://{_deadEnd.LocalEndPoint}/";

    /// An HTTP address for a server that the test starts.
    public static string NextAddress() => $"http://127.0.0.1:{Next()}/";

    /// A port that is free for TCP and UDP: the services use one number for requests and rooms.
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
