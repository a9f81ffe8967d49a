/*
 * Lets the master spawn, remove and reset the bots and keeps the other clients' copies of their
 * statistics up to date. Requests go through AddBot, which creates the bot or queues it until both
 * this component and the respawn points exist. Create and RemoveBot announce the bot's id, and
 * each client then raises its own connect or disconnect event. Kills, deaths and damage are
 * recorded locally and passed on by CallOthers, and Introduce sends the same values to a late
 * player. The receiving methods look the bot up through Known, which ignores callers other than
 * the master.
 */
namespace Grimwall;

/// <summary>
/// Spawns a battle's bots and replicates their scores. One for each battle; only the master's is active.
/// </summary>
public class BattlePoolBots : NetworkComponent
{
    private const string BOT = "Bot";
    /// <summary>
    /// Keeps the ids of different creators apart as long as a view's own id stays below this: view
    /// 7 made by player 2 gives 2007, made by player 3 gives 3007.
    /// </summary>
    private const int IdsPerMaster = 1000;

    private static BattlePoolBots? _instance;

    /// <summary>Bots requested before they could be spawned.</summary>
    private static readonly List<BotCreationData> _delayedBotDatas = [];

    public static bool isExist { get; private set; }

    // ---- coming and going

    public static void AddBot(int team)
    {
        // a copy, so that the catalog's row stays as it is
        BotRule rule = PropManager.Clone(DB.BotRules.GetRuleByBattles(team));
        rule.PlayerLevel = (byte)GameParams.Level.Value;
        // The null character makes BotData.Create pick a random playable one.
        AddBot(new BotCreationData(rule, BOT, team, null));
    }

    public static void AddBot(BotCreationData data)
    {
        // Both are needed: Create takes its position from RespawnFacade and sends its message
        // through the instance's NetworkView.
        if (RespawnFacade.IsExist && isExist)
            _instance!.Create(data);
        else
            _delayedBotDatas.Add(data);
    }

    /// <summary>How many are still to come: of one team, or in all.</summary>
    public static int Requested(int? team = null) => _delayedBotDatas.Count(data => team is null || data.Team == team);

    internal static void ForgetRequests() => _delayedBotDatas.Clear();

    public void CreateDelayedBots()
    {
        // Counts by index, so that a request added during the loop is still handled; a foreach
        // would throw.
        for (int i = 0; i < _delayedBotDatas.Count; i++)
            Create(_delayedBotDatas[i]);
        // On a client that isn't the master Create has done nothing, so there the requests are
        // simply dropped.
        _delayedBotDatas.Clear();
    }

    public void Create(BotCreationData data)
    {
        if (!Network.Client.IsMaster)
            return;
        // Taken afresh for each bot, because a respawn finder may give out its points in sequence.
        Node point = RespawnFacade.GetRespawn(data.Team);
        Node? bot = Network.InstantiateRoomObject(
            data.TemplateName,
            point.Position,
            point.Rotation,
            Network.Client.LocalPlayer.ActorNumber,
            BotData.Create(data, BattleController.IsInsanity)
        );
        // Without a spawned object or a view there is no id to announce, so nobody is told.
        if (bot?.Get<NetworkView>() is { } view)
            NetworkView.Call(nameof(OnCreateBot), To.All, GetBotId(view));
    }

    public static void RemoveBot(VirtualPlayer? bot)
    {
        // A null bot, or one whose body is already gone, is ignored and no message is sent.
        if (!Network.Client.IsMaster || bot?.PlayerGameObject.Alive() is not { } body)
            return;
        Network.Destroy(body);
        ZQDebug.Log($"Bot removed from team {bot.team}. It had ID {bot.Id} ", LogContext.Bots);
        // The id comes from the VirtualPlayer, so the message doesn't depend on the body destroyed
        // above.
        _instance.Alive()?.NetworkView.Call(nameof(OnRemoveBot), To.All, bot.Id);
    }

    /// <summary>The bot's id, which is the same on all clients and survives a change of master.</summary>
    public static int GetBotId(NetworkView view)
    {
        // Needs the view's network identity and instantiation data that begins with an int;
        // anything else ends in the logged error and a random number.
        if (view is { View: { } made, InstantiationData: [int, ..] })
            return made.Id + made.CreatorNumber * IdsPerMaster; // the data names him too, but a peer writes it
        Log.Error("BattlePoolBots GetBotId Error: instantiationData is Empty!");
        return Dice.Shared.Next(IdsPerMaster);
    }

    /// <summary>
    /// A lazy query: each enumeration walks the current player list again, so copy it before doing
    /// anything that may change that list.
    /// </summary>
    public IEnumerable<VirtualPlayer> GetAllBots() =>
        Players.CurrentPlayers.Where(player => player.PlayerType == PlayerType.Bot);

    // ---- the battle

    protected override void OnWake()
    {
        // A living earlier instance keeps its place. OnDestroy leaves the reference set, which is
        // why other methods test it with Alive.
        _instance = _instance.Alive() ?? this;
        isExist = true;
        PropManager.AddToPhotonMessageList(Node);
        Events.OnMatchStarted += ResetBots;
        Events.OnMatchFinished += Finish;
        Events.OnPhotonPlayerConnected += Introduce;
        // Serves the requests that AddBot queued while there were no respawn points.
        RespawnFacade.OnExist(CreateDelayedBots);
        BotNameGenerator.AddListeners();
    }

    protected override void OnDestroy()
    {
        // From here on AddBot queues again instead of using the destroyed instance.
        isExist = false;
        Events.OnMatchStarted -= ResetBots;
        Events.OnMatchFinished -= Finish;
        Events.OnPhotonPlayerConnected -= Introduce;
        BotNameGenerator.RemoveListeners();
    }

    public void ResetBots()
    {
        if (!Network.Client.IsMaster)
            return;
        // A snapshot, so that a change to the player list during a rebirth can't break the
        // enumeration.
        foreach (VirtualPlayer bot in GetAllBots().ToArray())
        {
            bot.ResetStatisticData();
            bot.PlayerController.Alive()?.Rebirth(Vector3.Zero);
        }
    }

    public void Finish(BattleResult result)
    {
        // Runs on every client, not just the master, and skips bots whose controller is gone or
        // isn't a BotController.
        foreach (VirtualPlayer bot in GetAllBots())
            (bot.PlayerController.Alive() as BotController)?.Disable();
    }

    public static void OnKill(VirtualPlayer target, DamageInfo info)
    {
        // The damage must have a dealer. His fields are set before the event, so that its handlers
        // see the new victim; lastVictimId reaches the other clients with the next Score.
        VirtualPlayer dealer = info.DamageDealer!;
        dealer.lastKillTimeTicks = Network.Ticks;
        dealer.lastVictimId = target.Id;
        Events.BotKill(target, info);
    }

    public static void OnScoreChanged(VirtualPlayer player) =>
        CallOthers(player, nameof(SynchronizeDataOnScoreChanged), Score);

    public static void OnDamageDealt(VirtualPlayer player, VirtualPlayer damaged)
    {
        player.lastDamageDealtTimeTicks = Network.Ticks;
        player.lastDamagedId = damaged.Id;
        CallOthers(player, nameof(SynchronizeDataOnDamageDealt), Damage);
    }

    public static void OnDeath(VirtualPlayer target) => OnBotChangeStateDeath(target.Id, true);

    /// <summary>
    /// Also takes false, for a bot that is alive again. The local state changes on whichever client
    /// calls this, but only the master passes it on.
    /// </summary>
    public static void OnBotChangeStateDeath(int botId, bool isDead)
    {
        if (Players.GetPlayer(botId) is not { } bot)
            return;
        bot.IsDead = isDead;
        CallOthers(bot, nameof(SynchronizeDataOnDeath), Life);
    }

    // ---- what the others are told

    private static object?[] Score(VirtualPlayer bot) =>
        [bot.Id, (int)bot.kills, (int)bot.score, (int)bot.oneLifeScore, bot.lastVictimId];

    /// <summary>
    /// The order and types must match the parameters of SynchronizeDataOnDeath. CallOthers and
    /// Introduce both use this array, so change it together with that method.
    /// </summary>
    private static object?[] Life(VirtualPlayer bot) => [bot.Id, (int)bot.deaths, bot.lastKillerId, bot.IsDead];

    private static object?[] Damage(VirtualPlayer bot) => [bot.Id, bot.lastDamageDealtTimeTicks, bot.lastDamagedId];

    private static void CallOthers(VirtualPlayer bot, string call, Func<VirtualPlayer, object?[]> what)
    {
        // With nobody else in the room the values aren't even collected.
        if (Network.Client is { IsMaster: true, Others.Count: > 0 })
            _instance.Alive()?.NetworkView.Call(call, To.Others, what(bot));
    }

    /// <summary>Sends the bots' scores, and which weapon they hold, to a player who joins late.</summary>
    private void Introduce(RoomPlayer newcomer)
    {
        if (!Network.Client.IsMaster)
            return;
        // Sends all three sets, since the newcomer missed every earlier update and the next one
        // may be far off.
        foreach (VirtualPlayer bot in GetAllBots())
        {
            NetworkView.Call(nameof(SynchronizeDataOnScoreChanged), newcomer, Score(bot));
            NetworkView.Call(nameof(SynchronizeDataOnDeath), newcomer, Life(bot));
            NetworkView.Call(nameof(SynchronizeDataOnDamageDealt), newcomer, Damage(bot));
            // Sent only for a bot that holds its secondary weapon; for any other slot the newcomer
            // gets no call.
            if (bot.PlayerController.Alive() is { Inventory.ActiveSlot: Slot.Secondary } body)
                body.NetworkView.Call(nameof(PlayerController.EquipCloneItem), newcomer, Slot.Secondary);
        }
    }

    [RemoteCall]
    private void OnCreateBot(int botId)
    {
        // An id that belongs to a human gives null too, so no bot event is raised for him.
        if (Known(botId) is not { } bot)
            return;
        Events.OnBotConnected(bot);
        ZQDebug.Log($"Creating bot {botId}...", LogContext.Bots);
    }

    [RemoteCall]
    private void OnRemoveBot(int botId)
    {
        if (Known(botId) is not { } bot)
            return;
        Events.OnBotDisconnected(bot);
        ZQDebug.Log($"Removing bot {botId}...", LogContext.General);
    }

    [RemoteCall]
    private void SynchronizeDataOnScoreChanged(int id, int kills, int score, int oneLifeScore, int lastVictimId)
    {
        if (Known(id) is not { } bot)
            return;
        bot.kills = kills;
        bot.score = score;
        bot.oneLifeScore = oneLifeScore;
        bot.lastVictimId = lastVictimId;
        // Comes last, so that the controller already finds the new values.
        BattleController.Controller?.OnPointsChange(); // where everybody fights for himself his kills are points
    }

    [RemoteCall]
    private void SynchronizeDataOnDeath(int id, int deaths, int lastKillerId, bool isDead)
    {
        if (Known(id) is not { } bot)
            return;
        bot.deaths = deaths;
        bot.lastKillerId = lastKillerId;
        bot.IsDead = isDead;
    }

    [RemoteCall]
    private void SynchronizeDataOnDamageDealt(int id, long lastDamageDealtTimeTicks, int damagedId)
    {
        if (Known(id) is { } bot)
        {
            bot.lastDamageDealtTimeTicks = lastDamageDealtTimeTicks;
            bot.lastDamagedId = damagedId;
        }
    }

    /// <summary>The bot with this id; null if there is none or the call didn't come from the master.</summary>
    private static VirtualPlayer? Known(int id) =>
        Network.Caller.IsMaster
            ? Players.CurrentPlayers.Find(player => player.Id == id && player.PlayerType == PlayerType.Bot)
            : null;
}
