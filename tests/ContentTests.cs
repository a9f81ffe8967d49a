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
}
