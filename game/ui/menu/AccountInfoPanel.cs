namespace Grimwall;

/// <summary>Shows the player's name in the menu.</summary>
public sealed class AccountInfoPanel : Component
{
    [FromTemplate]
    private Label _profileName;

    [FromTemplate]
    private Image? _major;
    private Image? _minor;

    protected override void OnEnable()
    {
        GameParams.Name.OnValueChange += Show;
        Show(null, GameParams.Name.Value);
    }

    protected override void OnDisable() => GameParams.Name.OnValueChange -= Show;

    private void Show(string? before, string? name) => _profileName.Text = name ?? "";
}
