namespace Grimwall;

/// <summary>
/// The game's global events. Subscribers must unsubscribe when they are destroyed. A handler that throws stops the
/// later ones. Each handler gets its own copy of a <see cref="DamageInfo"/>.
/// </summary>
public static class Events
{
    // ---- match and combat

    public static event SimpleEvents OnMatchStarted = delegate { };

    public static void MatchStarted() => OnMatchStarted();

    /// <summary>The match is over, and its result appears on the screen.</summary>
    public static event BattleResultEvent OnResultShown = delegate { };

    public static void ResultShown(BattleResult result) => OnResultShown(result);

    /// <summary>3 real seconds after the best players are first shown; in the survival mode at once.</summary>
    public static event SimpleEvents OnMatchCompleted = delegate { };

    public static void MatchCompleted() => OnMatchCompleted();

    public static event BattleResultEvent OnMatchFinished = delegate { };

    public static void MatchCompleted(BattleResult result) => OnMatchFinished(result);

    public static event SimpleEvents OnAllMatchCompleted = delegate { };

    public static event Action OnMatchAbandoned = delegate { };

    public static void MatchAbandoned() => OnMatchAbandoned();

    /// <summary>Before the room is left and the menu loads.</summary>
    public static event SimpleEvents onQuitBattle = delegate { };

    public static void QuitBattle() => onQuitBattle();

    public static event OneBoolEvents OnUpdateWaitForPlayersStatus = delegate { };

    public static void UpdateWaitForPlayersStatus(bool active) => OnUpdateWaitForPlayersStatus(active);

    /// <summary>The local player killed somebody.</summary>
    public static event VirtualPlayerAndDamageInfoEvents OnMyKill = delegate { };

    public static void MyKill(VirtualPlayer target, DamageInfo damageInfo) => OnMyKill(target, damageInfo);

    /// <summary>The local player died. The killer is null when the hit names no dealer.</summary>
    public static event OneVirtualPlayerEvents OnMyPlayerKilled = delegate { };
    public static event SimpleEvents OnMyDeath = delegate { };

    public static void MyPlayerKilled(VirtualPlayer? killer)
    {
        OnMyPlayerKilled(killer);
        OnMyDeath();
    }

    /// <summary>A human's character died, on every client.</summary>
    public static event Action<PlayerController, DamageInfo> OnRealPlayerDeath = delegate { };

    public static void RealPlayerDied(PlayerController player, DamageInfo info) => OnRealPlayerDeath(player, info);

    /// <summary>First the dead bot, then its killer; on every client.</summary>
    public static event TwoVirtualPlayerEvents OnBotDeath = delegate { };

    public static void BotDie(VirtualPlayer bot, VirtualPlayer? killer) => OnBotDeath(bot, killer);

    /// <summary>A bot killed somebody; on the master client only.</summary>
    public static event Action<VirtualPlayer, DamageInfo> OnBotKill = delegate { };

    public static void BotKill(VirtualPlayer target, DamageInfo info) => OnBotKill(target, info);

    /// <summary>This client has just sent a hit to that victim.</summary>
    public static event Action<DamageInfo, VirtualPlayer> OnSendDamage = delegate { };

    public static void SendDamage(DamageInfo damage, VirtualPlayer virtualPlayer) =>
        OnSendDamage(damage, virtualPlayer);

    /// <summary>The local player has fired a round. Its damage is sent later in the frame.</summary>
    public static event Action<WeaponLogic> OnMyShot = delegate { };

    public static void MyShot(WeaponLogic weapon) => OnMyShot(weapon);

    public static event Action<VirtualPlayer> onPlayerScoreChange = delegate { };

    public static void PlayerScoreChanged(VirtualPlayer player) => onPlayerScoreChange(player);

    /// <summary>The local player is to respawn.</summary>
    public static event Action? OnReplay;

    public static void Replay() => OnReplay?.Invoke();

    /// <summary>Character, head skin and body skin of the local player for this battle.</summary>
    public static event Action<short, short, short> OnChangeCharacterMine = delegate { };

    public static void ChangeCharacterMine(short characterID, short headID, short bodyID) =>
        OnChangeCharacterMine(characterID, headID, bodyID);

    public static event OneFloatEvents OnHealthChanged = delegate { };

    public static void HealthChanged(float value) => OnHealthChanged(value);

    // ---- the local player's weapon, moves and controls

    /// <summary>Rounds in the clip.</summary>
    public static event OneIntEvents OnCurrentAmmoChanged = delegate { };

    public static void CurrentAmmoChanged(int value) => OnCurrentAmmoChanged(value);

    /// <summary>Rounds in reserve.</summary>
    public static event OneIntEvents OnTotalAmmoChanged = delegate { };

    public static void TotalAmmoChanged(int value) => OnTotalAmmoChanged(value);

    public static event Action OnAmmoPickedUp = delegate { };

    public static void AmmoPickedUp() => OnAmmoPickedUp();

    public static event OneFloatEvents OnSecondaryStartPassiveReload = delegate { };

    public static void SecondaryStartPassiveReload(float reloadTime) => OnSecondaryStartPassiveReload(reloadTime);

    /// <summary>Aiming through the sight went on or off.</summary>
    public static event OneBoolEvents OnScopeChanged = delegate { };

    public static void ScopeChanged(bool value) => OnScopeChanged(value);

    public static event OneBoolEvents OnMeleeAvailabilityChanged = delegate { };

    public static void MeleeAvailabilityChanged(bool state) => OnMeleeAvailabilityChanged(state);

    /// <summary>An enemy stayed within reach long enough for a strike.</summary>
    public static event SimpleEvents onMeleeTriggeredByTime = delegate { };

    public static void TriggerMeleeByTime() => onMeleeTriggeredByTime();

    /// <summary>The hands' animation reached its hit mark.</summary>
    public static event SimpleEvents OnMeleeHit = delegate { };

    public static void MeleeHit() => OnMeleeHit();

    /// <summary>The hands' animation reached its throw mark.</summary>
    public static event SimpleEvents OnGrenadeThrow = delegate { };

    public static void GrenadeThrow() => OnGrenadeThrow();

    /// <summary>The throw is over.</summary>
    public static event OneBoolEvents OnGrenadeThrowAlpha = delegate { };

    public static void GrenadeThrowAlpha(bool state) => OnGrenadeThrowAlpha(state);

    public static Action onThrowGrenade = delegate { };

    public static void GrenadeThrowed() => onThrowGrenade();

    /// <summary>Carries the number of grenades left, and whether one was just thrown.</summary>
    public static event Action<int, bool> onGrenadesAmountChange = delegate { };

    public static void OnGrenadesAmountChange(int value, bool throwing) => onGrenadesAmountChange(value, throwing);

    /// <summary>The hands' animation reached its ultimate mark.</summary>
    public static event SimpleEvents onUltimateAnimationEvent = delegate { };

    public static void OnUltimateAnimationEvent() => onUltimateAnimationEvent();

    public static event Action<MoveState> OnPlayerMoveStateChange = delegate { };

    public static void PlayerMoveStateChange(MoveState moveState) => OnPlayerMoveStateChange(moveState);

    /// <summary>Off while the pause window is shown.</summary>
    public static event OneBoolEvents OnPlayerControlsChanged = delegate { };

    public static void EnablePlayerControls(bool enable) => OnPlayerControlsChanged(enable);

    /// <summary>Control options were applied.</summary>
    public static event SimpleEvents OnChangeControl = delegate { };

    public static void ChangeControl() => OnChangeControl();

    // ---- room, players and bots: the player is null when his record can't be found

    public static event Action<VirtualPlayer?> OnPlayerConnected = delegate { };

    public static void RealPlayerConnected(VirtualPlayer? player) => OnPlayerConnected(player);

    public static event Action<VirtualPlayer?> OnPlayerDisconnected = delegate { };

    public static void RealPlayerDisconnected(VirtualPlayer? player) => OnPlayerDisconnected(player);

    /// <summary>Another player's character stands in this client's battle.</summary>
    public static event Action<VirtualPlayer> OnPlayerEnteredToBattle = delegate { };

    public static void PlayerEnteredToBattle(VirtualPlayer player) => OnPlayerEnteredToBattle(player);

    public static event Action<RoomPlayer> OnPhotonPlayerConnected = delegate { };

    public static void PhotonPlayerConnected(RoomPlayer player) => OnPhotonPlayerConnected(player);

    public static event Action<RoomPlayer> OnPhotonPlayerDisconnected = delegate { };

    public static void PhotonPlayerDisconnected(RoomPlayer player) => OnPhotonPlayerDisconnected(player);

    /// <summary>The member, then the table of its changed properties.</summary>
    public static event Action<object[]> OnPlayerPropertiesChange = delegate { };

    public static void PlayerPropertiesChange(object[] props) => OnPlayerPropertiesChange(props);

    public static event SimpleEvents OnCustomRoomPropertiesChanged = delegate { };

    public static void CustomRoomPropertiesChange() => OnCustomRoomPropertiesChanged();

    public static event Action<RoomPlayer> OnMasterClientSwitched = delegate { };

    public static void MasterClientSwitched(RoomPlayer newMasterClient) => OnMasterClientSwitched(newMasterClient);

    public static event Action<VirtualPlayer?> OnBotConnect = delegate { };

    public static void OnBotConnected(VirtualPlayer? obj) => OnBotConnect(obj);

    public static event Action<VirtualPlayer?> OnBotDisconnect = delegate { };

    public static void OnBotDisconnected(VirtualPlayer? obj) => OnBotDisconnect(obj);

    public static event Action OnRoomLock = delegate { };

    public static void RoomLock() => OnRoomLock();

    public static Action onNextPlayer = delegate { };

    // ---- menus, shop, profile and adverts

    public static event OneWindowEvent OnWindowOpen = delegate { };

    public static void WindowOpen(WindowBase window) => OnWindowOpen(window);

    public static event OneWindowEvent OnWindowClose = delegate { };

    public static void WindowClose(WindowBase window) => OnWindowClose(window);

    /// <summary>The window that is on top now, if any.</summary>
    public static event Action<WindowBase?> OnWindowActive = delegate { };

    public static void WindowActive(WindowBase? window) => OnWindowActive(window);

    public static event SimpleEvents OnChangeLanguage = delegate { };

    public static void ChangeLanguage() => OnChangeLanguage();

    public static event Action<int> OnChangeEffectsQuality = delegate { };

    public static void ChangeEffectsQuality(int quality) => OnChangeEffectsQuality(quality);

    public static event OneStringEvents OnPurchaseStart = delegate { };

    public static void PurchaseStart(string id) => OnPurchaseStart(id);

    /// <summary>A purchase ended, successfully or not.</summary>
    public static event OneStringEvents OnPurchaseEnd = delegate { };

    public static void PurchaseEnd(string id) => OnPurchaseEnd(id);

    /// <summary>Something that the player owns changed.</summary>
    public static event OneGuidEvens OnShopSlotUpdated = delegate { };

    public static void ShopSlotUpdate(short? itemID)
    {
        if (itemID is { } id)
            OnShopSlotUpdated(id);
    }

    public static event SimpleEvents OnCurrentCharacterChange = delegate { };

    public static void CurrentCharacterChange() => OnCurrentCharacterChange();

    public static Action OnArmorUpgraded = delegate { };
    public static Action<short> onCharacterPurchased = delegate { };

    public static event SimpleEvents OnOffersChange = delegate { };

    public static void OffersChange() => OnOffersChange();

    public static OneRequestTypeEvent OnRequestStarted = delegate { };

    public static void RequestStarted(RequestButtonType requestButtonType) => OnRequestStarted(requestButtonType);

    public static OneRequestTypeEvent OnRequestFinished = delegate { };

    public static void RequestFinished(RequestButtonType requestButtonType) => OnRequestFinished(requestButtonType);

    public static OneAdTypeEvent OnAdPreloaded = delegate { };

    public static void AdPreloaded(AdType adType) => OnAdPreloaded(adType);

    public static event OnePriceEvents OnCurrencyChange = delegate { };

    public static void ChangeCurrencyEvent(Price price) => OnCurrencyChange(price);

    public static event SimpleEvents OnConfigLoaded = delegate { };
    public static event OneBoolEvents OnCharacterIconsLoaded = delegate { };

    public static event SimpleEvents OnSocialServicesConnected = delegate { };

    public static void SocialServicesConnect() => OnSocialServicesConnected();

    public static event OneStringEvents OnItemSelect = delegate { };

    public static void ItemSelect(string itemName) => OnItemSelect(itemName);
}
