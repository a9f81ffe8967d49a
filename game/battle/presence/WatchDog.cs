namespace Grimwall;

/// <summary>
/// A background thread that disconnects when the game has been paused for too long.
/// In an offline room nobody waits, so the pause may last.
/// </summary>
public static class WatchDog
{
    private const int Patience = 10_000;

    public static Thread? WatchDogThread { get; private set; }

    public static void Start()
    {
        if (!Network.Client.Connected || Network.Client.OfflineMode || WatchDogThread is not null)
            return;
        WatchDogThread = new Thread(Job) { IsBackground = true, Name = "WatchDog" };
        WatchDogThread.Start();
        Log.Info("WatchDog Стартовал");
    }

    public static void Stop()
    {
        if (WatchDogThread is null)
            return;
        WatchDogThread.Interrupt();
        Log.Info("WatchDog Остановлен");
        WatchDogThread = null;
    }

    private static void Job()
    {
        try
        {
            Thread.Sleep(Patience);
        }
        catch (ThreadInterruptedException)
        {
            Log.Info("WatchDog Прерван");
            return;
        }
        Log.Info("WatchDog Финишировал");
        Network.Client.Disconnect();
    }
}
