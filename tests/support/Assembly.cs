using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Xunit.v3;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: EmptyStage]

internal static class OwnFolder
{
    /// Tests leave the player's own things alone: his folder and the services that he may have running.
    [ModuleInitializer]
    internal static void Use()
    {
        Grimwall.Connection.CONFIG_SERVER_URL = FreePort.DeadAddress;
        string folder = App.DataFolder = Directory.CreateTempSubdirectory("grimwall-tests-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            Preferences.Save();
            try { Directory.Delete(folder, recursive: true); }
            catch (IOException) { }
        };
    }
}

internal static class GameAndGallery
{
    /// Every test knows the game's layers and types, and the gallery's yards that the fixtures stand on.
    [ModuleInitializer]
    internal static void Register() => Grimwall.GallerySetup.Register();
}

/// Gives every test an empty scene.
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class EmptyStageAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        foreach (Node root in Node.Roots.ToArray()) if (!root.Persistent) root.End();
    }
}
