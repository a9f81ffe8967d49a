/*
 * Names each kind of window, as the key by which AllWindowsSettings finds its settings and
 * WindowsController.Show is told what to open.
 */
namespace Grimwall;

public enum WindowType
{
    /// <summary>
    /// Values run from 1 to 37 without 16. No name has 0, the enum's default value.
    /// </summary>
    Question = 1, Message = 2, Options = 3, Chat = 4, Pause = 5, Lobby = 6, GunShop = 7, Customize = 8, CharacterShop = 9,
    CustomizeWeapon = 10, CustomizeMedkit = 11, CustomizeGrenade = 12, CustomizeArmor = 13, Contracts = 14, Market = 15,
    GameModeSelect = 17, NicknameChange = 18, EditControl = 19, Reward = 20, Cheat = 21, RateApp = 22, ChestOpened = 23,
    ServerMessage = 24, WindowUnlocks = 25, LevelProgression = 26, AdConsent = 27, AdRemind = 28, Offer = 29,
    UpgradeEquipment = 30, TapjoyOffer = 31, RewardInsanity = 32, PrivacyPolicy = 33, Friends = 34, TeamBattle = 35,
    GroupInvite = 36, SearchBattle = 37,
}
