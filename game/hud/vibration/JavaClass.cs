namespace Grimwall;

/// <summary>The bridge to the static methods of a phone's plug-in class. A desktop has no plug-ins.</summary>
public sealed class JavaClass(Action<string, object[]> call)
{
    /// <summary>The classes that the platform offers, by their full names.</summary>
    public static Dictionary<string, JavaClass> Installed { get; } = [];

    public static JavaClass Bind(string name) =>
        Installed.GetValueOrDefault(name) ?? throw new TypeLoadException($"There is no class {name}");

    public void CallStatic(string method, params object[] arguments) => call(method, arguments);
}
