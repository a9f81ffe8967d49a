namespace Grimwall;

/// <summary>The kinds of notification. At most one of each is pending.</summary>
public enum Types
{
    Test = 0,
    DailyReward = 1,
    DailyQuestUpdated = 2,
    OfferEnd = 3,
    GameMode = 4,
}

/// <summary>When a kind of notification may fire, and its texts.</summary>
public struct PhoneNotificationSettings
{
    public Types type;

    /// <summary>The least time between putting the game away and the notification.</summary>
    public int minutesAfterClose;
    public int minHourTime;

    /// <summary>The last hour of the day in which it may fire, to that hour's end.</summary>
    public int maxHourTime;
    public string? localizeTitleKey;
    public string? localizeTextKey;
}

public sealed class PhoneNotificationsConfiguration : ConfigBase
{
    public List<PhoneNotificationSettings> phoneNotifications = [];
}
