namespace Grimwall;

/// <summary>
/// Spawns the local player and some target bots in the scene "TrainingYard", for trying out movement.
/// </summary>
public sealed class TrainingYard : Component
{
    private const float RESPAWN = 2;
    private const float HARM = 400;

    [FromTemplate]
    private List<Node> _targets = [];

    /// <summary>The camera that is shown while the player is dead.</summary>
    [FromTemplate]
    private Node _watcher;

    /// <summary>Outside the test range bots come back as in a battle.</summary>
    public static BattleModeType Mode = BattleModeType.Test;

    public static List<BotController> Bots { get; } = [];

    protected override void OnStart() => Begin().Forget();

    private async Task Begin()
    {
        if (DB.Weapons.AllItems.Count == 0)
        {
            if (!CommandLine.Current.NoBackend)
                LocalServices.Begin(new(Connection.CONFIG_SERVER_URL));
            await StraightToBattle.SignIn();
        }
        BattleController.CurrentMode = Mode;
        if (!Network.Client.InRoom)
        {
            Network.Client.OfflineMode = true;
            Network.Client.CreateRoom("", new RoomOptions { IsOpen = false, IsVisible = false });
            await Tasks.Until(() => Network.Client.InRoom, DestroyToken);
        }
        GlobalVariables.myTeam = 1;
        PropManager.SetPlayerProp(Network.Client.LocalPlayer, PhotonKeys.PLAYER_TEAM, 1);
        await Tasks.Until(() => RespawnFacade.IsExist, DestroyToken);
        PlayerCreator.CreatePlayer();
        short character = Equipments.Character.GetModel()?.Id ?? 1;
        Events.ChangeCharacterMine(character, Skin(SkinSlot.Head), Skin(SkinSlot.Body));
        Bots.Clear();
        foreach (Node target in _targets)
            Bots.Add(MakeBot(target));
        Log.Info("The yard is ready");

        short Skin(SkinSlot slot) => DB.CharacterSkins.GetEquippedOrDefaultSkin(character, slot)?.Id ?? 0;
    }

    public static BotController MakeBot(Node place, int team = 2, short character = 1)
    {
        var rule = new BotRule
        {
            HealthMod = 1,
            DamageMod = 1,
            PlayerLevel = 1,
        };
        var data = new BotData(rule, character, new(new(1), new(18), 0, null, 2, Slot.Primary), "Target", team);
        return Network
            .InstantiateRoomObject("Bot", place.Position, place.Rotation, Network.Client.LocalPlayer.ActorNumber, data)!
            .Get<BotController>()!;
    }

    protected override void OnEnable() => Events.OnMyDeath += ComeBack;

    protected override void OnDisable() => Events.OnMyDeath -= ComeBack;

    private void ComeBack()
    {
        Node player = GlobalVariables.myPlayer!;
        _watcher.Position = player.Position + Vector3.Transform(new(1.5f, 2.4f, -3.5f), player.Rotation);
        _watcher.LookAt(player.Position);
        _watcher.Active = true;
        After(
            RESPAWN,
            () =>
            {
                _watcher.Active = false;
                Events.Replay();
            }
        );
    }

    protected override void OnFrame()
    {
        if (Keys.Pressed(Key.K))
            HurtPlayer(HARM);
    }

    /// <summary>Damages the local player, with the first bot as the attacker.</summary>
    public static void HurtPlayer(float damage, GetterType part = GetterType.Common) =>
        GlobalVariables.MyPlayerController?.GetDamage(
            new(
                damage,
                DamageType.Common,
                GlobalVariables.myPlayer!.Position + Vector3.UnitY,
                part,
                Bots[0].VirtualPlayer.Id,
                1,
                0
            )
        );
}
