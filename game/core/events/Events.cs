namespace Grimwall;

/// The game's global events. Subscribers must unsubscribe when they are destroyed.
/// A handler that throws stops the later ones. Each handler gets its own copy of a <see cref="DamageInfo"/>.
public static class Events
{
    // ---- match and combat

    public static event SimpleEvents OnMatchStarted = delegate { };
    public static void MatchStarted() => OnMatchStarted();

    /// 3 real seconds after the best players are first shown; in the survival mode at once.
    public static event SimpleEvents OnMatchCompleted = delegate { };
    public static void MatchCompleted() => OnMatchCompleted();

    public static event BattleResultEvent OnMatchFinished = delegate { };
    public static void MatchCompleted(BattleResult result) => OnMatchFinished(result);

    public static event SimpleEvents OnAllMatchCompleted = delegate { };

    public static event Action OnMatchAbandoned = delegate { };
    public static void MatchAbandoned() => OnMatchAbandoned();

    /// Before the room is left and the menu loads.
    public static event SimpleEvents onQuitBattle = delegate { };
    public static void QuitBattle() => onQuitBattle();

    public static event OneBoolEvents OnUpdateWaitForPlayersStatus = delegate { };
    public static void UpdateWaitForPlayersStatus(bool active) => OnUpdateWaitForPlayersStatus(active);

    /// The local player killed somebody.
    public static event VirtualPlayerAndDamageInfoEvents OnMyKill = delegate { };
    public static void MyKill(VirtualPlayer target, DamageInfo damageInfo) => OnMyKill(target, damageInfo);

    /// The local player died. The killer is null when the hit names no dealer.
    public static event OneVirtualPlayerEvents OnMyPlayerKilled = delegate { };
    public static event SimpleEvents OnMyDeath = delegate { };
    public static void MyPlayerKilled(VirtualPlayer? killer)
    {
        OnMyPlayerKilled(killer);
        OnMyDeath();
    }

    /// A human's character died, on every client.
    public static event Action<PlayerController, DamageInfo> OnRealPlayerDeath = delegate { };
    public static void RealPlayerDied(PlayerController player, DamageInfo info) => OnRealPlayerDeath(player, info);

    /// First the dead bot, then its killer; on every client.
    public static event TwoVirtualPlayerEvents OnBotDeath = delegate { };
    public static void BotDie(VirtualPlayer bot, VirtualPlayer? killer) => OnBotDeath(bot, killer);

    /// A bot killed somebody; on the master client only.
    public static event Action<VirtualPlayer, DamageInfo> OnBotKill = delegate { };
    public static void BotKill(VirtualPlayer target, DamageInfo info) => OnBotKill(target, info);

    /// This client has just sent a hit to that victim.
    public static event Action<DamageInfo, VirtualPlayer> OnSendDamage = delegate { };
    public static void SendDamage(DamageInfo damage, VirtualPlayer virtualPlayer) => OnSendDamage(damage, virtualPlayer);

    public static event Action<VirtualPlayer> onPlayerScoreChange = delegate { };
    public static void PlayerScoreChanged(VirtualPlayer player) => onPlayerScoreChange(player);

    /// The local player is to respawn.
    public static event Action? OnReplay;
    public static void Replay() => OnReplay?.Invoke();

    /// Character, head skin and body skin of the local player for this battle.
    public static event Action<short, short, short> OnChangeCharacterMine = delegate { };
    public static void ChangeCharacterMine(short characterID, short headID, short bodyID) => OnChangeCharacterMine(characterID, headID, bodyID);

    public static event OneFloatEvents OnHealthChanged = delegate { };
    public static void HealthChanged(float value) => OnHealthChanged(value);

    // ---- the local player's weapon, moves and controls

    /// Rounds in the clip.
    public static event OneIntEvents OnCurrentAmmoChanged = delegate { };
    public static void CurrentAmmoChanged(int value) => OnCurrentAmmoChanged(value);

    /// Rounds in reserve.
    public static event OneIntEvents OnTotalAmmoChanged = delegate { };
    public static void TotalAmmoChanged(int value) => OnTotalAmmoChanged(value);

    public static event Action OnAmmoPickedUp = delegate { };
    public static void AmmoPickedUp() => OnAmmoPickedUp();

    public static event OneFloatEvents OnSecondaryStartPassiveReload = delegate { };
    public static void SecondaryStartPassiveReload(float reloadTime) => OnSecondaryStartPassiveReload(reloadTime);

    /// Aiming through the sight went on or off.
    public static event OneBoolEvents OnScopeChanged = delegate { };
    public static void ScopeChanged(bool value) => OnScopeChanged(value);

    public static event OneBoolEvents OnMeleeAvailabilityChanged = delegate { };
    public static void MeleeAvailabilityChanged(bool state) => OnMeleeAvailabilityChanged(state);

    /// An enemy stayed within reach long enough for a strike.
    public static event SimpleEvents onMeleeTriggeredByTime = delegate { };
    public static void TriggerMeleeByTime() => onMeleeTriggeredByTime();

    /// The hands' animation reached its hit mark.
    public static event SimpleEvents OnMeleeHit = delegate { };
    public static void MeleeHit() => OnMeleeHit();

    /// The hands' animation reached its throw mark.
    public static event SimpleEvents OnGrenadeThrow = delegate { };
    public static void GrenadeThrow() => OnGrenadeThrow();

    /// The throw is over.
    public static event OneBoolEvents OnGrenadeThrowAlpha = delegate { };
    public static void GrenadeThrowAlpha(bool state) => OnGrenadeThrowAlpha(state);

    public static Action onThrowGrenade = delegate { };
    public static void GrenadeThrowed() => onThrowGrenade();

    /// Carries the number of grenades left, and whether one was just thrown.
    public static event Action<int, bool> onGrenadesAmountChange = delegate { };
    public static void OnGrenadesAmountChange(int value, bool throwing) => onGrenadesAmountChange(value, throwing);

    /// The hands' animation reached its ultimate mark.
    public static event SimpleEvents onUltimateAnimationEvent = delegate { };
    public static void OnUltimateAnimationEvent() => onUltimateAnimationEvent();

    public static event Action<MoveState> OnPlayerMoveStateChange = delegate { };
    public static void PlayerMoveStateChange(MoveState moveState) => OnPlayerMoveStateChange(moveState);

    /// Off while the pause window is shown.
    public static event OneBoolEvents OnPlayerControlsChanged = delegate { };
    public static void EnablePlayerControls(bool enable) => OnPlayerControlsChanged(enable);

    /// Control options were applied.
    public static event SimpleEvents OnChangeControl = delegate { };
    public static void ChangeControl() => OnChangeControl();

    // ---- room, players and bots: the player is null when his record can't be found

    public static event Action<VirtualPlayer?> OnPlayerConnected = delegate { };
    public static void RealPlayerConnected(VirtualPlayer? player) => OnPlayerConnected(player);

    public static event Action<VirtualPlayer?> OnPlayerDisconnected = delegate { };
    public static void RealPlayerDisconnected(VirtualPlayer? player) => OnPlayerDisconnected(player);

    /// Another player's character stands in this client's battle.
    public static event Action<VirtualPlayer> OnPlayerEnteredToBattle = delegate { };
    public static void PlayerEnteredToBattle(VirtualPlayer player) => OnPlayerEnteredToBattle(player);

    public static event Action<RoomPlayer> OnPhotonPlayerConnected = delegate { };
    public static void PhotonPlayerConnected(RoomPlayer player) => OnPhotonPlayerConnected(player);

    public static event Action<RoomPlayer> OnPhotonPlayerDisconnected = delegate { };
    public static void PhotonPlayerDisconnected(RoomPlayer player) => OnPhotonPlayerDisconnected(player);

    /// The member, then the table of its changed properties.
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

    /// The window that is on top now, if any.
    public static event Action<WindowBase?> OnWindowActive = delegate { };
    public static void WindowActive(WindowBase? window) => OnWindowActive(window);

    public static event SimpleEvents OnChangeLanguage = delegate { };
    public static void ChangeLanguage() => OnChangeLanguage();

    public static event Action<int> OnChangeEffectsQuality = delegate { };
    public static void ChangeEffectsQuality(int quality) => OnChangeEffectsQuality(quality);

    public static event OneStringEvents OnPurchaseStart = delegate { };
    public static void PurchaseStart(string id) => OnPurchaseStart(id);

    /// A purchase ended, successfully or not.
    public static event OneStringEvents OnPurchaseEnd = delegate { };
    public static void PurchaseEnd(string id) => OnPurchaseEnd(id);

    /// Something that the player owns changed.
    public static event OneGuidEvens OnShopSlotUpdated = delegate { };
    public static void ShopSlotUpdate(short? itemID) { if (itemID is { } id) OnShopSlotUpdated(id); }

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
