/*
 * Owns the chat client and passes what it reports to the chat window and the lobby line. Waking,
 * returning from a pause or opening the chat window while disconnected leads to Initialize, which
 * connects. The client answers through OnConnected, which subscribes, OnSubscribed, which empties
 * the store, and OnGetMessages, which refills it. _currentChannel ties both directions together:
 * it is the channel published to and the one whose posts are kept.
 */
namespace Grimwall;

/// <summary>Keeps the menu connected to the chat of the player's language and holds its last messages.</summary>
public sealed class ChatController : Component
{
    /// <summary>A received chat message, with its sender's id on the chat service.</summary>
    public readonly record struct Message(string Sender, MessageData Data);

    public const string GLOBAL_CHANNEL = "Global";
    private const int ONLINE = 2;
    private const int PLAYING = 6;

    public static readonly string CHAT_APP_ID = ChatFrame.GameAppId;

    /// <summary>
    /// Both the amount of history asked for on subscribing and the cap on SavedMessages.
    /// </summary>
    private readonly int _historyCount = ChatFrame.HistoryKept;
    private ChatClient? _chatClient;
    private string _photonVersion = "";
    private string _currentChannel = "";

    /// <summary>Null outside the menu.</summary>
    public static ChatController? Instance { get; private set; }

    /// <summary>Raised with the last message of each batch that arrives.</summary>
    public event Action<string, MessageData> OnGotMessage = delegate { };

    /// <summary>Raised when the stored messages are dropped because the service is about to send its history.</summary>
    public event Action OnHistoryCleared = delegate { };

    public string MyChatId { get; private set; } = "";

    /// <summary>The last messages, the oldest first.</summary>
    public List<Message> SavedMessages { get; } = [];

    /// <summary>Also true while the connection is being made.</summary>
    public bool IsConnected => _chatClient is { State: not (ChatState.Uninitialized or ChatState.Disconnected) };

    protected override void OnWake()
    {
        // A second controller leaves the first one registered, and DisconnectChat clears Instance
        // only for the controller that holds it.
        Instance ??= this;
        Initialize();
        Node.SetParent(null);
        PropManager.AddToPhotonMessageList(Node);
        // A change of language repeats the subscription, which also moves _currentChannel.
        // OnDestroy has to detach this handler, or the event would go on calling a destroyed
        // controller.
        Texts.LanguageChanged += SubscribeToChannels;
    }

    /// <summary>
    /// Gives the client its turn at each fixed step; no other place in this class calls Service.
    /// </summary>
    protected override void OnFixedStep() => _chatClient?.Service();

    protected override void OnPause(bool paused)
    {
        if (paused)
            DisconnectChat(isFinalDisconnect: false);
        else
            Initialize();
    }

    protected override void OnQuit() => DisconnectChat(isFinalDisconnect: true);

    protected override void OnDestroy()
    {
        Texts.LanguageChanged -= SubscribeToChannels;
        DisconnectChat(isFinalDisconnect: true);
    }

    /// <summary>
    /// Id, language and token are read afresh on each run, while the client itself is created once
    /// and kept. Without authorization, or in offline mode, the client exists but isn't told to
    /// connect.
    /// </summary>
    public void Initialize()
    {
        Say("CHAT CONTROLLER: Start initialization...");
        _photonVersion = GameSettings.Settings.PhotonIDFinal;
        Say("CHAT CONTROLLER: Game version " + _photonVersion);
        MyChatId = UserData.UserId.ToString();
        Say("CHAT CONTROLLER: My chat id " + MyChatId);
        _currentChannel = Texts.Language;
        _chatClient ??= new(this);
        if (Dal.Settings.IsAuthorized && !Offline.Settings.IsOffline)
            _chatClient.Connect(CHAT_APP_ID, Dal.Settings.Token);
    }

    /// <summary>
    /// A pause ends just the connection, which Initialize can make again. A final disconnect also
    /// disables the component and gives up Instance. Quitting and destruction both lead here, so
    /// this must bear being run twice.
    /// </summary>
    public void DisconnectChat(bool isFinalDisconnect)
    {
        Say("CHAT CONTROLLER: Disconecting...");
        _chatClient?.Disconnect();
        if (!isFinalDisconnect)
            return;
        Enabled = false;
        if (Instance == this)
            Instance = null;
    }

    public void SetOnlineStatus() => _chatClient?.SetStatus(ONLINE);

    public void SetPlayingStatus() => _chatClient?.SetStatus(PLAYING);

    /// <summary>Returns false without a connection. A sent message is stored when the service delivers it.</summary>
    public bool SendNewMessage(string newMessage)
    {
        var data = new MessageData { userNickName = GameParams.Name.Value ?? "", message = newMessage };
        // A missing client gives null, which compares as false, the same answer as a Publish that
        // fails.
        return _chatClient?.Publish(_currentChannel, Json.Write(data)) == true;
    }

    private void SubscribeToChannels()
    {
        // Set before subscribing, because OnGetMessages compares the channel of incoming posts
        // with it.
        _currentChannel = Texts.Language;
        string[] channels = [.. Texts.Languages, GLOBAL_CHANNEL];
        foreach (string channel in channels)
            Say("-------------> Channel: " + channel);
        _chatClient?.Subscribe(channels, _historyCount);
    }

    // ---- what the client reports

    internal void OnConnected()
    {
        Say("CHAT: Connected! Now subscribe on channels...");
        SubscribeToChannels();
        SetPlayingStatus();
    }

    internal void OnSubscribed()
    {
        Say("CHAT: Subscribed!");
        Say("CHAT: Init done. Current channel: " + _currentChannel);
        // Emptied before the event, so that listeners find the list already empty. Without this,
        // the history about to arrive would be added after the copies stored earlier.
        SavedMessages.Clear();
        OnHistoryCleared();
    }

    internal void OnGetMessages(string channel, ChatPost[] posts)
    {
        // Each language is subscribed to, but just the current channel is stored and shown.
        if (channel != _currentChannel)
            return;
        for (int i = 0; i < posts.Length; i++)
        {
            if (Json.TryRead<MessageData>(posts[i].Text) is not { } data)
            {
                Say("CHAT CONTROLLER: Cant deserialize MessageData!");
                continue;
            }
            SavedMessages.Add(new(posts[i].Sender, data));
            // Messages are added one at a time, so removing one is enough to keep the cap: with a
            // cap of 3, a fourth message pushes out the first.
            if (SavedMessages.Count > _historyCount)
                SavedMessages.RemoveAt(0);
            WindowChat.instance.Alive()?.SpawnMessage(posts[i].Sender, data);
            // Listeners hear of a batch once at most: of five posts they get the fifth, while the
            // window gets a row for each readable one.
            if (i == posts.Length - 1)
                OnGotMessage(posts[i].Sender, data);
        }
    }

    internal void OnRefused() => GlobalMessage.instance.Alive()?.ShowRefusal(Texts.Get("chat_refused"), 3);

    internal void OnChatStateChange(ChatState state) => Say($"CHAT: Status changed: {state}");

    internal void OnDisconnected() => Say("CHAT CONTROLLER: Disconnected");

    private static void Say(string line) => ZQDebug.Log(line, LogContext.General);
}
