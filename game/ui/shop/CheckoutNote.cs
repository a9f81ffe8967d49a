namespace Grimwall;

/// <summary>Greys out a window's buy buttons while nothing can be bought, and says why.</summary>
public sealed class CheckoutNote : Component
{
    /// <summary>A reply that comes sooner than this is not worth a note.</summary>
    private const float PATIENCE = 0.5f;

    [FromTemplate]
    private List<Group> _buttons = [];

    [FromTemplate]
    private Label _note;

    protected override void OnEnable()
    {
        Connection.onChangeConnection += Show;
        Checkout.BusyChanged += Show;
        Show();
    }

    protected override void OnDisable()
    {
        Connection.onChangeConnection -= Show;
        Checkout.BusyChanged -= Show;
    }

    private void Show()
    {
        bool isOpen = Checkout.IsReachable && !Checkout.IsBusy;
        foreach (Group button in _buttons)
            button.Interactable = isOpen;
        _note.Key = Checkout.IsBusy ? "shop_waiting" : "shop_needs_server";
        _note.FadeTo(isOpen ? 0 : 1, 0.1f, delay: Checkout.IsBusy ? PATIENCE : 0);
    }
}
