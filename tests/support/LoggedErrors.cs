using System.Collections.Concurrent;
using System.Reflection;
using Xunit;
using Xunit.v3;

[assembly: AssemblyFixture(typeof(LoggedErrors))]
[assembly: LoggedErrors.Check]

/// <summary>
/// Fails a test that logs an error it has not announced, from its constructor to its Dispose. The engine logs what a
/// component throws and carries on, so no test would see it otherwise.
/// </summary>
public sealed class LoggedErrors : INotifyTestLifecycle
{
    private const int MostShown = 3;
    private static readonly ConcurrentQueue<string> _logged = [];
    private static readonly List<string> _allowed = [];
    private static readonly List<string> _awaited = [];

    public LoggedErrors() => Log.Written += Record;

    /// <summary>The running test must log at least one error that contains this text.</summary>
    public static void Expect(string text)
    {
        Allow(text);
        _awaited.Add(text);
    }

    /// <summary>
    /// The running test may log errors that contain this text. For errors that depend on timing or chance.
    /// </summary>
    public static void Allow(string text) => _allowed.Add(text);

    public void OnTestStarting(IXunitTest test)
    {
        _logged.Clear();
        _allowed.Clear();
        _awaited.Clear();
    }

    /// <summary>Catches what the test's Dispose has logged.</summary>
    public void OnTestFinished(IXunitTest test) => Verify();

    private static void Record(LogLevel level, string line)
    {
        if (level == LogLevel.Error)
            _logged.Enqueue(line);
    }

    private static void Verify()
    {
        var unexpected = new List<string>();
        while (_logged.TryDequeue(out string? line))
        {
            _awaited.RemoveAll(line.Contains);
            if (!_allowed.Exists(line.Contains))
                unexpected.Add(line);
        }
        string missing = string.Join(", ", _awaited);
        _awaited.Clear();
        Assert.True(
            unexpected.Count == 0,
            $"Unexpected errors logged ({unexpected.Count}):\n{string.Join('\n', unexpected.Distinct().Take(MostShown))}"
        );
        Assert.True(missing == "", $"Expected errors not logged: {missing}");
    }

    /// <summary>Verifies right after the test's method, where a failure is reported as the test's own.</summary>
    [AttributeUsage(AttributeTargets.Assembly)]
    internal sealed class CheckAttribute : BeforeAfterTestAttribute
    {
        public override void After(MethodInfo methodUnderTest, IXunitTest test) => Verify();
    }
}
