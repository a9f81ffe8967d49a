/*
 * Holds the test content's settings, loaded on first use and then kept; if the asset is missing,
 * default values serve instead.
 */
namespace Grimwall;

public sealed class TestContentSettings : Asset
{
    private const string FILE_NAME = "ScriptableObject/TestContentSettings";

    /// <summary>The scene of the map "TestMap".</summary>
    public string TestMapScene = "";

    public static TestContentSettings Settings => field ??= Content.Load<TestContentSettings>(FILE_NAME) ?? new();
}
