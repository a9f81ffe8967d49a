/*
 * Shows the ranked players of the running battle and keeps the ranking current while the window is
 * visible. ShowWithParameters makes the window visible, which subscribes it to the battle events,
 * and then fills the board. Each later event goes through Refresh, which delays and merges the
 * refills. Hiding or destroying the window unsubscribes it. The buttons lead to the options or,
 * after a question, out of the battle.
 */
namespace Grimwall;

/// <summary>The in-battle menu with the scoreboard, settings and exit. The match goes on meanwhile.</summary>
public sealed class PauseWindow : WindowBaseWithParameters<PauseParameters>
{
    private const float UPDATE_DELAY = 0.3f;

    private static readonly PauseWindowPlayerScoreComparer _scoreComparer = new();
    private static readonly PauseWindowPlayerKillsComparer _killsComparer = new();
    /// <summary>
    /// Reused by each fill, which clears it first; its order is the order of the rows.
    /// </summary>
    private readonly List<VirtualPlayer> _ranked = [];

    [FromTemplate]
    private Label _battle;

    [FromTemplate]
    private Label _roomDebugInfo;

    [FromTemplate]
    private PanelTemplates<VirtualPlayer> _panelTemplates;
    /// <summary>
    /// True while the event handlers are attached, so that they are added and removed in pairs.
    /// </summary>
    private bool _isSubscribed;
    /// <summary>
    /// True while a delayed refill is pending.
    /// </summary>
    private bool _isDelayExist;

    public override WindowType Type => WindowType.Pause;

    public override void ShowWithParameters(PauseParameters scores)
    {
        base.ShowWithParameters(scores);
        FillScoreboard();
        // Without a map the key is just "Title", since joining null to a string adds nothing.
        string map = Texts.Get(BattleController.currentMap?.Name + "Title");
        string mode = LoadingScene.GetLocalizedModeTitle(BattleController.CurrentMode);
        _battle.Text = $"{map}  ·  {mode}";
        ShowDebugLine();
        AnalyticsManager.LogFirstMatches("BattleMenuOpen");
    }

    private void ShowDebugLine()
    {
        _roomDebugInfo.Node.Active = GameSettings.Settings.isDebug;
        if (GameSettings.Settings.isDebug)
            _roomDebugInfo.Text =
                $"Mode: {BattleController.CurrentMode}; Room level: {PropManager.GetRoomProp<byte>(PhotonKeys.ROOM_LEVEL)}; MaxPlayers {Network.Client.Room?.MaxPlayers}";
    }

    /// <summary>
    /// Ranks the players by insertion sort. With players who have left, the comparison is not transitive, and a library
    /// sort may throw on it.
    /// </summary>
    private void FillScoreboard()
    {
        // Team modes rank by score, the others by kills.
        IComparer<VirtualPlayer> order = BattleController.TeamMode ? _scoreComparer : _killsComparer;
        _ranked.Clear();
        foreach (VirtualPlayer player in Players.CurrentPlayers)
        {
            if (player.PlayerController is InsanityBot)
                continue; // a wave has no names, and more heads than the board has rows
            int place = 0;
            // Steps past everyone the player doesn't precede, equals included, so ties keep the
            // order of CurrentPlayers. With A and B ranked, a player who compares above 0 to A and
            // below 0 to B stops at place 1, between them.
            while (place < _ranked.Count && order.Compare(player, _ranked[place]) >= 0)
                place++;
            _ranked.Insert(place, player);
        }
        _panelTemplates.SetItems(_ranked);
    }

    /// <summary>Closes the window with the key that opens it.</summary>
    protected override void OnFrame()
    {
        // The check for the active window keeps the key from closing this one while another, such
        // as the options, is in front.
        if (KeyMap.Pressed(Command.Scores) && WindowsController.ActiveWindow == this)
            BackBehaviour();
    }

    // ---- while it is seen

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // The battle runs on behind the menu, so the player's controls are off exactly as long as
        // it is visible.
        Events.EnablePlayerControls(!visible);
        if (visible)
            Subscribe();
        else
            Unsubscribe();
    }

    /// <summary>
    /// A window destroyed while visible would otherwise leave its handlers attached to the events.
    /// </summary>
    protected override void OnDestroy() => Unsubscribe();

    private void Subscribe()
    {
        // SetVisible(true) may come twice in a row; a second round of += would run each handler
        // twice per event.
        if (_isSubscribed)
            return;
        _isSubscribed = true;
        Events.OnPlayerEnteredToBattle += Refresh;
        Events.OnPlayerDisconnected += Refresh;
        Events.OnMyKill += OnKill;
        Events.OnBotKill += OnKill;
        Events.OnBotDeath += OnBotDeath;
        Events.OnPlayerPropertiesChange += OnProperties;
        Events.OnMatchCompleted += BackBehaviour;
    }

    private void Unsubscribe()
    {
        if (!_isSubscribed)
            return;
        _isSubscribed = false;
        Events.OnPlayerEnteredToBattle -= Refresh;
        Events.OnPlayerDisconnected -= Refresh;
        Events.OnMyKill -= OnKill;
        Events.OnBotKill -= OnKill;
        Events.OnBotDeath -= OnBotDeath;
        Events.OnPlayerPropertiesChange -= OnProperties;
        Events.OnMatchCompleted -= BackBehaviour;
    }

    /// <summary>
    /// This and the next two only adapt the event signatures to Refresh, which doesn't use the
    /// player it gets.
    /// </summary>
    private void OnKill(VirtualPlayer victim, DamageInfo damage) => Refresh(victim);

    private void OnBotDeath(VirtualPlayer bot, VirtualPlayer? killer) => Refresh(bot);

    private void OnProperties(object[] playerAndProps) => Refresh(null);

    /// <summary>Refills the scoreboard after a short delay, so that a burst of events refills it once.</summary>
    private void Refresh(VirtualPlayer? player)
    {
        // Dropping the event loses nothing, because the pending refill reads the players afresh.
        // Of events at 0, 0.1 and 0.2, the first starts the delay and the refill at 0.3 covers all
        // three.
        if (_isDelayExist)
            return;
        // The flag is set only if a delay was really started; on null it stays false, and the next
        // event tries again.
        _isDelayExist =
            CoroutineContainer.DelayRealtimeAction(
                UPDATE_DELAY,
                () =>
                {
                    _isDelayExist = false;
                    FillScoreboard();
                },
                this
            )
                is not null;
    }

    // ---- buttons

    public void OpenSettings() =>
        WindowsController.Show(WindowType.Options, new ParametersOptions(CategoryOptions.Common));

    public void ExitBattle()
    {
        // False in the test mode, after the end of the match and also without a controller, as the
        // pattern doesn't match null. The message is then empty, and WindowQuestion hides its
        // label.
        bool losesReward =
            BattleController.CurrentMode != BattleModeType.Test && BattleController.Controller is { IsFinished: false };
        WindowQuestion.ShowQuestion(losesReward ? Texts.Get("0841") : "", Texts.Get("0781"), LeaveBattle);
    }

    private static void LeaveBattle()
    {
        BattleController.LastBattleAbandoned = true;
        AnalyticsManager.LeaveBattle();
        BattleController.QuitBattle();
    }
}

/// <summary>
/// Compares by score and passes on who has left, so that the shared comparison can take it into
/// account. Neither argument may be null.
/// </summary>
public sealed class PauseWindowPlayerScoreComparer : IComparer<VirtualPlayer>
{
    public int Compare(VirtualPlayer? x, VirtualPlayer? y) =>
        Players.ComparePlayersByParameter(x!.score, y!.score, x.isLeave, y.isLeave);
}

public sealed class PauseWindowPlayerKillsComparer : IComparer<VirtualPlayer>
{
    public int Compare(VirtualPlayer? x, VirtualPlayer? y) =>
        Players.ComparePlayersByParameter(x!.kills, y!.kills, x.isLeave, y.isLeave);
}
