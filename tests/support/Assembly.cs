using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.v3;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
[assembly: EmptyStage]

internal static class OwnFolder
{
    /// <summary>
    /// Tests leave the player's own things alone: his folder and the services that he may have running.
    /// </summary>
    [ModuleInitializer]
    internal static void Use()
    {
        Grimwall.Connection.CONFIG_SERVER_URL = FreePort.DeadAddress;
        string folder = App.DataFolder = Directory.CreateTempSubdirectory("grimwall-tests-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            Preferences.Save();
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) { }
        };
    }
}

internal static class SameMorning
{
    private static readonly DateTime _begin = new DateTime(2026, 1, 1, 9, 0, 0).AddDays(Seed.DayOfYear);

    /// <summary>
    /// Every run begins in the morning of its seed's day, so that no midnight falls into a test that doesn't ask for
    /// one and the same quests are dealt. Child processes inherit the shifted clock.
    /// </summary>
    [ModuleInitializer]
    internal static void Use()
    {
        if (Environment.GetEnvironmentVariable(ServerClock.ShiftVariable) is null)
        {
            long seconds = (long)(_begin - DateTime.UtcNow).TotalSeconds;
            Environment.SetEnvironmentVariable(ServerClock.ShiftVariable, $"{seconds}");
        }
        Clock.Begin = DateTime.SpecifyKind(ServerClock.Today + _begin.TimeOfDay, DateTimeKind.Local);
    }
}

internal static class GameAndGallery
{
    /// <summary>
    /// Every test knows the game's layers and types, and the gallery's yards that the fixtures stand on.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Grimwall.GallerySetup.Register();
}

/// <summary>Gives every test an empty scene.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class EmptyStageAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        foreach (Node root in Node.Roots.ToArray())
            if (!root.Persistent)
                root.End();
    }
}
