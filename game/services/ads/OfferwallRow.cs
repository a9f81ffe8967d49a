/*
 * Setup draws the row from its task, and a click on the button sends the claim to the server.
 * Either reply leads through Refresh back to Setup, so the row is redrawn from a task and never
 * patched piece by piece.
 */
namespace Grimwall;

/// <summary>One task of the offerwall, with the button that takes its gold.</summary>
public sealed class OfferwallRow : Template<OfferwallTask>
{
    [FromTemplate]
    private Label _title;

    [FromTemplate]
    private Label _hint;

    [FromTemplate]
    private Label _gold;

    [FromTemplate]
    private Label _state;

    [FromTemplate]
    private Button _take;
    private OfferwallTask _task;

    public override void Setup(OfferwallTask task)
    {
        _task = task;
        _title.Text = Texts.Format($"offerwall_{task.Goal}", task.Target);
        _hint.Key = $"offerwall_{task.Goal}_hint";
        _gold.Text = new Price(ItemType.HardCurrency, task.Gold).ToString();
        _state.Text = task.IsPaid ? Texts.Get("offerwall_paid") : $"{task.Progress} / {task.Target}";
        _take.Node.Active = task.CanBeTaken;
        // Undoes the lock set by OnTakeClick, which makes the button usable again after a failed
        // claim.
        _take.Interactable = true;
    }

    public void OnTakeClick()
    {
        // Blocks a second claim while the first is under way.
        _take.Interactable = false;
        OfferwallApi
            .Take(_task.Goal)
            .TellIfLate()
            .Subscribe(changes =>
            {
                ServerActions.UpdateProfile(changes);
                UiSystem.PlaySound("Reward");
                // Marks a copy as paid, so the row changes without fetching the list again.
                Refresh(_task with { IsPaid = true });
            })
            .Otherwise(() => Refresh(_task));
    }

    private void Refresh(OfferwallTask task)
    {
        // The reply may come after the row has been destroyed.
        if (this.IsAlive())
            Setup(task);
    }
}
