/*
 * Locks a button when a request of its own type starts and unlocks it when one finishes. The
 * handlers stay attached from OnStart to OnDestroy.
 */
namespace Grimwall;

/// <summary>Disables its button while a request of its type is pending.</summary>
[Dormant("No button locks itself this way during a request.")]
public sealed class RequestButton : Component
{
    [FromTemplate]
    private RequestButtonType _buttonType;
    private Button _button;

    protected override void OnStart()
    {
        _button = Get<Button>()!;
        Events.OnRequestStarted += Lock;
        Events.OnRequestFinished += Unlock;
    }

    protected override void OnDestroy()
    {
        // Removing the last handler leaves null, so an empty delegate takes its place and the
        // event can still be called without a null check.
        Events.OnRequestStarted = Events.OnRequestStarted - Lock ?? delegate { };
        Events.OnRequestFinished = Events.OnRequestFinished - Unlock ?? delegate { };
    }

    private void Lock(RequestButtonType type)
    {
        if (type == _buttonType)
            _button.Interactable = false;
    }

    private void Unlock(RequestButtonType type)
    {
        if (type == _buttonType)
            _button.Interactable = true;
    }
}
