namespace Grimwall;

/// <summary>Remembers which store holds the player's profile, so that he never gets another one without a word.</summary>
public static class KnownStore
{
    private const string Key = "KnownStore";

    /// <summary>
    /// Asks before a sign-in at another store than the last. Returns whether his profile is expected in this one.
    /// </summary>
    public static async Task<bool> Confirm(string store)
    {
        string known = Preferences.Plain.GetText(Key);
        if (known == "")
            return UserData.UserId != 0;
        if (known != store)
            await AskToGoOn("other_store");
        return known == store;
    }

    public static void Remember(string store) => Preferences.Plain.Set(Key, store);

    public static Task TellOfLostProfile() => AskToGoOn("profile_lost");

    /// <summary>Completes when he agrees. Otherwise the game ends.</summary>
    private static Task AskToGoOn(string key)
    {
        Log.Warning(Texts.Get(key));
        if (!WindowsController.Exists)
            return Task.CompletedTask; // a developer's shortcut into a battle
        var agreed = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        LoadingMenu.Hide();
        WindowQuestion.ShowQuestion(
            Texts.Get(key),
            Texts.Get(key + "_title"),
            agreed.SetResult,
            App.Quit,
            Texts.Get("label_continue"),
            Texts.Get("label_ok")
        );
        return agreed.Task;
    }
}
