namespace Grimwall;

/// <summary>Puts the local player into the battle.</summary>
[Dormant("Only its static members are used.")]
public sealed class PlayerCreator : Component
{
    public const string PLAYER_PREFAB = "Player";

    public static event Action OnPlayerCreated = delegate { };

    public static void CreatePlayer()
    {
        if (GlobalVariables.myPlayerExists)
            return;
        AnalyticsManager.LogFirstMatches("BattleSceneOpen", ("DayNumber", UserData.GetDaysAfterProfileCreated()));
        Node point = RespawnFacade.GetRespawn(GlobalVariables.myTeam);
        ZQDebug.Log($"Creating player using \"{PLAYER_PREFAB}\" prefab", LogContext.Battle);
        Node player = Network.Instantiate(PLAYER_PREFAB, point.LocalPosition, point.LocalRotation);
        GlobalVariables.MyPlayerController = player.Get<PlayerController>();
        GlobalVariables.myPlayer = player;
        GlobalVariables.myPlayerExists = true;
        CrossPlatformMoveController.instance?.Init();
        Network.Client.Dispatch = true; // what others did while the map loaded
        OnPlayerCreated();
    }
}
