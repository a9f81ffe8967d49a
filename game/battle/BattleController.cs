namespace Grimwall;

/// <summary>Static access to the battle that this client is playing: its mode, map and controller.</summary>
public static class BattleController
{
    /// <summary>True on the way from a battle to the menu.</summary>
    public static bool IsLeaving { get; private set; }

    /// <summary>The running match; null once its scene is gone.</summary>
    public static BaseBattleController? Controller
    {
        get => field.Alive();
        private set;
    }

    /// <summary>Set before the map loads, like the map.</summary>
    public static BattleModeType CurrentMode;
    public static BattleMap? currentMap;
    public static BattleMode? BattleMode { get; internal set; }
    public static bool TeamMode { get; internal set; }
    public static float LeaderSpeedModifier { get; private set; } = 1;

    /// <summary>The player left before the end.</summary>
    public static bool LastBattleAbandoned;
    public static bool LastBattleFinished;

    static BattleController() => Scenes.ActiveChanged += _ => IsLeaving = false;

    public static bool ModeWithLeader => CurrentMode == BattleModeType.KingOfHill;
    public static bool IsInsanity => CurrentMode == BattleModeType.Insanity;

    /// <summary>True when no mode was chosen, so any mode will do.</summary>
    public static bool IsDefaultMode => CurrentMode == BattleModeType.Undefined;
    public static bool IsBattleActive => Controller is { IsActive: true };

    /// <summary>Binds the scene's match and starts it.</summary>
    public static void SetupControllers(BaseBattleController controller)
    {
        ZQDebug.Log($"Setup controller {controller.GetType().Name}", LogContext.Battle);
        Controller = controller;
        LeaderSpeedModifier = 1;
        BattleMode = null;
        TeamMode = false;
        if (CurrentMode != BattleModeType.Test)
        {
            if (!DB.BattleModes.TryGetItem((short)CurrentMode, out BattleMode? mode))
            {
                Log.Error($"BattleController Error with mode {CurrentMode}");
                QuitBattle();
                return;
            }
            BattleMode = mode;
            controller.SetModeResponse(mode);
            TeamMode = mode.IsCommandMode;
        }
        Players.GetPlayer(Network.Client.LocalPlayer.ActorNumber);
        controller.Init();
        controller.onTimerStarted = () => BattlesApi.Battles.StartBattle(PhotonController.Instance.CurrentBattleID);
        StartBattle();
    }

    public static void StartBattle()
    {
        ZQDebug.Log("Battle controller. Starting battle...", LogContext.Battle);
        Players.ClearGonePlayers();
        BattlePoolBots.ForgetRequests();
        LastBattleAbandoned = false;
        LastBattleFinished = false;
        if (CurrentMode != BattleModeType.Test)
            DisconnectAFK.IsDisabled = false; // since the last battle was left
        AFKKik.IsDisabled = false;
        Controller!.Node.Active = true;
        Controller.StartBattle();
    }

    public static void FinishBattle()
    {
        LastBattleFinished = true;
        Controller?.FinishBattle();
        AnalyticsManager.BattleLeaveTimer("End");
        AnalyticsManager.FirstMatchTime();
    }

    /// <summary>Back to the main menu. Once on the way there, further calls do nothing.</summary>
    public static void QuitBattle()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        Controller?.ReportIfFinished();
        LoadingMenu.ShowMainMenu();
        Events.QuitBattle();
        Players.ClearLists();
        RespawnFacade.ForgetCallers();
        PhotonController.Instance.RememberAbandonedRoom();
        PhotonController.Instance.DisconnectFromPhoton();
        // the scene lasts until the menu is read; nothing may begin in it without a room
        GlobalVariables.myPlayerExists = false;
        Controller?.Node.Active = false;
        Statistics.UpdateStatistic();
        SceneLoader.LoadScene("MainMenu");
    }
}
