using Halcyon.Auth;

namespace Grimwall;

/// <summary>Remembers the stores and the player's profile in each, so that he never gets another one without a word.</summary>
public static class KnownStore
{
    private const string CurrentKey = "KnownStore";
    private const string AllKey = "KnownStores";
    private const string PlayerKey = "KnownPlayer@";
    private const string FirstPlayerKey = "FirstPlayer@";
    private const int LongestId = 64;

    private static string Current => Preferences.Plain.GetText(CurrentKey);

    /// <summary>The stores at which he has signed in, in the order of his first visits.</summary>
    private static string[] All =>
        Preferences.Plain.GetText(AllKey, Current).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The preference key for what belongs to the current player alone, such as a result that is still to be sent. The
    /// first store isn't named in it, nor is the first player of each store.
    /// </summary>
    public static string KeyFor(string key)
    {
        if (All is [var firstStore, ..] && firstStore != Current)
            key += "@" + Current;
        string player = UserData.UserId.ToString();
        return player == Preferences.Plain.GetText(FirstPlayerKey + Current, player) ? key : $"{key}#{player}";
    }

    /// <summary>
    /// Asks before the first sign-in at another store. Returns whether a profile of his is expected in this one.
    /// </summary>
    public static async Task<bool> Confirm(string store)
    {
        if (All.Length == 0)
            return UserData.UserId != 0;
        if (All.Contains(Name(store)))
            return true;
        await AskToGoOn("other_store");
        return false;
    }

    /// <summary>Whether another profile than his last one at this store has signed in.</summary>
    public static bool IsOther(string store, AuthResponse answer)
    {
        string last = LastPlayer(store);
        return answer.IsNewUser || (last != "" && last != answer.UserId.ToString());
    }

    /// <summary>Empty if he has never signed in at that store.</summary>
    private static string LastPlayer(string store)
    {
        bool wasLastStore = All.Length == 0 || Name(store) == Current;
        return Preferences.Plain.GetText(
            PlayerKey + Name(store),
            wasLastStore ? CacheData.LoadDataFromPrefs("UserId") : ""
        );
    }

    public static void Remember(string store, long player)
    {
        string firstPlayer = FirstPlayerKey + Name(store);
        // what earlier versions have kept belongs to the last player that they knew
        if (!Preferences.Plain.Has(firstPlayer))
            Preferences.Plain.Set(firstPlayer, LastPlayer(store) is { Length: > 0 } last ? last : player.ToString());
        Preferences.Plain.Set(AllKey, string.Join(' ', All.Union([Name(store)])));
        Preferences.Plain.Set(CurrentKey, Name(store));
        RememberPlayer(player);
    }

    /// <summary>Follows him into another profile of the current store.</summary>
    public static void RememberPlayer(long player)
    {
        Preferences.Plain.Set(PlayerKey + Current, player.ToString());
        CacheData.SaveDataToPrefs("UserId", player.ToString());
    }

    /// <summary>The id comes from the server, and goes into a list and into keys.</summary>
    private static string Name(string store) => string.Concat(store.Where(char.IsAsciiLetterOrDigit).Take(LongestId));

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
