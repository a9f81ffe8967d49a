namespace Grimwall;

/// <summary>A platform's way to show notifications.</summary>
public interface IPhoneNotificationManager
{
    void Init();
    void ScheduleNotification(string title, string text, DateTime localTime);
    void RemoveAll();
}

/// <summary>For machines that can't show notifications.</summary>
public sealed class EmptyPhoneNotificationManager : IPhoneNotificationManager
{
    public void Init() { }

    public void ScheduleNotification(string title, string text, DateTime localTime) { }

    public void RemoveAll() { }
}
