/*
 * Reads whole minutes from the field on Enter or through OnSendClick, and schedules nothing if the
 * text doesn't parse.
 */
namespace Grimwall;

/// <summary>Schedules the test notification, so many minutes from now.</summary>
public sealed class CheatPhoneNotifications : Component
{
    [FromTemplate]
    private TextInput _inputField;

    protected override void OnWake() => _inputField.Submit = _ => OnSendClick();

    public void OnSendClick()
    {
        if (int.TryParse(_inputField.Text, out int minutes))
            PhoneNotificationsManager.AddNotification(Types.Test, DateTime.Now.AddMinutes(minutes));
    }
}
