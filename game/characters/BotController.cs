namespace CharacterPrefabSystem;

/// <summary>The root component of a bot's character. It is a room object, controlled by the master.</summary>
public class BotController : PlayerController, IRoomListener
{
    public BotAim botAim;
    public BotLogicController logicController;
    public NavAgent agent;
    public MeleeTrigger MeleeTrigger;
    public BotData? Data { get; protected set; }

    /// <summary>An enemy stands within reach of its knife.</summary>
    public bool meleeTriggered;
    private CharacterBot? _characterBot;

    public override BodyModeType BodyMode => BodyModeType.FullBody;
    protected override ArmorLevel WornArmor => DB.Armors.GetItemLevel(VirtualPlayer.ArmorLevel);

    protected override void Init()
    {
        if (NetworkView.InstantiationData is not [_, BotData { IsInCatalog: true } data, ..])
        {
            Node.Destroy();
            return;
        }
        CharacterEvents = new(this);
        Node.Persistent = true;
        Ragdoll.Init();
        if (Network.Client.Master is { } master)
            OnMasterClientSwitched(master);
        else
            CreateCharacter();
        Data = data;
        VirtualPlayer = VirtualPlayer.GetBotPlayer(Data, BattlePoolBots.GetBotId(NetworkView));
        DamageResister = new(this, WornArmor);
        Players.AddPlayer(VirtualPlayer);
        targetableObject.Init();
        damageOverTime.Init();
        MeleeTrigger.Init(this);
        MeleeTrigger.Node.Active = false;
        botAim.Init(this, agent);
        PropManager.AddToPhotonMessageList(Node);
        damageGetterPlayer.Init(this, VirtualPlayer);
        SetBotData();
        movement.Init(this);
        Node.Name = $"Player{VirtualPlayer.Id}";
        objectTarget.Init(VirtualPlayer, photonSync);
        logicController.Init(this);
        abilitiesController.Init(this);
        EnableCrown(false);
        if (collisionCollider.IsAlive())
            collisionCollider.Enabled = !VirtualPlayer.IsAlly;
        character!.AutoHealer?.Init();
    }

    public void SetBotData()
    {
        Health = new(Data!.Rule.HealthMod * DB.ProgressLevels.GetLevelModel(Data.Rule.PlayerLevel).Hp);
        SetupCharacterId(VirtualPlayer.Character);
    }

    public void SetupCharacterId(short? characterId)
    {
        if (characterId is not { } id)
            return;
        (CharacterSkin head, CharacterSkin body) = DB.CharacterSkins.GetRandomSkins(id, 1);
        characterLoader.UpdateCharacter(this, id, head.Id, body.Id, VirtualPlayer.team);
        TakeBody(VirtualPlayer);
        TakeWeapons();
        CharacterEvents.OnRespawn();
    }

    protected virtual void TakeWeapons() => WeaponController.Alive()?.Init(Data!.WeaponData);

    protected override void CreateCharacter()
    {
        character =
            BattleController.CurrentMode == BattleModeType.Test || CheatWindow.BotsStandStill()
                ? new CharacterTestRangeBot(this)
            : !IsMine ? new CharacterBotClone(this)
            : BattleController.IsInsanity ? new InsanityCharacterBot(this)
            : new CharacterBot(this);
        character.Init();
        _characterBot = character as CharacterBot;
    }

    public void OnMasterClientSwitched(RoomPlayer newMaster)
    {
        bool mine = newMaster.IsLocal;
        agent.Enabled = mine;
        _characterBot?.StopDeathTimer();
        if (!mine && character is CharacterBotClone)
            return;
        CharacterBase? before = character;
        CreateCharacter();
        before?.OnDestroy();
        if (mine)
        {
            if (IsDead && BattleController.Controller is not { IsFinished: true })
                _characterBot?.StartDeathTimer();
            if (Data is not null)
                TakeOver();
            abilitiesController.SwitchedMasterClient(true);
        }
        else if (Data is not null)
            HandOver();
    }

    /// <summary>The last master, who was minimised, stays in the room: from now on he has a copy like everybody.</summary>
    private void HandOver()
    {
        logicController.Disable();
        Inventory!.Setup(Data!.WeaponData);
    }

    /// <summary>Takes control of the bot after a change of master, keeping its state.</summary>
    private void TakeOver()
    {
        // the stream rounds down, and whoever has no health left can't be killed
        int percent = IsDead ? 0 : Math.Max((int)photonSync.HealthPercent.Value, 1);
        Health.Set(Health.MaximumHP * percent / 100);
        DamageResister.Armor.Set(DamageResister.Armor.Max * photonSync.ArmorPercent.Value / 100);
        Inventory!.Setup(Data!.WeaponData);
        character!.AutoHealer?.Init();
        if (IsDead)
            return;
        logicController.Enable();
        if (VirtualPlayer.IsDead) // it died before this player came, so he saw no death to wait out
            BattlePoolBots.OnBotChangeStateDeath(VirtualPlayer.Id, false);
    }

    public void SwitchBrains(bool state) => agent.Enabled = state && Network.Client.IsMaster;

    public void WarpNavMeshAgent(Vector3 position) => agent.Warp(position);

    /// <summary>
    /// Deactivates the bot: at the end of the match, or while it waits to spawn in the survival mode.
    /// </summary>
    public void Disable() => _characterBot?.DisablePlayer();
}
