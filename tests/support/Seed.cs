using System.Security.Cryptography;
using System.Text;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

[assembly: AssemblyFixture(typeof(Seed))]
[assembly: TestCollectionOrderer(typeof(Seed))]
[assembly: TestMethodOrderer(typeof(Seed))]
[assembly: TestCaseOrderer(typeof(Seed))]

/// <summary>
/// Makes a run repeatable: one number decides the date, the order of the tests and the dice in each of them. A test must
/// pass with any seed; <c>TEST_SEED=7 ./check</c> tries another.
/// </summary>
public sealed class Seed : INotifyTestLifecycle, ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public const string Variable = "TEST_SEED";
    private static readonly string _ofRun = Environment.GetEnvironmentVariable(Variable) ?? "1";

    public static int DayOfYear => (int)((uint)For("day") % 365);

    public void OnTestStarting(IXunitTest test) => Dice.Seed(For(test.TestDisplayName));

    public void OnTestFinished(IXunitTest test) { }

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections)
        where T : ITestCollection => [.. collections.OrderBy(one => For(ClassOf(one)))];

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> methods)
        where T : notnull, ITestMethod => [.. methods.OrderBy(one => For(one?.MethodName))];

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> cases)
        where T : notnull, ITestCase => [.. cases.OrderBy(one => For(one.TestCaseDisplayName))];

    /// <summary>A collection's name ends with an id that differs from one checkout to the next.</summary>
    private static string ClassOf(ITestCollection collection) => collection.TestCollectionDisplayName.Split(" (")[0];

    /// <summary>Unlike a string's own hash code, this is the same in every process.</summary>
    private static int For(string? name) =>
        BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes($"{_ofRun} {name}")));
}
