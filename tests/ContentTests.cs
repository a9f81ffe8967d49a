using Engine;
using Xunit;

public class ContentTests
{
    [Fact]
    public void AllContentCanBeReadAndNothingInItIsLeftEmpty()
    {
        Known.Add(typeof(Grimwall.CommandLine).Assembly);
        List<string> problems = ContentCheck.Problems();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void EveryComponentIsInUseOrSaysWhyNot()
    {
        Known.Add(typeof(Grimwall.CommandLine).Assembly);
        Type[] types = [.. typeof(Node).Assembly.GetTypes(), .. typeof(Grimwall.CommandLine).Assembly.GetTypes()];
        List<string> problems = ContentCheck.WiringProblems([.. types.Where(IsShipped)], IsShipped);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    private static bool IsShipped(ContentFile file) =>
        File.Exists(Path.Combine(Content.Folder, file.Place))
        && !file.Path.StartsWith("UI/Gallery/") && file.Path is not ("Scenes/PhysicsYard" or "Scenes/TrainingYard");

    private static bool IsShipped(Type type) =>
        type.DeclaringType is { } outer ? IsShipped(outer)
        : type.Name is not ("TrainingYard" or "BotWatch" or "ColliderLook" or "YardWalker" or "YardFollower" or "YardLamp");
}
