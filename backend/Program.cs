using Backend;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;

try
{
    await Services.Build(args).RunAsync();
    return (int)ServicesExit.Normal;
}
catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException or SqliteException)
{
    Console.Error.WriteLine(e.Message);
    return (int)Cause(e);
}

static ServicesExit Cause(Exception failure) =>
    failure switch
    {
        { InnerException: AddressInUseException } => ServicesExit.PortTaken,
        SqliteException { SqliteErrorCode: StoreFile.Full } => ServicesExit.DiskFull,
        InvalidDataException or DirectoryNotFoundException => ServicesExit.Other,
        _ => ServicesExit.FolderReadOnly,
    };
