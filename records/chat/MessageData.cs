/*
 * Carries a chat message with its kind and the sender's name, level and looks, and formats it for
 * display.
 */
namespace Records;

/// <summary>The payload of a chat message.</summary>
public sealed class MessageData
{
    public const int LongestMessage = 300;

    public enum Type
    {
        MESSAGE = 0,
        STICKER = 1,
        BAN = 2,
        FRIEND_SEND_INVITE = 3,
        FRIEND_ACCEPT_INVITE = 4,
        FRIEND_DELETE = 5,
        FRIEND_CONFIRM_STATUS = 6,
        DUEL_CALL = 7,
        DUEL_RECIEVE = 8,
    }

    /// <summary>
    /// A null becomes an empty string here and in message, so readers need no null check.
    /// </summary>
    public string userNickName
    {
        get;
        set => field = value ?? "";
    } = "";
    public string message
    {
        get;
        set => field = value ?? "";
    } = "";
    public int vipLevel { get; set; }
    public Type type { get; set; }
    public int userLevel { get; set; }
    public int userColorID { get; set; }

    public string GetFormattedNickname() => userNickName + ": ";

    /// <summary>
    /// Nickname Ann and message hi give "Ann: hi".
    /// </summary>
    public string GetFormattedMessage() => GetFormattedNickname() + message;
}
