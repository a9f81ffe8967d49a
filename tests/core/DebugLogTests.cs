/*
 * Checks which messages the debug log lets through and how its text writer gathers lines, by
 * recording what Log.Written reports. Settings and event are shared by the whole process, so the
 * constructor subscribes, and Dispose unsubscribes and puts the settings back.
 */
using Xunit;

public class DebugLogTests : IDisposable
{
    private readonly List<string> _lines = [];
    /// <summary>
    /// Read when the instance is made, before a test changes the settings.
    /// </summary>
    private readonly (bool, LogContext) _before = (GameSettings.Settings.isDebug, GameSettings.Settings.logContext);

    public DebugLogTests() => Log.Written += RecordLine;

    public void Dispose()
    {
        Log.Written -= RecordLine;
        (GameSettings.Settings.isDebug, GameSettings.Settings.logContext) = _before;
    }

    private void RecordLine(LogLevel level, string line) => _lines.Add(line);

    [Theory]
    [InlineData(true, LogContext.DAL, "[DAL] abc")]
    [InlineData(true, LogContext.General | LogContext.DAL, "[General, DAL] abc")]
    [InlineData(true, LogContext.Photon, null)]
    [InlineData(true, LogContext.DAL | LogContext.Battle, null)]
    [InlineData(false, LogContext.DAL, null)]
    public void ALineNeedsAllThatItIsAbout(bool debug, LogContext context, string? expected)
    {
        GameSettings.Settings.isDebug = debug;
        GameSettings.Settings.logContext = LogContext.General | LogContext.DAL;
        // All flags of the message must be switched on: DAL with Battle is refused although DAL
        // alone passes.
        ZQDebug.Log("abc", context);
        // No line gives null, which is what the refused cases expect, and a second line would
        // throw.
        Assert.Equal(expected, _lines.SingleOrDefault());
    }

    [Fact]
    public void ListsAndWholeLines()
    {
        // A null entry still leaves its empty pair of brackets.
        Assert.Equal("ids<1><><root>", ZQDebug.GetListMessage(new object?[] { 1, null, new Node("root") }, "ids"));
        var writer = new EngineTextWriter();
        writer.Write("ab\nc");
        // Only a newline at the end of the written text releases it. The one inside "ab\nc"
        // doesn't, so both writes come out as one entry.
        Assert.Empty(_lines);
        writer.Write("def\n");
        writer.Write('x');
        writer.Write('\n');
        Assert.Equal(["ab\ncdef\n", "x\n"], _lines);
    }
}
