namespace Grimwall;

/// <summary>Disables a battle button, and shows a note, while no battle can start without the server.</summary>
public sealed class NeedsServer : Component
{
    [FromTemplate]
    private Node? _note;

    /// <summary>Says that the button starts survival, as every button does in offline mode.</summary>
    [FromTemplate]
    private Node? _survivalNote;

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
        if (_survivalNote.IsAlive())
            _survivalNote.Active = MainMenuLoader.CanFight && Offline.Settings.IsOffline;
    }
}
