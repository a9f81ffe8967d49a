using Tests.Data;

/// <summary>A fixture with the local player and two bots in the training yard, set up as in a battle.</summary>
public sealed class Yard : IDisposable
{
    private readonly int _errors;

    /// <summary>The room's server, where it isn't his alone.</summary>
    public readonly Hub? Hub;

    public Yard(BattleModeType mode = BattleModeType.Test, bool shared = false)
    {
        Tasks.Enter();
        Clock.Scale = 1;
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        Equipments.UpdateEquipment(
            new()
            {
                CharacterId = 1,
                ArmorId = 1,
                PrimaryWeaponId = 1,
                SecondaryWeaponId = 18,
                GrenadeId = 10,
                MedKitId = 2,
            }
        );
        NetworkTypes.Register();
        if (shared)
        {
            Hub = new(Records.RoomProperties.Room, Records.RoomProperties.Player, () => Clock.RealTime);
            Network.Client.Connect(Hub, "1");
            Wait.Until(() => Network.Client.State == RoomState.InLobby, 5);
            Network.Client.CreateRoom("yard", new RoomOptions { MaxPlayers = 4 });
            Wait.Until(() => Network.Client.InRoom, 5);
        }
        TrainingYard.Mode = mode;
        Scenes.Load("TrainingYard");
        if (
            !Loop.RunUntil(
                () =>
                    Scenes.Active == "TrainingYard"
                    && GlobalVariables.myPlayerExists
                    && TrainingYard.Bots.Count == 2
                    && Me.Inventory is not null,
                20
            )
        )
            throw new TimeoutException("nobody came");
        Loop.Run(0.1f);
        _errors = Log.Errors;
    }

    public void Dispose()
    {
        foreach (Node root in Node.Roots.ToArray())
            if (root.Get<PlayerController>() is not null || !root.Persistent)
                root.Destroy();
        Loop.Frame(0);
        Players.ClearLists();
        // as whoever enters a room does
        PropManager.SetPlayerProp(Network.Client.LocalPlayer, PhotonKeys.PLAYER_IS_DEAD, false);
        Network.Client.OfflineMode = false;
        Network.Client.Disconnect();
        BattleController.CurrentMode = BattleModeType.Undefined;
        GlobalVariables.myPlayerExists = false;
        GlobalVariables.myPlayer = null;
    }

    public PlayerController Me => GlobalVariables.MyPlayerController!;
    public BotController Bot => TrainingYard.Bots[0];
    public int Errors => Log.Errors - _errors;

    /// <summary>Puts him somewhere, looking that way.</summary>
    public void Stand(float x, float z, float yaw = 0, float y = 0.01f)
    {
        Me.Node.Position = new(x, y, z);
        Me.rigidBody!.Velocity = Vector3.Zero;
        CameraController.SetRotation(new(0, yaw, 0));
        Loop.Run(0.2f);
    }

    /// <summary>Holds keys for so long.</summary>
    public static void Hold(float seconds, params Key[] keys)
    {
        foreach (Key key in keys)
            Keys.Press(key);
        Loop.Run(seconds);
        foreach (Key key in keys)
            Keys.Release(key);
    }

    public static void Press(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
    }
}
