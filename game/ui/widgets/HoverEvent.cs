namespace Grimwall;

/// <summary>Tells when the mouse comes onto the button on its node, and when it leaves.</summary>
public sealed class HoverEvent : Component
{
    [FromTemplate]
    private Action _onEnter;

    [FromTemplate]
    private Action _onLeave;

    protected override void OnWake() => Get<Button>()!.HoverChanged += over => (over ? _onEnter : _onLeave)();
}
