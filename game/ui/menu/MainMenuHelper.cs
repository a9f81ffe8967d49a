namespace Grimwall;

/// <summary>
/// The menu's entry sequence: its background work, then the windows that pop up over the lobby, one after the other.
/// </summary>
public sealed class MainMenuHelper : Component
{
    private const float TOAST_TIME = 4;
    private const float PAUSE_BEFORE_MESSAGES = 0.5f;

    public static WindowRewardParameters? lastBattleReward;

    /// <summary>True until a sequence of this launch has run to its end.</summary>
    private static bool _appOpen = true;

    protected override void OnStart() => StartRoutine(Enter());

    private IEnumerator Enter()
    {
        // a full window becomes active only after its fade; until then the lobby just seems free
        var lobby = new WaitUntil(() => WindowsController.IsActiveLobbyWindow && !WindowsController.IsChanging);
        if (Offline.Settings.IsOffline)
        {
            EnterOffline();
            yield break;
        }
        DB.Weapons.CheckItemsForErrors();
        StepAssetBundles.LoadOtherBundles().Forget();

        // Not built yet: the analytics event of the first start.

        // Not built yet: the contracts window after a battle that finished a quest.

        // Not built yet: the interstitial after an abandoned battle or for a banned account.

        // Not built yet: the prompt to connect the game services.

        ProgressContracts.LoadData();
        yield return Yielders.WaitForSeconds(PAUSE_BEFORE_MESSAGES);

        // Not built yet: the server's messages.

        yield return lobby;
        // Not built yet: the windows tied to the number of battles.

        yield return lobby;
        // Not built yet: the prompt to rate the game.

        if (_appOpen)
        {
            yield return lobby;
            // Not built yet: the offerwall invitation.
        }
        _appOpen = false;
    }

    private static void EnterOffline()
    {
        if (BattleController.IsInsanity)
            GlobalMessage.instance.Alive()?.ShowMessage(Texts.Get("Offline/OflineReward"), TOAST_TIME);
        if (Connection.IsExist)
            OfflineConnection.TryConnection();
    }
}
