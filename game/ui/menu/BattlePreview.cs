/*
 * Refills the labels and the four cards each time the window event reports the lobby, and ignores
 * other windows. Equipment and level are read afresh, so changes made in other windows appear on
 * return.
 */
namespace Grimwall;

/// <summary>
/// Shows the equipped character, the loadout and the unlocked modes; refreshed when the lobby becomes active.
/// </summary>
public sealed class BattlePreview : Component
{
    [FromTemplate]
    private Label _character;

    [FromTemplate]
    private Label _ability;

    [FromTemplate]
    private Label _modes;

    [FromTemplate]
    private LoadoutCard _primary;

    [FromTemplate]
    private LoadoutCard _secondary;

    [FromTemplate]
    private LoadoutCard _grenade;

    [FromTemplate]
    private LoadoutCard _medkit;

    protected override void OnEnable() => Events.OnWindowActive += Show;

    protected override void OnDisable() => Events.OnWindowActive -= Show;

    private void Show(WindowBase? window)
    {
        if (window?.Type != WindowType.Lobby)
            return;
        // Without a model both labels keep their earlier keys. A prefab named "Nova" would give
        // "Nova" and "NovaUltaTitle".
        if (Equipments.Character.GetModel() is { } character)
        {
            _character.Key = character.Prefab;
            _ability.Key = character.Prefab + "UltaTitle";
        }
        // A missing item is passed on as null, for which the card hides itself.
        _primary.Show(Equipments.Weapons.Primary.GetModel());
        _secondary.Show(Equipments.Weapons.Secondary.GetModel());
        _grenade.Show(Equipments.Grenade.GetModel());
        _medkit.Show(Equipments.MedKit.GetModel());
        // At level 5 a mode that unlocks at 5 is listed and one that unlocks at 6 is not.
        static bool IsOffered(BattleMode mode) => mode.AvailableInRandom && mode.UnlockLevel <= GameParams.Level.Value;
        IEnumerable<BattleMode> modes = BattleStarter.AllModes().Where(IsOffered);
        _modes.Text = string.Join(", ", modes.Select(mode => Texts.Get(mode.TitleLocalizationKey)));
    }
}
