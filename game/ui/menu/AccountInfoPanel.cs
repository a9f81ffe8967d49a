/*
 * Keeps the name label in step with GameParams.Name while the panel is enabled, and turns a click
 * into opening the daily missions.
 */
namespace Grimwall;

/// <summary>Shows the player's name in the menu. A click opens the daily quests.</summary>
public sealed class AccountInfoPanel : Component, IPointerClick
{
    [FromTemplate]
    private Label _profileName;

    [FromTemplate]
    private Image? _major;

    [FromTemplate]
    private Image? _minor;

    protected override void OnEnable()
    {
        GameParams.Name.OnValueChange += Show;
        // The event reports only later changes, so the present name is written here; Show ignores
        // the null.
        Show(null, GameParams.Name.Value);
    }

    protected override void OnDisable() => GameParams.Name.OnValueChange -= Show;

    public void OnPointerClick(Pointer pointer)
    {
        if (Checkout.IsReachable)
            WindowContracts.Open(CategoryContracts.DailyMissions);
    }

    private void Show(string? before, string? name) => _profileName.Text = name ?? "";
}
