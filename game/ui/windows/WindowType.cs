namespace Grimwall;

public enum WindowType
{
    Question = 1, Message = 2, Options = 3, Chat = 4, Pause = 5, Lobby = 6, GunShop = 7, Customize = 8, CharacterShop = 9,
    CustomizeWeapon = 10, CustomizeMedkit = 11, CustomizeGrenade = 12, CustomizeArmor = 13, Contracts = 14, Market = 15,
    GameModeSelect = 17, NicknameChange = 18, EditControl = 19, Reward = 20, Cheat = 21, RateApp = 22, ChestOpened = 23,
    ServerMessage = 24, WindowUnlocks = 25, LevelProgression = 26, AdConsent = 27, AdRemind = 28, Offer = 29,
    UpgradeEquipment = 30, TapjoyOffer = 31, RewardInsanity = 32, PrivacyPolicy = 33, Friends = 34, TeamBattle = 35,
    GroupInvite = 36, SearchBattle = 37,
}

/// Which parts of the menu's header are visible with a window.
public enum HeaderType { NO_HEADER = 0, ONLY_BACK = 1, FULL = 2, BACK_AND_CURRENCY = 3 }

/// How windows of one type are made and behave.
public sealed class SingleWindowSettings
{
    public WindowType WindowType;
    public Template Prefab;
    /// Whether one instance is reused for every showing.
    public bool OnlySingle;
    /// Whether it opens over the previous window, without a fade.
    public bool Popup;
    public HeaderType HeaderType;
    /// Windows of the same group replace each other; -1 for no group.
    public int LayerGroup = -1;
    /// Whether it stays open when all other windows are closed.
    public bool IsBase;
}

public sealed class AllWindowsSettings : Asset
{
    public const string SETTINGS_PATH = "UI/Windows/Settings/AllWindowsSettings";
    public List<SingleWindowSettings> Settings = [];

    public SingleWindowSettings? GetWindowSettings(WindowType type) => Settings.Find(row => row.WindowType == type);
}

/// For windows that are opened with parameters but need none.
public readonly record struct EmptyParams;
