/*
 * Takes the player from a chosen mode to a loaded map. JoinMap waits for the lobby through
 * InvokeOnConnect, then joins a listed room or lets CreateMapRoom register a battle with the game
 * server and open a room for it. Both ways meet in OnJoinedRoom, which checks the room, picks a
 * team and leads to LoadMap. Map and mode travel in BattleController's static fields, so they must
 * be set before a room is created. _attempts and _pendingConnect serve to drop requests that were
 * cancelled or replaced.
 */
using System.Diagnostics;

namespace Grimwall;

public delegate void SimpleAction();
public delegate void DataAction<T>(T data);

/// <summary>Matchmaking: joins or creates a room, loads its map, and leaves it again.</summary>
public sealed class PhotonController : Component, IRoomListener
{
    public const int FIRST_TEAM = 1;
    public const int SECOND_TEAM = 2;
    public const int REJOIN_DEFAULT = 2;

    /// <summary>A match that has run so much longer than rooms are open is not worth joining.</summary>
    private const int SecondsPastLock = 30;

    /// <summary>By how much two players' clocks may differ on a bad line.</summary>
    private const int ClockError = 5;

    /// <summary>
    /// How long Connect waits for the room list and the clock together.
    /// </summary>
    private static readonly TimeSpan ConnectPatience = TimeSpan.FromSeconds(15);

    /// <summary>
    /// Properties that the lobby shows of a room. JoinRoom and JoinAbandonedRoom read mode, id, map
    /// and visibility from them before the room is entered, so a key they need must stand here.
    /// </summary>
    private static readonly string[] ListedProperties =
    [
        PhotonKeys.ROOM_ID,
        PhotonKeys.ROOM_MAP,
        PhotonKeys.ROOM_MODE,
        PhotonKeys.ROOM_PASSWORD,
        PhotonKeys.ROOM_IS_INVISIBLE,
        PhotonKeys.ROOM_CREATOR_BATTLES_COUNT,
        PhotonKeys.ROOM_LEVEL,
    ];

    private static PhotonController? _instance;

    /// <summary>How many more times another room is looked for when one can't be joined.</summary>
    private int _rejoinToRandom = REJOIN_DEFAULT;
    private Routine? _pendingConnect;
    /// <summary>
    /// Number of the latest request to create a battle. An answer that belongs to another number is
    /// stale and is dropped.
    /// </summary>
    private int _attempts;
    /// <summary>
    /// Mode of the room joined last; TryToJoinAbandonedRoom compares the wanted mode with it.
    /// </summary>
    private BattleModeType _lastMode;
    /// <summary>
    /// Battle number of the room that was left, or 0 if there is none to return to.
    /// </summary>
    private long _lastAbandonedRoomId;

    /// <summary>Names of rooms where this player would have fought for nothing. He doesn't choose them again.</summary>
    private readonly HashSet<string> _uselessRooms = [];
    private bool _teamMode;

    /// <summary>True once the client is in the lobby and has its room list.</summary>
    private bool _ready;

    /// <summary>The room's clock comes a moment after the list. Without it nobody can tell how old a match is.</summary>
    private static bool IsClockKnown => Client.Time > 0;

    /// <summary>Outlives scenes; made when it is first needed.</summary>
    public static PhotonController Instance =>
        _instance.Alive() ?? new Node("PhotonController") { Persistent = true }.Add<PhotonController>();

    /// <summary>The game server's number of the battle in the current room.</summary>
    public long CurrentBattleID { get; private set; }

    private static RoomClient Client => Network.Client;

    protected override void OnWake()
    {
        // The first living controller stays the Instance; a second one doesn't replace it.
        _instance = _instance.Alive() ?? this;
        PropManager.AddToPhotonMessageList(Node);
        GameParams.Name.OnValueChange += OnNameChange;
        UpdateName();
    }

    protected override void OnDestroy() => GameParams.Name.OnValueChange -= OnNameChange;

    private void OnNameChange(string? before, string? name) => UpdateName();

    // ---- ways into a battle

    /// <summary>Joins a matching room, or creates one.</summary>
    public void JoinMap(BattleModeType mode, BattleMap? map = null)
    {
        ZQDebug.Log($"Try to join {map?.Name ?? "random"} map with mode {mode}", LogContext.Photon);
        // Both are stored before connecting, because CreateMapRoom and a retry after a failed join
        // read them later.
        BattleController.currentMap = map;
        BattleController.CurrentMode = mode;
        // With bots alone there is nobody to look for, so the room list is skipped and
        // CreateMapRoom makes the room offline.
        if (MaxPlayersInRoomController.IsVSBotsOnly)
        {
            Log.Info("Create botOnlyRoom");
            CreateMapRoom(map);
            return;
        }
        Client.OfflineMode = false;
        InvokeOnConnect(JoinMapAction, (map, mode));
    }

    private void JoinMapAction((BattleMap? Map, BattleModeType Mode) wanted)
    {
        List<RoomInfo> rooms = RoomFilter.FilterRooms(wanted.Mode);
        rooms.RemoveAll(room => _uselessRooms.Contains(room.Name));
        ZQDebug.Log(
            $"JoinMapAction {wanted.Map?.Name ?? "random"} roomsCount:{rooms.Count} fastConnect:{CheatWindow.FastConnect}",
            LogContext.Photon
        );
        if (rooms.Count > 0)
            JoinRoom(rooms.GetRandomElement());
        else
            CreateMapRoom(wanted.Map);
    }

    public void JoinRoom(RoomInfo room)
    {
        // The number stays 0 until JoinBattle reads it from the joined room. The room's own mode
        // replaces the wanted one, which may have been Undefined.
        CurrentBattleID = 0;
        BattleController.CurrentMode = PropManager.GetRoomProp<BattleModeType>(PhotonKeys.ROOM_MODE, room);
        LoadingMenu.Show();
        ZQDebug.LogError($"PHOTON: JOINING ROOM: {room.Name} MODE {BattleController.CurrentMode}", LogContext.Photon);
        Client.JoinRoom(room.Name);
    }

    public void CreateMapRoom(BattleMap? map)
    {
        // CheckMap settles CurrentMode as well as the map, so it must run before the mode is sent
        // to the server below.
        if (CheckMap(map) is not { } chosen)
        {
            GiveUp();
            return;
        }
        ZQDebug.Log(
            $"Creating map {chosen.Name}, using scene {chosen.Name} mode {BattleController.CurrentMode}",
            LogContext.Photon
        );
        // Suppose this is attempt 3. If the player cancels, _attempts becomes 4, and the server's
        // late answer to 3 no longer opens a room. A newer call of CreateMapRoom outdates it in
        // the same way.
        int attempt = ++_attempts;
        LoadingMenu.Show(() =>
        {
            _attempts++; // the server may still answer
            ReturnToMenu();
        });
        BattlesApi
            .Battles.CreateBattle(BattleController.CurrentMode, chosen.Id)
            .Subscribe(id =>
            {
                if (attempt != _attempts)
                    return;
                CreateRoom(id, chosen.Name, chosen.MaxPlayers, MaxPlayersInRoomController.IsVSBotsOnly);
                ZQDebug.Log($"Creating room with ID: {id}", LogContext.Photon);
            })
            .Otherwise(() =>
            {
                if (attempt == _attempts)
                    GiveUp();
            });
    }

    public void CreateRoom(long id, string mapName, int maxPlayers, bool offline)
    {
        var room = new RoomData(id, mapName, maxPlayers);
        Client.OfflineMode = offline;
        if (!offline)
        {
            InvokeOnConnect(CreateRoom, room);
            return;
        }
        // Online, OnJoinedLobby sets the player's properties. An offline room is created without
        // waiting for a lobby, so they are set here first.
        SetPlayerProps();
        CreateRoom(room);
    }

    public void CreateRoom(RoomData data)
    {
        ZQDebug.Log($"Create room \"{data.roomName}\", map {data.MapName}, battle {data.Id}", LogContext.Photon);
        // The room starts closed and hidden, by its flags and by ROOM_IS_INVISIBLE, which
        // JoinAbandonedRoom checks on other clients. CurrentMode must be settled by now, since it
        // is written into the room and read back in OnJoinedRoom.
        CurrentBattleID = data.Id;
        Client.CreateRoom(
            data.roomName,
            new()
            {
                IsVisible = false,
                IsOpen = false,
                MaxPlayers = (byte)PlacesFor(data),
                Properties = new()
                {
                    [PhotonKeys.ROOM_ID] = data.Id,
                    [PhotonKeys.ROOM_MAP] = data.MapName,
                    [PhotonKeys.ROOM_IS_INVISIBLE] = true,
                    [PhotonKeys.ROOM_PASSWORD] = data.Password,
                    [PhotonKeys.ROOM_MODE] = (short)BattleController.CurrentMode,
                    [PhotonKeys.ROOM_CREATOR_BATTLES_COUNT] = Statistics.TotalBattlesPlayed,
                    [PhotonKeys.ROOM_LEVEL] = UserData.PlayerProfile.Level,
                },
                LobbyProperties = ListedProperties,
            }
        );
    }

    private static int PlacesFor(RoomData data)
    {
        if (BattleController.CurrentMode is BattleModeType.Insanity or BattleModeType.Test)
            return 1;
        // A total of 6 on a map for 10 gives 6 places; a total of 0 or 12 gives the map's 10.
        int real = MaxPlayersInRoomController.TotalPlayers;
        return real != 0 && real < data.MaxPlayers ? real : data.MaxPlayers;
    }

    public void CreateOfflineRoom(BattleMap map, BattleModeType mode)
    {
        BattleController.currentMap = map;
        BattleController.CurrentMode = mode;
        // Battle number 0 means that the server knows nothing of this battle.
        // RememberAbandonedRoom then stores 0, so there is no room to return to.
        CreateRoom(0, map.Name, 1, offline: true);
    }

    public void StartOfflineInsanity()
    {
        LoadingMenu.Show();
        // A live connection is closed before CreateRoom switches the client to offline mode.
        if (Client.Connected)
            Client.Disconnect();
        if (Maps.GetRandomMapByMode(BattleModeType.Insanity) is { } map)
            CreateOfflineRoom(map, BattleModeType.Insanity);
        else
            GiveUp("battle_needs_server");
    }

    public void CreateTestRoom() => CreateTest("Assault");

    public void CreateTestMapRoom() => CreateTest("TestMap");

    private void CreateTest(string map)
    {
        if (Client.Connected)
            Client.Disconnect();
        // A map that DB doesn't know is made up on the spot from its name and one place.
        // OnJoinedRoom finds no entry for it and keeps this one as currentMap, from which LoadMap
        // takes the name.
        CreateOfflineRoom(DB.Maps.GetItemByName(map) ?? new() { Name = map, MaxPlayers = 1 }, BattleModeType.Test);
    }

    /// <summary>Settles map and mode, which the player may have left open.</summary>
    public BattleMap? CheckMap(BattleMap? map)
    {
        // By reference, so each assignment to mode below changes BattleController.CurrentMode
        // itself.
        ref BattleModeType mode = ref BattleController.CurrentMode;
        if (map is null)
        {
            // The map queue decides when the map is open and FastConnect is off. Its entry settles
            // both map and mode if the mode is open too; a mode that was already chosen is kept
            // and gets a random map of its own. Without an entry, an open mode is drawn by the
            // player's level.
            if (!CheatWindow.FastConnect && DB.Maps.GetNextMapInQueue(out BattleMap? next, out BattleModeType nextMode))
            {
                if (mode == BattleModeType.Undefined)
                {
                    map = next;
                    mode = nextMode;
                }
                else
                    map = Maps.GetRandomMapByMode(mode);
            }
            else
            {
                if (mode == BattleModeType.Undefined)
                    mode = BattleStarter.GetRandomMode();
                map = Maps.GetRandomMapByMode(mode);
            }
        }
        if (map is null)
        {
            ZQDebug.LogError("PHOTON: Selected map is null! Try get map and TeamClassic", LogContext.Photon);
            mode = BattleModeType.TeamClassic;
            map = Maps.GetRandomMapByMode(mode);
        }
        // Null here means that TeamClassic has no map either, and CreateMapRoom gives up.
        if (map is null)
            return null;
        BattleModeType[] modes = map.GetBattleModes();
        if (mode == BattleModeType.Undefined)
            mode = modes.GetRandomElement();
        // Test passes on any map. Another mode that the map doesn't offer is replaced by one that
        // it does, so the room is not created with a mismatched pair.
        if (mode == BattleModeType.Test || modes.Contains(mode))
            return map;
        Log.Error($"PHOTON: Selected mode {mode} is wrong for map {map.Name}!");
        mode = modes.GetRandomElement();
        return map;
    }

    /// <summary>Shows an error message and returns the player to the menu.</summary>
    private void GiveUp() => GiveUp("battle_not_started");

    private void GiveUp(string why)
    {
        // The connection is closed before the menu opens, so the player doesn't stay in a room he
        // can't see.
        DisconnectFromPhoton();
        GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get(why), 3);
        ReturnToMenu();
    }

    private static void ReturnToMenu()
    {
        LoadingMenu.Hide();
        // When the menu is already the active scene, hiding the loading screen is enough.
        if (Scenes.Active != "MainMenu")
            SceneLoader.LoadScene("MainMenu");
    }

    // ---- the room that was left

    public void RememberAbandonedRoom() => _lastAbandonedRoomId = CurrentBattleID;

    public void ForgetAbandonedRoom() => _lastAbandonedRoomId = 0;

    public bool TryToJoinAbandonedRoom(BattleModeType mode)
    {
        // With a TeamClassic room remembered, a request for another mode returns false and the
        // caller goes on to JoinMap. True means that the search has begun, not that the room still
        // exists.
        if (_lastAbandonedRoomId == 0 || _lastMode != BattleModeType.Undefined && _lastMode != mode)
            return false;
        Client.OfflineMode = false;
        InvokeOnConnect(JoinAbandonedRoom, mode);
        return true;
    }

    private void JoinAbandonedRoom(BattleModeType mode)
    {
        ZQDebug.Log("Rejoin abandoned room", LogContext.Photon);
        // The id is copied and then cleared, so a return that fails isn't tried again at the next
        // start.
        long id = _lastAbandonedRoomId;
        ForgetAbandonedRoom();
        foreach (RoomInfo room in Client.RoomList)
        {
            if (PropManager.GetRoomProp<long>(PhotonKeys.ROOM_ID, room) != id)
                continue;
            // A room marked invisible is passed over. If no room is left, the loop ends and a
            // normal search for the mode follows.
            if (PropManager.GetRoomProp<bool>(PhotonKeys.ROOM_IS_INVISIBLE, room))
                continue;
            LoadingMenu.ShowMapLoading(PropManager.GetRoomProp<string>(PhotonKeys.ROOM_MAP, room) ?? "", mode);
            InvokeOnConnect(JoinRoom, room);
            return;
        }
        ZQDebug.Log("Abandoned room no longer exists,", LogContext.Photon);
        JoinMap(mode);
    }

    // ---- connecting

    /// <summary>
    /// Runs the callback once the lobby's room list has arrived. It replaces a callback that still waits.
    /// </summary>
    public void InvokeOnConnect(SimpleAction callback)
    {
        // Connect may finish inside StartRoutine when the lobby is ready, and its callback may
        // itself call InvokeOnConnect, as JoinAbandonedRoom does. Storing just a routine that
        // still waits keeps a finished outer one from overwriting the inner one, which a later
        // call must be able to stop.
        StopRoutine(_pendingConnect);
        if (StartRoutine(Connect(callback)) is { IsDone: false } waiting)
            _pendingConnect = waiting;
    }

    public void InvokeOnConnect<T>(DataAction<T> callback, T datum) => InvokeOnConnect(() => callback(datum));

    private IEnumerator Connect(SimpleAction callback)
    {
        if (!_ready)
        {
            ZQDebug.Log("Photon is not connected", LogContext.Photon);
            ConnectToPhoton();
            // Both are needed: JoinMapAction chooses from the list, and RoomIsBroken measures a
            // match's age by the clock. The stopwatch counts real time.
            var waited = Stopwatch.StartNew();
            while (!(_ready && IsClockKnown) && waited.Elapsed < ConnectPatience)
                yield return null;
            if (!(_ready && IsClockKnown))
            {
                // Closed directly, because DisconnectFromPhoton does nothing while the client
                // isn't Connected yet.
                Client.Disconnect();
                GiveUp();
                yield break;
            }
        }
        callback();
    }

    public void ConnectToPhoton()
    {
        string version = GameSettings.Settings.PhotonIDFinal;
        ZQDebug.Log($"Connecting to photon using ID \"{version}\"...", LogContext.Photon);
        LoadingMenu.Show();
        Client.Host = Dal.Settings.WebHostUri.Host;
        Client.Port = Dal.Settings.WebHostUri.Port; // rooms and requests share it
        Client.UserId = UserData.UserId.ToString();
        ZQDebug.Log($"My auth id: {Client.UserId} (before connect to Photon)", LogContext.Photon);
        Client.Connect(version);
    }

    public void DisconnectFromPhoton()
    {
        if (!Client.Connected)
            return;
        // The player's body is removed through the network while the connection still stands.
        if (GlobalVariables.myPlayer is { } body)
            Network.Destroy(body);
        DisconnectAFK.IsDisabled = true;
        _ready = false;
        Client.LeaveRoom();
        Client.Disconnect();
    }

    public void OnJoinedLobby()
    {
        ZQDebug.Log("OnJoinedLobby", LogContext.Photon);
        SetPlayerProps();
    }

    public void OnReceivedRoomListUpdate()
    {
        ZQDebug.Log("OnReceivedRoomListUpdate", LogContext.Photon);
        // Set here and not in OnJoinedLobby: before the list arrives, JoinMapAction would see no
        // rooms and create a new one.
        _ready = true;
    }

    public void OnLeftLobby()
    {
        ZQDebug.Log("OnLeftLobby", LogContext.Photon);
        _ready = false;
    }

    public void OnDisconnectedFromPhoton()
    {
        ZQDebug.Log("OnDisconnectedFromPhoton", LogContext.Photon);
        _ready = false;
    }

    // ---- in the room

    public void OnJoinedRoom()
    {
        Client.Dispatch = false; // until the player stands in the map
        _rejoinToRandom = REJOIN_DEFAULT;
        ZQDebug.Log("OnJoinedRoom", LogContext.Photon);
        bool isMine = Client.Others.Count == 0; // a room ends with its last player
        // A room's creator skips this check; it concerns what somebody else wrote into the room.
        if (!isMine && RoomIsBroken())
        {
            LeaveBrokenRoom();
            return;
        }
        string mapName = PropManager.GetRoomProp<string>(PhotonKeys.ROOM_MAP) ?? "";
        // The room's mode is the one that counts from here on, whatever was asked for.
        _lastMode = PropManager.GetRoomProp<BattleModeType>(PhotonKeys.ROOM_MODE);
        BattleController.CurrentMode = _lastMode;
        if (DB.BattleModes.TryGetItem((short)_lastMode, out BattleMode? mode))
            _teamMode = mode.IsCommandMode;
        Scenes.Prepare(mapName); // meanwhile its preview is painted
        LoadingMenu.ShowMapLoading(mapName, _lastMode);
        GameModeStatistic.OnJoinedRoom(_lastMode);
        // In a mode without teams a player's team is a random number from nearly the whole int
        // range, so two players hardly ever share one and count as allies.
        GlobalVariables.myTeam = _teamMode ? GetMyTeam() : Dice.Shared.Next(int.MinValue, int.MaxValue);
        // Run again because the other players' names are known from now on.
        UpdateName();
        PropManager.SetPlayerProp(Client.LocalPlayer, PhotonKeys.PLAYER_TEAM, GlobalVariables.myTeam);

        if (DB.Maps.GetItemByName(mapName) is { } map)
            BattleController.currentMap = map;
        // The creator has the battle's number from CreateRoom already. A joiner must first be
        // admitted by the game server.
        if (isMine)
            LoadMap();
        else
            JoinBattle();
    }

    private void JoinBattle()
    {
        long battle = PropManager.GetRoomProp<long>(PhotonKeys.ROOM_ID);
        CurrentBattleID = battle;
        ZQDebug.Log($"Connecting to: {battle}", LogContext.Photon);
        // The map loads on NotError. A refusal puts the room among the useless ones; a request
        // that fails says nothing about the room, so the player goes back to the menu without
        // marking it.
        BattlesApi
            .Battles.JoinBattle(battle)
            .Subscribe(answer =>
            {
                if (answer == ErrorCode.NotError)
                    LoadMap();
                else
                    LeaveUselessRoom(); // others may still be welcome there
            })
            .Otherwise(GiveUp);
    }

    private void LeaveBrokenRoom()
    {
        ZQDebug.LogError("PhotonController: Room is broken!", LogContext.Photon);
        // The room is hidden and closed for everybody first, and left one second after these
        // changes are issued.
        PropManager.SetRoomProp(PhotonKeys.ROOM_IS_INVISIBLE, true);
        Client.SetRoomVisible(false);
        Client.SetRoomOpen(false);
        CoroutineContainer.DelayAction(1, LeaveUselessRoom);
    }

    private void LeaveUselessRoom()
    {
        // The name must be taken before GiveUp, which leaves the room.
        if (Client.Room is { } room)
            _uselessRooms.Add(room.Name);
        GiveUp();
    }

    public void LoadMap()
    {
        if (!Client.InRoom)
            return; // lost while the server answered
        // LoadMap starts over once the player has finished reading, and so checks again that the
        // room still stands.
        if (LoadingMenu.IsPlayerReading)
        {
            StartRoutine(LoadMapAfterReading());
            return;
        }
        // The scene bears the map's name, except for TestMap, whose scene is set in
        // TestContentSettings. currentMap must not be null here.
        string map = BattleController.currentMap!.Name;
        SceneLoader.LoadScene(map == "TestMap" ? TestContentSettings.Settings.TestMapScene : map);
    }

    private IEnumerator LoadMapAfterReading()
    {
        while (LoadingMenu.IsPlayerReading)
            yield return null;
        LoadMap();
    }

    public int GetMyTeam() => MaxPlayersInRoomController.IsAlliesVSBots ? FIRST_TEAM : GetMyTeamAmongTwo();

    /// <summary>Returns the team with fewer players.</summary>
    public int GetMyTeamAmongTwo()
    {
        ZQDebug.Log($"My ID: {Client.LocalPlayer.ActorNumber}", LogContext.Photon);
        // Whoever isn't in the first team counts for the second. Others with teams 1, 1 and 2 give
        // 2 against 1, so this player joins team 2; a tie is settled by chance.
        int first = Client.Others.Count(player =>
                PropManager.GetPlayerProp<int>(player, PhotonKeys.PLAYER_TEAM) == FIRST_TEAM
            ),
            second = Client.Others.Count - first;
        ZQDebug.Log($"Team 1: {first}, Team 2: {second}", LogContext.Photon);
        int team = first < second || first == second && Dice.Shared.Next(2) == 0 ? FIRST_TEAM : SECOND_TEAM;
        ZQDebug.Log($"My team is {team}", LogContext.Photon);
        return team;
    }

    /// <summary>
    /// Whoever has created a room may have written anything: a mode for one player, another map, a match of tomorrow.
    /// </summary>
    public bool RoomIsBroken()
    {
        var mode = PropManager.GetRoomProp<BattleModeType>(PhotonKeys.ROOM_MODE);
        // A map that DB doesn't know gives null, which makes isForMany false and the room broken.
        BattleMap? map = DB.Maps.GetItemByName(PropManager.GetRoomProp<string>(PhotonKeys.ROOM_MAP) ?? "");
        bool isForMany = mode != BattleModeType.Insanity && map?.GetBattleModes().Contains(mode) == true;
        double secondsPlayed = Client.Time - PropManager.GetRoomProp<double>(PhotonTimer.ROOM_START_TIME);
        // If rooms lock after 60 s, a match passes while its age lies between -5 and 90 s. The
        // small negative part allows for a start time slightly ahead of this client's clock.
        bool isUnderWay = secondsPlayed > -ClockError && secondsPlayed < PhotonTimer.LockRoomSeconds + SecondsPastLock;
        return !isForMany || !isUnderWay;
    }

    public void SetPlayerProps()
    {
        // Entering the lobby resets the scores of the last battle. Team 0 is a placeholder until
        // OnJoinedRoom picks one; 0 also stands for a missing character or skin.
        short character = Equipments.Character.GetModel()?.Id ?? 0;
        PropManager.SetPlayerProps(
            Client.LocalPlayer,
            new()
            {
                [PhotonKeys.PLAYER_IS_DEAD] = false,
                [PhotonKeys.PLAYER_KILLS] = 0,
                [PhotonKeys.PLAYER_TEAM] = 0,
                [PhotonKeys.PLAYER_SCORE] = 0,
                [PhotonKeys.PLAYER_DEATHS] = 0,
                [PhotonKeys.PLAYER_CHARACTER] = character,
                [PhotonKeys.PLAYER_ARMOR_LEVEL] = DB.Armors.GetCurrentArmorLevel().Id,
                [PhotonKeys.PLAYER_LEVEL] = GameParams.Level.Value,
                [PhotonKeys.PLAYER_HEAD] = Skin(SkinSlot.Head),
                [PhotonKeys.PLAYER_BODY] = Skin(SkinSlot.Body),
            }
        );

        short Skin(SkinSlot slot) => DB.CharacterSkins.GetEquippedOrDefaultSkin(character, slot)?.Id ?? 0;
    }

    /// <summary>Makes the local player's name unique in the room.</summary>
    public void UpdateName()
    {
        string name = GameParams.Name.Value ?? "";
        ZQDebug.Log($"PhotonController SetUpName:{name} ", LogContext.Photon);
        if (name == "")
            name = $"No name {Dice.Shared.Next(1000)}";
        // If "Wolf" is taken, "Wolf [1]" is tried, then "Wolf [2]", until no other player bears
        // the name.
        string free = name;
        for (int i = 1; Client.Others.Any(player => player.Name == free); i++)
            free = $"{name} [{i}]";
        Client.SetName(free);
    }

    // ---- what goes wrong

    public void OnPhotonCreateRoomFailed(short code, string message) =>
        OnConnectionFailed(code.ToString(), Texts.Get("battle_not_started"));

    public void OnFailedToConnectToPhoton(int cause) =>
        OnConnectionFailed(cause.ToString(), string.Format(Texts.Get("rooms_unreachable"), Client.Port));

    public void OnConnectionFail(int cause) => OnConnectionFailed(cause.ToString(), Texts.Get("0135"));

    public void OnConnectionFailed(string text, string message)
    {
        ZQDebug.LogError("OnConnectionFail " + text, LogContext.Photon);
        Log.Warning("Photon Connection Error " + text);
        // The waiting Connect is stopped as well, so that it doesn't run its callback or show a
        // second message after its time is up.
        _ready = false;
        StopRoutine(_pendingConnect);
        if (BattleController.Controller is { IsFinished: true })
            return; // the match is over, and its result is sent without the room
        PropManager.SendGlobalMessage(message, 6);
        if (BattleController.Controller is not null)
            BattleController.QuitBattle();
        else
            SceneLoader.LoadScene("MainMenu");
        // Cleared after QuitBattle, so that a room remembered on the way out is forgotten too.
        ForgetAbandonedRoom();
    }

    public void OnPhotonJoinRoomFailed(short code, string message)
    {
        Log.Info($"Join room failed. Error: {code}. {message}");
        // From 2, the first failure leaves 1 and the second 0, each followed by a new search; the
        // third shows the message and returns to the menu. The retry uses the mode that JoinRoom
        // took from the room that failed. A successful join resets the count.
        if (_rejoinToRandom > 0)
        {
            _rejoinToRandom--;
            JoinMap(BattleController.CurrentMode, BattleController.currentMap);
            return;
        }
        _rejoinToRandom = REJOIN_DEFAULT;
        PropManager.SendGlobalMessage(code == RoomError.Full ? Texts.Get("0125") : $"Join room error: {code}", 3);
        ReturnToMenu();
    }

    /// <summary>A master who minimises the game hands the room to the next player.</summary>
    protected override void OnPause(bool paused)
    {
        // Nothing is handed over when the local player isn't the master or is alone in the room.
        bool isMasterLeaving = paused && Client.InRoom && Client.IsMaster;
        if (!isMasterLeaving || Client.Others.Count == 0)
            return;
        // Finds the local player's place and takes the one after him, wrapping at the end: at
        // index 2 of 3 players, (2 + 1) % 3 gives index 0.
        int next = 0;
        while (next < Client.Players.Count && !Client.Players[next].IsLocal)
            next++;
        Client.SetMaster(Client.Players[(next + 1) % Client.Players.Count]);
    }
}
