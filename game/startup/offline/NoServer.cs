namespace Grimwall;

/// <summary>Says in the player's words why there are no services.</summary>
public static class NoServer
{
    /// <summary>Null when all that is known is that nobody answers.</summary>
    public static (string Title, string Message)? Cause
    {
        get
        {
            var address = new Uri(Connection.CONFIG_SERVER_URL);
            if (LocalServices.AreOfAnotherBuild)
                return Say("other_build", "");
            if (Connection.Protocol < RoomServer.Protocol)
                return Say("server_too_old", address.Authority);
            if (Connection.Protocol > RoomServer.Protocol)
                return Say("game_too_old", address.Authority);
            if (Connection.IsForeign || LocalServices.LastExit == ServicesExit.PortTaken)
                return Say("port_taken", address.Authority);
            if (!Machine.HasRoom || LocalServices.LastExit == ServicesExit.DiskFull)
                return Say("disk_full", "");
            if (LocalServices.LastExit == ServicesExit.FolderReadOnly)
                return Say("folder_read_only", LocalServices.StoreFolder(address));
            if (LocalServices.LastExit == ServicesExit.StoreInUse)
                return Say("services_hang", LocalServices.ProgramName);
            if (Connection.IsStoreStuck)
                return Say("store_stuck", "");
            return LocalServices.LastExit == ServicesExit.Normal ? null : Say("services_failed", LogFile.Path);
        }
    }

    /// <summary>The cause in a line, for a player who goes on without; null if it isn't known.</summary>
    public static string? Notice => Cause is { } cause ? $"{Texts.Get("wipe_title")}. {cause.Title}." : null;

    private static (string, string) Say(string key, string detail) =>
        (Texts.Get(key + "_title"), string.Format(Texts.Get(key), Texts.Plain(detail)));
}
