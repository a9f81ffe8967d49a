namespace Records;

/// <summary>Why the services couldn't start. It is their exit code, from which the game tells its player.</summary>
public enum ServicesExit
{
    Normal = 0,
    Other = 1,
    PortTaken = 3,
    DiskFull = 4,
    FolderReadOnly = 5,

    /// <summary>
    /// Other services have the same profiles open. If these don't answer the game, they hang or have another address.
    /// </summary>
    StoreInUse = 6,
}
