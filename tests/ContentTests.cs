using Engine;
using Xunit;

public class ContentTests
{
    [Fact]
    public void AllContentCanBeReadAndNothingInItIsLeftEmpty()
    {
        Known.Add(typeof(Grimwall.CommandLine).Assembly);
        Assert.Equal("", string.Join('\n', ContentCheck.Problems()));
    }
}
