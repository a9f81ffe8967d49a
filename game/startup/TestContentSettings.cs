using System.Diagnostics;

namespace Grimwall;

public sealed class TestContentSettings : Asset
{
    private const string FILE_NAME = "ScriptableObject/TestContentSettings";

    /// The scene of the map "TestMap".
    public string TestMapScene = "";

    public static TestContentSettings Settings => field ??= Content.Load<TestContentSettings>(FILE_NAME) ?? new();
}
