using Xunit;

public class ContentTests
{
    [Fact]
    public void AllContentCanBeReadAndNothingInItIsLeftEmpty()
    {
        List<string> problems = ContentCheck.Problems();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Fact]
    public void EveryComponentIsInUseOrSaysWhyNot()
    {
        Type[] types =
        [
            .. typeof(Node).Assembly.GetTypes(),
            .. typeof(Figure).Assembly.GetTypes(),
            .. typeof(CommandLine).Assembly.GetTypes(),
        ];
        List<string> problems = ContentCheck.WiringProblems(types, IsShipped);
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    private static bool IsShipped(ContentFile file) => File.Exists(Path.Combine(Content.Folder, file.Place));
}
