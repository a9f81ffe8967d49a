/*
 * Keeps at most one pending notification of each kind and hands them to the platform when the game
 * is paused or quit. Initialize has to run first: it loads the settings that are copied into each
 * entry and attaches the pause and quit handlers. On a pause the entries are worked out, moved to
 * permitted times and scheduled; on return the platform is told to remove them.
 */
namespace Grimwall;

/// <summary>A pending notification, with its texts as they are shown and its local time.</summary>
public readonly record struct ScheduledPhoneNotifications(
    string title,
    string text,
    DateTime time,
    PhoneNotificationSettings baseSettings
);

/// <summary>Schedules the notifications that call the player back while the game is put away.</summary>
public sealed class PhoneNotificationsManager(IPhoneNotificationManager _phoneManager)
    : Singleton<PhoneNotificationsManager>
{
    private static readonly TimeSpan _warningBeforeOfferEnds = TimeSpan.FromHours(1);

    private readonly Dictionary<Types, ScheduledPhoneNotifications> _addedNotifications = [];
    private List<PhoneNotificationSettings> _notificationSettings = [];
    private bool _isInitialized;

    public PhoneNotificationsManager()
        : this(DesktopNotificationManager.Find() as IPhoneNotificationManager ?? new EmptyPhoneNotificationManager())
    { }

    public static void Initialize() => Instance.InitializeInternal();

    /// <summary>
    /// The entry waits for the next pause or quit, when AddScheduledNotifications overwrites the
    /// two daily kinds with times of its own.
    /// </summary>
    public static void AddNotification(Types type, DateTime time) => Instance.AddNotificationInternal(type, time);

    public void InitializeInternal()
    {
        // A second run would attach the handlers again, and each pause would then schedule twice.
        if (_isInitialized)
            return;
        _isInitialized = true;
        _phoneManager.Init();
        _notificationSettings = Configuration.Get<PhoneNotificationsConfiguration>().phoneNotifications;
        AddListeners();
    }

    public void AddListeners()
    {
        CoroutineContainer.onPause += OnPause;
        CoroutineContainer.onQuit += OnQuit;
    }

    public void RemoveListeners()
    {
        CoroutineContainer.onPause -= OnPause;
        CoroutineContainer.onQuit -= OnQuit;
    }

    private void OnPause(bool paused)
    {
        if (paused)
            SchedulePhoneNotifications();
        else
            RemoveAllNotifications();
    }

    private void OnQuit()
    {
        SchedulePhoneNotifications();
        // Detached after scheduling, so that a later pause event can't remove what was just handed
        // over.
        RemoveListeners();
    }

    public void RemoveAllNotifications() => _phoneManager.RemoveAll();

    /// <summary>Hands the pending notifications over and forgets them: the next pause finds those that still apply.</summary>
    public void SchedulePhoneNotifications()
    {
        // A quit can follow a pause, so what the pause scheduled is withdrawn first, or it would
        // appear twice.
        RemoveAllNotifications();
        AddScheduledNotifications();
        DateTime now = Clock.Now;
        foreach (var (type, notification) in _addedNotifications)
        {
            DateTime earliest = now.AddMinutes(notification.baseSettings.minutesAfterClose);
            // A warning about an offer is dropped, not postponed. With minutesAfterClose at 30, an
            // offer ending in 80 minutes has its warning due in 20 and is skipped, while another
            // kind due in 20 is moved to 30.
            if (notification.time < earliest && type == Types.OfferEnd)
                continue;
            DateTime time = notification.time < earliest ? earliest : notification.time;
            _phoneManager.ScheduleNotification(
                notification.title,
                notification.text,
                IntoAllowedHours(time, notification.baseSettings)
            );
        }
        _addedNotifications.Clear();
    }

    /// <summary>
    /// With hours from 9 to 21, 21:59 stays, 22:10 becomes 9:00 the next day and 7:30 becomes 9:00
    /// the same day. This expects minHourTime not to exceed maxHourTime.
    /// </summary>
    private static DateTime IntoAllowedHours(DateTime time, PhoneNotificationSettings settings) =>
        time.Hour > settings.maxHourTime ? time.Date.AddDays(1).AddHours(settings.minHourTime)
        : time.Hour < settings.minHourTime ? time.Date.AddHours(settings.minHourTime)
        : time;

    private void AddScheduledNotifications()
    {
        DateTime serverNow = ServerDateTime.UTCTime;
        DateTime now = Clock.Now;
        // Min throws on an empty list, so no offers means no entry.
        if (OfferController.AvailableOffers.Count > 0)
        {
            TimeSpan left = OfferController.AvailableOffers.Min(offer => offer.CancellationTime) - serverNow;
            AddNotificationInternal(Types.OfferEnd, now + left - _warningBeforeOfferEnds);
        }
        if (GameModeStatistic.TryGetNonPlayedMode(out BattleModeType mode))
            AddNotificationInternal(Types.GameMode, now, LoadingScene.GetLocalizedModeTitle(mode));

        // The wait is measured on the server's clock and added to the local one, so the two may
        // differ. At 21:30 on the server and 23:30 here, 2:30 hours remain, and both daily kinds
        // fall due at 2:00 local time.
        DateTime nextServerDay = now + (serverNow.Date.AddDays(1) - serverNow);
        AddNotificationInternal(Types.DailyQuestUpdated, nextServerDay);
        AddNotificationInternal(Types.DailyReward, nextServerDay);
    }

    /// <summary>The subject fills the place in a title that has one.</summary>
    public void AddNotificationInternal(Types type, DateTime time, string subject = "")
    {
        PhoneNotificationSettings settings = GetNotificationSettings(type);
        _addedNotifications[type] = new(
            Texts.Format(settings.localizeTitleKey ?? "", subject),
            Texts.Get(settings.localizeTextKey ?? ""),
            time,
            settings
        );
    }

    /// <summary>
    /// For a kind without settings, Find returns a zeroed struct, not null. Its text keys are null,
    /// hence the fallbacks in AddNotificationInternal.
    /// </summary>
    private PhoneNotificationSettings GetNotificationSettings(Types type) =>
        _notificationSettings.Find(settings => settings.type == type);
}
