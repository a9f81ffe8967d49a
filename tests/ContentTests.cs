/*
 * Checks the game's content as a whole rather than single classes: that it can be read, that
 * components are in use, and that networked templates are listed. Each test gathers its problems
 * before it asserts, so one failure names them all.
 */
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

    [Fact]
    public void EveryNetworkedTemplateSaysWhoMayInstantiateIt()
    {
        // Searches for the opening tag without its closing bracket, so that attributes may follow.
        // A file props/chest.xml is looked up as props/chest: relative to the content folder,
        // without extension, and with forward slashes on every platform.
        string[] unlisted =
        [
            .. Directory
                .EnumerateFiles(Content.Folder, "*.xml", SearchOption.AllDirectories)
                .Where(file => File.ReadAllText(file).Contains($"<{nameof(NetworkView)}"))
                .Select(file => Path.ChangeExtension(Path.GetRelativePath(Content.Folder, file), null))
                .Select(path => path.Replace(Path.DirectorySeparatorChar, '/'))
                .Where(path => !NetworkTemplates.IsListed(path)),
        ];
        Assert.True(unlisted.Length == 0, $"{nameof(NetworkTemplates)} has no line for {string.Join(", ", unlisted)}");
    }

    private static bool IsShipped(ContentFile file) => File.Exists(Path.Combine(Content.Folder, file.Place));
}
