namespace Engine;

/// <summary>The running application: pause and focus state, data folder and quitting.</summary>
public static class App
{
    public static bool IsHeadless { get; internal set; } = true;
    public static bool IsPaused { get; private set; }
    public static bool HasFocus { get; private set; } = true;
    public static bool IsQuitting { get; private set; }
    public static string Version = "1.0.0";

    public static readonly string DefaultDataFolder = Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.Create
        ),
        "Grimwall"
    );

    /// <summary>The folder of preferences, caches and logs; the option --data sets it.</summary>
    public static string DataFolder = DefaultDataFolder;

    /// <summary>Ends the game after this frame.</summary>
    public static void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        foreach (Component component in Node.FindAll<Component>())
            component.HearQuit();
    }

    internal static void Pause(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        foreach (Component component in Node.FindAll<Component>())
            component.HearPause(paused);
    }

    internal static void Focus(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        foreach (Component component in Node.FindAll<Component>())
            component.HearFocus(focused);
    }
}
