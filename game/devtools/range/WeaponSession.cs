/*
 * Collects the shots fired with one weapon and writes them as a text log into the app's data
 * folder. Save joins the name from FileName with the text from Report, then tells the player
 * whether it worked. The shots are added from outside through the list.
 */
using System.Text;

namespace TestRange;

/// <summary>One shot; a damage of 0 is a miss.</summary>
public readonly record struct Shot(float Damage, float Distance, DateTime Time)
{
    public bool IsHit => Damage > 0;
}

/// <summary>The shots fired with one weapon, until another was fired.</summary>
public sealed class WeaponSession(string weaponName)
{
    private const float MESSAGE_TIME = 3;

    /// <summary>What a file's name can't hold on one system or another.</summary>
    private const string FORBIDDEN = "<>:\"/\\|?*";

    /// <summary>Stands for no session, and is never saved.</summary>
    public static readonly WeaponSession Empty = new("");

    public string WeaponName => weaponName;
    public List<Shot> Shots { get; } = [];

    public void Save()
    {
        // Compares references, so only the shared Empty object is skipped, not any session whose
        // name is blank.
        if (this == Empty)
            return;
        // Only a disk or access failure becomes a message; any other exception goes on to the
        // caller.
        try
        {
            File.WriteAllText(Path.Combine(App.DataFolder, FileName(DateTime.Now)), Report());
            PropManager.SendGlobalMessage("Log saved: " + WeaponName, MESSAGE_TIME);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The shot log of {WeaponName} can't be saved: {failure.Message}");
            GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Format("range_log_failed", WeaponName), MESSAGE_TIME);
        }
    }

    private string FileName(DateTime now)
    {
        string name = $"{WeaponName}({GameSettings.Settings.bundleVersion}) {now:d} {now:t}.txt";
        // The date and time follow the system's culture and can hold signs a file name can't:
        // 14:05 becomes 14-05.
        return string.Concat(name.Select(sign => FORBIDDEN.Contains(sign) || char.IsControl(sign) ? '-' : sign));
    }

    private string Report()
    {
        // 100.0 keeps the division from dropping fractions: 2 hits in 3 shots give 67. Halves go
        // to the even neighbour, so 1 hit in 8, or 12.5, gives 12.
        double accuracy = Math.Round(100.0 * Shots.Count(shot => shot.IsHit) / Shots.Count);
        var report = new StringBuilder($"Shots total: {Shots.Count}, accuracy {accuracy}%\n\n");
        foreach (Shot shot in Shots)
            report
                .Append($"\n[{shot.Time:T}] Shot: ")
                .Append(shot.IsHit ? $"damage {shot.Damage} distance {shot.Distance}" : "missed");
        return report.ToString();
    }
}
