namespace Grimwall;

/// <summary>Disables a battle button, and shows a note, while no battle can start without the server.</summary>
public sealed class NeedsServer : Component
{
    [FromTemplate]
    private Node? _note;

    protected override void OnEnable()
    {
        Connection.onChangeConnection += Show;
        Show();
    }

    protected override void OnDisable() => Connection.onChangeConnection -= Show;

    private void Show()
    {
        Get<Button>()!.Interactable = MainMenuLoader.CanFight;
        if (_note.IsAlive())
            _note.Active = !MainMenuLoader.CanFight;
    }
}
