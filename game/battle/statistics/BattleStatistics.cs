/*
 * Turns battle events into entries for the server, score and medals for kills, and calls to the
 * analytics. Begin subscribes to the events and waits for the main player; OnFrame advances the
 * clocks while the countdown is active and calls Send once the cooldown has passed. Kills, deaths
 * and match results are written to the last entry of _tempList, which Send merges by character and
 * then replaces. Streaks are kept apart from the entries, in one ActivityStat for each player id,
 * and decide the medals together with the damage data.
 */
namespace Grimwall;

/// <summary>
/// Collects a battle's statistics for the server and checks every kill for medals. One for each battle.
/// </summary>
public sealed class BattleStatistics : Component
{
    private const float SEND_COOLDOWN = 20;

    /// <summary>
    /// Keyed by VirtualPlayer.Id and filled on demand by GetActivity; bots get their records here
    /// too.
    /// </summary>
    private readonly Dictionary<int, ActivityStat> _localPlayersActivity = [];
    private readonly WeaponBattleInfoHandler _weaponInfo = new();
    /// <summary>
    /// In order of selection, and the last entry is the one being written to. A character selected
    /// twice has two entries until GetRequestList merges them.
    /// </summary>
    private List<StatEntry> _tempList = [];
    private VirtualPlayer? _myVirtualPlayer;

    /// <summary>
    /// Seconds since the last report to the server, since that to the analytics, and since the battle began.
    /// </summary>
    private float _timePassed;
    private float _battleActivityTime;
    private float _playTime;

    // totals of the whole battle; the entries are emptied whenever they are sent
    private int _myKills;
    private int _myDeaths;
    /// <summary>
    /// Null until the first selection; StartCountdown refuses to start while it is.
    /// </summary>
    private short? _currentCharacter;
    private bool _countdownActive;

    public ActivityStat MyActivity => GetActivity(_myVirtualPlayer ??= VirtualPlayer.GetMyVirtualPlayer()!);

    protected override void OnStart() => StartRoutine(Begin());

    /// <summary>
    /// The listeners are added before the first wait, so that a character selected in the meantime
    /// is not missed.
    /// </summary>
    private IEnumerator Begin()
    {
        AddListeners();
        yield return Yielders.WaitMainPlayer;
        _myVirtualPlayer = VirtualPlayer.GetMyVirtualPlayer()!;
        GetActivity(_myVirtualPlayer);
        GlobalVariables.MyPlayerController!.CharacterEvents.onWeaponChange += _weaponInfo.ChangeWeapon;
        // the match counts a kill before it is judged: the first of the room is then the first, and its killer
        // publishes the right number
        while (BattleController.Controller is not { IsListening: true })
            yield return null;
        Events.OnMyKill += OnMyKill;
        Events.OnBotKill += BotKill;
    }

    public void AddListeners()
    {
        Events.OnMatchStarted += OnMatchStarted;
        Events.OnMatchCompleted += StopCountdown;
        Events.OnMatchFinished += AddBattleResult;
        StatisticEvents.OnCharacterSelect += SetCharacter;
        StatisticEvents.OnDeath += OnMyDeath;
        StatisticEvents.OnBotDeath += BotDeath;
        StatisticEvents.OnItemUse += OnItemUse;
        Events.onQuitBattle += OnQuitBattle;
        MyBattleStatistics.AddListeners();
        MyBattleStatistics.Clear();
    }

    /// <summary>
    /// Removing a handler that is not attached does nothing in C#, so this also works if Begin has
    /// not yet reached the kill events, or if OnQuitBattle has already removed itself.
    /// </summary>
    public void RemoveListeners()
    {
        Events.OnMatchStarted -= OnMatchStarted;
        Events.OnMatchCompleted -= StopCountdown;
        Events.OnMatchFinished -= AddBattleResult;
        StatisticEvents.OnCharacterSelect -= SetCharacter;
        Events.OnMyKill -= OnMyKill;
        Events.OnBotKill -= BotKill;
        StatisticEvents.OnDeath -= OnMyDeath;
        StatisticEvents.OnBotDeath -= BotDeath;
        StatisticEvents.OnItemUse -= OnItemUse;
        Events.onQuitBattle -= OnQuitBattle;
        MyBattleStatistics.RemoveListeners();
    }

    protected override void OnDisable() => RemoveListeners();

    private ActivityStat GetActivity(VirtualPlayer player)
    {
        if (!_localPlayersActivity.ContainsKey(player.Id))
            AddPlayerActivity(player);
        return _localPlayersActivity[player.Id];
    }

    /// <summary>
    /// Dictionary.Add throws if the id is already present, so GetActivity checks for it first; a
    /// direct caller must do the same.
    /// </summary>
    public void AddPlayerActivity(VirtualPlayer player)
    {
        if (player.PlayerController.Alive() is { } body)
            body.CharacterEvents.onWeaponChange += OnWeaponChange;
        _localPlayersActivity.Add(player.Id, new());
    }

    // ---- the time of play

    public void OnMatchStarted()
    {
        MyBattleStatistics.Clear();
        // Has to come before AddEntry, which stores _timePassed as the entry's offset: the match's
        // first entry then starts at 0.
        ResetList();
        // a player who is created at once has selected his character before the match starts
        if (_currentCharacter is { } character)
            AddEntry(character);
        StartCountdown();
    }

    public void SetCharacter(short characterID)
    {
        Say($"Character {characterID} selected");
        _currentCharacter = characterID;
        AddEntry(characterID);
        if (!_countdownActive)
            StartCountdown();
    }

    /// <summary>
    /// Can be called again while running. The streaks are cleared only on a real start, so changing
    /// character in mid-match keeps them.
    /// </summary>
    public void StartCountdown()
    {
        Say("Starting countdown");
        if (_currentCharacter is null)
            Say("Canceled. Character is empty");
        else if (_countdownActive)
            Say("Already started");
        else
        {
            _countdownActive = true;
            ResetChains();
        }
    }

    private void ResetChains()
    {
        foreach (ActivityStat activity in _localPlayersActivity.Values)
            activity.ResetChains();
    }

    protected override void OnFrame()
    {
        if (!_countdownActive)
            return;
        // The three clocks differ in their reset: _playTime has none, _timePassed goes back to 0
        // in ResetList, and _battleActivityTime below, after its own report.
        _playTime += Clock.Delta;
        _timePassed += Clock.Delta;
        _battleActivityTime += Clock.Delta;
        if (_battleActivityTime >= SEND_COOLDOWN)
        {
            AnalyticsManager.LogBattlePlayerActivity(_playTime, MyActivity);
            _battleActivityTime = 0;
        }
        if (_timePassed >= SEND_COOLDOWN)
            Send();
    }

    public void StopCountdown()
    {
        ResetChains();
        Say("Stop countdown");
        // Send opens a fresh entry for the current character, so the list is emptied only
        // afterwards. The match result then gets an entry of its own, without kills that were
        // already reported.
        Send();
        _tempList = [];
        _countdownActive = false;
    }

    // ---- reports

    public void Send()
    {
        if (Offline.Settings.IsOffline)
            return;
        if (_tempList.Count == 0)
        {
            Say("No statistic to send");
            return;
        }
        StatEntry entry = GetCurrentEntry();
        // Time is counted from the entry's creation and cut to whole seconds: an entry made at
        // 12.6 and sent at 20.0 gets 7.
        entry.Request.SecondsPlayed = (int)(_timePassed - entry.CreationOffset);
        Say($"Sending {_tempList.Count} entries...");
        Say("Raw list: ");
        foreach (StatEntry sent in _tempList)
            Say($"Character: {sent.Request.CharacterId}");
        // The rows must be built before ResetList, because they are computed from both the entries
        // and _timePassed.
        BattlesApi.Statistics.UpdateStatistic(GetRequestList());
        ResetList();
        // Later kills and deaths need an entry for the same character, now with offset 0.
        if (_currentCharacter is { } character)
            AddEntry(character);
    }

    public void ResetList()
    {
        _tempList = [];
        _timePassed = 0;
        Say($"Reset temp list. It now have {_tempList.Count} entries...");
    }

    public void AddEntry(short characterID)
    {
        _tempList.Add(new(new() { CharacterId = characterID }, _timePassed));
        Say($"Add entry {_tempList.Count}. Passed: {_timePassed}. Character: {characterID}");
    }

    /// <summary>
    /// Never fails on an empty list: it adds an entry for the selected character, or for character
    /// 0 if none has been selected.
    /// </summary>
    public StatEntry GetCurrentEntry()
    {
        if (_tempList.Count == 0)
            AddEntry(_currentCharacter ?? 0);
        return _tempList[^1];
    }

    /// <summary>One row for each character.</summary>
    public List<UserCharacterStatistic> GetRequestList()
    {
        // Entries for characters 3, 5 and 3 with 2, 1 and 4 kills become two rows, 3 with 6 kills
        // and 5 with 1. The sums are written into the first entry's own request, so a second call
        // on the same list would add the later entries again; Send replaces the list right after.
        var rows = new List<UserCharacterStatistic>();
        foreach (StatEntry entry in _tempList)
        {
            UserCharacterStatistic next = entry.Request;
            if (next.SecondsPlayed == 0)
                next.SecondsPlayed = (int)(_timePassed - entry.CreationOffset);
            if (rows.Find(row => row.CharacterId == next.CharacterId) is not { } same)
            {
                rows.Add(next);
                continue;
            }
            same.SecondsPlayed += next.SecondsPlayed;
            same.Kills += next.Kills;
            same.Deaths += next.Deaths;
            same.MatchWins += next.MatchWins;
            same.MatchLoses += next.MatchLoses;
            same.MatchTotal += next.MatchTotal;
        }
        return rows;
    }

    /// <summary>Comes after the match's last report, so it is sent by itself.</summary>
    public void AddBattleResult(BattleResult result)
    {
        // A result that is neither Win nor Lose raises only MatchTotal.
        UserCharacterStatistic current = GetCurrentEntry().Request;
        if (result == BattleResult.Win)
            current.MatchWins++;
        if (result == BattleResult.Lose)
            current.MatchLoses++;
        current.MatchTotal++;
        Send();
        _tempList = [];
    }

    public void OnQuitBattle()
    {
        // Detaches itself first, so a repeated quit event does not send the weapon data twice.
        Events.onQuitBattle -= OnQuitBattle;
        _weaponInfo.SendToDB();
    }

    // ---- what happens

    public void OnMyKill(VirtualPlayer target, DamageInfo dInfo)
    {
        // Counted before Reward, because AddMedals there looks at the number of kills. The
        // analytics call after Reward likewise sees streaks that include this kill. DamageDealer
        // must be set here, while BotKill ignores a kill without one.
        MyBattleStatistics.UpdateOnKill(dInfo);
        GetCurrentEntry().Request.Kills++;
        AnalyticsManager.KillsMade(++_myKills);
        AnalyticsManager.KillPlayer(_myKills);
        Reward(dInfo.DamageDealer!, dInfo);
        AnalyticsManager.LogBattlePlayerActivity(_playTime, MyActivity);
        _weaponInfo.AddKill(dInfo);
    }

    public void BotKill(VirtualPlayer virtualPlayer, DamageInfo dInfo)
    {
        if (dInfo.DamageDealer is { } bot)
            Reward(bot, dInfo);
    }

    private void Reward(VirtualPlayer killer, DamageInfo dInfo)
    {
        ActivityStat activity = GetActivity(killer);
        // The streaks are updated first, so the medals are judged with this kill included.
        activity.UpdateOnKill();
        AddReward(killer, BattleActivity.GetMedalsForKill(dInfo, activity));
    }

    public void AddReward(VirtualPlayer player, List<Medal> medals)
    {
        // Only score and medals are held back here; Reward has already updated the streaks.
        if (BattleController.IsInsanity || !BattleController.IsBattleActive)
            return;
        // With 10 points for the kill and medals of 5 and 15, the score rises by 30. Without a
        // KillMedal the kill itself adds 0. Bots score in the same way, but only the local
        // player's medals are shown and stored.
        player.IncreaseScore((BattleActivity.KillMedal?.PointsCount ?? 0) + medals.Sum(medal => medal.PointsCount));
        Events.PlayerScoreChanged(player);
        if (!player.IsMyPlayer)
            return;
        InterfaceController.ShowMedal(medals.OrderBy(medal => medal.PointsCount));
        MyBattleStatistics.AddMedals(medals.Select(medal => medal.Type));
    }

    public void OnMyDeath()
    {
        // Done before the analytics call below, which therefore reports a killing streak of 0.
        MyActivity.UpdateOnDeath();
        GetCurrentEntry().Request.Deaths++;
        AnalyticsManager.DeathPlayer(++_myDeaths);
        AnalyticsManager.DeathsMade(_myDeaths);
        AnalyticsManager.LogBattlePlayerActivity(_playTime, MyActivity);
        _weaponInfo.AddDeath();
    }

    public void BotDeath(VirtualPlayer virtualPlayer) => GetActivity(virtualPlayer).UpdateOnDeath();

    public void OnWeaponChange(WeaponLogic weapon)
    {
        if (weapon.Player.Alive() is not { } owner)
            return;
        // The owner is looked up from the weapon, since this one handler serves each player that
        // has a record.
        ActivityStat activity = GetActivity(owner.VirtualPlayer);
        if (owner.WeaponController.IsNewWeaponDifferentFromOld(weapon))
            activity.UpdateOnWeaponSwitch();
    }

    public void OnItemUse(string itemName, ItemType itemType, int upgradeLevel)
    {
        if (itemType == ItemType.Grenade)
            MyActivity.grenades++;
        if (itemType == ItemType.MedKit)
            MyActivity.heals++;
        // Logged for each item used, also for types that raise neither counter.
        AnalyticsManager.LogBattlePlayerActivity(_playTime, MyActivity);
    }

    private static void Say(string line) => ZQDebug.Log(line, LogContext.BattleStat);
}
