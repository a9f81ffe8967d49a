/*
 * On the player's death, StartRespawn either opens the panel with a countdown or ends the run at
 * once. From the panel, a countdown that runs out or a click on giving up leads to OnTimerOver,
 * which fades out and finishes the battle; a watched advert leads to RespawnPlayer. The success
 * flag decides between the two when the advert's callbacks arrive close together.
 */
namespace Grimwall;

/// <summary>The death screen of the survival mode: offers a revival for an advert, or ends the run.</summary>
public sealed class InsanityRespawnPanel : RespawnPanel
{
    private const int REVIVALS_MAX = 2;
    private const float REVIVAL_DELAY = 1;

    /// <summary>Seconds in which an advert that was closed may still report that it was watched.</summary>
    private const float SUCCESS_PATIENCE = 2;

    private int _timeForAdsClick;
    private int _revivals_counter;
    private bool _isAdsSuccess;

    /// <summary>
    /// Asked anew at each death: at most two offers in a run, and only online with an advert ready.
    /// </summary>
    private bool CanOfferRevival =>
        _revivals_counter < REVIVALS_MAX
        && !Offline.Settings.IsOffline
        && AdvertisingViewer.Instance.AdTypeAvailable(AdType.Rewarded);

    public void Init(int time)
    {
        _timeForAdsClick = time;
        _revivals_counter = 0;
        _isAdsSuccess = false;
    }

    protected override void OnStart() { }

    protected override void OnDestroy() { }

    protected override void SetPlayerInfo(VirtualPlayer? player) { }

    public override void StartRespawn(VirtualPlayer? killer, bool needRespawn)
    {
        if (!BattleController.IsBattleActive)
            return;
        _isAdsSuccess = false;
        FollowPlayer(VirtualPlayer.GetMyVirtualPlayer()!);
        if (!CanOfferRevival)
        {
            OnTimerOver();
            return;
        }
        // The offer itself is counted, whether or not an advert is watched.
        _revivals_counter++;
        _canvas.Enabled = true;
        StartRoutine(RespawnTimer(_timeForAdsClick));
    }

    protected override void OnTimerOver()
    {
        // An end that comes late must not finish a run that the advert has already saved.
        if (_isAdsSuccess)
            return;
        HidePanel();
        FinishBattleFader.Fade(BattleResult.None, BattleController.FinishBattle);
    }

    public void OnGiveUpClick()
    {
        // A disabled canvas means that the choice is already made, so further clicks are ignored.
        if (!_canvas.Enabled)
            return;
        StopAllRoutines();
        OnTimerOver();
    }

    // ---- the advert

    public void OnAdsButtonClick()
    {
        if (!_canvas.Enabled)
            return;
        CancelRespawn();
        HoldGuards(true);
        AdvertisingViewer.Instance.ShowWithoutRules(
            AdType.Rewarded,
            OnSuccess,
            DelayedCheckAdsSuccess,
            AdsCallPlace.INSANITY_RESPAWN_PANEL
        );
    }

    /// <summary>Who watches an advert is neither idle nor gone.</summary>
    private static void HoldGuards(bool held)
    {
        DisconnectAFK.IsDisabled = held;
        AFKKik.IsDisabled = held;
    }

    public void OnSuccess()
    {
        if (!this.IsAlive())
            return;
        _isAdsSuccess = true;
        // Stops the countdown, which could otherwise end the run before the delayed revival.
        StopAllRoutines();
        CoroutineContainer.DelayAction(REVIVAL_DELAY, RespawnPlayer, this);
    }

    /// <summary>
    /// Closing may be reported before success. If success follows 1.5 seconds later, OnAdsClose at
    /// 2 seconds finds the flag set and ends nothing, and the player revives at 2.5.
    /// </summary>
    public void DelayedCheckAdsSuccess()
    {
        if (this.IsAlive() && !_isAdsSuccess)
            CoroutineContainer.DelayAction(SUCCESS_PATIENCE, OnAdsClose, this);
    }

    public void OnAdsClose()
    {
        // The idle checks resume on both ways out, here and in RespawnPlayer.
        HoldGuards(false);
        OnTimerOver();
    }

    public void RespawnPlayer()
    {
        HoldGuards(false);
        HidePanel();
        Events.Replay();
    }
}
