namespace Grimwall;

/// The player's name; leads to his quests.
public sealed class AccountInfoPanel : Component
{
    private Label _profileName;
    private Image? _major, _minor;

    protected override void OnEnable()
    {
        GameParams.Name.OnValueChange += Show;
        Show(null, GameParams.Name.Value);
    }
    protected override void OnDisable() => GameParams.Name.OnValueChange -= Show;
    private void Show(string? before, string? name) => _profileName.Text = name ?? "";
}
