using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// Values saved on this machine, in two stores with separate keys.
public static class Preferences
{
    public static readonly PreferenceStore Plain = new("preferences", hidden: false);
    /// The encrypted store. A file that was tampered with is refused.
    public static readonly PreferenceStore Protected = new("protected", hidden: true);

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    /// Writes both stores to disk before returning. Without it, changes are saved in the background.
    public static void Save() { Plain.Save(); Protected.Save(); }
    internal static void SaveBehind() { Plain.SaveBehind(); Protected.SaveBehind(); }
}
