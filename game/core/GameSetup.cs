using System.Net;

namespace Grimwall;

/// <summary>What the engine must know of the game before any content is read.</summary>
public static class GameSetup
{
    /// <summary>
    /// Registers the layers and the types that templates may name. Every program that runs the game calls this first.
    /// </summary>
    public static void Register()
    {
        // the services are on this machine or in the same network, where a proxy would only be in the way
        HttpClient.DefaultProxy = new WebProxy();
        GameLayers.Register();
        TypeRegistry.Add(typeof(GameSetup).Assembly, typeof(Figure).Assembly);
        NotificationManager.Init();
    }
}
