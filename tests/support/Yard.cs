using Tests.Data;

/// <summary>A fixture with the local player and two bots in the training yard, set up as in a battle.</summary>
public sealed class Yard : IDisposable
{
    private readonly int _errors;

    /// <summary>The room's server, where it isn't his alone.</summary>
    public readonly Hub? Hub;

    /// <summary>The stock is how many grenades and how many medkits he owns.</summary>
    public Yard(
        BattleModeType mode = BattleModeType.Test,
        bool shared = false,
        string character = "Recruit",
        short grenade = 10,
        short medkit = 2,
        int stock = 0
    )
    {
        Tasks.Enter();
        Clock.Scale = 1;
        GameData.Fill(new() { Level = 3, TotalBattlesCount = 2 });
        Equipments.UpdateEquipment(
            new()
            {
                CharacterId = DB.Characters.GetItemByName(character)!.Id,
                ArmorId = 1,
                PrimaryWeaponId = 1,
                SecondaryWeaponId = 18,
                GrenadeId = grenade,
                MedKitId = medkit,
            }
        );
        ClearStock();
        DB.Grenades.UserItems.Add(new() { ConsumableId = grenade, Count = stock });
        DB.MedKits.UserItems.Add(new() { ConsumableId = medkit, Count = stock });
        NetworkTypes.Register(Network.Client);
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
        // the test range gives consumables for free; its standing targets stay
        if (stock > 0 && mode == BattleModeType.Test)
            BattleController.CurrentMode = BattleModeType.TeamClassic;
        _errors = Log.Errors;
    }

    private static void ClearStock()
    {
        DB.Grenades.UserItems.Clear();
        DB.MedKits.UserItems.Clear();
    }

    public void Dispose()
    {
        ClearStock();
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

    /// <summary>Adds the battle's HUD, without a match, and puts his ability on its button.</summary>
    public UltaView ShowHud()
    {
        Node hud = PrefabLoader
            .GetHUD()!
            .Instantiate(
                null,
                node =>
                {
                    node.Get<InterfaceController>()!.Enabled = false;
                    node.Find("Controls")!.Active = false; // the yard has its own
                }
            );
        InterfaceController.Instance!.ActivatePanelPlayer(true);
        Me.ultimate.CharacterChanged(Me.CharacterModel!.Id, 0, 0);
        Loop.Run(2.2f); // until he can be hurt
        return hud.Get<UltaView>()!;
    }

    /// <summary>Skips what is left of his ability's cooldown.</summary>
    public void Charge()
    {
        if (InterfaceController.Instance!.UltaView.CurrentState != UltaView.State.Cooldown)
            return;
        Me.ultimate.UltimateScenario.Cooldowner.Cooldown.Minus(1000);
        Loop.Run(0.06f);
    }

    public void Die() =>
        Me.GetDamage(
            new(1e6f, DamageType.Common, Me.Node.Position, GetterType.Common, Me.VirtualPlayer.Id, 1, 0, true)
        );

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
