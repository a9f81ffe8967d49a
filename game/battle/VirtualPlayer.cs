/*
 * Holds one combatant's identity, team, armour and statistics, and finds the character node that
 * belongs to him. A human's record is filled from his room properties by the constructor or
 * UpdateOnInit, and later takes in tables of changed properties; a bot's starts from its BotData.
 * Both of these constructors start a routine that looks once a frame for a root node named after
 * Id, then fills PlayerGameObject and PlayerController. Code that needs the character has to allow
 * for the time before that.
 */
namespace Grimwall;

/// <summary>
/// This client's record of one combatant. Room properties update a human's, the bot pool's calls a bot's.
/// </summary>
public sealed class VirtualPlayer
{
    /// <summary>
    /// Null in a record made without a room player or bot; such a record never looks for a node.
    /// </summary>
    private readonly Routine? _search;
    private ObscuredBool _isDead;

    /// <summary>The character's root node; null until it has spawned.</summary>
    public Node? PlayerGameObject;
    public PlayerController? PlayerController;
    public short Character;
    public short ArmorLevel;
    public PlayerType PlayerType { get; }

    /// <summary>A human's actor number, else the bot's id.</summary>
    public int Id;
    public bool IsMyPlayer;
    /// <summary>
    /// Turns true only after the search has assigned both node fields, and is not reset here if the
    /// node is destroyed later.
    /// </summary>
    public bool IsObjectTaken;

    /// <summary>Raised on every assignment, even when the value is unchanged.</summary>
    public event EventHandler<ValueChange<bool>>? IsDeadChanged;
    public ObscuredInt kills;
    public ObscuredInt deaths;
    public ObscuredInt score;
    public ObscuredInt oneLifeScore;

    /// <summary>Room clock ticks of 100 ns.</summary>
    public long lastKillTimeTicks;
    public long lastDamageDealtTimeTicks;
    public string nickname = "";

    /// <summary>1 or 2 in team modes, else a number of his own.</summary>
    public int team;
    public int lastKillerId;
    public int lastVictimId;
    public int lastDamagedId;
    public bool wasLeader;

    /// <summary>Has left the battle.</summary>
    public bool isLeave;

    public VirtualPlayer() { }

    public VirtualPlayer(RoomPlayer player)
    {
        // Id has to be set before the search starts, because the routine builds the node's name
        // from it.
        Take(player);
        PlayerType = PlayerType.Player;
        IsMyPlayer = player.IsLocal;
        _search = CoroutineContainer.Start(WaitPlayerObject());
    }

    public VirtualPlayer(BotData bot, int id)
    {
        Character = bot.Character;
        nickname = bot.Name;
        team = bot.Team;
        Id = id;
        // A bot's armour follows the level in GameParams, not one of its own; where the lookup
        // finds nothing it is 0.
        ArmorLevel = DB.BotArmors.GetArmorLevelByPlayerLevel(GameParams.Level.Value)?.Id ?? 0;
        PlayerType = PlayerType.Bot;
        _search = CoroutineContainer.Start(WaitPlayerObject());
    }

    public bool IsAlly => IsMyPlayer || team == GlobalVariables.myTeam;
    public bool IsDead
    {
        get => _isDead;
        set
        {
            _isDead = value;
            IsDeadChanged?.Invoke(this, new(value));
        }
    }

    public static VirtualPlayer GetNewVirtualPlayer(RoomPlayer? player)
    {
        if (player is not null)
            return new(player);
        // The caller still gets an object, but a blank one with Id 0 and no search for a node.
        ZQDebug.Log("You are trying to convert null PhotonPlayer to VirtualPlayer", LogContext.General);
        return new();
    }

    public static VirtualPlayer GetBotPlayer(BotData bot, int id) => new(bot, id);

    public static VirtualPlayer? GetMyVirtualPlayer() => Players.GetPlayer(Network.Client.LocalPlayer.ActorNumber);

    public static RoomPlayer? GetPhotonPlayer(VirtualPlayer player) =>
        Network.Client.Connected ? Network.Client.FindPlayer(player.Id) : null;

    public void UpdateOnInit(RoomPlayer player)
    {
        Take(player);
        // Take leaves the dead flag out. Setting it through the property also tells the listeners
        // of IsDeadChanged.
        IsDead = PropManager.GetPlayerProp<bool>(player, PhotonKeys.PLAYER_IS_DEAD);
    }

    /// <summary>
    /// Overwrites all these fields at once, so it suits a player's full properties, not a table of
    /// changes. The score of the current life and the last-kill fields keep their values.
    /// </summary>
    private void Take(RoomPlayer player)
    {
        Id = player.ActorNumber;
        nickname = player.Name;
        kills = PropManager.GetPlayerProp<int>(player, PhotonKeys.PLAYER_KILLS);
        deaths = PropManager.GetPlayerProp<int>(player, PhotonKeys.PLAYER_DEATHS);
        score = PropManager.GetPlayerProp<int>(player, PhotonKeys.PLAYER_SCORE);
        team = PropManager.GetPlayerProp<int>(player, PhotonKeys.PLAYER_TEAM);
        Character = PropManager.GetPlayerProp<short>(player, PhotonKeys.PLAYER_CHARACTER);
        ArmorLevel = PropManager.GetPlayerProp<short>(player, PhotonKeys.PLAYER_ARMOR_LEVEL);
    }

    /// <summary>The room player, then the table of what changed.</summary>
    public void UpdateOnPhotonPlayerPropertiesChanged(object[] playerAndProps)
    {
        // Anything but exactly these two elements in this order is ignored without a message.
        if (playerAndProps is not [RoomPlayer player, IReadOnlyDictionary<string, object> props])
            return;
        Id = player.ActorNumber;
        nickname = player.Name;
        // The table holds only what changed, so a missing key must leave its field alone; without
        // the test the lookup would throw.
        if (props.ContainsKey(PhotonKeys.PLAYER_KILLS))
            kills = Changed<int>(PhotonKeys.PLAYER_KILLS);
        if (props.ContainsKey(PhotonKeys.PLAYER_DEATHS))
            deaths = Changed<int>(PhotonKeys.PLAYER_DEATHS);
        if (props.ContainsKey(PhotonKeys.PLAYER_SCORE))
            score = Changed<int>(PhotonKeys.PLAYER_SCORE);
        if (props.ContainsKey(PhotonKeys.PLAYER_ONE_LIFE_SCORE))
            oneLifeScore = Changed<int>(PhotonKeys.PLAYER_ONE_LIFE_SCORE);
        if (props.ContainsKey(PhotonKeys.PLAYER_TEAM))
            team = Changed<int>(PhotonKeys.PLAYER_TEAM);
        if (props.ContainsKey(PhotonKeys.PLAYER_IS_DEAD))
            IsDead = Changed<bool>(PhotonKeys.PLAYER_IS_DEAD);
        if (props.ContainsKey(PhotonKeys.PLAYER_CHARACTER))
            Character = Changed<short>(PhotonKeys.PLAYER_CHARACTER);
        if (props.ContainsKey(PhotonKeys.PLAYER_ARMOR_LEVEL))
            ArmorLevel = Changed<short>(PhotonKeys.PLAYER_ARMOR_LEVEL);
        if (props.ContainsKey(PhotonKeys.LAST_DAMAGE_DEALT_TIME_TICKS))
            lastDamageDealtTimeTicks = Changed<long>(PhotonKeys.LAST_DAMAGE_DEALT_TIME_TICKS);
        if (props.ContainsKey(PhotonKeys.LAST_DAMAGED_ID))
            lastDamagedId = Changed<int>(PhotonKeys.LAST_DAMAGED_ID);
        if (props.ContainsKey(PhotonKeys.LAST_VICTIM_ID))
            lastVictimId = Changed<int>(PhotonKeys.LAST_VICTIM_ID);
        if (props.ContainsKey(PhotonKeys.LAST_KILL_TIME_TICKS))
            lastKillTimeTicks = Changed<long>(PhotonKeys.LAST_KILL_TIME_TICKS);

        // A null or a value of another type becomes the default. The boxed type has to match
        // exactly: kills sent as the int 5 give 5, but an armour level sent as the int 5 gives 0,
        // because it is read as a short.
        T? Changed<T>(string key) => props[key] is T value ? value : default;
    }

    /// <summary>
    /// Changes only this client's record; team, character and the last-kill fields stay.
    /// </summary>
    public void ResetStatisticData()
    {
        kills = deaths = score = oneLifeScore = 0;
        IsDead = false;
    }

    /// <summary>
    /// Both totals grow by the same amount: 300 and 50 become 400 and 150 when 100 is added. A
    /// score that arrives later in the room properties replaces the sum instead of adding to it.
    /// </summary>
    public void IncreaseScore(int value)
    {
        score += value;
        oneLifeScore += value;
    }

    private IEnumerator WaitPlayerObject()
    {
        // Built once, so a record with Id 7 goes on looking for Player7 even if Id changes
        // meanwhile.
        string name = $"Player{Id}";
        while ((PlayerGameObject = Node.FindRoot(name)) is null)
            yield return null;
        PlayerController = PlayerGameObject.Get<PlayerController>();
        IsObjectTaken = true;
    }

    /// <summary>Stops looking for the character's node, because the battle is over.</summary>
    internal void Drop() => _search?.Stop();
}
