namespace Grimwall;

/// <summary>A badge that says "new".</summary>
public abstract class NotificationGUI : Component
{
    [FromTemplate]
    protected Image image;

    [FromTemplate]
    protected NotificationType type;

    public virtual void UpdateState() { }
}
