namespace Grimwall;

/// <summary>The offerwall: lists its tasks and takes the gold of those that are done.</summary>
public sealed class OfferwallPanel : Overlay
{
    [FromTemplate]
    private PanelTemplates<OfferwallTask> _tasks;
    private Action _onDismissed;

    public static void Show(OfferwallTask[] tasks, Action onDismissed)
    {
        OfferwallPanel panel = Open<OfferwallPanel>("Offerwall");
        panel._onDismissed = onDismissed;
        panel._tasks.SetItems(tasks);
    }

    public override void BackBehaviour()
    {
        Dismiss();
        _onDismissed();
    }
}
