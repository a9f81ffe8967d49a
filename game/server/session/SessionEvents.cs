/*
 * Turns the session's frames into events. SessionApi passes each received frame to ReadEvent,
 * which checks its length, picks the case by its event byte and, where the event carries data,
 * decodes that first. Handlers run synchronously inside the receiving coroutine, so a slow one
 * delays the next frame. Frames of a wrong length or unknown type are logged and dropped. The two
 * connection events don't come from frames: SessionApi raises them after a connection attempt.
 */
using Corvid.Protocol;
using Corvid.Protocol.Operations;

namespace Corvid.Client.Mediator;

/// <summary>Decodes the session service's frames and raises an event for each.</summary>
public static class SessionEvents
{
    /// <summary>
    /// Inclusive: a frame of 19 bytes is read, one of 20 is dropped.
    /// </summary>
    private const int LongestFrame = 19;

    public static event Action? OnConnectionComplete;
    public static event Action? OnConnectionFail;
    public static event Action? OnRegisterComplete;
    public static event Action? OnRegisterFail;
    public static event Action? OnChatBan;
    public static event Action<byte>? OnChatPrevention;
    public static event Action? OnForceKick;
    public static event Action<string>? OnFastMessage;
    public static event Action? OnEndService;
    public static event Action? OnGetOutcomes;

    /// <summary>
    /// An event can be raised only by the class that declares it, so SessionApi goes through this
    /// method and the next.
    /// </summary>
    public static void OnOnConnectionComplete() => OnConnectionComplete?.Invoke();

    public static void OnOnConnectionFail() => OnConnectionFail?.Invoke();

    public static void ReadEvent(byte[] body)
    {
        if (body.Length > LongestFrame)
        {
            Settings.Logger?.Error("Response too long len:{0}", body.Length);
            return;
        }
        // Has to come before the switch, which reads the event byte by its index.
        if (body.Length < Options.MinBodySize)
        {
            Settings.Logger?.Error("Response too short len:{0}", body.Length);
            return;
        }
        switch ((ServerEventType)body[Options.EventIndex])
        {
            // Both types raise the same event, so its handlers can't tell them apart.
            case ServerEventType.KickMe or ServerEventType.ForceKick:
                OnForceKick?.Invoke();
                break;
            case ServerEventType.FastMessage:
                OnFastMessage?.Invoke(FastMessage.ReadResponse(body));
                break;
            case ServerEventType.EndService:
                OnEndService?.Invoke();
                break;
            case ServerEventType.ChatPrevention:
                OnChatPrevention?.Invoke(ChatPrevention.ReadResponse(body));
                break;
            case ServerEventType.ChatBan:
                OnChatBan?.Invoke();
                break;
            case ServerEventType.GetOutcomes:
                OnGetOutcomes?.Invoke();
                break;
            // Accepted without an event; the case keeps it from being logged as a wrong type.
            case ServerEventType.ReConnect:
                break;
            case ServerEventType.RegisterDone:
                ReadRegistration(body);
                break;
            default:
                Settings.Logger?.Error("Wrong event type:{0}", body[Options.EventIndex]);
                break;
        }
    }

    private static void ReadRegistration(byte[] body)
    {
        RegistrationResult result = Registration.ReadRegistrationResponse(body);
        if (result.Success)
        {
            // Stored before the event is raised, so that handlers can already read the new id. A
            // failed registration leaves the previous id.
            SessionApi.CurrentSessionId = result.SessionId;
            OnRegisterComplete?.Invoke();
        }
        else
            OnRegisterFail?.Invoke();
    }

    /// <summary>
    /// Bytes 1 and 2 give "[1 2 ]", with a space after each value; a null or empty buffer gives
    /// "null".
    /// </summary>
    public static string ShowBuffer(IList<byte>? buffer) =>
        buffer is null or { Count: 0 } ? "null" : $"[{string.Concat(buffer.Select(value => value + " "))}]";
}
