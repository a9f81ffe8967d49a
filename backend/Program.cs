/*
 * Builds the services, runs them until something stops them, and turns a failure of the listed
 * kinds into a message on standard error and an exit code for its cause.
 */
using System.Runtime.InteropServices;
using Backend;
using Microsoft.AspNetCore.Connections;
using Microsoft.Data.Sqlite;

try
{
    WebApplication services = Services.Build(args);
    // a closed terminal ends them as Ctrl+C does
    using var hangUp = PosixSignalRegistration.Create(
        PosixSignal.SIGHUP,
        signal =>
        {
            // Without this, the signal's default action would end the process before the graceful
            // stop is through.
            signal.Cancel = true;
            services.Lifetime.StopApplication();
        }
    );
    await services.RunAsync();
    return (int)ServicesExit.Normal;
}
catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException or SqliteException)
{
    Console.Error.WriteLine(e.Message);
    return (int)Cause(e);
}

// The first match wins, so DirectoryNotFoundException, itself an IOException, must stand before
// the fallback.
static ServicesExit Cause(Exception failure) =>
    failure switch
    {
        { InnerException: AddressInUseException } => ServicesExit.PortTaken,
        StoreInUseException => ServicesExit.StoreInUse,
        SqliteException { SqliteErrorCode: StoreFile.Full } => ServicesExit.DiskFull,
        InvalidDataException or DirectoryNotFoundException => ServicesExit.Other,
        _ => ServicesExit.FolderReadOnly,
    };
