using Halcyon.Auth;

namespace Grimwall;

/// <summary>
/// The game services: one account, kept with its achievements in a file of the data folder. Whoever copies that file to
/// another machine finds his profile there, on the same services.
/// </summary>
public static class GameServices
{
    private const float ANNOUNCEMENT_TIME = 4;

    private sealed record Account(string Id, Dictionary<string, int> Steps);

    /// <summary>Null while nobody is signed in.</summary>
    private static Account? _account;

    public static string FilePath => Path.Combine(App.DataFolder, "account");

    /// <summary>Empty while nobody is signed in.</summary>
    public static string AccountId => _account?.Id ?? "";

    /// <summary>All achievements with the account's present steps.</summary>
    public static AchievementProgress[] Achievements =>
        [.. AchievementsSettings.All.Select(goal => new AchievementProgress(goal, StepsOf(goal)))];

    /// <summary>Signs in, making the account at the first time. Answers in the next frame, with a message for the log.</summary>
    public static void Authenticate(Action<bool, string> answer) =>
        Tasks.Post(() =>
        {
            _account = SafeFile.Read(FilePath, ReadAccount);
            if (_account is null)
            {
                _account = new(AccountIds.New(), []);
                // an account that isn't kept would lock its profile away
                if (!TrySave())
                    _account = null;
            }
            answer(_account is not null, _account is null ? "The account can't be saved" : "Signed in");
        });

    public static void SignOut() => _account = null;

    public static void IncrementAchievement(string id, int steps)
    {
        if (Find(id) is { } goal)
            Raise(goal, StepsOf(goal) + steps);
    }

    public static void UnlockAchievement(string id)
    {
        if (Find(id) is { } goal)
            Raise(goal, goal.Steps);
    }

    /// <summary>Gives the level achievements the steps of the levels that were reached before the account was linked.</summary>
    public static void CatchUpWithLevel(int level)
    {
        foreach (AchievementGoal goal in AchievementsSettings.All.Where(goal => goal.CountsLevels))
            Raise(goal, level < 2 ? 0 : level); // level 1 is counted together with level 2
    }

    private static AchievementGoal? Find(string id) => AchievementsSettings.All.Find(goal => goal.Id == id);

    private static int StepsOf(AchievementGoal goal) =>
        Math.Clamp(_account?.Steps.GetValueOrDefault(goal.Id) ?? 0, 0, goal.Steps);

    private static void Raise(AchievementGoal goal, int steps)
    {
        steps = Math.Min(steps, goal.Steps);
        if (_account is null || steps <= StepsOf(goal))
            return;
        _account.Steps[goal.Id] = steps;
        TrySave();
        if (steps == goal.Steps)
            PropManager.SendGlobalMessage(Texts.Format("achievement_unlocked", goal.Title), ANNOUNCEMENT_TIME);
    }

    private static Account ReadAccount(byte[] bytes) =>
        Json.TryRead<Account>(System.Text.Encoding.UTF8.GetString(bytes)) is { Steps: not null } account
        && AccountIds.IsWellFormed(account.Id)
            ? account
            : throw new InvalidDataException("not an account");

    private static bool TrySave()
    {
        try
        {
            SafeFile.Write(FilePath, Json.Write(_account));
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{FilePath} can't be saved: {failure.Message}");
            return false;
        }
    }
}
