/*
 * Runs the survival loop: HandleBots schedules a wave when no enemy is left, NewWave has the pool
 * create bots and lays out weapons, and each bot's death lowers the count until HandleBots is due
 * again. The player's kills add points and return the bodies to the pool. Points, wave number and
 * enemies left are reactive values whose handlers, attached in Init, refresh the labels. When the
 * run ends, its totals go to the finish handler that SetModeResponse created.
 */
namespace Grimwall;

/// <summary>The survival mode: the player alone against endless waves of bots, until he dies for good.</summary>
public sealed class InsanityController : BaseBattleController
{
    public const int BOTS_TEAM = 1000;
    public const float HEALTH_COEFF = 0.6f;
    public const float HEALTH_BOSS_COEFF = 2;
    /// <summary>
    /// Opacity gained or lost per second, so a fade takes 1 / 2 = 0.5 seconds.
    /// </summary>
    private const float WAVE_LABEL_POPUP_SPEED_COEFF = 2;
    private const float WAVE_LABEL_POPUP_DURATION = 2;
    private const float DELAY_NEW_WAVE = 0.2f;
    private const int BOSS_POINTS_MULTIPLIER = 2;

    [FromTemplate]
    private Label _collectedPointsLabel;

    [FromTemplate]
    private Label _waveNumberLabel;

    [FromTemplate]
    private Label _waveNumberPopupLabel;

    [FromTemplate]
    private Label _enemiesLeftLabel;

    [FromTemplate]
    private Slider _enemiesLeftSlider;

    [FromTemplate]
    private Group _enemiesLeftGroup;

    [FromTemplate]
    private AudioClip _waveSound;
    private readonly ReactiveParameter<ObscuredInt> _collectedPoints = new(0);
    private readonly ReactiveParameter<ObscuredInt> _waveNumber = new(0);
    private readonly ReactiveParameter<ObscuredInt> _enemiesLeft = new(0);
    private InsanityBonuses _bonuses;
    private InsanityPoolBots _botsPool;
    private RespawnPointFinderInsanity? _respawnFinder;
    private Routine? _waveShowing;
    private Routine? _bonusesCreation;
    /// <summary>
    /// True from the moment a wave is scheduled until it starts, while the enemy count is still 0.
    /// </summary>
    private bool _isWaitNewWave;

    /// <summary>The player also counts as dead before his first spawn.</summary>
    private bool _hasDied;

    public override int MaxPlayers => 1;

    /// <summary>Who leaves while he lies dead has ended his run, and keeps its points.</summary>
    public override bool IsFinished => base.IsFinished || (_hasDied && myPlayerController is { IsDead: true });
    public bool IsCreationBotFinished => _botsPool.IsCreationBotFinished;
    public int CollectedPoints => _collectedPoints.Value;

    /// <summary>Counts from 1; 0 before the first wave.</summary>
    public int WaveNumber => _waveNumber.Value;
    public int EnemiesLeft => _enemiesLeft.Value;

    // ---- start

    public override void SetModeResponse(BattleMode row)
    {
        base.SetModeResponse(row);
        (_respawnPanel as InsanityRespawnPanel)?.Init(row.TimeForAds!.Value);
        finishHandler = new InsanityFinishHandler(row);
    }

    /// <summary>
    /// The handlers come before the first wave, which would otherwise leave the labels unchanged.
    /// </summary>
    public override void Init()
    {
        _collectedPoints.OnValueChange += (_, points) => UpdatePointsLabel(points);
        _waveNumber.OnValueChange += (_, number) => UpdateWaveLabel(number);
        _enemiesLeft.OnValueChange += (_, count) => UpdateEnemiesLeft(count);
        _bonuses = new();
        _botsPool = new();
        OnMapCoverManager.OnExist(_bonuses.Init);
        PropManager.SetRoomProp(PhotonKeys.ROOM_IS_INVISIBLE, true);
    }

    public override void SetBattleTarget() =>
        InterfaceController.Instance?.SetBattleTarget(Texts.Get(mode.TargetLocalizationKey));

    public void SetRespawnPointFinder(RespawnPointFinderInsanity finder) => _respawnFinder = finder;

    public override void AddListeners()
    {
        base.AddListeners();
        // Runs after each respawn, so a revival brings back the pistol start too. RemoveListeners
        // must mirror it.
        myPlayerController?.CharacterEvents.onRespawn += SelectOnlySecondaryWeapon;
    }

    public override void RemoveListeners()
    {
        base.RemoveListeners();
        myPlayerController?.CharacterEvents.onRespawn -= SelectOnlySecondaryWeapon;
    }

    /// <summary>Every life begins with the pistol; rifles have to be found.</summary>
    public void SelectOnlySecondaryWeapon()
    {
        Inventory inventory = myPlayerController!.Inventory!;
        // An empty rifle counts as none for the weapons on the map, so the first one he walks over
        // with a firearm in hand is taken at once.
        inventory.PrimaryLogic?.Ammo.SetTotal(0);
        StartRoutine(DrawSecondary(inventory));
    }

    /// <summary>The respawn is still changing weapons, and the inventory takes no order meanwhile.</summary>
    private static IEnumerator DrawSecondary(Inventory inventory)
    {
        while (inventory.EquipInProgress)
            yield return null;
        if (inventory.ActiveSlot != Slot.Secondary)
            inventory.Equip(Slot.Secondary, false, null);
    }

    public override void OpenPauseMenu()
    {
        if (WindowsController.IsWindowOpened(WindowType.Pause) || WindowsController.IsWindowOpened(WindowType.Question))
            return;
        WindowsController.Show(WindowType.Pause, new PauseParameters(CollectedPoints, 0));
    }

    // ---- waves

    public override void CheckForPlayers() => HandleBots();

    /// <summary>
    /// May be called repeatedly: it does nothing while enemies remain or a wave is already on its
    /// way. Otherwise it waits for the player, then for the short delay, and starts the wave.
    /// </summary>
    public override void HandleBots()
    {
        if (EnemiesLeft > 0 || _isWaitNewWave)
            return;
        _isWaitNewWave = true;
        CoroutineContainer.WaitMainPlayer(WaitNewWave, this);
    }

    public void WaitNewWave() => CoroutineContainer.DelayAction(DELAY_NEW_WAVE, NewWave, this);

    public void NewWave()
    {
        _isWaitNewWave = false;
        // Raised before the lookup, because GetCurrentWave searches by this number.
        _waveNumber.Value = WaveNumber + 1;
        InsanityWaveData wave = GetCurrentWave();
        _respawnFinder?.SortRespawnPoints();
        _botsPool.Create(wave);
        // The range is set before the count, whose handler moves the slider at once.
        _enemiesLeftSlider.MaxValue = wave.GetEnemiesCount();
        _enemiesLeft.Value = wave.GetEnemiesCount();
        // Laying out 15 weapons takes about 3 seconds (two pauses of 0.1 each). A wave cleared
        // sooner would otherwise leave two layouts running over the same list of ids.
        StopRoutine(_bonusesCreation);
        _bonusesCreation = StartRoutine(_bonuses.CreateNew(wave));
        ShowNewWaveLabel();
    }

    /// <summary>The catalog's last wave repeats for ever.</summary>
    public InsanityWaveData GetCurrentWave()
    {
        List<InsanityWaveData> waves = DB.InsanityWaveData.AllItems;
        // With 20 waves in the catalog, wave 25 gets the data of number 20, including its health
        // bonus, while the label still shows 25. The catalog must not be empty.
        return waves.Find(wave => wave.Num == WaveNumber) ?? waves[^1];
    }

    public override void OnBotDeath(VirtualPlayer bot, VirtualPlayer? killer)
    {
        base.OnBotDeath(bot, killer);
        // Counts down whoever the killer was; the last death makes HandleBots schedule the next
        // wave.
        _enemiesLeft.Value = EnemiesLeft - 1;
        HandleBots();
    }

    // ---- points

    public override void OnPointsChange() { }

    public override void OnMyPlayerKill(VirtualPlayer target, DamageInfo dInfo)
    {
        base.OnMyPlayerKill(target, dInfo);
        AddPoints(target, dInfo);
    }

    /// <summary>
    /// Also hands the body to the pool for reuse, so it must run just once per kill; a second call
    /// would queue the same body twice.
    /// </summary>
    public void AddPoints(VirtualPlayer victim, DamageInfo damage)
    {
        if (victim.PlayerController is not InsanityBot body)
            return; // only enemies give points
        bool isBoss = body is InsanityBotBoss;
        // If a head shot is worth 30 points, one on a legend gives 30 * 2 = 60.
        int points = GetBasePoints(damage) * (isBoss ? BOSS_POINTS_MULTIPLIER : 1);
        _collectedPoints.Value = CollectedPoints + points;
        myVirtualPlayer.IncreaseScore(points);
        Events.PlayerScoreChanged(myVirtualPlayer);
        _botsPool.OnBotDead(body, isBoss);
    }

    /// <summary>
    /// The order decides: a melee blow to the head pays as a head hit, since that case is tested
    /// first. The mode's three point values must be set.
    /// </summary>
    private int GetBasePoints(DamageInfo damage) =>
        damage switch
        {
            { GetterType: GetterType.Head } => mode.PointsHead!.Value,
            { DamageType: DamageType.Melee } => mode.PointsMelee!.Value,
            _ => mode.PointsCommon!.Value,
        };

    // ---- the display

    private void UpdatePointsLabel(int points) => _collectedPointsLabel.Text = points.ToString();

    private void UpdateWaveLabel(int number) => _waveNumberLabel.Text = number.ToString();

    private void UpdateEnemiesLeft(int count)
    {
        _enemiesLeftSlider.Value = count;
        _enemiesLeftLabel.Text = count.ToString();
    }

    public void ShowNewWaveLabel()
    {
        _waveNumberPopupLabel.Text = $"{Texts.Get("0604")} {WaveNumber}";
        // A popup still showing is stopped, or two routines would fight over the same opacity.
        StopRoutine(_waveShowing);
        _waveShowing = StartRoutine(ShowWaveNumber());
        if (WaveNumber > 1) // the first is announced by the start of the match
            InterfaceSoundController.Instance?.PlaySound(_waveSound, 1);
    }

    /// <summary>
    /// Fades in for 0.5 seconds, holds for 2 and fades out for 0.5, about 3 in all.
    /// </summary>
    public IEnumerator ShowWaveNumber()
    {
        for (float alpha = 0; alpha < 1; alpha += WAVE_LABEL_POPUP_SPEED_COEFF * Clock.Delta)
        {
            SetPopupAlpha(alpha);
            yield return null;
        }
        // The loop ends without drawing full opacity, so the end value is set here, as is 0 after
        // the fade-out.
        SetPopupAlpha(1);
        yield return Yielders.WaitForSeconds(WAVE_LABEL_POPUP_DURATION);
        for (float alpha = 1; alpha > 0; alpha -= WAVE_LABEL_POPUP_SPEED_COEFF * Clock.Delta)
        {
            SetPopupAlpha(alpha);
            yield return null;
        }
        SetPopupAlpha(0);
    }

    private void SetPopupAlpha(float alpha)
    {
        _waveNumberPopupLabel.Alpha = alpha;
        // The enemy counter gives way to the popup: at popup opacity 0.3 it stands at 0.7, and it
        // is back in full when the popup is gone.
        _enemiesLeftGroup.Alpha = 1 - alpha;
    }

    // ---- end

    public override void OnMyPlayerDeath(VirtualPlayer? killer)
    {
        // Set before the base call, so that code it runs already sees the flag that IsFinished
        // reads.
        _hasDied = true;
        base.OnMyPlayerDeath(killer);
    }

    /// <summary>Nobody is ranked: the run goes straight to its result, before a view of the map.</summary>
    public override void ShowMostValuablePersons()
    {
        Events.MatchCompleted();
        WindowsController.CloseAll();
        ObserveCamera.Instance?.BecomeStatic();
        ObserveCamera.Instance?.Show();
        HandleMatchComplete();
    }

    public override ComplexBattleResult GetMatchResult()
    {
        // The finish handler's ShowReward reads its score from this statistic, so it has to be
        // handed over before the reward is shown. The cast relies on SetModeResponse having run.
        var statistic = new InsanityStatistic(CollectedPoints, _botsPool.DefeatedBots, _botsPool.DefeatedLegendBots);
        ((InsanityFinishHandler)finishHandler).SetFinalStatistic(statistic);
        return base.GetMatchResult();
    }
}
