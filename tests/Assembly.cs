/*
 * Gives the test process a fresh temporary data folder as soon as the assembly loads, and tries to
 * delete it at exit. Tests run one at a time.
 */
using System.Runtime.CompilerServices;
using Engine;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

internal static class OwnFolder
{
    /// Tests leave the player's own things alone.
    [ModuleInitializer]
    internal static void Use()
    {
        string folder = App.DataFolder = Directory.CreateTempSubdirectory("grimwall-tests-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            Preferences.Save();
            try { Directory.Delete(folder, recursive: true); }
            catch (IOException) { }
        };
    }
}
