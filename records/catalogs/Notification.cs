/*
 * Defines a server message with its texts, image and cancel button, and the enums for its action
 * and its frequency. The texts are localization keys, not finished text, so the client has to look
 * them up before showing the window.
 */
namespace Halcyon.Catalogs
{
    /// <summary>A message of the server, shown in a window.</summary>
    public class Notification : CatalogModel, IEntity
    {
        public DateTime CreationDate { get; set; }
        public bool HasCancellationButton { get; set; }
        public string TitleLocalizationKey { get; set; }
        public string MessageLocalizationKey { get; set; }
        public int? Value { get; set; }
        public string ImageName { get; set; }
        public string SubmitLocalizationKey { get; set; }
        public bool IsApplyToNewProfiles { get; set; }
        public NotificationActionType ActionType { get; set; }
        public NotificationFrequencyType FrequencyType { get; set; }
    }
}

namespace Halcyon.Notifications
{
    public enum NotificationActionType : byte
    {
        None = 0,
        Tapjoy = 1,
        OpenBank = 2,
    }

    /// <summary>
    /// None is 0, so a notification whose frequency was not set reads as None.
    /// </summary>
    public enum NotificationFrequencyType : byte
    {
        None = 0,
        AfterStart = 1,
        AfterBattlePerSession = 2,
        AfterBattle = 3,
    }
}
