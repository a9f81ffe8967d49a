/*
 * Drives a match from the local player's spawn to the report of its result. OnStart waits for that
 * player, then Listen subscribes the handlers to the shared events, and OnDestroy takes them off
 * again. StartBattle sets IsActive, without which the kill handlers count nothing; counts and
 * scores reach the other clients as room and player properties. FinishBattle clears IsActive, sets
 * IsFinished, keeps a first result and starts the closing sequence, which ends in
 * HandleMatchComplete. SetModeResponse has to come before all of this, because it provides the
 * player whose kills are counted.
 */
namespace Grimwall;

/// <summary>
/// Runs one match on this client: counts kills and deaths, fills the room with bots, respawns, ends it.
/// </summary>
public abstract class BaseBattleController : Component
{
    private const float SecondsToCompletion = 3;

    /// <summary>The respawn countdown. If it is null, the dead don't respawn.</summary>
    [FromTemplate]
    protected RespawnPanel? _respawnPanel;

    [FromTemplate]
    protected Node? _battlePanel;

    /// <summary>
    /// Both the end of the closing sequence and quitting lead to HandleMatchComplete; this lets
    /// only the first through.
    /// </summary>
    private bool _isReported;

    public bool IsActive { get; set; }
    /// <summary>
    /// Not simply the opposite of IsActive: both are false before StartBattle and after an
    /// abandoned match.
    /// </summary>
    public virtual bool IsFinished { get; private set; }

    /// <summary>True once the controller has subscribed to the room's events.</summary>
    public bool IsListening { get; private set; }
    public Action? onTimerStarted;
    protected FinishHandler finishHandler = new();
    protected BattleMode mode;
    protected VirtualPlayer myVirtualPlayer;
    protected PlayerController? myPlayerController;

    public Slot DefaultWeaponSlot => Slot.Primary;

    /// <summary>How many fight: as many as the mode wants, but no more than the map has room for.</summary>
    public virtual int MaxPlayers =>
        Math.Min(BattleController.BattleMode?.MaxPlayers ?? 0, BattleController.currentMap?.MaxPlayers ?? int.MaxValue);

    /// <summary>Whether the mode has something to click right now, so that the mouse must not turn the view.</summary>
    public virtual bool NeedsMouse => false;

    public abstract void Init();
    public abstract void OpenPauseMenu();
    /// <summary>
    /// Called at the start and whenever the room's properties change. DM also calls it when a
    /// player's kill count changes.
    /// </summary>
    public abstract void OnPointsChange();
    /// <summary>
    /// Brings the number of bots in line with MaxPlayers. In DM, 8 wanted with 5 present and 1
    /// already requested add 2, while a surplus of 2 removes 2.
    /// </summary>
    public abstract void HandleBots();
    public abstract void SetBattleTarget();

    /// <summary>
    /// The kill handlers and GetMatchResult use myVirtualPlayer without a null check, so they rely
    /// on this call.
    /// </summary>
    public virtual void SetModeResponse(BattleMode row)
    {
        mode = row;
        myVirtualPlayer = VirtualPlayer.GetMyVirtualPlayer()!;
    }

    // ---- start

    protected override void OnStart()
    {
        // If the player already exists, his creation event has passed, so waiting for it could
        // leave the controller deaf.
        if (GlobalVariables.myPlayerExists)
            Listen();
        else
            PlayerCreator.OnPlayerCreated += Listen;
    }

    protected override void OnDestroy()
    {
        // Covers a controller destroyed before the player spawned. RemoveListeners may then run
        // without AddListeners, which is harmless, as removing an absent handler does nothing.
        PlayerCreator.OnPlayerCreated -= Listen;
        RemoveListeners();
    }

    /// <summary>
    /// Subscribes in the frame in which the player spawns, because the room's backlog arrives in the next.
    /// </summary>
    private void Listen()
    {
        // Makes this a one-time step. A second creation event would otherwise subscribe every
        // handler again, and one kill would count twice.
        PlayerCreator.OnPlayerCreated -= Listen;
        myPlayerController = GlobalVariables.MyPlayerController;
        AddListeners();
        IsListening = true;
    }

    /// <summary>
    /// Keep it in step with RemoveListeners: a handler added only here would still be called after
    /// the controller is destroyed. An override should call the base method, or the match stops
    /// counting.
    /// </summary>
    public virtual void AddListeners()
    {
        Events.OnPlayerEnteredToBattle += OnRealPlayerConnected;
        Events.OnPlayerDisconnected += OnRealPlayerDisconnected;
        Events.OnBotDisconnect += OnBotDisconnected;
        Events.OnPlayerPropertiesChange += OnPlayerUpdate;
        Events.OnMyKill += OnMyPlayerKill;
        Events.OnBotKill += OnBotKill;
        Events.OnBotDeath += OnBotDeath;
        Events.OnMyPlayerKilled += OnMyPlayerDeath;
        Events.OnMatchAbandoned += OnMatchAbandoned;
        Events.OnMasterClientSwitched += CheckBots;
        Events.OnCustomRoomPropertiesChanged += OnPointsChange;
        Events.OnSendDamage += OnDamageDealt;
        Events.onPlayerScoreChange += OnPlayerScoreChange;
    }

    public virtual void RemoveListeners()
    {
        Events.OnPlayerEnteredToBattle -= OnRealPlayerConnected;
        Events.OnPlayerDisconnected -= OnRealPlayerDisconnected;
        Events.OnBotDisconnect -= OnBotDisconnected;
        Events.OnPlayerPropertiesChange -= OnPlayerUpdate;
        Events.OnMyKill -= OnMyPlayerKill;
        Events.OnBotKill -= OnBotKill;
        Events.OnBotDeath -= OnBotDeath;
        Events.OnMyPlayerKilled -= OnMyPlayerDeath;
        Events.OnMatchAbandoned -= OnMatchAbandoned;
        Events.OnMasterClientSwitched -= CheckBots;
        Events.OnCustomRoomPropertiesChanged -= OnPointsChange;
        Events.OnSendDamage -= OnDamageDealt;
        Events.onPlayerScoreChange -= OnPlayerScoreChange;
    }

    public virtual void StartBattle()
    {
        ZQDebug.Log("Starting battle...", LogContext.Battle);
        // From here on kills count and WaitForName keeps polling; clearing the flag ends both.
        IsActive = true;
        CheckForPlayers();
        OnPointsChange();
        ResetPlayerStats(Network.Client.LocalPlayer);
        SetBattleTarget();
        RespawnFacade.OnExist(PlayerCreator.CreatePlayer);
        CoroutineContainer.WaitMainPlayer(SelectCharacter, this);
        Events.MatchStarted();
    }

    /// <summary>
    /// Zeroes only the published properties; the counters in VirtualPlayer are not touched here.
    /// </summary>
    public void ResetPlayerStats(RoomPlayer player) =>
        PropManager.SetPlayerProps(
            player,
            new()
            {
                [PhotonKeys.PLAYER_KILLS] = 0,
                [PhotonKeys.PLAYER_DEATHS] = 0,
                [PhotonKeys.PLAYER_SCORE] = 0,
            }
        );

    public void SelectCharacter()
    {
        short character = Equipments.Character.GetModel()!.Id;
        StatisticEvents.CharacterSelect(character);
        Events.ChangeCharacterMine(character, Skin(SkinSlot.Head), Skin(SkinSlot.Body));

        // An id of 0 stands for a slot in which no skin was found.
        short Skin(SkinSlot slot) => DB.CharacterSkins.GetEquippedOrDefaultSkin(character, slot)?.Id ?? 0;
    }

    // ---- who comes and goes

    /// <summary>The master keeps the room full until the match is over.</summary>
    public virtual void CheckForPlayers()
    {
        if (Network.Client.IsMaster && !IsFinished)
            HandleBots();
    }

    public void CheckBots(RoomPlayer master)
    {
        if (!IsFinished)
            HandleBots();
    }

    /// <summary>
    /// A player may enter before his name is known. OnRealPlayerConnectedAction therefore runs
    /// either at once or later from WaitForName, but in both cases with the name filled in.
    /// </summary>
    public virtual void OnRealPlayerConnected(VirtualPlayer player)
    {
        if (string.IsNullOrEmpty(player.nickname))
            StartRoutine(WaitForName(player));
        else
            OnRealPlayerConnectedAction(player);
    }

    public virtual void OnRealPlayerConnectedAction(VirtualPlayer player) { }

    /// <summary>
    /// Looks once a second for the member's name, then copies name and team and runs the connection
    /// hook. It gives up without the hook when the player is no longer found in the room or the
    /// match stops being active.
    /// </summary>
    public IEnumerator WaitForName(VirtualPlayer player)
    {
        ZQDebug.Log($"Waiting for name. Player ID: {player.Id}", LogContext.Battle);
        for (int seconds = 1; IsActive; seconds++)
        {
            if (VirtualPlayer.GetPhotonPlayer(player) is not { } member)
                yield break;
            if (member.Name != "")
            {
                ZQDebug.Log($"Obtaining name. Player ID: {member.ActorNumber}, Name {member.Name}", LogContext.Battle);
                player.nickname = member.Name;
                player.team = PropManager.GetPlayerProp<int>(member, PhotonKeys.PLAYER_TEAM);
                OnRealPlayerConnectedAction(player);
                yield break;
            }
            ZQDebug.Log($"WaitForName... {seconds} seconds passed", LogContext.Battle);
            yield return Yielders.WaitForSeconds(1);
        }
        ZQDebug.Log($"Name still not obtained for player {player.Id}", LogContext.Battle);
    }

    public virtual void OnRealPlayerDisconnected(VirtualPlayer? player) => Leave(player);

    public void OnBotDisconnected(VirtualPlayer? bot) => Leave(bot);

    /// <summary>Who was there at the final whistle stays in the ranking when he goes.</summary>
    private void Leave(VirtualPlayer? player)
    {
        if (player is null)
            return;
        if (!IsFinished)
            player.isLeave = true;
        Players.RemovePlayer(player);
    }

    public virtual void OnPlayerUpdate(object[] playerAndProps)
    {
        // The first item must be the room member. Other payloads are ignored, and so are members
        // who are not in the list of players.
        if (playerAndProps is [RoomPlayer member, ..])
            Players.GetPlayer(member.ActorNumber)?.UpdateOnPhotonPlayerPropertiesChanged(playerAndProps);
    }

    // ---- kills, deaths, scores

    public virtual void OnMyPlayerKill(VirtualPlayer target, DamageInfo dInfo)
    {
        if (!IsActive)
            return;
        myVirtualPlayer.kills++;
        // The Revenge medal reads the last victim and the kill time when this player is killed
        // himself. OnPlayerScoreChange publishes both.
        myVirtualPlayer.lastVictimId = target.Id;
        myVirtualPlayer.lastKillTimeTicks = Network.Ticks;
        // FirstBlood reads this total, so each kill must be added by one client only: the killer's
        // own here, the master for a bot in OnBotKill.
        Network.Client.AddToRoomProperty(PhotonKeys.KILL_COUNT, 1);
        ReticleController.Instance?.Kill(dInfo);
    }

    /// <summary>On the master only.</summary>
    public virtual void OnBotKill(VirtualPlayer target, DamageInfo dInfo)
    {
        // A death without a dealer is nobody's kill and leaves the room's total alone.
        if (!IsActive || dInfo.DamageDealer is not { } killer)
            return;
        killer.kills++;
        Network.Client.AddToRoomProperty(PhotonKeys.KILL_COUNT, 1);
    }

    public virtual void OnBotDeath(VirtualPlayer bot, VirtualPlayer? killer)
    {
        bot.deaths++;
        bot.oneLifeScore = 0;
        StatisticEvents.BotDeath(bot);
    }

    /// <summary>
    /// Counts up from the published deaths, not from myVirtualPlayer.deaths: with 4 published it
    /// writes 5. The score of one life returns to 0, which is what the Saboteur medal compares with
    /// its threshold.
    /// </summary>
    public virtual void OnMyPlayerDeath(VirtualPlayer? killer)
    {
        RoomPlayer me = Network.Client.LocalPlayer;
        PropManager.SetPlayerProps(
            me,
            new()
            {
                [PhotonKeys.PLAYER_DEATHS] = PropManager.GetPlayerProp<int>(me, PhotonKeys.PLAYER_DEATHS) + 1,
                [PhotonKeys.PLAYER_ONE_LIFE_SCORE] = 0,
            }
        );
        StartRespawn(killer);
    }

    public void StartRespawn(VirtualPlayer? killer)
    {
        if (_respawnPanel.IsAlive())
            _respawnPanel.StartRespawn(killer, true);
        else
            Log.Error("BaseBattleController StartRespawn respawnPanel is null");
    }

    /// <summary>Publishes a player's score. Each client does so for its own player.</summary>
    public void OnPlayerScoreChange(VirtualPlayer player)
    {
        if (player.PlayerType == PlayerType.Bot)
            BattlePoolBots.OnScoreChanged(player);
        if (!player.IsMyPlayer)
            return;
        // Deaths are left out because OnMyPlayerDeath publishes them.
        PropManager.SetPlayerProps(
            Network.Client.LocalPlayer,
            new()
            {
                [PhotonKeys.PLAYER_KILLS] = (int)player.kills,
                [PhotonKeys.PLAYER_SCORE] = (int)player.score,
                [PhotonKeys.PLAYER_ONE_LIFE_SCORE] = (int)player.oneLifeScore,
                [PhotonKeys.LAST_VICTIM_ID] = player.lastVictimId,
                [PhotonKeys.LAST_KILL_TIME_TICKS] = player.lastKillTimeTicks,
            }
        );
    }

    public void OnDamageDealt(DamageInfo damage, VirtualPlayer victim)
    {
        if (damage.DamageDealer is not { } dealer)
            return;
        if (dealer.PlayerType == PlayerType.Bot)
            BattlePoolBots.OnDamageDealt(dealer, victim);
        if (!dealer.IsMyPlayer)
            return;
        // In team mode the Savior medal reads these two when this dealer is killed. His killer
        // earns it if the last hit was on someone else and no more than 20,000,000 ticks ago.
        dealer.lastDamageDealtTimeTicks = Network.Ticks;
        dealer.lastDamagedId = victim.Id;
        PropManager.SetPlayerProps(
            Network.Client.LocalPlayer,
            new()
            {
                [PhotonKeys.LAST_DAMAGE_DEALT_TIME_TICKS] = dealer.lastDamageDealtTimeTicks,
                [PhotonKeys.LAST_DAMAGED_ID] = dealer.lastDamagedId,
            }
        );
    }

    // ---- end

    public void OnMatchAbandoned() => IsActive = false;

    /// <summary>Ends the match early, because the target score was reached.</summary>
    public virtual void ForceCompleteMatch()
    {
        // Repeated score updates can ask for the end again; once FinishBattle has cleared
        // IsActive, they do nothing.
        if (!IsActive)
            return;
        ZQDebug.Log("Force complete match...", LogContext.Battle);
        BattleController.FinishBattle();
    }

    public void FinishBattle()
    {
        // Takes the finished match out of the public room list, unless it is already hidden or
        // there is no room.
        if (Network.Client.Room is { IsVisible: true })
            Network.Client.SetRoomVisible(false);
        IsActive = false;
        // Also ends any WaitForName still polling. It comes before the closing sequence, so it
        // can't stop anything started there.
        StopAllRoutines();
        if (_battlePanel.IsAlive())
            _battlePanel.Active = false;
        _respawnPanel.Alive()?.CancelRespawn();
        // From here on no bots are added, leaving players are not marked as having left, and
        // quitting reports the result.
        IsFinished = true;
        // Keeps the result as known now, before the closing sequence can be interrupted;
        // HandleMatchComplete takes a newer one later.
        FinishHandler.Keep(GetMatchResult());
        ShowMostValuablePersons();
    }

    /// <summary>
    /// Two things run side by side. After three seconds of real time MatchCompleted is raised and
    /// the windows close, while the fader runs its own course and calls HandleMatchComplete when
    /// done.
    /// </summary>
    public virtual void ShowMostValuablePersons()
    {
        CoroutineContainer.DelayRealtimeAction(
            SecondsToCompletion,
            () =>
            {
                Events.MatchCompleted();
                WindowsController.CloseAll(); // options and questions would lie over the result
            },
            this // who leaves meanwhile may stand in the next battle by then
        );
        FinishBattleFader.Fade(GetMatchResult().Result, HandleMatchComplete);
    }

    protected override void OnQuit() => ReportIfFinished();

    /// <summary>Who leaves during the end-of-match sequence is paid all the same.</summary>
    public void ReportIfFinished()
    {
        if (IsFinished)
            HandleMatchComplete();
    }

    /// <summary>Reports the result to the server, once, when the end-of-match sequence is over or is left.</summary>
    public void HandleMatchComplete()
    {
        if (_isReported)
            return;
        // Set before the work, so that a call arriving while the reward is being shown returns at
        // once.
        _isReported = true;
        ComplexBattleResult result = GetMatchResult(); // the last scores have arrived after the end
        finishHandler.ShowReward(result);
        AnalyticsManager.FinishBattle(BattleController.currentMap?.Name ?? "", BattleController.CurrentMode, result);
        Events.MatchCompleted(result.Result);
    }

    /// <summary>
    /// Reads the live counters, so two calls may differ. The result is None and a missing map gives
    /// id 0; a mode that knows its winner has to override this.
    /// </summary>
    public virtual ComplexBattleResult GetMatchResult() =>
        new()
        {
            Result = BattleResult.None,
            MapId = BattleController.currentMap?.Id ?? 0,
            Medals = MyBattleStatistics.Medals,
            WeaponStatistics = MyBattleStatistics.Weapon,
            GrenadeStatistics = MyBattleStatistics.Grenade,
            PickUpWeaponCount = MyBattleStatistics.WeaponPickUpCount,
            Kills = myVirtualPlayer.kills,
        };
}
