namespace Engine;

/// <summary>Values saved on this machine, in two stores with separate keys.</summary>
public static class Preferences
{
    public static readonly PreferenceStore Plain = new("preferences", hidden: false);

    /// <summary>The encrypted store. A file that was tampered with is refused.</summary>
    public static readonly PreferenceStore Protected = new("protected", hidden: true);

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    /// <summary>Writes both stores to disk before returning. Without it, changes are saved in the background.</summary>
    public static void Save()
    {
        Plain.Save();
        Protected.Save();
    }

    internal static void SaveBehind()
    {
        Plain.SaveBehind();
        Protected.SaveBehind();
    }
}
