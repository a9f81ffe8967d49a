/*
 * Lets a developer change the profile, claim rewards, pick the server and flip two static switches
 * that game code can read. Init ties each input to its action, and Show refills the rows from the
 * current state. Server actions run through Ask and AskAsync, which check the connection, wait for
 * the reply and call the given action only on success. Profile edits end in ApplyChanges, which
 * updates the local profile and refills the rows, while other actions mostly just tell the player
 * to restart.
 */
namespace Grimwall;

/// <summary>
/// The developers' window, and their two switches. The server decides who may use its routes, and the switches have no
/// effect for other players.
/// </summary>
public sealed class CheatWindow : WindowBase
{
    private const float MESSAGE_TIME = 5;
    private const float SWITCH_MESSAGE_TIME = 3;

    /// <summary>
    /// Static, so it outlasts the window. The toggle shows this raw flag, while BotsStandStill also
    /// demands a developer.
    /// </summary>
    internal static bool _botsStandStill;

    [FromTemplate]
    private CheatIntInput _softCurrency;

    [FromTemplate]
    private CheatIntInput _hardCurrency;

    [FromTemplate]
    private CheatIntInput _experience;

    [FromTemplate]
    private CheatIntInput _level;

    [FromTemplate]
    private CheatIntInput _matchPoints;

    [FromTemplate]
    private CheatIntInput _idReward;

    [FromTemplate]
    private CheatIntInput _idQuests;

    [FromTemplate]
    private CheatPopup _serverPopup;

    [FromTemplate]
    private Toggle _noRoomFiltersToggle;

    [FromTemplate]
    private Toggle _botsStandStillToggle;

    [FromTemplate]
    private Label _statisticsBattleCount;

    [FromTemplate]
    private Label _statisticsVictory;

    [FromTemplate]
    private Label _statisticsDefeat;

    [FromTemplate]
    private Label _photonID;

    /// <summary>Joins any room and plays any mode.</summary>
    public static ReactiveParameter<bool> NoRoomFilter { get; } = new(false);
    /// <summary>
    /// Both must hold, so the switch alone does nothing for a player who isn't a developer.
    /// </summary>
    public static bool FastConnect => Dal.Settings.IsDeveloper && NoRoomFilter.Value;

    public override WindowType Type => WindowType.Cheat;

    /// <summary>Whether bots that spawn from now on stand still.</summary>
    public static bool BotsStandStill() => Dal.Settings.IsDeveloper && _botsStandStill;

    public override void Init(SingleWindowSettings settings)
    {
        base.Init(settings);
        // The property's name is sent as the field's name, so renaming a property of User changes
        // the request.
        _softCurrency.OnOkayAction = value => SetProfileField(nameof(User.SoftCurrencyCount), value);
        _hardCurrency.OnOkayAction = value => SetProfileField(nameof(User.HardCurrencyCount), value);
        _experience.OnOkayAction = value => SetProfileField(nameof(User.Exp), value);
        _level.OnOkayAction = value => SetProfileField(nameof(User.Level), value);
        _matchPoints.OnOkayAction = value => SetProfileField(nameof(User.MatchPoints), value);
        _idQuests.OnOkayAction = TakeQuest;
        _idReward.OnOkayAction = TakeLootBox;
        _serverPopup.OnOkayAction = ChooseServer;
        _serverPopup.OnResetAction = ResetServer;
    }

    public override void Show()
    {
        base.Show();
        _statisticsBattleCount.Text = $"{Statistics.TotalBattlesPlayed}";
        _statisticsVictory.Text = $"{Statistics.TotalWins}";
        _statisticsDefeat.Text = $"{Statistics.TotalLoses}";
        _photonID.Text = GameSettings.Settings.PhotonIDFinal;
        ShowProfile();
        ShowServer();
        // 0 lies below the minimum, so an untouched row is refused instead of sending an id. The
        // maximum of 32767 keeps the later cast to short from changing the number.
        _idQuests.SetValue(0, 1, short.MaxValue);
        _idReward.SetValue(0, 1, short.MaxValue);
        _noRoomFiltersToggle.On = NoRoomFilter.Value;
        _botsStandStillToggle.On = _botsStandStill;
    }

    // ---- the profile

    private void ShowProfile()
    {
        List<ProgressLevel> levels = DB.ProgressLevels.AllItems;
        _softCurrency.SetValue(GameParams.SoftCurrency.Value);
        _hardCurrency.SetValue(GameParams.HardCurrency.Value);
        _experience.SetValue(GameParams.Exp.Value);
        // The bounds are the lowest and highest level in the table, which needs at least one row,
        // as Min and Max throw on an empty list.
        _level.SetValue(GameParams.Level.Value, levels.Min(row => row.Number), levels.Max(row => row.Number));
        _matchPoints.SetValue(GameParams.MatchMakingPoints.Value);
    }

    private void SetProfileField(string name, int value) =>
        Ask(() => AdminsApi.SetUserFieldInt(name, value), ApplyChanges);

    private void ApplyChanges(ChangesProfileResponse reply)
    {
        ServerActions.UpdateProfile(reply);
        // a reply only counts levels gained, and what a lost level had unlocked stays until the next start
        if (reply.User.Level < GameParams.Level.Value)
        {
            // Runs after the update, on what it left: if the level is still 12 and the reply says
            // 5, it is set to 5 here. An equal or higher level in the reply skips this.
            GameParams.Level.Value = reply.User.Level;
            Say(Texts.Format("cheat_level_lowered", reply.User.Level));
        }
        // The window may have been destroyed while the request ran. The profile is updated all the
        // same; only the rows are left alone.
        if (this.IsAlive())
            ShowProfile();
    }

    // ---- grants

    private static void TakeQuest(int id) =>
        Ask(() => AdminsApi.TakeQuest((short)id), _ => Say($"TakeQuest {id} success. Restart game now"));

    private static void TakeLootBox(int id) =>
        Ask(() => AdminsApi.TakeLootBox((short)id), _ => Say($"TakeLootBox {id} success. Restart game now"));

    /// <summary>
    /// This reply carries profile changes and is applied at once, unlike that of UpdateDaily, whose
    /// content is ignored in favour of a restart.
    /// </summary>
    public void OnQuestsReshuffleClick() => Ask(AdminsApi.TakeDailyQuests, ApplyChanges);

    public void UpdateDaily() => Ask(QuestsApi.UpdateDaily, _ => Say("UpdateDaily success. Restart game now"));

    // ---- switches; a toggle also calls these when the window fills it

    public void OnSwitchNoRoomFiltersToggle(bool isOn)
    {
        // An equal value ends here, so filling the toggle in Show announces nothing and only a
        // real change does.
        if (NoRoomFilter.Value == isOn)
            return;
        NoRoomFilter.Value = isOn;
        Say(isOn ? "Фильтры комнат выключены" : "Фильтры комнат включены", SWITCH_MESSAGE_TIME);
    }

    public void OnSwitchBotsStandStillToggle(bool isOn)
    {
        if (_botsStandStill == isOn)
            return;
        _botsStandStill = isOn;
        Say(isOn ? "Боты в новосозданном матче деактивированы" : "Боты активированы", SWITCH_MESSAGE_TIME);
    }

    // ---- server and account

    private void ShowServer() => _serverPopup.SetValue([.. Enum.GetNames<ServerType>()], $"{GameSettings.ServerType}");

    /// <summary>
    /// The name is one of the ServerType names that ShowServer put in the list. It is only stored
    /// here, under the key that ResetServer deletes.
    /// </summary>
    private static void ChooseServer(string name)
    {
        Preferences.Protected.Set(GameSettings.SERVER_KEY, name);
        SayServer();
    }

    private void ResetServer()
    {
        // The key goes first, so that the list and the message read the server type after the
        // deletion.
        Preferences.Protected.Delete(GameSettings.SERVER_KEY);
        ShowServer();
        SayServer();
    }

    private static void SayServer() => Say($"Server is now set to {GameSettings.ServerType}. Restart game now");

    public void DeleteAccount() => DeleteAccountAsync().Forget();

    /// <summary>
    /// Sends CreateUser and clears both preference stores, the saved server choice included, only
    /// once the server has agreed. A refused or failed request leaves them as they were.
    /// </summary>
    private static Task DeleteAccountAsync() =>
        AskAsync(
            AuthApi.CreateUser,
            _ =>
            {
                Preferences.Plain.DeleteAll();
                Preferences.Protected.DeleteAll();
                Say("Account deleted! Leave game now");
            }
        );

    // ---- requests

    private static void Ask<T>(Func<IResponseHandler<T>> send, Action<T> granted) => AskAsync(send, granted).Forget();

    /// <summary>Sends a request and acts on its reply only if the server agreed; otherwise shows why not.</summary>
    private static async Task AskAsync<T>(Func<IResponseHandler<T>> send, Action<T> granted)
    {
        // Checked before send is called, so no request is even created without a login and a
        // connection.
        if (!Dal.Settings.IsAuthorized || !Connection.IsExist)
        {
            Refuse(Texts.Get("label_needs_server"));
            return;
        }
        IResponseHandler<T> request = send();
        // Error and Result are read only after the request is done.
        await Tasks.Until(() => request.IsDone);
        // A request that ended in an exception stops here: neither granted nor Refuse runs.
        if (request.Exception is not null)
            return;
        // Some routes reply with an ErrorCode as their result, so a request without an error can
        // still carry a refusal. If Error is NotError and the result is another code, that code
        // counts; in all other cases Error does.
        ErrorCode code = request.Error == ErrorCode.NotError && request.Result is ErrorCode said ? said : request.Error;
        if (code == ErrorCode.NotError)
            granted(request.Result);
        else
            Refuse(Texts.Format("cheat_refused", (int)code, code));
    }

    private static void Say(string text, float seconds = MESSAGE_TIME) => PropManager.SendGlobalMessage(text, seconds);

    /// <summary>
    /// Also used by CheatIntInput for numbers out of range. Without a living GlobalMessage nothing
    /// is shown.
    /// </summary>
    internal static void Refuse(string why) => GlobalMessage.instance.Alive()?.ShowRefusal(why, MESSAGE_TIME);
}
